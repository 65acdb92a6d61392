"""How the story ends: the patient is well again and takes a bath, and then moves in. Atlases comics-6 and comics-7.

As in the other pictures, the clan itself lives in templates/MenuBackground.
"""

import math

import draw_objects
import draw_trials
import draw_yields
import plants
from draw_countries import HUT, growth, road, things
from draw_dinosaur import plate
from draw_story import WHOLE, cone, front_head, stars
from kit import blob, chunk, halo, oval, rise, sprite
from landscape import HIGH, WIDE, hill, lit_hill, thicket, treeline, tufts


def glad_head(asleep):
    """The same face as in the mountain, without the cold."""
    def draw(p):
        front_head(p)
        for side in (-1, 1):
            p.flat(oval(side * 23, -18, 6, 4), "berry.light", 0.6)
            p.flat(oval(side * 6, -18.4, 1.9, 2.7, side * 14), "teal.shade")
            x = side * 14
            p.stroke(f"M{x - 8} -32Q{x} {-24 if asleep else -43} {x + 8} -32", "ink", 2.6)
            p.stroke(f"M{x - 6} -46Q{x} -50 {x + 6} -46", "ink", 2.2)
        if asleep:
            p.stroke("M-9 -7Q0 -1 9 -7", "ink", 2)
            return
        mouth = "M-13 -10Q0 -6 13 -10C12 1 6 4 0 4C-6 4 -12 1 -13 -10Z"
        p.figure(0.8).solid(mouth, "night", form=False, rim=0, shade=0)
        p.flat(oval(0, 4, 8, 5), "meat.light", inside=mouth)
        p.flat("M-7 -8.6L-2 -7.8L-4.6 -3.6ZM7 -8.6L2 -7.8L4.6 -3.6Z", "white", inside=mouth)
    return draw


# A bath in the swamp


rise("gloaming", (0, "violet.shade", 1), (0.2, "violet", 1), (0.38, "rose.shade", 1), (0.52, "sun.light", 1))
rise("pool", (0, "rose", 1), (0.25, "mere.light", 1), (0.6, "mere", 1), (1, "mere.shade", 1))
rise("shallows", (0, "mere.light", 0.95), (0.3, "mere", 1), (1, "mere.shade", 1))
halo("lowsun", (0, "white", 0.95), (0.2, "sun.light", 0.85), (0.55, "orange.light", 0.3), (1, "orange.light", 0))
halo("vapour", (0, "white", 0.55), (0.5, "white", 0.25), (1, "white", 0))
rise("bank", (0, "willow.shade", 0), (1, "midnight.shade", 0.7))


def foam(p, *places):
    p.figure(3)
    for x, y, r in places:
        p.solid(oval(x, y, r), "sky", line=0, rim=4, shade=r * 0.2)
        p.flat(oval(x - r * 0.3, y - r * 0.35, r * 0.35, r * 0.28), "white")
    p.close()


def bather(p, x, y):
    """Up to the chest in warm water, a fir for a brush, and a hen for a duck."""
    p.figure()
    for side in (-1, 1):
        p.solid(blob((x + side * 110, y - 150), (x + side * 220, y - 130), (x + side * 282, y - 20), (x + side * 262, y + 90), (x + side * 150, y + 110)),
                "teal", shade=16)
    p.solid(blob((x - 170, y - 190), (x, y - 220), (x + 170, y - 190), (x + 240, y - 30), (x + 230, y + 110), (x - 230, y + 110), (x - 240, y - 30)),
            "teal", line=3, shade=20)
    p.flat(blob((x - 110, y - 150), (x, y - 170), (x + 110, y - 150), (x + 140, y + 110), (x - 140, y + 110)), "teal.light", 0.8)
    p.close()
    # The brush has been a tree until a moment ago.
    p.place(lambda p: plants.pine(p, 85, 226, 1, "pine"), x + 236, y - 410, 1.35, turn=16, floats=True)
    p.place(glad_head(False), x, y - 130, 5.3)
    p.place(draw_yields.hen(True), x - 96, y - 604, 0.98, size=(200, 184), floats=True)
    p.figure()
    for i in (-1, 0, 1):
        p.solid(oval(x + 300 + i * 24, y - 66 + abs(i) * 5, 18, 27), "teal", line=2)
    p.close()


def washing_line(p, x, y):
    """What an ill dinosaur wore has been washed as well."""
    p.figure()
    for u in (0, 250):
        p.rope(f"M{x + u} {y}V{y - 230}", "wood", 14)
    p.rope(f"M{x} {y - 214}Q{x + 125} {y - 176} {x + 250} {y - 214}", "straw", 6)
    p.solid(chunk((x + 30, y - 204), (x + 150, y - 192), (x + 156, y - 60), (x + 96, y - 78), (x + 34, y - 56), r=8), "hide", line=2.5, shade=9)
    p.solid(chunk((x + 168, y - 194), (x + 220, y - 204), (x + 226, y - 96), (x + 172, y - 92), r=6), "red", line=2.5, shade=7)
    p.flat(chunk((x + 54, y - 170), (x + 96, y - 168), (x + 92, y - 128), (x + 56, y - 126), r=6), "fur", 0.8)
    p.stroke(f"M{x + 50} {y - 160}h12M{x + 50} {y - 142}h12M{x + 88} {y - 158}h12M{x + 88} {y - 140}h12", "cream", 4)
    p.stroke(f"M{x + 172} {y - 166}h50M{x + 172} {y - 134}h50", "cream", 9)
    p.close()


def bath(p):
    p.wash(WHOLE, "gloaming")
    p.wash(oval(860, 760, 520), "lowsun")
    p.flat(oval(860, 770, 90), "white")
    hill(p, (880, 850, 890, 900, 860, 880), "violet")
    treeline(p, 930, "violet.shade", 2, 1.1)
    hill(p, (930, 950, 930, 940, 950, 930), "willow")
    treeline(p, 980, "willow.shade", 5, 1.2)
    p.wash(f"M0 985H{WIDE}V1300H0Z", "pool")
    for x, y, wide in ((140, 1040, 70), (980, 1030, 80), (250, 1110, 60), (900, 1120, 70), (120, 1150, 50), (1050, 1150, 44)):
        p.stroke(f"M{x - wide} {y}q{wide / 2} -9 {wide} 0t{wide} 0", "white", 6, 0.55)
    growth(p, (lambda p, x, y, s: plants.mangrove(p, x, y, s), 76, 1080, 1.7), (lambda p, x, y, s: plants.mangrove(p, x, y, -s), 1096, 1080, 1.8))
    for x, y in ((380, 1000), (790, 1010), (576, 960)):
        p.wash(oval(x, y - 120, 210, 230), "vapour")
    bather(p, 576, 1080)
    p.wash(f"M0 1092Q288 1080 576 1094T{WIDE} 1092V1250H0Z", "shallows")
    for x, y, wide in ((430, 1112, 70), (690, 1108, 70), (576, 1142, 90)):
        p.stroke(f"M{x - wide} {y}q{wide / 2} -9 {wide} 0t{wide} 0", "white", 7, 0.8)
    foam(p, (322, 1096, 30), (360, 1080, 38), (404, 1098, 28), (756, 1084, 34), (800, 1096, 42), (846, 1102, 26), (520, 1102, 22), (600, 1106, 26), (380, 1112, 24),
         (648, 1100, 18), (776, 1112, 22))
    lit_hill(p, (1150, 1186, 1196, 1200, 1192, 1176, 1150), "bog", "sun.light")
    tufts(p, ("murk", "bog.shade"), 4, 1240, 44)
    road(p, "reed.shade", "reed", "cream")
    p.wash(f"M0 1190H{WIDE}V{HIGH}H0Z", "bank")
    washing_line(p, 60, 1276)
    things(p, (draw_trials.cauldron, 850, 1132, 0.9, (208, 218)))
    growth(p, (plants.toadstools, 1060, 1380, 1.9), (plants.toadstools, 130, 1440, 1.7))
    thicket(p, "murk", "willow.shade", "midnight.shade")


sprite("comics-6", "comics6", WIDE, HIGH, bath, outline=5)


# The great village


rise("festive", (0, "midnight.shade", 1), (0.3, "midnight", 1), (0.46, "violet", 1), (0.58, "rose.shade", 1))
halo("lantern", (0, "sun.light", 0.85), (0.3, "orange.light", 0.45), (1, "orange", 0))
rise("evenfall", (0, "midnight.shade", 0), (1, "midnight.shade", 0.6))


def firework(p, x, y, reach, tone, rays=14):
    """Sparks that have just burst apart, larger outside."""
    p.wash(oval(x, y, reach * 1.2), "lantern")
    for ring, size in ((0.35, 4), (0.62, 6), (0.86, 8), (1, 10)):
        for i in range(rays):
            a = math.tau * (i + (0.5 if ring == 0.86 else 0)) / rays
            p.flat(oval(x + math.cos(a) * reach * ring, y + math.sin(a) * reach * ring + ring * ring * reach * 0.14, size * reach / 130),
                   "white" if ring == 0.35 else f"{tone}.light" if ring < 0.9 else tone)


def heart_of_smoke(p, x, y, size):
    """The mountain has nothing to cough about any more."""
    s = size
    p.flat(f"M{x} {y + 60 * s}C{x - 110 * s} {y - 10 * s} {x - 96 * s} {y - 92 * s} {x - 44 * s} {y - 88 * s}C{x - 16 * s} {y - 86 * s} {x - 2 * s} {y - 66 * s} {x} {y - 46 * s}"
           f"C{x + 2 * s} {y - 66 * s} {x + 16 * s} {y - 86 * s} {x + 44 * s} {y - 88 * s}C{x + 96 * s} {y - 92 * s} {x + 110 * s} {y - 10 * s} {x} {y + 60 * s}Z", "rose", 0.85)
    p.flat(oval(x - 42 * s, y - 52 * s, 22 * s, 15 * s, -30), "white", 0.7)
    for i, r in enumerate((13, 9, 6)):
        p.flat(oval(x - 4 + i % 2 * 12, y + (88 + i * 30) * s, r * s * 1.6), "rose", 0.6)


def sleeper(p, x, y):
    """It lies round the village like a hill, and somebody has built on it."""
    p.figure()
    crest = ((-392, 36), (-330, -110), (-210, -226), (-60, -282), (90, -276), (230, -210), (340, -100), (400, 20))
    for (u, v), high in zip(crest[1:-1], (66, 78, 86, 86, 78, 64)):
        p.solid(plate(x + u, y + v + 8, high * 0.5, high, u * 0.1), "fur", form=False)
    p.solid(blob((x - 420, y + 130), *((x + u, y + v) for u, v in crest), (x + 430, y + 130), (x, y + 160)), "teal", shade=24, rim=9)
    for u, v, r in ((-210, -90, 30), (-110, -170, 22), (140, -150, 30), (250, -60, 24), (40, -210, 18), (-30, -110, 16)):
        p.flat(oval(x + u, y + v, r, r * 0.8), "teal.shade", 0.6)
    p.close()


def lanterns(p, *points):
    """Gourds with a light in them, on a string from roof to roof."""
    for (x, y), (u, v) in zip(points, points[1:]):
        sag = 60 + abs(u - x) * 0.1
        p.stroke(f"M{x} {y}Q{(x + u) / 2} {(y + v) / 2 + sag * 2} {u} {v}", "ink", 5)
        for part in (0.2, 0.4, 0.6, 0.8):
            a, b = x + (u - x) * part, y + (v - y) * part + 4 * sag * part * (1 - part)
            p.wash(oval(a, b + 20, 58), "lantern")
            p.figure(4)
            p.solid(oval(a, b + 20, 14, 17), ("orange", "sun", "red", "lime")[round(part * 5) - 1], shade=4)
            p.close()


def feast(p):
    p.wash(WHOLE, "festive")
    stars(p, 5, 820)
    cone(p, 880, 720, 1060, 84, 360, ("violet.shade", "midnight.shade", "violet"))
    p.flat(blob((792, 716), (880, 704), (970, 716), (990, 782), (940, 762), (900, 806), (860, 764), (820, 800), (776, 776)), "pine")
    heart_of_smoke(p, 880, 560, 0.9)
    for x, y, reach, tone in ((250, 470, 150, "berry"), (560, 330, 120, "sun"), (130, 720, 84, "gem"), (1010, 330, 100, "lime")):
        firework(p, x, y, reach, tone)
    hill(p, (1000, 970, 990, 1010, 990, 970), "violet.shade")
    treeline(p, 1030, "midnight.shade", 3, 1.1)
    sleeper(p, 576, 1090)
    # Who moves in last has the best view.
    things(p, (draw_objects.hut, 486, 592, 0.74, HUT))
    lit_hill(p, (1130, 1150, 1130, 1126, 1136, 1150, 1130), "pine", "sun.shade")
    tufts(p, ("leaf", "pine.light", "pine.shade"), 7)
    road(p, "track.shade", "track", "stone.light")
    p.wash(oval(576, 1250, 660, 260), "firelight")
    p.wash(f"M0 1150H{WIDE}V{HIGH}H0Z", "evenfall")
    things(p, (draw_yields.tower, -6, 860, 1.0, (310, 374)), (draw_yields.great_hut, 760, 842, 1.14, (340, 374)))
    p.shadow(410, 1236, 190, 26)
    p.figure()
    p.solid(blob((300, 1090), (400, 1020), (520, 1060), (556, 1180), (480, 1236), (320, 1236)), "teal", shade=14)
    p.close()
    p.place(glad_head(True), 410, 1234, 4.3)
    lanterns(p, (150, 890), (576, 812), (950, 884))
    growth(p, (plants.round_tree, 30, 1390, 1.1), (plants.round_tree, 1130, 1440, 1.2))
    thicket(p, "pine", "pine.shade", "midnight.shade")


sprite("comics-7", "comics7", WIDE, HIGH, feast, outline=5)

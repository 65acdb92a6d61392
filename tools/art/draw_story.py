"""The story, one picture for each turn that it takes: atlases comics-1 to comics-4.

The clan itself is not in them: it lives in templates/MenuBackground, on the places that are left for it.
"""

import math
import random

import draw_machines
import draw_objects
import draw_trials
import plants
import props
from draw_countries import BIG_HUT, HUT, TOTEM, flowers, growth, road, things
from draw_dinosaur import plate
from kit import blob, chunk, halo, oval, rise, ring, sprite
from landscape import HIGH, WIDE, billow, hill, lit_hill, plants_at, thicket, treeline, tufts, volcano

WHOLE = f"M0 0H{WIDE}V{HIGH}H0Z"

halo("ember", (0, "sun.light", 0.95), (0.25, "orange.light", 0.7), (0.6, "orange", 0.25), (1, "orange", 0))


def ridge(p, crest, tone, mist=None):
    """A hill whose foot is lost in mist."""
    hill(p, crest, tone)
    if mist:
        top = min(crest)
        p.wash(f"M0 {top}H{WIDE}V{top + 260}H0Z", mist)


def cone(p, x, top, foot, rim, half, tones):
    """A fire mountain with furrows down its sides, dark away from the light."""
    body, dark, light = tones
    high = foot - top
    shape = blob((x - half, foot + 40), (x - half * 0.62, foot - high * 0.26), (x - rim * 1.5, top + high * 0.26), (x - rim, top + 8),
                 (x - rim * 0.4, top - 8), (x + rim * 0.3, top + 6), (x + rim, top - 4), (x + rim * 1.5, top + high * 0.26),
                 (x + half * 0.62, foot - high * 0.26), (x + half, foot + 40), tension=0.85)
    p.flat(shape, body)
    p.flat(blob((x + rim * 0.3, top - 20), (x + rim * 1.2, top - 10), (x + half * 1.1, foot + 60), (x + half * 0.1, foot + 60),
                (x + half * 0.3, foot - high * 0.3), (x + rim * 0.5, top + high * 0.4)), dark, 0.85, inside=shape)
    for lean, start, wide in ((-0.8, 0.3, 16), (-0.5, 0.46, 14), (-0.2, 0.58, 12), (0.34, 0.5, 14), (0.66, 0.36, 18)):
        u, v, w = x + rim * lean * 1.1 + half * lean * start * 0.5, top + high * start, x + half * lean
        p.flat(chunk((u, v, 4), (w + wide * 1.8, foot + 40, 4), (w - wide * 1.8, foot + 40, 4)), light if lean < 0 else dark, 0.35,
               inside=shape)
    return shape


def stream(p, points, width, inside=None):
    """Lava: a bright core in a red edge, wider on its way down."""
    for grow, tone in ((1.5, "lava.shade"), (1, "lava"), (0.42, "lava.light")):
        left = [(x - width * grow * (0.5 + i * 0.16), y) for i, (x, y) in enumerate(points)]
        right = [(x + width * grow * (0.5 + i * 0.16), y) for i, (x, y) in enumerate(points)]
        p.flat(blob(*left, *reversed(right), tension=0.9), tone, inside=inside)


def bomb(p, x, y, size, angle):
    """A glowing stone and the way it came; `angle` is where it flies to."""
    a = math.radians(angle)
    dx, dy = math.cos(a), math.sin(a)
    for length, wide, tone, alpha in ((5.2, 0.95, "orange", 0.45), (3.9, 0.75, "orange.light", 0.8), (2.6, 0.5, "sun.light", 0.95)):
        p.flat(blob((x - dy * size * wide, y + dx * size * wide), (x - dx * size * length, y - dy * size * length),
                    (x + dy * size * wide, y - dx * size * wide), (x + dx * size * 0.6, y + dy * size * 0.6)), tone, alpha)
    p.figure()
    p.solid(ring(x, y, size, 6, size * 0.12, 20 + x), "slate", shade=size * 0.3, rim=4)
    for u, v, s in ((-0.35, -0.2, 0.2), (0.3, 0.1, 0.24), (-0.1, 0.45, 0.16)):
        p.flat(oval(x + u * size, y + v * size, s * size), "lava")
    p.close()


def shade(p, x, y, wide, long):
    """The shadow of something that stands before a fire."""
    p.wash(chunk((x - wide, y, 12), (x + wide, y, 12), (x + wide * 1.5, y + long, 30), (x - wide * 1.5, y + long, 30)), "cast")


rise("cast", (0, "plum.shade", 0.5), (1, "plum.shade", 0))


# The mountain coughs


rise("alarm", (0, "plum.shade", 1), (0.2, "violet.shade", 1), (0.34, "berry", 1), (0.47, "orange", 1), (0.56, "sun", 1))
rise("alarmMist", (0, "orange.light", 0), (1, "orange.light", 0.42))
halo("firelight", (0, "sun.light", 0.5), (0.5, "orange.light", 0.25), (1, "orange", 0))
rise("dusk", (0, "plum.shade", 0), (1, "plum.shade", 0.8))
rise("smoke", (0, "plum", 1), (0.5, "plum.shade", 1), (0.78, "rust", 1), (1, "orange", 1))


def tail_in_the_crater(p, x, y):
    """Who looks closely sees that the mountain has somebody in it."""
    p.figure()
    for u, v, half, high, lean in ((20, -52, 15, 26, -6), (58, -58, 15, 26, 4), (94, -34, 13, 23, 12), (112, 2, 11, 19, 16)):
        p.solid(plate(x + u, y + v, half, high, lean), "fur", form=False)
    p.solid(blob((x - 34, y + 20), (x - 18, y - 30), (x + 30, y - 60), (x + 80, y - 44), (x + 108, y), (x + 104, y + 52), (x + 92, y + 76),
                 (x + 82, y + 44), (x + 72, y + 4), (x + 46, y - 8), (x + 26, y + 24)), "teal", shade=10)
    p.close()


def cough(p):
    p.wash(WHOLE, "alarm")
    x, top = 610, 660
    p.wash(oval(x, top - 20, 560), "ember")
    for u, v, r, seed in ((250, 120, 200, 3), (930, 90, 220, 5), (90, 290, 120, 8), (1080, 300, 130, 2), (600, 60, 250, 4),
                          (420, 250, 170, 6), (800, 240, 180, 7), (610, 330, 150, 9)):
        billow(p, u, v, r, seed)
    # What it spits.
    p.flat(blob((x - 58, top + 30), (x - 66, 560), (x - 130, 430), (x - 60, 470), (x - 40, 370), (x + 6, 450), (x + 60, 360), (x + 66, 470),
                (x + 140, 440), (x + 70, 560), (x + 60, top + 30)), "lava.shade")
    p.flat(blob((x - 42, top + 30), (x - 44, 570), (x - 84, 470), (x - 30, 510), (x - 10, 420), (x + 18, 500), (x + 46, 430), (x + 44, 520),
                (x + 86, 480), (x + 46, 580), (x + 44, top + 30)), "lava")
    p.flat(blob((x - 24, top + 30), (x - 22, 590), (x - 30, 530), (x, 490), (x + 28, 530), (x + 22, 590), (x + 24, top + 30)), "lava.light")
    p.flat(oval(x, top + 12, 104, 26), "lava.light")
    tail_in_the_crater(p, x + 70, top + 4)
    shape = cone(p, x, top, 1090, 112, 520, ("slate", "slate.shade", "rust"))
    stream(p, ((x - 46, top - 4), (x - 60, top + 70), (x - 96, top + 150), (x - 92, top + 240), (x - 150, top + 330)), 26, shape)
    stream(p, ((x + 30, top - 2), (x + 44, top + 60), (x + 40, top + 130)), 20, shape)
    ridge(p, (1030, 990, 1020, 1050, 1000, 980, 1000), "rust.shade", "alarmMist")
    treeline(p, 1070, "plum.shade", 4)
    hill(p, (1080, 1100, 1070, 1082, 1060, 1090), "pine.shade")
    treeline(p, 1120, "pine.shade", 6, 1.15)
    lit_hill(p, (1140, 1120, 1130, 1150, 1130, 1110, 1130), "pine", "sun.shade")
    tufts(p, ("leaf", "pine.light", "pine.shade"), 3)
    road(p, "track.shade", "track", "stone.light")
    p.wash(oval(600, 1130, 640, 230), "firelight")
    p.wash(f"M0 1100H{WIDE}V{HIGH}H0Z", "dusk")
    for x, y, wide, long in ((270, 1246, 92, 150), (478, 1182, 34, 130), (864, 1150, 90, 80)):
        shade(p, x, y, wide, long)
    things(p, (draw_objects.hut, 120, 960, 1.15, HUT), (draw_objects.ruin, 740, 994, 0.92, (270, 190)),
           (draw_objects.totem, 420, 960, 0.84, TOTEM))
    # One of the stones found the roof, another one is good for a roast.
    bomb(p, 226, 1010, 30, 70)
    p.wash(oval(902, 1356, 190, 80), "ember")
    things(p, (draw_machines.meteor(0), 818, 1272, 0.92, (184, 156)))
    p.figure()
    p.rope("M772 1330L876 1222", "wood", 11)
    p.place(props.meat, 846, 1158, 0.74)
    thicket(p, "pine.shade", "thicket", "plum.shade")
    for place in ((170, 700, 30, 150), (330, 560, 24, 165), (1010, 640, 34, 28), (880, 540, 22, 12), (950, 860, 20, 50)):
        bomb(p, *place)


sprite("comics-1", "comics1", WIDE, HIGH, cough, outline=5)


# A morning after


# Its smoke, clouds and fire move and belong to templates/MenuBackground.
CRATER = 760, 1150, 1.26
rise("morning", (0, "sky.shade", 1), (0.3, "sky", 1), (0.56, "sun.light", 1))
halo("sunrise", (0, "white", 0.95), (0.18, "sun.light", 0.8), (0.5, "sun.light", 0.3), (1, "sun.light", 0))
rise("sunbeam", (0, "white", 0.34), (1, "white", 0))


def sunbeams(p, x, y):
    for turn, wide in ((-38, 60), (-14, 80), (8, 46), (27, 90), (48, 56)):
        u = x + turn * 22
        p.wash(f"M{x - 20} {y}L{x + 20} {y}L{u + wide * 2} 1500L{u - wide * 2} 1500Z", "sunbeam")


def valley(p):
    """All is built up again, and nobody minds what hangs out of the mountain."""
    p.wash(f"M0 0H{WIDE}V{HIGH}H0Z", "morning")
    p.wash(oval(250, 740, 520), "sunrise")
    p.flat(oval(250, 740, 78), "white")
    p.place(lambda p: tail_in_the_crater(p, 0, 0), 812, 690, 0.72)
    volcano(p, *CRATER, ("slate.light", "slate", "orange"))
    hill(p, (960, 900, 950, 920, 880, 930), "sky.light")
    treeline(p, 990, "teal.light", 2, 0.9)
    hill(p, (1000, 970, 990, 1010, 980, 960), "teal.light")
    treeline(p, 1040, "teal", 3)
    hill(p, (1050, 1070, 1036, 1050, 1080, 1030), "pine.light")
    treeline(p, 1080, "pine.light", 5, 0.9)
    lit_hill(p, (1110, 1080, 1120, 1100, 1070, 1110), "grass", "sun.light")
    tufts(p, ("grass.light", "grass.shade"), 4, 1180, 50)
    road(p, "track.shade", "track", "stone.light")
    sunbeams(p, 250, 740)
    growth(p, (plants.round_tree, 40, 1200, 1.25), (plants.round_tree, 1130, 1250, 1.3))
    things(p, (draw_objects.hut, 150, 950, 1.12, HUT), (draw_objects.totem, 452, 960, 0.88, TOTEM),
           (draw_objects.big_hut, 650, 912, 1.08, BIG_HUT))
    flowers(p, ("rose", "white_petal", "sun", "violet"))
    p.wash(f"M0 1400H{WIDE}V{HIGH}H0Z", "fade")
    thicket(p, "leaf", "pine", "pine.shade")


sprite("comics-2", "comics2", WIDE, HIGH, valley, outline=5)


# A night on the way: somebody watches from the mountain, and one of the clan has seen it


rise("night", (0, "midnight.shade", 1), (0.3, "midnight", 1), (0.55, "midnight.light", 1))
halo("moonlight", (0, "sky.light", 0.6), (0.3, "sky", 0.25), (1, "sky", 0))
rise("aurora", (0, "gem", 0), (0.6, "gem", 0.34), (0.82, "gem.light", 0.38), (1, "gem.light", 0))
halo("campfire", (0, "sun.light", 0.9), (0.3, "orange.light", 0.6), (0.7, "orange", 0.2), (1, "orange", 0))
rise("nightfall", (0, "midnight.shade", 0), (1, "midnight.shade", 0.75))


def aurora(p):
    """Two curtains of light, strip by strip, so that their lower edge fades wherever it is."""
    for low, high, seed in ((300, 260, 1), (520, 230, 4)):
        for x in range(0, WIDE, 12):
            y = low + 44 * math.sin(x * 0.009 + seed) + 14 * math.sin(x * 0.031)
            top = y - high - 46 * math.sin(x * 0.017 + seed)
            p.wash(f"M{x} {top:.0f}h12V{y:.0f}h-12Z", "aurora")


def footprints(p, *points):
    """Who has come this way in the snow."""
    for i, (x, y) in enumerate(points):
        size = 0.6 + (y - 1350) / 700
        p.flat(oval(x + (i % 2 * 2 - 1) * 17 * size, y, 11 * size, 7 * size), "midnight.light", 0.5)


def stars(p, seed, low):
    chance = random.Random(seed)
    for _ in range(90):
        x, y, size = chance.uniform(0, WIDE), chance.uniform(0, low), chance.uniform(1.5, 4.5)
        p.flat(oval(x, y, size), "white", chance.uniform(0.4, 1))


def watcher(p, x, y):
    """The head of the one who lives in the mountain, as far as it looks over the rim."""
    p.figure()
    for u, high in ((-58, 32), (0, 44), (58, 32)):
        p.solid(plate(x + u, y - 118 + abs(u) * 0.2, 22, high, u * 0.12), "rust", form=False)
    p.solid(blob((x - 128, y + 60), (x - 122, y - 40), (x - 60, y - 112), (x + 60, y - 112), (x + 122, y - 40), (x + 128, y + 60)),
            "teal.shade")
    p.close()
    for u in (-46, 46):
        p.wash(oval(x + u, y - 40, 74), "moonlight")
        p.flat(oval(x + u, y - 40, 33, 38), "ink").flat(oval(x + u, y - 40, 28, 33), "sun.light")
        p.flat(oval(x + u - 6, y - 28, 15, 20), "ink").flat(oval(x + u - 11, y - 37, 6), "white")


def tent(p, x, y):
    """Skins over three poles."""
    p.shadow(x, y + 4, 160, 30)
    p.figure()
    for lean in (-26, 4, 30):
        p.rope(f"M{x + lean} {y - 246}L{x - lean * 0.4:.0f} {y - 170}", "wood", 11)
    p.solid(chunk((x - 8, y - 214, 8), (x + 16, y - 214, 8), (x + 142, y - 2, 14), (x + 60, y + 10, 8), (x - 134, y, 14)), "hide", shade=16)
    p.solid(chunk((x + 2, y - 128, 6), (x + 46, y + 8, 6), (x - 38, y + 8, 6)), "night", line=3)
    for u, v in ((-52, -62), (66, -76), (-20, -150)):
        p.stroke(f"M{x + u - 12} {y + v - 8}l24 16M{x + u + 10} {y + v - 10}l-20 20", "hide.shade", 5)
    p.solid(blob((x - 70, y - 100), (x - 30, y - 168), (x - 4, y - 220), (x + 18, y - 218), (x + 22, y - 190), (x + 2, y - 178), (x - 14, y - 140),
                 (x - 34, y - 130), (x - 48, y - 96)), "snow", line=2.5)
    p.close()


def sledge(p, x, y):
    """Whoever moves takes the totem along."""
    p.shadow(x + 6, y + 4, 150, 24)
    p.place(draw_objects.totem, x - 60, y - 232, 0.82, size=TOTEM, floats=True)
    p.place(props.sack, x - 128, y - 128, 0.86)
    p.place(props.wood, x + 34, y - 108, 0.72)
    p.figure()
    p.rope(f"M{x - 150} {y - 44}Q{x - 168} {y - 4} {x - 130} {y - 2}H{x + 142}", "wood", 13)
    p.solid(chunk((x - 136, y - 38), (x + 136, y - 38), (x + 132, y - 16), (x - 132, y - 16), r=7), "wood", line=2.5)
    p.stroke(f"M{x - 40} {y - 196}L{x + 78} {y - 34}M{x + 36} {y - 196}L{x - 80} {y - 34}", "cream.shade", 6)
    p.close()


def camp(p):
    p.wash(WHOLE, "night")
    stars(p, 2, 1000)
    aurora(p)
    p.wash(oval(205, 700, 230), "moonlight")
    p.flat("M222 640A62 62 0 1 0 262 728A52 52 0 1 1 222 640Z", "sun.light")
    x, top = 640, 760
    p.wash(oval(x, top - 20, 330), "ember")
    watcher(p, x, top)
    shape = cone(p, x, top, 1120, 170, 600, ("midnight", "midnight.shade", "midnight.light"))
    p.flat(blob((x - 240, top - 40), (x + 240, top - 40), (x + 250, top + 150), (x + 170, top + 96), (x + 120, top + 190), (x + 50, top + 92), (x - 20, top + 220),
                (x - 86, top + 100), (x - 150, top + 196), (x - 190, top + 110), (x - 290, top + 190)), "frost.light", inside=shape)
    p.flat(blob((x + 60, top - 40), (x + 300, top - 40), (x + 300, top + 200), (x + 170, top + 96), (x + 120, top + 190), (x + 84, top + 110)), "frost", 0.9,
           inside=shape)
    hill(p, (1050, 1010, 1040, 1070, 1040, 1000, 1030), "frost.shade")
    treeline(p, 1080, "midnight", 4)
    lit_hill(p, (1090, 1100, 1080, 1092, 1070, 1090), "frost.shade", "frost")
    treeline(p, 1124, "midnight.shade", 6, 1.15)
    lit_hill(p, (1146, 1124, 1130, 1146, 1130, 1116, 1140), "frost", "snow")
    p.wash(f"M0 1100H{WIDE}V{HIGH}H0Z", "nightfall")
    p.wash(oval(560, 1290, 620, 270), "campfire")
    footprints(p, *((560 + 60 * math.sin(i * 0.7), 1430 + i * 34) for i in range(17)))
    for x, y, wide in ((90, 1480, 210), (1010, 1560, 240), (330, 1640, 160)):
        p.flat(blob((x - wide, y), (x - wide * 0.4, y - 34), (x + wide * 0.3, y - 30), (x + wide, y), (x, y + 14)), "frost.light", 0.4)
    tent(p, 262, 1236)
    sledge(p, 882, 1216)
    for u, v, s, tone in ((60, 1300, 1.3, "frost"), (1096, 1310, 1.35, "frost"), (1100, 1640, 1.7, "frost"), (30, 1690, 1.9, "frost"),
                          (1010, 1800, 1.9, "midnight"), (170, 1850, 1.9, "midnight"), (1130, 1980, 2.9, "frost"), (20, 2020, 3.0, "frost")):
        plants_at(p, lambda p, x, y, s, tone=tone: plants.pine(p, x, y, s, tone), u, v, s)


sprite("comics-3", "comics3", WIDE, HIGH, camp, outline=5)


# In the mountain sits a patient


rise("evening", (0, "violet.shade", 1), (0.22, "plum", 1), (0.4, "rose.shade", 1), (0.56, "sun.light", 1))
halo("lake", (0, "lava.light", 1), (0.5, "lava", 1), (1, "lava.shade", 1))
halo("steam", (0, "lava.light", 0.34), (1, "lava", 0))
rise("deep", (0, "plum.shade", 0), (1, "night", 0.75))

FRONT_HEAD = "M-31 -22C-34 -46 -20 -57 0 -57C20 -57 34 -46 31 -22C37 -6 20 3 0 3C-20 3 -37 -6 -31 -22Z"


def front_head(p):
    """A tame dinosaur's, without its face."""
    p.figure()
    for x, y, half, high, lean in ((-27, -36, 6, 9, -7), (27, -36, 6, 9, 7), (-18, -50, 7, 11, -5), (18, -50, 7, 11, 5), (0, -57, 8, 13, 0)):
        p.solid(plate(x, y, half, high, lean), "fur", form=False)
    p.solid(FRONT_HEAD, "teal", rim=1.2, shade=4)
    p.flat(oval(0, -9, 28, 14.5), "teal.light", inside=FRONT_HEAD)


def patient_head(p):
    """A tame dinosaur's face, six times as large and with a cold."""
    front_head(p)
    for side in (-1, 1):
        p.flat(oval(side * 23, -17, 6, 4), "berry.light", 0.6)
        x, y = side * 14, -33
        p.flat(oval(x, y, 9, 10), "ink").flat(oval(x, y, 8.1, 9.1), "white")
        p.flat(oval(x - 1.5, y + 3.4, 4.6, 5.4), "ink").flat(oval(x - 3, y + 1.6, 1.8), "white")
        lid = f"M{x - 10} {y - 11}H{x + 10}V{y - 2.5 + side * 1.2}Q{x} {y + 1} {x - 10} {y - 2.5 - side * 1.2}Z"
        p.flat(lid, "teal", inside=oval(x, y, 9, 10))
        p.stroke(f"M{x - 8.6} {y - 2.6 - side * 1.2}Q{x} {y + 1} {x + 8.6} {y - 2.6 + side * 1.2}", "ink", 1.5)
        p.stroke(f"M{x - 6} {y - 13 - side * 2.2}Q{x} {y - 16} {x + 6} {y - 13 + side * 2.2}", "ink", 2.2)
    # The reason for everything.
    p.flat(oval(0, -19, 14, 5.6), "berry.light", 0.55).flat(oval(0, -19, 9.5, 4.2), "red", 0.6)
    for side in (-1, 1):
        p.flat(oval(side * 6, -18.4, 1.9, 2.7, side * 14), "red.shade")
    drop = "M6.6 -16C6 -12.5 3.6 -10.4 3.6 -7.6A3 3 0 0 0 9.6 -7.6C9.6 -10.4 7.2 -12.5 6.6 -16Z"
    p.figure(0.7).solid(drop, "water", rim=0.6, shade=0.8)
    p.stroke("M-10 -4.5Q-5 -8 -1 -5T9 -4", "ink", 1.7)


def ice_bag(p, x, y):
    """Snow from the last country, for the forehead."""
    p.figure()
    p.solid(blob((x - 20, y - 54), (x - 34, y - 82), (x - 6, y - 74), (x + 16, y - 88), (x + 18, y - 54)), "blue")
    p.solid(blob((x - 96, y + 6), (x - 70, y - 40), (x - 16, y - 58), (x + 18, y - 58), (x + 74, y - 38), (x + 98, y + 8), (x + 50, y + 30),
                 (x - 50, y + 28)), "blue", line=2, shade=12)
    p.stroke(f"M{x - 24} {y - 54}H{x + 22}", "cream", 9)
    p.glint(x - 48, y - 20, 18, 8)
    p.close()


def wrapped_body(p, x, y):
    """Skins sewn together, held shut by two large hands."""
    shape = blob((x - 150, y - 300), (x - 262, y - 180), (x - 300, y - 10), (x - 180, y + 34), (x, y + 40), (x + 180, y + 34), (x + 300, y - 10),
                 (x + 262, y - 180), (x + 150, y - 300))
    p.shadow(x + 10, y + 22, 370, 48)
    p.figure()
    p.solid(shape, "hide", shade=22, rim=8)
    for u, v, tone, turn in ((-170, -110, "fur", 9), (-40, -40, "bark", -6), (160, -130, "wood", -12), (98, -8, "fur", 8)):
        patch = chunk((x + u - 56, y + v - 42 + turn), (x + u + 52, y + v - 46), (x + u + 58, y + v + 44 + turn), (x + u - 50, y + v + 40), r=12)
        p.flat(patch, tone, 0.75, inside=shape)
        p.stroke(f"M{x + u - 60} {y + v - 20}h16M{x + u - 58} {y + v + 16}h16M{x + u + 44} {y + v - 22}h16M{x + u + 46} {y + v + 14}h16M{x + u - 16} {y + v - 52}v16"
                 f"M{x + u + 18} {y + v - 52}v16", "cream", 5, inside=shape)
    p.stroke(f"M{x + 6} {y - 250}Q{x - 26} {y - 120} {x + 14} {y + 36}", "hide.shade", 9, inside=shape)
    p.figure()
    p.solid(blob((x - 190, y - 312), (x - 120, y - 262), (x, y - 240), (x + 120, y - 262), (x + 190, y - 312), (x + 196, y - 256), (x + 120, y - 196),
                 (x, y - 176), (x - 120, y - 196), (x - 196, y - 256)), "red", shade=12)
    for u, v in ((-146, -244), (-84, -216), (-20, -206), (46, -208), (110, -228), (164, -256)):
        p.stroke(f"M{x + u} {y + v - 24}l{-u * 0.06:.0f} 44", "cream", 13)
    for side in (-1, 1):
        p.figure()
        for i in (-1, 0, 1):
            p.solid(oval(x + side * 46 + i * 23, y - 136 + abs(i) * 5, 17, 25), "teal", line=2)
            p.flat(oval(x + side * 46 + i * 23, y - 120 + abs(i) * 5, 7, 8), "bone")
    p.close()


def tail_round(p, x, y):
    """It lies around the guests."""
    p.figure()
    for u, v, half, high, lean in ((30, -70, 20, 34, 14), (84, -30, 19, 32, 18), (116, 30, 17, 28, 20)):
        p.solid(plate(x + u, y + v, half, high, lean), "fur", form=False)
    p.solid(blob((x - 60, y - 70), (x + 20, y - 74), (x + 96, y - 22), (x + 112, y + 48), (x + 60, y + 104), (x - 40, y + 122), (x - 108, y + 108),
                 (x - 34, y + 92), (x + 18, y + 58), (x + 18, y + 22), (x - 30, y + 6)), "teal", shade=14)
    p.close()


def crater_wall(p, side, tone, light, reach, seed):
    """Rock that rises to the rim, lit by the lake."""
    chance = random.Random(seed)
    edge = WIDE / 2 + side * WIDE / 2
    points = []
    for i in range(7):
        part = i / 6
        points.append((edge - side * reach * part ** 0.8 + chance.uniform(-14, 14), 560 + reach * 0.3 + part ** 1.7 * 560 - reach * 0.5))
    outer = [(edge + side * 60, points[0][1] - 20)]
    path = chunk(*outer, *points, (edge - side * reach, 1220), (edge + side * 60, 1220), r=26)
    p.flat(path, tone)
    for (x, y), (u, v) in zip(points[1:], points[2:]):
        p.flat(chunk((x, y + 8, 6), (u, v + 8, 6), (u + side * 26, v + 90, 6), (x + side * 46, y + 70, 6)), light, 0.5, inside=path)


def patient(p):
    p.wash(WHOLE, "evening")
    p.wash(oval(576, 800, 620), "moonlight")
    for u, v, r, seed in ((120, 130, 130, 3), (1010, 170, 150, 6)):
        billow(p, u, v, r, seed, "plum", "cloud")
    for reach, tone, light in ((430, "plum", "rose.shade"), (330, "plum.shade", "rust"), (210, "slate.shade", "plum")):
        for side in (-1, 1):
            crater_wall(p, side, tone, light, reach, reach + side)
    p.wash(oval(576, 1130, 760, 130), "lake")
    for x, y, s in ((150, 1086, 20), (236, 1120, 13), (1010, 1092, 22), (930, 1118, 12), (60, 1130, 14)):
        p.flat(oval(x, y, s * 1.5, s * 0.8), "lava.light").flat(oval(x - s * 0.3, y - s * 0.4, s * 0.7, s * 0.4), "white", 0.7)
    for x in (110, 1046):
        p.wash(oval(x, 1080, 260, 300), "steam")
    lit_hill(p, (1170, 1150, 1176, 1184, 1176, 1150, 1170), "ash", "lava")
    road(p, "cinder.shade", "cinder", "slate")
    p.wash(f"M0 1180H{WIDE}V{HIGH}H0Z", "deep")
    p.wash(oval(576, 1240, 600, 190), "firelight")
    tail_round(p, 880, 1206)
    wrapped_body(p, 576, 1190)
    p.place(patient_head, 576, 952, 5.8)
    ice_bag(p, 590, 632)
    things(p, (draw_trials.cauldron, 216, 1160, 0.95, (208, 218)))
    thicket(p, "plum", "plum.shade", "night")


rise("cloud", (0, "rose", 1), (0.6, "rose.shade", 1), (1, "plum.light", 1))
sprite("comics-4", "comics4", WIDE, HIGH, patient, outline=5)

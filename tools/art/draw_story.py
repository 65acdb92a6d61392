"""The story, one picture for each turn that it takes: atlases comics-1, comics-3 and comics-4.

The clan itself is not in them: it lives in templates/MenuBackground, on the places that are left for it.
"""

import math
import random

import draw_machines
import draw_objects
import draw_trials
import plants
import props
from draw_countries import HUT, TOTEM, road, things
from draw_dinosaur import plate
from kit import blob, chunk, halo, oval, rise, ring, sprite
from landscape import HIGH, WIDE, hill, plants_at

WHOLE = f"M0 0H{WIDE}V{HIGH}H0Z"

halo("ember", (0, "sun.light", 0.95), (0.25, "orange.light", 0.7), (0.6, "orange", 0.25), (1, "orange", 0))


def billow(p, x, y, r, seed, dark="plum.shade", body="smoke", squash=0.8):
    """Smoke that piles up; `body` is a gradient from its top to what lights it from below."""
    chance = random.Random(seed)
    lobes = [(x + math.cos(a) * r * 0.62, y + math.sin(a) * r * 0.62 * squash, r * chance.uniform(0.42, 0.6))
             for a in (i * math.tau / 7 + chance.uniform(-0.2, 0.2) for i in range(7))]
    lobes = sorted(lobes, key=lambda lobe: lobe[1]) + [(x, y + r * 0.1, r * 0.62)]
    for u, v, s in lobes:
        p.flat(oval(u, v, s + 9, s + 9), dark)
    for u, v, s in lobes:
        p.wash(oval(u, v, s), body)


def treeline(p, foot, tone, seed, size=1.0):
    """Firs too far away for an outline."""
    chance = random.Random(seed)
    x = -30
    while x < WIDE + 40:
        high, half = chance.uniform(70, 130) * size, chance.uniform(24, 34) * size
        y = foot + chance.uniform(-14, 14)
        for part in (0, 0.28, 0.54):
            w = half * (1 - part * 0.75)
            p.flat(chunk((x, y - high * (0.56 + part), 5), (x + w, y - high * part, 7), (x - w, y - high * part, 7)), tone)
        x += half * chance.uniform(1.1, 1.9)


def lit_hill(p, crest, tone, light, wide=9):
    """A hill with the fire's light along its crest."""
    hill(p, crest, light)
    hill(p, [y + wide + i % 2 * 5 for i, y in enumerate(crest)], tone)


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


def tufts(p, tones, seed, top=1170, count=34):
    """Grass in the meadow, larger towards the viewer."""
    chance = random.Random(seed)
    for _ in range(count):
        y = chance.uniform(top, 1960)
        size = 0.5 + (y - top) / 620
        x = chance.uniform(20, WIDE - 20)
        p.stroke(f"M{x - 13 * size:.0f} {y - 12 * size:.0f}l{7 * size:.0f} {12 * size:.0f}M{x + 2 * size:.0f} {y - 19 * size:.0f}v{19 * size:.0f}"
                 f"M{x + 17 * size:.0f} {y - 12 * size:.0f}l{-7 * size:.0f} {12 * size:.0f}", chance.choice(tones), 4.5 * size, 0.6)


def thicket(p, *tones):
    """What the viewer looks out of: dark leaves in the lower corners, the nearest in the last tone."""
    for i, tone in enumerate(tones):
        chance = random.Random(i + 5)
        reach = 470 - i * 110
        for side in (-1, 1):
            for step in range(12):
                root = (WIDE / 2 + side * (WIDE / 2 + 40 - step * 14), HIGH + 60 - step * 26)
                angle = math.radians(-90 - side * (62 - step * 7.5) + chance.uniform(-8, 8))
                long, half = reach * chance.uniform(0.8, 1.1), chance.uniform(34, 50)
                dx, dy = math.cos(angle), math.sin(angle)
                tip = (root[0] + dx * long, root[1] + dy * long + long * 0.1)
                middle = (root[0] + dx * long * 0.55, root[1] + dy * long * 0.6)
                p.flat(blob(root, (middle[0] - dy * half, middle[1] + dx * half), tip, (middle[0] + dy * half, middle[1] - dx * half)), tone)
                p.stroke(f"M{root[0]:.0f} {root[1]:.0f}Q{middle[0]:.0f} {middle[1]:.0f} {tip[0]:.0f} {tip[1]:.0f}", "ink", 4, 0.16)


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


# A night on the way: somebody watches from the mountain, and one of the clan has seen it


rise("night", (0, "midnight.shade", 1), (0.3, "midnight", 1), (0.55, "midnight.light", 1))
halo("moonlight", (0, "sky.light", 0.6), (0.3, "sky", 0.25), (1, "sky", 0))
rise("aurora", (0, "gem", 0), (0.55, "gem", 0.42), (0.85, "lime.light", 0.3), (1, "lime.light", 0))
halo("campfire", (0, "sun.light", 0.9), (0.3, "orange.light", 0.6), (0.7, "orange", 0.2), (1, "orange", 0))
rise("nightfall", (0, "midnight.shade", 0), (1, "midnight.shade", 0.75))


def aurora(p):
    for x, y, wide, high in ((-120, 60, 560, 380), (300, 140, 520, 420), (760, 40, 560, 400)):
        p.wash(blob((x, y + 60), (x + wide * 0.3, y), (x + wide * 0.6, y + 70), (x + wide, y + 10), (x + wide, y + high - 40),
                    (x + wide * 0.6, y + high), (x + wide * 0.3, y + high - 70), (x, y + high)), "aurora")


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


def white_pine(p, x, y, size):
    plants_at(p, lambda p, x, y, s: plants.pine(p, x, y, s, "frost"), x, y, size)


def camp(p):
    p.wash(WHOLE, "night")
    stars(p, 2, 1000)
    aurora(p)
    p.wash(oval(205, 700, 230), "moonlight")
    p.flat(oval(205, 700, 62), "sun.light")
    p.flat(oval(232, 688, 54), "midnight.light")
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
    tent(p, 262, 1236)
    sledge(p, 882, 1216)
    for u, v, s in ((60, 1300, 1.3), (1096, 1310, 1.35)):
        white_pine(p, u, v, s)
    thicket(p, "midnight.light", "midnight", "midnight.shade")


sprite("comics-3", "comics3", WIDE, HIGH, camp, outline=5)

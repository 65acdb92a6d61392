"""Environment: ground, water, cliffs and all that grows. 100 pixels are one unit of the world."""

import math
import random

import plants
import props
from kit import blob, box, chunk, oval, sprite

ATLAS = "Environment"


# The countries beyond the valley have their own colours. Their pictures are called after them: GrassSnow.
COUNTRIES = {
    "Coast": {"grass": "sand", "pine": "leaf"},
    "Snow": {"grass": "snow", "earth": "frost", "leaf": "snow", "cliff": "slate"},
    "Fire": {"grass": "ash", "earth": "cinder", "leaf": "plum", "pine": "rust", "cliff": "slate", "water": "lava"},
}


def everywhere(make, name, *args, **how):
    """Makes a picture for the valley, and again for each other country."""
    make(name, *args, **how)
    for country, tones in COUNTRIES.items():
        make(name + country, *args, tint=tones, **how)


def ground(name, width, height, draw, tint=None):
    sprite(ATLAS, name, width, height, draw, tint=tint)


def stand(name, width, height, draw, foot=None, outline=4, ink="thicket", tint=None):
    """A thing that stands on the ground; its pivot is where it touches it."""
    foot = height - 24 if foot is None else foot
    sprite(ATLAS, name, width, height, draw, pivot=(0.5, round(1 - foot / height, 3)), outline=outline,
           ink=ink, tint=tint)


# Ground


def grass(p):
    """A calm meadow that repeats in both directions."""
    size, chance = 512, random.Random(7)
    p.flat(f"M0 0H{size}V{size}H0Z", "grass")
    marks = []
    for _ in range(9):
        marks.append(("patch", chance.uniform(0, size), chance.uniform(0, size), chance.uniform(45, 105)))
    for _ in range(15):
        marks.append(("tuft", chance.uniform(0, size), chance.uniform(0, size), chance.uniform(0.5, 0.8)))
    for kind, x, y, scale in marks:
        points = [(math.cos(i * 0.785) * scale * chance.uniform(0.8, 1.15),
                   math.sin(i * 0.785) * scale * 0.55 * chance.uniform(0.8, 1.15)) for i in range(8)]
        for dx in (-size, 0, size):
            for dy in (-size, 0, size):
                u, v = x + dx, y + dy
                if not (-120 < u < size + 120 and -120 < v < size + 120):
                    continue
                if kind == "patch":
                    p.flat(blob(*((u + a, v + b) for a, b in points)), "grass.light", 0.28)
                else:
                    k = 9 * scale
                    p.stroke(f"M{u - k:.1f} {v - k:.1f}l{k * 0.6:.1f} {k:.1f}M{u + k * 0.2:.1f} {v - k * 1.5:.1f}v{k * 1.5:.1f}"
                             f"M{u + k * 1.5:.1f} {v - k:.1f}l{-k * 0.6:.1f} {k:.1f}", "grass.shade", 3.4, 0.55)


everywhere(ground, "Grass", 512, 512, grass)


def dab(width, height, tone, alpha, seed):
    chance = random.Random(seed)
    points = []
    for i in range(14):
        a = i * math.tau / 14
        reach = chance.uniform(0.86, 1.0)
        points.append((width / 2 + math.cos(a) * width * 0.48 * reach,
                       height / 2 + math.sin(a) * height * 0.48 * reach))
    return lambda p: p.flat(blob(*points), tone, alpha)


everywhere(ground, "MeadowLight", 420, 240, dab(420, 240, "grass.light", 0.38, 3))
everywhere(ground, "MeadowDark", 420, 240, dab(420, 240, "grass.shade", 0.3, 5))


# Paths. A link of the path lies along x; rims are drawn below all fills, so that links merge into one path.


def strip(half, length, tone, seed, wobble=3.0):
    """A link with round ends around its two waypoints."""
    chance = random.Random(seed)
    middle, margin = half + 8, half + 8
    points = []
    steps = 4
    for i in range(steps + 1):
        points.append((margin + length * i / steps, middle - half + chance.uniform(-wobble, wobble)))
    points += [(margin + length + half * 0.72, middle - half * 0.7), (margin + length + half, middle),
               (margin + length + half * 0.72, middle + half * 0.7)]
    for i in range(steps, -1, -1):
        points.append((margin + length * i / steps, middle + half + chance.uniform(-wobble, wobble)))
    points += [(margin - half * 0.72, middle + half * 0.7), (margin - half, middle),
               (margin - half * 0.72, middle - half * 0.7)]
    return lambda p: p.flat(blob(*points), tone)


def link(name, half, tone, seed):
    everywhere(ground, name, 100 + 2 * half + 16, 2 * half + 16, strip(half, 100, tone, seed))


link("PathRim", 47, "earth.shade", 1)
link("Path", 41, "earth", 1)
link("PathLight", 24, "earth.warm", 2)


def pebbles(seed):
    def draw(p):
        chance = random.Random(seed)
        for _ in range(5):
            x, y, r = chance.uniform(14, 76), chance.uniform(12, 38), chance.uniform(4, 8)
            p.flat(oval(x + 1, y + 2, r * 1.15, r * 0.85), "earth.shade")
            p.flat(oval(x, y, r, r * 0.72), "stone.light")
    return draw


sprite(ATLAS, "Pebbles1", 90, 50, pebbles(4))
sprite(ATLAS, "Pebbles2", 90, 50, pebbles(9))


# Water


def ripple(p, x, y, wide, alpha=0.7):
    p.stroke(f"M{x - wide:.1f} {y:.1f}q{wide * 0.5:.1f} {-wide * 0.16:.1f} {wide:.1f} 0t{wide:.1f} 0", "water.light", 5,
             alpha)


def lake(points, marks):
    def draw(p):
        shore = blob(*points)
        grown = lambda dx, dy, k: blob(*(((x - p.width / 2) * k + p.width / 2 + dx,
                                          (y - p.height / 2) * k + p.height / 2 + dy)
                                         for x, y in points))
        p.flat(grown(0, 6, 1.05), "grass.shade")
        p.flat(grown(0, -3, 1.035), "earth.light")
        p.flat(shore, "cliff.shade")
        p.flat(grown(0, 11, 0.99), "water.shade", inside=shore)
        p.flat(grown(2, 20, 0.965), "water", inside=shore)
        p.flat(grown(-14, 34, 0.72), "water.light", 0.35, inside=shore)
        for x, y, wide in marks:
            ripple(p, x, y, wide)
    return draw


sprite(ATLAS, "Lake", 760, 480, lake(
    [(40, 230), (80, 110), (200, 60), (340, 80), (470, 44), (620, 80), (716, 190), (700, 320), (590, 420), (430, 404),
     (300, 436), (130, 390)],
    [(220, 180, 50), (500, 150, 60), (380, 290, 66), (580, 310, 40), (180, 310, 36)]))
sprite(ATLAS, "Pond", 360, 230, lake(
    [(24, 120), (60, 46), (170, 26), (290, 44), (336, 112), (300, 184), (180, 204), (66, 184)],
    [(130, 96, 36), (230, 140, 34)]))


def river(p):
    """A piece of river that repeats sideways."""
    def edge(y, depth, phase):
        return [(x, y + math.sin(x / 512 * math.tau + phase) * depth + math.sin(x / 256 * math.tau) * depth * 0.4)
                for x in range(-64, 577, 32)]

    def band(top, bottom, tone, alpha=1):
        points = edge(*top) + edge(*bottom)[::-1]
        path = "M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in points) + "Z"
        p.flat(path, tone, alpha)

    band((22, 9, 0), (222, 8, 2.2), "grass.shade")
    band((26, 9, 0), (214, 8, 2.2), "earth.light")
    band((36, 9, 0), (204, 8, 2.2), "cliff.shade")
    band((52, 9, 0), (204, 8, 2.2), "water.shade")
    band((62, 9, 0), (203, 8, 2.2), "water")
    band((104, 7, 0.4), (160, 7, 2.0), "water.light", 0.3)
    for x, y, wide in ((90, 96, 44), (330, 122, 56), (200, 168, 40), (440, 176, 34)):
        ripple(p, x, y, wide)


everywhere(ground, "River", 512, 240, river)


def foam(p):
    ripple(p, 60, 24, 48, 0.95)
    p.stroke("M30 40q14-6 28 0t28 0", "white", 4, 0.8)


sprite(ATLAS, "Ripple", 120, 52, foam)


def waterfall(p):
    p.flat(chunk((20, 6), (160, 6), (172, 262), (8, 262), r=16), "water.shade")
    p.flat(chunk((30, 0), (150, 0), (158, 256), (22, 256), r=14), "water")
    for x, y, high in ((50, 20, 90), (78, 60, 120), (104, 14, 100), (132, 70, 110), (60, 150, 70), (116, 160, 60)):
        p.flat(box(x, y, 9, high, 4.5), "water.light", 0.85)
    for x, y, r in ((26, 262, 22), (56, 272, 26), (96, 274, 28), (134, 270, 25), (162, 260, 20)):
        p.flat(oval(x, y, r, r * 0.72), "white")
    for x, y, r in ((40, 268, 12), (80, 276, 14), (120, 274, 12)):
        p.flat(oval(x, y, r, r * 0.6), "sky.light")


sprite(ATLAS, "Waterfall", 184, 300, waterfall)


def lily(p):
    p.flat(oval(50, 40, 40, 24), "water.shade")
    p.figure(3)
    p.solid("M50 34L86 26A38 22 0 1 1 62 14Z", "leaf", shade=5)
    plants.flower(p, 36, 30, 12, "rose")


sprite(ATLAS, "Lily", 100, 70, lily, outline=3)


def reeds(p):
    p.figure(3)
    for x, top, lean in ((26, 34, -8), (46, 10, 0), (64, 26, 6), (80, 48, 12)):
        p.rope(f"M{x} 126Q{x} 80 {x + lean} {top + 20}", "leaf", 6)
        p.solid(box(x + lean - 6, top, 12, 34, 6), "bark", line=1.5)


stand("Reeds", 104, 136, reeds, outline=3)


# Cliffs: pieces overlap sideways, each a group of boulders under a cap of grass


def cliff(width, height, seed, cap=66):
    def boulder(p, chance, x, y, wide, high):
        """A rock with a broad face and a lit facet."""
        lean = chance.uniform(-0.05, 0.05) * wide
        shape = chunk((x + wide * 0.14 + lean, y), (x + wide * 0.84 + lean, y + high * 0.05),
                      (x + wide, y + high * 0.42),
                      (x + wide * 0.95, y + high), (x + wide * 0.04, y + high), (x, y + high * 0.34),
                      r=min(wide, high) * 0.16)
        p.solid(shape, "cliff", line=2, shade=min(wide, high) * 0.13, rim=4)
        p.flat(chunk((x + wide * 0.18 + lean, y + high * 0.07), (x + wide * 0.56 + lean, y + high * 0.1),
                     (x + wide * 0.4, y + high * 0.5), (x + wide * 0.1, y + high * 0.42), r=9), "cliff.light", 0.5,
                     inside=shape)
        u, v = x + wide * chance.uniform(0.58, 0.72), y + high * chance.uniform(0.45, 0.6)
        side, k = chance.choice((-1, 1)), min(wide, high) * chance.uniform(0.1, 0.16)
        p.stroke(f"M{u:.1f} {v:.1f}l{side * k:.1f} {k * 1.1:.1f}l{-side * k * 0.6:.1f} {k * 0.8:.1f}l{side * k * 0.5:.1f} {k * 0.7:.1f}", "cliff.shade", 3.5)

    def draw(p):
        chance = random.Random(seed)
        foot = height - 26
        p.shadow(width / 2 + 6, foot + 2, width * 0.5, 20)
        p.figure()
        x = 20
        while x < width - 60:
            wide = min(chance.uniform(96, 140), width - 16 - x)
            if width - 16 - x - wide < 60:
                wide = width - 16 - x
            top = cap * 0.4
            boulder(p, chance, x, top, wide, foot - 14 - top)
            x += wide * 0.9
        x = chance.uniform(20, 34)
        while x < width - 70:
            wide = min(chance.uniform(58, 96), width - 16 - x)
            high = chance.uniform(0.3, 0.52) * (foot - cap)
            boulder(p, chance, x, foot - high + chance.uniform(0, 8), wide, high)
            x += wide * chance.uniform(0.95, 1.5)
        fringe = [(15, cap * 0.62), (24, 22), (width * 0.3, 9), (width * 0.7, 14), (width - 24, 22),
                  (width - 15, cap * 0.62)]
        edge, x = [], width - 27
        while x > 42:
            deep = chance.uniform(4, 20)
            edge += [(x, cap + deep), (x - 13, cap + deep - 2), (x - 24, cap - 8)]
            x -= chance.uniform(38, 56)
        p.solid(blob(*fringe, *edge), "grass", line=2.5, shade=9, rim=4)
        for _ in range(int(width / 90)):
            plants.tuft(p, chance.uniform(40, width - 40), chance.uniform(34, cap - 10), 0.6)
    return draw


everywhere(stand, "Cliff1", 330, 280, cliff(330, 280, 11), outline=5, ink="umber")
everywhere(stand, "Cliff2", 300, 250, cliff(300, 250, 25), outline=5, ink="umber")
everywhere(stand, "Cliff3", 200, 210, cliff(200, 210, 31), outline=5, ink="umber")
everywhere(stand, "CliffHigh", 330, 380, cliff(330, 380, 44, 80), outline=5, ink="umber")


# Growth and decoration


everywhere(stand, "Tree1", 200, 240, lambda p: plants.round_tree(p, 100, 216))
everywhere(stand, "Tree2", 200, 240, lambda p: plants.round_tree(p, 100, 216, 0.9, "pine"))
everywhere(stand, "Pine1", 170, 250, lambda p: plants.pine(p, 85, 226))
everywhere(stand, "Pine2", 150, 214, lambda p: plants.pine(p, 75, 190, 0.82, "leaf"))
stand("Palm1", 240, 270, lambda p: plants.palm(p, 104, 246))
stand("Palm2", 220, 250, lambda p: plants.palm(p, 122, 226, 0.88, -1))
stand("Fern", 124, 92, lambda p: plants.fern(p, 62, 70), foot=70, outline=3)


def bush(tone, blossoms=None):
    def draw(p):
        p.shadow(76, 92, 64, 17)
        p.figure()
        plants.clump(p, 42, 68, 30, tone)
        plants.clump(p, 108, 70, 28, tone, turn=50)
        plants.clump(p, 74, 54, 40, tone, turn=25)
        if blossoms:
            for x, y in ((50, 40), (84, 32), (96, 62), (66, 66), (32, 70), (118, 72)):
                plants.flower(p, x, y, 8.5, blossoms)
    return draw


everywhere(stand, "Bush1", 150, 114, bush("leaf"))
everywhere(stand, "Bush2", 150, 114, bush("pine"))
stand("BushFlowers", 150, 114, bush("leaf", "rose"))


def flowers(tone, seed):
    def draw(p):
        chance = random.Random(seed)
        places = sorted(((x + chance.uniform(-5, 5), y + chance.uniform(-5, 5)) for x,
                         y in ((20, 34), (50, 22), (80, 32), (36, 54), (68, 54))),
                        key=lambda at: at[1])
        for x, y in places:
            p.stroke(f"M{x:.1f} {y:.1f}v12", "grass.shade", 4)
            p.flat(oval(x + 6, y + 10, 6, 3, -25), "leaf")
        p.figure(2)
        for x, y in places:
            plants.flower(p, x, y, 9.5, tone)
    return draw


for number, (tone, seed) in enumerate((("white_petal", 2), ("sun", 5), ("rose", 8), ("violet", 12)), 1):
    stand(f"Flowers{number}", 100, 76, flowers(tone, seed), foot=64, outline=2)

everywhere(stand, "Tuft1", 60, 44, lambda p: plants.tuft(p, 30, 40, 1.2), foot=38, outline=2)
everywhere(stand, "Tuft2", 60, 44, lambda p: plants.tuft(p, 30, 40, 1.1, "leaf"), foot=38, outline=2)


def stones(parts, moss=False):
    def draw(p):
        low = max(y + h for _, y, _, h in parts)
        p.shadow(p.width / 2 + 4, low, p.width * 0.44, 13)
        p.figure()
        for x, y, w, h in parts:
            shape = chunk((x + w * 0.2, y), (x + w * 0.72, y + h * 0.04), (x + w, y + h * 0.5), (x + w * 0.94, y + h),
                          (x + w * 0.05, y + h), (x, y + h * 0.46), r=min(w, h) * 0.24)
            p.solid(shape, "stone", line=2, shade=h * 0.17, rim=h * 0.06)
            p.stroke(f"M{x + w * 0.6:.1f} {y + h * 0.42:.1f}l{w * 0.1:.1f} {h * 0.16:.1f}l{-w * 0.05:.1f} {h * 0.12:.1f}",
                     "stone.shade", 3)
            if moss:
                p.flat(blob((x + w * 0.1, y + h * 0.22), (x + w * 0.3, y - 2), (x + w * 0.7, y),
                            (x + w * 0.62, y + h * 0.2),
                            (x + w * 0.4, y + h * 0.18), (x + w * 0.28, y + h * 0.34)), "leaf",
                       inside=shape)
    return draw


stand("Stone1", 110, 90, stones([(14, 16, 82, 56)]), foot=72, ink="umber")
stand("Stone2", 150, 110, stones([(52, 12, 80, 76), (12, 48, 62, 44)], True), foot=90, ink="umber")
stand("Stone3", 70, 54, stones([(10, 12, 32, 26), (34, 20, 26, 20)]), foot=40, outline=3, ink="umber")


def mushrooms(p):
    p.shadow(48, 66, 38, 10)
    p.figure(3)
    for x, y, s in ((62, 26, 0.72), (32, 14, 1.0)):
        p.solid(box(x - 8 * s, y + 18 * s, 17 * s, 34 * s, 7 * s), "cream")
        p.solid(f"M{x - 26 * s} {y + 24 * s}Q{x - 24 * s} {y - 6 * s} {x} {y - 6 * s}Q{x + 25 * s} {y - 6 * s} {x + 27 * s}"
                f" {y + 24 * s}Q{x} {y + 33 * s} {x - 26 * s} {y + 24 * s}Z", "orange", line=2)
        for dx, dy, r in ((-10, 8, 4.5), (6, 3, 4), (14, 15, 4)):
            p.flat(oval(x + dx * s, y + dy * s, r * s, r * s * 0.8), "cream")


stand("Mushrooms", 96, 84, mushrooms, foot=66, outline=3, ink="umber")


def ribs(p):
    """What is left of something large."""
    p.shadow(104, 106, 92, 15)
    p.figure()
    for x, high in ((62, 74), (92, 86), (122, 80), (150, 62)):
        p.rope(f"M{x + 10} 104Q{x - 24} {104 - high * 0.5:.0f} {x + 4} {104 - high}", "bone", 11)
    p.solid(blob((10, 84), (20, 60), (44, 56), (62, 74), (64, 98), (48, 108), (22, 106)), "bone", line=2)
    p.flat(oval(28, 82, 8, 9), "ink")
    p.flat(oval(48, 84, 6, 8), "ink")
    p.stroke("M24 100v7M36 101v7M48 101v6", "ink", 3)


stand("Ribs", 190, 126, ribs, foot=104, ink="umber")


def fallen_log(p):
    p.shadow(92, 72, 84, 14)
    p.figure()
    p.solid(blob((110, 24), (120, 12), (132, 10), (132, 28)), "bark")
    p.solid(box(14, 22, 156, 46, 22), "bark", shade=9)
    p.solid(oval(36, 45, 20, 22), "straw", line=2.5)
    p.stroke("M36 34a10 11 0 1 0 9 8", "straw.shade", 4)
    p.stroke("M78 38h30M96 54h36", "bark.shade", 4)
    p.flat(blob((60, 24), (84, 20), (106, 24), (98, 34), (84, 30), (72, 37)), "grass")


stand("FallenLog", 184, 94, fallen_log, foot=68, ink="umber")


def torch(p):
    p.shadow(38, 134, 26, 9)
    p.figure()
    p.solid(chunk((30, 56), (46, 56), (43, 136), (33, 136), r=4), "wood")
    p.solid(chunk((22, 46), (54, 46), (48, 72), (28, 72), r=6), "stone", line=2)
    p.place(props.flame, 14, 8, 0.37)


stand("Torch", 76, 154, torch, foot=134, ink="umber")


# Small life


def puff(p):
    shape = blob((6, 58), (8, 34), (26, 26), (40, 8), (66, 12), (74, 30), (90, 42), (88, 66), (68, 80), (28, 80))
    p.flat(shape, "white", 0.85)
    p.flat(blob((10, 62), (34, 56), (64, 60), (92, 50), (88, 84), (20, 84)), "sky.light", 0.7, inside=shape)


sprite(ATLAS, "Smoke", 96, 96, puff)


def butterfly(p):
    p.figure(2.5)
    p.solid(blob((26, 26), (10, 6), (4, 18), (10, 32)), "sun")
    p.solid(blob((26, 28), (8, 32), (10, 46), (22, 44)), "orange")
    p.solid(blob((28, 26), (44, 6), (50, 18), (44, 32)), "sun")
    p.solid(blob((28, 28), (46, 32), (44, 46), (32, 44)), "orange")
    p.solid(box(24.5, 16, 5, 26, 2.5), "bark")


sprite(ATLAS, "Butterfly", 54, 54, butterfly, outline=2.5)


def cloud_shadow(p):
    p.flat(blob((30, 120), (80, 50), (190, 30), (300, 44), (380, 90), (360, 150), (240, 176), (110, 170)), "pine.shade",
           0.16)


sprite(ATLAS, "CloudShadow", 410, 200, cloud_shadow)

"""Environment: ground, water, cliffs and all that grows. 100 pixels are one unit of the world."""

import math
import random

import landscape
import plants
import props
import rocks
from countries import COUNTRIES, everywhere
from kit import blob, box, chunk, halo, oval, sprite

ATLAS = "Environment"


def ground(name, width, height, draw, tint=None, outline=5):
    sprite(ATLAS, name, width, height, draw, tint=tint, outline=outline)


def stand(name, width, height, draw, foot=None, outline=4, ink="thicket", tint=None):
    """A thing that stands on the ground; its pivot is where it touches it."""
    foot = height - 24 if foot is None else foot
    sprite(ATLAS, name, width, height, draw, pivot=(0.5, round(1 - foot / height, 3)), outline=outline,
           ink=ink, tint=tint)


# Ground


TILE = 512


def meadow(mark, count):
    """Calm ground that repeats in both directions; `mark` is what is strewn over it, at a place and in a size."""
    def draw(p):
        chance = random.Random(7)
        p.flat(f"M0 0H{TILE}V{TILE}H0Z", "grass")
        patches = [(chance.uniform(0, TILE), chance.uniform(0, TILE), chance.uniform(45, 105)) for _ in range(9)]
        # Evenly strewn, and never in a row.
        marks = [((i * 0.618 % 1 + chance.uniform(-0.05, 0.05)) * TILE, (i + chance.uniform(0.2, 0.8)) * TILE / count,
                  chance.uniform(0.5, 0.8)) for i in range(count)]
        for x, y, scale in patches:
            points = [(math.cos(i * 0.785) * scale * chance.uniform(0.8, 1.15),
                       math.sin(i * 0.785) * scale * 0.55 * chance.uniform(0.8, 1.15)) for i in range(8)]
            for u, v in around(x, y):
                p.flat(blob(*((u + a, v + b) for a, b in points)), "grass.light", 0.4)
        for x, y, scale in marks:
            for u, v in around(x, y):
                mark(p, u, v, scale)
    return draw


def around(x, y):
    """The place, and those of its copies that reach into the tile."""
    return [(x + dx, y + dy) for dx in (-TILE, 0, TILE) for dy in (-TILE, 0, TILE)
            if -120 < x + dx < TILE + 120 and -120 < y + dy < TILE + 120]


def blades(p, x, y, scale):
    k = 9 * scale
    p.stroke(f"M{x - k:.1f} {y - k:.1f}l{k * 0.6:.1f} {k:.1f}M{x + k * 0.2:.1f} {y - k * 1.5:.1f}v{k * 1.5:.1f}"
             f"M{x + k * 1.5:.1f} {y - k:.1f}l{-k * 0.6:.1f} {k:.1f}", "grass.shade", 3.4, 0.55)


def drift(p, x, y, scale):
    """Wind has heaped up what lies here: a lit crest, and its shade."""
    k = 110 * scale
    p.flat(f"M{x - k:.1f} {y:.1f}Q{x - k * 0.2:.1f} {y - k * 0.42:.1f} {x + k:.1f} {y:.1f}Q{x:.1f} {y - k * 0.1:.1f} {x - k:.1f} {y:.1f}Z",
           "grass.light", 0.75)
    p.flat(f"M{x - k * 0.8:.1f} {y + 2:.1f}Q{x + k * 0.1:.1f} {y - k * 0.08:.1f} {x + k:.1f} {y:.1f}Q{x + k * 0.1:.1f} {y + k * 0.16:.1f}"
           f" {x - k * 0.8:.1f} {y + 2:.1f}Z", "grass.shade", 0.4)


def dune(p, x, y, scale):
    """Three ripples in the sand."""
    for i in range(3):
        k, v = (62 - i * 12) * scale, y + i * 13 * scale
        p.stroke(f"M{x - k:.1f} {v:.1f}q{k * 0.5:.1f} {-k * 0.2:.1f} {k:.1f} 0t{k:.1f} 0", "grass.shade", 4, 0.5)
        p.stroke(f"M{x - k:.1f} {v + 4:.1f}q{k * 0.5:.1f} {-k * 0.2:.1f} {k:.1f} 0t{k:.1f} 0", "grass.light", 3, 0.6)


def stratum(p, x, y, scale):
    """Layers of rock come to light."""
    k = 95 * scale
    for i, (left, right) in enumerate(((-1, 0.7), (-0.7, 1), (-0.85, 0.35))):
        v = y + i * 11 * scale
        p.flat(f"M{x + k * left:.1f} {v:.1f}L{x + k * (left + 0.15):.1f} {v - 5 * scale:.1f}H{x + k * (right - 0.1):.1f}L{x + k * right:.1f} {v:.1f}"
               f"L{x + k * (right - 0.12):.1f} {v + 5 * scale:.1f}H{x + k * (left + 0.1):.1f}Z", "grass.shade" if i != 1 else "grass.light", 0.42)


def scar(p, x, y, scale):
    """Ground that has cracked as it cooled."""
    k = 46 * scale
    p.stroke(f"M{x - k:.1f} {y - k * 0.2:.1f}L{x - k * 0.3:.1f} {y:.1f}L{x:.1f} {y + k * 0.5:.1f}M{x - k * 0.3:.1f} {y:.1f}L{x + k * 0.4:.1f} {y - k * 0.4:.1f}"
             f"L{x + k:.1f} {y - k * 0.1:.1f}M{x + k * 0.4:.1f} {y - k * 0.4:.1f}L{x + k * 0.5:.1f} {y - k * 0.8:.1f}", "grass.shade", 4.5, 0.65)


def fallen_leaf(p, x, y, scale):
    turn = (x * 7 + y * 3) % 180
    p.flat(oval(round(x, 1), round(y, 1), round(13 * scale, 1), round(6 * scale, 1), round(turn)), "grass.shade", 0.7)
    p.flat(oval(round(x + 17 * scale, 1), round(y + 8 * scale, 1), round(10 * scale, 1), round(5 * scale, 1), round(turn + 70)), "grass.light", 0.6)


def puddle(p, x, y, scale):
    """The ground is wet through."""
    p.flat(oval(round(x, 1), round(y, 1), round(52 * scale, 1), round(19 * scale, 1)), "grass.shade", 0.6)
    p.flat(oval(round(x, 1), round(y + 3 * scale, 1), round(44 * scale, 1), round(14 * scale, 1)), "water", 0.55)
    p.stroke(f"M{x - 22 * scale:.1f} {y:.1f}h{22 * scale:.1f}", "water.light", 3, 0.7)


def slab(p, x, y, scale):
    """Bare rock between the grass."""
    k = 44 * scale
    p.flat(chunk((x - k, y), (x - k * 0.4, y - k * 0.42), (x + k * 0.7, y - k * 0.36), (x + k, y + k * 0.1), (x + k * 0.3, y + k * 0.42),
                 (x - k * 0.7, y + k * 0.32), r=k * 0.16), "cliff", 0.5)
    p.stroke(f"M{x - k * 0.3:.1f} {y - k * 0.2:.1f}l{k * 0.5:.1f} {k * 0.14:.1f}", "cliff.shade", 3, 0.4)


def country_ground(country, mark, count):
    return lambda p: p.place(meadow(mark, count), tint=COUNTRIES[country])


everywhere(ground, "Grass", TILE, TILE, meadow(blades, 15), instead={
    country: country_ground(country, mark, count) for country, mark, count in (
        ("Coast", dune, 9), ("Snow", drift, 7), ("Fire", scar, 9), ("Jungle", fallen_leaf, 22), ("Canyon", stratum, 8),
        ("Swamp", puddle, 7), ("Heights", slab, 8))})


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


link("PathRim", 47, "grass.shade", 1)
link("Path", 41, "track", 1)
link("PathLight", 24, "track.warm", 2)


def pebbles(seed):
    def draw(p):
        chance = random.Random(seed)
        for _ in range(5):
            x, y, r = chance.uniform(14, 76), chance.uniform(12, 38), chance.uniform(4, 8)
            p.flat(oval(x + 1, y + 2, r * 1.15, r * 0.85), "earth.shade")
            p.flat(oval(x, y, r, r * 0.72), "stone.light")
    return draw


everywhere(ground, "Pebbles1", 90, 50, pebbles(4))
everywhere(ground, "Pebbles2", 90, 50, pebbles(9))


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


everywhere(ground, "Lake", 760, 480, lake(
    [(40, 230), (80, 110), (200, 60), (340, 80), (470, 44), (620, 80), (716, 190), (700, 320), (590, 420), (430, 404),
     (300, 436), (130, 390)],
    [(220, 180, 50), (500, 150, 60), (380, 290, 66), (580, 310, 40), (180, 310, 36)]))
everywhere(ground, "Pond", 360, 230, lake(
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


everywhere(ground, "Ripple", 120, 52, foam)


def waterfall(p):
    p.flat(chunk((20, 6), (160, 6), (172, 262), (8, 262), r=16), "water.shade")
    p.flat(chunk((30, 0), (150, 0), (158, 256), (22, 256), r=14), "water")
    for x, y, high in ((50, 20, 90), (78, 60, 120), (104, 14, 100), (132, 70, 110), (60, 150, 70), (116, 160, 60)):
        p.flat(box(x, y, 9, high, 4.5), "water.light", 0.85)
    for x, y, r in ((26, 262, 22), (56, 272, 26), (96, 274, 28), (134, 270, 25), (162, 260, 20)):
        p.flat(oval(x, y, r, r * 0.72), "white")
    for x, y, r in ((40, 268, 12), (80, 276, 14), (120, 274, 12)):
        p.flat(oval(x, y, r, r * 0.6), "sky.light")


everywhere(ground, "Waterfall", 184, 300, waterfall)


def lily(p):
    p.flat(oval(50, 40, 40, 24), "water.shade")
    p.figure(3)
    p.solid("M50 34L86 26A38 22 0 1 1 62 14Z", "leaf", shade=5)
    plants.flower(p, 36, 30, 12, "rose")


def floe(p):
    """Something drifts by: ice, or a crust over the lava."""
    p.flat(oval(52, 44, 42, 20), "water.shade")
    p.figure(3)
    p.solid(chunk((12, 34), (44, 18), (86, 26), (92, 42), (58, 54), (20, 48), r=8), "grass", shade=6)


everywhere(ground, "Lily", 100, 70, lily, outline=3, instead={
    "Snow": lambda p: p.place(floe, tint=COUNTRIES["Snow"]), "Fire": lambda p: p.place(floe, tint=COUNTRIES["Fire"])})


def reeds(p):
    p.figure(3)
    for x, top, lean in ((26, 34, -8), (46, 10, 0), (64, 26, 6), (80, 48, 12)):
        p.rope(f"M{x} 126Q{x} 80 {x + lean} {top + 20}", "leaf", 6)
        p.solid(box(x + lean - 6, top, 12, 34, 6), "bark", line=1.5)


everywhere(stand, "Reeds", 104, 136, reeds, outline=3)


# Cliffs: pieces overlap sideways, each a group of boulders under a cap of grass


def cliff(width, height, seed, cap=66, layers=2):
    """Broad boulders in staggered layers, the lower ones before the upper ones."""
    def draw(p):
        chance = random.Random(seed)
        foot = height - 26
        p.shadow(width / 2 + 6, foot + 2, width * 0.5, 20)
        p.figure()
        rise = (foot - cap * 0.4) / layers
        for layer in range(layers):
            top = cap * 0.4 + layer * rise - (16 if layer else 0)
            count = max(2, round(width / 125)) + layer % 2
            edges = [16 + (width - 32) * i / count + (chance.uniform(-0.2, 0.2) * width / count if 0 < i < count else 0)
                     for i in range(count + 1)]
            for i, (x, end) in enumerate(zip(edges, edges[1:])):
                y = top + chance.uniform(-4, 26)
                rocks.boulder(p, x - 3, y, end - x + 6, foot - y - (0 if layer == layers - 1 else 10), chance)
                if (i + layer * 2 + seed) % 4 == 0:
                    rocks.crack(p, (x + end) / 2 + 10, y + rise * 0.36, rise * 0.4, i + layer + seed)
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


everywhere(stand, "Cliff1", 330, 280, cliff(330, 280, 11), outline=3.5, ink="cliff.shade")
everywhere(stand, "Cliff2", 300, 250, cliff(300, 250, 25), outline=3.5, ink="cliff.shade")
everywhere(stand, "Cliff3", 200, 210, cliff(200, 210, 31), outline=3.5, ink="cliff.shade")
everywhere(stand, "CliffHigh", 330, 380, cliff(330, 380, 44, 80, 3), outline=3.5, ink="cliff.shade")


# Growth and decoration


everywhere(stand, "Tree1", 200, 240, lambda p: plants.round_tree(p, 100, 216))
everywhere(stand, "Tree2", 200, 240, lambda p: plants.round_tree(p, 100, 216, 0.9, "pine"))
everywhere(stand, "Pine1", 170, 250, lambda p: plants.pine(p, 85, 226))
everywhere(stand, "Pine2", 150, 214, lambda p: plants.pine(p, 75, 190, 0.82, "leaf"))
everywhere(stand, "Palm1", 240, 270, lambda p: plants.palm(p, 104, 246), instead={
    "Snow": lambda p: plants.bare_tree(p, 112, 246, 1.15, snow=True), "Fire": lambda p: plants.bare_tree(p, 112, 246, 1.15),
    "Canyon": lambda p: plants.cactus(p, 112, 246, 1.15), "Swamp": lambda p: plants.mangrove(p, 112, 246, 1.1),
    "Heights": lambda p: plants.windswept(p, 104, 246, 1.1)})
everywhere(stand, "Palm2", 220, 250, lambda p: plants.palm(p, 122, 226, 0.88, -1), instead={
    "Snow": lambda p: plants.bare_tree(p, 106, 226, -1, snow=True), "Fire": lambda p: plants.bare_tree(p, 106, 226, -1),
    "Canyon": lambda p: plants.cactus(p, 106, 226, -0.94), "Swamp": lambda p: plants.mangrove(p, 106, 226, -0.95),
    "Heights": lambda p: plants.windswept(p, 112, 226, 0.9)})
everywhere(stand, "Fern", 124, 92, lambda p: plants.fern(p, 62, 70), foot=70, outline=3, instead={
    "Coast": lambda p: plants.agave(p, 62, 70, "teal"), "Snow": lambda p: plants.agave(p, 62, 70, "frost"),
    "Fire": lambda p: plants.agave(p, 62, 70, "rust"), "Canyon": lambda p: plants.agave(p, 62, 70, "leaf"),
    "Swamp": lambda p: plants.toadstools(p, 62, 70), "Heights": lambda p: plants.agave(p, 62, 70, "sage")})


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
everywhere(stand, "BushFlowers", 150, 114, bush("leaf", "rose"))


def flowers(tone, seed, stalk="grass"):
    """A handful; the white ones stand in twos, or the meadow looks strewn with paper."""
    spots = ((34, 42), (62, 34)) if tone == "white_petal" else ((20, 34), (50, 22), (80, 32), (36, 54), (68, 54))

    def draw(p):
        chance = random.Random(seed)
        places = sorted(((x + chance.uniform(-5, 5), y + chance.uniform(-5, 5)) for x, y in spots), key=lambda at: at[1])
        for x, y in places:
            p.stroke(f"M{x:.1f} {y:.1f}v12", f"{stalk}.shade", 4)
            p.flat(oval(x + 6, y + 10, 6, 3, -25), "leaf" if stalk == "grass" else stalk)
        p.figure(2)
        for x, y in places:
            plants.flower(p, x, y, 9.5, tone)
    return draw


def washed_up(tone, seed):
    """What the sea leaves on the sand: a shell, a starfish, some pebbles."""
    def draw(p):
        chance = random.Random(seed)
        p.figure(2)
        x, y = chance.uniform(28, 36), chance.uniform(34, 40)
        p.solid(chunk(*(( x + math.cos(i * math.pi / 5 - 1.5) * (17 if i % 2 == 0 else 8),
                          y + math.sin(i * math.pi / 5 - 1.5) * (14 if i % 2 == 0 else 7)) for i in range(10)), r=5),
                tone, shade=4)
        x, y = chance.uniform(66, 74), chance.uniform(40, 50)
        p.solid(blob((x, y + 12), (x - 17, y - 2), (x - 10, y - 14), (x, y - 17), (x + 10, y - 14), (x + 17, y - 2)),
                "cream", shade=4)
        p.stroke(f"M{x:.1f} {y + 8:.1f}L{x - 9:.1f} {y - 8:.1f}M{x:.1f} {y + 8:.1f}V{y - 11:.1f}"
                 f"M{x:.1f} {y + 8:.1f}L{x + 9:.1f} {y - 8:.1f}", "cream.shade", 3)
    return draw


for number, (tone, seed, snowy, fiery) in enumerate((("white_petal", 2, "white_petal", "sun"), ("sun", 5, "sky", "orange"),
                                                     ("rose", 8, "violet", "red"), ("violet", 12, "blue", "lava")), 1):
    everywhere(stand, f"Flowers{number}", 100, 76, flowers(tone, seed), foot=64, outline=2, instead={
        "Coast": washed_up(tone, seed), "Snow": flowers(snowy, seed, "frost"), "Fire": flowers(fiery, seed, "rust")})

everywhere(stand, "Tuft1", 60, 44, lambda p: plants.tuft(p, 30, 40, 1.2), foot=38, outline=2)
everywhere(stand, "Tuft2", 60, 44, lambda p: plants.tuft(p, 30, 40, 1.1, "leaf"), foot=38, outline=2)


def stones(*parts):
    """Stones sunk into the ground and grown over: nothing to gather here."""
    def draw(p):
        for x, y, w, h in parts:
            shape = (f"M{x} {y + h}C{x - w * 0.04:.1f} {y + h * 0.3:.1f} {x + w * 0.2:.1f} {y} {x + w * 0.46:.1f} {y}"
                     f"C{x + w * 0.8:.1f} {y} {x + w * 1.04:.1f} {y + h * 0.4:.1f} {x + w} {y + h}"
                     f"Q{x + w / 2} {y + h * 1.16:.1f} {x} {y + h}Z")
            p.flat(oval(x + w * 0.54, y + h, w * 0.62, h * 0.2), "grass.shade", 0.7)
            p.solid(shape, "heath", shade=h * 0.2, rim=h * 0.08)
        for x, y, w, h in parts:
            plants.tuft(p, x + w * 0.2, y + h + 5, 0.55)
    return draw


everywhere(stand, "Stone1", 76, 56, stones((12, 14, 50, 28)), foot=42, outline=2, ink="heath.shade")
everywhere(stand, "Stone2", 104, 64, stones((44, 12, 46, 36), (12, 28, 38, 22)), foot=48, outline=2, ink="heath.shade")
everywhere(stand, "Stone3", 58, 40, stones((10, 12, 22, 15), (32, 17, 17, 11)), foot=27, outline=2, ink="heath.shade")


def dolmen(p):
    """Three old stones: where the valley's paths once met."""
    p.shadow(112, 152, 100, 20)
    p.figure()
    for x, y, w, h in ((26, 54, 50, 100), (140, 48, 52, 106)):
        rocks.boulder(p, x, y, w, h, random.Random(x), "heath", 2.5)
    p.solid(chunk((10, 30), (60, 14), (196, 20), (212, 44), (198, 64), (22, 66), r=13), "heath", line=2.5, shade=9)
    p.flat(blob((20, 32), (70, 16), (130, 20), (116, 32), (94, 28), (76, 42), (52, 32), (32, 42)), "grass")
    for x, foot in ((34, 160), (190, 160), (84, 156)):
        plants.tuft(p, x, foot, 0.9)


def shell(p):
    """A shell as large as a hut."""
    p.shadow(112, 152, 96, 20)
    p.figure()
    p.solid(blob((16, 150), (14, 110), (34, 60), (84, 26), (140, 26), (188, 58), (204, 104), (190, 142), (150, 158),
                 (60, 160)), "sand", shade=12)
    for x, y in ((36, 62), (66, 36), (104, 24), (146, 28), (180, 54), (200, 90)):
        p.stroke(f"M{x} {y}Q{(x + 118) / 2 + 6:.0f} {(y + 104) / 2 - 12:.0f} {118 + (x - 118) * 0.44:.0f} {104 + (y - 104) * 0.44:.0f}",
                 "sand.shade", 6)
    p.stroke("M20 128Q58 152 104 150Q158 142 160 104Q154 70 118 72Q90 78 92 104Q98 122 118 118Q130 110 122 100", "umber", 4.5)


def ice_spires(p):
    p.shadow(112, 152, 92, 20)
    p.figure()
    for x, top, half, lean in ((60, 56, 26, -12), (166, 44, 28, 14), (112, 8, 34, 4), (86, 98, 22, -6), (144, 92, 22, 8)):
        shape = chunk((x - half, 152), (x - half * 0.8 + lean, top + half * 1.1), (x + lean, top),
                      (x + half * 0.8 + lean, top + half), (x + half, 152), r=6)
        p.solid(shape, "frost", line=2, shade=5)
        p.flat(chunk((x - half * 0.5, 150), (x - half * 0.4 + lean, top + half * 1.2), (x + lean, top + 8), (x + 2, 150), r=3),
               "white", 0.45, inside=shape)


def ember_rock(p):
    """A split black rock that still glows inside."""
    p.shadow(112, 152, 96, 20)
    p.figure()
    for x, top, half, lean in ((62, 60, 36, -16), (164, 40, 38, 18), (112, 20, 34, -4)):
        p.solid(chunk((x - half, 154), (x - half * 0.9 + lean, top + 34), (x - half * 0.2 + lean, top),
                      (x + half * 0.7 + lean, top + 20), (x + half, 154), r=8), "slate", line=2.5, shade=9)
    p.stroke("M104 150L112 118L98 94L114 62M160 148L154 116L170 90M62 148L70 122L56 104", "rust", 9)
    p.stroke("M104 150L112 118L98 94L114 62M160 148L154 116L170 90M62 148L70 122L56 104", "cinder", 3.5)


def rock_arch(p):
    """The wind made a door for itself."""
    p.shadow(112, 152, 100, 20)
    p.figure()
    p.solid("M14 154Q8 96 34 56Q70 8 124 14Q186 18 204 76Q214 118 206 154H160Q166 98 142 78Q108 62 82 84Q62 104 66 154Z",
            "rust", shade=13, rim=6)
    p.stroke("M26 96Q38 88 56 94M40 60Q56 50 74 58M150 52Q170 50 184 62M172 112Q186 106 204 112", "rust.shade", 5)


def giant_toadstools(p):
    """They have been growing here since before the clan."""
    p.shadow(112, 152, 96, 20)
    for x, foot, size, tone in ((168, 150, 1.5, "plum"), (46, 152, 1.3, "willow"), (106, 154, 2.5, "plum")):
        p.figure()
        plants.toadstool(p, x, foot, size, tone)


def cairn(p):
    """Flat stones, one more from each traveller."""
    p.shadow(112, 152, 84, 20)
    p.figure()
    for y, half, lean in ((128, 84, 0), (100, 66, 8), (74, 58, -6), (50, 42, 6), (28, 32, -4), (8, 18, 2)):
        x = 112 + lean
        p.solid(chunk((x - half, y + 12), (x - half * 0.8, y), (x + half * 0.84, y + 2), (x + half, y + 14), (x + half * 0.8, y + 28),
                      (x - half * 0.84, y + 28), r=10), "crag", line=2.5, shade=8)
        p.stroke(f"M{x - half * 0.4:.0f} {y + 14}h{half * 0.5:.0f}", "crag.shade", 4)


# What a country is remembered by; for the edges of the map.
everywhere(stand, "Landmark", 224, 178, dolmen, foot=152, ink="umber",
           instead={"Coast": shell, "Snow": ice_spires, "Fire": ember_rock, "Canyon": rock_arch,
                    "Swamp": giant_toadstools, "Heights": cairn})


def torch(p):
    p.shadow(38, 134, 26, 9)
    p.figure()
    p.solid(chunk((30, 56), (46, 56), (43, 136), (33, 136), r=4), "wood")
    p.solid(chunk((22, 46), (54, 46), (48, 72), (28, 72), r=6), "stone", line=2)
    p.place(props.flame, 14, 8, 0.37)


stand("Torch", 76, 154, torch, foot=134, ink="umber")


# Small life


sprite(ATLAS, "Smoke", 96, 96, lambda p: landscape.puff(p, 48, 48, 42))


def butterfly(p):
    p.figure(2.5)
    p.solid(blob((26, 26), (10, 6), (4, 18), (10, 32)), "sun")
    p.solid(blob((26, 28), (8, 32), (10, 46), (22, 44)), "orange")
    p.solid(blob((28, 26), (44, 6), (50, 18), (44, 32)), "sun")
    p.solid(blob((28, 28), (46, 32), (44, 46), (32, 44)), "orange")
    p.solid(box(24.5, 16, 5, 26, 2.5), "bark")


sprite(ATLAS, "Butterfly", 54, 54, butterfly, outline=2.5)


def leaping_fish(p):
    """Leaner and duller than the fish that can be caught."""
    p.figure()
    p.solid(blob((62, 30), (82, 10), (78, 30), (84, 50)), "slate", shade=4)
    p.solid(blob((34, 16), (46, 4), (54, 18)), "slate", shade=3)
    p.solid(blob((5, 31), (22, 17), (46, 16), (70, 30), (46, 44), (20, 42)), "slate", shade=5)
    p.flat(blob((12, 36), (34, 38), (58, 34), (44, 42), (22, 41)), "stone.light")
    p.flat(oval(20, 27, 3.2), "umber")


def splash(p):
    """Drops that leave the water, and its ring."""
    p.stroke("M12 50a38 12 0 0 0 76 0", "white", 4, 0.85)
    for x, y, wide, high in ((24, 34, 5, 9), (40, 20, 6, 11), (60, 24, 5, 10), (77, 36, 5, 8)):
        p.flat(oval(x, y, wide, high, (x - 50) * 0.7), "water.light", 0.9)
        p.flat(oval(x - 1.5, y - 3, wide * 0.4, high * 0.4), "white", 0.9)


sprite(ATLAS, "Fish", 90, 60, leaping_fish, outline=2.5, ink="umber")
ground("Splash", 100, 70, splash)


def nameplate_post(p):
    """A branch in the ground with an arm for the clan's board."""
    p.shadow(40, 168, 30, 9)
    p.figure()
    p.rope("M38 168L35 18", "bark", 15)
    p.rope("M34 34L142 26", "bark", 11)
    p.rope("M38 66L70 34", "bark", 7)
    for x in (26, 52):
        p.solid(blob((x - 12, 166), (x - 2, 156), (x + 11, 165), (x + 6, 173), (x - 8, 173)), "heath", line=1.5, shade=3)


def nameplate(p):
    """It hangs from two strings; the clan signs with its foot."""
    for x in (24, 82):
        p.stroke(f"M{x} 4v18", "umber", 4)
    p.figure()
    p.solid(chunk((8, 20), (98, 17), (101, 42), (97, 70), (10, 72), (5, 46), r=8), "bark", shade=6, rim=3)
    p.stroke("M18 32h20M70 60h18", "bark.shade", 3)
    p.place(props.footprint, 31, 22, 0.34, turn=-14, tint="straw", line=False)


stand("NameplatePost", 160, 186, nameplate_post, foot=168, outline=3, ink="umber")
sprite(ATLAS, "Nameplate", 106, 82, nameplate, pivot=(0.5, 0.95), outline=3, ink="umber")


def drifting(shape, tone, glow=None):
    """What hangs in the air: seeds, feathers, snow, embers."""
    def draw(p):
        if glow:
            p.flat(oval(16, 16, 14), glow, 0.35)
        p.flat(shape, tone, 0.95)
    return draw


seed = drifting("M15 28L14.5 16L5 9L14 12L15 3L17 12L27 8L17.5 16L16.5 28Z", "white")
everywhere(ground, "Weather", 32, 32, seed, instead={
    "Coast": drifting(blob((6, 24), (10, 10), (26, 5), (22, 18), (12, 23)), "white"),
    "Snow": drifting(oval(16, 16, 6.5), "white", "sky.shade"), "Fire": drifting(oval(16, 16, 6), "sun", "orange"),
    "Jungle": drifting(oval(16, 16, 5), "sun.light", "lime.light"), "Canyon": drifting(oval(16, 16, 4), "track.light"),
    "Swamp": drifting(oval(16, 16, 4.5), "gem.light", "gem"), "Heights": drifting(blob((2, 17), (12, 13), (30, 14), (20, 19)), "white")})


# Lies over the whole country and is multiplied with it, so see-through leaves it as it is. It falls from the upper
# left: the first tone is where it falls, the second far from there.
LIGHTS = {"": (("sun.light", 0.1), ("teal", 0.2)), "Coast": (("sun.light", 0.08), ("orange.light", 0.3)),
          "Snow": (("blue.light", 0.08), ("blue", 0.24)), "Fire": (("orange.light", 0.26), ("berry", 0.3)),
          "Jungle": (("lime.light", 0.16), ("pine", 0.42)), "Canyon": (("sun.light", 0.14), ("orange", 0.26)),
          "Swamp": (("rose", 0.3), ("violet", 0.46)), "Heights": (("sun.light", 0.16), ("sky", 0.34))}
for country, (near, far) in LIGHTS.items():
    halo(f"light{country}", (0, *near), (0.45, *near), (1, *far), at=(0.42, 0.36), reach=0.72)
    ground(f"Light{country}", 146, 254, lambda p, country=country: p.wash("M0 0H146V254H0Z", f"light{country}"))


def cloud_shadow(p):
    p.flat(blob((30, 120), (80, 50), (190, 30), (300, 44), (380, 90), (360, 150), (240, 176), (110, 170)), "pine.shade",
           0.16)


sprite(ATLAS, "CloudShadow", 410, 200, cloud_shadow)

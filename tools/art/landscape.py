"""Wide views for backgrounds.

They cover every screen from 3:4 to 9:21; what matters stands in the middle 800 x 1500 pixels.
"""

import math
import random

from kit import blob, chunk, oval

WIDE, HIGH = 1152, 2016


def hill(p, crest, tone):
    """Land that rolls from one side to the other and fills everything below."""
    points = [(-80, crest[0])] + [(WIDE * i / (len(crest) - 1), y) for i,
                                  y in enumerate(crest)] + [(WIDE + 80, crest[-1])]
    p.flat(blob(*points, (WIDE + 80, HIGH + 80), (-80, HIGH + 80), tension=0.8), tone)


def cloud(p, x, y, size, alpha=0.9):
    shape = blob(*((x + a * size, y + b * size) for a, b in ((-90, 20), (-80, -14), (-44, -22), (-20, -56), (28, -54),
                                                             (50, -24), (84, -18), (94, 18),
                                                             (60, 30), (-60, 30))))
    p.flat(shape, "white", alpha)
    p.flat(blob(*((x + a * size, y + b * size) for a, b in ((-88, 16), (-30, 8), (30, 12), (92, 8), (62, 32),
                                                            (-62, 32)))), "sky.light", alpha * 0.8,
           inside=shape)


def volcano(p, x, foot, size, tones):
    base, shade, light = tones
    s = size
    cone = blob((x - 300 * s, foot), (x - 160 * s, foot - 180 * s), (x - 74 * s, foot - 350 * s),
                (x - 50 * s, foot - 372 * s), (x + 50 * s, foot - 372 * s),
                (x + 74 * s, foot - 350 * s), (x + 150 * s, foot - 190 * s), (x + 300 * s, foot), (x, foot + 60 * s),
                tension=0.8)
    p.flat(cone, base)
    p.flat(blob((x + 30 * s, foot - 380 * s), (x + 90 * s, foot - 360 * s), (x + 320 * s, foot),
                (x + 60 * s, foot + 40 * s), (x + 90 * s, foot - 140 * s),
                (x + 40 * s, foot - 240 * s)), shade, 0.8, inside=cone)
    p.flat(blob((x - 70 * s, foot - 374 * s), (x, foot - 358 * s), (x + 70 * s, foot - 374 * s),
                (x + 86 * s, foot - 318 * s), (x + 52 * s, foot - 290 * s),
                (x + 26 * s, foot - 322 * s), (x, foot - 252 * s), (x - 30 * s, foot - 318 * s),
                (x - 58 * s, foot - 282 * s), (x - 92 * s, foot - 314 * s)),
           light, inside=cone)


def puff(p, x, y, r, alpha=1):
    """A lumpy puff of smoke, white above and blue below."""
    shape = blob(*((x + a * r, y + b * r) for a, b in (
        (-0.98, 0.34), (-0.86, -0.1), (-0.5, -0.3), (-0.3, -0.84), (0.26, -0.94), (0.52, -0.5), (0.9, -0.3), (0.98, 0.24),
        (0.7, 0.62), (0.3, 0.62), (0, 0.86), (-0.4, 0.62), (-0.78, 0.7))))
    p.flat(shape, "white", alpha)
    p.flat(blob(*((x + a * r, y + b * r) for a, b in (
        (-1.2, 0.3), (-0.6, 0.3), (-0.36, 0.12), (0.1, 0.34), (0.5, 0.04), (0.8, 0.12), (1.2, -0.2), (1.2, 1.2), (-1.2, 1.2)))),
           "sky.light", alpha, inside=shape)


def plants_at(p, draw, x, y, size):
    p.close()
    draw(p, x, y, size)
    p.close()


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

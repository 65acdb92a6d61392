"""Wide views for backgrounds.

They cover every screen from 3:4 to 9:21; what matters stands in the middle 800 x 1500 pixels.
"""

from kit import blob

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

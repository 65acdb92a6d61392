"""Foliage, trees and small growth of the world, drawn where they are asked to stand."""

import math

from kit import blob, chunk, oval, ring


def clump(p, x, y, radius, tone="leaf", line=2.5, squash=0.9, turn=10):
    """A ball of leaves with its lit side to the upper left."""
    teeth = min(12, max(7, round(radius / 6.5)))
    shape = ring(x, y, radius, teeth, radius * 0.11, turn, squash)
    p.solid(shape, tone, line=line, shade=radius * 0.2, rim=radius * 0.07)
    lit = ring(x - radius * 0.24, y - radius * 0.26 * squash, radius * 0.5, max(6, teeth - 2), radius * 0.08, turn + 20,
               squash)
    p.flat(lit, f"{tone}.light", 0.55)
    for angle, reach in ((20, 0.55), (75, 0.5), (-35, 0.6)):
        a = math.radians(angle)
        u, v = x + math.cos(a) * radius * reach, y + math.sin(a) * radius * reach * squash
        k = radius * 0.11
        p.stroke(f"M{u - k:.1f} {v:.1f}q{k:.1f} {k * 1.1:.1f} {2 * k:.1f} 0", f"{tone}.shade", radius * 0.07)


def trunk(p, x, top, foot, width, tone="bark"):
    """A trunk that spreads into its roots."""
    w = width / 2
    p.solid(blob((x - w * 0.8, top), (x + w * 0.8, top), (x + w, (top + foot) / 2), (x + w * 1.9, foot),
                 (x + w * 0.5, foot - w * 0.2), (x, foot + w * 0.45), (x - w * 0.6, foot - w * 0.2),
                 (x - w * 1.9, foot),
                 (x - w, (top + foot) / 2), tension=0.8), tone)
    p.stroke(f"M{x - w * 0.1:.1f} {foot - width * 0.9:.1f}v{width * 0.5:.1f}M{x + w * 0.4:.1f} {foot - width * 1.4:.1f}"
             f"v{width * 0.4:.1f}", f"{tone}.shade", width * 0.11)


def round_tree(p, x, foot, size=1.0, tone="leaf"):
    """The tree of the valley: three balls of leaves on a short trunk."""
    s = size
    p.shadow(x + 10 * s, foot + 2 * s, 78 * s, 24 * s)
    p.figure()
    trunk(p, x, foot - 90 * s, foot, 34 * s)
    clump(p, x - 38 * s, foot - 96 * s, 46 * s, tone)
    clump(p, x + 40 * s, foot - 100 * s, 44 * s, tone, turn=40)
    clump(p, x, foot - 146 * s, 55 * s, tone, turn=25)


def pine(p, x, foot, size=1.0, tone="pine"):
    s = size
    p.shadow(x + 8 * s, foot + 2 * s, 60 * s, 19 * s)
    p.figure()
    trunk(p, x, foot - 50 * s, foot, 26 * s)
    for base, half, high in ((34, 66, 84), (82, 54, 78), (128, 40, 76)):
        y = foot - base * s
        w, h = half * s, high * s
        p.solid(chunk((x, y - h, 10 * s), (x + w, y - 4 * s, 13 * s), (x + w * 0.52, y + 1 * s, 5 * s),
                      (x + w * 0.3, y + 13 * s, 9 * s), (x, y + 3 * s, 5 * s), (x - w * 0.36, y + 13 * s, 9 * s),
                      (x - w * 0.56, y + 1 * s, 5 * s), (x - w, y - 4 * s, 13 * s)),
                tone, line=2.5, shade=10 * s)
        p.stroke(f"M{x - w * 0.34:.1f} {y - h * 0.28:.1f}l{w * 0.2:.1f} {-h * 0.24:.1f}", f"{tone}.light", 5 * s)


def palm(p, x, foot, size=1.0, lean=1):
    """A palm with broad leaves, its trunk in rings."""
    s, d = size, lean
    p.shadow(x + 12 * s, foot + 2 * s, 62 * s, 18 * s)
    top = (x + 34 * s * d, foot - 170 * s)
    p.figure()
    p.solid(blob((x - 14 * s, foot), (x, foot + 6 * s), (x + 15 * s, foot - 1 * s),
                 (x + 15 * s + 3 * d * s, foot - 70 * s),
                 (top[0] + 9 * s, top[1]), (top[0] - 9 * s, top[1]), (x - 9 * s + 4 * d * s, foot - 80 * s)), "wood")
    for i in range(5):
        y = foot - (26 + i * 26) * s
        shift = 34 * d * s * ((foot - y) / (170 * s)) ** 1.7
        p.stroke(f"M{x - 9 * s + shift:.1f} {y:.1f}q{9 * s:.1f} {7 * s:.1f} {18 * s:.1f} 0", "wood.shade", 4 * s)
    for angle, reach, tone in ((-168, 82, "pine"), (-14, 84, "pine"), (150, 74, "leaf"), (28, 76, "leaf"),
                               (-128, 76, "leaf"), (-52, 78, "leaf"), (88, 50, "leaf")):
        frond(p, *top, angle, reach * s, tone)
    for dx, dy in ((-9, 8), (10, 10)):
        p.solid(oval(top[0] + dx * s, top[1] + dy * s, 11 * s), "wood", line=2)


def frond(p, x, y, angle, reach, tone):
    """One leaf of a palm or fern; it hangs towards its tip."""
    a = math.radians(angle)
    tip = (x + math.cos(a) * reach, y + math.sin(a) * reach * 0.62 + reach * 0.28)
    middle = (x + math.cos(a) * reach * 0.55, y + math.sin(a) * reach * 0.62 * 0.7 - reach * 0.08)
    nx, ny = -(tip[1] - y), tip[0] - x
    length = math.hypot(nx, ny)
    nx, ny = nx / length * reach * 0.17, ny / length * reach * 0.17
    p.solid(blob((x, y), (middle[0] + nx, middle[1] + ny), tip, (middle[0] - nx, middle[1] - ny)), tone, line=2)
    p.stroke(f"M{x:.1f} {y:.1f}Q{middle[0]:.1f} {middle[1]:.1f} {(tip[0] * 3 + x) / 4:.1f} {(tip[1] * 3 + y) / 4:.1f}",
             f"{tone}.shade", reach * 0.045)


def fern(p, x, foot, size=1.0):
    p.shadow(x, foot, 40 * size, 12 * size)
    p.figure()
    for angle, reach, tone in ((-170, 50, "pine"), (-10, 50, "pine"), (-140, 54, "leaf"), (-40, 54, "leaf"),
                               (-90, 56, "leaf")):
        frond(p, x, foot - 8 * size, angle, reach * size, tone)


def agave(p, x, foot, tone, size=1.0):
    """A rosette of stiff pointed leaves, for places where no fern grows."""
    p.shadow(x, foot, 40 * size, 12 * size)
    p.figure()
    for lean, high in ((-46, 26), (46, 26), (-32, 44), (32, 44), (-14, 56), (15, 54), (0, 40)):
        tip = (x + lean * size, foot - high * size)
        p.solid(chunk((x - 11 * size, foot - 4 * size, 3), (*tip, 3), (x + 11 * size, foot - 4 * size, 3), r=3), tone,
                line=1.5, shade=4)


def cactus(p, x, foot, size=1.0):
    """Two arms up. A negative size mirrors it."""
    s, high = size, abs(size)
    p.shadow(x + 8, foot + 2, 56 * high, 16 * high)
    p.figure()
    p.rope(f"M{x + 4 * s:.0f} {foot - 84 * high:.0f}H{x + 46 * s:.0f}V{foot - 138 * high:.0f}", "pine", 25 * high)
    p.rope(f"M{x - 4 * s:.0f} {foot - 56 * high:.0f}H{x - 44 * s:.0f}V{foot - 104 * high:.0f}", "pine", 25 * high)
    p.solid(chunk((x - 21 * high, foot - 176 * high), (x + 21 * high, foot - 176 * high), (x + 22 * high, foot),
                  (x - 22 * high, foot), r=20 * high), "pine", shade=9 * high, rim=5)
    for u, v in ((-6, -140), (7, -112), (-7, -84), (6, -52), (-5, -28)):
        p.stroke(f"M{x + u * high:.0f} {foot + v * high:.0f}v{12 * high:.0f}", "pine.shade", 4.5 * high)
    flower(p, x, foot - 180 * high, 13 * high, "rose")


def bare_tree(p, x, foot, size=1.0, snow=False):
    """A leafless tree, black from fire or under snow. A negative size mirrors it."""
    s, high = size, abs(size)
    p.shadow(x + 8, foot + 2, 58 * high, 17 * high)
    p.figure()
    branches = ((0, 0, 6, -104, 30), (6, -84, -50, -150, 17), (6, -96, 44, -176, 18), (-26, -122, -62, -118, 11),
                (27, -134, 68, -140, 11), (-2, -40, -34, -64, 11))
    for x1, y1, x2, y2, wide in branches:
        p.rope(f"M{x + x1 * s:.0f} {foot + y1 * high:.0f}L{x + x2 * s:.0f} {foot + y2 * high:.0f}", "bark", wide * high)
    if snow:
        for _, _, u, v, wide in branches[1:]:
            p.solid(oval(x + u * s * 0.98, foot + v * high - 6, wide * 1.15 * high, wide * 0.62 * high), "snow", line=1.5, shade=4)
    p.close()


def mangrove(p, x, foot, size=1.0):
    """It stands on its roots in the wet, and moss hangs from it. A negative size mirrors it."""
    s, high = size, abs(size)
    p.shadow(x + 8, foot + 2, 62 * high, 17 * high)
    p.figure()
    for u, wide in ((-50, 10), (-26, 12), (24, 12), (48, 10)):
        p.rope(f"M{x:.0f} {foot - 62 * high:.0f}Q{x + u * 0.8 * s:.0f} {foot - 54 * high:.0f} {x + u * s:.0f} {foot:.0f}", "bark", wide * high)
    for u, v, wide in ((4, -128, 27), (-46, -150, 14), (50, -158, 15)):
        p.rope(f"M{x:.0f} {foot - 58 * high:.0f}Q{x + u * 0.2 * s:.0f} {foot + v * 0.8 * high:.0f} {x + u * s:.0f} {foot + v * high:.0f}", "bark", wide * high)
    for u, v, r in ((-48, -152, 34), (52, -160, 36), (4, -184, 44)):
        clump(p, x + u * s, foot + v * high, r * high, "willow", squash=0.62, turn=u)
        for k in (-0.6, -0.1, 0.5):
            p.rope(f"M{x + (u + r * k) * s:.0f} {foot + (v + 12) * high:.0f}v{(26 + 14 * k) * high:.0f}", "murk", 7 * high)


def windswept(p, x, foot, size=1.0):
    """A pine that has leaned away from the wind all its life."""
    s = size
    p.shadow(x + 12 * s, foot + 2 * s, 60 * s, 17 * s)
    p.figure()
    p.rope(f"M{x:.0f} {foot:.0f}Q{x - 10 * s:.0f} {foot - 70 * s:.0f} {x + 24 * s:.0f} {foot - 112 * s:.0f}T{x + 56 * s:.0f} {foot - 176 * s:.0f}", "bark", 21 * s)
    for u, v, wide in ((40, -84, 54), (54, -128, 50), (70, -172, 42)):
        shape = chunk((x + (u - wide * 0.9) * s, foot + (v + 10) * s), (x + (u - wide * 0.2) * s, foot + (v - 22) * s),
                      (x + (u + wide * 0.9) * s, foot + (v - 4) * s), (x + (u + wide * 1.1) * s, foot + (v + 12) * s),
                      (x + u * s, foot + (v + 18) * s), r=11 * s)
        p.solid(shape, "pine", line=2.5, shade=7 * s)
        p.stroke(f"M{x + (u - wide * 0.3) * s:.1f} {foot + (v - 8) * s:.1f}l{22 * s:.1f} {-4 * s:.1f}", "pine.light", 5 * s)


def toadstool(p, x, foot, size, tone):
    s = size
    p.solid(blob((x - 8 * s, foot), (x - 6 * s, foot - 24 * s), (x + 6 * s, foot - 24 * s), (x + 8 * s, foot), (x, foot + 3 * s)), "heath", line=2)
    p.solid(f"M{x - 25 * s:.1f} {foot - 22 * s:.1f}Q{x - 24 * s:.1f} {foot - 54 * s:.1f} {x:.1f} {foot - 54 * s:.1f}Q{x + 24 * s:.1f} {foot - 54 * s:.1f}"
            f" {x + 25 * s:.1f} {foot - 22 * s:.1f}Q{x:.1f} {foot - 13 * s:.1f} {x - 25 * s:.1f} {foot - 22 * s:.1f}Z", tone, line=2, shade=6 * s)
    for u, v, r in ((-10, -38, 4.5), (6, -44, 3.4), (13, -30, 4)):
        p.flat(oval(round(x + u * s, 1), round(foot + v * s, 1), r * s, r * 0.8 * s), f"{tone}.light")


def toadstools(p, x, foot, size=1.0):
    p.shadow(x, foot, 38 * size, 11 * size)
    p.figure()
    for u, v, scale, tone in ((-22, -4, 0.72, "plum"), (24, -2, 0.8, "willow"), (2, 2, 1, "plum")):
        toadstool(p, x + u * size, foot + v * size, scale * size, tone)


def tuft(p, x, foot, size=1.0, tone="grass"):
    """A few blades of grass, without outline so that it stays ground."""
    for dx, dy, lean in ((-12, 18, -7), (-4, 27, -2), (5, 25, 4), (13, 16, 9)):
        u = x + dx * size
        p.flat(f"M{u - 4 * size:.1f} {foot:.1f}Q{u:.1f} {foot - dy * 0.6 * size:.1f} {u + lean * size:.1f}"
               f" {foot - dy * size:.1f}Q{u + 5 * size:.1f} {foot - dy * 0.5 * size:.1f} {u + 4 * size:.1f} {foot:.1f}Z",
               f"{tone}.shade" if dx > 0 else tone)


def flower(p, x, y, radius, tone):
    for i in range(5):
        a = math.radians(i * 72 - 90)
        p.solid(oval(x + math.cos(a) * radius * 0.7, y + math.sin(a) * radius * 0.7, radius * 0.5), tone, form=False,
                rim=0, shade=radius * 0.2)
    p.flat(oval(x, y, radius * 0.36), "sun" if tone != "sun" else "orange")

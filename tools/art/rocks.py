"""Rock of all sizes: boulders with a lit face, and the cracks that few of them have."""

from kit import chunk


def boulder(p, x, y, wide, high, chance, tone="cliff", line=2):
    lean, bite = chance.uniform(-0.06, 0.06) * wide, chance.uniform(0.1, 0.24)
    shape = chunk((x + wide * bite + lean, y), (x + wide * (1 - bite * 0.8) + lean, y + high * 0.04),
                  (x + wide, y + min(high * 0.4, wide * 0.36)), (x + wide * 0.985, y + high), (x + wide * 0.015, y + high),
                  (x, y + min(high * 0.32, wide * 0.3)), r=min(wide, high) * 0.2)
    p.solid(shape, tone, line=line, shade=min(wide, high) * 0.12, rim=4)
    lit = min(high * 0.5, wide * 0.4)
    p.flat(chunk((x + wide * (bite + 0.05) + lean, y + lit * 0.14), (x + wide * 0.62 + lean, y + lit * 0.18),
                 (x + wide * 0.46, y + lit), (x + wide * 0.12, y + lit * 0.82), r=9), f"{tone}.light", 0.5, inside=shape)
    return shape


# In parts of the size: a zigzag, a fork, a short pair.
CRACKS = (((0, 0), (0.22, 0.3), (0, 0.52), (0.14, 0.8)), ((0, 0), (0.08, 0.34), (-0.2, 0.7), None, (0.08, 0.34), (0.3, 0.6)),
          ((0, 0), (-0.14, 0.42), None, (0.24, 0.14), (0.14, 0.46)))


def crack(p, x, y, size, kind=0, tone="cliff.shade", width=3.5):
    """One of three cracks."""
    path, step = "", "M"
    for at in CRACKS[int(kind) % len(CRACKS)]:
        path += f"{step}{x + at[0] * size:.1f} {y + at[1] * size:.1f}" if at else ""
        step = "L" if at else "M"
    p.stroke(path, tone, width)

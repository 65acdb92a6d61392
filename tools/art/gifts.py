"""What presents are made of: coins that lie, lean and spill, and the ground they stand on."""

import props
from kit import chunk, oval


def crowned_coin(p):
    p.place(props.coin, 14, 36, 0.78)
    p.figure()
    p.solid(chunk((26, 50), (18, 8), (44, 26), (64, 0), (84, 26), (110, 8), (102, 50), r=4), "sun", shade=6)


def disc(p, x, y, r=17):
    """A coin that lies; several of them are a stack."""
    p.solid(f"M{x - r} {y}V{y + 9}A{r} {r * 0.45} 0 0 0 {x + r} {y + 9}V{y}Z", "sun.shade", line=2, form=False)
    p.solid(oval(x, y, r, r * 0.45), "sun", line=2, rim=0, shade=0)
    p.flat(oval(x, y, r * 0.6, r * 0.24), "orange.light")


def stack(p, x, foot, count, r=17):
    for i in range(count):
        disc(p, x + (i * 7 % 3 - 1) * 1.2, foot - i * 9, r)


def spill(p, *places):
    """Coins that stand and lean, from back to front."""
    for x, y, scale, turn in places:
        p.place(props.coin, x, y, scale, turn=turn)


def on_ground(draw, scale, size=256):
    """Scaled about the middle of its foot."""
    def picture(p):
        k = size / 128 * 0.84 * scale
        p.shadow(size / 2, size * 0.91, size * 0.4 * scale, size * 0.06)
        p.place(draw, size / 2 - 64 * k, size * 0.93 - 118 * k, k)
    return picture

"""Chests: small ones for buttons, and the large ones of the windows in parts that move."""

import functools

import draw_interface
import props
from kit import blob, box, chunk, halo, oval, rise, sprite

MENU = "MenuUI"

KINDS = {"Level": ("wood", "sun", props.pennant), "Star": ("blue", "sun", props.star), "Ad": ("lime", "cream", props.play),
         "SuperAd": ("violet", "sun", props.crowned_gem), "Sale": ("red", "sun", props.price),
         "Daily": ("teal", "cream", props.sun)}
for name, (tone, trim, sign) in KINDS.items():
    draw_interface.icon(MENU, f"Chest{name}", functools.partial(props.chest, tone=tone, trim=trim, sign=sign), 256)


# The parts of a large chest share a canvas of 480 x 480 units, their foot at its lower edge.


def body(tone, trim, sign=None):
    def draw(p):
        p.figure()
        p.solid(box(30, 240, 420, 214, 34), tone, shade=24, rim=9)
        p.stroke("M100 306H168M226 306H330M346 306H372M120 366H250M276 366H372M100 420H190M216 420H330", f"{tone}.shade", 8)
        p.stroke("M104 300H150M124 360H200", f"{tone}.light", 4, 0.7)
        for x in (62, 364):
            p.solid(chunk((x, 242), (x + 54, 242), (x + 51, 452), (x + 3, 452), r=8), trim, line=5, shade=10)
            for y in (280, 346, 414):
                p.solid(oval(x + 27, y, 9), f"{trim}.shade", form=False)
                p.flat(oval(x + 25, y - 3, 4), f"{trim}.light")
        for side in (0, 1):
            x = 24 + side * 432
            inward = 1 - 2 * side
            p.solid(chunk((x, 398, 10), (x + inward * 30, 404, 8), (x + inward * 62, 440, 8), (x + inward * 62, 464, 10), (x, 464, 18)),
                    trim, line=5, shade=9)
        p.solid(box(16, 226, 448, 34, 15), trim, line=5, shade=9)
        p.flat(box(40, 232, 150, 7, 3.5), "white", 0.5)
        if not sign:
            return
        p.solid(chunk((172, 230), (308, 230), (308, 340), (240, 380), (172, 340), r=18), trim, line=6, shade=12)
        p.close()
        p.place(sign, 191, 250, 0.76)
    return draw


def lid(tone, trim):
    def draw(p):
        p.figure()
        p.solid("M30 212V152C30 84 84 52 150 52H330C396 52 450 84 450 152V212Z", tone, shade=14, rim=9)
        p.stroke("M190 86H292", f"{tone}.light", 13)
        p.stroke("M130 130H170M206 130H350M130 170H260M300 170H350", f"{tone}.shade", 9)
        for path in ("M62 212V146C62 100 84 68 124 54C118 78 116 104 116 146V212Z",
                     "M418 212V146C418 100 396 68 356 54C362 78 364 104 364 146V212Z"):
            p.solid(path, trim, line=5, shade=9)
        for x in (86, 394):
            p.solid(oval(x, 158, 9), f"{trim}.shade", form=False)
            p.flat(oval(x - 2, 155, 4), f"{trim}.light")
        p.solid(box(16, 192, 448, 34, 15), trim, line=5, shade=9)
        p.flat(box(40, 198, 150, 7, 3.5), "white", 0.5)
    return draw


halo("inner_light", (0, "sun.light", 0.95), (0.5, "sun", 0.5), (1, "sun.shade", 0), at=(0.5, 1), reach=0.8)


def lid_open(tone, trim):
    """Seen from inside, leaning back."""
    def draw(p):
        p.figure()
        p.solid(chunk((56, 74, 46), (424, 74, 46), (456, 244, 10), (24, 244, 10)), trim, shade=0, rim=9)
        p.solid(chunk((76, 94, 36), (404, 94, 36), (430, 244, 8), (50, 244, 8)), tone, line=5, shade=0)
        inner = chunk((98, 114, 26), (382, 114, 26), (404, 244, 6), (76, 244, 6))
        p.solid(inner, f"{tone}.shade", line=5, form=False)
        p.stroke("M94 156H388M86 200H396", "ink", 5, 0.22, inside=inner)
        p.wash(inner, "inner_light")
    return draw


def heap(p):
    """Coins up to the brim; the body hides the lowest."""
    for x, y, s, t in ((36, 180, 0.74, -20), (118, 158, 0.76, -8), (268, 158, 0.76, 10), (346, 188, 0.74, 20),
                       (190, 134, 0.8, 4), (78, 204, 0.78, 12), (156, 184, 0.82, -12), (232, 186, 0.82, 10),
                       (304, 206, 0.78, -6)):
        p.place(props.coin, x, y, s, turn=t)
    p.place(props.gem, 104, 172, 0.5, turn=-16)
    p.place(props.gem, 300, 168, 0.46, turn=18)


LARGE = 1.4


def part(name, draw):
    """A part of what opens in a window; its foot is its pivot."""
    side = 480 * LARGE
    sprite(MENU, name, side, side, lambda p: p.place(draw, 0, 0, LARGE), pivot=(0.5, 0.05), outline=12)


for name in ("Level", "Star", "Ad", "SuperAd"):
    tone, trim, sign = KINDS[name]
    part(f"Chest{name}Body", body(tone, trim, sign))
    part(f"Chest{name}Lid", lid(tone, trim))
    part(f"Chest{name}LidOpen", lid_open(tone, trim))
part("ChestHeap", heap)


# Light out of an open chest, softer towards its edges

rise("beam", (0, "sun.light", 0), (0.55, "sun.light", 0.2), (1, "white", 0.55))
halo("dazzle", (0, "white", 0.95), (0.2, "sun.light", 0.75), (0.45, "sun.light", 0.32), (0.7, "sun.light", 0.1), (1, "sun.light", 0))


def light(p):
    for half, spread in ((120, 300), (104, 240), (86, 180), (64, 110)):
        p.wash(f"M{300 - spread} 0H{300 + spread}L{300 + half} 500H{300 - half}Z", "beam")


sprite(MENU, "ChestLight", 600, 500, light, pivot=(0.5, 0))
sprite(MENU, "ChestGlow", 400, 400, lambda p: p.wash(oval(200, 200, 199), "dazzle"))


def pedestal(p):
    """A flat stone that carries what is to be admired."""
    p.figure()
    p.solid(blob((20, 78), (60, 40), (215, 28), (370, 40), (410, 78), (396, 112), (215, 128), (34, 112)),
            "slate", shade=12)
    p.solid(oval(215, 62, 186, 34), "stone", line=4, shade=6)
    p.stroke("M70 98l18 8M330 104l24 -7M180 114l14 4", "slate.shade", 6)


sprite(MENU, "Pedestal", 860, 280, lambda p: p.place(pedestal, 0, 0, 2), outline=9)


# The ring of progress round a chest


def ring_back(p):
    for y, r, tone in ((128, 126, "ink"), (128, 119, "bark.shade"), (128, 99, "ink"), (128, 93, "sand.shade"),
                       (133, 88, "cream")):
        p.flat(oval(128, y, r), tone)


sprite(MENU, "ChestRingBack", 256, 256, ring_back)
sprite(MENU, "ChestRing", 256, 256, lambda p: p.flat("M128 9A119 119 0 1 1 127.9 9ZM128 29A99 99 0 1 0 128.1 29Z",
                                                     "sun"))

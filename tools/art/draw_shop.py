"""What the shop sells, the signs on its cards, and how a purchase ended."""

import functools
import math

import draw_interface
import props
from gifts import crowned_coin, on_ground, spill, stack
from kit import blob, box, chunk, oval, sprite

MENU, COMMON, PRODUCTS = "MenuUI", "CommonUI", "ResourcesUI"


# Packs of coins


def three(p):
    spill(p, (18, 40, 0.56, -12), (62, 44, 0.54, 10), (38, 4, 0.56, 0))


def stacks(p):
    p.figure()
    stack(p, 44, 72, 4, 19)
    stack(p, 86, 70, 6, 19)
    stack(p, 64, 98, 3, 19)
    stack(p, 24, 98, 2, 17)
    stack(p, 106, 98, 2, 17)


def sackful(p):
    spill(p, (28, -4, 0.36, -12), (64, -6, 0.36, 12), (46, -14, 0.38, 0))
    p.figure()
    p.solid(blob((38, 34), (90, 34), (118, 70), (112, 106), (64, 117), (16, 106), (10, 70)), "hide", shade=9)
    p.solid(blob((34, 40), (24, 24), (44, 30), (64, 26), (84, 30), (104, 24), (94, 40), (64, 46)), "hide", line=2)
    p.close()
    p.place(props.coin, 42, 56, 0.36)
    spill(p, (78, 76, 0.28, -8), (98, 84, 0.3, 14))


def chestful(tone, sign):
    def draw(p):
        p.place(functools.partial(props.chest, tone=tone, sign=sign, opened=True), 0, 0, 1)
        spill(p, (16, 14, 0.32, -14), (74, 14, 0.32, 12), (32, 4, 0.34, -6), (58, 4, 0.34, 8), (45, 12, 0.36, 0),
              (-4, 84, 0.27, -14),
              (12, 92, 0.27, 8))
        p.figure()
        stack(p, 108, 108, 2, 14)
    return draw


for number, (draw, scale) in enumerate(((three, 0.72), (stacks, 0.84), (sackful, 0.84), (chestful("wood", None), 0.9),
                                        (chestful("blue", props.star), 1), (chestful("red", crowned_coin), 1.08)), 1):
    sprite(PRODUCTS, f"CoinPack{number}", 256, 256, on_ground(draw, scale), outline=6.5)


# Bundles


def bundle(number):
    """A bag, a basket, a chest and the chief's own chest, each with more in it."""
    goods = ((props.hammer, 12, 96, 0.72), (props.bolt, 166, 96, 0.74), (props.sandal, 10, 24, 0.7), (props.coin, 168, 26, 0.7),
             (props.coin, 92, 4, 0.7))

    def draw(p):
        p.wash(oval(136, 136, 134), "gold")
        for thing, x, y, scale in goods[:number + 1]:
            p.place(thing, x, y, scale)
        if number == 1:
            p.place(props.sack, 64, 68, 1.14)
        else:
            tone, sign = {2: ("wood", None), 3: ("blue", props.star), 4: ("red", props.crowned_gem)}[number]
            p.place(functools.partial(props.chest, tone=tone, sign=sign), 92 - number * 14, 92 - number * 8, 0.7 + number * 0.22)
    return draw


for number in range(1, 5):
    sprite(PRODUCTS, f"Bundle{number}", 272, 272, bundle(number), outline=6)


# Signs on cards


def burst(p):
    points = []
    for i in range(28):
        a, reach = math.tau * i / 28, 118 if i % 2 else 98
        points.append((128 + math.cos(a) * reach, 126 + math.sin(a) * reach, 10 if i % 2 else 6))
    p.figure()
    p.solid(chunk(*points), "red", shade=11, rim=6)
    p.flat(oval(128, 126, 84), "ink", 0.07)


sprite(COMMON, "Burst", 256, 260, burst, outline=8)


def label(p):
    """A ribbon for two words, folded behind the card at its left end."""
    p.figure()
    p.solid(chunk((9, 62), (34, 62), (34, 92), r=3), "red.shade", form=False)
    p.solid(chunk((9, 8, 12), (200, 8, 4), (178, 38, 4), (200, 68, 4), (9, 68, 8)), "red", shade=6, rim=4)


sprite(COMMON, "LabelRed", 212, 104, label, border=[40, 0, 44, 0], outline=4.5)


def no_ads(p):
    """A film that is crossed out."""
    p.figure()
    p.solid(oval(64, 64, 57), "red", shade=7)
    p.solid(oval(64, 63, 43), "cream", rim=0, shade=0, line=0, form=False)
    p.flat(box(32, 42, 64, 44, 9), "ink")
    p.flat(chunk((55, 50), (79, 64), (55, 78), r=4), "cream")
    p.stroke("M33 33L95 95", "cream", 19)
    p.stroke("M32 32L96 96", "red", 11)


draw_interface.icon(COMMON, "NoAds", no_ads, 112)


# Parcels of energy


def parcel(p):
    """A leaf round a bolt, tied with bast."""
    p.figure()
    p.solid(blob((20, 46), (44, 22), (84, 22), (108, 46), (114, 86), (92, 114), (36, 114), (14, 86)), "leaf", shade=10)
    p.stroke("M64 24V112M64 52L36 40M64 52L92 40M64 82L30 72M64 82L98 72", "leaf.shade", 4, 0.7)
    p.rope("M18 66Q64 76 110 66", "straw", 8)
    p.solid(blob((50, 22), (38, 4), (58, 10), (66, 2), (76, 10), (92, 6), (78, 24)), "leaf", line=2)
    p.close()
    p.place(props.bolt, 30, 34, 0.54)


draw_interface.icon(MENU, "Parcel", parcel, 160)
sprite(MENU, "ParcelEmpty", 72, 72, lambda p: p.flat(oval(36, 36, 30), "ink", 0.22), outline=3)


# How a purchase ended


def purse_shut(p):
    """Nothing was taken: the purse stays tied, with a padlock of bone."""
    p.place(props.sack, 0, 0, 1)
    p.place(props.lock, 68, 62, 0.5)


def vine_cut(p):
    """The line to the shop hangs in two halves."""
    for start, sag, end, leaves in ((-20, 250, 322, ((70, 66, -24), (150, 128, 20), (236, 112, -30))),
                                    (780, 520, 440, ((700, 62, 24), (606, 124, -22), (520, 96, 30)))):
        side = 1 if end > start else -1
        p.figure()
        p.rope(f"M{start} 34Q{sag - side * 90} 150 {end - side * 40} 92Q{end} 76 {end} 168", "leaf", 20)
        for x, y, turn in leaves:
            p.solid(blob((x - 36, y), (x, y - 20), (x + 36, y), (x, y + 20)),
                    "leaf", turn=f"rotate({turn} {x} {y})", line=3)
        p.figure()
        for lean in (-12, 0, 12):
            p.rope(f"M{end} 164L{end + lean} {192 - abs(lean) / 2}", "straw", 7)


sprite(MENU, "PurchaseCancel", 320, 320, lambda p: p.place(purse_shut, 40, 36, 1.88), outline=8)
sprite(MENU, "PurchaseNoConnect", 760, 210, vine_cut, outline=7)



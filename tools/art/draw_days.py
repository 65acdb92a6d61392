"""The presents of the seven days, each larger than the day before: for their cards, and in parts that open.

All parts of a present share a square of 128 units; what is behind, what is in front and what comes off.
"""

import draw_chests
import props
from gifts import crowned_coin, spill
from kit import blob, box, chunk, oval, sprite

MENU = "MenuUI"


# A pouch


def pouch_back(p):
    p.figure()
    p.solid(blob((24, 40), (40, 32), (64, 28), (90, 32), (106, 42), (88, 58), (42, 58)), "hide.shade", form=False)
    p.flat(oval(64, 46, 32, 11), "ink", 0.6)


def pouch_body(p):
    p.figure()
    p.solid(blob((42, 56), (86, 56), (106, 88), (97, 112), (64, 118), (31, 112), (22, 88)), "hide", shade=8)
    p.flat(blob((50, 80), (62, 76), (70, 86), (60, 96), (48, 92)), "hide.shade", 0.55)
    p.stroke("M46 78l6 4M68 94l5-5", "hide.light", 3)


def pouch_tied(p):
    p.figure()
    p.solid(blob((46, 60), (32, 38), (48, 42), (62, 32), (77, 42), (94, 36), (83, 60)), "hide")
    p.rope("M42 60Q64 70 86 60", "red", 7)
    p.rope("M80 62Q94 68 92 82", "red", 5)


def pouch_lip(p):
    """The collar, turned down."""
    p.figure()
    p.solid(blob((22, 42), (40, 52), (64, 56), (90, 52), (107, 43), (102, 64), (84, 72), (64, 70), (44, 73), (27, 64)), "hide",
            shade=6)
    p.stroke("M38 60l3 6M64 62v5M90 59l-3 6", "hide.shade", 3)


# A basket


def basket_back(p):
    p.figure()
    p.rope("M26 66Q30 14 64 14Q98 14 102 66", "straw", 9)
    p.solid(oval(64, 64, 48, 9), "wood.shade", form=False)


def basket_body(p):
    p.figure()
    body = chunk((18, 64), (110, 64), (100, 116), (28, 116), r=12)
    p.solid(body, "straw", shade=9)
    for row in range(3):
        for i in range(6):
            p.stroke(f"M{16 + i * 18 + (row % 2) * 9} {78 + row * 13}q7 6 14 0", "straw.shade", 4, inside=body)
    p.solid(box(14, 58, 100, 15, 7), "wood", line=2, shade=4)
    p.stroke("M26 61l6 9M44 61l6 9M62 61l6 9M80 61l6 9M98 61l6 9", "wood.shade", 3)


def basket_cloth(p):
    p.figure()
    cloth = blob((18, 60), (30, 44), (48, 42), (64, 34), (84, 42), (100, 46), (111, 60), (108, 76), (92, 66), (76, 80), (58, 66),
                 (40, 78), (22, 74))
    p.solid(cloth, "red", shade=7)
    for x, y in ((36, 54), (54, 48), (74, 50), (92, 56), (64, 62), (44, 66), (82, 66)):
        p.flat(oval(x, y, 4.2, 3.6), "cream", inside=cloth)


# A jar


def jar_back(p):
    p.figure()
    p.solid(oval(64, 34, 31, 10), "ginger.shade", form=False)
    p.flat(oval(64, 35, 24, 7), "ink", 0.6)


def jar_body(p):
    p.figure()
    p.rope("M30 48Q6 46 16 78", "ginger", 9)
    p.rope("M98 48Q122 46 112 78", "ginger", 9)
    body = blob((38, 38), (90, 38), (112, 70), (94, 116), (34, 116), (16, 70))
    p.solid(body, "ginger", shade=10)
    p.flat("M0 64H128V88H0Z", "cream", inside=body)
    p.stroke("M8 84L20 68L32 84L44 68L56 84L68 68L80 84L92 68L104 84L116 68L128 84", "teal", 5.5, inside=body)
    p.solid("M31 32Q64 46 97 32L95 44Q64 56 33 44Z", "ginger", line=2, shade=4)
    p.glint(36, 58, 3, 8, 20, 0.5)


def jar_cap(p):
    p.figure()
    p.solid(blob((29, 36), (38, 14), (64, 8), (90, 14), (99, 36), (92, 46), (80, 42), (64, 49), (48, 42), (36, 46)), "cream", shade=5)
    p.rope("M36 31Q64 40 92 31", "red", 5)


# A crate


def crate_back(p):
    p.figure()
    p.solid(box(14, 34, 100, 24, 6), "bark.shade", form=False)


def crate_body(p):
    p.figure()
    p.solid(box(12, 44, 104, 72, 8), "wood", shade=8)
    for y in (66, 90):
        p.stroke(f"M18 {y}H110", "wood.shade", 4)
    for x in (10, 94):
        p.solid(box(x, 42, 24, 78, 7), "wood", line=2.5, shade=5)
        for y in (52, 108):
            p.flat(oval(x + 12, y, 3.4), "ink")
    p.solid(box(38, 64, 52, 34, 8), "cream", line=2.5, shade=4)
    p.close()
    p.place(props.star, 50, 66, 0.22)


def crate_lid(p):
    p.figure()
    p.solid(chunk((14, 26), (114, 26), (122, 40), (6, 40), r=5), "wood", shade=3)
    p.solid(box(4, 37, 120, 13, 6), "wood", line=2, shade=4)
    for x in (36, 84):
        p.solid(chunk((x, 25), (x + 10, 25), (x + 11, 51), (x - 1, 51), r=3), "red", line=2, shade=3)


# Two chests


def scaled(draw, sign=None):
    """A part of a large chest, in the square of the other presents."""
    def part(p):
        p.place(draw, 4, 2, 0.25)
        if sign:
            p.place(sign, 38, 66, 0.4)
    return part


def with_horns(draw):
    def horned(p):
        p.figure()
        for side in (-1, 1):
            p.solid(blob((64 + side * 46, 38), (64 + side * 68, 26), (64 + side * 62, -2), (64 + side * 55, 17),
                         (64 + side * 40, 22)), "bone")
        p.close()
        draw(p)
    return horned


def on_feet(draw):
    def standing(p):
        p.figure()
        for x in (12, 92):
            p.solid(box(x, 106, 24, 15, 6), "sun", line=2, shade=4)
        p.close()
        draw(p)
    return standing


# An egg with somebody in it


CRACK = "M16.5 52L28 58L40 46L54 59L68 44L82 58L96 46L110.5 52"
SHELL = {
    "upper": CRACK + "C107 34 104 26 98 18C89 3 76 -12 64 -12C52 -12 39 3 30 18C24 26 20 36 16.5 52Z",
    "lower": CRACK + "C115 70 107 89 96 98C87 105 76 106 64 106C52 106 41 105 32 98C21 89 12 70 16.5 52Z",
}


def shell(p, part):
    p.figure()
    p.solid(SHELL[part], "sun", shade=11 if part == "lower" else 0)
    for x, y, r in ((44, 26, 10), (86, 34, 12), (40, 76, 12), (72, 8, 6), (92, 78, 8), (64, 74, 7)):
        p.flat(oval(x, y, r, r * 0.85), "orange", inside=SHELL[part])
        p.flat(oval(x - 1, y + 2, r * 0.75, r * 0.6), "sun.shade", inside=SHELL[part])


def egg_top(p):
    shell(p, "upper")
    p.glint(42, 12, 13, 6, -50)


def egg_back(p):
    p.figure()
    p.solid(oval(64, 54, 46, 12), "orange.shade", form=False)


def egg_body(p):
    shell(p, "lower")
    p.solid(blob((4, 84), (22, 80), (64, 92), (106, 80), (124, 84), (112, 112), (64, 118), (16, 112)),
            "straw", line=2.5, shade=7)
    for x, y, lean in ((16, 92, 12), (36, 100, -10), (56, 102, 14), (78, 100, -12), (98, 92, 10), (30, 108, 16),
                       (66, 110, 12)):
        p.stroke(f"M{x} {y}l{lean + 6} 5", "straw.shade", 4)


def baby(p):
    p.place(props.dinosaur_head, 24, -6, 0.62)


def coins(p):
    spill(p, (23, 42, 0.27, -12), (71, 42, 0.27, 12), (34, 32, 0.28, -6), (60, 31, 0.28, 8), (46, 40, 0.32, 0))


# Back, body and lid, and their size
DAYS = (
    (pouch_back, pouch_body, pouch_tied, 0.88),
    (basket_back, basket_body, basket_cloth, 0.9),
    (jar_back, jar_body, jar_cap, 0.92),
    (crate_back, crate_body, crate_lid, 0.94),
    (scaled(draw_chests.lid_open("teal", "cream")), scaled(draw_chests.body("teal", "cream"), props.sun),
     scaled(draw_chests.lid("teal", "cream")), 0.96),
    (with_horns(scaled(draw_chests.lid_open("violet", "sun"))), on_feet(scaled(draw_chests.body("violet", "sun"), crowned_coin)),
     with_horns(scaled(draw_chests.lid("violet", "sun"))), 1.0),
    (egg_back, egg_body, egg_top, 1.02),
)


def part(name, draw, scale):
    """A part of what opens in a window; its foot is its pivot."""
    side = 560
    k = side / 128 * 0.84 * scale
    sprite(MENU, name, side, side, lambda p: p.place(draw, side / 2 - 64 * k, side * 0.93 - 118 * k, k), pivot=(0.5, 0.07), outline=11)


for day, (back, body, lid, size) in enumerate(DAYS, 1):
    for name, draw in (("Back", back), ("Body", body), ("Lid", lid)):
        part(f"Day{day}{name}", draw, size)
part("Day1Lip", pouch_lip, DAYS[0][-1])
part("Day7Baby", baby, DAYS[6][-1])
part("DayCoins", coins, 1)

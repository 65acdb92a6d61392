"""Things that appear in many pictures, each drawn in a square of 128 pixels."""

import math

import draw_worker
from kit import blob, box, chunk, oval


# Resources


def meat(p):
    """A leg of meat on its bone."""
    p.figure()
    p.solid(blob((84, 86), (96, 92), (107, 88), (116, 96), (109, 105), (108, 115), (97, 117), (91, 107), (80, 96)),
            "bone")
    p.solid(blob((16, 52), (28, 24), (58, 12), (86, 26), (99, 58), (95, 88), (76, 101), (46, 94), (23, 78)), "meat")
    p.flat(blob((28, 52), (38, 32), (58, 23), (72, 30), (56, 42), (44, 62), (34, 68)), "meat.light", 0.7)
    p.stroke("M70 50q13 4 15 18M56 66q11 4 14 15", "meat.shade", 6)
    p.glint(42, 37, 11, 5)


def steak(p):
    """A slice with the bone in the middle."""
    p.figure()
    p.solid(blob((12, 58), (26, 28), (62, 18), (100, 28), (117, 58), (106, 90), (74, 106), (36, 100), (16, 82)),
            "cream")
    p.solid(blob((24, 60), (36, 38), (62, 29), (94, 38), (106, 60), (96, 82), (72, 95), (40, 90), (27, 78)), "meat")
    p.solid(oval(72, 58, 15, 13), "bone", line=2)
    p.flat(oval(72, 59, 6, 5), "berry.shade")
    p.stroke("M42 56q2-10 12-14M48 78q10 6 22 3", "meat.light", 5)


def fish(p):
    p.figure()
    p.solid(blob((80, 64), (98, 40), (114, 34), (110, 62), (116, 92), (98, 88)), "blue")
    p.solid(blob((48, 36), (60, 18), (76, 30), (72, 44)), "blue")
    p.solid(blob((8, 66), (28, 42), (58, 36), (86, 56), (92, 66), (82, 78), (56, 94), (26, 88)), "blue")
    p.flat(blob((14, 74), (34, 78), (60, 80), (80, 74), (56, 92), (28, 86)), "cream")
    p.stroke("M46 50q9 14 0 30M62 54q6 10 0 20", "blue.shade", 5)
    face_eye(p, 28, 60, 8)


def berries(p):
    p.figure()
    p.solid(blob((60, 34), (76, 10), (106, 12), (98, 34), (78, 44)), "leaf")
    p.solid(blob((60, 36), (44, 14), (18, 20), (28, 38), (48, 44)), "leaf")
    for x, y in ((36, 62), (90, 60), (64, 86)):
        p.solid(oval(x, y, 27), "berry", line=2.5)
        p.glint(x - 9, y - 11, 7, 4.5)


def egg(p):
    p.figure()
    p.solid(blob((64, 10), (96, 36), (108, 76), (92, 108), (64, 117), (36, 108), (20, 76), (32, 36)), "cream")
    for x, y, r in ((48, 44, 9), (84, 58, 11), (44, 84, 11), (78, 94, 7)):
        p.flat(oval(x, y, r, r * 0.85), "teal")
    p.glint(44, 28, 10, 5, -50)


def log(p, y=0, x=0):
    p.solid(box(x, y, 96, 43, 20), "wood", line=3)
    p.stroke(f"M{x + 46} {y + 13}h26M{x + 54} {y + 27}h28", "wood.shade", 4)
    p.solid(oval(x + 21, y + 21.5, 18, 20), "straw", line=2.5)
    p.stroke(f"M{x + 21} {y + 12}a8 10 0 1 0 7 8", "straw.shade", 4)


def wood(p):
    """Two logs with their rings to the front."""
    p.figure()
    log(p, 66, 10)
    log(p, 24, 20)


def single_log(p):
    p.figure()
    log(p, 43, 16)


def planks(p):
    p.figure()
    for x, y, wide in ((14, 74, 100), (20, 28, 94)):
        p.solid(chunk((x, y + 4), (x + wide - 4, y), (x + wide, y + 34), (x + 4, y + 38), r=8), "wood", line=3)
        p.stroke(f"M{x + 20} {y + 14}h34M{x + 48} {y + 25}h30", "wood.shade", 4)
        p.flat(oval(x + 12, y + 19, 3.5), "ink")
        p.flat(oval(x + wide - 13, y + 17, 3.5), "ink")


def bone(p):
    p.figure()
    p.solid(blob((26, 72), (12, 82), (14, 100), (29, 103), (34, 117), (52, 114), (56, 98),
                 (96, 58), (111, 55), (117, 39), (104, 29), (98, 14), (80, 16), (75, 32), (38, 72)), "bone")
    p.glint(58, 58, 15, 4, -45)


def hook(p):
    """A fishing hook of bone on a bit of string."""
    p.figure()
    p.rope("M72 14C50 8 36 18 44 30", "red", 8)
    p.solid("M66 18Q74 12 82 18L86 78Q88 116 54 117Q20 116 20 76L14 74Q11 70 16 66L32 48Q38 45 40 52L46 74"
            "Q48 80 40 78Q40 96 54 96Q67 96 66 78Z", "bone")
    p.solid(box(60, 24, 27, 12, 6), "red", line=2)
    p.solid(box(61, 38, 27, 12, 6), "red", line=2)
    p.glint(74, 64, 3, 11, 0)


def club(p):
    """The cudgel of the clan, heavy at the upper end."""
    p.figure()
    p.solid(blob((14, 102), (26, 115), (40, 104), (66, 84), (100, 66), (116, 40), (108, 16), (84, 10), (62, 26),
                 (46, 58), (26, 86)), "wood")
    p.flat(blob((56, 60), (68, 32), (84, 20), (96, 22), (80, 34), (66, 56)), "wood.light", 0.8)
    for x, y in ((90, 44), (74, 64), (104, 34)):
        p.flat(oval(x, y, 5.5, 4.5), "wood.shade")
    p.solid(chunk((30, 78), (52, 96), (44, 104), (23, 87), r=4), "red", line=2)


def gem(p):
    """The precious stone, cut as well as the clan can."""
    outer = chunk((34, 18), (94, 18), (119, 50), (64, 115), (9, 50), r=7)
    p.figure()
    p.solid(outer, "gem", rim=0, shade=0, form=False)
    for facet, tone, alpha in (("M34 18L9 50H40L50 18Z", "gem.light", 0.75), ("M50 18L40 50H88L78 18Z", "white", 0.6),
                               ("M94 18L119 50H88L78 18Z", "gem.light", 0.35), ("M9 50H40L64 116Z", "gem.light", 0.3),
                               ("M88 50H119L64 116Z", "gem.shade", 0.85), ("M40 50H88L64 116Z", "gem", 1)):
        p.flat(facet, tone, alpha, inside=outer)
    p.stroke("M12 50H116M40 50L64 112L88 50M40 50L50 20M88 50L78 20", "gem.shade", 3, 0.6, inside=outer)
    p.glint(42, 33, 12, 5)


# Money, time and luck


def coin(p):
    """A golden coin with a stone-age claw mark."""
    p.figure()
    p.solid(oval(64, 64, 53), "sun", shade=10)
    p.flat(oval(64, 65, 40), "sun.shade")
    p.flat(oval(65, 67, 37), "orange.light")
    tooth = "M46 44Q64 34 82 44Q86 72 64 92Q42 72 46 44Z"
    p.flat(tooth, "sun.shade")
    p.flat("M50 47Q64 40 78 47Q80 68 64 84Q48 68 50 47Z", "sun.light")
    p.glint(38, 30, 13, 6)


def star(p):
    points = []
    for i in range(10):
        angle = math.radians(-90 + 36 * i)
        reach = 31 if i % 2 else 58
        points.append((64 + math.cos(angle) * reach, 69 + math.sin(angle) * reach, 8 if i % 2 else 15))
    p.figure()
    p.solid(chunk(*points), "sun", shade=9)
    p.glint(50, 46, 12, 5, -55)


def heart(p):
    p.figure()
    p.solid("M64 114C30 90 10 70 10 44C10 24 24 14 38 14C50 14 60 21 64 32C68 21 78 14 90 14C104 14 118 24 118 44"
            "C118 70 98 90 64 114Z", "red", shade=9)
    p.glint(36, 36, 14, 8)


# From the foot of the heart up to its dip
CRACK = "L70 96L55 79L72 62L54 46L64 32"


def left_half_heart(p):
    p.figure()
    p.solid("M64 32C60 21 50 14 38 14C24 14 10 24 10 44C10 70 30 90 64 114" + CRACK + "Z", "red", shade=9)
    p.glint(36, 36, 14, 8)


def right_half_heart(p):
    p.figure()
    p.solid("M64 32C68 21 78 14 90 14C104 14 118 24 118 44C118 70 98 90 64 114" + CRACK + "Z", "red", shade=9)


def endless_heart(p):
    heart(p)
    p.figure()
    p.rope("M64 54C54 38 32 40 32 54C32 68 54 70 64 54C74 38 96 40 96 54C96 68 74 70 64 54", "snow", 9)


def cup(p):
    p.figure()
    p.rope("M32 26H12Q12 62 42 62", "sun", 9)
    p.rope("M96 26H116Q116 62 86 62", "sun", 9)
    p.solid("M28 10H100Q100 78 64 82Q28 78 28 10Z", "sun", shade=9)
    p.solid(chunk((54, 78), (74, 78), (78, 100), (50, 100), r=4), "sun")
    p.solid(box(34, 98, 60, 18, 7), "wood", line=2)
    p.glint(46, 34, 5, 14, 5)


def bolt(p):
    """Energy."""
    p.figure()
    p.solid(chunk((58, 8), (100, 8), (82, 46), (108, 46), (40, 120), (54, 72), (24, 72), r=8), "sun", shade=9)
    p.glint(58, 30, 12, 4, -66)


def hammer(p):
    """A stone tied to a stick."""
    p.figure()
    p.solid(chunk((57, 50), (73, 46), (40, 118), (22, 110), r=7), "wood")
    p.solid(chunk((34, 22), (58, 8), (108, 34), (117, 58), (98, 76), (38, 48), r=13), "stone", shade=9)
    p.solid(chunk((58, 12), (78, 22), (66, 64), (46, 54), r=5), "red", line=2)
    p.stroke("M58 26l14 7M54 39l14 7", "red.shade", 4)
    p.stroke("M92 40l8 12", "stone.shade", 4)


def clock(p):
    """A sundial of stone."""
    p.figure()
    p.solid(oval(64, 64, 53), "wood", shade=9)
    p.solid(oval(64, 64, 39), "cream", line=2.5)
    for i in range(4):
        a = math.pi / 2 * i
        p.flat(oval(64 + math.cos(a) * 30, 64 + math.sin(a) * 30, 4), "cream.shade")
    p.stroke("M64 64V40M64 64L80 74", "ink", 8)


def drop(p):
    p.figure()
    p.solid("M64 8C70 34 104 56 104 82C104 104 86 119 64 119C42 119 24 104 24 82C24 56 58 34 64 8Z", "water", shade=10)
    p.glint(44, 84, 6, 14, 14)


def flame(p):
    p.figure()
    p.solid("M62 8C70 30 108 48 106 82C105 106 86 119 64 119C41 119 22 105 22 80C22 64 32 54 36 40C42 48 48 52 50 58"
            "C58 44 62 28 62 8Z", "orange", shade=9)
    p.flat("M66 56C70 70 88 78 86 94C84 108 74 113 64 113C52 113 43 106 43 94C43 84 50 80 52 72C56 76 58 80 60 82"
           "C64 74 66 66 66 56Z", "sun")


def sandal(p):
    """A winged foot: speed."""
    p.figure()
    p.solid(blob((50, 70), (22, 62), (6, 40), (8, 18), (26, 20), (44, 26), (62, 40), (68, 60)), "cream")
    p.stroke("M14 34q16 2 28 18M12 22q24 0 42 20", "cream.shade", 4)
    p.solid(blob((50, 16), (78, 14), (82, 44), (98, 62), (118, 74), (120, 94), (100, 102), (62, 102), (46, 92),
                 (48, 56)),
            "skin")
    p.solid(box(42, 96, 82, 18, 9), "wood", line=2.5)
    p.solid(chunk((46, 36), (82, 34), (84, 50), (47, 54), r=5), "red", line=2)
    p.solid(chunk((56, 98), (78, 66), (92, 72), (74, 98), r=5), "red", line=2)


def sack(p):
    """A full sack: what a good start needs."""
    p.figure()
    p.solid(blob((40, 44), (88, 44), (112, 74), (108, 106), (64, 117), (20, 106), (16, 74)), "hide", shade=9)
    p.solid(blob((44, 38), (28, 16), (44, 20), (54, 10), (66, 18), (80, 9), (86, 20), (100, 16), (84, 38)), "hide")
    p.solid(box(38, 34, 52, 14, 7), "red", line=2.5)
    p.solid(blob((50, 72), (60, 68), (76, 84), (86, 84), (84, 93), (80, 100), (72, 94), (54, 82), (44, 80)), "bone",
            line=2)


# Signs


def check(p):
    p.figure()
    p.solid(chunk((10, 66), (30, 46), (52, 68), (98, 18), (118, 38), (54, 108), r=9), "lime", shade=8)


def cross(p):
    p.figure()
    p.solid(chunk((18, 38), (38, 18), (64, 44), (90, 18), (110, 38), (84, 64), (110, 90), (90, 110), (64, 84),
                  (38, 110),
                  (18, 90), (44, 64), r=8), "red", shade=8)


def plus(p):
    p.figure()
    p.solid(chunk((48, 14), (80, 14), (80, 48), (114, 48), (114, 80), (80, 80), (80, 114), (48, 114), (48, 80),
                  (14, 80),
                  (14, 48), (48, 48), r=9), "lime", shade=8)


def exclamation(p):
    p.figure()
    p.solid(chunk((44, 12), (84, 12), (76, 76), (52, 76), r=10), "red", shade=8)
    p.solid(oval(64, 102, 14), "red")


def lock(p):
    p.figure()
    p.solid("M30 60V44C30 22 44 10 64 10C84 10 98 22 98 44V60H80V45C80 34 74 28 64 28C54 28 48 34 48 45V60Z", "stone")
    p.solid(box(18, 52, 92, 64, 16), "sun", line=2.5, shade=9)
    p.flat(oval(64, 78, 9), "ink")
    p.flat(chunk((59, 78), (69, 78), (72, 100), (56, 100), r=4), "ink")


def arrow(p):
    """Points to the right."""
    p.figure()
    p.solid(chunk((12, 46), (60, 46), (60, 18), (118, 64), (60, 110), (60, 82), (12, 82), r=10), "lime", shade=8)


def face_eye(p, x, y, r, look=1.5):
    p.flat(oval(x, y, r + 2.5, r * 1.15 + 2.5), "ink")
    p.flat(oval(x, y, r, r * 1.15), "white")
    p.flat(oval(x + look, y + 1, r * 0.66, r * 0.8), "ink")
    p.flat(oval(x + look - r * 0.2, y - r * 0.3, r * 0.28), "white")


# Heads


def worker_head(p, mouth="smile", hair="ginger"):
    """The same face and hair as on the map."""
    p.place(lambda p: draw_worker.portrait(p, hair, mouth == "smile"), 63, 112, 1.5)


def chief_head(p, mood="happy"):
    """The chief: a bone crown, a splendid beard."""
    p.figure()
    for x, turn in ((26, -18), (64, 0), (102, 18)):
        p.solid(blob((x - 8 + turn / 3, 34), (x - 7 + turn / 2, 10), (x + turn * 0.7, 0), (x + 7 + turn / 2, 10),
                     (x + 8 + turn / 3, 34)), "bone", line=2)
    p.solid(blob((64, 22), (98, 32), (108, 62), (98, 92), (64, 100), (30, 92), (20, 62), (30, 32)), "skin")
    p.solid(blob((18, 58), (34, 74), (52, 72), (64, 78), (76, 72), (94, 74), (110, 58), (116, 84), (100, 106),
                 (84, 114),
                 (64, 127), (44, 114), (28, 106), (12, 84)), "stone", line=2.5, shade=9)
    p.solid(box(14, 26, 100, 17, 8), "red", line=2.5)
    p.solid(oval(64, 34, 12), "gem", line=2.5)
    face_eye(p, 46, 60, 9.5)
    face_eye(p, 82, 60, 9.5)
    if mood == "happy":
        p.stroke("M33 48q11-7 22 0M73 48q11-7 22 0", "slate", 7)
        p.flat("M48 88Q64 94 80 88Q78 106 64 106Q50 106 48 88Z", "ink")
        p.flat(oval(64, 102, 8, 4), "red.light")
    else:
        p.stroke("M32 52q10-8 22-8M74 44q12 0 22 8", "slate", 7)
        p.stroke("M52 98q12-12 24 0", "ink", 5)
    p.solid(oval(64, 74, 13, 10), "skin", line=2)


def thumb(p):
    """A fist with the thumb up."""
    p.figure()
    p.solid(blob((44, 60), (58, 36), (60, 12), (76, 8), (84, 26), (78, 52)), "skin")
    p.solid(chunk((36, 50), (104, 50), (108, 112), (40, 114), r=16), "skin", line=2)
    p.stroke("M78 66h24M78 82h26M80 98h24", "skin.shade", 5)
    p.solid(chunk((12, 54), (38, 52), (42, 116), (16, 118), r=8), "hide", line=2.5)


# The dinosaur that nobody has tamed, in all pictures.
HUNGRY = {"teal": "violet", "orange": "sun", "red": "bark"}


def dinosaur_head(p, mouth="smile"):
    p.figure()
    p.solid(chunk((92, 22), (122, 22), (106, 50), r=5), "orange")
    p.solid(chunk((100, 54), (124, 62), (102, 82), r=5), "orange")
    p.solid(chunk((66, 14), (90, 2), (92, 32), r=5), "orange")
    p.solid(blob((62, 12), (96, 22), (112, 56), (104, 94), (72, 114), (36, 114), (10, 98), (10, 74), (26, 58),
                 (32, 28)),
            "teal", shade=9)
    p.flat(blob((10, 84), (24, 68), (50, 70), (78, 84), (72, 108), (38, 111), (14, 100)), "teal.light")
    face_eye(p, 38, 48, 11, -2)
    face_eye(p, 72, 46, 13, -2)
    p.flat(oval(22, 76, 3, 4), "teal.shade")
    p.flat(oval(38, 74, 3, 4), "teal.shade")
    p.flat(oval(90, 76, 8, 5), "meat.light")
    p.stroke("M22 94q24 10 46-6" if mouth == "smile" else "M24 100q20-14 42-2", "ink", 5)


def hut(p):
    """Home."""
    p.figure()
    p.solid(box(26, 56, 76, 60, 12), "hide")
    p.solid("M44 116V88Q46 72 64 72Q82 72 84 88V116Z", "bark.shade", line=2)
    p.solid(blob((64, 8), (82, 26), (104, 44), (121, 70), (98, 72), (64, 66), (30, 72), (7, 70), (24, 44), (46, 26)),
            "straw", line=2.5, shade=9)
    p.stroke("M46 38l-12 18M64 32v20M82 38l12 18", "straw.shade", 5)


def footprint(p):
    p.figure()
    p.solid(blob((64, 50), (90, 58), (92, 84), (78, 116), (54, 116), (42, 86), (42, 58)), "earth")
    for x, y, r in ((40, 34, 9), (57, 24, 10), (77, 24, 11), (95, 36, 12)):
        p.solid(oval(x, y, r, r * 1.15), "earth")


def sun(p):
    p.figure()
    points = [(64 + math.cos(i * math.pi / 8) * (56 if i % 2 else 36), 64 + math.sin(i * math.pi / 8) * (56 if i % 2 else 36), 4)
              for i in range(16)]
    p.solid(chunk(*points), "orange", shade=4)
    p.solid(oval(64, 64, 32), "sun", line=3, shade=7)


def price(p):
    p.figure()
    p.solid(chunk((14, 64), (48, 22), (114, 22), (114, 106), (48, 106), r=9), "cream", shade=8)
    p.flat(oval(40, 64, 9), "ink")
    p.stroke("M62 88L98 42", "red", 10)
    p.flat(oval(66, 50, 9), "red").flat(oval(94, 80, 9), "red")


def play(p):
    p.figure()
    p.solid(oval(64, 64, 54), "white_petal", shade=8)
    p.flat(chunk((48, 36), (94, 64), (48, 92), r=8), "red")


def pennant(p):
    p.figure()
    p.rope("M34 118V12", "wood", 13)
    p.solid(chunk((40, 14), (116, 40), (42, 74), r=6), "red", shade=8)


def crowned_gem(p):
    p.place(gem, 10, 34, 0.84)
    p.figure()
    p.solid(chunk((26, 50), (18, 8), (44, 26), (64, 0), (84, 26), (110, 8), (102, 50), r=4), "sun", shade=6)


def chest(p, tone="wood", trim="sun", opened=False, sign=None):
    """A chest bound with bone or gold, its lock a sign of its kind; the lid leans back when it is open."""
    p.figure()
    if opened:
        p.solid(chunk((16, 10), (112, 10), (120, 50), (8, 50), r=14), tone)
        for x, lean in ((24, 2), (86, -2)):
            p.solid(chunk((x + lean, 10, 3), (x + 16 + lean, 10, 3), (x + 17 - lean, 50, 2), (x - lean, 50, 2)), trim, line=2)
        p.solid(chunk((24, 20), (104, 20), (109, 48), (19, 48), r=8), f"{tone}.shade", line=2)
        p.solid(chunk((10, 50), (118, 50), (110, 68), (18, 68), r=4), "ink")
        for x, y, r in ((38, 52, 12), (62, 46, 14), (88, 53, 12), (76, 58, 11), (50, 60, 10)):
            p.solid(oval(x, y, r), "sun", line=2)
            p.glint(x - 3, y - 4, 4, 2)
    else:
        p.solid("M10 62V44C10 22 26 12 44 12H84C102 12 118 22 118 44V62Z", tone, shade=4)
        p.stroke("M54 22H74", f"{tone}.light", 6)
        p.solid("M20 62V42C20 28 27 17 41 13C36 21 35 32 35 42V62Z", trim, line=2, shade=4)
        p.solid("M108 62V42C108 28 101 17 87 13C92 21 93 32 93 42V62Z", trim, line=2, shade=4)
    p.solid(box(8, 58, 112, 58, 12), tone, line=2.5, shade=9)
    p.stroke("M46 84h36M46 99h36", f"{tone}.shade", 4)
    for x in (19, 93):
        p.solid(chunk((x, 59), (x + 16, 59), (x + 15, 115), (x + 1, 115), r=3), trim, line=2)
    if sign:
        p.place(sign, 37, 52 if opened else 42, 0.43)
        return
    p.solid(chunk((50, 54), (78, 54), (78, 82), (64, 91), (50, 82), r=7), trim, line=2.5)
    p.flat(oval(64, 68, 5), "ink")
    p.flat(chunk((61, 68), (67, 68), (69, 79), (59, 79), r=2), "ink")

"""More of Objects: workplaces, traps and wonders of the valley, and the signs that stand on them."""

import functools
import math

import plants
import props
import rocks
from draw_objects import ATLAS, shifted, stand, totem
from kit import blob, box, chunk, oval, sprite


def storage(stage):
    """A woven basket: heaped, with the last piece in it, and flat."""
    def draw(p):
        foot, top = 154, 96 if stage < 2 else 122
        p.shadow(98, foot, 80, 19)
        p.figure()
        p.solid(oval(98, top - 3, 66, 15), "night", rim=0, shade=0)
        heap = ((props.wood, 78, 2, 0.66), (props.meat, 12, 20, 0.66), (props.berries, 52, 34, 0.6))
        for thing, x, y, scale in heap if stage == 0 else heap[2:] if stage == 1 else ():
            p.place(thing, x, y + (14 if stage else 0), scale)
        p.figure()
        basket = chunk((28, top), (168, top), (152, foot + 4), (44, foot + 4), r=14)
        p.solid(basket, "straw", shade=9)
        for row, y in enumerate(range(top + 22, foot, 15)):
            for i in range(8):
                x = 26 + i * 20 + (10 if row % 2 else 0)
                p.stroke(f"M{x} {y}q6-5 12 0", "straw.shade", 4, inside=basket)
        p.solid(box(20, top - 8, 156, 19, 9), "wood", line=2.5)
    return draw


for number, name in enumerate(("Full", "Half", "Empty")):
    stand(f"Storage{name}", 196, 178, storage(number), 154)


# What is pressed and what answers


def floor_button(tone, pressed):
    """A dome of colour in a ring of stone; pressed, it lies flat in its hole and glows."""
    def draw(p):
        p.figure()
        p.solid(box(10, 40, 132, 60, 29), "stone", shade=8)
        p.solid(box(26, 46, 100, 40, 20), "night", line=2, rim=0, shade=0)
        if pressed:
            p.solid(box(32, 56, 88, 29, 14), f"{tone}.shade", rim=0, form=False)
            p.flat(oval(76, 70, 25, 7), f"{tone}.light", 0.9)
            return
        p.solid(f"M28 66Q26 14 76 12Q126 14 124 66Q122 86 76 86Q30 86 28 66Z", tone, shade=13, rim=5)
        p.glint(54, 32, 15, 7, -28)
    return draw


for name, tone in (("Red", "red"), ("Blue", "blue"), ("Yellow", "sun")):
    stand(f"Plate{name}", 152, 114, floor_button(tone, False), 76)
    stand(f"Plate{name}Pressed", 152, 114, floor_button(tone, True), 76)


RUNES = ("M52 34V82M52 40L76 54L52 66", "M46 34L74 82M74 34L46 82", "M60 32V84M42 48L60 34L78 48",
         "M48 34V82M72 34V82M48 50L72 66")


def rune(mark, lit):
    def draw(p):
        p.shadow(62, 108, 48, 14)
        p.figure()
        p.solid(chunk((30, 14), (88, 10), (104, 50), (100, 110), (20, 110), (18, 46), r=16), "slate", shade=10)
        if lit:
            p.stroke(mark, "gem.shade", 16, 0.8)
            p.stroke(mark, "gem.light", 8)
        else:
            p.stroke(mark, "slate.shade", 9)
    return draw


for number, mark in enumerate(RUNES, 1):
    stand(f"Rune{number}", 124, 126, rune(mark, False), 106)
    stand(f"Rune{number}Lit", 124, 126, rune(mark, True), 106)


def gate_signs(p, y, lit, tone="gem"):
    """As many small stones as a gate wants signs; those that were right glow."""
    for number in range(3):
        x = 88 + number * 38
        p.solid(box(x - 16, y - 23, 32, 46, 10), "stone", line=2.5, shade=5)
        glows = number < lit
        p.solid(box(x - 7, y - 13, 14, 26, 7), f"{tone}.light" if glows else "night", line=0, rim=0, shade=0)


def stone_door(open_, lit=None, tone="gem"):
    """Opened by a plate, or by signs, some of which may be lit."""
    def draw(p):
        foot = 186
        p.shadow(126, foot, 112, 20)
        p.figure()
        if open_:
            # The slab stands up above the lintel.
            p.solid(chunk((56, -54), (196, -54), (196, 40), (56, 40), r=8), "slate", line=2.5, shade=10)
            if lit is None:
                p.solid(oval(126, -14, 28), "gem", line=2.5, shade=5)
            else:
                gate_signs(p, -14, lit)
        p.solid(box(44, 70, 164, foot - 70, 6), "night", rim=0, shade=0)
        if not open_:
            p.solid(chunk((50, 58), (202, 58), (202, foot), (50, foot), r=8), "slate", line=2.5, shade=10)
            if lit is None:
                p.solid(oval(126, 122, 36), "stone", line=2.5)
                p.stroke("M126 100a22 22 0 1 1-20 13M126 112a10 10 0 1 0 9 5", "gem.shade", 6)
            else:
                gate_signs(p, 122, lit, tone)
        else:
            p.solid(chunk((50, 56), (202, 56), (202, 84), (50, 84), r=6), "slate", line=2.5, shade=8)
        for x in (12, 196):
            p.solid(chunk((x, 40), (x + 44, 40), (x + 48, foot + 6), (x - 4, foot + 6), r=12), "stone", line=2.5,
                    shade=10)
        p.solid(chunk((6, 20), (246, 16), (250, 58), (2, 60), r=15), "stone", line=2.5, shade=10)
        rocks.crack(p, 218, 30, 34, 2, "stone.shade", 4)
        p.solid(chunk((108, 28), (144, 28), (126, 52), r=5), "gem", line=2)
    return draw


stand("DoorClosed", 262, 276, shifted(stone_door(False), 6, 68), 254)
stand("DoorOpen", 262, 276, shifted(stone_door(True), 6, 68), 254)

for number in range(3):
    stand(f"RuneGate{number}", 262, 276, shifted(stone_door(False, number), 6, 68), 254)
stand("RuneGateWrong", 262, 276, shifted(stone_door(False, 3, "red"), 6, 68), 254)
stand("RuneGateOpen", 262, 276, shifted(stone_door(True, 3), 6, 68), 254)


# The flower that bears fruit when it is watered


def fruit_flower(stage):
    def draw(p):
        p.shadow(76, 156, 54, 15)
        p.figure()
        if stage == "Dry":
            p.rope("M76 154Q70 110 84 84Q96 66 108 84", "bark", 10)
            p.solid(blob((108, 78), (124, 92), (118, 116), (104, 112), (96, 92)), "hide")
            plants.frond(p, 74, 140, -160, 46, "hide")
            plants.frond(p, 76, 140, -20, 46, "hide")
            return
        p.rope("M76 154Q68 112 76 70", "leaf", 11)
        for angle in (-165, -15, -140, -40):
            plants.frond(p, 76, 142, angle, 56, "leaf")
        if stage == "Bud":
            p.solid(blob((76, 18), (100, 46), (96, 76), (76, 84), (56, 76), (52, 46)), "rose", shade=8)
            p.stroke("M76 24Q66 52 74 80M78 24Q90 52 80 80", "rose.shade", 4)
        else:
            for i in range(7):
                a = i * math.tau / 7 - 1.57
                p.solid(oval(76 + math.cos(a) * 32, 56 + math.sin(a) * 28, 20, 16), "rose", line=2, shade=4)
            p.solid(oval(76, 56, 27, 25), "sun", line=2.5, shade=7)
            p.glint(68, 46, 7, 4)
    return draw


for stage in ("Dry", "Bud", "Fruit"):
    stand(f"Flower{stage}", 152, 178, fruit_flower(stage), 156)


# Trouble


def meteor(stage):
    def draw(p):
        p.flat(oval(92, 118, 80, 32), "earth.shade")
        p.flat(oval(92, 122, 66, 24), "cliff.shade")
        if stage == 2:
            return
        p.figure()
        if stage == 0:
            p.solid(chunk((52, 28), (112, 18), (154, 62), (146, 116), (92, 134), (38, 114), (28, 66), r=20), "slate", shade=14,
                    rim=6)
        else:
            p.solid(chunk((24, 62), (54, 38), (78, 58, 5), (66, 82, 5), (84, 106, 5), (76, 132), (32, 120), r=14), "slate",
                    shade=10, rim=5)
            p.solid(chunk((112, 66, 5), (136, 50), (166, 84), (156, 126), (106, 134), (118, 104, 5), (102, 86, 5), r=14),
                    "slate", shade=10, rim=5)
            p.place(props.flame, 66, 32, 0.46)
        for x, y, r in ((66, 58, 14), (112, 50, 10), (104, 94, 16), (60, 98, 9)) if stage == 0 else ((46, 86, 11), (140, 96, 12)):
            p.flat(oval(x, y, r, r * 0.86), "slate.shade")
            p.flat(oval(x + 1, y + 3, r * 0.7, r * 0.56), "orange")
    return draw


for number, name in enumerate(("", "Cracked", "Crater")):
    stand(f"Meteor{name}", 184, 156, meteor(number), 122)


def molehill(mole):
    def draw(p):
        p.shadow(92, 118, 82, 20)
        p.figure()
        p.solid(blob((14, 114), (30, 88), (60, 74), (124, 74), (154, 88), (170, 114), (130, 126), (54, 126)), "earth",
                shade=9)
        p.flat(oval(92, 90, 44, 15), "night")
        if mole:
            p.solid("M54 92V52Q56 14 92 14Q128 14 130 52V92Q112 104 92 104Q72 104 54 92Z", "slate", shade=10)
            props.face_eye(p, 76, 46, 8)
            props.face_eye(p, 108, 46, 8)
            p.solid(oval(92, 64, 13, 10), "rose", line=2)
            p.solid(box(84, 76, 16, 13, 3), "white_petal", line=2, rim=0, shade=0)
            for x in (52, 116):
                p.solid(blob((x - 4, 92), (x, 78), (x + 16, 78), (x + 20, 92), (x + 8, 100)), "rose", line=2)
        for x, y, r in ((34, 108, 11), (60, 114, 13), (92, 116, 13), (126, 113, 12), (150, 107, 10)):
            p.solid(oval(x, y, r, r * 0.8), "earth", line=2, shade=4)
    return draw


stand("Molehole", 184, 140, molehill(False), 114)
stand("Mole", 184, 140, molehill(True), 114)


def ice(p):
    """Lies over what it froze, so it lets that show through."""
    shape = chunk((30, 34), (78, 12), (140, 20), (182, 60), (190, 150), (14, 150), (12, 74), r=18)
    p.flat(shape, "sky.light", 0.62)
    p.stroke(shape, "sky.shade", 7)
    p.stroke(shape, "white", 2.5, 0.9)
    p.flat(chunk((40, 48), (80, 28), (60, 92), (34, 108), r=8), "white", 0.75)
    p.flat(chunk((150, 52), (168, 70), (160, 124), (146, 110), r=7), "white", 0.5)
    for x, high in ((26, 26), (62, 34), (104, 24), (144, 32), (176, 22)):
        p.flat(chunk((x - 12, 146), (x + 12, 146), (x, 146 + high), r=4), "sky")


sprite(ATLAS, "Ice", 204, 186, ice, pivot=(0.5, 0.16), outline=4)


def piranhas(p):
    p.flat(oval(92, 84, 82, 40), "earth.light")
    p.flat(oval(92, 84, 74, 34), "water.shade")
    p.flat(oval(92, 90, 68, 27), "water")
    for x, y, turn in ((26, 18, -30), (84, 24, 16)):
        p.place(props.fish, x, y, 0.56, turn=turn, tint="red")
    p.stroke("M40 96q16-7 32 0t32 0t32 0", "white", 4, 0.8)


stand("Piranhas", 184, 136, piranhas, 92)


# Wonders


def geyser(stage):
    """A stone on its mouth; open and steaming; a fountain as high as a hut."""
    def draw(p):
        cx, foot = 100, 256
        p.shadow(cx, foot, 88, 22)
        if stage == 2:
            p.flat(blob((cx - 18, 166), (cx - 24, 100), (cx - 62, 74), (cx - 74, 44), (cx - 44, 22), (cx, 8), (cx + 44, 22),
                        (cx + 74, 44), (cx + 62, 74), (cx + 24, 100), (cx + 18, 166)), "water")
            p.flat(blob((cx - 12, 166), (cx - 15, 90), (cx - 48, 62), (cx - 50, 42), (cx - 20, 28), (cx, 20), (cx + 30, 30),
                        (cx + 46, 48), (cx + 14, 90), (cx + 11, 166)), "water.light")
            p.flat(blob((cx - 5, 160), (cx - 8, 84), (cx - 18, 50), (cx, 34), (cx + 18, 50), (cx + 7, 84), (cx + 5, 160)),
                   "white", 0.95)
            for x, y, r in ((18, 78, 7), (180, 84, 8), (32, 106, 5), (168, 112, 5), (8, 50, 5)):
                p.flat(oval(x, y, r, r * 1.25), "water.light")
        elif stage == 1:
            for x, y, r in ((cx - 10, 146, 15), (cx + 12, 122, 12), (cx - 2, 100, 8)):
                p.flat(oval(x, y, r), "white", 0.6)
        p.figure()
        p.solid(blob((14, 252), (40, 210), (64, 172), (136, 172), (160, 210), (186, 252), (150, 266), (50, 266),
                     tension=0.85), "cliff", shade=12)
        p.solid(oval(cx, 176, 40, 14), "water" if stage else "night", line=3, rim=0, shade=0)
        p.stroke("M52 218q12 8 8 24M140 210q-10 10-4 26", "cliff.shade", 4)
        for x, y, r in ((34, 254, 16), (66, 262, 13), (134, 262, 14), (168, 254, 15)):
            p.solid(oval(x, y, r, r * 0.8), "stone", line=2, shade=4)
        if stage == 0:
            p.solid(chunk((54, 138), (112, 126), (148, 162), (128, 194), (66, 192), r=14), "stone", line=2.5, shade=11)
            rocks.crack(p, 104, 146, 40, 0, "stone.shade", 4)
    return draw


for number, name in enumerate(("Blocked", "", "Spouting")):
    stand(f"Geyser{name}", 200, 286, geyser(number), 256)


def portal(lit):
    """A ring of stones; what is in it swirls when somebody passes."""
    def draw(p):
        p.shadow(106, 196, 92, 20)
        if lit:
            p.flat(oval(106, 112, 62, 74), "violet")
            p.flat(oval(106, 112, 46, 56), "violet.light")
            p.stroke("M106 112a12 14 0 0 1 24 0a26 32 0 0 1-52 0a38 46 0 0 1 74-12", "white", 7, 0.8)
        else:
            p.flat(oval(106, 112, 62, 74), "night")
        p.figure()
        for i in range(11):
            a = math.radians(112 + i * 31.6)
            x, y, r = 106 + math.cos(a) * 70, 112 + math.sin(a) * 82, 23 if i % 2 else 20
            p.solid(chunk((x - r, y - r * 0.6), (x, y - r), (x + r, y - r * 0.5), (x + r * 0.9, y + r * 0.7),
                          (x - r * 0.8, y + r * 0.8), r=10), "stone",
                    line=2.5, shade=6)
        p.solid(chunk((90, 18), (122, 18), (106, 44), r=5), "violet", line=2.5)
    return draw


stand("Portal", 212, 220, portal(False), 194)
stand("PortalLit", 212, 220, portal(True), 194)
stand("TotemAsleep", 156, 274, lambda p: p.place(totem, 10, 10, tint="stone"), 246)


def treasure(p):
    p.shadow(80, 126, 70, 17)
    p.place(props.chest, 16, 6, 1.0)


stand("Treasure", 160, 148, treasure, 122)


def sleeper(awake):
    """The hungry dinosaur, dreaming of dinner; up and cross when it smells some."""
    def draw(p):
        p.shadow(96, 162, 84, 20)
        p.figure()
        p.solid(blob((64, 112), (110, 90), (160, 108), (176, 146), (150, 166), (70, 166)), "teal", shade=10)
        for x, y in ((98, 86), (128, 84), (154, 100)):
            p.solid(chunk((x - 13, y + 13), (x, y - 12), (x + 13, y + 14), r=4), "orange", line=2, shade=3)
        if awake:
            p.place(functools.partial(props.dinosaur_head, mouth="sad"), 4, 14, 0.98)
            p.place(props.exclamation, 130, 2, 0.5, tint={"red": "red"})
            return
        p.solid(blob((12, 144), (22, 116), (54, 104), (88, 116), (96, 146), (74, 167), (30, 167)), "teal", line=2.5, shade=9)
        p.flat(blob((15, 152), (30, 140), (60, 142), (76, 158), (64, 165), (32, 165)), "teal.light")
        p.stroke("M34 128q8 7 16 0M60 128q8 7 16 0M28 156q18 6 34-2", "ink", 4)
        p.flat(oval(24, 146, 2.5, 3), "teal.shade")
        for x, y, k in ((88, 76, 9), (68, 50, 13)):
            p.stroke(f"M{x} {y}h{k}l{-k} {k}h{k}", "white", 5)
    return draw


stand("Sleeper", 192, 188, sleeper(False), 160, tint=props.HUNGRY)
stand("SleeperAwake", 192, 188, sleeper(True), 160, tint=props.HUNGRY)


# Signs on objects


def sign_board(sign, tone, tint=None):
    def draw(p):
        p.figure()
        p.solid(chunk((46, 84), (66, 84), (62, 128), (50, 128), r=4), "wood")
        p.solid(chunk((10, 12), (102, 8), (104, 88), (8, 90), r=15), tone, line=2.5, shade=8)
        p.place(sign, 21, 13, 0.55, tint=tint)
    return draw


def up_arrow(p):
    p.place(props.arrow, turn=-90)


for name, sign in (("Build", props.hammer), ("Upgrade", up_arrow)):
    stand(f"Sign{name}", 114, 144, sign_board(sign, "straw"), 126)
    stand(f"Sign{name}Off", 114, 144, sign_board(sign, "stone", "slate"), 126)


def counter_stone(lit):
    def draw(p):
        p.figure(3)
        p.solid(oval(20, 19, 13, 12), "sun" if lit else "slate", shade=4)
    return draw


sprite(ATLAS, "CountOn", 40, 40, counter_stone(True), outline=3)
sprite(ATLAS, "CountOff", 40, 40, counter_stone(False), outline=3)
sprite(ATLAS, "PathDot", 32, 24, lambda p: p.flat(oval(16, 12, 13, 9), "white", 0.9))
sprite(ATLAS, "MarkerFailed", 96, 96, lambda p: p.place(props.cross, 10, 9, 0.6), outline=4)


# The traveller in the sky


def pterodactyl(up):
    def draw(p):
        p.figure()
        tip = (10, 10) if up else (8, 126)
        knee = (60, 14) if up else (58, 104)
        p.solid(chunk((104, 62, 4), (*knee, 12), (*tip, 5), (44, 58 if up else 88, 10), (84, 86 if up else 84, 8)),
                "orange", shade=7)
        p.solid(chunk((132, 62, 4), (236 - knee[0], knee[1], 12), (236 - tip[0], tip[1], 5),
                      (192, 58 if up else 88, 10), (152, 86 if up else 84, 8)), "orange", shade=7)
        p.solid(blob((118, 44), (136, 62), (132, 92), (118, 110), (104, 92), (100, 62)), "orange", line=2.5, shade=7)
        p.solid(chunk((112, 34), (104, 6), (130, 26), r=5), "red", line=2)
        p.solid(oval(118, 42, 18, 16), "orange", line=2.5)
        p.solid(chunk((104, 48), (132, 48), (118, 80), r=4), "sun", line=2, shade=4)
        props.face_eye(p, 110, 38, 5, 0)
        props.face_eye(p, 126, 38, 5, 0)
    return draw


sprite("Environment", "Pterodactyl1", 236, 140, pterodactyl(True), outline=4)
sprite("Environment", "Pterodactyl2", 236, 140, pterodactyl(False), outline=4)

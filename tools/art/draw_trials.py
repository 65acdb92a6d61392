"""Obstacles, riddles and surprises on the map, and what flies when they are worked on."""

import math

import plants
import props
from draw_objects import ATLAS, stall, stand
from kit import blob, box, chunk, oval, sprite


# In the way


def trunk(stage):
    """A fallen tree: whole, sawn through."""
    def draw(p):
        p.shadow(130, 114, 112, 20)
        p.figure()
        p.rope("M150 50L176 14", "bark", 17)
        if stage == 0:
            p.rope("M92 52L72 20", "bark", 15)
            plants.clump(p, 212, 50, 38, "heath")
            plants.clump(p, 226, 92, 30, "heath", turn=30)
        spans = ((16, 206),) if stage == 0 else ((10, 92), (142, 96))
        for x, wide in spans:
            p.solid(box(x, 46, wide, 66, 30), "bark", line=2.5, shade=13, rim=5)
            p.solid(oval(x + 27, 79, 23, 30), "straw", line=2.5)
            p.stroke(f"M{x + 27} 66q-12 6-6 19q11 9 16-5", "straw.shade", 4.5)
        if stage == 0:
            p.stroke("M84 68h44M108 92h58M150 72h30", "bark.shade", 5)
    return draw


for number, name in enumerate(("Full", "Half")):
    stand(f"Trunk{name}", 262, 146, trunk(number), 112)


def thorns(stage):
    """Vines with teeth that grow over a path."""
    def draw(p):
        p.shadow(110, 150, 92, 20)
        p.figure()
        vines = ("M20 148Q14 40 84 44Q150 48 140 148", "M80 148Q76 18 150 30Q210 44 198 148", "M44 148Q70 74 130 84Q172 92 176 148")
        spikes = ((28, 80), (58, 44), (104, 46), (140, 90), (128, 28), (176, 42), (200, 92), (82, 92), (150, 100))
        if stage:
            vines = ("M28 148Q24 106 44 96", "M112 148Q112 120 130 112", "M188 148Q196 110 180 98")
            spikes = ((30, 116), (118, 128), (192, 118))
        for x, y in spikes:
            for side in (-1, 1):
                p.solid(chunk((x - 8, y - 7, 2), (x + side * 22, y - 15, 2), (x + 7, y + 8, 2), r=2), "rose", shade=3)
        for vine in vines:
            p.rope(vine, "violet", 18)
        if stage == 0:
            for x, y in ((60, 112), (152, 62), (104, 62)):
                plants.flower(p, x, y, 15, "red")
    return draw


for number, name in enumerate(("Full", "Half")):
    stand(f"Thorns{name}", 222, 174, thorns(number), 148)


def toothy(stage):
    """A plant that snaps at whoever comes near: open, snapping, asleep."""
    def draw(p):
        p.shadow(100, 204, 60, 16)
        p.figure()
        if stage == "Asleep":
            p.rope("M98 202Q92 150 128 140Q152 138 154 160", "leaf", 15)
            p.solid(blob((126, 152), (150, 142), (180, 156), (184, 184), (158, 200), (130, 186)), "plum", line=2.5, shade=9)
            p.stroke("M134 178q20 10 42-4", "ink", 5)
        else:
            p.rope("M98 202Q70 160 96 116", "leaf", 17)
            if stage == "Open":
                p.solid(blob((40, 92), (28, 44), (64, 8), (90, 30), (84, 84), (66, 110)), "berry", line=2.5, shade=10)
                p.solid(blob((76, 110), (100, 70), (146, 44), (182, 62), (172, 104), (124, 130)), "berry", line=2.5, shade=10)
                p.flat(blob((58, 92), (62, 48), (78, 36), (78, 84), (72, 102)), "berry.shade")
                p.flat(blob((88, 104), (112, 78), (150, 60), (158, 70), (126, 94)), "berry.shade")
                for x, y, u, v in ((80, 34, 22, 10), (86, 56, 22, 6), (88, 78, 18, 4), (112, 72, -2, -22), (132, 58, -4, -21),
                                   (152, 48, -6, -20)):
                    side = (0, 11) if abs(u) > abs(v) else (15, 0)
                    p.solid(chunk((x, y, 2), (x + side[0], y + side[1], 2), (x + u + side[0] / 2, y + v + side[1] / 2, 2)),
                            "white_petal", line=1.5, shade=2)
            else:
                p.solid(blob((40, 74), (66, 28), (122, 22), (164, 52), (160, 96), (116, 124), (64, 116)), "berry", line=2.5,
                        shade=12)
                p.stroke("M46 84L62 72L76 88L92 74L108 90L124 74L140 86L160 70", "ink", 11)
                p.stroke("M46 84L62 72L76 88L92 74L108 90L124 74L140 86L160 70", "white", 5.5)
            for x, y in ((52, 62), (44, 40)) if stage == "Open" else ((78, 48), (126, 44), (104, 58)):
                p.flat(oval(x, y, 6.5, 5.5), "berry.light")
        for angle in (-168, -12, -140, -40):
            plants.frond(p, 98, 194, angle, 56, "leaf")
    return draw


for stage in ("Open", "Shut", "Asleep"):
    stand(f"ToothyPlant{stage}", 204, 230, toothy(stage), 202)


# Riddles


def held_plate(pressed):
    """Stays down only while somebody stands on it: a footprint on wood."""
    def draw(p):
        p.figure()
        p.solid(box(8, 46, 156, 62, 18), "bark", shade=8)
        low = 22 if pressed else 0
        if not pressed:
            for x in (32, 66, 100, 134):
                p.stroke(f"M{x - 8} 78l14-9-14-9 14-9", "stone", 6)
        p.solid(box(14, 14 + low + (16 if pressed else 0), 144, 46, 16), "lime", line=2.5, shade=9)
        p.place(props.footprint, 62, 12 + low + (14 if pressed else 0), 0.36)
    return draw


stand("PlateHold", 172, 124, held_plate(False), 80)
stand("PlateHoldPressed", 172, 124, held_plate(True), 80)


# The generous


def cauldron(p):
    """The clan's soup, boiling over."""
    p.shadow(104, 190, 86, 20)
    p.figure()
    for turn in (12, -12):
        p.solid(box(40, 170, 130, 20, 9), "wood", line=2, turn=f"rotate({turn} 104 180)")
    p.place(props.flame, 46, 112, 0.5)
    p.place(props.flame, 100, 112, 0.5)
    p.figure()
    for x, y, r in ((64, 78, 22), (104, 60, 28), (146, 78, 21)):
        p.solid(oval(x, y, r, r * 0.9), "lime", line=2, shade=5)
        p.glint(x - r * 0.3, y - r * 0.35, r * 0.28, r * 0.18)
    p.solid(blob((32, 96), (176, 96), (186, 140), (156, 178), (52, 178), (22, 140)), "slate", line=2.5, shade=14, rim=6)
    p.solid(box(18, 82, 172, 26, 13), "slate", line=2.5, shade=6)
    p.solid(oval(104, 91, 68, 7), "lime", rim=0, shade=0)
    for x, y in ((80, 18), (128, 8)):
        p.stroke(f"M{x} {y + 26}q-12-10 0-18t0-16", "white", 8, 0.8)


def shrine(full):
    """Keeps what the clan is looking for, in the light."""
    def draw(p):
        p.shadow(108, 210, 90, 20)
        if full:
            p.wash(oval(108, 74, 96, 84), "gold")
        p.figure()
        for i, (half, y) in enumerate(((92, 178), (68, 148), (44, 118))):
            p.solid(chunk((108 - half + 6, y), (108 + half - 6, y), (108 + half, y + 34), (108 - half, y + 34), r=8), "stone",
                    line=2.5, shade=8)
        p.solid(chunk((96, 154), (120, 154), (108, 174), r=4), "gem", line=2)
        if full:
            p.place(props.egg, 64, 20, 0.7, tint="sun")
        else:
            p.solid(oval(108, 121, 26, 8), "night", rim=0, shade=0)
    return draw


stand("Shrine", 216, 236, shrine(True), 206)
stand("ShrineEmpty", 216, 236, shrine(False), 206)


def closed_stall(p):
    """The trader has sold all there was."""
    stall(p)
    p.figure()
    p.solid(chunk((32, 72), (224, 72), (226, 152), (30, 152), r=8), "wood", shade=8, line=2.5)
    p.stroke("M40 98h176M40 126h176", "wood.shade", 5)
    p.place(props.cross, 92, 66, 0.58)


stand("StallClosed", 256, 248, closed_stall, 218)


def trade_sign(sold):
    def draw(p):
        p.figure()
        p.solid(chunk((46, 90), (66, 90), (62, 128), (50, 128), r=4), "wood")
        p.solid(chunk((8, 16), (104, 12), (106, 92), (6, 94), r=15), "stone" if sold else "cream", line=2.5, shade=8)
        if sold:
            p.place(props.cross, 24, 20, 0.52)
    return draw


stand("SignTrade", 114, 144, trade_sign(False), 126)
stand("SignTradeSold", 114, 144, trade_sign(True), 126)


def raft(p):
    """Moored on one side, then on the other."""
    p.flat(oval(116, 104, 108, 30), "water.light", 0.6)
    p.figure()
    for i in range(5):
        p.solid(box(20 + (i * 7 % 10), 30 + i * 17, 186, 23, 11), "wood", line=2, shade=6)
    for x in (52, 162):
        p.solid(box(x, 26, 15, 98, 6), "straw", line=2)
    p.rope("M196 78V6", "bark", 10)
    p.solid(chunk((154, 8), (192, 4), (194, 34), (156, 38), r=6), "blue", line=2)


stand("Raft", 230, 146, raft, 78)


# Water and sky


def piranha_hole(plugged):
    def draw(p):
        p.flat(oval(92, 84, 82, 40), "earth.light")
        p.flat(oval(92, 84, 74, 34), "water.shade")
        p.flat(oval(92, 90, 68, 27), "water")
        if plugged:
            p.figure()
            p.solid(chunk((34, 62), (78, 34), (136, 40), (156, 78), (132, 106), (52, 106), r=18), "stone", shade=11)
            return
        p.figure(3)
        for x in (56, 116):
            p.solid(chunk((x - 15, 96, 3), (x + 5, 62, 4), (x + 13, 96, 3)), "red", shade=5)
            p.stroke(f"M{x - 26} 98q12-7 26 0t26 0", "white", 4)
    return draw


stand("PiranhaHole", 184, 136, piranha_hole(False), 92)
stand("PiranhaHolePlugged", 184, 136, piranha_hole(True), 92)


def falling_meteor(p):
    for grow, tone in ((0, "red"), (11, "orange"), (23, "sun")):
        p.flat(chunk((178 - grow, 14 + grow, 6), (120, 18 + grow * 1.6, 8), (22 + grow, 104, 20), (24 + grow, 162 - grow, 30),
                     (84, 182 - grow, 30), (138 - grow, 134, 20), (164 - grow, 84, 8)), tone)
    p.figure()
    p.solid(chunk((42, 92), (92, 88), (118, 124), (104, 168), (54, 176), (26, 136), r=18), "slate", shade=12, rim=5)
    for x, y, r in ((56, 122, 11), (86, 146, 12), (84, 112, 7)):
        p.flat(oval(x, y, r, r * 0.86), "slate.shade")
        p.flat(oval(x + 1, y + 2, r * 0.66, r * 0.55), "orange")


sprite(ATLAS, "MeteorFalling", 190, 200, falling_meteor, outline=4)


def rain_cloud(raining):
    """The geyser's cloud, a worker like any other."""
    def draw(p):
        if raining:
            for x, y in ((42, 136), (78, 150), (114, 138), (150, 148), (60, 176), (98, 184), (134, 174)):
                p.figure(2.5)
                p.solid(f"M{x} {y - 15}Q{x + 12} {y + 4} {x} {y + 9}Q{x - 12} {y + 4} {x} {y - 15}Z", "water", shade=3)
        p.figure()
        p.solid(blob((14, 96), (18, 62), (50, 50), (66, 18), (112, 12), (136, 42), (172, 54), (182, 92), (154, 118), (96, 112),
                     (44, 120)), "sky", shade=12, rim=6)
        props.face_eye(p, 78, 72, 10)
        props.face_eye(p, 116, 72, 10)
        p.flat(oval(56, 90, 9, 5), "rose").flat(oval(138, 90, 9, 5), "rose")
        p.stroke("M84 92q13 12 26 0", "ink", 5)
    return draw


sprite(ATLAS, "RainCloud", 196, 200, rain_cloud(False), outline=4)
sprite(ATLAS, "RainCloudRaining", 196, 200, rain_cloud(True), outline=4)
sprite("Environment", "Bubble", 40, 40, lambda p: p.flat(oval(20, 20, 16), "water.light", 0.45)
       .stroke(oval(20, 20, 15), "white", 3, 0.8).glint(14, 13, 5, 3))
sprite("Environment", "FishShadow", 90, 44, lambda p: p.flat(
    blob((6, 22), (26, 8), (52, 12), (64, 20), (84, 6), (80, 22), (84, 38), (64, 26), (52, 34), (26, 36)), "water.shade", 0.7))


def fog(p):
    for x, y, r, alpha in ((90, 104, 84, 0.5), (200, 84, 96, 0.5), (320, 104, 88, 0.5), (260, 124, 80, 0.35), (140, 124, 78, 0.35)):
        p.wash(oval(x, y, r, r * 0.72), "haze")


sprite("Environment", "Fog", 410, 200, fog)


# Who is at home: a row of heads before a hut


for name, head in (("Worker", props.worker_head), ("Dinosaur", props.dinosaur_head)):
    for state, tint in (("On", None), ("Off", "slate")):
        sprite(ATLAS, f"Count{name}{state}", 64, 64, lambda p, head=head, tint=tint: p.place(head, 6, 5, 0.4, tint=tint), outline=3)


# What flies under a blow: pieces of what it meets


def chip(name, wide, high, draw):
    sprite(ATLAS, name, wide, high, draw, outline=2.5)


chip("ChipWood", 40, 26, lambda p: p.figure().solid(chunk((5, 10, 2), (30, 4, 3), (35, 12, 2), (12, 20, 3)), "straw", shade=4))
chip("ChipStone", 34, 32, lambda p: p.figure().solid(chunk((5, 12), (16, 4), (28, 10), (27, 24), (10, 25), r=4), "stone", shade=5))
chip("ChipBone", 38, 26, lambda p: p.figure().solid(chunk((5, 6, 3), (24, 4, 4), (33, 14, 2), (20, 20, 3), (8, 18, 3)), "bone",
                                                   shade=4))
chip("ChipLeaf", 38, 28, lambda p: p.figure().solid(blob((5, 20), (10, 7), (32, 4), (27, 18), (14, 23)), "leaf", shade=4)
     .stroke("M9 19L24 9", "leaf.shade", 2.5))
chip("ChipIce", 32, 34, lambda p: p.figure().solid(chunk((6, 14, 2), (16, 4, 2), (27, 16, 2), (15, 28, 2)), "sky", shade=4))
chip("ChipEarth", 30, 28, lambda p: p.figure().solid(oval(15, 13, 10, 9), "earth", shade=4))
chip("ChipFood", 30, 30, lambda p: p.figure().solid(oval(15, 14, 10), "berry", shade=4).glint(11, 10, 3, 2))
chip("ChipWater", 28, 36, lambda p: p.figure().solid("M14 4Q26 20 14 29Q2 20 14 4Z", "water", shade=4))


def burst(p):
    """The flash of a blow that struck."""
    points = []
    for i in range(16):
        a, reach = i * math.pi / 8, (58 if i % 4 == 0 else 46) if i % 2 == 0 else 24
        points.append((64 + math.cos(a) * reach, 64 + math.sin(a) * reach))
    p.flat(chunk(*points, r=3), "sun")
    p.flat(chunk(*((64 + (x - 64) * 0.62, 64 + (y - 64) * 0.62) for x, y in points), r=2), "white")


sprite(ATLAS, "Burst", 128, 128, burst)


def marker(p):
    """Somebody is on the way here."""
    p.figure()
    p.solid("M48 108Q14 66 14 44A34 34 0 0 1 82 44Q82 66 48 108Z", "lime", shade=9)
    p.solid(oval(48, 44, 20), "white_petal", line=2.5, shade=0)
    p.flat(chunk((37, 44), (45, 52), (60, 35), (64, 40), (46, 60), (33, 49), r=2), "lime.shade")


sprite(ATLAS, "Marker", 96, 118, marker, pivot=(0.5, 0.08), outline=4)


def aura(p):
    """Rays of light from the ground around what a bonus can help."""
    p.wash(oval(128, 150, 124, 62), "gold")
    for i in range(9):
        x, high = 30 + i * 24.5, 66 + (i * 37 % 50)
        p.flat(chunk((x - 7, 150, 2), (x + (x - 128) * 0.18, 150 - high, 2), (x + 7, 150, 2)), "sun.light", 0.5)


sprite(ATLAS, "Aura", 256, 220, aura, pivot=(0.5, 0.32))


def badge(shape):
    """Which plate opens which door, for those who don't tell the colours apart."""
    def draw(p):
        p.figure()
        p.solid(shape, "cream", shade=5)
    return draw


for name, shape in (("Round", oval(40, 40, 25)), ("Square", box(16, 16, 48, 48, 8)), ("Peak", chunk((40, 10), (70, 64), (10, 64), r=9))):
    sprite(ATLAS, f"Badge{name}", 80, 80, badge(shape))

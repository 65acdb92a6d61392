"""Objects: what the clan works on, in every stage. 100 pixels are one unit of the world."""

import functools

import plants
import props
import rocks
from kit import blob, box, chunk, oval, sprite

ATLAS = "Objects"


def stand(name, width, height, draw, foot, tint=None):
    """An object on the ground; its pivot is the middle of where it touches it."""
    sprite(ATLAS, name, width, height, draw, pivot=(0.5, round(1 - foot / height, 3)), outline=4, tint=tint)


def shifted(draw, x, y):
    return lambda p: p.place(draw, x, y)


# Huts


def thatch(p, cx, top, wide, high, tone="thatch"):
    """A roof of straw in two layers, with a ragged hem."""
    half = wide / 2

    def layer(y, reach, deep, peak):
        hem, count = [], max(5, round(reach / 15))
        for i in range(count * 2 + 1):
            x = cx + reach - i * reach / count
            bow = (1 - ((x - cx) / reach) ** 2) * deep * 0.34
            hem.append((x, y + deep * 0.62 + bow + (9 if i % 2 else -3)))
        return blob((cx - peak, y - deep * 0.42), (cx + peak, y - deep * 0.42), (cx + reach * 0.66, y + deep * 0.1),
                    *hem,
                    (cx - reach * 0.66, y + deep * 0.1), tension=0.85)

    lower, upper = layer(top + high * 0.62, half, high * 0.52, half * 0.36), layer(top + high * 0.3, half * 0.66,
                                                                                   high * 0.5, 14)
    p.solid(lower, tone, line=2.5, shade=13, rim=5)
    for k in (-0.62, -0.3, 0.02, 0.34, 0.64):
        p.stroke(f"M{cx + half * k:.1f} {top + high * 0.78:.1f}l{half * k * 0.12:.1f} {high * 0.1:.1f}",
                 f"{tone}.shade", 5)
    p.solid(upper, tone, line=2.5, shade=12, rim=5)
    for k in (-0.34, -0.06, 0.24):
        p.stroke(f"M{cx + half * k:.1f} {top + high * 0.36:.1f}l{half * k * 0.2:.1f} {high * 0.13:.1f}",
                 f"{tone}.shade", 5)


def doorway(p, x, foot, wide, high, curtain="red"):
    p.solid(f"M{x - wide / 2} {foot}V{foot - high * 0.6}Q{x - wide / 2} {foot - high} {x} {foot - high}"
            f"Q{x + wide / 2} {foot - high} {x + wide / 2} {foot - high * 0.6}V{foot}Z", "night", rim=0, line=2.5)
    if curtain:
        p.solid(f"M{x - wide / 2} {foot - 4}V{foot - high * 0.6}Q{x - wide / 2} {foot - high} {x} {foot - high}"
                f"Q{x + 2} {foot - high * 0.5} {x - wide * 0.24} {foot - 6}Z", curtain, line=2, shade=4)


def hut(p, wide=1.0, walls="hide", curtain="red", trophy=True):
    """Home of workers: hides over poles, a straw roof, bones at the door."""
    cx, foot = p.width / 2, p.height - 30
    half = 84 * wide
    p.shadow(cx + 10, foot + 1, half * 1.42, 30)
    p.figure()
    p.solid(chunk((cx - half * 0.9, foot - 104), (cx + half * 0.9, foot - 104), (cx + half, foot - 6),
                  (cx + half * 0.5, foot + 6),
                  (cx - half * 0.5, foot + 6), (cx - half, foot - 6), r=18), walls, shade=12)
    for k, y in ((-0.66, 60), (0.66, 66)):
        p.solid(oval(cx + half * k, foot - y + 18, 13, 10), f"{walls}.shade", form=False)
    p.stroke(f"M{cx - half * 0.56:.1f} {foot - 96}l-4 92M{cx + half * 0.56:.1f} {foot - 96}l4 92", f"{walls}.shade", 4)
    doorway(p, cx, foot + 5, 62, 84, curtain)
    for side in (-1, 1):
        x = cx + side * 41
        p.solid(blob((x - 6, foot + 8), (x + 7, foot + 8), (x + 8 + side * 2, foot - 40), (x - side * 12, foot - 84),
                     (x - 5 + side * 4, foot - 42)), "bone", line=2)
    for x, r in ((-0.98, 15), (-0.72, 12), (0.98, 15), (0.74, 12)):
        p.solid(chunk((cx + half * x - r, foot - r * 0.6), (cx + half * x + r * 0.5, foot - r * 0.9),
                      (cx + half * x + r, foot + 8),
                      (cx + half * x - r, foot + 9), r=6), "stone", line=2, shade=4)
    thatch(p, cx, foot - 222, half * 2.62, 150)
    p.solid(chunk((cx - 24, foot - 243), (cx - 14, foot - 247), (cx + 18, foot - 196), (cx + 8, foot - 192), r=4),
            "wood", line=2)
    p.solid(chunk((cx + 24, foot - 243), (cx + 14, foot - 247), (cx - 18, foot - 196), (cx - 8, foot - 192), r=4),
            "wood", line=2)
    p.solid(box(cx - 15, foot - 212, 30, 12, 6), "red", line=2)
    if trophy:
        p.solid(blob((cx - 17, foot - 122), (cx, foot - 130), (cx + 17, foot - 122), (cx + 13, foot - 100),
                     (cx, foot - 92),
                     (cx - 13, foot - 100)), "bone", line=2)
        p.solid(blob((cx - 15, foot - 120), (cx - 36, foot - 128), (cx - 42, foot - 146), (cx - 28, foot - 138)),
                "bone", line=2)
        p.solid(blob((cx + 15, foot - 120), (cx + 36, foot - 128), (cx + 42, foot - 146), (cx + 28, foot - 138)),
                "bone", line=2)
        p.flat(oval(cx - 7, foot - 114, 4), "ink")
        p.flat(oval(cx + 7, foot - 114, 4), "ink")


def big_hut(p):
    """The same hut, grown: on a terrace of stone, with tusks and a flag."""
    cx, foot = 155, 308
    p.shadow(cx + 10, foot + 2, 150, 28)
    p.figure()
    p.rope(f"M{cx + 122} {foot - 40}V20", "wood", 10)
    p.solid(chunk((cx + 78, 30), (cx + 118, 18), (cx + 118, 62), r=4), "red", line=2)
    for x, wide in ((cx - 142, 76), (cx - 72, 70), (cx + 2, 66), (cx + 68, 74)):
        p.solid(chunk((x + 4, foot - 48), (x + wide - 3, foot - 50), (x + wide, foot + 4), (x, foot + 6), r=10), "stone",
                line=2.5, shade=8)
    p.place(lambda p: hut(p, 1.16, "hide", "blue"), 0, 4, size=(310, 290))
    p.figure()
    for i, half in enumerate((34, 42)):
        p.solid(box(cx - half, foot - 34 + i * 18, half * 2, 22, 7), "stone", line=2.5, shade=5)


def building_site(p):
    """Poles and planks: a hut that is being built."""
    cx, foot = p.width / 2, p.height - 30
    p.shadow(cx + 6, foot + 2, 112, 26)
    p.figure()
    for x, top, lean in ((-84, 96, 12), (84, 96, -12), (-34, 124, 10), (34, 124, -10)):
        p.rope(f"M{cx + x} {foot}L{cx + x + lean} {foot - top}", "wood", 13)
    p.solid(box(cx - 96, foot - 88, 192, 15, 7), "wood", line=2)
    p.solid(box(cx - 72, foot - 128, 144, 15, 7), "wood", line=2)
    for x in (-78, 66, -32, 22):
        p.solid(box(cx + x, foot - 94 if abs(x) > 50 else foot - 134, 13, 25, 5), "red", line=1.5)
    p.solid(chunk((cx - 98, foot - 44), (cx - 18, foot - 44), (cx - 12, foot + 4), (cx - 104, foot + 4), r=8), "hide",
            line=2)
    p.solid(box(cx + 14, foot - 18, 86, 19, 9), "wood", line=2)
    p.solid(box(cx + 26, foot - 36, 70, 19, 9), "wood", line=2)


def ruin(p):
    """A hut that a storm went through."""
    cx, foot = p.width / 2, p.height - 30
    p.shadow(cx + 6, foot + 2, 112, 26)
    p.figure()
    p.rope(f"M{cx - 40} {foot - 30}L{cx + 20} {foot - 126}", "wood", 12)
    p.rope(f"M{cx + 58} {foot - 30}L{cx + 4} {foot - 112}", "wood", 12)
    p.solid(chunk((cx - 92, foot - 62, 6), (cx - 58, foot - 84, 6), (cx - 40, foot - 52, 6), (cx - 8, foot - 74, 6),
                  (cx + 14, foot - 40, 6),
                  (cx + 50, foot - 66, 6), (cx + 88, foot - 44, 8), (cx + 96, foot), (cx - 96, foot), r=12), "hide",
                  shade=11)
    doorway(p, cx - 4, foot + 2, 52, 36, None)
    p.solid(blob((cx - 116, foot + 4), (cx - 104, foot - 34), (cx - 66, foot - 44), (cx - 40, foot - 14),
                 (cx - 50, foot + 8),
                 (cx - 64, foot), (cx - 78, foot + 9), (cx - 92, foot + 1)), "straw", line=2.5, shade=8)
    p.solid(blob((cx + 40, foot + 6), (cx + 54, foot - 20), (cx + 96, foot - 26), (cx + 118, foot + 2),
                 (cx + 98, foot + 10),
                 (cx + 82, foot + 2), (cx + 64, foot + 11)), "straw", line=2.5, shade=8)


stand("Hut", 270, 290, hut, 260)
stand("HutBig", 310, 340, big_hut, 308)
stand("HutSite", 270, 190, building_site, 160)
stand("HutRuin", 270, 190, ruin, 160)


def nest(p):
    """Where the tame dinosaur sleeps: an arch of rock with straw before it."""
    cx, foot = p.width / 2, p.height - 34
    p.shadow(cx + 8, foot + 4, 126, 30)
    p.figure()
    p.solid(chunk((cx - 112, foot - 10), (cx - 102, foot - 92), (cx - 62, foot - 146), (cx + 14, foot - 164),
                  (cx + 80, foot - 138),
                  (cx + 110, foot - 70), (cx + 114, foot - 6), r=24), "stone", shade=14, rim=6)
    p.solid(f"M{cx - 66} {foot}V{foot - 56}Q{cx - 60} {foot - 110} {cx} {foot - 110}Q{cx + 60} {foot - 110} {cx + 66} {foot - 56}V{foot}Z", "night",
            line=3, rim=0, shade=0)
    rocks.crack(p, cx + 84, foot - 96, 34, 1, "stone.shade", 4)
    for i, x in enumerate((-34, -12, 12, 34)):
        p.solid(chunk((cx + x - 10, foot - 108 + abs(x) * 0.2), (cx + x + 10, foot - 108 + abs(x) * 0.2),
                      (cx + x, foot - 82), r=3),
                "bone", line=2, shade=3)
    p.solid(blob((cx - 96, foot + 4), (cx - 78, foot - 14), (cx - 30, foot - 20), (cx + 34, foot - 19),
                 (cx + 82, foot - 12), (cx + 98, foot + 4),
                 (cx + 60, foot + 18), (cx, foot + 12), (cx - 54, foot + 19)), "straw", line=2.5, shade=8)
    p.stroke(f"M{cx - 58} {foot - 2}l26 4M{cx - 8} {foot - 6}l28 3M{cx + 40} {foot + 2}l22-4", "straw.shade", 5)
    p.solid(blob((cx - 70, foot - 128), (cx - 40, foot - 154), (cx + 12, foot - 172), (cx + 48, foot - 158),
                 (cx + 34, foot - 142),
                 (cx + 14, foot - 150), (cx - 6, foot - 136), (cx - 28, foot - 142), (cx - 48, foot - 122)), "grass",
                 line=2.5)


stand("Nest", 270, 230, nest, foot=196)


def cave(p):
    cx, foot = p.width / 2, p.height - 34
    p.shadow(cx + 8, foot + 4, 150, 30)
    p.figure()
    for x, y, w, h in ((-146, 108, 120, 108), (34, 118, 116, 118), (-96, 206, 106, 124), (-6, 212, 108, 126)):
        shape = chunk((cx + x + w * 0.16, foot - y), (cx + x + w * 0.84, foot - y + 6),
                      (cx + x + w, foot - y + h * 0.4),
                      (cx + x + w * 0.96, foot - y + h), (cx + x + 4, foot - y + h), (cx + x, foot - y + h * 0.36),
                      r=20)
        p.solid(shape, "cliff", line=2.5, shade=14, rim=5)
        p.flat(chunk((cx + x + w * 0.2, foot - y + 8), (cx + x + w * 0.56, foot - y + 12),
                     (cx + x + w * 0.4, foot - y + h * 0.46),
                     (cx + x + w * 0.12, foot - y + h * 0.4), r=9), "cliff.light", 0.5, inside=shape)
    p.solid(f"M{cx - 68} {foot}L{cx - 70} {foot - 58}Q{cx - 64} {foot - 122} {cx - 4} {foot - 128}Q{cx + 60} {foot - 124} {cx + 68} {foot - 62}"
            f"L{cx + 66} {foot}Z", "night", line=3.5, rim=0, shade=0)
    for x in (-32, 16):
        p.flat(oval(cx + x, foot - 48, 10, 8, 14 if x < 0 else -14), "sun")
        p.flat(oval(cx + x + 1, foot - 48, 3.5, 6), "ink")
    for x, high in ((-44, 24), (-16, 18), (14, 20), (42, 26)):
        p.solid(chunk((cx + x - 9, foot - 110 + abs(x) * 0.5), (cx + x + 9, foot - 110 + abs(x) * 0.5),
                      (cx + x, foot - 108 + high + abs(x) * 0.5),
                      r=3), "cliff", line=2, shade=3)
    p.solid(blob((cx - 92, foot - 196), (cx - 50, foot - 222), (cx + 20, foot - 226), (cx + 90, foot - 208),
                 (cx + 100, foot - 184), (cx + 76, foot - 178),
                 (cx + 58, foot - 192), (cx + 34, foot - 176), (cx + 8, foot - 190), (cx - 22, foot - 172),
                 (cx - 46, foot - 188),
                 (cx - 74, foot - 174)), "grass", line=2.5, shade=8)


stand("Cave", 340, 282, cave, foot=248)


# What is gathered


def berry(p, x, y, r=14):
    p.solid(oval(x, y, r), "berry", line=1.5, shade=4)
    p.glint(x - r * 0.35, y - r * 0.4, r * 0.3, r * 0.2)


def twigs(p, *lines):
    for line in lines:
        p.rope(line, "bark", 7)


def berry_bush(stage):
    """High and heavy with berries; one side picked bare; low twigs that will sprout again."""
    def draw(p):
        p.shadow(94, 136, 80, 20)
        p.figure()
        if stage == 2:
            twigs(p, "M92 136Q82 104 42 92M92 136Q88 96 70 68M92 136Q98 92 112 64M92 136Q106 106 150 94M92 136Q112 122 158 122M92 136Q70 122 30 122",
                  "M62 104L50 112M78 88L90 76M108 86L98 74M128 102L138 114")
            for x, y, turn in ((42, 90, -40), (70, 64, 10), (112, 60, 20), (152, 92, 50)):
                p.solid(oval(x, y, 8, 5, turn), "foliage", line=1.5, shade=2)
            return
        if stage == 1:
            twigs(p, "M104 130Q124 112 152 104M112 124Q130 96 140 84M120 112Q140 112 166 118")
        else:
            plants.clump(p, 140, 96, 39, "foliage", turn=50)
        plants.clump(p, 46, 98, 38, "foliage")
        plants.clump(p, 92, 58 if stage == 0 else 74, 50 if stage == 0 else 38, "foliage", turn=25)
        plants.clump(p, 90, 108, 34, "foliage", turn=10)
        places = ((20, 82), (52, 74), (84, 54), (38, 112), (72, 100), (104, 84))
        for x, y in places if stage else (*places[:2], (92, 18), (62, 36), (124, 42), (92, 64), (150, 74), (122, 88),
                                          (168, 104), (38, 112), (72, 104), (108, 122), (140, 118)):
            berry(p, x, y)
    return draw


for number, name in enumerate(("Full", "Half", "Empty")):
    stand(f"BerryBush{name}", 188, 160, berry_bush(number), 134)


def felling(stage):
    """The tree for wood: a pale trunk with three crowns, the axe's notch and cut logs at its foot."""
    def draw(p):
        foot = 240
        p.shadow(118, foot, 86 if stage < 2 else 60, 22 if stage < 2 else 16)
        p.figure()
        if stage == 2:
            p.solid(chunk((74, 190, 4), (90, 198, 3), (102, 184, 3), (116, 196, 3), (138, 186, 4), (142, 220),
                          (164, 242, 7), (130, 236, 5), (108, 248, 7), (88, 236, 5), (52, 242, 7), (72, 220)),
                    "hide", shade=8)
            p.solid(oval(107, 199, 30, 13), "straw", line=2.5, shade=3)
            p.stroke("M94 199a14 6 0 1 0 14-6", "straw.shade", 4)
            return
        p.rope("M104 128L46 84", "hide", 22)
        if stage == 0:
            p.rope("M112 120L170 84", "hide", 22)
        else:
            p.solid(chunk((116, 132), (146, 104, 3), (150, 116, 3), (160, 112, 3), (126, 148)), "hide", shade=3)
            p.solid(oval(153, 111, 9, 7, 40), "straw", line=1.5, shade=2)
        p.solid(chunk((84, 100), (128, 100), (134, 196), (160, 242, 8), (128, 236, 5), (108, 248, 7), (88, 236, 5),
                      (52, 242, 8), (78, 196)), "hide", shade=12, rim=6)
        for x, y in ((88, 138), (110, 152), (92, 172), (114, 124)):
            p.stroke(f"M{x} {y}h13", "hide.shade", 4.5)
        p.solid(chunk((138, 176, 4), (98, 190, 3), (138, 210, 4)), "straw", line=2.5, shade=4)
        plants.clump(p, 44, 78, 38, "canopy")
        if stage == 0:
            plants.clump(p, 172, 76, 38, "canopy", turn=40)
        plants.clump(p, 108, 52, 47, "canopy", turn=25)
        p.close()
        for x, y in ((140, 210), (154, 184)) if stage == 0 else ((140, 210), (22, 206), (154, 184), (8, 226)):
            p.place(lambda p: props.log(p.figure()), x, y, 0.6)
    return draw


for number, name in enumerate(("Full", "Half", "Empty")):
    stand(f"WoodTree{name}", 220, 264, felling(number), 240)


def skull(p, x, y, k=1.0):
    p.solid(blob((x - 30 * k, y), (x - 22 * k, y - 24 * k), (x, y - 32 * k), (x + 24 * k, y - 24 * k), (x + 31 * k, y),
                 (x + 18 * k, y + 14 * k), (x + 14 * k, y + 28 * k), (x - 14 * k, y + 28 * k), (x - 18 * k, y + 14 * k)),
            "bone", line=2.5, shade=7)
    p.flat(oval(x - 12 * k, y, 8 * k, 9.5 * k), "ink")
    p.flat(oval(x + 12 * k, y, 8 * k, 9.5 * k), "ink")
    p.stroke(f"M{x - 6 * k} {y + 19 * k}v{7 * k}M{x + k} {y + 20 * k}v{7 * k}M{x + 8 * k} {y + 19 * k}v{6 * k}", "ink", 3)


def bone_pile(stage):
    """Tusks that tower over a heap; a skull on three bones; one bone that nobody wants."""
    def draw(p):
        p.shadow(100, 150, 84, 19)
        p.flat(blob((26, 146), (56, 134), (140, 134), (174, 148), (140, 164), (56, 164)), "earth.shade")
        if stage == 2:
            p.place(props.bone, 70, 124, 0.34, turn=50)
            return
        if stage == 0:
            p.figure()
            p.rope("M44 140Q4 78 52 22", "bone", 17)
            p.rope("M156 140Q196 78 148 22", "bone", 17)
        bones = [(20, 100, 0.54, 30), (112, 98, 0.54, 60), (66, 106, 0.5, 95)]
        if stage == 0:
            bones = [(38, 62, 0.56, 8), (92, 62, 0.56, 86)] + bones
        for x, y, scale, turn in bones:
            p.place(props.bone, x, y, scale, turn=turn)
        p.figure()
        if stage == 0:
            skull(p, 100, 52, 1.15)
        else:
            skull(p, 98, 112, 0.9)
    return draw


for number, name in enumerate(("Full", "Half", "Empty")):
    stand(f"BonePile{name}", 200, 174, bone_pile(number), 148)


def fishing(stage):
    """A place in the water where fish jump, and the quiet after it."""
    def draw(p):
        p.flat(oval(90, 74, 76, 36), "water.light", 0.5)
        p.stroke("M26 78a66 30 0 0 0 128 0", "white", 5, 0.85)
        p.stroke("M44 66a48 22 0 0 1 90-2", "water.light", 5)
        if stage:
            return
        p.place(props.fish, 26, -2, 0.58, turn=-28)
        p.place(props.fish, 84, 26, 0.46, turn=24)
        for x, y in ((40, 66), (132, 60), (94, 86)):
            p.flat(oval(x, y, 5, 6), "white")
    return draw


stand("FishingFull", 180, 124, fishing(0), 76)
stand("FishingEmpty", 180, 124, fishing(1), 76)


# What is in the way


def rock_pile(stage):
    def draw(p):
        p.shadow(108, 136, 92, 22)
        p.figure()
        pile = [(52, 26, 92, 74), (14, 72, 80, 66), (84, 66, 108, 76)] if stage == 0 else [(14, 78, 80, 60),
                                                                                            (92, 72, 96, 68)]
        for x, y, w, h in pile:
            shape = chunk((x + w * 0.2, y), (x + w * 0.76, y + 4), (x + w, y + h * 0.46), (x + w * 0.95, y + h),
                          (x + 4, y + h), (x, y + h * 0.42), r=17)
            p.solid(shape, "stone", line=2.5, shade=12, rim=5)
            p.flat(chunk((x + w * 0.24, y + 7), (x + w * 0.56, y + 9), (x + w * 0.38, y + h * 0.5),
                         (x + w * 0.12, y + h * 0.44), r=7), "stone.light", 0.55,
                   inside=shape)
            if stage or w > 100:
                rocks.crack(p, x + w * 0.62, y + h * 0.24, h * (0.7 if stage else 0.5), x // 60, "ink" if stage else "stone.shade", 4)
    return draw


for number, name in enumerate(("Full", "Half")):
    stand(f"Rocks{name}", 216, 164, rock_pile(number), 136)


def heavy_rocks(stage, tint=None):
    """Work for a dinosaur: darker and taller than what the clan breaks, and its portrait is painted on."""
    def draw(p):
        p.shadow(116, 182, 100, 24)
        p.figure()
        parts = ((20, 112, 76, 72), (142, 120, 72, 64)) if stage == 0 else ((14, 124, 70, 60), (150, 118, 68, 66))
        for x, y, w, h in parts:
            shape = chunk((x + w * 0.2, y), (x + w * 0.76, y + 4), (x + w, y + h * 0.46), (x + w * 0.95, y + h), (x + 4, y + h),
                          (x, y + h * 0.42), r=16)
            p.solid(shape, "slate", line=2.5, shade=11, rim=5)
        block = (chunk((62, 30), (104, 8), (158, 18), (184, 76), (176, 184), (54, 184), (46, 88), r=22) if stage == 0 else
                 chunk((52, 104, 12), (82, 88, 6), (104, 116, 5), (130, 84, 6), (168, 96, 10), (180, 184), (50, 184), r=18))
        p.solid(block, "slate", line=2.5, shade=14, rim=6)
        if stage:
            p.stroke("M92 104l8 20M150 100l-8 20", "ink", 5)
            p.flat(blob((74, 134), (112, 124), (154, 132), (158, 160), (114, 176), (74, 164)), "bone", 0.9)
            p.place(props.dinosaur_head, 84, 122, 0.46, tint=tint)
            return
        p.flat(blob((74, 40), (106, 20), (148, 28), (132, 44), (104, 40), (88, 58)), "slate.light", 0.6, inside=block)
        p.flat(blob((78, 78), (112, 62), (152, 74), (162, 112), (146, 148), (110, 156), (76, 142), (66, 108)), "bone", 0.9)
        p.place(props.dinosaur_head, 74, 66, 0.62, tint=tint)
    return draw


for kind, tint in (("Dinosaur", None), ("Hungry", props.HUNGRY)):
    for number, name in enumerate(("Full", "Half")):
        stand(f"{kind}Rocks{name}", 232, 212, heavy_rocks(number, tint), 182)


def stake(p, x, foot, high, wide=27, lean=0):
    """A sharpened post, tied to its neighbours."""
    p.solid(chunk((x + lean, foot - high + 18, 4), (x + wide / 2 + lean, foot - high, 5),
                  (x + wide + lean, foot - high + 18, 4), (x + wide, foot, 6),
                  (x, foot, 6)), "wood", line=2, shade=7)
    p.stroke(f"M{x + wide * 0.45 + lean * 0.6:.1f} {foot - high * 0.62:.1f}v{high * 0.2:.1f}", "wood.shade", 4)


def gate(stage):
    """The gate over a path: shut, and broken open."""
    def draw(p):
        foot = 156
        p.shadow(122, foot, 112, 18)
        p.figure()
        if stage == 0:
            for i in range(6):
                stake(p, 34 + i * 29, foot - 4, 94 + (i % 2) * 10 + (8 if 0 < i < 5 else 0))
            p.solid(box(30, 74, 184, 16, 7), "bark", line=2)
            p.solid(box(30, 118, 184, 16, 7), "bark", line=2)
            p.solid(blob((100, 78), (122, 66), (144, 78), (140, 104), (122, 116), (104, 104)), "bone", line=2.5)
            p.flat(oval(113, 90, 5.5, 7), "ink")
            p.flat(oval(131, 90, 5.5, 7), "ink")
        else:
            for x, high, lean in ((38, 52, -7), (66, 34, 4), (150, 28, -5), (178, 48, 9)):
                stake(p, x, foot - 4, high, lean=lean)
            p.solid(box(72, foot - 10, 74, 17, 8), "wood", line=2, turn=f"rotate(-9 110 {foot})")
        for x in (8, 208):
            p.solid(chunk((x, 36), (x + 28, 36), (x + 32, foot + 4), (x - 4, foot + 4), r=9), "wood", shade=9, line=2.5)
            p.solid(box(x - 3, 62, 34, 14, 6), "red", line=2)
            p.solid(blob((x + 2, 40), (x - 2, 16), (x + 14, 6), (x + 30, 16), (x + 26, 40)), "bone", line=2.5)
            p.flat(oval(x + 8, 24, 4, 5), "ink")
            p.flat(oval(x + 20, 24, 4, 5), "ink")
    return draw


stand("GateFull", 254, 180, shifted(gate(0), 4, 0), 156)
stand("GateEmpty", 254, 180, shifted(gate(1), 4, 0), 156)


def fence(stage):
    def draw(p):
        foot = 104
        p.shadow(104, foot, 96, 14)
        p.figure()
        if stage == 0:
            for i in range(6):
                stake(p, 14 + i * 31, foot, 68 + (i * 37 % 17), 25, (i * 53 % 7) - 3)
            p.solid(box(8, 62, 190, 13, 6), "straw", line=2)
        else:
            for x, high, lean in ((14, 66, -4), (45, 36, 3), (138, 30, -6), (169, 68, 5)):
                stake(p, x, foot, high, 25, lean)
            p.solid(box(64, foot - 8, 70, 14, 7), "wood", line=2, turn=f"rotate(11 100 {foot})")
    return draw


stand("FenceFull", 208, 126, fence(0), 104)
stand("FenceEmpty", 208, 126, fence(1), 104)


def bridge(stage):
    """A bridge of logs from bank to bank, walked from below to above."""
    def draw(p):
        left, right, top, foot = 34, 166, 34, 304
        if not stage:
            p.flat(box(left + 6, top + 26, right - left, foot - top - 30, 8), "water.shade", 0.55)
        p.figure()
        count = 11
        for i in range(count):
            if stage and 2 < i < 8:
                continue
            y = top + i * (foot - top - 20) / (count - 1)
            wobble = (i * 31 % 9) - 4
            tilt = (i * 17 % 5 - 2) + (9 if stage and i == 8 else -8 if stage and i == 2 else 0)
            p.solid(box(left + wobble, y, right - left, 23, 9), "wood", line=2, shade=6,
                    turn=f"rotate({tilt} 100 {y + 11:.1f})")
            p.stroke(f"M{left + 30 + wobble * 4} {y + 11:.1f}h34", "wood.shade", 3.5)
        if not stage:
            p.rope(f"M{left} 40Q{left - 12} 170 {left} 306", "straw", 8)
            p.rope(f"M{right} 40Q{right + 12} 170 {right} 306", "straw", 8)
        for x in (left, right):
            for y in (top, foot - 4):
                p.solid(chunk((x - 13, y - 28), (x + 13, y - 28), (x + 13, y + 22), (x - 13, y + 22), r=8), "bark",
                        line=2.5, shade=6)
                p.solid(box(x - 15, y - 14, 30, 11, 5), "red", line=1.5)
    return draw


sprite(ATLAS, "BridgeFull", 200, 336, bridge(0), outline=4)
sprite(ATLAS, "BridgeEmpty", 200, 336, bridge(1), outline=4)


# The village


def campfire(stage):
    """Cold, and burning in two pictures that flicker."""
    def draw(p):
        p.shadow(76, 124, 66, 19)
        p.flat(oval(76, 120, 52, 22), "slate")
        for x, y in ((24, 116), (42, 104), (110, 104), (128, 116)):
            p.figure(3)
            p.solid(oval(x, y, 14, 11), "stone", shade=4)
        p.figure()
        p.solid(box(32, 104, 88, 19, 9), "wood", line=2, turn="rotate(14 76 113)")
        p.solid(box(32, 104, 88, 19, 9), "wood", line=2, turn="rotate(-14 76 113)")
        if stage:
            p.place(props.flame, 26 if stage == 1 else 32, 8 if stage == 1 else 20, 0.8 if stage == 1 else 0.7,
                    turn=0 if stage == 1 else 5)
        for x, y in ((38, 132), (64, 140), (92, 140), (116, 131)):
            p.figure(3)
            p.solid(oval(x, y, 15, 11), "stone", shade=4)
    return draw


stand("Campfire", 152, 162, campfire(0), 124)
stand("CampfireLit1", 152, 162, campfire(1), 124)
stand("CampfireLit2", 152, 162, campfire(2), 124)


def beacon(lit):
    """A tower of stones for those at sea: half its height and dark, or done and burning."""
    def draw(p):
        p.shadow(92, 196, 78, 20)
        if lit:
            p.wash(oval(90, 46, 88, 80), "gold")
        p.figure()
        rows = ((176, 62), (148, 56), (120, 51), (92, 47)) if lit else ((176, 62), (148, 56))
        for i, (y, half) in enumerate(rows):
            edges = (-half, -half * (0.3 if i % 2 else 0.42), half * (0.36 if i % 2 else 0.24), half)
            for left, right in zip(edges, edges[1:]):
                p.solid(box(90 + left, y - 8, right - left, 32, 9), "stone", line=2, shade=6)
        if lit:
            p.solid(chunk((34, 66), (146, 66), (132, 90), (48, 90), r=8), "wood", line=2.5, shade=6)
            p.close()
            p.place(props.flame, 44, -14, 0.7)
            p.figure(3)
            p.solid(box(40, 62, 100, 11, 5), "straw", line=2)
            return
        for x, lean in ((44, -5), (136, 5)):
            p.rope(f"M{x} 152L{x + lean} 92", "wood", 10)
        p.rope("M36 104H146", "wood", 9)
        p.close()
        p.place(props.wood, 116, 146, 0.6)
    return draw


stand("Beacon", 190, 246, shifted(beacon(False), 0, 22), 216)
stand("BeaconLit", 190, 246, shifted(beacon(True), 0, 22), 216)


def totem(p):
    p.shadow(72, 236, 56, 18)
    p.figure()
    p.solid(blob((30, 64), (6, 42), (4, 74), (28, 96)), "orange")
    p.solid(blob((106, 64), (130, 42), (132, 74), (108, 96)), "orange")
    for y, high, tone in ((166, 74, "teal"), (98, 74, "wood"), (28, 76, "ginger")):
        p.solid(box(26, y, 84, high, 15), tone, line=2.5, shade=9)
    for y in (58, 196):
        props.face_eye(p, 52, y, 9)
        props.face_eye(p, 84, y, 9)
    p.stroke("M42 122l18 7M94 122l-18 7", "ink", 6)
    p.flat(oval(54, 136, 5), "ink")
    p.flat(oval(82, 136, 5), "ink")
    p.solid(box(48, 150, 40, 14, 5), "white_petal", line=2, shade=2)
    p.stroke("M61 151v12M75 151v12", "ink", 2.5)
    p.solid(chunk((56, 70), (80, 70), (68, 88), r=4), "sun", line=2, shade=3)
    p.solid(chunk((54, 212), (82, 212), (78, 226), (58, 226), r=5), "berry", line=2, shade=2)
    p.solid(chunk((34, 32), (46, 6), (58, 24), (68, 0), (78, 24), (90, 6), (102, 32), r=4), "leaf", line=2.5)


stand("Totem", 156, 274, shifted(totem, 10, 10), 246)


def stall(p):
    """The trader's stall."""
    p.shadow(128, 218, 116, 24)
    p.figure()
    for x in (26, 214):
        p.solid(box(x, 60, 15, 156, 6), "wood", line=2)
    p.solid(box(34, 66, 186, 100, 4), "night", rim=0, line=2)
    p.place(functools.partial(props.worker_head, hair="stone"), 86, 66, 0.66)
    p.figure()
    p.solid(chunk((18, 154), (238, 154), (230, 222), (26, 222), r=10), "hide", shade=10)
    p.solid(box(10, 146, 236, 20, 9), "wood", line=2.5)
    p.place(props.berries, 30, 106, 0.42)
    p.place(props.gem, 180, 112, 0.38)
    p.figure()
    stripes = ["red", "cream", "red", "cream", "red", "cream"]
    for i, tone in enumerate(stripes):
        top, low = 34 + i * 31.6, 12 + i * 38.8
        p.solid(f"M{top} 22L{top + 31.6} 22L{low + 38.8} 68Q{low + 19.4} 92 {low} 68Z", tone, line=2, shade=7)
    p.solid(box(30, 12, 198, 17, 8), "wood", line=2.5)


stand("Stall", 256, 248, stall, 218)


def nest_egg(p):
    p.shadow(76, 116, 64, 17)
    p.figure()
    p.place(props.egg, 38, 6, 0.62)
    p.place(props.egg, 10, 34, 0.5, turn=-12)
    p.place(props.egg, 80, 32, 0.5, turn=12)
    p.figure()
    p.solid(blob((12, 92), (40, 84), (76, 90), (112, 84), (140, 92), (128, 116), (100, 124), (76, 120), (50, 125),
                 (24, 116)), "straw", shade=8)
    p.stroke("M34 102l22 5M70 106l26-3M102 100l20 4", "straw.shade", 5)


stand("Eggs", 152, 142, nest_egg, 116)


def gem_rock(stage):
    """Stones of light break out of the rock; the hollow that they leave."""
    def draw(p):
        p.shadow(94, 142, 80, 18)
        if stage == 0:
            for x, y, scale, turn in ((0, 26, 0.5, -24), (114, 22, 0.54, 22), (46, -4, 0.72, 0)):
                p.place(props.gem, x, y, scale, turn=turn + 180)
        p.figure()
        if stage:
            p.solid(chunk((22, 108), (48, 92), (72, 112), (98, 116), (124, 96), (152, 86), (164, 142), (16, 142), r=12),
                    "slate", shade=10, rim=5)
            p.flat(chunk((72, 118), (98, 122), (118, 108), (112, 134), (74, 134), r=8), "slate.shade")
            return
        p.solid(chunk((34, 70), (76, 58), (118, 62), (154, 78), (168, 142), (14, 142), (18, 92), r=17), "slate", shade=12,
                rim=5)
        for x, y, scale in ((40, 84, 0.32), (98, 78, 0.38)):
            p.place(props.gem, x, y, scale)
    return draw


stand("GemRockFull", 188, 166, gem_rock(0), 140)
stand("GemRockEmpty", 188, 166, gem_rock(1), 140)

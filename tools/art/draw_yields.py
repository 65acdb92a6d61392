"""Things that give more than once: mines, hives, boats and layers of eggs, with those who work in them."""

import functools

import draw_worker
import plants
import props
import rocks
from draw_objects import berry, hut, shifted, skull, stand, thatch
from draw_workshops import flag
from kit import blob, box, chunk, oval


# Homes of the third and fourth level: higher each time


def tower(p):
    """A hut on top of a hut."""
    p.place(hut, 0, 84, size=(310, 290))
    p.figure()
    cx = 155
    p.solid(chunk((cx - 54, 108), (cx + 54, 108), (cx + 62, 190), (cx - 62, 190), r=10), "hide", shade=9)
    p.solid(chunk((cx - 18, 124), (cx + 18, 124), (cx + 20, 168), (cx - 20, 168), r=12), "night", line=2, rim=0, shade=0)
    p.solid(box(cx - 74, 180, 148, 15, 7), "wood", line=2)
    thatch(p, cx, 34, 172, 100, "orange")
    flag(p, cx, 40, 2)


def great_hut(p):
    """The hall of the clan: tusks, two towers and all the flags there are."""
    cx = 170
    for x in (52, 288):
        p.figure()
        p.solid(chunk((x - 34, 156), (x + 34, 156), (x + 40, 340), (x - 40, 340), r=12), "hide", shade=10)
        p.solid(chunk((x - 14, 182), (x + 14, 182), (x + 15, 222), (x - 15, 222), r=10), "night", line=2, rim=0, shade=0)
        thatch(p, x, 84, 118, 92, "red")
        flag(p, x, 90, 40)
    p.place(functools.partial(hut, wide=1.16, curtain="violet", trophy=False), 15, 84, size=(310, 290))
    p.figure()
    for side in (-1, 1):
        p.rope(f"M{cx + side * 92} 348Q{cx + side * 150} 250 {cx + side * 84} 206", "bone", 17)
    skull(p, cx, 224, 1.15)
    flag(p, cx, 130, 48)


stand("HutGreat", 364, 374, shifted(great_hut, 12, 0), 344)


def mine(level):
    """A way into the hill, and the cart that brings out what is there."""
    def draw(p):
        p.shadow(158, 240, 132, 25)
        p.figure()
        p.solid(chunk((22, 240), (34, 150), (84, 80), (150, 52), (214, 78), (266, 146), (278, 240), r=26), "slate", shade=16,
                rim=6)
        rocks.crack(p, 236, 130, 44, 0, "slate.shade", 4)
        p.solid(chunk((92, 242), (96, 128), (204, 128), (208, 242), r=8), "night", line=2.5, rim=0, shade=0)
        for x in (82, 200):
            p.solid(box(x, 120, 20, 124, 6), "wood", line=2.5)
        p.solid(chunk((68, 106), (232, 102), (234, 128), (68, 130), r=7), "wood", line=2.5, shade=7)
        p.close()
        if level == 2:
            flag(p, 150, 56, 4)
        for x, y, k, turn in ((106, 146, 0.42, 60), (146, 144, 0.44, 10), (124, 136, 0.46, 35)):
            p.place(props.bone, x, y, k, turn=turn)
        p.figure()
        p.solid(chunk((100, 186), (204, 186), (194, 230), (110, 230), r=8), "wood", shade=8)
        for x in (124, 180):
            p.solid(oval(x, 236, 14), "stone", line=2, shade=4)
        if level == 2:
            p.close()
            p.place(props.bone, 4, 188, 0.56)
            p.place(props.bone, 46, 200, 0.46, turn=50)
            p.place(props.hammer, 218, 170, 0.62)
    return draw


for level in (1, 2):
    stand(f"Mine{level}", 300, 270, mine(level), 240)


def hive(stage):
    """A hive on a branch: dripping, half emptied, a rest of wax."""
    def draw(p):
        p.shadow(92, 190, 64, 16)
        p.figure()
        p.rope("M40 190Q30 90 54 36Q70 14 122 26", "bark", 17)
        p.rope("M38 100L14 78", "bark", 11)
        plants.clump(p, 44, 32, 25, "foliage")
        if stage == 2:
            p.solid(chunk((96, 34), (134, 34), (138, 58), (126, 50, 3), (114, 64, 3), (102, 50, 3), (90, 60), r=6), "hide",
                    line=2, shade=4)
            return
        rows = ((52, 27), (78, 40), (106, 44), (132, 36), (154, 22))[:5 if stage == 0 else 3]
        for y, half in rows:
            p.solid(box(115 - half, y - 17, half * 2, 32, 16), "sun", line=2.5, shade=7)
        p.flat(oval(115, 108 if stage == 0 else 92, 14, 12), "ink")
        p.close()
        for x, y in ((168, 62), (62, 138), (176, 128))[:3 if stage == 0 else 1]:
            p.figure(2.5)
            p.solid(oval(x + 2, y - 8, 7, 5, -30), "white_petal", shade=0)
            p.solid(oval(x, y, 10, 7), "sun", shade=2)
            p.stroke(f"M{x - 2} {y - 5}v10M{x + 4} {y - 5}v9", "ink", 3)
    return draw


for number, name in enumerate(("Full", "Half", "Empty")):
    stand(f"Beehive{name}", 196, 214, hive(number), 188)


def fruit_tree(stage):
    """Gives two kinds: coconuts above, wood below; chosen by whoever taps it."""
    def draw(p):
        p.shadow(116, 234, 74, 18)
        top = (120, 76)
        p.figure()
        if stage == 2:
            p.solid(chunk((92, 174, 3), (104, 184, 3), (118, 170, 3), (136, 178, 3), (144, 232, 8), (84, 232, 8)), "wood",
                    shade=8)
            p.stroke("M94 204q16 9 40 0", "wood.shade", 5)
            return
        p.solid(blob((82, 232), (112, 240), (144, 232), (136, 160), (136, top[1]), (108, top[1]), (100, 160)), "wood", shade=10)
        for y in (112, 142, 172, 202):
            p.stroke(f"M{104 - (y - 112) * 0.1:.0f} {y}q16 9 {32 + (y - 112) * 0.12:.0f} 0", "wood.shade", 5)
        fronds = ((-172, 96), (-8, 96), (150, 82), (30, 82), (-132, 88), (-48, 88), (-90, 66))
        for angle, reach in fronds if stage == 0 else fronds[1::2]:
            plants.frond(p, *top, angle, reach, "canopy")
        for x, y in ((92, 88), (148, 90), (120, 104)) if stage == 0 else ((148, 90),):
            p.solid(oval(x, y, 19), "orange", line=2.5, shade=6)
            p.glint(x - 6, y - 7, 5, 3)
    return draw


for number, name in enumerate(("Full", "Half", "Empty")):
    stand(f"FruitTree{name}", 236, 260, fruit_tree(number), 232)


def hen(ready):
    """A feathered dinosaur that sits on its eggs, and shouts when there is one more."""
    def draw(p):
        foot = 156
        p.shadow(100, foot, 84, 20)
        p.figure()
        lift = 26 if ready else 0
        p.solid(chunk((148, 104 - lift), (186, 70 - lift), (178, 98 - lift), (194, 108 - lift), (160, 130 - lift), r=6),
                "blue", line=2, shade=5)
        p.solid(blob((48, 96 - lift), (92, 86 - lift), (150, 92 - lift), (166, 124 - lift), (136, 150 - lift),
                     (66, 150 - lift), (42, 124 - lift)), "violet", shade=11)
        p.solid(blob((30, 40 - lift * 0.9), (60, 28 - lift * 0.9), (84, 46 - lift), (86, 104 - lift), (50, 110 - lift),
                     (44, 70 - lift)), "violet", line=2.5, shade=8)
        p.solid(chunk((20, 52 - lift * 0.9), (42, 44 - lift * 0.9), (44, 68 - lift * 0.9), r=4), "sun", line=2, shade=3)
        p.solid(chunk((42, 32 - lift), (46, 12 - lift * 0.6), (58, 24 - lift), (70, 10 - lift * 0.6), (74, 34 - lift), r=4), "red",
                line=2, shade=3)
        p.solid(blob((92, 104 - lift), (136, 100 - lift), (152, 118 - lift), (122, 136 - lift), (96, 128 - lift)), "blue",
                line=2, shade=6)
        props.face_eye(p, 58, 48 - lift, 8, -2)
        if ready:
            p.close()
            p.place(props.egg, 50, 98, 0.5)
            p.place(props.egg, 92, 98, 0.5, turn=12)
        p.figure()
        p.solid(blob((10, 138), (50, 132), (100, 138), (150, 132), (188, 138), (176, 164), (100, 172), (24, 164)), "straw",
                shade=9)
        p.stroke("M40 150l26 5M92 156h28M138 150l22 4", "straw.shade", 5)
    return draw


stand("Hen", 200, 206, lambda p: p.place(hen(False), 0, 24), 180)
stand("HenReady", 200, 206, lambda p: p.place(hen(True), 0, 24), 180)

CREW = ("ginger", "straw", "hair")


def boat(crew):
    """A raft for up to three fishers; the more, the merrier."""
    def draw(p):
        p.flat(oval(150, 152, 138, 26), "water.light", 0.6)
        if crew:
            p.figure()
            p.rope("M150 120V16", "wood", 11)
            p.solid(blob((156, 22), (206, 40), (214, 82), (156, 104)) if crew > 1 else
                    blob((156, 22), (182, 30), (186, 52), (156, 60)), "red", line=2.5, shade=7)
        for i in range(crew):
            p.place(functools.partial(props.worker_head, hair=CREW[i]), (38, 184, 108)[i], (62, 62, 74)[i], 0.56)
        p.figure()
        p.solid(chunk((14, 112), (286, 112), (250, 160), (50, 160), r=16), "wood", shade=11, rim=5)
        p.stroke("M54 132h76M162 140h80", "wood.shade", 5)
        for x in (66, 222):
            p.solid(box(x, 108, 18, 54, 6), "straw", line=2)
        if not crew:
            p.rope("M96 112L206 78", "wood", 9)
            p.solid(oval(216, 75, 20, 10, -17), "wood", line=2)
        p.stroke("M20 170q18-8 36 0t36 0M196 172q18-8 36 0t36 0", "white", 5, 0.85)
    return draw


for crew in range(4):
    stand(f"Boat{crew}", 300, 190, boat(crew), 150)


def miller(p):
    """Anybody of the clan: a cloth covers the hair."""
    draw_worker.front_head(p)
    cloth = "M-32 -24C-42 -66 42 -66 32 -24C24 -38 -24 -38 -32 -24Z"
    p.figure().solid(chunk((28, -40), (46, -50), (48, -30), r=4), "bone", line=2.5).solid(cloth, "bone")
    p.close()
    draw_worker.FRONT.show(p, "open", draw_worker.BROWS["worried"], "sad")


def millstone(turning):
    """Somebody goes round and round in there."""
    def draw(p):
        p.shadow(118, 170, 102, 24)
        p.figure()
        p.solid(box(16, 126, 200, 52, 25), "stone", shade=11)
        p.solid(box(44, 84, 144, 60, 28), "stone", line=2.5, shade=11, rim=5)
        p.solid(oval(116, 96, 34, 11), "night", line=2, rim=0, shade=0)
        if turning:
            p.close()
            p.place(miller, 116, 83, 0.87)
            p.figure()
            p.rope("M28 92L206 72", "wood", 13)
            for x in (22, 190):
                p.stroke(f"M{x} 44q10-14 24-12", "white", 6, 0.9)
        else:
            p.rope("M62 98L150 42", "wood", 13)
        for x in (40, 74, 160, 194):
            berry(p, x, 168 if 50 < x < 180 else 160, 8) if turning else None
    return draw


stand("Mill", 234, 200, millstone(False), 172)
stand("MillTurning", 234, 200, millstone(True), 172)


# More than one worker needs to lend a hand here


def great_boulder(stage):
    """Too large for one: a face of stone that comes down piece by piece."""
    def draw(p):
        p.shadow(146, 222, 126, 25)
        p.figure()
        if stage == 2:
            for x, y, r in ((54, 208, 20), (112, 216, 27), (178, 210, 22), (232, 216, 17)):
                p.solid(chunk((x - r, y - r * 0.5), (x, y - r), (x + r, y - r * 0.3), (x + r * 0.8, y + r * 0.6),
                              (x - r * 0.8, y + r * 0.6), r=6), "slate", line=2, shade=5)
            return
        shape = (chunk((34, 216), (26, 110), (68, 34), (140, 12), (214, 30), (258, 104), (256, 216), r=28) if stage == 0 else
                 chunk((34, 216), (28, 126, 12), (74, 116, 6), (100, 140, 5), (140, 98, 6), (170, 132, 5), (214, 112, 10),
                       (256, 150, 14), (256, 216), r=28))
        p.solid(shape, "slate", shade=18, rim=7)
        if stage == 0:
            for x in (100, 184):
                p.flat(chunk((x - 24, 84), (x + 24, 84), (x + 16, 108), (x - 16, 108), r=7), "slate.shade")
            p.solid(chunk((130, 88), (156, 88), (166, 142), (118, 142), r=9), "slate", line=2.5, shade=8)
            p.stroke("M92 172q50 22 102 0", "slate.shade", 9)
            p.flat(blob((60, 42), (100, 20), (160, 14), (206, 28), (180, 46), (150, 34), (120, 52), (92, 40)), "grass",
                   inside=shape)
        else:
            p.stroke("M98 152l14 24-12 26M170 144l-12 30 16 24", "ink", 6)
    return draw


for number, name in enumerate(("Full", "Half", "Empty")):
    stand(f"Boulder{name}", 290, 250, great_boulder(number), 218)


def idol(stage):
    """A statue of the first chief: in pieces, on its side in ropes, and back on its feet."""
    def draw(p):
        cx, foot = 120, 290
        p.shadow(cx + 6, foot, 92, 24)
        p.figure()
        if stage == 2:
            p.solid(chunk((cx - 68, foot - 34), (cx + 68, foot - 34), (cx + 78, foot + 4), (cx - 78, foot + 4), r=8), "stone",
                    shade=9)
            p.solid(chunk((cx - 46, 150), (cx + 46, 150), (cx + 56, foot - 30), (cx - 56, foot - 30), r=16), "stone", line=2.5,
                    shade=11)
            p.rope(f"M{cx - 48} 182Q{cx - 84} 210 {cx - 30} 222", "stone", 20)
            p.rope(f"M{cx + 48} 182Q{cx + 84} 210 {cx + 30} 222", "stone", 20)
            p.place(props.chief_head, cx - 75, 8, 1.18, tint="stone")
            p.figure(3).solid(chunk((cx - 14, 40), (cx + 14, 40), (cx, 62), r=4), "sun")
            return
        if stage == 1:
            p.solid(chunk((14, 200), (40, 184), (210, 224), (222, 286), (190, foot), (20, 252), r=16), "stone", shade=11)
            p.rope("M66 196L54 262M126 210L118 276", "straw", 11)
            p.rope("M60 200L22 138M124 212L150 134", "straw", 7)
            return
        for x, y, w, h in ((14, foot - 36, 70, 40), (152, foot - 44, 72, 48)):
            p.solid(chunk((x + 8, y), (x + w - 14, y + 5), (x + w, y + h), (x, y + h), r=9), "stone", line=2.5, shade=7)
        p.place(props.chief_head, 76, foot - 92, 0.74, turn=24, tint="stone")
    return draw


for number, name in enumerate(("Broken", "Roped", "")):
    stand(f"Idol{name}", 240, 320, idol(number), 290)

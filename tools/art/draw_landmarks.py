"""One thing for each later level by which players remember the place. Scenery: nobody works on them."""

import plants
import props
from draw_environment import stand
from kit import blob, chunk, oval


def landmark(name, width, height, draw):
    stand(name, width, height, draw, ink="umber")


def basket_tree(p):
    """The orchard's oldest tree, with a ladder."""
    p.shadow(128, 236, 96, 18)
    p.figure()
    p.solid(chunk((108, 130), (148, 130), (158, 238), (98, 238), r=9), "bark", line=2)
    for x, y, r in ((68, 104, 50), (186, 100, 52), (128, 62, 60), (130, 118, 50)):
        plants.clump(p, x, y, r, "pine")
    for x, y in ((60, 90), (102, 52), (148, 88), (196, 82), (176, 126), (92, 126), (140, 30)):
        p.flat(oval(x, y, 8), "rust")
    p.close()
    p.figure(3)
    p.rope("M196 240L168 92M230 236L202 90", "wood", 7)
    for step in range(5):
        p.rope(f"M{192 - step * 6} {216 - step * 26}L{222 - step * 6} {213 - step * 26}", "wood", 6)


def scarecrow(p):
    p.shadow(104, 232, 62, 14)
    p.figure()
    p.solid(chunk((97, 90), (111, 90), (113, 236), (95, 236), r=5), "wood", line=2)
    p.solid(chunk((14, 100), (196, 92), (196, 108), (14, 116), r=7), "wood", line=2)
    p.solid(chunk((58, 86), (150, 82), (162, 180), (128, 166), (106, 186), (82, 168), (50, 184), r=9), "hide", line=2.5)
    p.solid(oval(104, 56, 34, 32), "straw", line=2.5)
    p.solid(chunk((52, 36), (158, 32), (136, 20), (126, 6), (84, 8), (74, 22), r=7), "bark", line=2.5)
    for x in (91, 118):
        p.stroke(f"M{x - 5} 50L{x + 5} 60M{x + 5} 50L{x - 5} 60", "umber", 4)
    p.stroke("M88 72Q104 82 122 70", "umber", 4)
    p.stroke("M20 108L4 96M20 112L6 126M192 100L206 88M192 104L206 116", "straw", 6)


def mast(p):
    """What is left of a boat that was too large."""
    p.shadow(130, 214, 112, 18)
    p.figure()
    p.solid(chunk((120, 14), (134, 14), (142, 196), (118, 196), r=5), "wood", line=2)
    p.solid(blob((140, 24), (196, 52), (222, 104), (184, 118), (142, 132)), "hide", line=2.5, shade=10)
    p.solid("M16 146Q60 176 130 172Q196 168 244 132Q240 196 204 216H58Q22 196 16 146Z", "bark", line=2.5, shade=12)
    p.stroke("M28 176Q120 204 234 170M46 200Q120 214 216 194", "bark.shade", 4)
    p.stroke("M158 52L186 66M152 86L198 92", "hide.shade", 5)
    p.solid(oval(84, 192, 15), "night", line=2)


def log_pile(p):
    p.shadow(130, 190, 118, 18)
    p.figure()
    for row, count in ((0, 4), (1, 3), (2, 2)):
        for i in range(count):
            x, y = 40 + row * 30 + i * 60, 168 - row * 48
            p.solid(oval(x, y, 30, 28), "wood", line=2.5)
            p.flat(oval(x, y, 20, 18), "straw")
            p.stroke(f"M{x - 9} {y}Q{x} {y - 12} {x + 9} {y}Q{x + 4} {y + 9} {x - 4} {y + 4}", "wood", 3)


def ore_cart(p):
    """It came down by itself. Nobody has taken it up again."""
    p.shadow(132, 210, 122, 16)
    p.figure()
    for x in (20, 92, 164, 236):
        p.solid(chunk((x - 10, 194), (x + 12, 194), (x + 16, 216), (x - 14, 216), r=4), "bark", line=2)
    p.solid(chunk((2, 188), (262, 188), (262, 199), (2, 199), r=4), "wood", line=2)
    for x, y, r in ((76, 74, 30), (128, 58, 36), (184, 74, 32)):
        p.solid(blob((x - r, y + 18), (x - r * 0.7, y - r * 0.6), (x + 4, y - r), (x + r, y - 4), (x + r, y + 20)), "slate", line=2.5)
    for x, y in ((116, 46), (176, 68), (74, 70)):
        p.solid(chunk((x, y - 12), (x + 11, y), (x, y + 13), (x - 11, y), r=2), "gem", line=2)
    p.solid(chunk((28, 82), (234, 82), (206, 172), (58, 172), r=10), "wood", shade=12)
    p.stroke("M46 114H218M54 144H208", "wood.shade", 5)
    for x in (84, 182):
        p.solid(oval(x, 172, 24), "slate", line=2.5)
        p.flat(oval(x, 172, 8), "night")


def sun_gate(p):
    """On the longest day the sun looks through. So they say; it was cloudy."""
    p.shadow(130, 252, 116, 16)
    p.figure()
    for x, lean in ((50, 6), (210, -6)):
        p.solid(chunk((x - 28 + lean, 84), (x + 28 + lean, 84), (x + 32, 256), (x - 32, 256), r=12), "slate", shade=12)
        p.stroke(f"M{x - 10} 130L{x + 12} 140M{x - 4} 190L{x + 14} 184", "slate.shade", 5)
    p.solid(chunk((8, 50), (252, 44), (248, 94), (14, 98), r=12), "slate", shade=12)
    for x, y, u, v in ((130, 4, 130, -6), (94, 14, 88, 4), (166, 14, 172, 4), (74, 36, 62, 30), (186, 36, 198, 30)):
        p.rope(f"M{x} {y + 12}L{u} {v + 12}", "straw", 8)
    p.solid(oval(130, 48, 34), "straw", line=2.5)
    for x in (118, 142):
        p.flat(oval(x, 44, 5), "umber")
    p.stroke("M114 58Q130 70 146 58", "umber", 4)


def egg_shell(p):
    """Empty. It was a large family, and it is not far."""
    p.shadow(124, 216, 112, 18)
    p.figure()
    p.solid(blob((12, 206), (30, 178), (124, 170), (222, 178), (240, 204), (200, 222), (48, 222)), "bark", line=2.5)
    shell = "M34 120L62 92L84 122L112 84L140 120L168 86L190 116L216 96Q226 200 126 204Q30 202 34 120Z"
    p.solid("M40 116Q60 66 126 70Q190 68 212 104L190 130H60Z", "bone.shade", line=2.5)
    p.solid(shell, "bone", shade=13, rim=6)
    for x, y, r in ((70, 152, 13), (118, 174, 10), (160, 146, 15), (196, 158, 8), (108, 134, 7)):
        p.flat(oval(x, y, r, r * 0.85), "teal", 0.8)
    p.solid(blob((186, 216), (194, 176), (224, 166), (250, 184), (252, 214), (232, 204), (214, 216)), "bone", line=2.5)
    p.stroke("M20 200L60 214M190 202L150 216M84 212L112 204", "wood", 6)


def stone_eye(p):
    """Whoever solves its riddle hears it snore."""
    p.shadow(108, 262, 88, 16)
    p.figure()
    p.solid(chunk((48, 262), (40, 96), (106, 8), (174, 96), (168, 262), r=14), "slate", shade=13, rim=6)
    p.solid("M54 116Q108 66 162 116Q108 162 54 116Z", "bone", line=2.5)
    p.solid(oval(108, 114, 22), "plum", line=2.5)
    p.flat(oval(108, 114, 9, 15), "ink")
    p.solid("M50 116Q108 58 166 116Q108 88 50 116Z", "slate", line=2.5)
    for x, y in ((76, 186), (108, 196), (140, 186)):
        p.stroke(f"M{x} {y - 14}L{x + 9} {y}L{x} {y + 14}L{x - 9} {y}Z", "plum.light", 5)
    p.solid(chunk((24, 236), (192, 236), (204, 266), (12, 266), r=8), "slate", line=2.5)


def great_drum(p):
    """It is heard in three valleys. Two have complained."""
    p.shadow(128, 226, 116, 18)
    p.figure()
    for x, y in ((38, 1), (218, -1)):
        p.solid(chunk((x - 12, 128), (x + 12, 128), (x + 4 - 20 * y, 230), (x - 20 - 20 * y, 230), r=6), "bark", line=2.5)
    p.solid("M30 74L48 196Q128 232 208 196L226 74Z", "rust", shade=12)
    p.rope("M34 88L76 204L92 100L128 216L164 100L180 204L222 88", "straw", 6)
    p.solid(oval(128, 74, 102, 36), "hide", line=2.5, shade=6)
    p.stroke("M76 70Q104 54 128 70Q150 86 180 72", "rust", 6)
    p.rope("M142 62L212 14M112 66L46 22", "wood", 9)
    for x, y in ((142, 62), (112, 66)):
        p.solid(oval(x, y, 15, 13), "bone", line=2.5)


def mammoth(p):
    """It stood here too long."""
    p.shadow(136, 216, 118, 18)
    p.figure()
    block = chunk((18, 214), (12, 70), (58, 20), (190, 12), (250, 62), (256, 214), r=18)
    p.solid(block, "frost", shade=12, rim=8)
    p.flat(blob((52, 190), (52, 96), (96, 58), (150, 70), (210, 88), (222, 190), (190, 190), (184, 150), (120, 150), (112, 190)),
           "fur", 0.75, inside=block)
    p.flat(blob((40, 110), (60, 62), (104, 60), (112, 110), (84, 138), (64, 190), (46, 188), (48, 140)), "bark", 0.75, inside=block)
    p.stroke("M56 138Q30 158 36 180M92 136Q98 168 78 178", "bone", 9, 0.9, inside=block)
    p.flat(oval(72, 98, 9), "white", 0.95)
    p.flat(oval(74, 99, 4), "ink")
    for path in ("M150 20L96 110", "M180 20L120 124", "M236 70L206 122"):
        p.stroke(path, "white", 9, 0.55, inside=block)


def skull(p):
    """Whoever that was, he filled the canyon."""
    p.shadow(132, 196, 118, 18)
    p.figure()
    p.solid(blob((16, 150), (30, 84), (88, 28), (168, 22), (230, 64), (246, 126), (222, 178), (176, 186), (160, 162), (108, 176), (40, 186)),
            "bone", shade=13, rim=7)
    p.solid(blob((138, 78), (180, 70), (194, 104), (168, 126), (138, 110)), "umber", shade=0, rim=0)
    p.flat(blob((44, 120), (58, 106), (64, 122), (52, 132)), "umber")
    p.stroke("M36 158Q90 150 156 150M200 44L214 64L206 82", "bone.shade", 5)
    for x in (48, 72, 96, 120):
        p.solid(chunk((x - 9, 160), (x + 9, 158), (x, 190), r=4), "bone", line=2.5)


def pumpkin(p):
    """First prize for three summers."""
    p.shadow(120, 188, 104, 18)
    p.figure()
    for x, wide in ((46, 40), (194, 40), (78, 46), (162, 46), (120, 48)):
        p.solid(oval(x, 124, wide, 66), "rust", line=2.5, shade=10)
    p.solid(chunk((108, 66), (130, 66), (142, 26), (120, 22), r=6), "moss", line=2.5)
    plants.clump(p, 74, 58, 25, "leaf")
    p.stroke("M134 54Q176 30 190 52Q198 70 180 72", "moss.shade", 5)


def stone_head(p):
    p.shadow(106, 232, 86, 18)
    p.figure()
    p.solid(chunk((40, 236), (28, 96), (46, 22), (164, 18), (184, 96), (172, 236), r=16), "slate", shade=13, rim=6)
    p.solid(chunk((34, 84), (180, 80), (178, 102), (36, 106), r=8), "slate", line=2.5)
    p.solid(chunk((94, 98), (120, 98), (132, 160), (84, 160), r=8), "slate", line=2.5)
    p.flat(oval(66, 120, 15, 9), "night")
    p.flat(oval(148, 118, 15, 9), "night")
    p.stroke("M72 190Q108 180 142 190", "night", 7)
    plants.clump(p, 78, 32, 22, "moss")
    plants.clump(p, 122, 32, 24, "moss")


def lighthouse(p):
    p.shadow(96, 266, 74, 16)
    p.figure()
    p.solid(chunk((62, 92), (130, 92), (154, 270), (38, 270), r=8), "sand", shade=12)
    for y, half in ((132, 40), (198, 49)):
        p.solid(chunk((96 - half, y), (96 + half, y), (96 + half + 5, y + 30), (96 - half - 5, y + 30), r=3), "rust", line=2)
    p.solid(chunk((42, 80), (150, 80), (144, 98), (48, 98), r=6), "wood", line=2.5)
    p.solid(chunk((82, 232), (110, 232), (112, 270), (80, 270), r=9), "umber", rim=0, shade=0)
    p.place(props.flame, 58, 4, 0.6)


def smoking_cone(p):
    """The mountain's youngest child."""
    p.shadow(132, 204, 122, 18)
    p.figure()
    p.solid(chunk((10, 208), (86, 58), (112, 70), (142, 56), (176, 66), (254, 208), r=12), "slate", shade=14, rim=6)
    p.solid(oval(130, 62, 45, 13), "lava", line=2.5, shade=0)
    p.flat("M104 66Q98 108 112 124Q122 138 116 160Q132 166 134 140Q136 110 152 104Q164 96 160 66Z", "lava")
    p.flat("M116 68Q114 98 124 112Q132 96 142 90L144 68Z", "sun.light", 0.8)
    p.stroke("M66 130L54 168M196 120L206 160", "slate.shade", 6)


def frog(p):
    """It waits for a fly of its own size."""
    p.shadow(132, 208, 118, 18)
    p.figure()
    for x, turn in ((36, 1), (226, -1)):
        p.solid(blob((x - 26 * turn, 196), (x - 22 * turn, 128), (x + 26 * turn, 112), (x + 46 * turn, 160), (x + 34 * turn, 206)), "slate", line=2.5)
    p.solid(blob((44, 190), (36, 112), (76, 62), (186, 62), (228, 112), (218, 190), (182, 210), (82, 210)), "slate", shade=13, rim=7)
    for x in (82, 180):
        p.solid(oval(x, 52, 31), "slate", line=2.5)
        p.flat(oval(x, 54, 17, 13), "night")
        p.flat(oval(x - 4, 50, 5), "bone")
    p.stroke("M58 112Q130 154 204 110", "night", 7)
    p.flat(blob((84, 150), (178, 150), (170, 196), (92, 196)), "slate.light", 0.5)
    plants.clump(p, 130, 50, 20, "moss")
    plants.clump(p, 44, 200, 18, "moss")
    plants.clump(p, 214, 202, 22, "moss")


def flowerpot(p):
    """Whoever lived here has moved out to hunt."""
    p.shadow(116, 214, 92, 18)
    p.figure()
    pot = chunk((40, 84), (192, 80), (168, 214), (66, 214), r=10)
    p.solid(pot, "rust", shade=12)
    p.solid(chunk((26, 52), (206, 46), (202, 92), (30, 96), r=9), "rust", line=2.5)
    p.flat("M118 92L96 128L128 150L108 214H150L146 156L126 130L140 92Z", "night", inside=pot)
    p.flat(oval(116, 56, 74, 9), "umber")
    p.solid(blob((12, 198), (30, 176), (60, 190), (54, 216), (20, 218)), "rust", line=2.5)
    p.stroke("M104 60Q92 20 56 22M126 58Q140 14 176 26", "moss", 10)
    for x, y in ((50, 20), (182, 24)):
        p.solid(blob((x - 20, y), (x, y - 14), (x + 20, y + 2), (x, y + 14)), "moss", line=2.5)


def bread(p):
    """The first loaf. It is still being cut."""
    p.shadow(136, 202, 122, 18)
    p.figure()
    for x in (58, 206):
        p.solid(chunk((x - 18, 150), (x + 18, 150), (x + 22, 206), (x - 22, 206), r=7), "slate", line=2.5)
    p.solid(chunk((10, 132), (258, 126), (262, 160), (8, 164), r=9), "slate", shade=10)
    loaf = blob((22, 126), (26, 74), (78, 36), (188, 34), (240, 70), (246, 122), (200, 138), (66, 138))
    p.solid(loaf, "wood", shade=13, rim=7)
    for x in (70, 122, 174):
        p.stroke(f"M{x} 92Q{x + 6} 64 {x + 30} 50", "straw", 12, inside=loaf)
    p.solid(oval(224, 98, 24, 36), "straw", line=2.5)
    p.solid(chunk((140, 4), (156, 2), (160, 44), (144, 46), r=5), "umber", line=2)


def snowman(p):
    """He guards the heap of clubs, and has not been relieved since autumn."""
    p.shadow(112, 244, 84, 16)
    p.figure()
    p.rope("M46 128L10 92M160 130L196 108", "bark", 9)
    p.solid(chunk((182, 122), (208, 118), (224, 38), (200, 22), (178, 42), r=10), "wood", line=2.5)
    p.solid(oval(104, 190, 76, 56), "snow", shade=12, line=2.5)
    p.solid(oval(104, 118, 56, 44), "snow", shade=10, line=2.5)
    p.solid(oval(104, 58, 42, 38), "snow", shade=8, line=2.5)
    p.solid(blob((54, 44), (68, 14), (104, 6), (142, 14), (156, 42), (104, 32)), "hide", line=2.5)
    for x in (88, 118):
        p.flat(oval(x, 54, 6), "ink")
    p.solid(chunk((98, 60), (110, 60), (108, 74), (64, 76), r=5), "bone", line=2)
    p.stroke("M84 84Q104 94 124 82", "umber", 4)
    for y in (110, 134, 172, 198):
        p.flat(oval(106, y, 6), "umber")


def bitten_board(p):
    """Bathing was yesterday."""
    p.shadow(100, 244, 78, 14)
    p.figure()
    p.solid("M92 8Q136 40 142 112Q122 106 116 122Q98 122 104 142Q96 158 112 164Q116 180 136 178Q132 222 112 248H74Q44 200 46 124Q50 44 92 8Z",
            "straw", line=2.5, shade=10)
    p.stroke("M90 24Q76 110 88 240", "rust", 9)
    p.stroke("M52 96Q70 102 84 96M50 142Q68 148 86 142", "wood", 5)
    p.solid(blob((30, 246), (44, 222), (84, 226), (118, 220), (158, 228), (168, 250), (100, 258)), "bark", line=2.5)
    for x, y, turn in ((150, 128, 1), (146, 156, -1)):
        p.solid(f"M{x - 9} {y - 10 * turn}L{x + 9} {y - 8 * turn}L{x} {y + 10 * turn}Z", "bone", line=2)


landmark("BasketTree", 256, 260, basket_tree)
landmark("Scarecrow", 212, 256, scarecrow)
landmark("Mast", 256, 238, mast)
landmark("LogPile", 260, 214, log_pile)
landmark("OreCart", 266, 224, ore_cart)
landmark("SunGate", 262, 266, sun_gate)
landmark("EggShell", 262, 232, egg_shell)
landmark("StoneEye", 216, 276, stone_eye)
landmark("GreatDrum", 258, 242, great_drum)
landmark("Mammoth", 270, 240, mammoth)
landmark("Skull", 262, 220, skull)
landmark("Pumpkin", 240, 212, pumpkin)
landmark("StoneHead", 212, 256, stone_head)
landmark("Lighthouse", 192, 290, lighthouse)
landmark("SmokingCone", 264, 228, smoking_cone)
landmark("Frog", 264, 232, frog)
landmark("Flowerpot", 232, 238, flowerpot)
landmark("Bread", 270, 228, bread)
landmark("Snowman", 236, 266, snowman)
landmark("BittenBoard", 200, 272, bitten_board)

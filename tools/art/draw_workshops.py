"""Workshops, each with a roof line of its own. The second level puts more work in front and a flag on top."""

import plants
import props
from draw_objects import berry, skull, stand, thatch
from kit import blob, box, chunk, oval

# All share a canvas of 300 x 270, their middle and their foot.
CX, FOOT = 150, 240


def board(p, sign, x, y):
    """The sign that says what is made here."""
    p.figure()
    p.solid(chunk((x - 40, y - 34), (x + 40, y - 37), (x + 39, y + 36), (x - 39, y + 39), r=11), "wood", shade=7)
    p.solid(chunk((x - 31, y - 26), (x + 31, y - 28), (x + 30, y + 28), (x - 30, y + 30), r=7), "cream", line=2, shade=0)
    p.place(sign, x - 27, y - 27, 0.42)


def flag(p, x, foot, top):
    p.figure()
    p.rope(f"M{x} {foot}V{top}", "wood", 8)
    p.solid(chunk((x + 2, top), (x + 44, top + 13), (x + 3, top + 32), r=4), "red", line=2)


def site(sign):
    """The ground is staked out, the beams lie ready, and the board says what is to come."""
    def draw(p):
        p.shadow(CX + 8, FOOT + 2, 130, 22)
        p.flat(blob((34, 212), (80, 182), (150, 176), (220, 182), (268, 212), (230, 238), (70, 238)), "earth.shade")
        p.figure()
        p.stroke("M48 186Q98 204 150 182M150 182Q204 204 254 186", "straw", 5)
        for x, top in ((48, 168), (254, 168), (36, 192), (264, 192)):
            p.rope(f"M{x} {top + 40}V{top}", "wood", 12)
        p.close()
        p.place(props.planks, 186, 196, 0.6)
        board(p, sign, 112, 198)
    return draw


def farm(level):
    """A bed behind a hedge of berries, open to the sky."""
    def draw(p):
        p.shadow(CX + 8, FOOT + 2, 136, 24)
        p.flat(blob((34, 204), (80, 170), (150, 162), (220, 170), (268, 204), (230, 236), (70, 236)), "earth.shade")
        p.figure()
        for x, y, r in ((44, 182, 25), (82, 164, 25), (122, 156, 25), (178, 156, 25), (218, 164, 25), (256, 182, 25)):
            plants.clump(p, x, y, r, "foliage", turn=x)
        for x, y in ((32, 176), (70, 156), (104, 148), (196, 148), (232, 156), (266, 176)):
            berry(p, x, y, 9)
        if level == 2:
            p.close()
            flag(p, 242, 210, 66)
            p.figure()
            p.rope("M64 214V104M32 130H96", "wood", 9)
            p.solid(chunk((46, 124), (82, 124), (88, 172), (40, 172), r=6), "blue", line=2)
            p.solid(oval(64, 102, 20, 19), "straw", line=2.5)
            p.flat(oval(57, 101, 3.5, 4.5), "ink").flat(oval(71, 101, 3.5, 4.5), "ink")
            p.solid(chunk((38, 92), (50, 84), (54, 66), (74, 66), (78, 84), (90, 92), r=5), "wood", line=2)
        board(p, props.berries, CX, 176)
        p.figure()
        for x, y in ((50, 226), (96, 238), (204, 238), (250, 226)) if level == 1 else ((40, 226), (78, 238), (222, 238), (260, 226)):
            plants.clump(p, x, y - 4, 21, "foliage", turn=x)
            berry(p, x - 7, y - 10, 8)
            berry(p, x + 9, y - 3, 8)
        if level == 2:
            p.solid(chunk((104, 228), (196, 228), (188, 260), (112, 260), r=9), "straw", line=2.5)
            for x in (118, 140, 162, 184):
                berry(p, x, 226 - (x // 20 % 2) * 5, 12)
    return draw


def sawmill(level):
    """A great log climbs a ramp, towards a saw of teeth."""
    def draw(p):
        p.shadow(CX + 8, FOOT + 2, 134, 24)
        p.figure()
        for x, top in ((214, 92), (252, 84), (130, 150)):
            p.rope(f"M{x} {FOOT}V{top}", "bark", 15)
        p.solid(chunk((22, 228), (262, 100), (272, 118), (34, 250), r=6), "bark", line=2)
        p.solid(chunk((34, 176, 16), (232, 70, 12), (258, 116, 12), (60, 226, 18)), "wood", line=3, shade=14, rim=6)
        p.stroke("M104 172l58-31M140 178l72-39M92 196l24-13", "wood.shade", 5)
        p.solid(oval(47, 201, 22, 29, -28), "straw", line=2.5)
        p.stroke("M47 188q-15 6-9 20q12 10 18-6", "straw.shade", 4.5)
        teeth = []
        for i in range(7):
            y = 22 + i * 21
            teeth += [(180 - i * 1.5, y, 2), (160 - i * 1.5, y + 10, 2)]
        p.solid(chunk((208, 16, 6), (180, 14, 4), *teeth, (172, 172, 5), (202, 172, 6)), "bone", line=2.5, shade=6)
        p.solid(box(176, 2, 38, 22, 8), "red", line=2.5)
        if level == 2:
            p.close()
            flag(p, 254, 200, 20)
            for x, y in ((4, 206), (18, 176)):
                p.place(props.planks, x, y - 10, 0.56)
            p.place(lambda p: props.log(p.figure()), 206, 214, 0.9)
        board(p, props.wood, 128, 206)
    return draw


def bone_workshop(level):
    """A hide under an arch of ribs."""
    def draw(p):
        p.shadow(CX + 8, FOOT + 2, 124, 25)
        p.figure()
        p.solid(blob((64, 238), (70, 130), (110, 78), (190, 78), (230, 130), (236, 238), (150, 244)), "night", shade=0, rim=0)
        p.solid(blob((56, 240), (60, 140), (104, 72), (150, 62), (118, 120), (104, 180), (100, 240)), "meat", line=2, shade=8)
        p.solid(blob((244, 240), (240, 140), (196, 72), (150, 62), (182, 120), (196, 180), (200, 240)), "meat", line=2,
                shade=8)
        for reach, top in ((118, 40), (92, 60)):
            p.rope(f"M{CX - reach} {FOOT + 2}Q{CX - reach - 4} {top + 36} {CX - 12} {top}", "bone", 17)
            p.rope(f"M{CX + reach} {FOOT + 2}Q{CX + reach + 4} {top + 36} {CX + 12} {top}", "bone", 17)
        skull(p, CX, 50, 1.15)
        if level == 2:
            p.solid(blob((118, 42), (84, 34), (70, 4), (92, 14), (122, 24)), "bone", line=2.5)
            p.solid(blob((182, 42), (216, 34), (230, 4), (208, 14), (178, 24)), "bone", line=2.5)
            p.close()
            flag(p, 270, 236, 82)
            for x, turn in ((-2, 20), (20, 70), (218, 40)):
                p.place(props.bone, x, 186, 0.56, turn=turn)
        board(p, props.bone, CX, 176)
    return draw


def club_workshop(level):
    """A low hut that carries the largest club of the clan on its ridge."""
    def draw(p):
        p.shadow(CX + 8, FOOT + 2, 128, 26)
        p.figure()
        p.solid(chunk((56, 158), (244, 158), (250, 238), (50, 238), r=12), "hide", shade=10)
        p.solid(chunk((96, 170), (204, 170), (208, 242), (92, 242), r=10), "night", line=2.5, rim=0, shade=0)
        thatch(p, CX, 92, 250, 88)
        p.close()
        p.place(props.club, 70, -22, 1.24, turn=18)
        p.figure()
        for x in (112, 178):
            p.solid(chunk((x - 12, 92), (x + 10, 86), (x + 14, 118), (x - 8, 122), r=5), "red", line=2)
        if level == 2:
            p.close()
            flag(p, 262, 200, 46)
            for x, turn in ((0, -30), (28, -66), (216, -10)):
                p.place(props.club, x, 178, 0.6, turn=turn)
        board(p, props.club, CX, 190)
    return draw


def hook_workshop(level):
    """A hut on stilts with fish on its line."""
    def draw(p):
        p.shadow(CX + 4, FOOT, 126, 22)
        if level == 2:
            flag(p, 248, 160, 6)
            p.close()
        p.flat(blob((40, 232), (90, 220), (210, 220), (262, 232), (214, 250), (88, 250)), "water")
        p.stroke("M84 240q14-6 28 0t28 0M188 236q12-5 24 0", "water.light", 4)
        p.figure()
        for x in (74, 122, 178, 226):
            p.rope(f"M{x} {FOOT}L{x + (150 - x) * 0.14:.0f} 146", "bark", 13)
        p.solid(chunk((92, 64), (208, 64), (212, 146), (88, 146), r=8), "hide", shade=9)
        p.solid(chunk((126, 82), (174, 82), (176, 148), (124, 148), r=8), "night", line=2, rim=0, shade=0)
        p.solid(chunk((64, 66), (86, 22), (214, 10), (238, 56), (224, 72), (76, 80), r=10), "teal", line=2.5, shade=10)
        p.stroke("M108 24l-10 46M150 20l-2 50M190 16l10 46", "teal.shade", 5)
        p.solid(box(48, 140, 204, 17, 7), "wood", line=2.5)
        p.rope("M62 142L28 76M238 142L274 76", "wood", 9)
        p.close()
        for x, y, k in ((8, 84, 0.5), (228, 84, 0.5)):
            p.place(props.fish, x, y, k, turn=-82)
        if level == 2:
            for x in (4, 238):
                p.place(props.fish, x, 154, 0.46, turn=-82)
            p.figure()
            p.solid(blob((8, 218), (60, 230), (104, 214), (92, 246), (30, 250)), "wood", line=2.5, shade=8)
        board(p, props.hook, CX, 184)
    return draw


for name, draw in (("Farm", farm), ("Sawmill", sawmill), ("BoneWorkshop", bone_workshop), ("ClubWorkshop", club_workshop),
                   ("HookWorkshop", hook_workshop)):
    for level in (1, 2):
        stand(f"{name}{level}", 300, 270, draw(level), FOOT)
for name, sign in (("Farm", props.berries), ("Sawmill", props.wood)):
    stand(f"{name}Site", 300, 270, site(sign), FOOT)

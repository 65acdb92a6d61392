"""The workers: one body, three looks (red, bun, beard), seen from the front, a side and the back."""

from kit import oval
from parts import Face, capsule, limb, part

HEAD = "M-29 -23C-29 -43 -17 -52 0 -52C17 -52 29 -43 29 -23C29 -7 16 1 0 1C-16 1 -29 -7 -29 -23Z"
HEAD_BOX = (-38, -60, 38, 8)
HAIR_BOX = (-48, -80, 48, 18)
TUFT_BOX = (-28, -32, 28, 14)
FOREHEAD = "M-20 -40C-14 -47 -4 -49 4 -48C-6 -45 -14 -40 -18 -33Z"


# Heads and faces


def ear(p, x):
    p.figure().solid(oval(x, -19, 6.3, 7.5), "skin").flat(oval(x + 0.4, -19, 2.9, 4), "skin.shade")


def skull(p):
    p.figure().solid(HEAD, "skin", form=False).flat(FOREHEAD, "skin.light")


def front_head(p):
    ear(p, -29)
    ear(p, 29)
    skull(p)
    for x in (-20, 20):
        p.flat(oval(x, -10.5, 5, 3.2), "meat.light", 0.75)
    p.flat("M-4.8 -12.5C-4.8 -16.2 4.8 -16.2 4.8 -12.5C4.8 -9.4 -4.8 -9.4 -4.8 -12.5Z", "skin.shade")
    p.flat(oval(-0.6, -13.4, 3.4, 2), "skin.light")


def side_head(p):
    skull(p)
    ear(p, 19)
    p.flat(oval(8, -10.5, 5, 3.2), "meat.light", 0.75).flat(oval(-25, -10.5, 2.8, 3), "meat.light", 0.75)
    p.flat("M-17 -12.5C-17 -16.4 -7.5 -16 -7.5 -12.5C-7.5 -9.4 -17 -9.2 -17 -12.5Z", "skin.shade")
    p.flat(oval(-13, -13.5, 3.4, 2), "skin.light")


def back_head(p):
    skull(p)
    ear(p, 15)


part("worker_front_head", HEAD_BOX, front_head)
part("worker_side_head", HEAD_BOX, side_head)
part("worker_back_head", HEAD_BOX, back_head)

BROWS = {"calm": (-3.7, -2.7), "fierce": (-0.2, -5.2), "worried": (-6.7, -1.7)}
FACE_BOX = (-34, -46, 34, 6)
FRONT = Face("worker_front", FACE_BOX, ((-11.5, -21, 7.4, 9), (11.5, -21, 7.4, 9)), (0, 1), (0, -6, 7), "skin")
SIDE = Face("worker_side", FACE_BOX, ((-20, -21, 5.8, 9), (-1, -21, 7.4, 9)), (-1.6, 1), (-11.5, -6, 6.4), "skin")
for face, view in ((FRONT, "front"), (SIDE, "side")):
    face.draw(BROWS)
    face.draw_lashes(f"worker_bun_{view}")


# Hair


def hair(name, path, tone, shine=None, strands=None, nose=None, box=HAIR_BOX):
    def draw(p):
        p.figure().solid(path, tone)
        if shine:
            p.flat(shine, f"{tone}.light", inside=path)
        if strands:
            p.stroke(strands, f"{tone}.shade", 2.2, inside=path)
        if nose is not None:
            p.figure(1.8).solid(oval(nose, -11.5, 6, 4.8), "skin", form=False)

    part(f"worker_{name}", box, draw)


CROWN = "M-22 -54C-14 -59 -4 -61 6 -59C-4 -57 -14 -53 -20 -47Z"
STRANDS = "M-12 -42Q-8 -26 -14 -12M6 -46Q9 -28 5 -10M22 -42Q26 -28 21 -14"

SPIKY = ("M-30 -24C-34 -34 -32 -42 -39 -45C-32 -48 -28 -52 -31 -60C-22 -58 -17 -61 -15 -69C-8 -62 -2 -64 6 -70"
         "C7 -63 14 -61 23 -64C21 -57 28 -53 37 -51C32 -45 33 -34 30 -24C26 -28 26 -36 24 -41C19 -39 16 -41 13 -46"
         "C10 -39 4 -38 0 -44C-4 -37 -10 -38 -13 -45C-16 -39 -21 -38 -24 -42C-26 -36 -26 -28 -30 -24Z")
hair("red_front_hair", SPIKY, "ginger", CROWN)
hair("red_side_hair",
     "M-29 -28C-32 -36 -32 -43 -38 -45C-31 -49 -27 -53 -31 -60C-22 -58 -18 -61 -16 -69C-8 -62 0 -64 8 -70"
     "C9 -63 17 -61 26 -62C23 -55 31 -51 40 -47C33 -43 36 -35 41 -28C34 -27 35 -19 35 -12C29 -15 25 -12 22 -8"
     "C23 -14 26 -20 25 -25C22 -30 16 -29 13 -25C11 -31 11 -38 8 -44C3 -38 -4 -38 -7 -45C-11 -38 -15 -38 -18 -44"
     "C-22 -39 -25 -39 -26 -43C-27 -37 -27 -32 -29 -28Z", "ginger", CROWN)
hair("red_back_hair",
     "M-29 -26C-33 -34 -32 -43 -38 -45C-31 -49 -27 -53 -31 -60C-22 -58 -18 -61 -16 -69C-8 -62 0 -64 8 -70"
     "C9 -63 17 -61 26 -62C23 -55 31 -51 40 -47C33 -43 36 -35 41 -28C35 -26 35 -17 36 -9C30 -11 27 -5 25 1"
     "C21 -4 17 -2 12 4C9 -3 3 -2 -1 3C-4 -4 -10 -4 -15 0C-15 -7 -21 -9 -26 -7C-24 -14 -27 -20 -29 -26Z",
     "ginger", CROWN, STRANDS)
hair("red_tuft", "M-7 6C-12 -4 -10 -14 2 -22C0 -15 4 -13 11 -15C8 -9 9 0 6 6Z", "ginger", box=TUFT_BOX)

hair("bun_front_hair",
     "M-30 -6C-36 -14 -36 -42 -30 -50C-22 -62 -10 -64 0 -64C10 -64 22 -62 30 -50C36 -42 36 -14 30 -6"
     "C25 -10 25 -22 25 -34C14 -34 4 -39 -2 -47C-7 -39 -16 -34 -25 -34C-25 -22 -25 -10 -30 -6Z", "hair", CROWN)
hair("bun_side_hair",
     "M-29 -18C-33 -28 -33 -44 -28 -51C-20 -62 -8 -64 2 -64C14 -64 26 -61 33 -49C39 -38 38 -16 35 -2"
     "C31 2 24 2 20 -3C23 -10 27 -18 25 -25C22 -30 16 -29 13 -25C12 -32 8 -40 -1 -46C-8 -40 -18 -37 -25 -37"
     "C-26 -30 -27 -22 -29 -18Z", "hair", CROWN)
hair("bun_back_hair",
     "M-30 -20C-34 -32 -33 -45 -28 -51C-20 -62 -8 -64 2 -64C14 -64 26 -61 33 -49C38 -38 38 -20 34 -9"
     "C30 -3 26 -7 22 -3C17 2 12 -3 7 1C2 4 -3 -2 -8 0C-14 2 -17 -4 -21 -5C-26 -6 -28 -14 -30 -20Z", "hair", CROWN,
     "M-20 -8Q-20 -42 -4 -62M-7 -3Q-8 -36 0 -62M9 -3Q12 -36 4 -62M23 -7Q27 -42 8 -62")


def bun(p):
    """A bone holds the hair together."""
    p.figure(2.4).solid("M-16 0C-22 -2 -23 5 -18 6C-20 11 -13 13 -11 8L13 -14C18 -12 22 -18 17 -21"
                        "C19 -26 12 -28 10 -23Z", "bone")
    knot = oval(0, -9, 11.5, 11)
    p.figure().solid(knot, "hair").flat(oval(-3.5, -13.5, 4.5, 2.6), "hair.light", inside=knot)


part("worker_bun_tuft", TUFT_BOX, bun)

SIDE_CURLS = ("M27 -30C33 -31 37 -26 34 -21C38 -17 36 -11 32 -11C31 -6 25 -7 25 -11C23 -17 22 -25 23 -32"
              "C24 -34 26 -33 27 -30Z")
hair("beard_front_hair",
     "M-27 -30C-33 -31 -37 -26 -34 -21C-38 -17 -36 -11 -32 -11C-31 -6 -25 -7 -25 -11C-23 -17 -22 -25 -23 -32"
     "C-24 -34 -26 -33 -27 -30Z" + SIDE_CURLS, "straw")
hair("beard_side_hair",
     "M17 -36C26 -40 33 -34 32 -28C38 -25 37 -17 33 -15C34 -8 28 -5 24 -7C20 -3 17 -7 19 -11C24 -16 27 -22 25 -25"
     "C22 -30 16 -29 14 -27C12 -31 13 -35 17 -36Z", "straw")
hair("beard_back_hair",
     "M-28 -24C-28 -32 -20 -34 -16 -31C-10 -36 -2 -36 3 -32C9 -37 17 -36 20 -32C28 -36 35 -29 32 -23"
     "C37 -18 36 -11 31 -9C32 -2 25 2 20 -1C16 4 8 5 4 1C-1 5 -9 4 -11 0C-17 2 -23 -2 -23 -8C-28 -11 -30 -18 -28 -24Z",
     "straw")
hair("beard_tuft", "M-4 13C-7 6 -10 0 -5 -5C-2 -2 0 -2 2 -6C7 0 7 7 4 13Z", "straw", box=TUFT_BOX)
BEARD_BOX = (-36, -24, 36, 28)
hair("beard_front_beard",
     "M-27 -13C-24 -7 -19 -6 -14 -7C-9 -9 -5 -10 0 -8.5C5 -10 9 -9 14 -7C19 -6 24 -7 27 -13C30 -3 25 3 22 5"
     "C21 10 16 11 14 11C11 17 5 17 0 21C-5 17 -11 17 -14 11C-16 11 -21 10 -22 5C-25 3 -30 -3 -27 -13Z", "straw",
     strands="M-15 1Q-14 6 -10 10M15 1Q14 6 10 10M0 10L0 15", nose=0, box=BEARD_BOX)
hair("beard_side_beard",
     "M-28 -11C-25 -6 -22 -7 -19 -8.5C-16 -10 -14 -9.5 -11.5 -8C-8 -10 -5 -9 -1 -7C5 -6 12 -8 17 -13"
     "C20 -5 16 3 13 6C11 11 6 12 3 12C-1 17 -7 17 -12 20C-15 16 -20 15 -22 10C-26 8 -29 3 -29 -2"
     "C-30 -6 -30 -9 -28 -11Z", "straw", strands="M-22 1Q-22 6 -19 10M3 1Q2 6 -2 10M-11 11L-12 15", nose=-12.5, box=BEARD_BOX)


# Bodies

JAGGED = ("M-13 -29C-7 -32 7 -32 13 -29C16 -20 17 -10 20 1L14 5L9 1.5L3.5 6L-2 2L-8 6L-13 2L-20 3"
          "C-17 -10 -16 -20 -13 -29Z")
SKIRT = ("M-13 -29C-7 -32 7 -32 13 -29C15 -22 15 -15 16 -11C18 -6 21 0 22 4C14 8 -14 8 -22 4"
         "C-21 0 -18 -6 -16 -11C-15 -15 -15 -22 -13 -29Z")


def body(skin, path, tone, pattern, collar):
    """`turn` moves the collar to the side that the worker faces; there is none on the back."""
    for view, turn in (("front", 0), ("side", -3.5), ("back", None)):
        def draw(p, turn=turn):
            p.figure().solid(path, tone)
            pattern(p, path)
            if turn is not None:
                collar(p, turn, path)

        part(f"worker_{skin}_{view}_body", (-29, -39, 29, 15), draw)


def spots(p, path):
    for x, y, r in ((-9, -5, 3.3), (8, -17, 2.9), (10, -2, 2.9), (-2, -13, 2.3), (1, 1, 2.1)):
        p.flat(oval(x, y, r, r * 0.82), "bark.shade", inside=path)


def strap(p, turn, path):
    p.flat(f"M-14 -33L14 -33L{5 + turn} -25.5C{2 + turn} -21.5 {-5 + turn} -19.5 -14 -23Z", "skin", inside=path)
    p.stroke(f"M12.6 -29L{5 + turn} -25C{1 + turn} -21 {-6 + turn} -19.5 -14 -22.8", width=2.2)


def belt(p, path, tone):
    p.stroke("M-22 -10Q0 -5 22 -10", width=6.4, inside=path).stroke("M-22 -10Q0 -5 22 -10", tone, 3.2, inside=path)


def hemmed(p, path):
    belt(p, path, "bone.shade")
    p.stroke("M-24 2Q0 7.4 24 2", "meat.light", 2.2, inside=path)


def necklace(p, turn, path):
    p.flat(f"M-9 -33L9 -33L{turn} -22.5Z", "skin", inside=path)
    p.stroke(f"M-9.5 -30L{turn} -22.5L9.5 -30", width=2)
    for x, y in ((-5, -24.5), (0, -20.5), (5, -24.5)):
        p.flat(oval(x + turn * 0.9, y, 3, 3.3), "ink").flat(oval(x + turn * 0.9, y, 1.8, 2.1), "bone")


def leaves(p, path):
    for x, y in ((-14, -21), (-4, -20), (6, -21), (-17, -3), (-8, -3), (2, -3), (11, -3)):
        p.stroke(f"M{x} {y}L{x + 3.6} {y + 6}L{x + 7.2} {y}", "leaf.shade", 2.2, inside=path)
    belt(p, path, "wood")


def neckline(p, turn, path):
    p.flat(f"M-9 -33L9 -33L{4 + turn} -26Q{turn} -24 {-4 + turn} -26Z", "skin", inside=path)


body("red", JAGGED, "fur", spots, strap)
body("bun", SKIRT, "meat", hemmed, necklace)
body("beard", JAGGED, "leaf", leaves, neckline)


# Limbs

LIMB_BOX = (-12, -10, 12, 23)
limb("worker_arm", LIMB_BOX, capsule(12, 4.8, 4.4), "skin")
limb("worker_fore", LIMB_BOX, capsule(11, 4.4, 4), "skin", end=(12, 5.8, 5.6))


def foot(path, toes):
    def draw(p):
        p.figure(2.4).solid(path, "skin", rim=0, shade=2.6, form=False).stroke(toes, "skin.shade", 1.6)

    return draw


part("worker_leg", (-10, -10, 10, 27), lambda p: p.figure(2.4).solid(capsule(18, 5.2, 4.8), "skin", rim=0, form=False))
part("worker_front_foot", (-14, -12, 14, 13),
     foot("M-7 -4C-8.4 2 -8 6 0 6C8 6 8.4 2 7 -4C4 -7 -4 -7 -7 -4Z", "M-2.6 3L-2.6 5M2.6 3L2.6 5"))
part("worker_side_foot", (-20, -14, 14, 13),
     foot("M-13 1C-14 6 -10 6 -4 6L4 6C8 6 8 0 6 -5C2 -8 -3 -7 -4 -4C-7 -4 -12 -3 -13 1Z",
          "M-10.6 2.6L-10.6 4.4M-7.4 2.4L-7.4 4.6"))


# What the workers hold: the hand is at the origin, the tool points up


def grip(p, top):
    p.figure(2.3).solid(capsule(8 - top, 2.7, 3.2, y=top), "wood", form=False)


def club(p):
    wood = "M-3 9C-3 -4 -8 -16 -9.5 -27C-10.5 -38 10.5 -38 9.5 -27C8 -16 3 -4 3 9C2 11 -2 11 -3 9Z"
    p.figure().solid(wood, "wood")
    p.flat(oval(3, -24, 2, 2.6), "wood.shade").flat(oval(-2, -13, 1.5, 2), "wood.shade")


def axe(p):
    grip(p, -28)
    p.figure(2.4).solid("M-3 -33L6 -32L6 -21L-3 -20C-8 -17 -13 -15 -16 -16C-19 -23 -19 -31 -16 -38"
                        "C-12 -38 -8 -36 -3 -33Z", "stone")
    p.stroke("M-2 -31L3.4 -23M3.4 -31L-2 -23", "straw", 2.2)


def hammer(p):
    grip(p, -28)
    p.figure(2.4).solid("M-13 -35C-15 -30 -15 -25 -13 -21C-6 -19 6 -19 12 -21C14 -25 14 -31 12 -35"
                        "C6 -37 -6 -37 -13 -35Z", "stone")
    p.stroke("M-2.5 -34L2.5 -22M2.5 -34L-2.5 -22", "straw", 2.2)


def torch(p):
    grip(p, -18)
    p.figure(2.6).solid("M-6 -17C-7 -22 7 -22 6 -17L4 -11L-4 -11Z", "hide")


def flame(outside, inside):
    return lambda p: p.figure(2.6).solid(outside, "orange", form=False).flat(inside, "sun")


def sack(p):
    bag = ("M-22 -12C-24 -4 -18 2 0 2C18 2 24 -4 22 -12C20 -21 11 -24 6 -26C9 -30 10 -33 7 -34C3 -31 -3 -31 -7 -34"
           "C-10 -33 -9 -30 -6 -26C-11 -24 -20 -21 -22 -12Z")
    p.figure().solid(bag, "hide").stroke("M4 -14L14 -12L12 -4L3 -6Z", "bark", 1.6)
    p.stroke("M-7 -26Q0 -23.5 7 -26", width=5).stroke("M-6.6 -26Q0 -23.5 6.6 -26", "straw", 2.4)


def picked(p):
    p.figure(2.3)
    for x, y in ((-5, -4), (5, -4), (0, -9)):
        p.solid(oval(x, y, 5), "berry", line=1.2)
    p.glint(-1.6, -11, 1.8, 1.2)


def tool(name, box, draw, size=1.35):
    """Larger than life, so that the work can be read from afar."""
    part(name, tuple(round(side * size) for side in box), lambda p: p.place(draw, 0, 0, size))


tool("tool_club", (-18, -46, 18, 17), club)
tool("tool_axe", (-25, -46, 18, 17), axe)
tool("tool_hammer", (-22, -46, 22, 17), hammer)
tool("tool_torch", (-18, -30, 18, 17), torch)
tool("tool_berries", (-16, -20, 16, 8), picked, 1.6)
for name, shape, tone in (("wood", "M-7 -3L5 -5L7 1L-4 4Z", "straw"), ("stone", "M-6 -1L-1 -6L6 -2L4 5L-4 4Z", "stone"),
                          ("leaf", "M-7 4C-6 -4 2 -6 7 -5C6 3 0 6 -7 4Z", "leaf")):
    part(f"chip_{name}", (-12, -11, 12, 11), lambda p, shape=shape, tone=tone: p.figure(2).solid(shape, tone, rim=1, shade=2))
tool("flame_high", (-18, -52, 18, -8),
     flame("M-9 -22C-12 -29 -6 -33 -6 -39C-2 -37 0 -40 1 -46C6 -39 11 -31 9 -23C7 -15 -7 -15 -9 -22Z",
           "M-4 -19C-6 -24 -2 -27 0 -32C4 -27 6 -23 4 -19C2 -17 -2 -17 -4 -19Z"))
tool("flame_low", (-18, -52, 18, -8),
     flame("M-9 -22C-13 -28 -9 -32 -4 -36C-3 -34 1 -35 4 -41C5 -36 11 -30 9 -23C7 -15 -7 -15 -9 -22Z",
           "M-4 -19C-7 -23 -3 -26 2 -30C3 -27 6 -23 4 -19C2 -17 -2 -17 -4 -19Z"))
part("load_sack", (-30, -42, 30, 10), sack)


def lying_figure(p):
    """Body and head as the light throws them before the feet."""
    p.shadow(3, 1, 34, 11)
    p.flat("M-15 1C-18 10 -12 17 -9 19C-12 23 -10 36 17 37C42 37 48 28 41 22C36 18 28 18 25 17C26 10 20 4 16 1Z", "midnight.shade", 0.2)


part("shadow", (-38, -14, 52, 42), lying_figure)


def portrait(p, tone="ginger", is_glad=True):
    """The head of a worker as icons show it."""
    front_head(p)
    p.figure().solid(SPIKY, tone).flat(CROWN, f"{tone}.light", inside=SPIKY)
    p.close()
    FRONT.show(p, "open", BROWS["calm" if is_glad else "worried"], "smile" if is_glad else "sad")

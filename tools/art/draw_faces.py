"""Faces for a player's profile, and the frame that lies over them."""

import draw_interface
import draw_resources
import parts
import props
from kit import blob, box, oval, sprite

COMMON = "CommonUI"


def clan(skin, brows="calm", eyes="open", mouth="smile"):
    """The head of a worker as he looks on the map."""
    pieces = (("tuft", -61), ("front_head", 0), ("front_beard", 0), (f"front_eyes_{eyes}", 0), ("front_hair", 0),
              (f"front_brows_{brows}", 0), (f"front_mouth_{mouth}", 7 if skin == "beard" else 0))

    def head(p):
        for name, drop in pieces:
            piece = parts.DRAWN.get(f"worker_{skin}_{name}") or parts.DRAWN.get(f"worker_{name}")
            if piece:
                p.place(piece[1], 0, drop)
    return lambda p: p.place(head, 64, 108, 1.34)


def face(tone, head, x=0, y=4, scale=0.78):
    """On a coloured ground; the frame hides its edge."""
    def draw(p):
        p.flat(oval(96, 96, 84), f"{tone}.shade")
        p.flat(oval(94, 92, 80), tone)
        p.place(head, 96 - 64 * scale * 1.5 + x, 96 - 64 * scale * 1.5 + y, scale * 1.5, floats=True)
    return draw


FACES = (("sky", clan("red")), ("rose", clan("bun", eyes="happy", mouth="laugh")), ("lime", lambda p: p.place(clan("beard"), 6, -4, 0.9)), ("straw", props.dinosaur_head),
         ("violet", props.chief_head), ("snow", draw_resources.cloud), ("orange", lambda p: p.place(props.dinosaur_head, tint=props.HUNGRY)),
         ("gem", clan("red", "fierce", mouth="effort")))
for number, (tone, head) in enumerate(FACES, 1):
    sprite(COMMON, f"Avatar{number}", 192, 192, face(tone, head), outline=5)


def frame(p):
    """A wooden ring bound with cloth; the face shows through it."""
    hole = "M96 20A76 76 0 1 0 96.1 20Z"
    for grow, tone in ((94, "ink"), (87, "wood.shade")):
        p.flat(f"M96 {96 - grow}A{grow} {grow} 0 1 1 95.9 {96 - grow}Z{hole}", tone)
    p.flat(f"M94 9A84 84 0 1 1 93.9 9Z{hole}", "wood")
    p.stroke("M30 58A76 76 0 0 1 76 19", "wood.light", 5)
    p.stroke("M96 20A76 76 0 1 0 96.1 20", "ink", 6)
    for x, y, turn in ((33, 33, -45), (159, 33, 45), (33, 159, 45), (159, 159, -45)):
        p.figure(4)
        p.solid(box(x - 13, y - 19, 26, 15, 6), "red", shade=3, rim=2, turn=f"rotate({turn + 90} {x} {y})")
        p.solid(box(x - 13, y - 3, 26, 15, 6), "red", shade=3, rim=2, turn=f"rotate({turn + 90} {x} {y})")
        p.close()


sprite(COMMON, "AvatarFrame", 192, 192, frame, outline=5)


# Signs of the settings


def shield(p):
    draw_interface.white("M64 10Q86 26 112 24Q114 86 64 118Q14 86 16 24Q42 26 64 10Z")(p)
    p.stroke("M42 64L58 80L88 46", "ink", 11)


def person(p):
    draw_interface.white([oval(64, 38, 25), blob((18, 114), (24, 82), (64, 70), (104, 82), (110, 114), (64, 118))])(p)


def bell(p):
    draw_interface.white([oval(64, 106, 14), "M64 10C92 10 98 34 100 60C101 76 108 82 116 92Q118 100 108 100H20Q10 100 12 92"
                          "C20 82 27 76 28 60C30 34 36 10 64 10Z"])(p)


def star(p):
    draw_interface.white("M64 12L80 46L117 50L90 76L98 113L64 94L30 113L38 76L11 50L48 46Z")(p)


for name, draw in (("Shield", shield), ("Person", person), ("Bell", bell), ("Star", star)):
    draw_interface.icon(COMMON, f"Sign{name}", draw, 80)

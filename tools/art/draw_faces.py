"""The face for a player's profile, and the frame that lies over it."""

import draw_interface
import parts
from kit import blob, box, oval, sprite

COMMON = "CommonUI"


def head(p):
    """A worker as he looks on the map."""
    for name in ("tuft", "front_head", "front_beard", "front_eyes_open", "front_hair", "front_brows_calm", "front_mouth_smile"):
        piece = parts.DRAWN.get(f"worker_red_{name}") or parts.DRAWN.get(f"worker_{name}")
        if piece:
            p.place(piece[1], 0, -61 if name == "tuft" else 0)


def face(p):
    """On a coloured ground; the frame hides its edge."""
    p.flat(oval(96, 96, 84), "sky.shade")
    p.flat(oval(94, 92, 80), "sky")
    p.place(lambda p: p.place(head, 64, 108, 1.34), 21.12, 25.12, 1.17, floats=True)


sprite(COMMON, "Avatar1", 192, 192, face, outline=5)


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


for name, draw in (("Shield", shield), ("Person", person)):
    draw_interface.icon(COMMON, f"Sign{name}", draw, 80)

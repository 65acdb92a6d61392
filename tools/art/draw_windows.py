"""One picture for each window that is seldom seen: what it wants, without words."""

import props
from kit import blob, box, chunk, oval, sprite

MENU = "MenuUI"


def rated_star(p):
    """A star that is glad to be one."""
    p.place(props.star, -6, -10, 1.1)
    props.face_eye(p, 50, 66, 8, 0)
    props.face_eye(p, 78, 66, 8, 0)
    p.flat("M52 82Q64 88 76 82Q75 98 64 98Q53 98 52 82Z", "ink")
    p.flat(oval(64, 95, 6, 3), "red.light")
    for x, y, scale, turn in ((-14, 72, 0.36, -14), (92, 72, 0.36, 14)):
        p.place(props.star, x, y, scale, turn=turn)


def letter(p):
    """A rolled hide with a few lines, and the feather that wrote them."""
    p.figure()
    p.solid(chunk((16, 20), (98, 14), (104, 108), (22, 114), r=8), "cream", shade=8)
    p.solid(box(8, 12, 98, 16, 8), "straw", line=2.5, shade=4, turn="rotate(-4 57 20)")
    p.solid(box(14, 102, 98, 16, 8), "straw", line=2.5, shade=4, turn="rotate(-4 63 110)")
    p.stroke("M32 44L84 40M33 58L88 54M34 72L66 70", "bark.light", 6)
    p.place(props.heart, 66, 66, 0.26)
    p.figure()
    p.solid(blob((124, -4), (112, 28), (94, 58), (82, 74), (80, 62), (86, 36), (102, 10)), "blue", shade=5)
    p.rope("M118 4Q100 34 74 90", "bone", 4)


def new_hut(p):
    """Something better stands where the old one was."""
    p.place(props.hut, -6, 10, 0.94)
    p.place(props.arrow, 62, -6, 0.62, turn=-90)
    p.place(props.star, 4, 2, 0.22, turn=-12)


def cut_string(p):
    """Two shells on a string, which somebody has bitten through."""
    p.figure()
    p.rope("M26 62Q34 104 54 92", "straw", 7)
    p.rope("M102 62Q96 102 78 96", "straw", 7)
    for x, turn in ((26, -16), (102, 16)):
        p.solid(f"M{x - 26} 40Q{x - 22} 74 {x} 76Q{x + 22} 74 {x + 26} 40Z", "bark", line=2, shade=7, turn=f"rotate({turn} {x} 56)")
        p.solid(oval(x, 40, 26, 10), "cream", line=2.5, shade=0, turn=f"rotate({turn} {x} 56)")
        p.flat(oval(x + turn * 0.25, 40, 17, 5.5, turn), "cream.shade")
    for x, y, dx, dy in ((54, 92, 9, -6), (54, 92, 10, 2), (54, 92, 7, 8), (78, 96, -9, -5), (78, 96, -9, 3), (78, 96, -5, 9)):
        p.stroke(f"M{x} {y}l{dx} {dy}", "straw", 3.5)
    p.place(props.cross, 46, 6, 0.3)


def friends(p):
    """Two heads and one heart: whose village this is."""
    p.place(props.dinosaur_head, 48, 8, 0.72)
    p.place(props.worker_head, -14, 22, 0.76)
    p.place(props.heart, 46, 80, 0.34)


def covered(p):
    """A surprise under a cloth; its tail is too long for it."""
    p.figure()
    p.rope("M96 104Q122 108 124 84", "teal", 14)
    p.solid(chunk((118, 86), (130, 70), (132, 90), r=4), "orange")
    cloth = blob((64, 8), (84, 18), (96, 48), (112, 92), (110, 112), (92, 108), (80, 116), (64, 110), (48, 117), (34, 109), (16, 113),
                 (14, 92), (32, 46), (44, 18))
    p.solid(cloth, "violet", shade=9)
    p.stroke("M50 32Q42 70 36 104M78 32Q84 70 90 102M64 48Q64 80 62 106", "violet.shade", 4.5)
    for x, y in ((46, 62), (80, 56), (66, 84), (34, 90), (98, 84)):
        p.place(props.star, x - 8, y - 8, 0.12)
    for x, turn in ((50, -14), (78, 12)):
        p.solid(chunk((x - 8, 24), (x, 4), (x + 8, 24), r=5), "violet", line=2, turn=f"rotate({turn} {x} 24)")


def village(p):
    """Homes close together: neighbours."""
    p.place(props.hut, -24, 8, 0.62)
    p.place(props.hut, 72, 4, 0.6)
    p.place(props.hut, 8, 24, 0.86)


for name, draw in {"Rate": rated_star, "Feedback": letter, "Update": new_hut, "Network": cut_string, "Login": friends,
                   "ComingSoon": covered, "Clans": village, "Leaders": props.cup}.items():
    sprite(MENU, f"Window{name}", 340, 340, lambda p, draw=draw: p.place(draw, 42, 44, 2.0), outline=8.5)

"""The tame dinosaur, seen from the front, a side and the back."""

from kit import oval
from parts import Face, capsule, limb, part, repaint
from props import HUNGRY

HEAD_BOX = (-58, -78, 48, 14)
BODY_BOX = (-46, -68, 48, 26)


class DinosaurFace(Face):
    """Smiles with a cheek and laughs with two teeth."""

    def _mouth_smile(self, p):
        super()._mouth_smile(p)
        x, y, w = self._mouth
        p.stroke(f"M{x + w - 1.5} {y - 4.4}Q{x + w + 2.4} {y - 3.6} {x + w + 2.2} {y - 0.4}", width=2)

    def _teeth(self, p, x, y, w, shape):
        for side in (-0.62, 0.62):
            at = x + w * side
            p.flat(f"M{at - 2.8} {y - 4}L{at + 2.8} {y - 4}L{at} {y + 2.8}Z", "white", inside=shape)

    def _mouth_effort(self, p):
        x, y, w = self._mouth
        step = 1.8 * w / 5
        zigzag = "".join(f"L{x - w * 0.9 + step * (i + 0.5)} {y - 3.5}L{x - w * 0.9 + step * (i + 1)} {y}"
                         for i in range(5))
        p.stroke(f"M{x - w * 0.9} {y}{zigzag}", width=2.4)


BROWS = {"fierce": (5, -2.5), "worried": (-4, 1)}
FACE_BOX = (-50, -64, 50, 12)
DinosaurFace("dinosaur_front", FACE_BOX, ((-15, -38, 8.2, 9.8), (15, -38, 8.2, 9.8)), (0, 1), (0, -9, 13), "teal").draw(BROWS)
DinosaurFace("dinosaur_side", FACE_BOX, ((-25, -40, 5.8, 9), (-6, -38, 8.2, 10)), (-1.8, 1), (-24, -9, 12), "teal").draw(BROWS)


def plate(x, y, half, height, lean):
    """One of the plates along head, back and tail."""
    return (f"M{x - half} {y + height * 0.5}Q{x + lean * 0.3} {y - height * 0.6} {x + lean} {y - height}"
            f"Q{x + half} {y - height * 0.2} {x + half} {y + height * 0.5}Z")


def plates(p, *places, outline=2.4):
    p.figure(outline)
    for place in places:
        p.solid(plate(*place), "fur", form=False)


def dots(p, path, *places):
    for x, y, r in places:
        p.flat(oval(x, y, r, r * 0.85), "teal.shade", 0.55, inside=path)


def cheek(p, x, y):
    p.flat(oval(x, y, 5, 3.2), "meat.light", 0.8)


def front_head(p):
    plates(p, (-15, -54, 7, 9, -3), (15, -54, 7, 9, 3), (0, -58, 8, 12, 0))
    head = "M-31 -22C-34 -46 -20 -57 0 -57C20 -57 34 -46 31 -22C37 -6 20 3 0 3C-20 3 -37 -6 -31 -22Z"
    p.figure().solid(head, "teal", form=False).flat(oval(0, -9, 28, 14.5), "teal.light", inside=head)
    for side in (-1, 1):
        p.flat(oval(side * 5, -18, 2, 2.6), "teal.shade")
        cheek(p, side * 25, -15)


def side_head(p):
    plates(p, (2, -58, 8, 11, 5), (17, -50, 8, 11, 7), (26, -35, 7, 9, 8))
    head = ("M22 -8C31 -20 31 -45 13 -55C0 -61 -16 -57 -24 -48C-30 -47 -33 -41 -33 -36C-42 -33 -46 -26 -46 -17"
            "C-46 -4 -31 3 -11 3C4 4 16 0 22 -8Z")
    p.figure().solid(head, "teal", form=False)
    p.flat("M-50 -18C-42 -28 -22 -26 -10 -19C0 -13 0 4 -12 8L-50 8Z", "teal.light", inside=head)
    p.flat(oval(-37.5, -23, 1.9, 2.5, 20), "teal.shade").flat(oval(-29, -24, 1.5, 2.1, 10), "teal.shade")
    cheek(p, 3, -17)


def back_head(p):
    head = ("M24 -8C32 -22 31 -45 14 -55C2 -61 -14 -58 -22 -50C-31 -44 -34 -36 -33 -29C-38 -25 -39 -17 -34 -11"
            "C-28 -2 -14 4 0 4C12 4 20 0 24 -8Z")
    p.figure().solid(head, "teal", form=False)
    dots(p, head, (-14, -30, 4), (-20, -20, 3), (19, -26, 3.4))
    plates(p, (0, -52, 8, 12, 1), (4, -32, 8.5, 12, 2), (6, -11, 8.5, 12, 2), outline=2.4)


part("dinosaur_front_head", HEAD_BOX, front_head)
part("dinosaur_side_head", HEAD_BOX, side_head)
part("dinosaur_back_head", HEAD_BOX, back_head)


BODY = "M-17 -52C-29 -42 -34 -20 -32 -4C-30 11 -16 15 0 15C16 15 30 11 32 -4C34 -20 29 -42 17 -52C9 -58 -9 -58 -17 -52Z"


def collar(p, turn=None):
    """A band with a bone: this one is tame."""
    hang = -39 if turn is None else -33
    band = f"M-22 -45Q0 {hang} 22 -45"
    p.stroke(band, width=7, inside=BODY).stroke(band, "red", 3.6, inside=BODY)
    if turn is not None:
        x = turn
        p.figure(2.2).solid(f"M{x - 8} -36C{x - 12} -41 {x - 15} -35 {x - 12} -33.5C{x - 15} -31 {x - 11} -26.5 {x - 8} -31"
                            f"L{x + 8} -31C{x + 11} -26.5 {x + 15} -31 {x + 12} -33.5C{x + 15} -35 {x + 12} -41 {x + 8} -36Z",
                            "bone", shade=2)


def belly(p, x, width, lines):
    p.flat(oval(x, -13, width, 30), "cream", inside=BODY)
    for y, part_of_width in ((-22, 0.9), (-12, 1), (-2, 0.85)):
        half = lines * part_of_width
        p.stroke(f"M{x - half} {y}Q{x} {y + 5} {x + half} {y}", "cream.shade", 2.2, inside=BODY)


def front_body(p):
    p.figure().solid(BODY, "teal")
    belly(p, 0, 21, 14)
    dots(p, BODY, (-28, -26, 3), (27, -18, 3.4), (28, -29, 2.4))
    collar(p, 0)


def side_body(p):
    plates(p, (25, -40, 7, 10, 8), (32, -22, 8, 11, 9))
    p.figure().solid(BODY, "teal")
    belly(p, -16, 18, 11)
    dots(p, BODY, (16, -30, 3.4), (22, -16, 4), (12, -6, 3))
    collar(p, -8)


def back_body(p):
    p.figure().solid(BODY, "teal")
    dots(p, BODY, (-18, -18, 4), (-12, -2, 3), (23, -22, 3.6), (24, -6, 3))
    collar(p)
    plates(p, (8, -32, 8.5, 12, 2), (10, -12, 9, 13, 2), (12, 7, 8.5, 12, 2), outline=2.4)


part("dinosaur_front_body", BODY_BOX, front_body)
part("dinosaur_side_body", BODY_BOX, side_body)
part("dinosaur_back_body", BODY_BOX, back_body)


def tail(name, length, start, end):
    """A piece that grows to the right from its joint."""
    path = (f"M0 {-start}L{length} {-end}A{end} {end} 0 0 1 {length} {end}L0 {start}A{start} {start} 0 0 1 0 {-start}Z")
    below = f"M-20 {start * 0.45}L{length + 8} {end * 0.45}L{length + 8} 30L-20 30Z"

    def outline(p):
        plates(p, (length * 0.55, -(start + end) / 2 - 1, start * 0.42, start * 0.62, 3), outline=2.4)
        p.figure().silhouette(path)

    box = (-22, -28, 32, 24)
    part(f"dinosaur_{name}_line", box, outline)
    part(f"dinosaur_{name}", box, lambda p: p.flat(path, "teal").flat(below, "teal.shade", inside=path))


tail("tail_1", 17, 15, 11)
tail("tail_2", 15, 11, 7.5)
tail("tail_3", 15, 7.5, 3.6)


def claws(p):
    for x in (-3, 0.2, 3.4):
        p.flat(oval(x, 15.4, 1.6, 2), "bone")


LIMB_BOX = (-14, -12, 14, 25)
limb("dinosaur_arm", LIMB_BOX, capsule(12, 6.4, 5.8), "teal")
limb("dinosaur_fore", LIMB_BOX, capsule(10, 5.8, 5), "teal", end=(11, 6.8, 6.4), marks=claws)
part("dinosaur_leg", (-18, -18, 18, 42), lambda p: p.figure().solid(capsule(26, 12.5, 10.5), "teal", rim=0, form=False))


def foot(path, toes):
    def draw(p):
        p.figure().solid(path, "teal")
        for x, y in toes:
            p.flat(oval(x, y, 3.8, 3.4), "ink").flat(oval(x, y, 2.5, 2.2), "bone")

    return draw


part("dinosaur_front_foot", (-20, -16, 20, 17),
     foot("M-13 -7C-15 3 -15 9 0 9C15 9 15 3 13 -7C7 -11 -7 -11 -13 -7Z", ((-7.5, 6.6), (0, 7.4), (7.5, 6.6))))
part("dinosaur_side_foot", (-26, -18, 18, 17),
     foot("M-18 3C-19 9 -14 9 -6 9L6 9C13 9 13 0 11 -7C5 -12 -6 -11 -8 -6C-13 -5 -17 -3 -18 3Z",
          ((-15.6, 6), (-9.6, 7.2), (-3.2, 7.6))))


repaint("dinosaur", "hungry", HUNGRY)

"""What the characters share: parts that turn about a joint, faces with moods, limbs without seams."""

from kit import ATLASES, color, oval, sprite

ATLAS = "Characters"


# How each part was drawn, so that a skin can be the same in other colours.
DRAWN = {}


def repaint(owner, skin, tones):
    """Draws the parts of a character again for a skin, as far as they have any of the colours."""
    shades = {color(f"{family}.{tone}") for family in tones for tone in ("light", "base", "shade")}
    for name, drawn in list(DRAWN.items()):
        if name.startswith(f"{owner}_") and any(shade in ATLASES[ATLAS][name].picture.svg() for shade in shades):
            part(name.replace(f"{owner}_", f"{owner}_{skin}_", 1), *drawn, tint=tones)


def part(name, box, draw, outline=2.7, tint=None):
    """A part drawn around its joint, which lies at (0, 0). `box` is (left, top, right, bottom)."""
    DRAWN[name] = box, draw, outline
    left, top, right, bottom = box
    width, height = right - left, bottom - top
    sprite(ATLAS, name, width, height, lambda p: p.place(draw, -left, -top),
           pivot=(round(-left / width, 4), round(bottom / height, 4)), outline=outline, tint=tint)


def capsule(length, top, bottom, y=0):
    """A limb that hangs from (0, y)."""
    end = y + length
    return (f"M{-top} {y}A{top} {top} 0 0 1 {top} {y}L{bottom} {end}A{bottom} {bottom} 0 0 1 {-bottom} {end}Z")


def limb(name, box, path, tone, end=None, marks=None):
    """A piece of a limb as two pictures, `NAME_line` below and NAME above, so that no line crosses a joint.

    `end` is the hand, (y, rx, ry) below the joint; `marks` draws on it.
    """
    hand = oval(0, *end) if end else None

    def outline(p):
        p.figure(2.4).silhouette(path)
        if hand:
            p.silhouette(hand)

    def filling(p):
        p.flat(path, tone)
        if hand:
            y, rx, ry = end
            p.flat(hand, f"{tone}.shade").flat(oval(-1.5, y - 1.8, rx, ry), tone, inside=hand)
            p.flat(oval(0, y - ry, rx * 0.62, ry * 0.7), tone)
        if marks:
            marks(p)

    part(f"{name}_line", box, outline)
    part(name, box, filling)


class Face:
    """Eyes, brows and mouths of one view, each mood a picture of its own.

    `eyes` are (x, y, rx, ry) from left to right, `look` moves the pupils, `mouth` is (x, y, half its width).
    """

    def __init__(self, prefix, box, eyes, look, mouth, skin):
        self._prefix, self._box, self._eyes, self._look, self._skin = prefix, box, eyes, look, skin
        self._mouth = mouth

    def draw(self, brows=None):
        self._part("eyes_open", self._open)
        self._part("eyes_closed", lambda p: self._arcs(p, 0, 5, 2.6))
        self._part("eyes_happy", lambda p: self._arcs(p, 3, -9, 2.9))
        self._part("eyes_sad", self._sad)
        for mood, (inner, outer) in (brows or {}).items():
            self._part(f"brows_{mood}", lambda p, i=inner, o=outer: self._brows(p, i, o))
        for mood in ("smile", "laugh", "effort", "sad", "oh"):
            self._part(f"mouth_{mood}", getattr(self, f"_mouth_{mood}"))

    def show(self, p, eyes, brows, mouth):
        """Draws a whole face into another picture."""
        getattr(self, f"_{eyes}")(p)
        self._brows(p, *brows)
        getattr(self, f"_mouth_{mouth}")(p)

    def draw_lashes(self, prefix):
        def lashes(p):
            for side, (x, y, rx, _) in zip((-1, 1), self._eyes):
                p.stroke(f"M{x + side * rx * 0.75} {y - 5}L{x + side * (rx + 2.8)} {y - 8.4}"
                         f"M{x + side * rx} {y - 2.5}L{x + side * (rx + 3.4)} {y - 4.2}", width=2.1)
            self._open(p)
            for x, y, rx, _ in self._eyes:
                p.stroke(f"M{x - rx} {y - 2}Q{x} {y - 12} {x + rx} {y - 2}", width=2.6)

        part(f"{prefix}_eyes_open", self._box, lashes)

    def _part(self, name, draw):
        part(f"{self._prefix}_{name}", self._box, draw)

    def _eye(self, p, x, y, rx, ry, look):
        dx, dy = look
        p.flat(oval(x, y, rx + 0.9, ry + 0.9), "ink").flat(oval(x, y, rx - 0.8, ry - 0.8), "white")
        p.flat(oval(x + dx, y + dy, rx * 0.6, ry * 0.65), "ink")
        p.flat(oval(x + dx - rx * 0.22, y + dy - ry * 0.28, rx * 0.28, ry * 0.26), "white")
        p.flat(oval(x + dx + rx * 0.2, y + dy + ry * 0.3, rx * 0.13, ry * 0.12), "white")

    def _open(self, p):
        for eye in self._eyes:
            self._eye(p, *eye, self._look)

    def _arcs(self, p, drop, bend, width):
        for x, y, rx, _ in self._eyes:
            p.stroke(f"M{x - rx} {y + drop}Q{x} {y + drop + bend} {x + rx} {y + drop}", width=width)

    def _sad(self, p):
        """The upper lids fall outwards, and a tear stands in one eye."""
        for side, (x, y, rx, ry) in zip((-1, 1), self._eyes):
            self._eye(p, x, y + 1, rx, ry * 0.94, (self._look[0], 2.6))
            inner, outer = x - side * (rx + 1.5), x + side * (rx + 1.5)
            lid = f"M{inner} {y - ry - 2}L{outer} {y - ry - 2}L{outer} {y + 1.4}Q{x} {y - 2.6} {inner} {y - 4}Z"
            p.flat(lid, self._skin, inside=oval(x, y + 1, rx + 1, ry + 1))
            p.stroke(f"M{inner + side * 1.2} {y - 4}Q{x} {y - 2.6} {outer - side * 1.2} {y + 1}", width=2.3)
        x, y, _, ry = self._eyes[0]
        p.flat(f"M{x - 1} {y + ry - 1}C{x - 5.4} {y + ry + 4} {x - 4.6} {y + ry + 8} {x - 1} {y + ry + 8}"
               f"C{x + 2.6} {y + ry + 8} {x + 3.4} {y + ry + 4} {x - 1} {y + ry - 1}Z", "ink")
        p.flat(oval(x - 1, y + ry + 4.6, 1.9, 2.3), "water.light")

    def _brows(self, p, inner, outer):
        for side, (x, y, rx, ry) in zip((-1, 1), self._eyes):
            top = y - ry
            p.stroke(f"M{x - side * rx * 0.8} {top + inner}Q{x} {top + min(inner, outer) - 1.5}"
                     f" {x + side * rx * 0.8} {top + outer}", width=3.5)

    def _mouth_smile(self, p):
        x, y, w = self._mouth
        p.stroke(f"M{x - w} {y - 2}Q{x} {y + 5} {x + w} {y - 2}", width=2.5)

    def _mouth_laugh(self, p):
        x, y, w = self._mouth
        shape = (f"M{x - w * 1.1} {y - 3.5}Q{x} {y - 1} {x + w * 1.1} {y - 3.5}C{x + w} {y + 4} {x + w * 0.5} {y + 7}"
                 f" {x} {y + 7}C{x - w * 0.5} {y + 7} {x - w} {y + 4} {x - w * 1.1} {y - 3.5}Z")
        p.figure(1.4).solid(shape, "night.base", form=False)
        p.flat(oval(x, y + 7.4, w * 0.66, 4.4), "meat.light", inside=shape)
        self._teeth(p, x, y, w, shape)

    def _teeth(self, p, x, y, w, shape):
        p.flat(f"M{x - w * 1.1} {y - 5}L{x + w * 1.1} {y - 5}L{x + w * 0.8} {y - 0.6}Q{x} {y + 0.6}"
               f" {x - w * 0.8} {y - 0.6}Z", "white", inside=shape)

    def _mouth_effort(self, p):
        x, y, w = self._mouth
        shape = (f"M{x - w * 0.9} {y - 3}Q{x} {y - 4.6} {x + w * 0.9} {y - 3}C{x + w} {y + 2.4} {x + w * 0.6} {y + 2.8}"
                 f" {x} {y + 2.8}C{x - w * 0.6} {y + 2.8} {x - w} {y + 2.4} {x - w * 0.9} {y - 3}Z")
        p.figure(1.4).solid(shape, "white")
        for part_of_width in (-0.45, 0, 0.45):
            p.stroke(f"M{x + w * part_of_width} {y - 3.4}L{x + w * part_of_width} {y + 2.4}", width=1.1)

    def _mouth_sad(self, p):
        x, y, w = self._mouth
        p.stroke(f"M{x - w * 0.8} {y + 2.4}Q{x} {y - 4} {x + w * 0.8} {y + 2.4}", width=2.5)

    def _mouth_oh(self, p):
        x, y, w = self._mouth
        p.figure(1.4).solid(oval(x, y + 0.5, w * 0.4, 3.6), "night.base", form=False)


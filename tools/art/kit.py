"""The shared parts of every picture: palette, outline, shading, shadow.

A picture is a list of solids. `Picture` first draws the outlines of all solids
of a group and then the solids themselves, so that a figure gets one closed
outline that thickens below, however many shapes it is made of. Each solid is
shaded the same way: a lit rim on the upper left, its base tone, and a shade
that grows on the lower right.
"""

import json
import math
import pathlib

ROOT = pathlib.Path(__file__).resolve().parents[2] / "content"
PALETTE = json.loads((ROOT / "palette.json").read_text())["colors"]

INK = "ink"
# How far a cast shadow leans to the right and reaches down, as parts of the figure's height.
SLANT, REACH = 0.22, 0.34


def color(name):
    """The hex value of a palette entry such as `leaf` or `leaf.light`."""
    family, _, tone = name.partition(".")
    entry = PALETTE[family]
    return entry if isinstance(entry, str) else entry[tone or "base"]


def n(value):
    """A number as short as SVG allows."""
    return f"{round(value, 1) + 0:g}"


# Shapes: every function returns the data of a closed path.


def blob(*points, tension=1.0):
    """A smooth closed curve through the points."""
    path = f"M{n(points[0][0])} {n(points[0][1])}"
    count = len(points)
    for i in range(count):
        before, start, end, after = (points[(i + k) % count] for k in (-1, 0, 1, 2))
        k = tension / 6
        path += (f"C{n(start[0] + (end[0] - before[0]) * k)} {n(start[1] + (end[1] - before[1]) * k)}"
                 f" {n(end[0] - (after[0] - start[0]) * k)} {n(end[1] - (after[1] - start[1]) * k)}"
                 f" {n(end[0])} {n(end[1])}")
    return path + "Z"


def chunk(*points, r=10):
    """A polygon with rounded corners; a point may carry its own radius as a third value."""
    path = ""
    count = len(points)
    for i, point in enumerate(points):
        before, after = points[i - 1], points[(i + 1) % count]
        radius = point[2] if len(point) > 2 else r
        enter, leave = _towards(point, before, radius), _towards(point, after, radius)
        path += (f"{'L' if path else 'M'}{n(enter[0])} {n(enter[1])}"
                 f"Q{n(point[0])} {n(point[1])} {n(leave[0])} {n(leave[1])}")
    return path + "Z"


def _towards(start, end, distance):
    length = math.hypot(end[0] - start[0], end[1] - start[1])
    part = min(distance / length, 0.5) if length else 0
    return start[0] + (end[0] - start[0]) * part, start[1] + (end[1] - start[1]) * part


def oval(cx, cy, rx, ry=None, turn=0):
    ry = rx if ry is None else ry
    c, s = math.cos(math.radians(turn)), math.sin(math.radians(turn))
    ends = f"{n(rx)} {n(ry)} {n(turn)} 1 1 "
    return (f"M{n(cx - rx * c)} {n(cy - rx * s)}A{ends}{n(cx + rx * c)} {n(cy + rx * s)}"
            f"A{ends}{n(cx - rx * c)} {n(cy - rx * s)}Z")


def box(x, y, width, height, r=10):
    r = min(r, width / 2, height / 2)
    right, bottom = x + width, y + height
    return (f"M{n(x + r)} {n(y)}L{n(right - r)} {n(y)}A{n(r)} {n(r)} 0 0 1 {n(right)} {n(y + r)}"
            f"L{n(right)} {n(bottom - r)}A{n(r)} {n(r)} 0 0 1 {n(right - r)} {n(bottom)}"
            f"L{n(x + r)} {n(bottom)}A{n(r)} {n(r)} 0 0 1 {n(x)} {n(bottom - r)}"
            f"L{n(x)} {n(y + r)}A{n(r)} {n(r)} 0 0 1 {n(x + r)} {n(y)}Z")


def ring(cx, cy, radius, teeth, depth, turn=0, squash=1.0):
    """A round shape with soft bumps: leaves, bushes, clouds, seals."""
    points = []
    for i in range(teeth * 2):
        angle = math.radians(turn) + math.pi * i / teeth
        reach = radius - (depth if i % 2 else 0)
        points.append((cx + math.cos(angle) * reach, cy + math.sin(angle) * reach * squash))
    return blob(*points)


class Picture:
    """One SVG file. Coordinates are pixels, y points down.

    `outline` is the width of the dark line at the top of a figure; below it is
    half as thick again. `ink` is its colour: growth that nobody works on takes
    a green one, which sets it back behind what can be tapped.
    """

    def __init__(self, width, height, outline=5, ink=INK, tint=None, casts=False):
        self.width, self.height, self.outline = width, height, outline
        self._defs, self._body, self._group, self._clips = [], [], None, 0
        self._gradients = set()
        self._tint = tint
        self._ink = ink
        self._floats = False
        # Only what stands in the world casts a shadow: the next figure on this foot does.
        self._casts, self._foot = casts, None
        self.room = (0, 0)

    # Figures

    def figure(self, outline=None):
        """Starts a group whose solids share one outline."""
        self.close()
        self._group = (self.outline if outline is None else outline, [], [])
        return self

    def close(self):
        if self._group is None:
            return
        line, silhouettes, fills = self._group
        self._group = None
        if line and silhouettes:
            shape = "".join(silhouettes)
            ink = self._color(INK)
            self._cast(shape, line)
            self._body.append(f'<g fill="{ink}" stroke="{ink}" stroke-linejoin="round" stroke-linecap="round">'
                              f'<g stroke-width="{n(line * 2)}">{shape}</g>'
                              f'<g stroke-width="{n(line * 2)}" transform="translate(0 {n(line * 0.7)})">{shape}</g></g>')
        self._body += fills

    def _cast(self, shape, line):
        """Light comes from the upper left, so the figure lies squashed before its own foot."""
        foot, self._foot = self._foot, None
        if foot is None:
            return
        self.room = round(self.height * SLANT), round(self.height * REACH)
        tone = color("midnight.shade")
        self._body.append(f'<g fill="{tone}" stroke="{tone}" opacity="0.2" stroke-linejoin="round" stroke-linecap="round"'
                          f' stroke-width="{n(line * 2)}" transform="matrix(1 0 {-SLANT} {-REACH} {n(SLANT * foot)}'
                          f' {n(foot * (1 + REACH) - 2)})">{shape}</g>')

    def solid(self, path, tone, rim=None, shade=None, line=0, form=True, turn=None):
        """A shaded shape. `line` draws a thinner inner outline where it lies on its own figure."""
        rim = self.outline * 0.7 if rim is None else rim
        shade = self.outline * 1.5 if shade is None else shade
        place = f' transform="{turn}"' if turn else ""
        if self._group is not None:
            self._group[1].append(f'<path d="{path}"{place}/>')
        out = ""
        if line:
            out += (f'<path d="{path}" fill="{self._color(INK)}" stroke="{self._color(INK)}" stroke-width="{n(line * 2)}"'
                    f' stroke-linejoin="round"/>')
        clip = self._clip(path)
        out += f'<g clip-path="url(#{clip})"><path d="{path}" fill="{self._color(tone)}"/>'
        family = tone.partition(".")[0]
        tones = PALETTE[family] if not isinstance(PALETTE[family], str) else {}
        if shade and "shade" in tones and tone == family:
            out += self._outside(path, -shade * 0.7, -shade, f"{family}.shade")
        if rim and "light" in tones and tone == family:
            out += self._outside(path, rim * 0.6, rim, f"{family}.light")
        if form and tone == family:
            out += f'<path d="{path}" fill="url(#{self._gradient("form")})"/>'
        out += "</g>"
        self._emit(f"<g{place}>{out}</g>" if turn else out)
        return self

    def silhouette(self, path):
        """Takes part in the outline only; what fills it is another picture."""
        self._group[1].append(f'<path d="{path}"/>')
        return self

    def flat(self, path, tone, alpha=1, inside=None):
        """A plain mark on a figure: a spot, a pupil, a glint. `inside` keeps it within another shape."""
        opacity = f' opacity="{alpha}"' if alpha != 1 else ""
        clip = f' clip-path="url(#{self._clip(inside)})"' if inside else ""
        self._emit(f'<g{clip}><path d="{path}" fill="{self._color(tone)}"{opacity}/></g>' if inside else
                   f'<path d="{path}" fill="{self._color(tone)}"{opacity}/>')
        return self

    def stroke(self, path, tone=INK, width=None, alpha=1, inside=None):
        """An open line with round ends: a crack, a mouth, a rope."""
        width = self.outline * 0.8 if width is None else width
        opacity = f' opacity="{alpha}"' if alpha != 1 else ""
        clip = f' clip-path="url(#{self._clip(inside)})"' if inside else ""
        self._emit(f'<g{clip}><path d="{path}" fill="none" stroke="{self._color(tone)}" stroke-width="{n(width)}"'
                   f' stroke-linecap="round" stroke-linejoin="round"{opacity}/></g>')
        return self

    def rope(self, path, tone, width):
        """A thick line that takes part in the outline: a limb, a vine, a string."""
        if self._group is not None:
            line = self._group[0]
            self._group[1].append(f'<path d="{path}" fill="none" stroke-width="{n(width + line * 2)}"/>')
        self._emit(f'<path d="{path}" fill="none" stroke="{self._color(tone + ".shade")}" stroke-width="{n(width)}"'
                   f' stroke-linecap="round" stroke-linejoin="round"/>'
                   f'<path d="{path}" fill="none" stroke="{self._color(tone)}" stroke-width="{n(width * 0.62)}"'
                   f' stroke-linecap="round" stroke-linejoin="round"'
                   f' transform="translate({n(-width * 0.1)} {n(-width * 0.14)})"/>')
        return self

    def glint(self, cx, cy, rx, ry, turn=-35, alpha=0.75):
        return self.flat(oval(cx, cy, rx, ry, turn), "white", alpha)

    def shadow(self, cx, cy, rx, ry, casts=True):
        """The soft shadow on the ground, always below everything else."""
        self.close()
        if self._floats:
            return self
        self._foot = cy if self._casts and casts else None
        self._emit(f'<ellipse cx="{n(cx)}" cy="{n(cy)}" rx="{n(rx)}" ry="{n(ry)}"'
                   f' fill="url(#{self._gradient("shadow")})"/>')
        return self

    def wash(self, path, name, inside=None):
        """Fills a shape with one of the shared gradients: form, shadow, glow, fade."""
        clip = f' clip-path="url(#{self._clip(inside)})"' if inside else ""
        self._emit(f'<g{clip}><path d="{path}" fill="url(#{self._gradient(name)})"/></g>')
        return self

    def text(self, x, y, words, size, tone="white", line=None):
        """Centred words in the font of the game, with the outline of a figure."""
        line = self.outline if line is None else line
        style = (f'x="{n(x)}" font-family="Cantarell" font-weight="800" font-size="{n(size)}" text-anchor="middle"'
                 f' stroke="{self._color(INK)}" stroke-width="{n(line * 2)}" stroke-linejoin="round"')
        self._emit(f'<text {style} y="{n(y + line * 0.7)}" fill="{self._color(INK)}">{words}</text>'
                   f'<text {style} y="{n(y)}" fill="{self._color(tone)}" paint-order="stroke">{words}</text>')
        return self

    def letter(self, letter, x, y, size, tone, turn=0, line=0):
        """One letter of a drawn name, filled with a gradient or swollen by a line."""
        gradient = tone in GRADIENTS
        fill = f"url(#{self._gradient(tone)})" if gradient else self._color(tone)
        stroke = f' stroke="{fill}" stroke-width="{n(line * 2)}" stroke-linejoin="round"' if line else ""
        self._emit(f'<text x="{n(x)}" y="{n(y)}" transform="rotate({n(turn)} {n(x)} {n(y)})" font-family="Cantarell"'
                   f' font-weight="800" font-size="{n(size)}" text-anchor="middle" fill="{fill}"{stroke}>{letter}</text>')
        return self

    def place(self, draw, x=0, y=0, scale=1.0, turn=0, tint=None, line=True, size=None, floats=False):
        """Draws another drawing at a place in this one. The outline keeps its width.

        `size` is the size that the other drawing fills, where it asks for one.
        `tint` repaints it in the tones of one family, for gold and switched-off forms, or puts other families
        in the place of its own: {"grass": "snow"}. What `floats` has no shadow on the ground.
        """
        self.close()
        kept = self.outline, self._tint, self.width, self.height, self._floats
        self._floats = floats or self._floats
        self.width, self.height = size or (self.width, self.height)
        self.outline = (self.outline / abs(scale) if line else self.outline)
        self._tint = tint or self._tint
        turned = f" rotate({n(turn)} 64 64)" if turn else ""
        self._body.append(f'<g transform="translate({n(x)} {n(y)}) scale({scale:g}){turned}">')
        draw(self)
        self.close()
        self._body.append("</g>")
        self.outline, self._tint, self.width, self.height, self._floats = kept
        return self

    # Output

    def svg(self):
        self.close()
        defs = f"<defs>{''.join(self._defs)}</defs>\n" if self._defs else ""
        body = "\n".join(self._body)
        width, height = self.width + self.room[0], self.height + self.room[1]
        return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{n(width)}" height="{n(height)}"'
                f' viewBox="0 0 {n(width)} {n(height)}">\n{defs}{body}\n</svg>\n')

    def _color(self, name):
        family, _, tone = name.partition(".")
        if family == INK:
            ink, dot, shade = self._ink.partition(".")
            return color((self._tint.get(ink, ink) if isinstance(self._tint, dict) else ink) + dot + shade)
        if isinstance(self._tint, dict):
            return color(".".join((self._tint.get(family, family), tone)) if tone else self._tint.get(family, family))
        if not self._tint or family == "white":
            return color(name)
        return color(f"{self._tint}.{tone}" if tone else self._tint)

    def _emit(self, markup):
        (self._body if self._group is None else self._group[2]).append(markup)

    def _clip(self, path):
        self._clips += 1
        name = f"c{self._clips}"
        self._defs.append(f'<clipPath id="{name}"><path d="{path}"/></clipPath>')
        return name

    def _outside(self, path, dx, dy, tone):
        """The part of a shape that its moved copy leaves free."""
        return (f'<path fill-rule="evenodd" d="M-4000-4000H8000V8000H-4000Z{path}"'
                f' transform="translate({n(dx)} {n(dy)})" fill="{self._color(tone)}"/>')

    def _gradient(self, name):
        if name not in self._gradients:
            self._gradients.add(name)
            self._defs.append(GRADIENTS[name]())
        return name


def _stops(*stops):
    return "".join(f'<stop offset="{offset}" stop-color="{color(tone)}" stop-opacity="{alpha}"/>'
                   for offset, tone, alpha in stops)


GRADIENTS = {
    "form": lambda: ('<linearGradient id="form" x1="0.3" y1="0" x2="0.6" y2="1">'
                     + _stops((0, "white", 0.16), (0.45, "white", 0), (0.55, "ink", 0), (1, "ink", 0.1))
                     + "</linearGradient>"),
    "shadow": lambda: ('<radialGradient id="shadow">'
                       + _stops((0, "ink", 0.42), (0.55, "ink", 0.34), (1, "ink", 0)) + "</radialGradient>"),
    "glow": lambda: ('<radialGradient id="glow">'
                     + _stops((0, "white", 0.9), (0.4, "white", 0.45), (1, "white", 0)) + "</radialGradient>"),
    "gold": lambda: ('<radialGradient id="gold">'
                     + _stops((0, "white", 0.95), (0.4, "sun.light", 0.7), (1, "sun.light", 0)) + "</radialGradient>"),
    "haze": lambda: ('<radialGradient id="haze">'
                     + _stops((0, "white", 0.8), (0.5, "white", 0.5), (1, "white", 0)) + "</radialGradient>"),
    "ray": lambda: ('<radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="256" cy="256" r="250">'
                    + _stops((0, "white", 0.85), (0.5, "sun.light", 0.4), (1, "sun.light", 0)) + "</radialGradient>"),
    "letter": lambda: ('<linearGradient id="letter" x1="0" y1="0.25" x2="0" y2="0.85">'
                       + _stops((0, "white", 1), (0.3, "sun.light", 1), (0.55, "sun", 1), (1, "orange", 1))
                       + "</linearGradient>"),
    "day": lambda: ('<linearGradient id="day" x1="0" y1="0" x2="0" y2="1">'
                    + _stops((0, "sky.shade", 1), (0.45, "sky", 1), (1, "sky.light", 1)) + "</linearGradient>"),
    "dawn": lambda: ('<linearGradient id="dawn" x1="0" y1="0" x2="0" y2="1">'
                     + _stops((0, "violet", 1), (0.35, "berry.light", 1), (0.7, "orange.light", 1), (1, "sun.light", 1))
                     + "</linearGradient>"),
    "fade": lambda: ('<linearGradient id="fade" x1="0" y1="0" x2="0" y2="1">'
                     + _stops((0, "pine.shade", 0), (1, "pine.shade", 0.55)) + "</linearGradient>"),
}


def rise(name, *stops):
    """Adds a gradient from top to bottom; a stop is (offset, tone, alpha)."""
    GRADIENTS[name] = lambda: (f'<linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1">' + _stops(*stops)
                               + "</linearGradient>")


def halo(name, *stops, at=(0.5, 0.5), reach=0.5):
    """Adds a gradient from a point outwards, both as parts of what it fills."""
    GRADIENTS[name] = lambda: (f'<radialGradient id="{name}" cx="{at[0]}" cy="{at[1]}" r="{reach}">' + _stops(*stops)
                               + "</radialGradient>")


IN_THE_WORLD = ("Environment", "Objects")

# All pictures by folder and name: {"GameUI": {"Heart": Sprite}}
ATLASES = {}


class Sprite:
    """A finished picture and what the atlas says about it."""

    def __init__(self, picture, border, pivot):
        self.picture, self.border, self.pivot = picture, border, pivot


def sprite(atlas, name, width, height, draw, border=None, pivot=None, outline=5, ink=INK, tint=None):
    """Draws a picture and files it under its atlas.

    `border` are the nine-slice borders (left, bottom, right, top) in pixels;
    `pivot` is the anchor as parts of the size, measured from the lower left.
    """
    sprites = ATLASES.setdefault(atlas, {})
    if name in sprites:
        raise ValueError(f"{atlas} has two pictures named {name}")
    picture = Picture(width, height, outline, ink, tint, casts=atlas in IN_THE_WORLD)
    draw(picture)
    picture.close()
    if picture.room != (0, 0):
        (x, y), (right, below) = pivot or (0.5, 0.5), picture.room
        pivot = round(x * width / (width + right), 4), round((y * height + below) / (height + below), 4)
    sprites[name] = Sprite(picture, border, pivot)

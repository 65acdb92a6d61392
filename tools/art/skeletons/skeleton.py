"""Builds a skeleton file. Pictures are SVG files whose origin is the joint they turn about."""

import json
import pathlib
import re


class Skeleton:
    def __init__(self, pictures):
        self._folder = pathlib.Path(pictures)
        self._bones = {}
        self._slots = {}
        self._skins = {}
        self._animations = {}

    def bone(self, name, parent=None, at=(0, 0), rotation=0, scale=1):
        bone = {"parent": parent} if parent else {}
        if tuple(at) != (0, 0):
            bone["at"] = [_short(v) for v in at]
        if rotation:
            bone["rotation"] = rotation
        if scale != 1:
            bone["scale"] = [scale, scale]
        self._bones[name] = bone

    def slot(self, name, bone, show=None):
        self._slots[name] = {"bone": bone, **({"show": show} if show else {})}

    def picture(self, skin, slot, name, file, offset=(0, 0)):
        left, top, width, height = self._view_box(file)
        at = [_short(left + width / 2 + offset[0]), _short(-top - height / 2 + offset[1])]
        entry = {"picture": file, "at": at, "size": [_short(width), _short(height)]}
        self._skins.setdefault(skin, {}).setdefault(slot, {})[name] = entry

    def animation(self, name, duration, bones, slots, events, order):
        animation = {"duration": _short(duration), "bones": bones, "slots": slots}
        if order:
            animation["order"] = [[0, order]]
        if events:
            animation["events"] = [[_short(t), event] for t, event in events]
        self._animations[name] = animation

    def write(self, path):
        data = {"bones": self._bones, "slots": self._slots, "skins": self._skins, "animations": self._animations}
        pathlib.Path(path).write_text(_text(data) + "\n")

    def _view_box(self, file):
        text = (self._folder.parent / f"{file}.svg").read_text()
        return [float(v) for v in re.search(r'viewBox="([^"]*)"', text).group(1).split()]


def _short(value):
    value = round(value, 3)
    return int(value) if value == int(value) else value


def _text(value, indent=""):
    """JSON with one line for everything that fits on it."""
    line = json.dumps(value)
    if not isinstance(value, dict) or len(indent + line) <= 110:
        return line
    inner = indent + "  "
    fields = [f"{inner}{json.dumps(key)}: {_text(item, inner)}" for key, item in value.items()]
    return "{\n" + ",\n".join(fields) + f"\n{indent}}}"

"""Builds a skeleton file. The pivot of a picture is the joint it turns about."""

import json
import pathlib
import re


class Skeleton:
    def __init__(self, pictures):
        self._folder = pathlib.Path(pictures)
        self._sprites = json.loads((self._folder / "atlas.json").read_text())["sprites"]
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

    def has_picture(self, name):
        return name in self._sprites

    def picture(self, skin, slot, shown, name, shift):
        text = (self._folder / f"{name}.svg").read_text()
        width, height = (float(v) for v in re.search(r'viewBox="0 0 (\S+) (\S+)"', text).groups())
        x, y = self._sprites[name]["pivot"]
        entry = {
            "picture": f"{self._folder.name}/{name}",
            "at": [_short(width * (0.5 - x) + shift[0]), _short(height * (0.5 - y) + shift[1])],
            "size": [_short(width), _short(height)],
        }
        self._skins.setdefault(skin, {}).setdefault(slot, {})[shown] = entry

    def animation(self, name, duration, bones, slots, events, order=()):
        animation = {"duration": _short(duration), "curve": "linear", "bones": bones, "slots": slots}
        if order:
            animation["order"] = [[0, {slot: "" for slot in order}]]
        if events:
            animation["events"] = [[_short(t), event] for t, event in events]
        self._animations[name] = animation

    def write(self, path):
        data = {"bones": self._bones, "slots": self._slots, "skins": self._skins, "animations": self._animations}
        pathlib.Path(path).write_text(_text(data) + "\n")


def _short(value):
    value = round(value, 2)
    return int(value) if value == int(value) else value


def _text(value, indent=""):
    """JSON with one line for everything that fits on it."""
    line = json.dumps(value)
    if not isinstance(value, dict) or len(indent + line) <= 110:
        return line
    inner = indent + "  "
    fields = [f"{inner}{json.dumps(key)}: {_text(item, inner)}" for key, item in value.items()]
    return "{\n" + ",\n".join(fields) + f"\n{indent}}}"

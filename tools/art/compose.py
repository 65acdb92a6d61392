#!/usr/bin/env python3
"""Draws every picture of content/art again."""

import json
import pathlib
import sys

sys.dont_write_bytecode = True

import kit

for module in sorted(pathlib.Path(__file__).parent.glob("draw_*.py")):
    __import__(module.stem)


def write_atlas(folder, sprites):
    folder.mkdir(parents=True, exist_ok=True)
    for stale in set(folder.glob("*.svg")) - {folder / f"{name}.svg" for name in sprites}:
        stale.unlink()
    notes = {}
    for name, sprite in sorted(sprites.items()):
        (folder / f"{name}.svg").write_text(sprite.picture.svg())
        note = {key: list(value) for key, value in (("border", sprite.border), ("pivot", sprite.pivot)) if value}
        if note:
            notes[name] = note
    lines = ",\n".join(f"    {json.dumps(name)}: {json.dumps(note)}" for name, note in notes.items())
    (folder / "atlas.json").write_text('{\n  "sprites": {\n' + lines + "\n  }\n}\n" if lines else '{\n  "sprites": {}\n}\n')


for atlas, sprites in kit.ATLASES.items():
    write_atlas(kit.ROOT / "art" / atlas, sprites)
    print(f"{atlas}: {len(sprites)} pictures")

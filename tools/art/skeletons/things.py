"""Skeletons of single pictures that play by name: the rune gate, the cloud, sleepers and plants."""

import json
import pathlib
import re

ROOT = pathlib.Path(__file__).resolve().parents[3] / "content"
FOLDER = ROOT / "skeletons/things"


def picture(sprite):
    """The picture with its pivot on the bone."""
    atlas, name = sprite.split("/")
    svg = (ROOT / "art" / f"{sprite}.svg").read_text()
    width, height = (float(side) for side in re.search(r'width="([\d.]+)" height="([\d.]+)"', svg).groups())
    notes = json.loads((ROOT / "art" / atlas / "atlas.json").read_text())["sprites"]
    x, y = notes.get(name, {}).get("pivot", (0.5, 0.5))
    return {"picture": sprite, "at": [round((0.5 - x) * width, 1), round((0.5 - y) * height, 1)], "size": [width, height]}


def save(name, parts):
    lines = ",\n".join(f"  {json.dumps(key)}: {json.dumps(value)}" for key, value in parts.items())
    (FOLDER / f"{name}.json").write_text("{\n" + lines + "\n}\n")


def write(name, pictures, animations):
    """`pictures` by the name under which animations show them; the first is the one at rest."""
    parts = {
        "bones": {"thing": {}}, "slots": {"thing": {"bone": "thing", "show": next(iter(pictures))}},
        "skins": {"default": {"thing": {shown: picture(sprite) for shown, sprite in pictures.items()}}},
        "animations": animations,
    }
    save(name, parts)


def play(duration, show=None, events=(), **bone):
    """`show` and the bone's `move`, `rotate` and `scale` are lists of keys."""
    made = {"duration": duration, "bones": {"thing": bone} if bone else {}}
    if show:
        made["slots"] = {"thing": {"show": show}}
    return made


def breathe(duration, depth=0.03, **more):
    half = duration / 2
    return play(duration, scale=[[0, 1, 1], [half, 1 + depth / 2, 1 + depth], [duration, 1, 1]], **more)


SQUASH = [[0, 1, 1], [0.1, 1.14, 0.84], [0.24, 0.92, 1.12], [0.4, 1.03, 0.97], [0.55, 1, 1]]
SHAKE = [[0, 0], [0.08, -7], [0.18, 7], [0.28, -6], [0.38, 5], [0.5, 0]]


def rune_gate():
    """It shows how many stones were right. 1: the first one; 3, 5: the second and later; 2: wrong after a right one; 4: any
    other wrong one."""
    tremble = [[time, turn * 0.25] for time, turn in SHAKE]
    light = lambda before, after: play(0.6, show=[[0, before], [0.1, after]], rotate=tremble)
    wrong = lambda before: play(1.1, show=[[0, before], [0.1, "wrong"], [0.8, "none"]], rotate=tremble)
    write("RuneGate", {"none": "Objects/RuneGate0", "one": "Objects/RuneGate1", "two": "Objects/RuneGate2",
                       "wrong": "Objects/RuneGateWrong", "open": "Objects/RuneGateOpen"}, {
        "idle": play(1, show=[[0, "none"]]), "1": light("none", "one"), "3": light("one", "two"),
        "5": play(0.9, show=[[0, "two"], [0.3, "open"]], rotate=tremble,
                  scale=[[0, 1, 1], [0.3, 1, 0.96], [0.45, 1, 1.05], [0.7, 1, 1]]),
        "2": wrong("one"), "4": wrong("none")})


def the_others():
    hover = [[0, 0, 0], [1.3, 0, 9], [2.6, 0, 0]]
    write("Cloud", {"dry": "Objects/RainCloud", "rain": "Objects/RainCloudRaining"}, {
        "idle": breathe(2.6, 0.05, move=hover),
        "walk": play(0.8, rotate=[[0, 5], [0.4, 9], [0.8, 5]], scale=[[0, 1.06, 0.95], [0.4, 1.1, 0.92], [0.8, 1.06, 0.95]]),
        "work": play(0.6, show=[[0, "rain"]], move=[[0, -3, 0], [0.15, 3, 4], [0.3, -3, 0], [0.45, 3, 4], [0.6, -3, 0]],
                     scale=[[0, 1, 1], [0.3, 1.05, 0.94], [0.6, 1, 1]]),
        "cheer": play(1, move=[[0, 0, 0], [0.25, 0, 34], [0.5, 0, 0], [0.72, 0, 20], [0.95, 0, 0]], scale=SQUASH),
        "sad": breathe(3, 0.03, show=[[0, "rain"]], move=[[0, 0, -8]])})
    write("Sleeper", {"asleep": "Objects/Sleeper", "awake": "Objects/SleeperAwake"}, {
        "sleep": breathe(3.4, 0.07), "wake": play(0.9, show=[[0, "asleep"], [0.2, "awake"]], scale=SQUASH),
        "idle": breathe(2.2, 0.04, show=[[0, "awake"]])})
    write("ToothyPlant", {"open": "Objects/ToothyPlantOpen", "shut": "Objects/ToothyPlantShut",
                          "asleep": "Objects/ToothyPlantAsleep"}, {
        "idle": play(2.4, rotate=[[0, -3], [1.2, 4], [2.4, -3]], show=[[0, "open"], [1.7, "shut"], [1.95, "open"]],
                     scale=[[0, 1, 1], [1.6, 0.96, 1.05], [1.74, 1.08, 0.93], [2, 1, 1]]),
        "bite": play(0.6, show=[[0, "open"], [0.16, "shut"]], rotate=[[0, 0], [0.14, 12], [0.26, -10], [0.6, 0]], scale=SQUASH),
        "sleep": breathe(3, 0.05, show=[[0, "asleep"]])})
    write("Mill", {"still": "Objects/Mill", "turning": "Objects/MillTurning"}, {
        "idle": play(1, show=[[0, "still"]]),
        "work": play(0.7, show=[[0, "turning"]], rotate=[[0, -2], [0.35, 2], [0.7, -2]], move=[[0, -3, 0], [0.35, 3, 0], [0.7, -3, 0]])})
    write("Hen", {"hen": "Objects/Hen", "ready": "Objects/HenReady"}, {
        "work": play(1.2, scale=[[0, 1, 1], [0.3, 1.06, 0.93], [0.6, 0.97, 1.04], [1.2, 1, 1]]),
        "idle": breathe(2, 0.03), "ready": play(0.9, show=[[0, "ready"]], scale=SQUASH)})
    # They stir and are still again after a second.
    write("Shrine", {"shrine": "Objects/Shrine"}, {"stir": play(1.2, rotate=SHAKE, scale=SQUASH)})
    write("Thorns", {"whole": "Objects/ThornsFull"}, {"stir": play(
        1.2, rotate=[[time * 1.6, turn * 0.5] for time, turn in SHAKE], scale=[[0, 1, 1], [0.2, 1.04, 0.96], [0.45, 0.98, 1.04],
                                                                               [0.8, 1, 1]])})


def heart():
    """break: swells, and falls apart."""
    at = 0.4
    parts = {
        "bones": {"whole": {}, "left": {}, "right": {}},
        "slots": {"whole": {"bone": "whole", "show": "whole"}, "left": {"bone": "left"}, "right": {"bone": "right"}},
        "skins": {"default": {"whole": {"whole": picture("CommonUI/HeartLarge")}, "left": {"left": picture("CommonUI/HeartLargeLeft")},
                              "right": {"right": picture("CommonUI/HeartLargeRight")}}},
        "animations": {"break": {
            "duration": 1.3,
            "bones": {
                "whole": {"scale": [[0, 1, 1], [at - 0.1, 1.14, 1.14], [at, 1.06, 1.06]], "rotate": [[time * 0.8, turn] for time, turn in SHAKE]},
                **{side: {"move": [[at, 0, 0], [1.3, way * 74, -90]], "rotate": [[at, 0], [1.3, -way * 34]]} for side, way in (("left", -1), ("right", 1))}},
            "slots": {
                "whole": {"show": [[0, "whole"], [at, ""]]},
                **{side: {"show": [[0, ""], [at, side]], "tint": [[at + 0.4, "#ffffffff"], [1.3, "#ffffff00"]]} for side in ("left", "right")}}}}}
    save("Heart", parts)


def main():
    FOLDER.mkdir(parents=True, exist_ok=True)
    rune_gate()
    the_others()
    heart()

"""The small life of a level: skeletons of one or two pictures that sway, flicker and flutter.

`SWAYING` says how far each thing of the scenery leans, in degrees; a level's scenery moves by itself.
"""

import json
import pathlib
import re

CONTENT = pathlib.Path(__file__).resolve().parents[2] / "content"
FOLDER = CONTENT / "skeletons" / "scenery"

SWAYING = {"Tree1": 1.1, "Tree2": 1.1, "Pine1": 1.3, "Pine2": 1.5, "Palm1": 2.2, "Palm2": 2.2, "Bush1": 1.2,
           "Bush2": 1.2, "BushFlowers": 1.2, "Fern": 2.5, "Reeds": 3.5, "Tuft1": 7, "Tuft2": 7, "Flowers1": 2.5,
           "Flowers2": 2.5, "Flowers3": 2.5, "Flowers4": 2.5}


def picture(atlas, name):
    """The picture with its pivot on the bone."""
    svg = (CONTENT / "art" / atlas / f"{name}.svg").read_text()
    width, height = (float(side) for side in re.search(r'width="([\d.]+)" height="([\d.]+)"', svg).groups())
    notes = json.loads((CONTENT / "art" / atlas / "atlas.json").read_text())["sprites"]
    x, y = notes.get(name, {}).get("pivot", (0.5, 0.5))
    return {"picture": f"{atlas}/{name}", "at": [round((0.5 - x) * width, 1), round((0.5 - y) * height, 1)],
            "size": [width, height]}


def skeleton(pictures, animation, bones=None, shown=None):
    """`pictures` by name on the bone `thing`; `animation` loops."""
    return {
        "bones": bones or {"thing": {}},
        "slots": {"thing": {"bone": "thing", "show": shown or next(iter(pictures))}},
        "skins": {"default": {"thing": pictures}},
        "animations": {"live": animation},
    }


def sway(name, degrees):
    keys = [[0, 0], [1.1, degrees], [2.3, -degrees * 0.4], [3.2, degrees * 0.5], [4.6, -degrees], [5.6, 0]]
    squash = [[0, 1, 1], [1.1, 1.006, 0.994], [2.3, 1, 1], [4.6, 0.994, 1.006], [5.6, 1, 1]]
    return skeleton({"still": picture("Environment", name)},
                    {"duration": 5.6, "bones": {"thing": {"rotate": keys, "scale": squash}}})


def flicker():
    """A fire in two pictures."""
    return skeleton(
        {"high": picture("Objects", "CampfireLit1"), "low": picture("Objects", "CampfireLit2")},
        {"duration": 1.1, "slots": {"thing": {"show": [[0, "high"], [0.22, "low"], [0.38, "high"], [0.7, "low"],
                                                       [0.95, "high"]]}}})


def flutter():
    """A butterfly on its round, beating its wings."""
    beats = [[round(i * 0.12, 2), 1 if i % 2 else 0.35, 1] for i in range(100)]
    return skeleton(
        {"open": picture("Environment", "Butterfly")},
        {"duration": 11.88, "bones": {
            "way": {"move": [[0, 0, 40], [1.6, 70, 90], [3.1, 130, 50], [4.4, 90, 20], [6, 20, 80], [7.8, -80, 60],
                             [9.6, -60, 10],
                             [11.88, 0, 40]]},
            "thing": {"scale": beats, "rotate": [[0, -12], [5, 14], [11.88, -12]]}}},
        {"way": {}, "thing": {"parent": "way"}})


def fly_over():
    """A pterodactyl that crosses the sky now and then."""
    start, end, pause = 14, 23, 40
    beats = [[round(start + i * 0.28, 2), "down" if i % 2 else "up"] for i in range(33)]
    return skeleton(
        {"up": picture("Environment", "Pterodactyl1"), "down": picture("Environment", "Pterodactyl2")},
        {"duration": pause, "curve": "linear", "slots": {"thing": {"show": beats}},
         "bones": {"thing": {"move": [[0, -1000, -300], [start, -1000, -300], [end, 1000, 420], [pause, 1000, 420]],
                             "rotate": [[0, -14]], "scale": [[0, 0.8, 0.8]]}}})


def drift():
    """Ripples that come and go."""
    return skeleton(
        {"ripple": picture("Environment", "Ripple")},
        {"duration": 4, "bones": {"thing": {"move": [[0, -14, 0], [4, 14, 0]],
                                            "scale": [[0, 0.7, 0.8], [2, 1.05, 1], [4, 1.2, 0.8]]}},
         "slots": {"thing": {"tint": [[0, "#ffffff00"], [1.2, "#ffffffff"], [2.8, "#ffffffff"], [4, "#ffffff00"]]}}})


def write():
    """Writes all skeletons and answers the names of the pictures that they stand for."""
    made = {file.stem: sway(file.stem, degrees) for name, degrees in SWAYING.items()
            for file in (CONTENT / "art" / "Environment").glob(f"{name}*.svg")}
    made |= {"CampfireLit1": flicker(), "Butterfly": flutter(), "Pterodactyl1": fly_over(), "Ripple": drift()}
    FOLDER.mkdir(parents=True, exist_ok=True)
    for name, content in made.items():
        lines = ",\n".join(f"  {json.dumps(key)}: {json.dumps(value)}" for key, value in content.items())
        (FOLDER / f"{name}.json").write_text("{\n" + lines + "\n}\n")
    return set(made)

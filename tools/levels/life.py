"""The small life of a level and of the menu: skeletons of a few pictures that sway, flicker, flutter and drift.

`SWAYING` says how far each plant of a level leans to either side, in degrees.
"""

import json
import pathlib
import re

CONTENT = pathlib.Path(__file__).resolve().parents[2] / "content"
FOLDER = CONTENT / "skeletons"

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


def flap():
    """The wings of a pterodactyl; where it flies is its own matter."""
    return skeleton(
        {"up": picture("Environment", "Pterodactyl1"), "down": picture("Environment", "Pterodactyl2")},
        {"duration": 0.56, "slots": {"thing": {"show": [[0, "up"], [0.28, "down"]]}},
         "bones": {"thing": {"scale": [[0, 0.8, 0.8]]}}})


def drift(name):
    """Ripples that come and go."""
    return skeleton(
        {"ripple": picture("Environment", name)},
        {"duration": 4, "bones": {"thing": {"move": [[0, -14, 0], [4, 14, 0]],
                                            "scale": [[0, 0.7, 0.8], [2, 1.05, 1], [4, 1.2, 0.8]]}},
         "slots": {"thing": {"tint": [[0, "#ffffff00"], [1.2, "#ffffffff"], [2.8, "#ffffffff"], [4, "#ffffff00"]]}}})


def together(things, duration):
    """Several pictures, each on a bone of its own: (picture, place, scale, what its bone does, its tint)."""
    made = {"bones": {}, "slots": {}, "skins": {"default": {}},
            "animations": {"live": {"duration": duration, "curve": "linear", "bones": {}, "slots": {}}}}
    for i, (drawn, at, scale, moves, tint) in enumerate(things):
        name = f"thing{i + 1}"
        made["bones"][name] = {"at": at, "scale": [scale, scale]}
        made["slots"][name] = {"bone": name, "show": "still"}
        made["skins"]["default"][name] = {"still": drawn}
        made["animations"]["live"]["bones"][name] = moves
        if tint:
            made["animations"]["live"]["slots"][name] = {"tint": tint}
    return made


def leap():
    """A fish jumps out of the water and back, to the left."""
    fish, splash = picture("Environment", "Fish"), picture("Environment", "Splash")
    drops = lambda begin: {"scale": [[begin, 0.5, 0.3], [begin + 0.18, 1, 1], [begin + 0.4, 1.25, 0.5]]}
    wet = lambda begin: [[0, "#ffffff00", "stepped"], [begin, "#ffffffff"], [begin + 0.2, "#ffffffff"],
                         [begin + 0.4, "#ffffff00"]]
    way = {"move": [[0.05, 62, -26, "linear"], [0.2, 40, 26], [0.5, 0, 62, "linear"], [0.8, -40, 26, "linear"],
                    [0.95, -62, -26]],
           "rotate": [[0.05, -58], [0.5, 0], [0.95, 58]]}
    seen = [[0, "#ffffff00"], [0.1, "#ffffffff"], [0.88, "#ffffffff"], [0.96, "#ffffff00"]]
    return together([(fish, [0, 0], 0.8, way, seen), (splash, [58, 0], 0.8, drops(0.05), wet(0.05)),
                     (splash, [-58, 0], 0.9, drops(0.84), wet(0.84))], 1.4)


def circle():
    """A fish's shadow goes to and fro below the surface."""
    way = {"move": [[0, 45, 0], [3.4, -45, 6], [4, -45, 6], [7.4, 45, 0], [8, 45, 0]],
           "scale": [[0, 1, 1], [3.4, 1, 1], [4, -1, 1], [7.4, -1, 1], [8, 1, 1]]}
    made = together([(picture("Environment", "FishShadow"), [0, 0], 0.8, way, None)], 8)
    return made | {"animations": {"calm": made["animations"]["live"]}}


def bubbles():
    """A handful rises, each a little later, and bursts."""
    drawn, made = picture("Environment", "Bubble"), []
    for begin, x, size in ((0, 0, 0.7), (0.25, -16, 0.45), (0.45, 14, 0.55), (0.8, -5, 0.4), (1.05, 8, 0.6)):
        moves = {"move": [[begin, 0, 0], [begin + 0.6, 5, 26], [begin + 1.2, -2, 58]],
                 "scale": [[begin, 0.3, 0.3], [begin + 0.8, 1, 1], [begin + 1.1, 1, 1], [begin + 1.2, 1.4, 1.4]]}
        fades = [[begin, "#ffffff00"], [begin + 0.2, "#ffffffff"], [begin + 1.1, "#ffffffff"], [begin + 1.2, "#ffffff00"]]
        made.append((drawn, [x, 0], size, moves, fades))
    result = together(made, 2.4)
    nothing = {"duration": 1, "slots": {name: {"tint": [[0, "#ffffff00"]]} for name in result["slots"]}}
    return result | {"animations": {"calm": nothing, "bubbles": result["animations"]["live"]}}


def swing():
    """The board of a nameplate in a gust of wind."""
    made = together([(picture("Environment", "NameplatePost"), [0, 0], 1, {}, None),
                     (picture("Environment", "Nameplate"), [26, 138], 1, {"rotate": [
                         [0, 0], [0.3, 11], [0.75, -9], [1.2, 7], [1.65, -5], [2.1, 3], [2.5, -1], [2.8, 0]]}, None)], 2.8)
    made["animations"]["live"]["curve"] = "smooth"
    return made


def passing(things, duration, reach=1000):
    """Things that go by from right to left, one after the other: (atlas, picture, height, scale)."""
    made = []
    for i, (atlas, name, y, scale) in enumerate(things):
        begin = i / len(things)
        x, turn = reach - 2 * reach * begin, round(duration * (1 - begin), 2)
        keys = [[0, x, 0], [turn, -reach, 0, "stepped"], [turn + 0.01, reach, 0], [duration, x, 0]]
        made.append((picture(atlas, name), [0, y], scale, {"move": keys if begin else [keys[0], [duration, -reach, 0]]},
                     None))
    return together(made, duration)


def smoke(count=6, duration=9, height=420):
    """Puffs that rise, swell and fade, evenly one after the other."""
    puff = picture("MenuUI", "Puff")
    made = []
    for i in range(count):
        begin = duration * i / count
        # A puff's life, cut where the loop begins anew.
        life = sorted((round((begin + part * duration) % duration, 3), part) for part in (0.001, 0.15, 0.5, 0.8, 0.999))
        moves = [[time, round(part * part * 90), round(part * height)] for time, part in life]
        grown = [[time, round(0.45 + part * 1.3, 2), round(0.45 + part * 1.3, 2)] for time, part in life]
        faded = [[time, f"#ffffff{round(min(part / 0.15, (1 - part) / 0.85) * 200):02x}"] for time, part in life]
        made.append((puff, [0, 0], 1, {"move": moves, "scale": grown}, faded))
    return together(made, duration)


def weather(drawn, rises, count=14, duration=16, size=1):
    """What the air of a country carries: it sinks, or rises from fire and jungle, and sways from side to side."""
    made = []
    for i in range(count):
        begin = i / count
        x, wide = (i * 397 % 1400) - 700, 40 + i * 23 % 50
        top, low = (1250, -1250) if not rises else (-1250, 1250)
        middle = top + (low - top) * begin
        turn = round(duration * (1 - begin), 2)
        keys = [[0, x, middle], [round(turn / 2, 2), x + wide, (middle + low) / 2], [turn, x, low, "stepped"]]
        if begin:
            keys += [[round(turn + 0.01, 2), x, top], [duration, x, middle]]
        else:
            keys[-1] = [duration, x, low]
        made.append((drawn, [0, 0], round((0.6 + i * 7 % 5 * 0.14) * size, 3), {"move": keys}, None))
    return together(made, duration)


def spin():
    return skeleton({"still": picture("CommonUI", "Spinner")},
                    {"duration": 1.2, "curve": "linear", "bones": {"thing": {"rotate": [[0, 0], [1.2, -360]]}}})


def menu_life():
    far = [("Environment", name, y, scale) for name, y, scale in (
        ("Tree1", 20, 1.3), ("Bush1", -10, 1.2), ("Pine1", 14, 1.3), ("BushFlowers", -10, 1.2), ("Tree2", 16, 1.2),
        ("Stone2", -16, 1.1), ("Palm1", 10, 1.2), ("Bush2", -10, 1.2), ("Pine2", 14, 1.3), ("Fern", -16, 1.4))]
    near = [("Environment", name, y, scale) for name, y, scale in (
        ("Flowers1", 0, 1.5), ("Fern", -40, 1.8), ("Stone1", -20, 1.4), ("Flowers3", -50, 1.5), ("Flowers2", -10, 1.6))]
    sky = [("MenuUI", "Cloud", y, scale) for y, scale in ((0, 0.9), (260, 1.3), (60, 0.8), (150, 1.1), (340, 0.9))]
    return {"Clouds": passing(sky, 150), "Smoke": smoke(), "Spinner": spin(), "RoadsideFar": passing(far, 9.1),
            "RoadsideNear": passing(near, 9.1), "Snowfall": weather(picture("MenuUI", "Puff"), False, 30, 18, 0.085),
            "Embers": weather(picture("CommonUI", "GlowGold"), True, 18, 13, 0.16)}


def write():
    """Writes all skeletons and answers the names of the pictures that those of a level stand for."""
    made = {"CampfireLit1": flicker(), "Butterfly": flutter(), "Pterodactyl1": flap()}
    made |= {file.stem: drift(file.stem) for file in (CONTENT / "art" / "Environment").glob("Ripple*.svg")}
    made |= {file.stem: weather(picture("Environment", file.stem), file.stem.endswith(("Fire", "Jungle", "Swamp")))
             for file in (CONTENT / "art" / "Environment").glob("Weather*.svg")}
    # Parts of templates, which stand in a level by their own names.
    parts = {"FishShadow": circle(), "Bubbles": bubbles(), "FishLeap": leap(), "Nameplate": swing()}
    for folder, skeletons in (("scenery", made | parts), ("menu", menu_life())):
        (FOLDER / folder).mkdir(parents=True, exist_ok=True)
        for name, content in skeletons.items():
            lines = ",\n".join(f"  {json.dumps(key)}: {json.dumps(value)}" for key, value in content.items())
            (FOLDER / folder / f"{name}.json").write_text("{\n" + lines + "\n}\n")
    return set(made)

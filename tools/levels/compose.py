#!/usr/bin/env python3
"""Turns the plan of a level into its scene: tools/levels/compose.py [NUMBER...], all levels without a number.

A plan, tools/levels/N.json, says in a few lines what stands where; the scene, content/levels/N/level_N.json, is
written anew each time. Positions are units of the world, the middle of the screen is 0 0, y points up:

    {"country": "Snow",                             one of tools/art/countries.py; without it the valley
     "points": {"Square": [0, -0.9], ...},          corners and crossings of the paths
     "paths": ["Hut Square ~Bridge", ...],          see network.py
     "aside": ["Square", ...],                      where taps on empty ground send nobody
     "objects": {"Hut": ["WorkerHut", -2.9, -0.7, {"StartState": 1}], ...},      see objects.py
     "rivers": [2.4], "meadows": [["MeadowDark", -3, -2.5, 1.3], ...],
     "waters": [["Lake", 0, -9, 1.5], ...],         lakes and ponds, with their size
     "marks": {"Pebbles1": [[0.2, -3.1]], ...},     flat on the ground
     "pictures": [["Objects/BridgeFull", 0.4, 2.4, 60], ...],    things that only stand there; z and a size may follow
     "clan": [["Worker", "bun", "down_right", 2.1, -2.7], ...],  who, skin, view, place; looks right unless "left" follows
     "scenery": {"Pine1": [[-4.9, -2.0], [3, 1, 0.8], ...], ...},      a size may follow; "Fish" ...: see inhabitants.py
     "growth": {"seed": 7, "trees": ["Pine1", ...], ...},        fills what is free, see growth.py
     "forest": [[["Pine1", "Tree1"], 10.2, 1.7], ...],           kinds in turn, y of the row, distance
     "goals": {"HardGem": 16, ...}, "times": [330, 150], ...     writes the settings too, see settings.py
     "lesson": [["mill", "Mill"], ...]}                          see lessons.py

Without a lesson the level plays the tutorial content/tutorials/LevelN.json, if there is one.
"""

import json
import math
import pathlib
import sys

sys.dont_write_bytecode = True

import checks
import growth
import inhabitants
import lessons
import life
import objects
import settings
from network import Network

PLANS = pathlib.Path(__file__).parent
CONTENT = PLANS.parents[1] / "content"

# What every screen from 3:4 to 9:21 may show.
HALF_WIDTH, HALF_HEIGHT = 7.3, 12.7
TILE = 5.12
# Neighbours overlap a little, so that no seam shines through.
SEAMLESS = 1.004
# Smaller z lies in front. What stands or flies is a `MapEntity`, which finds its own depth in a layer of 20. The clan
# and all that it works on are on Layer5, which begins at -100: in front of the country and its light. Landmarks are there
# too, as paths lead behind them.
GROUND, WATER, PATH, FLAT, LIGHT = 100, 90, 80, 70, -80
SCENERY, CLAN, SKY = "Layer3", "Layer5", "Layer8"
ABOVE = {"Butterfly", "Weather"}

ENVIRONMENT = CONTENT / "art" / "Environment"
EVERYWHERE = ABOVE | {"Torch", "CloudShadow"}
IN_WATER = {"Objects/FishingFull", "Objects/FishingEmpty", "Objects/Piranhas"}
# What a plan leads to that lacks something or has it in another form.
MISTAKES = AttributeError, LookupError, OSError, TypeError, ValueError


LIVING = life.write()


def localize(part, country):
    """Puts the country's own pictures in the place of the valley's, where there are any."""
    if isinstance(part, list):
        return [localize(entry, country) for entry in part]
    if isinstance(part, dict):
        return {key: localize(value, country) for key, value in part.items()}
    if not country or not isinstance(part, str) or "/" not in part:
        return part
    return part + country if (CONTENT / f"{part}{country}.json").exists() else objects.local(part, country) or part


def layer(sprite):
    folder, _, kind = sprite.partition("/")
    if kind in ABOVE:
        return SKY
    return CLAN if folder == "Objects" or growth.is_landmark(kind) else SCENERY


def thing(name, sprite, x, y, z=None, scale=(1, 1), rotation=0, order=0):
    """Without a z it stands on the ground, or flies above."""
    made = {"name": name, "position": [round(x, 3), round(y, 3), round(z or 0, 3)]}
    if rotation:
        made["rotation"] = round(rotation, 1)
    if tuple(scale) != (1, 1):
        made["scale"] = [round(part, 3) for part in scale]
    kind = sprite.partition("/")[2]
    behaviour = []
    if kind in life.SWAYING:
        renderer = {"type": "SpriteRenderer", "sprite": sprite}
        behaviour = [{"type": "Plant", "SkewAmount": life.SWAYING[kind], "RndColorAmount": 0.12}]
    elif kind in LIVING:
        # Each at its own pace, so that neighbours don't fall into step.
        pace = round(0.85 + (x * 7.3 + y * 3.1) % 1 * 0.35, 2)
        renderer = {"type": "SkeletonRenderer", "skeleton": f"skeletons/scenery/{kind}", "animation": "live",
                    "loop": True, "timeScale": pace}
        behaviour = [{"type": "SkeletonAnimationOffset"}]
        if kind == "Ripple":
            # They come one after the other, down the stream.
            behaviour = [{"type": "SkeletonAnimationDelay", "Delay": round((x + HALF_WIDTH) * 0.4 % 4, 2)}]
    else:
        renderer = {"type": "SpriteRenderer", "sprite": sprite}
    if order:
        renderer["order"] = order
    if z is None:
        made["static"] = True
        if kind not in life.SWAYING:
            behaviour.append({"type": "MapEntity"})
        behaviour[-1]["Layer"] = layer(sprite)
    made["components"] = [renderer, *behaviour]
    return made


def picture(sprite, x, y, z=None, size=1):
    return thing(sprite.partition("/")[2], sprite, x, y, z, (size, size))


def stand(kind, x, y, size=1):
    """A thing of the scenery: a picture, or a template of that name."""
    if not inhabitants.is_one(kind):
        return thing(kind, f"Environment/{kind}", x, y, scale=(size, abs(size)))
    return {"template": f"templates/{kind}", "name": kind, "position": [x, y, 0]}


def pterodactyl():
    """It crosses the sky now and then, and waits beside the widest screen."""
    made = thing("Pterodactyl", "Environment/Pterodactyl1", HALF_WIDTH + 2, 0, 0)
    side = HALF_WIDTH + 2
    made["components"].append({"type": "Pterodactyl", "Layer": SKY, "Direction": "Left", "Speed": 2.5, "Setting": {
        "Time1": 12, "Time2": 30, "LeftBorder1": [-side, -3], "LeftBorder2": [-side, 6],
        "RightBorder1": [side, -3], "RightBorder2": [side, 6]}})
    return made


def light():
    """The country's own light over everything."""
    made = thing("Light", "Environment/Light", 0, 0, LIGHT, (10, 10))
    made["components"][0]["material"] = "settings/Light"
    return made


def clansman(kind, skin, view, x, y, turn="right"):
    """Somebody who stands there. Only the view that is seen is active."""
    made = {"template": f"templates/{kind}View", "name": f"{kind} {skin}", "position": [x, y, 0],
            "components": [{"type": "MapEntity"}], "overrides": {
        name: {"active": name == view} for name in ("down", "down_right", "up_right")}}
    made["overrides"][view]["SkeletonRenderer"] = {"skin": skin, "mirrored": turn == "right"}
    return made


def group(name, children):
    return {"name": name, "children": children}


def standing(name, children):
    """A group whose things find their depth."""
    return group(name, children) | {"components": [{"type": "Context"}, {"type": "MapEntityInstaller"}]}


def ground(plan):
    made = []
    columns, rows = math.ceil(HALF_WIDTH / TILE), math.ceil(HALF_HEIGHT / TILE)
    for column in range(-columns, columns):
        for row in range(-rows, rows):
            made.append(thing("Grass", "Environment/Grass", (column + 0.5) * TILE, (row + 0.5) * TILE, GROUND,
                              (SEAMLESS, SEAMLESS)))
    for sprite, x, y, scale in plan.get("meadows", []):
        made.append(thing(sprite, f"Environment/{sprite}", x, y, GROUND, (scale, scale), order=1))
    for y in plan.get("rivers", []):
        for column in range(-columns, columns):
            made.append(thing("River", "Environment/River", (column + 0.5) * TILE, y, WATER, (SEAMLESS, 1)))
    for sprite, x, y, scale in plan.get("waters", []):
        made.append(thing(sprite, f"Environment/{sprite}", x, y, WATER, (scale, abs(scale)), order=1))
    return made


def paths(network):
    """All rims lie below all fills, so that the links become one path."""
    made = []
    for order, sprite in enumerate(("PathRim", "Path", "PathLight")):
        for start, end, is_drawn in network.links:
            if not is_drawn:
                continue
            (x, y), (u, v) = network.places[start], network.places[end]
            # The pictures are a link of one unit with round ends.
            length = math.hypot(u - x, v - y) + 1
            made.append(thing(sprite, f"Environment/{sprite}", (x + u) / 2, (y + v) / 2, PATH, (length / 2, 1),
                              math.degrees(math.atan2(v - y, u - x)), order))
    return made


def inside_portals(network, plan):
    """The mouths and all between them: whoever is sent there would stay out of sight."""
    for kind, _, _, *changes in plan.get("objects", {}).values():
        if kind == "Portals":
            mouths = changes[0]["stands"]
            yield from mouths
            yield from (name for name in network.places if any(name.startswith(f"{a} - {b} ") for a in mouths for b in mouths))


def waypoints(network, plan):
    made = []
    standing = {waypoint: [] for waypoint in network.places}
    for name, entry in plan.get("objects", {}).items():
        own = [network.of_object[name]] if name in network.of_object else []
        for waypoint in (entry[3] if len(entry) > 3 else {}).get("stands", own):
            standing[waypoint].append(f"Objects/{name}")
    aside = {*plan.get("aside", []), *inside_portals(network, plan)}
    for name, (x, y) in network.places.items():
        component = {"type": "WayPoint", "ConnectedWayPoints": network.neighbours(name)}
        if standing[name]:
            component["ConnectedGameObjects"] = standing[name]
        if name in aside:
            component["Type"] = "Additional"
        made.append({"name": name, "position": [x, y, 0], "components": [component]})
    return made


def check_scenery(plan, name):
    """What has a picture for some country but none for this one doesn't grow here."""
    country = plan.get("country", "")
    if not (ENVIRONMENT / f"Grass{country}.svg").exists():
        sys.exit(f"{name}: there is no country {country}")
    for kind in (*plan.get("marks", {}), *plan.get("scenery", {}), *(kind for row in plan.get("forest", []) for kind in row[0]),
                 *(kind for kinds in ("trees", "plants") for kind in plan.get("growth", {}).get(kinds, []))):
        is_missing = not (ENVIRONMENT / f"{kind}{country}.svg").exists()
        if is_missing and not growth.is_landmark(kind) and kind not in EVERYWHERE and not inhabitants.is_one(kind):
            sys.exit(f"{name}: {country or 'the valley'} has no {kind}")
    placed = [picture for kind, *_ in plan.get("objects", {}).values() for picture in objects.pictures(kind)]
    for picture in (*placed, *(entry[0] for entry in plan.get("pictures", []))):
        if country == "Fire" and picture in IN_WATER:
            sys.exit(f"{name}: nothing like {picture} lives in lava")


def place(name, entry, country):
    try:
        return objects.place(name, entry, country)
    except MISTAKES as error:
        raise ValueError(f"{name}: {json.dumps(entry)}: {error}") from error


def compose(number):
    plan = json.loads((PLANS / f"{number}.json").read_text())
    country = plan.get("country", "")
    placed = [place(name, entry, country) for name, entry in plan.get("objects", {}).items()]
    check_scenery(plan, f"level {number}")
    network = Network(plan, f"level {number}")
    checks.check(plan, network, f"level {number}")
    inhabitants.settle(plan, network)
    flat = [thing(sprite, f"Environment/{sprite}", x, y, FLAT) for sprite, places in plan.get("marks", {}).items()
            for x, y in places]
    scenery = [stand(kind, *place) for kind, places in {"Weather": [[0, 0]], **plan.get("scenery", {})}.items()
               for place in places]
    scenery += [pterodactyl(), light()]
    for kinds, y, distance in plan.get("forest", []):
        count = int(HALF_WIDTH / distance)
        for i in range(-count, count + 1):
            # A little out of line, the same each time.
            x, up = i * distance + math.sin(i * 5 + y) * 0.25, y + math.cos(i * 7 + y) * 0.25
            kind = kinds[i % len(kinds)]
            scenery.append(thing(kind, f"Environment/{kind}", x, up))
    for kind, x, y, size in growth.grow(plan, network):
        scenery.append(thing(kind, f"Environment/{kind}", x, y, scale=(size, abs(size))))
    pictures = [picture(*entry) for entry in plan.get("pictures", [])]
    clan = [clansman(*entry) for entry in plan.get("clan", [])]
    scene = [group("Ground", ground(plan) + paths(network) + flat), standing("Pictures", pictures),
             standing("Clan", clan), standing("Scenery", scenery)]
    scene = [group("WayPoints", waypoints(network, plan)), group("Objects", placed), *localize(scene, country)]

    if "lesson" in plan:
        scene.append(group("Tutorials", [lessons.teach(int(number), plan["lesson"])]))
    elif (CONTENT / "tutorials" / f"Level{number}.json").exists():
        scene.append(group("Tutorials", [{"template": f"tutorials/Level{number}", "name": "Tutorial"}]))

    folder = CONTENT / "levels" / str(number)
    folder.mkdir(parents=True, exist_ok=True)
    (folder / f"level_{number}.json").write_text(write(scene))
    settings.write(int(number), plan, folder, objects.stacks)


def write(scene):
    """One line for each object, so that a change is easy to read."""
    groups = ['  {"template": "templates/GameSceneContext"}']
    for part in scene:
        lines = ",\n".join("    " + json.dumps(child) for child in part["children"])
        head = json.dumps({key: value for key, value in part.items() if key != "children"})[:-1]
        groups.append(f'  {head}, "children": [\n{lines}\n  ]}}')
    return "[\n" + ",\n".join(groups) + "\n]\n"


for plan_number in sys.argv[1:] or sorted(path.stem for path in PLANS.glob("*.json")):
    try:
        compose(plan_number)
    except KeyError as error:
        sys.exit(f"level {plan_number}: there is no {error}")
    except MISTAKES as error:
        sys.exit(f"level {plan_number}: {error}")

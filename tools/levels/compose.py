#!/usr/bin/env python3
"""Turns the plan of a level into its scene: tools/levels/compose.py [NUMBER...], all levels without a number.

A plan, tools/levels/N.json, says in a few lines what stands where; the scene, content/levels/N/level_N.json, is
written anew each time. Positions are units of the world, the middle of the screen is 0 0, y points up:

    {"country": "Snow",                             one of tools/art/countries.py; without it the valley
     "waypoints": {"Square": [0, -0.9], ...},       where workers walk
     "links": ["Square Bridge", ...],               a path is drawn along each; "~" before one draws none
     "rivers": [2.4], "meadows": [["MeadowDark", -3, -2.5, 1.3], ...],
     "marks": {"Pebbles1": [[0.2, -3.1]], ...},     flat on the ground
     "objects": [["Objects/Hut", "Hut", -2.9, -0.7], ...],      picture, name, place
     "clan": [["Worker", "bun", "down_right", 2.1, -2.7], ...],  who, skin, view, place; looks right unless "left" follows
     "scenery": {"Pine1": [[-4.9, -2.0], ...], ...},
     "forest": [[["Pine1", "Tree1"], 10.2, 1.7], ...]}           kinds in turn, y of the row, distance
"""

import json
import math
import pathlib
import sys

sys.dont_write_bytecode = True

import life

PLANS = pathlib.Path(__file__).parent
CONTENT = PLANS.parents[1] / "content"

# What every screen from 3:4 to 9:21 may show.
HALF_WIDTH, HALF_HEIGHT = 7.3, 12.7
TILE = 5.12
# Neighbours overlap a little, so that no seam shines through.
SEAMLESS = 1.004
# Smaller z lies in front. Things that stand take their y as z, so that the nearer hides the farther.
GROUND, WATER, PATH, FLAT, SKY = 100, 90, 80, 70, -50
ABOVE = {"Butterfly", "Pterodactyl1", "Weather"}

ENVIRONMENT = CONTENT / "art" / "Environment"
EVERYWHERE = ABOVE | {"Torch", "CloudShadow"}
IN_WATER = {"Objects/FishingFull", "Objects/FishingEmpty", "Objects/Piranhas"}


LIVING = life.write()


def localize(part, country):
    """Puts the country's own pictures in the place of the valley's, where there are any."""
    if isinstance(part, list):
        return [localize(entry, country) for entry in part]
    if isinstance(part, dict):
        return {key: localize(value, country) for key, value in part.items()}
    if isinstance(part, str) and "/" in part and ((CONTENT / "art" / f"{part}{country}.svg").exists()
                                                  or (CONTENT / f"{part}{country}.json").exists()):
        return part + country
    return part


def thing(name, sprite, x, y, z, scale=(1, 1), rotation=0, order=0):
    made = {"name": name, "position": [round(x, 3), round(y, 3), round(z, 3)]}
    if rotation:
        made["rotation"] = round(rotation, 1)
    if tuple(scale) != (1, 1):
        made["scale"] = [round(part, 3) for part in scale]
    kind = sprite.partition("/")[2]
    if kind in LIVING:
        # Each at its own pace, so that the wind seems to wander.
        pace = round(0.85 + (x * 7.3 + y * 3.1) % 1 * 0.35, 2)
        renderer = {"type": "SkeletonRenderer", "skeleton": f"skeletons/scenery/{kind}", "animation": "live",
                    "loop": True, "timeScale": pace}
    else:
        renderer = {"type": "SpriteRenderer", "sprite": sprite}
    if order:
        renderer["order"] = order
    made["components"] = [renderer]
    return made


def clansman(kind, skin, view, x, y, turn="right"):
    """Somebody who stands there. Only the view that is seen is active."""
    made = {"template": f"templates/{kind}View", "name": f"{kind} {skin}", "position": [x, y, y], "overrides": {
        name: {"active": name == view} for name in ("down", "down_right", "up_right")}}
    made["overrides"][view]["SkeletonRenderer"] = {"skin": skin, "mirrored": turn == "right"}
    return made


def group(name, children):
    return {"name": name, "children": children}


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
    return made


def paths(plan):
    """All rims lie below all fills, so that the links become one path."""
    made = []
    for order, sprite in enumerate(("PathRim", "Path", "PathLight")):
        for link in plan["links"]:
            if link.startswith("~"):
                continue
            (x, y), (u, v) = (plan["waypoints"][end] for end in link.split())
            # The pictures are a link of one unit with round ends.
            length = math.hypot(u - x, v - y) + 1
            made.append(thing(sprite, f"Environment/{sprite}", (x + u) / 2, (y + v) / 2, PATH, (length / 2, 1),
                              math.degrees(math.atan2(v - y, u - x)), order))
    return made


def check(plan, name):
    """The rules that make a map playable."""
    neighbours = {point: set() for point in plan["waypoints"]}
    for link in plan["links"]:
        start, end = link.removeprefix("~").split()
        length = math.dist(plan["waypoints"][start], plan["waypoints"][end])
        if not 0.6 <= length <= 1.5:
            sys.exit(f"{name}: the link {start} - {end} is {length:.2f} units long instead of about 1")
        neighbours[start].add(end)
        neighbours[end].add(start)
    reached, open_ends = set(), [next(iter(neighbours))]
    while open_ends:
        point = open_ends.pop()
        if point not in reached:
            reached.add(point)
            open_ends += neighbours[point]
    if lost := set(neighbours) - reached:
        sys.exit(f"{name}: no path leads to {', '.join(sorted(lost))}")


def check_scenery(plan, name):
    """What has a picture for some country but none for this one doesn't grow here."""
    country = plan.get("country", "")
    for kind in (*plan.get("marks", {}), *plan.get("scenery", {}), *(kind for row in plan.get("forest", []) for kind in row[0])):
        if kind not in EVERYWHERE and not (ENVIRONMENT / f"{kind}{country}.svg").exists():
            sys.exit(f"{name}: {country or 'the valley'} has no {kind}")
    for picture in (entry[0] for entry in plan.get("objects", [])):
        if country == "Fire" and picture in IN_WATER:
            sys.exit(f"{name}: nothing like {picture} lives in lava")


def compose(number):
    plan = json.loads((PLANS / f"{number}.json").read_text())
    check(plan, f"level {number}")
    check_scenery(plan, f"level {number}")
    flat = [thing(sprite, f"Environment/{sprite}", x, y, FLAT) for sprite, places in plan.get("marks", {}).items()
            for x, y in places]
    scenery = [thing(sprite, f"Environment/{sprite}", x, y, y if sprite not in ABOVE else SKY)
               for sprite, places in {"Weather": [[0, 0]], **plan.get("scenery", {})}.items() for x, y in places]
    for kinds, y, distance in plan.get("forest", []):
        count = int(HALF_WIDTH / distance)
        for i in range(-count, count + 1):
            # A little out of line, the same each time.
            x, up = i * distance + math.sin(i * 5 + y) * 0.25, y + math.cos(i * 7 + y) * 0.25
            kind = kinds[i % len(kinds)]
            scenery.append(thing(kind, f"Environment/{kind}", x, up, up))
    objects = [thing(name, sprite, x, y, y if z is None else z)
               for sprite, name, x, y, z in ((*entry, None)[:5] for entry in plan.get("objects", []))]
    waypoints = [{"name": name, "position": [x, y, 0]} for name, (x, y) in plan["waypoints"].items()]
    scene = [group("Ground", ground(plan) + paths(plan) + flat), group("WayPoints", waypoints),
             group("Objects", objects),
             group("Clan", [clansman(*entry) for entry in plan.get("clan", [])]), group("Scenery", scenery)]

    folder = CONTENT / "levels" / str(number)
    folder.mkdir(parents=True, exist_ok=True)
    (folder / f"level_{number}.json").write_text(write(localize(scene, plan.get("country", ""))))


def write(scene):
    """One line for each object, so that a change is easy to read."""
    groups = ['  {"template": "templates/GameSceneContext"}']
    for part in scene:
        lines = ",\n".join("    " + json.dumps(child) for child in part["children"])
        groups.append(f'  {{"name": "{part["name"]}", "children": [\n{lines}\n  ]}}')
    return "[\n" + ",\n".join(groups) + "\n]\n"


for plan_number in sys.argv[1:] or sorted(path.stem for path in PLANS.glob("*.json")):
    compose(plan_number)

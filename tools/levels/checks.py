"""What a plan with goals must keep, so that everything can be seen, tapped and won."""

import math
import sys

import objects

# What every phone shows, and what the display covers: the counters above, the buttons in the lower corners.
SIDE, SIGN_SIDE, TOP, BOTTOM = 4.5, 4.95, 5.3, -8
# Nobody works on them, or they may be gone before.
NO_GOAL = {"Eggs", "Hen", "Ice", "Molehills", "Portals", "RainSpot", "Treasure"}


def places(name, kind, x, y, changes):
    if abs(x) > SIDE or not BOTTOM <= y <= TOP:
        yield f"{name} lies below the display or beyond the edge"
    for child in objects.read_template(kind)["children"]:
        if child["name"] == "BuildingSign" and abs(x + child["position"][0] * (-1 if changes.get("mirrored") else 1)) > SIGN_SIDE:
            yield f"the sign of {name} stands beyond the edge"


def goals(plan):
    tags = {objects.tag(name, entry): entry[0] for name, entry in plan["objects"].items()}
    for icon, wanted in plan["goals"].items():
        if isinstance(wanted, int) or wanted[0].isdigit():
            continue
        for tag in wanted.split(","):
            if tags.get(tag, "") in NO_GOAL:
                yield f"{icon}: a {tags[tag]} cannot be a goal; count what it gives"
            elif tag not in tags:
                yield f"{icon}: there is no {tag}"


def mouths(network, name, changes):
    for mouth in changes["stands"]:
        if len(network.neighbours(mouth)) != 2:
            yield f"{name}: {mouth} needs one neighbour outside and one inside"


def homes(plan, network, name, kind, x, y):
    """Who has nothing to do stands before his home, and walks there by way of the nearest waypoint."""
    home = network.of_object.get(name)
    covered = {waypoint for entry in plan["objects"].values() for waypoint in (*entry, {})[3].get("stands", [])}
    closed = covered | set(network.of_object.values()) - {home}
    for part in objects.read_template(kind)["components"]:
        for start in part.get("WorkerBuildingSettings", {}).get("WorkerStartPositions", []):
            place = x + start["position"][0], y + start["position"][1]
            nearest = min(network.places, key=lambda waypoint: math.dist(place, network.places[waypoint]))
            if nearest in closed:
                yield f"who waits at {name} stands in {nearest.removeprefix('By ')}"
            elif home and nearest not in network.reach(home, closed):
                yield f"who waits at {name} is cut off at {nearest}"


def check(plan, network, level):
    if "goals" not in plan:
        return
    problems = list(goals(plan))
    for name, entry in plan["objects"].items():
        kind, x, y, changes = (*entry, {})[:4]
        if kind == "Portals":
            problems += mouths(network, name, changes)
        else:
            problems += places(name, kind, x, y, changes)
            problems += homes(plan, network, name, kind, x, y)
    if problems:
        sys.exit("\n".join(f"{level}: {problem}" for problem in problems))

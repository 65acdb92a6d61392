"""Scenery that lives by itself: templates with a behaviour of their own.

A level gets them where they belong, unless its plan places them itself: "scenery": {"Nameplate": [[2.1, -3]], "Fish": []}.
"""

import math

import growth

KINDS = {"Nameplate", "MistyDinosaur", "Fish", "Bubbles"}
# How wide and how tall it is, in units of the world.
NAMEPLATE = (1.0, 1.5)
MISTY = ("Jungle", "Snow", "Swamp")
# Within the narrowest screen.
SIDE = 4.6
# The display's buttons lie below.
LOW = -8.2


def is_one(kind):
    return kind in KINDS


def by_the_hut(plan, ground):
    """Near the home of the clan, but not behind those who stand there."""
    huts = [entry[1:3] for entry in plan.get("objects", {}).values() if entry[0] == "WorkerHut"]
    places = [(round(x + math.cos(turn) * far, 2), round(y + math.sin(turn) * far, 2)) for x, y in huts[:1]
              for far in (2.5, 2.9, 3.3) for turn in (5.8, 3.6, 5.2, 4.2, 0, 3.14, 4.7)]
    return [place for place in places if abs(place[0]) < SIDE and place[1] > LOW and ground.is_free(*place, NAMEPLATE)][:1]


def in_the_mist(plan):
    """It bathes in the first lake that is in sight."""
    return [(x, round(y + 0.15, 2)) for _, x, y, *_ in plan.get("waters", []) if abs(x) < SIDE][:1]


def in_rivers(plan, network, first, distance):
    """Away from bridges and from what stands at the bank."""
    things = [entry[1:3] for entry in (*plan.get("objects", {}).values(), *plan.get("pictures", []))]
    things += network.places.values()
    made = []
    for y in plan.get("rivers", []):
        x = first
        while x < SIDE:
            if all(math.hypot(x - u, y - v) > 1.3 for u, v in things):
                made.append((round(x, 2), round(y + math.sin(x * 3) * 0.25, 2)))
            x += distance
    return made


def in_lakes(plan, part):
    """Once in each, `part` of the way from its middle to its bank, and clear of lilies."""
    made = []
    for kind, x, y, *size in plan.get("waters", []):
        wide, high = (half * (size[0] if size else 1) * 0.55 for half in growth.WATERS[kind])
        if wide < 0.8:
            continue
        places = [(round(x + math.cos(turn) * wide * part, 2), round(y + math.sin(turn) * high * part, 2))
                  for turn in range(6)]
        lilies = plan.get("scenery", {}).get("Lily", [])
        made += [place for place in places if abs(place[0]) < SIDE and
                 all(math.hypot(place[0] - lily[0], place[1] - lily[1]) > 0.9 for lily in lilies)][:1]
    return made


def settle(plan, network):
    scenery = plan.setdefault("scenery", {})
    ground = growth.Ground(plan, network)
    country = plan.get("country")
    wishes = {"Nameplate": by_the_hut(plan, ground), "MistyDinosaur": in_the_mist(plan) if country in MISTY else []}
    if "Ripple" not in scenery:
        plan.setdefault("marks", {}).setdefault("Ripple", in_rivers(plan, network, -4.2, 1.9))
    if country != "Fire":
        wishes |= {"Fish": in_rivers(plan, network, -3.6, 3.1) + in_lakes(plan, 0.3),
                   "Bubbles": in_rivers(plan, network, -2.4, 2.3) + in_lakes(plan, -0.7)}
    for kind, places in wishes.items():
        scenery.setdefault(kind, places)

"""Trees, bushes and flowers for the open ground of a level, in clumps, the same each time.

    "growth": {"seed": 7, "trees": ["Pine1", "Pine2"], "plants": ["Bush1", "Fern", "Flowers1"], "clumps": 40}

Nothing grows on paths, in rivers, or where it would hide a path or something that can be tapped. What a plan places
by itself under "scenery" stays where it is, and keeps its distance too.
"""

import math
import pathlib
import random

# How wide and how tall they are, in units of the world.
TREE, PLANT = (0.9, 2.3), (0.55, 0.8)
LEFT, RIGHT, BOTTOM, TOP = -7, 7, -12.3, 5.4
RIVER = 1.5
# What feet have spared beside the paths, and how far from their middle.
LOW_GROWTH, BESIDE = ("Tuft1", "Tuft2", "Tuft1", "Tuft2", "Flowers1", "Stone3", "Fern"), (0.58, 0.95)
SMALL = {"Butterfly", "Torch", "CloudShadow", "Fish", "Bubbles", "Nameplate", "Lily"}
ENVIRONMENT = pathlib.Path(__file__).parents[2] / "content/art/Environment"
# Half their width and height.
WATERS = {"Lake": (3.8, 2.4), "Pond": (1.8, 1.15)}


def is_landmark(kind):
    """Drawn once, as it looks the same in all countries; large, and not to be hidden."""
    return (ENVIRONMENT / f"{kind}.svg").exists() and not (ENVIRONMENT / f"{kind}Snow.svg").exists() and kind not in SMALL


def _distance(point, start, end):
    (x, y), (ax, ay), (bx, by) = point, start, end
    length = (bx - ax) ** 2 + (by - ay) ** 2
    along = max(0, min(1, ((x - ax) * (bx - ax) + (y - ay) * (by - ay)) / length)) if length else 0
    return math.hypot(x - ax - along * (bx - ax), y - ay - along * (by - ay))


class Ground:
    def __init__(self, plan, network):
        self._links = [(network.places[start], network.places[end]) for start, end, _ in network.links]
        self._things = [tuple(entry[1:3]) for entry in (*plan.get("objects", {}).values(), *plan.get("pictures", []))]
        scenery = plan.get("scenery", {})
        self._things += scenery.get("Nameplate", [])
        self._things += [(x, y + 0.4) for kind, places in scenery.items() if is_landmark(kind) for x, y, *_ in places]
        self._waters = [(x, y, *(part * abs(scale) for part in WATERS[kind])) for kind, x, y, scale in plan.get("waters", [])]
        self._rivers = plan.get("rivers", [])
        self._grown = [tuple(place[:2]) for places in plan.get("scenery", {}).values() for place in places]

    def is_free(self, x, y, size):
        width, height = size
        if any(abs(y - river) < RIVER for river in self._rivers):
            return False
        if any(math.hypot((x - u) / (wide + 0.4), (y - v) / (high + 0.4)) < 1 for u, v, wide, high in self._waters):
            return False
        # Its picture covers what lies behind it, up to its top.
        for up in (0, height / 2, height):
            if any(_distance((x, y + up), *link) < width / 2 + 0.55 for link in self._links):
                return False
            if any(math.hypot(x - u, (y + up - v - 0.6) * 0.9) < width / 2 + 1.1 for u, v in self._things):
                return False
        return all(math.hypot(x - u, y - v) > width * 0.9 for u, v in self._grown)

    def is_free_for_low_growth(self, x, y):
        """It may stand close to paths and things, but not on them."""
        return (all(_distance((x, y + 0.1), *link) > 0.52 for link in self._links)
                and all(math.hypot(x - u, y - v) > 0.95 for u, v in self._things)
                and all(abs(y - river) > RIVER for river in self._rivers)
                and all(math.hypot((x - u) / wide, (y - v) / high) > 1.1 for u, v, wide, high in self._waters))

    def grow(self, x, y):
        self._grown.append((x, y))

    def beside_paths(self, chance):
        """Places for a handful of low growth on either side of the paths."""
        for (x, y), (u, v) in self._links:
            length = math.hypot(u - x, v - y) or 1
            for side in (-1, 1):
                if chance.random() < 0.5:
                    continue
                along = chance.uniform(0.1, 0.9)
                for _ in range(chance.randint(1, 3)):
                    aside = chance.uniform(*BESIDE) * side
                    place = (round(x + (u - x) * along - (v - y) / length * aside + chance.gauss(0, 0.14), 2),
                             round(y + (v - y) * along + (u - x) / length * aside + chance.gauss(0, 0.1), 2))
                    if self.is_free_for_low_growth(*place):
                        yield place


def grow(plan, network):
    """Kind, x, y and size of each, mirrored ones with a negative size."""
    wish = plan.get("growth")
    if not wish:
        return []
    chance, ground, grown = random.Random(wish.get("seed", 1)), Ground(plan, network), []
    for clump in range(wish.get("clumps", 40)):
        kinds, size = (wish["trees"], TREE) if clump % 3 != 2 else (wish["plants"], PLANT)
        middle = chance.uniform(LEFT, RIGHT), chance.uniform(BOTTOM, TOP)
        main = chance.choice(kinds)
        for _ in range(chance.randint(3, 5)):
            x, y = (round(part + chance.gauss(0, 0.9 * size[0] + 0.3), 2) for part in middle)
            if not ground.is_free(x, y, size):
                continue
            ground.grow(x, y)
            kind = main if chance.random() < 0.7 else chance.choice(kinds)
            grown.append((kind, x, y, round(chance.uniform(0.85, 1.12), 2) * chance.choice((1, -1))))
    grown += [(chance.choice(LOW_GROWTH), x, y, round(chance.uniform(0.7, 1), 2) * chance.choice((1, -1)))
              for x, y in ground.beside_paths(chance)]
    return grown

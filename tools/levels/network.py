"""The waypoints of a level, from the corners and paths of its plan.

A path is a row of names, `"Hut Square ~Bank"`; names are those of `points` and of `objects`. A long leg gets waypoints
of its own, so that links are about one unit long. `~` before a name: no path is drawn to it.
"""

import math
import sys

# Whoever stands too near to the next one is in its way.
SHORTEST = 0.6


class Network:
    def __init__(self, plan, level):
        self.level = level
        # Waypoints by name, and the links between them, each once: (from, to, whether it is drawn).
        self.places, self.links = {}, []
        # The waypoint of each object that a path leads to. It has a name of its own.
        self.of_object = {}
        self._objects = {name: entry[1:3] for name, entry in plan.get("objects", {}).items()}
        for name, (x, y) in plan["points"].items():
            if name in self._objects:
                self._fail(f"a point and an object are both called {name}")
            self.places[name] = (x, y)
        for path in plan["paths"]:
            names = path.split()
            for start, end in zip(names, names[1:]):
                self._connect(self._waypoint(start), self._waypoint(end), not end.startswith("~"))
        self._check()

    def neighbours(self, waypoint):
        return [end if start == waypoint else start for start, end, _ in self.links if waypoint in (start, end)]

    def reach(self, start, closed=()):
        """All that can be walked to without passing a closed waypoint."""
        reached, open_ends = set(), [start]
        while open_ends:
            waypoint = open_ends.pop()
            if waypoint not in reached:
                reached.add(waypoint)
                if waypoint not in closed:
                    open_ends += self.neighbours(waypoint)
        return reached

    def _fail(self, problem):
        sys.exit(f"{self.level}: {problem}")

    def _waypoint(self, name):
        name = name.removeprefix("~")
        if name in self._objects:
            waypoint = self.of_object[name] = f"By {name}"
            self.places[waypoint] = tuple(self._objects[name])
            return waypoint
        if name not in self.places:
            self._fail(f"a path leads to {name}, which is neither a point nor an object")
        return name

    def _connect(self, start, end, is_drawn):
        (x, y), (u, v) = self.places[start], self.places[end]
        length = math.hypot(u - x, v - y)
        if length < SHORTEST:
            self._fail(f"{start} and {end} are only {length:.2f} units apart")
        if end in self.neighbours(start):
            self._fail(f"{start} and {end} are linked twice")
        pieces = max(1, round(length))
        previous = start
        for i in range(1, pieces):
            name = f"{start} - {end} {i}"
            self.places[name] = (round(x + (u - x) * i / pieces, 3), round(y + (v - y) * i / pieces, 3))
            self.links.append((previous, name, is_drawn))
            previous = name
        self.links.append((previous, end, is_drawn))

    def _check(self):
        if lost := set(self.places) - self.reach(next(iter(self.places))):
            self._fail(f"no path leads to {', '.join(sorted(lost))}")

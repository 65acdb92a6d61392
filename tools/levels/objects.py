"""The map objects of a level: templates with what the plan changes about them.

    "Rocks": ["Boulder", 0.15, -5.7, {"Cost": "3 Food", "Give": "2 Wood 1 HardGem", "StartState": 1}]

is the template's name, the place and the changes. Changes are fields:
- of the object's controller ("GoalTag", "StartState", "Buttons", ...),
- of the work on the state in which it starts ("Cost", "InteractionTime", ...),
- of another state, by its name: {"Hut2": {"Cost": "10 Food"}},
- "badge": "Round", "Square" or "Peak" on a plate and on the door that it opens,
- "behind": 1 for what people step on: they stand in front of it,
- "mirrored": true, "stands": [names of waypoints] instead of its own one, and "overrides" for all the rest.
"""

import copy
import functools
import json
import pathlib
import re

CONTENT = pathlib.Path(__file__).resolve().parents[2] / "content"

# Fields of BalanceSettings.
WORK = {"Cost", "FloatParam0", "Give", "InteractionTime", "InteractionType", "WorkerCount", "WorkerType", "HandleType"}
# What a stack is may differ from how it looks.
LOOKS = {"Meat": "Food"}
# Where a badge sits on the picture of each state, and its size.
PLATE = {"Up": (0, 0.25, 0.6), "Pressed": (0, 0.06, 0.45)}
DOOR = {"Closed": (0, 0.64, 1.1), "Open": (0, 2, 0.85)}
BADGES = {"ButtonRed": PLATE, "ButtonBlue": PLATE, "ButtonYellow": PLATE, "Door": DOOR, "HoldDoor": DOOR,
          "ButtonHold": {"Up": (0.47, 0.45, 0.5), "Held": (0.47, 0.08, 0.5)}}


@functools.cache
def read_template(name):
    """The template with its own templates resolved as far as its objects, their components and pictures go."""
    made = json.loads((CONTENT / "templates" / f"{name}.json").read_text())
    return resolve(made)


def resolve(made):
    if "template" not in made:
        return made | {"children": [resolve(child) for child in made.get("children", [])]}
    base = read_template(made["template"].removeprefix("templates/"))
    changes = made.get("overrides", {}).get("", {})
    components = copy.deepcopy(base.get("components", []))
    for part in components:
        merge(part, changes.get(part["type"], {}))
    return {"name": made.get("name", base.get("name")), "position": made.get("position", [0, 0, 0]),
            "components": components + made.get("components", []),
            "children": base["children"] + [resolve(child) for child in made.get("children", [])]}


def pictures(kind):
    def of(thing):
        yield from (part["sprite"] for part in thing.get("components", []) if part.get("sprite"))
        for child in thing.get("children", []):
            yield from of(child)
    return of(read_template(kind))


def component(thing, wanted):
    """The type of the first component that matches."""
    return next((part["type"] for part in thing.get("components", []) if re.search(wanted, part["type"])), None)


def states(template):
    return {child["name"]: component(child, "State") for child in template["children"] if component(child, "State")}


def start(template):
    """The number of the state that an object starts in."""
    return next((part["StartState"] for part in template["components"] if "StartState" in part), 0)


def stacks(text):
    """ "3 Food 1 HardGem" """
    words = text.split()
    if len(words) % 2:
        raise ValueError(f"{text} is not like 3 Food 1 HardGem")
    return [{"ResourceType": LOOKS.get(kind, kind), "ResourceCount": int(count), "EffectType": kind}
            for count, kind in zip(words[::2], words[1::2])]


def work(changes):
    return {field: stacks(value) if isinstance(value, str) and field in ("Cost", "Give") else value
            for field, value in changes.items()}


def merge(into, change):
    for key, value in change.items():
        if isinstance(value, dict) and isinstance(into.get(key), dict):
            merge(into[key], value)
        else:
            into[key] = value


def change_state(overrides, state, kind, changes):
    fields = {field: value for field, value in changes.items() if field not in WORK}
    if balance := work({field: value for field, value in changes.items() if field in WORK}):
        fields["BalanceSettings"] = balance
    merge(overrides.setdefault(state, {}), {kind: fields})


@functools.cache
def local(sprite, country):
    """The country's own picture: drawn, or repainted by the content build; None if it looks the same everywhere."""
    if (CONTENT / "art" / f"{sprite}{country}.svg").exists():
        return sprite + country
    plan = json.loads((CONTENT / "bundles.json").read_text())
    palette = json.loads((CONTENT / "palette.json").read_text())["colors"]
    drawing = CONTENT / "art" / f"{sprite}.svg"
    families = plan["atlases"].get(sprite.partition("/")[0], {}).get("repainted", [])
    changing = {tone for family in families if family in plan["variants"].get(country, {}) for tone in palette[family].values()}
    return sprite + country if drawing.exists() and any(tone in drawing.read_text() for tone in changing) else None


def repaint(overrides, thing, country, path=""):
    """Gives the pictures of the country to all sprites that have one."""
    for part in thing.get("components", []):
        sprite = part.get("sprite", "")
        if country and sprite and (own := local(sprite, country)):
            merge(overrides.setdefault(path, {}), {part["type"]: {"sprite": own}})
    for child in thing.get("children", []):
        repaint(overrides, child, country, f"{path}/{child['name']}".removeprefix("/"))


def tag(name, entry):
    """Goals ask for all Bushes, not for Bush2."""
    return (*entry, {})[3].get("GoalTag", re.sub(r"\d+$", "", name))


def flies(its_states, changes):
    """What flies to the display from something that is used up: it has a counter, unlike the object's name."""
    gives = changes.get("Give", "").split()
    return gives[1] if gives and "GoalProviderState" in its_states.values() else None


def pin_badge(overrides, kind, badge):
    for state, (x, y, size) in BADGES[kind].items():
        picture = {"type": "SpriteRenderer", "sprite": f"Objects/Badge{badge}", "order": 1}
        merge(overrides.setdefault(f"{state}/Look", {}), {"children": [
            {"name": "Badge", "position": [x, y, 0], "scale": [size, size], "components": [picture]}]})


def place(name, entry, country):
    """The object as the scene has it."""
    kind, x, y, changes = (*entry, {})[:4]
    if not (CONTENT / "templates" / f"{kind}.json").exists():
        raise ValueError(f"there is no template {kind}")
    template = read_template(kind)
    its_states, controller = states(template), component(template, "Controller$|Building(WithWorker)?$|^(Molehills|Geyser|PiranhaHole|TeleporterMapEntity)$")
    overrides = {}
    repaint(overrides, template, country)
    root = {"GoalTag": flies(its_states, changes) or tag(name, entry)} if controller else {}
    first = {}
    for key, value in changes.items():
        if key in its_states:
            change_state(overrides, key, its_states[key], value)
        elif key in WORK:
            first[key] = value
        elif key not in ("badge", "behind", "mirrored", "stands", "overrides"):
            root[key] = value
    if first:
        if not its_states:
            raise ValueError(f"{kind} has no state to work on")
        state = list(its_states)[changes.get("StartState", start(template))]
        change_state(overrides, state, its_states[state], first)
    if root:
        if not controller:
            raise ValueError(f"{kind} has no controller for {', '.join(root)}")
        merge(overrides.setdefault("", {}), {controller: root})
    merge(overrides, changes.get("overrides", {}))
    if "badge" in changes:
        pin_badge(overrides, kind, changes["badge"])

    made = {"template": f"templates/{kind}", "name": name, "position": [x, y, round(y + changes.get("behind", 0), 3)]}
    if changes.get("mirrored"):
        made["scale"] = [-1, 1]
    return made | ({"overrides": overrides} if overrides else {})

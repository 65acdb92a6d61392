"""The settings of a level for the groups A, B and C, from its plan.

    "goals": {"GoalIdol": "Idol", "GoalFish": "20 Food", "HardGem": 16},    icon: which objects, or what has to be in stock
    "stock": "6 Food", "counters": "Food Wood",                             at the start; what the display counts
    "times": [330, 150], "comics": "comics4"                                seconds of group A: all, and for the star

B has more time, C less. A plan without "goals" leaves the settings alone.
"""

import json

# Of all the seconds of group A. Those for the star are the same: it asks for a good play, of whomever.
GROUPS = {"": 1, "B": 1.11, "C": 0.92}


def goal(icon, wanted, stacks):
    if isinstance(wanted, int):
        wanted = f"{wanted} {icon}"
    if not wanted[0].isdigit():
        return f"type=task\nicon={icon}\nguids={wanted}"
    stack = stacks(wanted)[0]
    return f"type=count\nresource={stack['ResourceType']}\ncount={stack['ResourceCount']}\nicon={icon}"


def write(number, plan, folder, stacks):
    if "goals" not in plan:
        return
    full, gold = plan["times"]
    goals = [goal(icon, wanted, stacks) for icon, wanted in plan["goals"].items()]
    # What a goal counts needs a counter too, which the goal hides.
    counted = [line.removeprefix("resource=") for text in goals for line in text.split("\n") if line.startswith("resource=")]
    counters = list(dict.fromkeys(plan["counters"].split() + counted))
    for group, more in GROUPS.items():
        fields = {
            "type": "LevelSettings", "Level": number, "FullTime": round(full * more), "GoldTime": gold,
            "PredictedFailCount": 0, "GoalDefinitions": goals,
            "ResourcesOnStart": stacks(plan.get("stock", "")), "VisibleResourceTypes": counters,
            "ComicsName": plan.get("comics", "comics4")}
        lines = ",\n".join(f"  {json.dumps(key)}: {json.dumps(value)}" for key, value in fields.items())
        (folder / f"Level{number}Settings{group}.json").write_text("{\n" + lines + "\n}\n")

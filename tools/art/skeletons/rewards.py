"""Skeletons of what opens in a window: four chests and the presents of seven days.

`animation2` is shut: it drops in and shakes now and then. `animation` opens it, `idle` is open and shines.
The drum in the sound of the opening comes at OPENS, when the lid flies up.
"""

import random

import things

OPENS = 0.34
OPENING = 1.3
IDLE = 4
# The shut one shakes for as long as anybody may hesitate.
WAITING, EVERY = 60, 2.4
COINS, SPARKS = 9, 7


def keep(*keys):
    return [list(key) for key in keys]


def drop_in():
    """Falls, squashes, and shakes every now and then."""
    move = keep((0, 0, 320, "linear"), (0.24, 0, 0))
    scale = keep((0, 0.96, 1.06), (0.24, 1, 1), (0.31, 1.1, 0.88), (0.42, 0.96, 1.05), (0.54, 1, 1))
    rotate = keep((0, 0))
    time = 1.6
    while time + 0.6 < WAITING:
        rotate += [[round(time + later, 2), turn] for later, turn in ((0, 0), (0.07, -3), (0.16, 3), (0.25, -2.4), (0.34, 1.8), (0.46, 0))]
        scale += [[round(time + later, 2), *size] for later, size in ((0, (1, 1)), (0.16, (0.985, 1.03)), (0.46, (1, 1)))]
        time += EVERY
    return {"move": move, "scale": scale, "rotate": rotate}


def press_and_jump():
    return {
        "scale": keep((0, 1, 1), (0.22, 1.09, 0.87), (OPENS, 0.95, 1.09), (0.5, 1.05, 0.95), (0.66, 0.99, 1.01), (0.8, 1, 1)),
        "move": keep((0, 0, 0), (0.25, 0, 0), (0.4, 0, 26), (0.54, 0, 0)),
        "rotate": keep((0, 0), (0.06, -3), (0.13, 3), (0.2, -2), (0.26, 0)),
    }


def thrown(chance, height, index):
    """A coin's flight out of the opening and down beside it."""
    start, flight = OPENS + 0.018 * index, chance.uniform(0.6, 0.82)
    across, up = chance.uniform(160, 420) * (1 if index % 2 else -1), chance.uniform(260, 520)
    path = [[0, 0, height]]
    for step in range(9):
        part = step / 8
        path.append([round(start + flight * part, 3), round(across * part), round(height + 4 * up * part * (1 - part) - height * part), "linear"])
    return start, flight, {"move": path, "rotate": [[0, 0], [start, 0, "linear"], [start + flight, chance.choice((-1, 1)) * chance.uniform(160, 420)]]}


LID_SHOWS = {
    "folds": {"show": [[0, "lid"], [OPENS + 0.02, ""]]},
    "turns": {"show": [[0, "lid"], [OPENS, "open"]]},
    "flies": {"show": [[0, "lid"], [1.1, ""]], "tint": [[0, "#ffffffff"], [0.8, "#ffffffff"], [1.1, "#ffffff00"]]},
}
LID_MOVES = {
    "folds": {"lid": {"scale": keep((0, 1, 1), (0.2, 1, 0.9), (0.28, 1, 1.06), (OPENS + 0.02, 1.03, 0.35))},
              "back": {"scale": keep((0, 1.03, 0.25), (OPENS, 1.03, 0.25), (0.44, 0.99, 1.16), (0.56, 1.01, 0.94), (0.68, 1, 1))}},
    "turns": {"lid": {"scale": keep((0, 1, 1), (0.24, 1.12, 0.7), (OPENS, 0.8, 1.2), (0.44, 1.12, 0.9), (0.58, 1, 1))}},
    "flies": {"lid": {"move": keep((0, 0, 0), (0.2, 0, -5), (OPENS - 0.04, 0, 0, "linear"), (0.48, 60, 210), (0.66, 150, 330),
                                   (0.86, 250, 260), (1.1, 350, 20)),
                      "rotate": keep((0, 0), (OPENS - 0.04, 0, "linear"), (1.1, -230))}},
}


class Present:
    """`parts` are the pictures of the back, the body and the lid, and of the lid when it has turned into something else.

    The lid of a chest `folds` back and becomes the back, a collar `turns`, and everything else `flies` away. The goods
    rise out of the opening, which is `height` above the foot.
    """

    def __init__(self, name, parts, goods, height, lid="folds", rise=70, light=1.0, lift=0):
        self.name, self.parts, self.goods, self.height = name, parts, goods, height
        self.lid, self.rise, self.light = lid, rise, light
        opening = {"parent": "thing", "at": [0, height]}
        self.bones = {"thing": {}, "glow": opening, "light": {"parent": "thing", "at": [0, height - 20]},
                      "goods": {"parent": "thing", "at": [0, lift]}, "lid": opening, "back": opening}
        self.slots, self.skin = {}, {}

    def slot(self, name, bone, sprite, shown=True, scale=1.0, color="#ffffffff", **more):
        base = self.bones[bone].get("at", [0, 0]) if bone in ("lid", "back") else [0, 0]
        pictures = {}
        for key, file in {name: sprite, **more}.items():
            made = things.picture(file)
            made["at"] = [round(made["at"][0] * scale - base[0], 1), round(made["at"][1] * scale - base[1], 1)]
            made["size"] = [round(side * scale, 1) for side in made["size"]]
            pictures[key] = made
        self.slots[name] = {"bone": bone, "color": color} | ({"show": name} if shown else {})
        self.skin[name] = pictures

    def build(self):
        back, body, lid, *turned = self.parts
        self.slot("glow", "glow", "MenuUI/ChestGlow", scale=3 * self.light)
        self.slot("light", "light", "MenuUI/ChestLight", scale=self.light)
        self.slot("back", "back", back, shown=self.lid == "flies")
        self.slot("goods", "goods", self.goods, shown=False)
        self.slot("body", "thing", body)
        self.slot("lid", "lid", lid, **({"open": turned[0]} if turned else {}))
        chance = random.Random(self.name)
        flights = [thrown(chance, self.height, index) for index in range(COINS)]
        for index in range(COINS):
            self.bones[f"coin{index}"] = {"parent": "thing"}
            self.slot(f"coin{index}", f"coin{index}", "CommonUI/Coin", shown=False, scale=chance.uniform(0.6, 1.05))
        for index in range(SPARKS):
            across = (index / (SPARKS - 1) - 0.5) * 2
            at = [round(across * 330 * self.light), round(self.height + 330 * self.light * (1 - across * across) + chance.uniform(-50, 90))]
            self.bones[f"spark{index}"] = {"parent": "thing", "at": at}
            self.slot(f"spark{index}", f"spark{index}", "CommonUI/Sparkle", shown=False, scale=chance.uniform(0.7, 1.3))
        return {"bones": self.bones, "slots": self.slots, "skins": {"default": self.skin},
                "animations": {"animation2": self.shut(), "animation": self.opening(flights), "idle": self.open()}}

    def shut(self):
        faint = {"tint": [[0, "#ffffff00"]]}
        return {"duration": WAITING, "bones": {"thing": drop_in()}, "slots": {"glow": faint, "light": faint}}

    def opening(self, flights):
        bones = {"thing": press_and_jump(),
                 "goods": {"move": keep((0, 0, -self.rise), (OPENS, 0, -self.rise), (0.52, 0, 34), (0.68, 0, -6), (0.8, 0, 0))},
                 "light": {"scale": keep((0, 0.5, 0.1), (OPENS, 0.5, 0.1), (0.6, 1.06, 1.1), (0.8, 1, 1))}}
        slots = {"glow": {"tint": [[0, "#ffffff00"], [0.2, "#ffffff00"], [0.44, "#ffffffff"], [0.8, "#ffffffd0"], [OPENING, "#ffffffb0"]]},
                 "light": {"tint": [[0, "#ffffff00"], [OPENS, "#ffffff00"], [0.5, "#ffffffff"], [OPENING, "#ffffffd0"]]},
                 "goods": {"show": [[0, ""], [OPENS, "goods"]]}}
        if self.lid != "flies":
            slots["back"] = {"show": [[0, ""], [OPENS, "back"]]}
        slots["lid"] = LID_SHOWS[self.lid]
        bones |= LID_MOVES[self.lid]
        for index, (start, flight, moves) in enumerate(flights):
            end = round(start + flight, 3)
            bones[f"coin{index}"] = moves
            slots[f"coin{index}"] = {"show": [[0, ""], [round(start, 3), f"coin{index}"], [end, ""]],
                                     "tint": [[0, "#ffffffff"], [round(end - 0.14, 3), "#ffffffff"], [end, "#ffffff00"]]}
        return {"duration": OPENING, "bones": bones, "slots": slots}

    def open(self):
        slots = {"glow": {"tint": [[0, "#ffffffb0"], [IDLE / 2, "#ffffffe8"], [IDLE, "#ffffffb0"]]},
                 "light": {"tint": [[0, "#ffffffd0"], [IDLE / 2, "#ffffff90"], [IDLE, "#ffffffd0"]]},
                 "goods": {"show": [[0, "goods"]]}, "back": {"show": [[0, "back"]]},
                 "lid": {"show": [[0, "open" if self.lid == "turns" else ""]]}}
        bones = {"light": {"rotate": keep((0, 0), (1, 2), (3, -2), (IDLE, 0))},
                 "thing": {"scale": keep((0, 1, 1), (IDLE / 2, 1.01, 1.02), (IDLE, 1, 1))},
                 "goods": {"move": keep((0, 0, 0), (IDLE / 2, 0, 5), (IDLE, 0, 0))}}
        for index in range(SPARKS):
            start = round((index * 3 % SPARKS) * (IDLE - 1) / SPARKS, 2)
            slots[f"spark{index}"] = {"show": [[0, ""], [max(start, 0.01), f"spark{index}"], [start + 0.9, ""]]}
            bones[f"spark{index}"] = {"scale": keep((0, 0, 0), (start + 0.01, 0, 0), (start + 0.4, 1, 1), (start + 0.9, 0, 0)),
                                      "rotate": keep((0, 0), (start + 0.01, -20), (start + 0.9, 25))}
        return {"duration": IDLE, "bones": bones, "slots": slots}


def day(number, height, lid, goods="DayCoins", **more):
    parts = [f"MenuUI/Day{number}{part}" for part in ("Back", "Body", "Lid", "Lip")[:4 if lid == "turns" else 3]]
    if goods == "DayCoins":
        more["lift"] = height - 200
    return Present(f"Day{number}", parts, f"MenuUI/{goods}", height, lid, **{"light": 0.8} | more)


def presents():
    for kind in ("Level", "Star", "Ad", "SuperAd"):
        yield Present(f"Chest{kind}", [f"MenuUI/Chest{kind}{part}" for part in ("LidOpen", "Body", "Lid")], "MenuUI/ChestHeap", 320)
    yield day(1, 200, "turns")
    yield day(2, 185, "flies")
    yield day(3, 264, "flies")
    yield day(4, 256, "flies")
    yield day(5, 212, "folds")
    yield day(6, 220, "folds")
    yield day(7, 247, "flies", "Day7Baby", rise=150, light=0.95)


def write_all():
    for present in presents():
        things.save(present.name, present.build())

"""ResourcesUI: every picture that the game looks up by a name it puts together."""

import functools
import math

import draw_machines
import draw_objects
import draw_trials
import draw_workshops
import draw_yields
import plants
import props
from kit import blob, box, chunk, oval, sprite

ATLAS = "ResourcesUI"


def icon(name, draw, size=128, **how):
    """An icon with room for its outline."""
    scale = size / 128
    line = max(3, 5 * scale)
    margin = (line * 1.8) / size

    def place(p):
        p.place(draw, size * margin, size * margin, scale * (1 - 2 * margin), **how)

    sprite(ATLAS, name, size, size, place, outline=line)


def turned(draw, angle):
    return lambda p: p.place(draw, 6, 6, 0.9, turn=angle)


def pieces(draw):
    return [draw, turned(draw, 40), turned(draw, -35), turned(draw, 90), turned(draw, -80)]


RESOURCES = {"Food": props.meat, "Wood": props.wood, "Bone": props.bone, "FishingHook": props.hook, "Club": props.club,
             "HardGem": props.gem}
FLYING = {
    "Food": [props.meat, props.berries, props.fish, props.egg, props.steak],
    "Meat": [props.meat, props.steak, turned(props.meat, 60), turned(props.steak, -30), turned(props.meat, -50)],
    "Wood": [props.single_log, props.planks, turned(props.single_log, 45), props.wood, turned(props.single_log, -40)],
    **{name: pieces(RESOURCES[name]) for name in ("Bone", "FishingHook", "Club", "HardGem")},
}


def tap_sign(thing):
    """A round sign over an object whose yield waits to be taken."""
    def draw(p):
        p.figure()
        p.solid(chunk((44, 96), (84, 96), (64, 124), r=5), "cream", shade=0)
        p.solid(oval(64, 56, 51), "cream", shade=8)
        p.place(thing, 24, 16, 0.63)
    return draw


for name, draw in RESOURCES.items():
    icon(name, draw)
    icon(f"{name}Mini", draw, 88)
    icon(f"{name}Tap", tap_sign(draw), 144)
for name, kinds in FLYING.items():
    for number, draw in enumerate(kinds):
        icon(f"{name}{number}", draw, 88)
        icon(f"{name}Gold{number}", draw, 88, tint="sun")


# Workers


def hungry(p):
    p.place(functools.partial(props.dinosaur_head, mouth="sad"), tint=props.HUNGRY)
    p.place(props.meat, 70, 70, 0.44)


def cloud(p):
    p.figure()
    p.solid(blob((12, 84), (14, 60), (34, 50), (48, 26), (76, 24), (92, 46), (114, 56), (118, 82), (100, 100),
                 (30, 102)),
            "sky", shade=9)
    props.face_eye(p, 48, 68, 8)
    props.face_eye(p, 78, 68, 8)
    p.stroke("M56 84q8 6 15 0", "ink", 4)


icon("Worker", props.worker_head)
icon("Player", props.chief_head)
icon("DroppableWorker", functools.partial(props.worker_head, hair="straw"))
icon("Dinosaur", props.dinosaur_head)
icon("DinosaurHungry", hungry)
icon("Cloud", cloud)


# Boosters, bonuses and what the market shows


def with_sign(thing, sign):
    def draw(p):
        thing(p)
        p.place(sign, 68, 66, 0.48)
    return draw


def infinity(p):
    p.figure()
    p.rope("M64 64C50 40 18 40 18 64C18 88 50 88 64 64C78 40 110 40 110 64C110 88 78 88 64 64Z", "violet", 18)


def up(p):
    p.place(props.arrow, 0, 0, 1, turn=-90)


def coins(p):
    for x, y, scale in ((38, 6, 0.62), (2, 40, 0.66), (48, 42, 0.66)):
        p.place(props.coin, x, y, scale)


def sprout(p):
    """Quick recovery: a sprout that shoots up."""
    p.figure()
    p.rope("M64 108Q60 74 66 52", "leaf", 11)
    p.solid(blob((64, 60), (38, 62), (14, 40), (12, 18), (44, 22), (62, 42)), "leaf")
    p.solid(blob((66, 50), (72, 26), (94, 10), (118, 12), (112, 38), (92, 54)), "leaf")
    p.solid(blob((20, 108), (40, 92), (88, 92), (110, 108), (90, 118), (38, 118)), "cliff")


def turn_back(p):
    p.figure()
    p.rope("M26 100H76C112 100 112 46 76 46H58", "orange", 22)
    p.solid(chunk((62, 12), (62, 80), (10, 46), r=7), "orange")


BOOSTERS = {"Acceleration": props.sandal, "StartPack": props.sack, "UpgradeBuildings": with_sign(props.hut, up)}
BONUSES = {"MultifunctionalHammer": props.hammer, "CancelTask": with_sign(props.worker_head, turn_back),
           "QuickResourceRecovery": sprout}


def round_slot(thing, plate, ring_tone, tint=None):
    def draw(p):
        p.figure()
        p.solid(oval(64, 64, 62), ring_tone, shade=8)
        p.solid(oval(64, 63, 49), plate, rim=0, line=2.5)
        p.place(thing, 21, 19, 0.68, tint=tint)
    return draw


for name, draw in BOOSTERS.items():
    icon(name, draw, 144)
    icon(f"{name}Off", draw, 144, tint="stone")
for name, draw in BONUSES.items():
    icon(f"{name}On", round_slot(draw, "blue", "straw"), 160)
    icon(f"{name}Off", round_slot(draw, "slate", "stone", "stone"), 160)
    icon(f"{name}Active", round_slot(draw, "lime", "sun"), 160)
for name, draw in {**BOOSTERS, **BONUSES}.items():
    icon(f"{name}Market", draw, 192)
for name, draw in {"Energy": props.bolt, "Life": props.heart}.items():
    icon(f"{name}RestoreMarket", draw, 192)
    icon(f"{name}IncreaseMaxMarket", with_sign(draw, props.plus), 192)
    icon(f"{name}InfinityMarket", with_sign(draw, infinity), 192)
icon("GemMarket", coins, 192)
icon("Coin0", props.coin, 96)
icon("Build", with_sign(props.hut, props.hammer))


def promo(p):
    p.figure()
    p.solid(chunk((20, 22), (108, 22), (108, 108), (20, 108), r=14), "violet", shade=9)
    p.solid(box(12, 18, 104, 30, 10), "violet", line=2.5)
    p.solid(box(52, 18, 24, 90, 4), "sun", line=2.5)
    p.solid(blob((62, 20), (40, 20), (26, 8), (40, -2), (58, 6)), "sun", line=2.5)
    p.solid(blob((66, 20), (88, 20), (102, 8), (88, -2), (70, 6)), "sun", line=2.5)


icon("PromoBooster", promo, 144)


# Goals


def campfire(p):
    p.figure()
    p.solid(box(14, 92, 100, 20, 10), "wood", turn="rotate(9 64 102)")
    p.solid(box(14, 92, 100, 20, 10), "wood", line=2, turn="rotate(-9 64 102)")
    p.place(props.flame, 20, -4, 0.74)


def gate(p):
    p.figure()
    for x, top in ((12, 26), (38, 16), (64, 22), (90, 14)):
        p.solid(chunk((x, top + 16), (x + 13, top), (x + 26, top + 16), (x + 25, 114), (x + 1, 114), r=5), "wood",
                line=2)
    p.solid(box(6, 54, 116, 17, 8), "straw", line=2.5)


def bridge(p):
    p.figure()
    p.solid(blob((4, 76), (30, 94), (64, 88), (98, 94), (124, 76), (122, 114), (64, 120), (6, 114)), "water")
    for x in range(12, 104, 18):
        p.solid(box(x, 52 - (x - 56) * (56 - x) / 150, 17, 34, 6), "wood", line=2)
    p.rope("M12 42Q64 12 116 42", "straw", 9)


def rocks(p):
    p.figure()
    p.solid(chunk((40, 22), (74, 14), (100, 46), (96, 80), (32, 80), r=14), "stone", shade=9)
    p.solid(chunk((10, 70), (36, 56), (62, 76), (64, 112), (12, 112), r=13), "stone", line=2.5, shade=9)
    p.solid(chunk((58, 82), (84, 64), (116, 78), (118, 112), (56, 112), r=13), "stone", line=2.5, shade=9)


def farm(p):
    """The sign by which one knows it on the map, in its hedge."""
    p.figure()
    p.solid(box(24, 6, 80, 92, 12), "wood", line=3, shade=6)
    p.solid(box(33, 15, 62, 72, 7), "cream", line=2, shade=0)
    for x, y in ((50, 46), (78, 46), (64, 66)):
        p.solid(oval(x, y, 14), "berry", line=2)
    p.solid(blob((64, 36), (54, 22), (40, 24), (48, 35)), "leaf", line=2, shade=0)
    p.solid(blob((64, 36), (74, 22), (88, 24), (80, 35)), "leaf", line=2, shade=0)
    for x, y in ((17, 76), (111, 76), (34, 98), (94, 98)):
        plants.clump(p, x, y, 20, "foliage", turn=x)
        draw_objects.berry(p, x - 6, y - 4, 7)
        draw_objects.berry(p, x + 6, y + 4, 7)


GOALS = {"GoalHut": props.hut, "GoalCampfire": campfire, "GoalEgg": props.egg, "GoalGate": gate, "GoalBridge": bridge,
         "GoalRocks": rocks, "GoalDinosaur": props.dinosaur_head, "GoalWorker": props.worker_head,
         "GoalBerries": props.berries, "GoalFish": props.fish}


def small(draw, wide, high):
    """An object of the map as an icon."""
    scale = 122 / max(wide, high)
    return lambda p: p.place(draw, 64 - wide * scale / 2, 64 - high * scale / 2, scale, size=(wide, high), floats=True)


def ice_block(p):
    p.figure()
    block = chunk((20, 24), (54, 8), (98, 14), (120, 44), (116, 96), (92, 88), (78, 118), (62, 90), (40, 104), (26, 88), (10, 94), (12, 48), r=9)
    p.solid(block, "sky", shade=8, rim=5)
    p.flat(chunk((30, 34), (58, 20), (46, 66), (26, 76), r=6), "white", 0.8, inside=block)
    p.flat(chunk((92, 38), (104, 48), (98, 76), (88, 68), r=5), "white", 0.6, inside=block)


def village(p):
    """Three homes close together: the clan is back."""
    p.place(props.hut, 34, -10, 0.58)
    p.place(props.hut, -8, 40, 0.64)
    p.place(props.hut, 58, 44, 0.62)


GOALS |= {
    "GoalTree": small(draw_objects.felling(0), 220, 264), "GoalBones": small(draw_objects.bone_pile(0), 200, 174),
    "GoalTotem": small(draw_objects.totem, 136, 240), "GoalNest": small(draw_objects.nest, 270, 230),
    "GoalTrunk": small(draw_trials.trunk(0), 262, 130), "GoalThorns": small(draw_trials.thorns(0), 222, 174),
    "GoalBoulder": small(draw_yields.great_boulder(0), 290, 240), "GoalIdol": small(draw_yields.idol(2), 240, 320),
    "GoalMine": small(draw_yields.mine(1), 300, 270), "GoalHive": small(draw_yields.hive(0), 196, 200),
    "GoalBoat": small(draw_yields.boat(2), 300, 180), "GoalFarm": farm,
    "GoalSawmill": small(draw_workshops.sawmill(1), 300, 270), "GoalTrader": small(draw_objects.stall, 256, 230),
    "GoalGeyser": small(draw_machines.geyser(2), 200, 270), "GoalFlower": small(draw_machines.fruit_flower("Fruit"), 152, 160),
    "GoalPortal": small(draw_machines.portal(True), 212, 210), "GoalMeteor": small(draw_machines.meteor(0), 184, 140),
    "GoalDoor": small(draw_machines.stone_door(True), 250, 190), "GoalTreasure": props.chest,
    "GoalMill": small(draw_yields.millstone(False), 234, 200), "GoalHen": small(draw_yields.hen(False), 200, 184),
    "GoalShrine": small(draw_trials.shrine(True), 216, 236), "GoalMole": small(draw_machines.molehill(True), 184, 140),
    "GoalIce": ice_block, "GoalRune": small(draw_machines.rune(draw_machines.RUNES[0], True), 124, 126),
    "GoalRaft": small(draw_trials.raft, 230, 146), "GoalToothyPlant": small(draw_trials.toothy("Open"), 204, 230),
    "GoalPiranha": small(draw_trials.piranha_hole(False), 184, 136), "GoalCauldron": small(draw_trials.cauldron, 208, 218),
    "GoalStorage": small(draw_machines.storage(0), 196, 178), "GoalFruitTree": small(draw_yields.fruit_tree(0), 236, 260),
    "GoalBoneWorkshop": small(draw_workshops.bone_workshop(1), 300, 270), "GoalClubWorkshop": small(draw_workshops.club_workshop(1), 300, 270),
    "GoalHookWorkshop": small(draw_workshops.hook_workshop(1), 300, 270), "GoalCave": small(draw_objects.cave, 340, 282),
    "GoalHeavyRocks": small(draw_objects.heavy_rocks(0), 232, 204), "GoalCloud": cloud, "GoalWater": props.drop,
    "GoalVillage": village, "GoalBeacon": small(draw_objects.beacon(True), 184, 204),
}
for name, draw in GOALS.items():
    icon(name, draw)
for name, draw in {**GOALS, **RESOURCES}.items():
    icon(f"{name}_flying", draw, 96)


# Hints: speech bubbles with a tail on the side of what they speak of

MESSAGES = {
    "ErrorNoFreeWorkers": with_sign(props.worker_head, props.clock),
    "ErrorNoFreeDinosaurs": with_sign(hungry, props.clock),
    "ErrorNoPath": with_sign(props.footprint, props.cross),
    "ErrorNoPathHome": with_sign(props.hut, props.cross),
    "ErrorNeedFood": with_sign(props.meat, props.exclamation),
    "NeedWater": props.drop,
}


def two_workers(p):
    p.place(functools.partial(props.worker_head, hair="straw"), 36, 2, 0.7)
    p.place(props.worker_head, 0, 30, 0.7)
    p.place(props.clock, 78, 74, 0.42)


MESSAGES["ErrorNoFreeWorkersDouble"] = two_workers
TAIL = 26


# How far the tip reaches, and the middle of the side that it is on: (x, y, from the body to the speaker).
TIPS = {"Up": (0.5, 1, 0, 1), "Down": (0.5, 0, 0, -1), "Left": (1, 0.5, 1, 0), "Right": (0, 0.5, -1, 0)}


def tip(x, y, dx, dy, half=20, root=6):
    """A triangle whose root lies within the bubble."""
    return chunk((x - dy * half - dx * root, y - dx * half - dy * root, 2), (x + dx * TAIL, y + dy * TAIL, 7),
                 (x + dy * half - dx * root, y + dx * half - dy * root, 2), r=6)


def hint(kind, side, tone, message=None):
    """A bubble. Those that carry a message have their tip; those that grow with what is in them leave it to `HintTip`."""
    wide, high = (128, 116) if message else (176, 108)
    px, py, dx, dy = TIPS[side]
    x, y = 12 + (TAIL if dx < 0 else 0), 10 + (TAIL if dy < 0 else 0)
    width, height = wide + 24 + TAIL * abs(dx), high + 24 + TAIL * abs(dy)

    def draw(p):
        p.figure()
        p.solid(box(x, y, wide, high, 30), tone, shade=7)
        if message:
            p.solid(tip(x + px * wide, y + py * high, dx, dy), tone, shade=0, rim=0, form=False)
            p.place(message, x + 18, y + 10, 0.74)

    edge = 42
    border = None if message else [edge + (TAIL if dx < 0 else 0), edge + (TAIL if dy > 0 else 0),
                                   edge + (TAIL if dx > 0 else 0), edge + (TAIL if dy < 0 else 0)]
    sprite(ATLAS, kind + side, width, height, draw, border=border, pivot=(px, 1 - py))


def loose_tip(name, side, tone):
    """Laid over the edge of a bubble, with the same pivot."""
    px, py, dx, dy = TIPS[side]
    # As far from the edges as the tip of a bubble.
    width, height = (TAIL + 36, 64) if dx else (64, TAIL + (38 if dy > 0 else 34))
    x = width / 2 if not dx else 24 if dx > 0 else width - 24
    y = height / 2 if not dy else 24 if dy > 0 else height - 24

    def draw(p):
        p.figure().solid(tip(x, y, dx, dy), tone, shade=0, rim=0, form=False)
        # Hides the line of the bubble, and its own.
        p.flat(tip(x - dx * 6, y - dy * 6, dx, dy, 19, 6), tone)

    sprite(ATLAS, name + side, width, height, draw, pivot=(px, 1 - py))


for side in TIPS:
    loose_tip("HintTip", side, "cream")
    loose_tip("HintTipError", side, "rose")
for side in ("Up", "Down", "Left", "Right"):
    for kind, tone in (("Give", "cream"), ("Require", "cream"), ("ErrorNoResources", "rose")):
        hint(kind, side, tone)
    for kind, message in MESSAGES.items():
        hint(kind, side, "sky" if kind == "NeedWater" else "cream", message)


# Outlines: rings on the ground around what can be worked on


def dashes(count):
    """The ring in pieces, which tells it from the whole one without its colour."""
    path = ""
    for i in range(count):
        start, end = ((i + part) * math.tau / count for part in (0.14, 0.86))
        path += (f"M{128 + math.cos(start) * 104:.1f} {90 + math.sin(start) * 66:.1f}"
                 f"A104 66 0 0 1 {128 + math.cos(end) * 104:.1f} {90 + math.sin(end) * 66:.1f}")
    return path


def ground_ring(tone, width):
    def draw(p):
        ring = dashes(10) if tone == "red" else "M24 90A104 66 0 1 1 232 90A104 66 0 1 1 24 90Z"
        p.stroke(ring, "ink", width + 9, 0.5)
        p.stroke(ring, "white", width + 4)
        p.stroke(ring, tone, width)
        if tone != "red":
            p.stroke("M40 62A104 66 0 0 1 128 24", f"{tone}.light", width * 0.45)
    return draw


for name, tone in (("Green", "lime"), ("Red", "red")):
    for thickness, width in (("Thin", 6), ("Middle", 10), ("Fat", 15)):
        sprite(ATLAS, f"Outline{name}{thickness}", 256, 180, ground_ring(tone, width))


# Named parts of the level's display


def bar(tone):
    def draw(p):
        shape = box(0, 0, 64, 36, 15)
        p.solid(shape, tone, rim=0, shade=9)
        p.flat(box(9, 6, 46, 7, 3.5), "white", 0.55)
    return draw


for name, tone in (("Blue", "blue"), ("Orange", "orange"), ("Red", "red")):
    sprite(ATLAS, f"ProgressBar{name}", 64, 36, bar(tone), border=[18, 0, 18, 0])


def resources_background(p):
    p.figure()
    p.solid(box(10, 10, 180, 276, 30), "wood", shade=9)
    p.solid(box(22, 22, 156, 250, 20), "bark", rim=0, shade=0, line=2.5)


sprite(ATLAS, "ResourcesBackground3", 200, 300, resources_background, border=[44, 44, 44, 44])


def tab(words, hangs):
    """It sticks out behind the row that it names, above or below."""
    def draw(p):
        p.figure()
        p.solid(box(8, -30 if hangs else 8, 284, 106, 26), "wood", shade=7)
        p.text(150, 64 if hangs else 52, words, 50, "white", 5)
    return draw


for name, hangs, words in (("Resources", True, {"en": "Stock", "de": "Vorrat", "ru": "Запасы"}),
                           ("Goals", False, {"en": "Goals", "de": "Ziele", "ru": "Цели"})):
    for language, word in words.items():
        sprite(ATLAS, f"{name}_{language}", 300, 84, tab(word, hangs))


def previous(p):
    p.place(props.arrow, 0, 0, 1, turn=180)



# Large pictures of popups


def scene(*things):
    def draw(p):
        p.wash(oval(210, 180, 205, 175), "gold")
        for thing, x, y, scale in things:
            p.place(thing, x, y, scale)
    return draw


def popup(name, *things):
    sprite(ATLAS, name, 420, 360, scene(*things), outline=7)


popup("ChiefLike", (props.chief_head, 62, 34, 2.2), (props.thumb, 270, 190, 1.15))
popup("ChiefNoGems", (functools.partial(props.chief_head, mood="sad"), 62, 34, 2.2), (props.coin, 290, 220, 0.8))
popup("PreviousButton", (props.star, 96, 36, 1.8), (previous, 30, 200, 1.1))
popup("PopupLevelChest", (functools.partial(props.chest, sign=props.pennant), 74, 60, 2.1))
popup("PopupStarChest", (functools.partial(props.chest, tone="blue", sign=props.star), 74, 60, 2.1))
popup("PopupSuperAdChest", (functools.partial(props.chest, tone="violet", sign=props.crowned_gem), 74, 60, 2.1),
      (props.hammer, 8, 180, 0.9),
      (props.sandal, 300, 190, 0.9))

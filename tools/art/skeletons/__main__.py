"""Writes the skeletons of all characters anew: python3 tools/art/skeletons

Their pictures come from tools/art/compose.py; this reads the sizes and joints.
"""

import pathlib

import moves
import rewards
import things
from figure import CHIPS, Figure
from skeleton import Skeleton

ROOT = pathlib.Path(__file__).resolve().parents[3]
PICTURES = ROOT / "content/art/Characters"
SKELETONS = ROOT / "content/skeletons"

# The slots from back to front; some names stand for several.
ORDERS = {
    "down": "shadow load tail legs body far_arm flame tool near_arm tuft head beard eyes hair brows mouth chips",
    "down_right": "shadow load tail far_arm legs body flame tool near_arm tuft head beard eyes hair brows mouth chips",
    "up_right": "shadow chips far_arm flame tool near_arm legs body tail tuft head hair load",
}
# All outlines of a limb lie behind all its fillings, so that no line crosses a joint.
GROUPS = {
    "legs": ("far_leg", "far_foot", "near_leg", "near_foot"),
    "far_arm": ("far_arm_line", "far_fore_line", "far_arm", "far_fore"),
    "near_arm": ("near_arm_line", "near_fore_line", "near_arm", "near_fore"),
    "chips": CHIPS,
    "tail": ("tail_1_line", "tail_2_line", "tail_3_line", "tail_1", "tail_2", "tail_3"),
}
# Slots that change their picture, with what they show at rest first.
CHANGING = {
    "eyes": ("open", "closed", "happy", "sad"),
    "brows": ("calm", "fierce", "worried"),
    "mouth": ("smile", "laugh", "effort", "sad", "oh"),
    "tool": ("", "club", "axe", "hammer", "torch", "berries"),
    "flame": ("", "low", "high"),
    "load": ("", "sack"),
    **{chip: ("", "wood", "stone", "leaf") for chip in CHIPS},
}
# A beard pushes the mouth down.
SHIFTS = {("beard", "mouth"): (0, -7)}
ON_HEAD = ("beard", "eyes", "hair", "brows", "mouth")
# The art of each view, and that of its feet.
ART = {"down": ("front", "front"), "down_right": ("side", "side"), "up_right": ("back", "side")}

# Joints and lengths in pixels of the art, from the ground between the feet.
WORKER = {
    "hips": 22, "ankle": 6, "neck": 50, "upper_arm": 12, "fore_arm": 12, "reach": 20, "load_scale": 1.2, "stride": 38, "lift": 10,
}
WORKER_FRONT = WORKER | {
    "near_hip": 7.5, "far_hip": -7.5, "near_shoulder": (13, 45), "far_shoulder": (-13, 45), "tuft": (0, 61),
    "load": (22, 20),
}
WORKER_SIDE = WORKER | {
    "near_hip": 5, "far_hip": -4, "near_shoulder": (9, 45), "far_shoulder": (-10, 45), "tuft": (3, 61), "load": (24, 10),
}
# From behind, the near arm hangs beyond the body.
WORKER_BACK = WORKER_SIDE | {"near_shoulder": (13, 45)}
DINOSAUR = {
    "hips": 36, "ankle": 9, "neck": 84, "upper_arm": 12, "fore_arm": 11, "reach": 19, "load_scale": 1.35,
    "stride": 52, "lift": 13, "tuft": (0, 56),
}
DINOSAUR_FRONT = DINOSAUR | {
    "near_hip": 16, "far_hip": -16, "near_shoulder": (25, 72), "far_shoulder": (-25, 72), "load": (22, 36),
    "tail": (((16, -6), -5), ((17, 0), 16), ((15, 0), 18)),
}
DINOSAUR_SIDE = DINOSAUR | {
    "near_hip": 12, "far_hip": -10, "near_shoulder": (10, 70), "far_shoulder": (-22, 71), "load": (30, 18),
    "tail": (((21, -6), -5), ((17, 0), 16), ((15, 0), 18)),
}
DINOSAUR_BACK = DINOSAUR_SIDE | {"near_shoulder": (22, 70)}

WORKER_MOVES = {
    "idle": moves.idle, "walk": moves.walk, "carry": moves.carry, "gather": moves.gather, "club": moves.club,
    "torch": moves.torch, "chop": moves.chop, "build": moves.build, "press": moves.press, "hello": moves.hello,
    "cheer": moves.cheer, "dance": moves.dance, "twirl": moves.twirl, "sad": moves.sad,
}
DINOSAUR_MOVES = {
    "idle": moves.idle, "walk": moves.walk, "carry": moves.carry, "bite": moves.bite, "bash": moves.bash,
    "press": moves.press, "hello": moves.hello, "cheer": moves.cheer, "dance": moves.dance, "twirl": moves.twirl,
    "sad": moves.sad,
}


def bone_of(slot):
    if slot == "shadow":
        return "ground"
    if slot == "flame":
        return "tool"
    return "head" if slot in ON_HEAD else slot.removesuffix("_line")


def find_picture(skeleton, name, skin, view, slot, picture):
    """The picture for this skin and view, or the one that all skins, all views or all characters share."""
    art, feet = ART[view]
    part = "chip" if slot in CHIPS else slot.removeprefix("near_").removeprefix("far_")
    seen = feet if part == "foot" else art
    part = f"{part}_{picture}" if slot in CHANGING else part
    for owner in (f"{name}_{skin}_", f"{name}_", ""):
        for candidate in (f"{owner}{seen}_{part}", f"{owner}{part}"):
            if skeleton.has_picture(candidate):
                return candidate
    return None


def write(name, view, size, skins, its_moves):
    figure = Figure(size, is_front=view == "down", faces_us=view != "up_right")
    skeleton = Skeleton(PICTURES)
    figure.add_bones(skeleton)
    slots = [slot for group in ORDERS[view].split() for slot in GROUPS.get(group, (group,))]
    shown = set()
    for skin in skins:
        for slot in slots:
            for picture in CHANGING.get(slot, (slot,)):
                file = find_picture(skeleton, name, skin, view, slot, picture)
                shift = SHIFTS.get((skin, slot))
                if file and (skin == skins[0] or shift or f"_{skin}_" in file):
                    skeleton.picture(skin, slot, picture, file, shift or (0, 0))
                    shown.add((slot, picture))
    for slot in slots:
        rest = CHANGING.get(slot, (slot,))[0]
        if any(slot == used for used, _ in shown):
            skeleton.slot(slot, bone_of(slot), rest if (slot, rest) in shown else None)
    for move, make in its_moves.items():
        figure.animate(skeleton, move, make(figure), shown)
    skeleton.write(SKELETONS / f"{name}_{view}.json")


def main():
    SKELETONS.mkdir(parents=True, exist_ok=True)
    for view, size in zip(ORDERS, (WORKER_FRONT, WORKER_SIDE, WORKER_BACK)):
        write("worker", view, size, ("red", "bun", "beard"), WORKER_MOVES)
    for view, size in zip(ORDERS, (DINOSAUR_FRONT, DINOSAUR_SIDE, DINOSAUR_BACK)):
        write("dinosaur", view, size, ("tame", "hungry"), DINOSAUR_MOVES)
    things.main()
    rewards.write_all()


if __name__ == "__main__":
    main()

"""A two-legged figure seen from one side, and how poses move its bones.

A pose is made of these values, all 0 when standing at ease:
  jump                  height of the whole figure
  squash                flatter and wider (above 0) or stretched (below 0), from the ground up
  turn                  1 at ease; the width of the whole figure, for spins
  sway, dip             the hips go forward and up
  lean, nod             degrees that body and head bend forward
  puff                  the body's breath, as a part of its height
  near_arm, far_arm     (angle, reach): 0 hangs down, 90 points forward, 180 up; the reach is 1 when it hangs
  near_foot, far_foot   (forward, up, degrees)
  tool                  degrees that the tool tips forward from upright
  load                  height of the load above its place
Seen from the front, "forward" is to the left for the body and outward for arms and feet; "near" is then the
limb on the right.
"""

import math

from curves import direction, smooth, thin, trail

EASE = {
    "jump": 0, "squash": 0, "turn": 1, "sway": 0, "dip": 0, "lean": 0, "nod": 0, "puff": 0, "tool": 0, "load": 0,
    "near_arm": (0, 0.97), "far_arm": (0, 0.97), "near_foot": (0, 0, 0), "far_foot": (0, 0, 0),
}
FRAMES_PER_SECOND = 24

# What flies up at a blow: how far (forward, up) each piece is thrown, and for how long.
CHIPS = ("chip_1", "chip_2", "chip_3", "chip_4", "chip_5")
THROWS = ((-14, 58), (12, 84), (32, 88), (54, 66), (76, 34))
CHIP_TIME = 0.33
# The arm that works, from back to front.
WORKING = ("tool", "flame", "near_arm_line", "near_fore_line", "near_arm", "near_fore")


class Motion:
    """Keys by pose value, pictures by slot, and events. `chips` fly up at each event."""

    def __init__(self, duration, loop=True, show=None, events=(), chips=None, **values):
        self.duration = duration
        self.loop = loop
        self.show = show or {}
        self.events = events
        self.chips = chips
        unknown = set(values) - set(EASE)
        if unknown:
            raise ValueError(f"unknown pose values: {unknown}")
        self._curves = {name: self._curve(values.get(name), ease) for name, ease in EASE.items()}

    @staticmethod
    def _curve(keys, ease):
        """`keys` is a constant, a function of time, or (time, value) pairs."""
        if keys is None:
            return lambda t: ease
        if callable(keys):
            return keys
        if not isinstance(keys, list):
            return lambda t: keys
        if not isinstance(ease, tuple):
            return smooth(keys)
        parts = [smooth([(t, value[i]) for t, value in keys]) for i in range(len(ease))]
        return lambda t: tuple(part(t) for part in parts)

    def pose(self, t):
        return {name: curve(t) for name, curve in self._curves.items()}


class Figure:
    """`size` holds the lengths and joints of the figure; see the characters."""

    def __init__(self, size, is_front, faces_us=True):
        self.size = size
        self.faces_us = faces_us
        self.is_front = is_front

    def add_bones(self, skeleton):
        size = self.size
        skeleton.bone("ground")
        skeleton.bone("root", "ground")
        skeleton.bone("hips", "root", (0, size["hips"]))
        for side in ("far", "near"):
            x = size[f"{side}_hip"]
            skeleton.bone(f"{side}_leg", "hips", (x, 0))
            skeleton.bone(f"{side}_foot", "root", (x, size["ankle"]))
        skeleton.bone("body", "hips")
        skeleton.bone("load", "body", size["load"], scale=size.get("load_scale", 1))
        for index, (at, angle) in enumerate(size.get("tail", ())):
            skeleton.bone(f"tail_{index + 1}", f"tail_{index}" if index else "body", at, angle)
        skeleton.bone("head", "body", (0, size["neck"] - size["hips"]))
        skeleton.bone("tuft", "head", size["tuft"])
        for side in ("far", "near"):
            x, y = size[f"{side}_shoulder"]
            skeleton.bone(f"{side}_arm", "body", (x, y - size["hips"]))
            skeleton.bone(f"{side}_fore", f"{side}_arm", (0, -size["upper_arm"]))
        skeleton.bone("tool", "body")
        for chip in CHIPS:
            skeleton.bone(chip, "ground")

    def animate(self, skeleton, name, motion, pictures):
        """`pictures` holds the (slot, picture) pairs that this figure has."""
        count = max(round(motion.duration * FRAMES_PER_SECOND), 1)
        times = [motion.duration * i / count for i in range(count + 1)]
        channels = {}
        for t in times:
            for key, value in self._bones_at(motion.pose(t)).items():
                channels.setdefault(key, []).append((t, *value))
        self._add_trailing(channels, motion, times)
        slots = {}
        for slot, keys in motion.show.items():
            keys = [[t, picture] for t, picture in keys if not picture or (slot, picture) in pictures]
            if any(picture for _, picture in keys):
                slots[slot] = {"show": keys}
        if motion.chips:
            self._throw_chips(channels, slots, motion, times)
        order = [slot for slot in WORKING if self.faces_us and slot in {slot for slot, _ in pictures}] if "tool" in slots else ()
        skeleton.animation(name, motion.duration, self._tidy(channels), slots, motion.events, order)

    def _throw_chips(self, channels, slots, motion, times):
        """Pieces fly from where the blow lands, as if the ground pulled them back."""
        ahead, y = (-1, 34) if self.is_front else (1, 22)
        hits = [t for t, _ in motion.events]
        for index, (chip, (forward, up)) in enumerate(zip(CHIPS, THROWS)):
            moves, turns = [], []
            for t in times:
                flown = next((t - hit for hit in reversed(hits) if t >= hit), 0)
                flown = min(flown, CHIP_TIME) if flown else 0
                moves.append((t, -ahead * (54 + forward * flown / CHIP_TIME * 0.8), y + up * 3.4 * flown - 380 * flown * flown))
                turns.append((t, (index * 97 - 190) * flown / CHIP_TIME))
            channels[(chip, "move")], channels[(chip, "rotate")] = moves, turns
            shown = [[0, ""]]
            for hit in hits:
                shown += [[hit, motion.chips], [round(min(hit + CHIP_TIME, motion.duration - 0.01), 3), ""]]
            slots[chip] = {"show": shown}

    def _bones_at(self, pose):
        squash = pose["squash"]
        bones = {
            ("root", "move"): (0, pose["jump"]),
            ("root", "scale"): ((1 + squash * 0.7) * pose["turn"], 1 - squash),
            ("hips", "move"): (-pose["sway"], pose["dip"]),
            ("body", "rotate"): (pose["lean"],),
            ("body", "scale"): (1 - pose["puff"] * 0.5, 1 + pose["puff"]),
            # The head keeps a part of the body's lean, so that the eyes stay on the work.
            ("head", "rotate"): (pose["nod"] - pose["lean"] * 0.5,),
            ("load", "move"): (0, pose["load"]),
        }
        for side in ("far", "near"):
            bones.update(self._leg(side, pose[f"{side}_foot"], pose))
            bones.update(self._arm(side, *pose[f"{side}_arm"]))
        bones[("tool", "move")] = self._hand("near", *pose["near_arm"])
        bones[("tool", "rotate")] = (self._outward("near") * pose["tool"],)
        return bones

    def _outward(self, side):
        """-1 where forward or outward is to the right."""
        return -1 if self.is_front and side == "near" else 1

    def _leg(self, side, foot, pose):
        forward, up, turn = foot
        size = self.size
        outward = self._outward(side)
        x = -forward * outward + pose["sway"]
        y = size["ankle"] + up - size["hips"] - pose["dip"]
        return {
            (f"{side}_foot", "move"): (-forward * outward, up),
            (f"{side}_foot", "rotate"): (turn * outward,),
            (f"{side}_leg", "rotate"): (direction(x, y),),
            (f"{side}_leg", "scale"): (1, math.hypot(x, y) / (size["hips"] - size["ankle"])),
        }

    def _hand(self, side, angle, reach):
        """Where the hand is, seen from the middle of the hips."""
        x, y = self.size[f"{side}_shoulder"]
        distance = reach * self.size["reach"]
        turn = math.radians(angle)
        return (x - self._outward(side) * distance * math.sin(turn),
                y - self.size["hips"] - distance * math.cos(turn))

    def _arm(self, side, angle, reach):
        """The elbow bends backward, or outward when seen from the front. An arm that is too short stretches."""
        upper, fore = self.size["upper_arm"], self.size["fore_arm"]
        distance = reach * self.size["reach"]
        stretch = max(distance / (upper + fore), 1)
        distance = min(max(distance, abs(upper - fore) + 0.1), upper + fore)
        cosine = (upper**2 + distance**2 - fore**2) / (2 * upper * distance)
        bend = math.degrees(math.acos(max(min(cosine, 1), -1)))
        cosine = (upper**2 + fore**2 - distance**2) / (2 * upper * fore)
        elbow = 180 - math.degrees(math.acos(max(min(cosine, 1), -1)))
        outward = self._outward(side)
        elbow_side = -1 if self.is_front else 1
        return {
            (f"{side}_arm", "rotate"): (outward * (-angle + elbow_side * bend),),
            (f"{side}_arm", "scale"): (1, stretch),
            (f"{side}_fore", "rotate"): (-outward * elbow_side * elbow,),
        }

    def _add_trailing(self, channels, motion, times):
        """Hair and tail are dragged along by the head's and the hips' turns and starts."""
        step = 1 / 60

        def drag(value, strength):
            def push(t):
                before, now, after = (value(motion.pose(self._wrap(motion, t + d))) for d in (-step, 0, step))
                return -strength * (after - 2 * now + before) / step**2
            return push

        head = drag(lambda p: p["lean"] * 0.5 + p["nod"] - p["sway"] * 1.5 + p["jump"] * 0.7 + p["dip"], 0.8)
        tuft = trail(head, times, motion.loop, 16, 0.3)
        channels[("tuft", "rotate")] = [(t, max(min(a, 40), -40)) for t, a in zip(times, tuft)]
        hips = drag(lambda p: p["lean"] * 0.5 + p["sway"] * 1.5 + p["jump"] * 0.5 + p["dip"] * 1.5, 0.6)
        for index in range(len(self.size.get("tail", ()))):
            swing = trail(hips, times, motion.loop, 13 - 2.5 * index, 0.35)
            limit = 12 + 6 * index
            channels[(f"tail_{index + 1}", "rotate")] = [
                (t, limit * math.tanh(a / limit)) for t, a in zip(times, swing)]

    @staticmethod
    def _wrap(motion, t):
        return t % motion.duration if motion.loop else min(max(t, 0), motion.duration)

    @staticmethod
    def _tidy(channels):
        ease = {"move": 0, "rotate": 0, "scale": 1}
        tolerance = {"move": 0.1, "rotate": 0.4, "scale": 0.003}
        bones = {}
        for (bone, kind), keys in channels.items():
            keys = thin([tuple(round(v, 3) for v in key) for key in keys], tolerance[kind])
            if all(abs(v - ease[kind]) < 1e-6 for key in keys for v in key[1:]):
                continue
            if len(keys) == 2 and keys[0][1:] == keys[1][1:]:
                keys = keys[:1]
            digits = 3 if kind == "scale" else 1
            bones.setdefault(bone, {})[kind] = [[round(k[0], 3), *(round(v, digits) for v in k[1:])] for k in keys]
        return bones

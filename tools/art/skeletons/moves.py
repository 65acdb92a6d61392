"""What the figures do, as poses over time. Each move is made for one figure: seen from the front or from a side."""

import math

from figure import Motion


def _wave(duration, middle, swing, times=1, phase=0.0):
    """Swings `times` times a round; `phase` is a part of a swing that it comes earlier."""
    return lambda t: middle + swing * math.sin(2 * math.pi * (t / duration * times + phase))


def _face(eyes=None, brows=None, mouth=None, **more):
    shown = {"eyes": eyes, "brows": brows, "mouth": mouth, **more}
    return {slot: keys if isinstance(keys, list) else [(0, keys)] for slot, keys in shown.items() if keys is not None}


def _blink(*times):
    return [(0, "open")] + [key for t in times for key in ((t, "closed"), (t + 0.1, "open"))]


def idle(figure):
    """Breathes, looks to one side and to the other, and shifts its weight now and then."""
    duration = 6.4
    breath = _wave(duration, 0.03, 0.042, 4)
    arms = lambda t: (8 + 7 * math.sin(8 * math.pi * t / duration - 0.9), 0.95)
    side = [(0, 0), (0.5, 0), (0.9, 2.6), (3.0, 2.6), (3.5, -2.4), (5.6, -2.4), (6.1, 0), (duration, 0)]
    return Motion(duration, puff=breath, dip=_wave(duration, -0.8, 1.1, 4, 0.05), sway=side,
                  lean=[(t, v * 0.9) for t, v in side],
                  nod=[(0, 0), (1.2, 0), (1.5, 8), (2.5, 8), (2.8, 0), (3.9, 0), (4.2, -7), (5.2, -7), (5.5, 0), (duration, 0)],
                  near_arm=arms, far_arm=arms, show=_face(_blink(1.3, 2.6, 4.05, 5.9)))


def _step(figure, t, stride, lift):
    """One foot's way: half of the round on the ground, at one speed, and half through the air."""
    t %= 1
    if t < 0.5:
        return stride * (0.5 - 2 * t), 0, 0
    air = (t - 0.5) * 2
    ease = air * air * (3 - 2 * air)
    tip = -28 * math.sin(math.pi * min(air * 1.6, 1)) + 14 * math.sin(math.pi * max(air * 2 - 1, 0))
    return stride * (ease - 0.5), lift * math.sin(math.pi * air), tip


def _walk(figure, stride, lift, duration, **more):
    phase = lambda t: t / duration
    # Seen from the front the feet only rise and fall, while the body rolls over the standing one.
    if figure.is_front:
        near = lambda t: (0, _step(figure, phase(t), 1, lift)[1], 0)
        far = lambda t: (0, _step(figure, phase(t) + 0.5, 1, lift)[1], 0)
        values = {"sway": _wave(duration, 0, -2.4, 1, 0.0), "lean": _wave(duration, 0, 4, 1, 0.0),
                  "nod": _wave(duration, 0, -2, 1, -0.1)}
    else:
        near = lambda t: _step(figure, phase(t), stride, lift)
        far = lambda t: _step(figure, phase(t) + 0.5, stride, lift)
        values = {"lean": _wave(duration, 6, 2, 2, 0.1), "nod": _wave(duration, -1, 3, 2, -0.15)}
    bounce = lambda t: 2.2 * math.sin(4 * math.pi * phase(t) - 1.1)
    values.update({
        "near_foot": near, "far_foot": far, "dip": bounce,
        "squash": lambda t: -0.012 * bounce(t),
        "near_arm": lambda t: (-40 * math.sin(2 * math.pi * phase(t) + 1.35) * (0.35 if figure.is_front else 1)
                               + (22 if figure.is_front else 4), 0.9),
        "far_arm": lambda t: (40 * math.sin(2 * math.pi * phase(t) + 1.35) * (0.35 if figure.is_front else 1)
                              + (22 if figure.is_front else 4), 0.9),
    })
    values.update(more)
    return values


def walk(figure):
    size = figure.size
    duration = 2 * size["stride"] / 100
    return Motion(duration, show=_face(_blink()), **_walk(figure, size["stride"], size["lift"], duration))


def carry(figure):
    size = figure.size
    duration = 2 * size["stride"] / 100
    values = _walk(figure, size["stride"], size["lift"] * 0.8, duration)
    values["near_arm"] = lambda t: ((130 if figure.is_front else -142) + 4 * math.sin(4 * math.pi * t / duration), 1.3)
    values["load"] = lambda t: 1.6 * math.sin(4 * math.pi * t / duration - 2.2)
    if not figure.is_front:
        values["lean"] = _wave(duration, 13, 2, 2, 0.1)
    return Motion(duration, show=_face(_blink(), "fierce", "effort", load="sack"), **values)


def gather(figure):
    """Bends down and picks, first with one hand, then with the other."""
    d = 1.3
    bend = [(0, 30), (0.22, 36), (0.5, 27), (0.65, 30), (0.87, 36), (1.15, 27), (d, 30)]
    return Motion(d, lean=[(t, v * (0.25 if figure.is_front else 1)) for t, v in bend],
                  dip=[(0, -3), (0.22, -6), (0.5, -2), (0.65, -3), (0.87, -6), (1.15, -2), (d, -3)],
                  squash=[(0, 0.02), (0.25, 0.06), (0.5, -0.01), (0.65, 0.02), (0.9, 0.06), (1.15, -0.01), (d, 0.02)],
                  nod=[(0, -2), (0.22, 4), (0.5, -8), (0.65, -2), (0.87, 4), (1.15, -8), (d, -2)],
                  near_arm=[(0, (60, 0.8)), (0.22, (50, 1.7)), (0.32, (54, 1.6)), (0.5, (96, 0.6)), (0.8, (84, 0.6)),
                            (d, (60, 0.8))],
                  far_arm=[(0, (86, 0.6)), (0.15, (84, 0.6)), (0.65, (60, 0.8)), (0.87, (50, 1.7)), (0.97, (54, 1.6)),
                           (1.15, (96, 0.6)), (d, (86, 0.6))],
                  near_foot=(-3, 0, 0), far_foot=(3, 0, 0),
                  show=_face("open", None, [(0, "smile"), (0.3, "oh"), (0.55, "smile"), (0.95, "oh"), (1.2, "smile")],
                             tool=[(0, ""), (0.3, "berries"), (0.62, "")]),
                  events=[(0.28, "hit"), (0.93, "hit")], chips="leaf")


def _swing(figure, tool, chips, hit=0.56, d=1.0):
    """Lifts the tool far back, waits, and brings it down with the whole body."""
    side = 0.3 if figure.is_front else 1
    # Seen from behind, the head would hide a tool that leans back.
    back = -14 if figure.faces_us else 34
    return Motion(d,
                  lean=[(0, 4 * side), (0.32, -17 * side), (0.46, -19 * side), (hit, 25 * side), (hit + 0.07, 27 * side),
                        (hit + 0.17, 22 * side), (d, 4 * side)],
                  squash=[(0, 0), (0.32, -0.05), (0.46, -0.055), (hit, 0.1), (hit + 0.1, 0.03), (d, 0)],
                  dip=[(0, -1), (0.36, 1.5), (0.46, 1.5), (hit, -5), (hit + 0.15, -3), (d, -1)],
                  sway=[(0, 0), (0.4, -4 * side), (hit, 5 * side), (hit + 0.2, 4 * side), (d, 0)],
                  nod=[(0, 0), (0.36, 4), (hit, -12), (hit + 0.12, -2), (d, 0)],
                  near_arm=[(0, (72, 1.5)), (0.3, (116, 2)), (0.46, (122, 2.05)), (hit, (62, 1.6)),
                            (hit + 0.06, (58, 1.55)), (hit + 0.16, (66, 1.4)), (d, (72, 1.5))],
                  far_arm=[(0, (60, 1.1)), (0.3, (112, 1.5)), (0.46, (116, 1.5)), (hit, (54, 1.5)),
                           (hit + 0.16, (55, 1.3)), (d, (60, 1.1))],
                  tool=[(0, 20), (0.3, back), (0.46, back - 10), (hit, 78), (hit + 0.06, 76), (hit + 0.14, 70), (d, 20)],
                  near_foot=(-5, 0, 0), far_foot=(6, 0, 0),
                  show=_face([(0, "open"), (hit - 0.02, "closed"), (hit + 0.16, "open")], "fierce",
                             [(0, "smile"), (0.2, "oh"), (hit - 0.04, "effort"), (hit + 0.3, "smile")], tool=tool),
                  events=[(hit, "hit")], chips=chips)


def club(figure):
    return _swing(figure, "club", "stone")


def chop(figure):
    return _swing(figure, "axe", "wood")


def build(figure):
    """Two quick knocks and a look at the work."""
    d = 1.1
    side = 0.3 if figure.is_front else 1
    knocks = (0.22, 0.56)
    up, down = (104, 1.6), (68, 1.6)
    arm = [(0, up), (0.1, (110, 1.6)), (knocks[0], down), (0.28, (72, 1.4)), (0.42, (106, 1.6)), (0.46, (108, 1.6)),
           (knocks[1], down), (0.62, (74, 1.4)), (0.8, (84, 1.3)), (d, up)]
    return Motion(d, near_arm=arm, far_arm=(48, 1.0),
                  tool=[(0, 14), (0.1, 6), (knocks[0], 88), (0.28, 78), (0.42, 10), (0.46, 8), (knocks[1], 88),
                        (0.62, 76), (0.8, 50), (d, 14)],
                  lean=[(0, 8 * side), (0.1, 5 * side), (knocks[0], 16 * side), (0.42, 7 * side), (knocks[1], 17 * side),
                        (0.8, 13 * side), (d, 8 * side)],
                  squash=[(0, -0.02), (0.1, -0.03), (knocks[0], 0.05), (0.42, -0.02), (knocks[1], 0.055), (0.75, 0),
                          (d, -0.02)],
                  dip=[(0, -1), (knocks[0], -3), (0.42, -1), (knocks[1], -3), (0.8, -2), (d, -1)],
                  nod=[(0, 2), (knocks[0], -5), (0.42, 2), (knocks[1], -5), (0.75, 7), (0.95, 7), (d, 2)],
                  near_foot=(-4, 0, 0), far_foot=(5, 0, 0),
                  show=_face([(0, "open"), (knocks[0] - 0.02, "closed"), (0.32, "open"), (knocks[1] - 0.02, "closed"),
                              (0.68, "open")], None, "smile", tool="hammer"),
                  events=[(t, "hit") for t in knocks], chips="wood")


def torch(figure):
    """Holds the flame to it, pulls back from the heat, and again."""
    d = 1.0
    side = 0.3 if figure.is_front else 1
    return Motion(d, near_arm=[(0, (84, 1.35)), (0.22, (92, 1.2)), (0.45, (76, 1.6)), (0.66, (74, 1.5)), (d, (84, 1.35))],
                  far_arm=[(0, (-10, 0.9)), (0.45, (-34, 0.95)), (d, (-10, 0.9))],
                  tool=[(0, 36), (0.22, 26), (0.45, 60), (0.66, 52), (d, 36)],
                  lean=[(0, 0), (0.22, -7 * side), (0.45, 17 * side), (0.66, 14 * side), (d, 0)],
                  squash=[(0, 0), (0.22, 0.03), (0.45, -0.03), (d, 0)],
                  sway=[(0, 0), (0.22, -2 * side), (0.45, 4 * side), (0.66, 4 * side), (d, 0)],
                  nod=[(0, 0), (0.25, 4), (0.5, -9), (d, 0)], near_foot=(-5, 0, 0), far_foot=(6, 0, 0),
                  show=_face("open", "fierce", [(0, "smile"), (0.4, "oh"), (0.75, "smile")], tool="torch",
                             flame=[(t / 10, "low" if t % 2 else "high") for t in range(10)]),
                  events=[(0.47, "hit")])


def press(figure):
    """Jumps on it with both feet."""
    d = 0.95
    land = 0.56
    feet = [(0, (0, 0, 0)), (0.2, (0, 0, 0)), (0.4, (2, 5, 14)), (land, (0, 0, 0)), (d, (0, 0, 0))]
    return Motion(d, jump=[(0, 0), (0.2, 0), (0.4, 20), (land, 0), (d, 0)],
                  squash=[(0, 0), (0.17, 0.12), (0.28, -0.09), (0.42, -0.02), (land, -0.04), (land + 0.07, 0.17),
                          (land + 0.2, -0.03), (d, 0)],
                  dip=[(0, 0), (0.17, -4), (0.28, 1), (land, 0), (land + 0.07, -5), (land + 0.2, 0), (d, 0)],
                  near_arm=[(0, (10, 0.95)), (0.17, (-40, 1)), (0.38, (134, 1.5)), (land, (106, 1.4)),
                            (land + 0.1, (30, 1)), (d, (10, 0.95))],
                  far_arm=[(0, (10, 0.95)), (0.17, (-40, 1)), (0.38, (134, 1.5)), (land, (106, 1.4)),
                           (land + 0.1, (30, 1)), (d, (10, 0.95))],
                  near_foot=feet, far_foot=feet, nod=[(0, 0), (0.17, 6), (0.4, -6), (land + 0.07, 8), (d, 0)],
                  show=_face("open", "fierce", [(0, "smile"), (0.2, "laugh"), (land, "effort"), (0.8, "smile")]),
                  events=[(land, "hit")])


def hello(figure):
    """Waves with one arm, body and head joining in."""
    d = 1.9
    wave = [(0, (6, 0.95)), (0.14, (-14, 0.9)), (0.42, (138, 1.75))]
    for i in range(4):
        wave.append((0.6 + 0.2 * i, (104 if i % 2 == 0 else 138, 1.75)))
    wave += [(1.5, (120, 1.2)), (1.75, (2, 1)), (d, (6, 0.95))]
    rest = [(0, (6, 0.95)), (0.42, (34, 0.9)), (1.4, (30, 0.9)), (d, (6, 0.95))]
    # Seen from a side, the near hand would wave behind the head.
    near, far = (wave, rest) if figure.is_front else (rest, wave)
    return Motion(d, loop=False, near_arm=near, far_arm=far,
                  squash=[(0, 0), (0.14, 0.07), (0.34, -0.07), (0.5, 0.03), (0.62, 0), (1.6, 0), (1.78, 0.03), (d, 0)],
                  dip=[(0, 0), (0.14, -3), (0.34, 1.5), (0.55, 0), (d, 0)],
                  lean=[(0, 0), (0.14, -3), (0.45, 5), (0.8, 3), (1.1, 6), (1.5, 3), (d, 0)],
                  nod=[(0, 0), (0.5, 5), (0.8, 1), (1.1, 7), (1.45, 2), (d, 0)],
                  show=_face([(0, "open"), (0.4, "happy"), (1.6, "open")], None, [(0, "smile"), (0.3, "laugh"), (1.65, "smile")]))


def cheer(figure):
    """Two hops with both arms up."""
    d = 1.5
    hops = (0.18, 0.72)
    arms, jump, squash, feet = [(0, (6, 0.95))], [(0, 0)], [(0, 0)], [(0, (0, 0, 0))]
    for start in hops:
        arms += [(start, (20 if start == hops[0] else 96, 0.9)), (start + 0.2, (138, 1.5)), (start + 0.36, (116, 1.4))]
        jump += [(start, 0), (start + 0.2, 15), (start + 0.4, 0)]
        squash += [(start - 0.03, 0.1), (start + 0.1, -0.08), (start + 0.22, -0.01), (start + 0.38, -0.04),
                   (start + 0.46, 0.1)]
        feet += [(start + 0.02, (0, 0, 0)), (start + 0.2, (2, 2, 16)), (start + 0.4, (0, 0, 0))]
    squash += [(1.34, -0.02), (d, 0)]
    return Motion(d, loop=False, near_arm=arms + [(1.2, (70, 1.1)), (d, (6, 0.95))],
                  far_arm=arms + [(1.2, (70, 1.1)), (d, (6, 0.95))], jump=jump + [(d, 0)], squash=squash,
                  near_foot=feet + [(d, (0, 0, 0))], far_foot=feet + [(d, (0, 0, 0))],
                  nod=[(0, 0), (0.4, -5), (0.65, 5), (0.92, 5), (1.2, -3), (d, 0)],
                  show=_face([(0, "open"), (0.2, "happy"), (1.3, "open")], None, [(0, "smile"), (0.15, "laugh"), (1.35, "smile")]))


def dance(figure):
    """Swings the hips from side to side, one arm up, the other down."""
    d = 1.2
    beat = d / 2
    up, down = (134, 1.5), (42, 0.95)
    near = [(0, up), (0.16, (122, 1.45)), (beat - 0.12, (130, 1.5)), (beat, (95, 1.1)), (beat + 0.14, down),
            (d - 0.12, (34, 0.9)), (d - 0.04, (90, 1.1)), (d, up)]
    shift = lambda t: (t + beat) % d
    far = Motion(d, near_arm=near)
    foot = lambda t: (0, 5 * max(0, math.sin(2 * math.pi * t / d)) ** 2, 0)
    return Motion(d, near_arm=near, far_arm=lambda t: far.pose(shift(t))["near_arm"],
                  sway=_wave(d, 0, 5, 1, 0.0), lean=_wave(d, 0, -9, 1, -0.04), nod=_wave(d, 0, 11, 1, -0.1),
                  dip=_wave(d, -1.5, 2, 2, 0.2), squash=_wave(d, 0.01, 0.045, 2, -0.32),
                  near_foot=foot, far_foot=lambda t: foot(t + beat),
                  show=_face([(0, "happy"), (beat, "open"), (beat + 0.02, "happy")], None, "laugh"))


def twirl(figure):
    """Two stamps, then a jump with a full turn."""
    d = 1.8
    feet = lambda start: [(0, (0, 0, 0)), (start, (0, 0, 0)), (start + 0.14, (3, 9, 10)), (start + 0.28, (0, 0, 0)),
                          (0.98, (0, 0, 0)), (1.2, (-2, 3, 12)), (1.42, (0, 0, 0)), (d, (0, 0, 0))]
    arms = [(0, (70, 1.0)), (0.28, (96, 0.7)), (0.42, (70, 1.0)), (0.72, (96, 0.7)), (0.95, (20, 0.9)),
            (1.16, (134, 1.5)), (1.42, (108, 1.35)), (1.55, (60, 1)), (d, (70, 1.0))]

    def turn(t):
        width = math.cos(2 * math.pi * min(max((t - 1.02) / 0.38, 0), 1))
        return math.copysign(max(abs(width), 0.6), width)

    return Motion(d, near_arm=arms, far_arm=arms, near_foot=feet(0.02), far_foot=feet(0.46),
                  jump=[(0, 0), (0.98, 0), (1.2, 22), (1.42, 0), (d, 0)], turn=turn,
                  squash=[(0, 0), (0.16, -0.04), (0.3, 0.06), (0.46, 0), (0.6, -0.04), (0.74, 0.06), (0.95, 0.12),
                          (1.06, -0.08), (1.2, 0), (1.38, -0.05), (1.49, 0.14), (1.64, -0.03), (d, 0)],
                  sway=[(0, 0), (0.16, 4), (0.4, 0), (0.6, -4), (0.85, 0), (d, 0)],
                  lean=[(0, 0), (0.16, 8), (0.4, 0), (0.6, -8), (0.85, 0), (d, 0)],
                  nod=[(0, 0), (0.2, -9), (0.42, 0), (0.64, 9), (0.86, 0), (d, 0)],
                  show=_face([(0, "open"), (0.9, "happy"), (1.6, "open")], None, [(0, "smile"), (0.9, "laugh"), (1.7, "smile")]))


def sad(figure):
    """Hangs its head and sobs."""
    d = 2.4
    side = 0 if figure.is_front else 1
    return Motion(d, lean=[(0, 10 * side), (1.2, 12 * side), (d, 10 * side)],
                  nod=[(0, 7), (0.5, 10), (1.2, 5), (1.9, 8), (d, 7)],
                  puff=[(0, -0.05), (0.3, -0.01), (0.42, -0.035), (0.55, -0.005), (0.7, -0.035), (0.85, 0), (1.5, -0.06),
                        (d, -0.05)],
                  dip=[(0, -3), (0.3, -1.5), (0.42, -2.6), (0.55, -1.4), (0.7, -2.6), (0.85, -1.2), (1.5, -3.4), (d, -3)],
                  near_arm=[(0, (4, 1.19)), (0.85, (11, 1.17)), (1.6, (2, 1.2)), (d, (4, 1.19))],
                  far_arm=[(0, (4, 1.19)), (0.85, (11, 1.17)), (1.6, (2, 1.2)), (d, (4, 1.19))],
                  show=_face([(0, "sad"), (1.6, "closed"), (1.85, "sad")], "worried", "sad"))


def bash(figure):
    """Butts with its head."""
    d, hit = 1.0, 0.54
    side = 0.35 if figure.is_front else 1
    arms = [(0, (20, 0.9)), (0.34, (-30, 0.9)), (hit, (60, 1)), (d, (20, 0.9))]
    return Motion(d, lean=[(0, 2 * side), (0.3, -14 * side), (0.44, -16 * side), (hit, 30 * side), (hit + 0.07, 26 * side),
                           (hit + 0.2, 18 * side), (d, 2 * side)],
                  sway=[(0, 0), (0.38, -8 * side), (0.44, -8 * side), (hit, 9 * side), (hit + 0.2, 5 * side), (d, 0)],
                  nod=[(0, 0), (0.36, 18), (hit, 12), (hit + 0.08, -14), (hit + 0.22, 4), (d, 0)],
                  squash=[(0, 0), (0.36, 0.05), (hit, -0.05), (hit + 0.07, 0.08), (d, 0)],
                  dip=[(0, 0), (0.38, -2), (hit, -4), (d, 0)], near_arm=arms, far_arm=arms,
                  near_foot=[(0, (-4, 0, 0)), (0.4, (-4, 0, 0)), (0.5, (-4, 3, -12)), (0.66, (-4, 0, 0)), (d, (-4, 0, 0))],
                  far_foot=(5, 0, 0),
                  show=_face([(0, "open"), (hit - 0.03, "closed"), (hit + 0.2, "open")], "fierce",
                             [(0, "smile"), (0.2, "effort"), (hit + 0.3, "smile")]),
                  events=[(hit, "hit")], chips="stone")


def bite(figure):
    """Bends down, snaps twice, and chews."""
    d = 1.5
    side = 0.4 if figure.is_front else 1
    arms = [(0, (25, 0.9)), (0.3, (-12, 0.95)), (0.75, (-8, 0.95)), (1.05, (40, 0.8)), (d, (25, 0.9))]
    return Motion(d, lean=[(0, 8 * side), (0.12, 2 * side), (0.32, 34 * side), (0.48, 27 * side), (0.62, 35 * side),
                           (0.76, 30 * side), (1.0, 2 * side), (d, 8 * side)],
                  nod=[(0, 0), (0.12, -8), (0.32, 10), (0.48, -2), (0.62, 12), (0.76, 4), (0.95, -8), (1.1, 4), (1.2, -3),
                       (1.3, 4), (d, 0)],
                  squash=[(0, 0), (0.12, -0.03), (0.32, 0.06), (0.48, 0.02), (0.62, 0.06), (1.0, -0.03), (d, 0)],
                  dip=[(0, 0), (0.32, -6), (0.48, -4), (0.62, -6), (1.0, 0), (d, 0)], near_arm=arms, far_arm=arms,
                  near_foot=(-4, 0, 0), far_foot=(4, 0, 0),
                  show=_face([(0, "open"), (1.0, "happy"), (1.4, "open")], None,
                             [(0, "smile"), (0.14, "laugh"), (0.33, "effort"), (0.42, "laugh"), (0.63, "effort"),
                              (1.05, "oh"), (1.15, "smile"), (1.22, "oh"), (1.32, "smile")]),
                  events=[(0.33, "hit"), (0.63, "hit")])

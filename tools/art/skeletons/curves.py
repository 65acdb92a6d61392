"""Values over time: smooth curves through a few keys, things that trail behind, and fewer keys again."""

import bisect
import math


def smooth(keys):
    """A function of time that runs through all (time, number) keys and never swings beyond them."""
    times = [t for t, _ in keys]
    values = [v for _, v in keys]
    if len(keys) == 1:
        return lambda t: values[0]
    slopes = _slopes(times, values)

    def value(t):
        t = min(max(t, times[0]), times[-1])
        i = min(max(bisect.bisect_right(times, t) - 1, 0), len(times) - 2)
        length = times[i + 1] - times[i]
        p = (t - times[i]) / length
        return (values[i] * (2 * p**3 - 3 * p**2 + 1) + values[i + 1] * (3 * p**2 - 2 * p**3)
                + length * (slopes[i] * (p**3 - 2 * p**2 + p) + slopes[i + 1] * (p**3 - p**2)))

    return value


def _slopes(times, values):
    steps = [(values[i + 1] - values[i]) / (times[i + 1] - times[i]) for i in range(len(times) - 1)]
    lengths = [times[i + 1] - times[i] for i in range(len(times) - 1)]
    slopes = [0.0] * len(times)
    is_cycle = values[0] == values[-1]
    for i in range(len(times)):
        is_end = i in (0, len(times) - 1)
        if is_end and not is_cycle:
            continue
        before, after = (len(steps) - 1, 0) if is_end else (i - 1, i)
        a, b, la, lb = steps[before], steps[after], lengths[before], lengths[after]
        if a * b > 0:
            slopes[i] = 3 * (la + lb) / ((2 * lb + la) / a + (lb + 2 * la) / b)
    return slopes


def trail(push, times, loop, swiftness, damping):
    """An angle that hangs behind what pushes it, as hair and tails do. `push` is a function of time."""
    step = 1 / 240
    angle = speed = 0.0
    duration = times[-1]
    rounds = 4 if loop else 1
    result = []
    for number in range(rounds):
        result = []
        waiting = list(times)
        for i in range(round(duration / step) + 1):
            t = i * step
            while waiting and t >= waiting[0] - step / 2:
                result.append(angle)
                waiting.pop(0)
            force = push(t) - swiftness**2 * angle - 2 * damping * swiftness * speed
            speed += force * step
            angle += speed * step
        result += [angle] * len(waiting)
    if loop:
        result[-1] = result[0]
    return result


def thin(keys, tolerance):
    """Leaves out the keys that lie on the way between others. A key is (time, value, ...)."""
    if len(keys) < 3:
        return keys
    first, last = keys[0], keys[-1]

    def distance(key):
        part = (key[0] - first[0]) / (last[0] - first[0])
        return max(abs(k - (a + (b - a) * part)) for k, a, b in zip(key[1:], first[1:], last[1:]))

    farthest = max(range(1, len(keys) - 1), key=lambda i: distance(keys[i]))
    if distance(keys[farthest]) <= tolerance:
        return [first, last]
    return thin(keys[:farthest + 1], tolerance)[:-1] + thin(keys[farthest:], tolerance)


def direction(dx, dy):
    """Degrees that turn "straight down" towards (dx, dy)."""
    return math.degrees(math.atan2(dx, -dy))

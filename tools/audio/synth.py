"""The materials that effects are made of: wood, bone, stone, ice, skin, reeds, water, air and a clan's voices."""

import math
import random

RATE = 44100
LETTERS = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}


def hertz(name):
    return 440 * 2 ** ((LETTERS[name[0]] + 12 * int(name[-1]) - 57) / 12)


class Sound:
    """A stretch of sound on which others are laid."""

    def __init__(self, seconds):
        self.samples = [0.0] * round(seconds * RATE)

    def add(self, at, samples, gain=1.0):
        start = round(at * RATE)
        if start + len(samples) > len(self.samples):
            self.samples += [0.0] * (start + len(samples) - len(self.samples))
        for index, value in enumerate(samples, start):
            self.samples[index] += value * gain
        return self


def _ring(pitch, seconds, strength):
    """A sine that dies away to a thousandth in `seconds`, as a two-step recursion."""
    shrink = 0.001 ** (1 / (seconds * RATE))
    angle = 2 * math.pi * pitch / RATE
    first, second = 2 * shrink * math.cos(angle), -shrink * shrink
    before, now = 0.0, strength * math.sin(angle)
    for _ in range(round(seconds * RATE)):
        yield now
        before, now = now, first * now + second * before


def _struck(pitch, modes, seconds, softness):
    """A body that rings in several `modes`: (ratio to the pitch, strength, share of the time)."""
    result = [0.0] * round(seconds * RATE)
    for ratio, strength, share in modes:
        if pitch * ratio < 12000:
            for index, value in enumerate(_ring(pitch * ratio, seconds * share, strength)):
                result[index] += value
    rise = max(1, round(softness * RATE))
    for index in range(min(rise, len(result))):
        result[index] *= index / rise
    return result


def wood(pitch, seconds=0.16):
    return _struck(pitch, ((1, 1, 1), (2.58, 0.45, 0.5), (4.6, 0.2, 0.25), (0.5, 0.3, 0.6)), seconds, 0.0008)


def bone(pitch, seconds=0.12):
    return _struck(pitch, ((1, 0.8, 1), (1.47, 0.6, 0.8), (3.1, 0.4, 0.5), (5.3, 0.15, 0.3)), seconds, 0.0005)


def stone(pitch, seconds=0.09):
    return _struck(pitch, ((1, 0.7, 1), (1.83, 0.6, 0.9), (2.41, 0.5, 0.7), (0.37, 0.8, 0.9)), seconds, 0.0004)


def ice(pitch, seconds=0.12):
    return _struck(pitch, ((1, 0.9, 1), (2.76, 0.6, 0.6), (4.1, 0.3, 0.4), (0.31, 0.4, 0.5)), seconds, 0.0003)


def marimba(pitch, seconds=0.9):
    return _struck(pitch, ((1, 1, 1), (3.93, 0.22, 0.3), (9.2, 0.06, 0.12)), seconds, 0.0015)


def kalimba(pitch, seconds=1.3):
    return _struck(pitch, ((1, 1, 1), (2.01, 0.16, 0.6), (5.4, 0.12, 0.18), (0.5, 0.1, 0.2)), seconds, 0.001)


def drum(pitch, seconds=0.45, drop=0.5):
    """A skin: the tone sinks as it dies away, and the hand is heard on it."""
    result = []
    phase = 0.0
    for index in range(round(seconds * RATE)):
        time = index / RATE
        phase += 2 * math.pi * pitch * (1 + drop * math.exp(-time * 38)) / RATE
        fade = math.exp(-6.9 * time / seconds) * min(1, time / 0.0015)
        result.append(fade * (math.sin(phase) + 0.3 * math.sin(1.59 * phase) * math.exp(-time * 25)))
    hand = air(0.03, (900, 500), 1.2, rise=0.04)
    for index, value in enumerate(hand):
        result[index] += 0.5 * value
    return result


def air(seconds, pitches, width=1.0, rise=0.3, seed=1):
    """Noise around a pitch that wanders through `pitches`; loudest at the share `rise` of its time."""
    chance = random.Random(seed)
    low = band = 0.0
    count = round(seconds * RATE)
    result = []
    for index in range(count):
        place = index / count
        tune = 2 * math.sin(math.pi * min(_along(pitches, place), 7000) / RATE)
        low += tune * band
        band += tune * (chance.uniform(-1, 1) - low - width * band)
        swell = place / rise if place < rise else (1 - place) / (1 - rise)
        result.append(band * swell * swell * (3 - 2 * swell))
    return result


def flute(pitches, seconds, tremble=0.004, breath=0.06, seed=1):
    """A reed that slides through `pitches`."""
    count = round(seconds * RATE)
    noise = air(seconds, [pitch * 1.5 for pitch in pitches], 0.8, 0.1, seed)
    phase = 0.0
    result = []
    for index in range(count):
        time = index / RATE
        shake = 1 + tremble * math.sin(2 * math.pi * 5.6 * time) * min(1, time / 0.25)
        phase += 2 * math.pi * _along(pitches, index / count) * shake / RATE
        swell = min(1, time / 0.035, (seconds - time) / 0.07)
        tone = math.sin(phase) + 0.12 * math.sin(2 * phase) + 0.1 * math.sin(3 * phase)
        result.append(swell * tone + breath * noise[index])
    return result


def drop(pitch, seconds=0.12, rise=1.9):
    """A bubble: the tone climbs as it closes."""
    phase = 0.0
    result = []
    for index in range(round(seconds * RATE)):
        place = index / RATE / seconds
        phase += 2 * math.pi * pitch * rise**place / RATE
        result.append(math.sin(phase) * min(1, place / 0.04) * (1 - place) ** 2)
    return result


def crumbs(seconds, grains, pitches, body=stone, seed=1):
    """Many small knocks, thinning out: pebbles, bones in a bag, splinters."""
    chance = random.Random(seed)
    sound = Sound(seconds)
    for _ in range(grains):
        place = chance.random() ** 1.6
        pitch = chance.uniform(*pitches)
        sound.add(place * seconds, body(pitch, chance.uniform(0.03, 0.07)), chance.uniform(0.2, 1) * (1 - 0.7 * place))
    return sound.samples


def glitter(seconds, grains=14, seed=1, pitches=(2600, 6200)):
    """Light on gold: small high bells that climb and thin out."""
    chance = random.Random(seed)
    low, high = pitches
    sound = Sound(seconds)
    for index in range(grains):
        place = index / grains
        pitch = low * (high / low) ** min(1, place + chance.uniform(-0.1, 0.15))
        sound.add(seconds * 0.75 * place, kalimba(pitch, 0.3), (1 - 0.6 * place) * chance.uniform(0.5, 1))
    return sound.samples


VOWELS = {"u": (330, 800, 2300), "o": (480, 880, 2400), "a": (740, 1250, 2500), "e": (480, 1750, 2500)}


def voice(vowels, pitches, seconds, rough=0.02, seed=1):
    """A word of few vowels, out of a broad chest."""
    chance = random.Random(seed)
    count = round(seconds * RATE)
    tracks = list(zip(*(VOWELS[vowel] for vowel in vowels)))
    states = [[0.0, 0.0] for _ in tracks]
    phase = level = 0.0
    result = []
    for index in range(count):
        place = index / count
        phase += _along(pitches, place) * (1 + chance.uniform(-rough, rough) * 8) / RATE
        phase -= int(phase)
        # The vocal folds open slowly and close fast.
        last = level
        level += 0.35 * ((phase / 0.7 if phase < 0.7 else (1 - phase) / 0.3) - level)
        source = 12 * (level - last) + 0.02 * chance.uniform(-1, 1)
        value = 0.0
        for state, track, strength in zip(states, tracks, (1, 0.6, 0.25)):
            tune = 2 * math.sin(math.pi * _along(track, place) / RATE)
            state[0] += tune * state[1]
            state[1] += tune * (source - state[0] - 0.16 * state[1])
            value += strength * state[1]
        result.append(value * min(1, place / 0.08, (1 - place) / 0.3))
    top = max(map(abs, result))
    return [value / top for value in result]


def _along(values, place):
    if len(values) == 1:
        return values[0]
    spot = min(place, 0.999999) * (len(values) - 1)
    index = int(spot)
    return values[index] + (values[index + 1] - values[index]) * (spot - index)

"""Measures sound as an ear does: ITU-R BS.1770 weighting and gating, with sox as the filter."""

import array
import math
import operator
import subprocess

RATE = 44100


def _weighting():
    """The two filters of the standard as sox `biquad` effects, computed for 44.1 kHz."""
    gain, quality, corner = 3.999843853973347, 0.7071752369554196, 1681.974450955533
    k = math.tan(math.pi * corner / RATE)
    high = 10 ** (gain / 20)
    band = high**0.4996667741545416
    shelf = (high + band * k / quality + k * k, 2 * (k * k - high), high - band * k / quality + k * k,
             1 + k / quality + k * k, 2 * (k * k - 1), 1 - k / quality + k * k)
    quality, corner = 0.5003270373238773, 38.13547087602444
    k = math.tan(math.pi * corner / RATE)
    scale = 1 + k / quality + k * k
    rumble = (scale, -2 * scale, scale, scale, 2 * (k * k - 1), 1 - k / quality + k * k)
    return [word for filter in (shelf, rumble) for word in ("biquad", *(f"{value:.15f}" for value in filter))]


WEIGHTING = _weighting()


def samples(path, *effects):
    """The samples of a file, interleaved, from -1 to 1."""
    raw = subprocess.run(
        ["sox", "-V1", "-D", str(path), "-t", "raw", "-e", "floating-point", "-b", "32", "-L", "-", *effects],
        check=True, capture_output=True).stdout
    return array.array("f", raw)


def _powers(path, channels, window, step):
    weighted = samples(path, "gain", "-12", *WEIGHTING)
    size = round(RATE * step) * channels
    sums = []
    for start in range(0, len(weighted), size):
        block = weighted[start:start + size]
        sums.append(sum(map(operator.mul, block, block)))
    count = round(window / step)
    frames = round(RATE * window)
    last = max(1, len(sums) - count + 1)
    return [sum(sums[at:at + count]) / frames * 10**1.2 for at in range(last)]


def _decibel(power):
    return -0.691 + 10 * math.log10(power) if power > 1e-12 else -120.0


def integrated(path, channels):
    """Loudness of a whole piece in LUFS."""
    powers = [power for power in _powers(path, channels, 0.4, 0.1) if _decibel(power) > -70]
    if not powers:
        return -120.0
    gate = _decibel(sum(powers) / len(powers)) - 10
    loud = [power for power in powers if _decibel(power) > gate]
    return _decibel(sum(loud) / len(loud))


def loudest(path):
    """Loudness of the loudest fifth of a second of a mono sound: what a short effect is heard as."""
    return _decibel(max(_powers(path, 1, 0.2, 0.02)))


def peak(path):
    """The highest peak in decibels, between the samples too."""
    return 20 * math.log10(max(max(data := samples(path, "gain", "-6", "rate", "176400")), -min(data), 1e-6)) + 6.0206

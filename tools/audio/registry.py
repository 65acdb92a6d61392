"""How effects are named and how loud each kind of them is."""

from synth import Sound, hertz

# How loud an effect is, in LUFS at its loudest: what is heard all the time stays below what is rare.
STEADY, TOUCH, WORK, EVENT, REWARD = -31, -25, -24, -21, -19

EFFECTS = {}


def effect(name, loudness, room=18):
    """Registers a sound; `room` is how much of the valley answers, in percent."""

    def register(make):
        EFFECTS[name] = (make, loudness, room)
        return make

    return register


def run(names, body, step, gain=1.0, growth=1.0, seconds=None):
    """Notes one after another."""
    sound = Sound(0)
    for index, name in enumerate(names.split()):
        sound.add(index * step, body(hertz(name), *([seconds] if seconds else [])), gain * growth**index)
    return sound.samples

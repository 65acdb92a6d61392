"""Objects of the map that have a sound of their own."""

from registry import EVENT, STEADY, WORK, effect, run
from synth import Sound, air, bone, crumbs, drop, drum, flute, glitter, hertz, kalimba, marimba, stone, voice, wood


# For any object


@effect("Objects/Finished", EVENT - 1, 22)
def finished():
    return Sound(0.9).add(0, wood(340, 0.14), 0.5).add(0.05, run("d5 g5", marimba, 0.1)).add(0.15, drum(130, 0.3), 0.6).add(0.17, glitter(0.35, 6, 8), 0.2)


@effect("Objects/Ready", EVENT - 4, 20)
def ready():
    """Something has grown back."""
    return Sound(0.6).add(0, drop(300, 0.13, 2.4), 0.6).add(0.09, run("d6 a6", kalimba, 0.07, seconds=0.4), 0.8)


@effect("Objects/Warning", STEADY + 4, 0)
def warning():
    """To be repeated while something is about to give way: two rattles a second, none like the other."""
    sound = Sound(1.0)
    for at, pitch, gain in ((0.003, 740, 1), (0.125, 660, 0.6), (0.503, 780, 0.9), (0.625, 620, 0.7)):
        sound.add(at, bone(pitch, 0.11), gain)
    return sound.add(0.003, drum(120, 0.16), 0.5).add(0.503, drum(110, 0.16), 0.5)


@effect("Objects/Working", STEADY, 0)
def working():
    """A workshop, to be repeated: a saw of bone goes to and fro."""
    sound = Sound(1.2)
    for at, pitches, seed in ((0.02, (700, 1400), 1), (0.32, (1300, 650), 2), (0.62, (720, 1450), 3), (0.92, (1250, 600), 4)):
        sound.add(at, air(0.24, pitches, 0.35, 0.5, seed), 0.9)
    return sound.add(0.02, wood(240, 0.1), 0.25).add(0.62, wood(260, 0.1), 0.25)


@effect("Objects/PortalIn", EVENT - 2, 34)
def portal_in():
    return Sound(0.9).add(0, flute((hertz("d4"), hertz("a4"), hertz("d5"), hertz("a5")), 0.5, 0.02), 0.5).add(0, air(0.6, (300, 1900), 0.4, 0.7), 0.7)


@effect("Objects/PortalOut", EVENT - 2, 34)
def portal_out():
    sound = Sound(0.9).add(0, flute((hertz("a5"), hertz("d5"), hertz("a4"), hertz("d4")), 0.45, 0.02), 0.5)
    return sound.add(0, air(0.55, (1900, 300), 0.4, 0.2), 0.7).add(0.36, drop(300, 0.12), 0.7)


# For one object only


@effect("Objects/Geyser", EVENT - 1, 26)
def geyser():
    """It gurgles, and out comes the cloud."""
    sound = Sound(1.0)
    for at, pitch in ((0, 420), (0.07, 520), (0.13, 640), (0.18, 800)):
        sound.add(at, drop(pitch, 0.09, 1.8), 0.7)
    return sound.add(0.2, air(0.75, (700, 3200, 2200), 0.7, 0.15, 2), 1.2).add(0.2, drum(120, 0.3, 0.8), 0.5)


@effect("Objects/Totem", EVENT, 30)
def totem():
    """The old one opens its eyes: a breath through wood, then its two notes."""
    sound = Sound(1.0).add(0, drum(98, 0.5)).add(0, wood(587, 0.15), 0.6)
    sound.add(0.06, voice("uoa", (73.4, 146.8, 146.8), 0.6, 0.03, 21), 0.5)
    return sound.add(0.12, run("d4 a4 d5 a5", marimba, 0.09, growth=1.08), 0.8)


for number, note in enumerate("d5 g5 a5".split(), 1):

    @effect(f"Objects/Rune{number}", EVENT - 1, 26)
    def rune(note=note):
        return Sound(0.7).add(0, stone(1300, 0.05), 0.5).add(0.002, kalimba(hertz(note), 0.8)).add(0.002, marimba(hertz(note) / 2, 0.5), 0.5)


@effect("Objects/RunesWrong", EVENT - 1, 14)
def runes_wrong():
    """The stones fall back, one after the other."""
    sound = Sound(0.6)
    for at, pitch in ((0, 1400), (0.09, 1120), (0.18, 900), (0.27, 700)):
        sound.add(at, stone(pitch, 0.09)).add(at, drum(pitch / 7, 0.1), 0.4)
    return sound


@effect("Objects/Trader", EVENT - 2, 18)
def trader():
    """Shells are counted into a bowl, and hands are shaken on it."""
    sound = Sound(0.6).add(0, crumbs(0.2, 8, (1500, 2600), bone, 8), 0.7).add(0.02, bone(1200, 0.06), 0.6)
    return sound.add(0.2, wood(523, 0.1)).add(0.22, run("g5 d6", marimba, 0.07, seconds=0.35), 0.7)


@effect("Objects/MoleUp", WORK, 8)
def mole_up():
    sound = Sound(0.35).add(0, drop(500, 0.13, 2.6)).add(0, crumbs(0.2, 10, (900, 1900), stone, 12), 0.3)
    return sound.add(0.12, voice("ea", (420, 560), 0.1, seed=22), 0.5)


@effect("Objects/MoleDown", WORK, 8)
def mole_down():
    sound = Sound(0.35).add(0, voice("ae", (620, 380), 0.12, seed=23), 0.6)
    return sound.add(0.08, drop(1250, 0.14, 0.4)).add(0.1, crumbs(0.2, 12, (800, 1700), stone, 13), 0.35)


@effect("Objects/MeteorFalls", EVENT - 3, 12)
def meteor_falls():
    """As long as the fall; the impact has a sound of its own."""
    sound = Sound(1.5).add(0, air(1.5, (4200, 2600, 1300, 500), 0.35, 0.93, 3), 1.2)
    return sound.add(0, flute((2350, 1760, 1174, 587), 1.5, 0.01, 0.3, 3), 0.25)


@effect("Objects/MeteorLands", EVENT + 1, 22)
def meteor_lands():
    """Two heavy blows into soft ground, and the glowing thing sizzles on."""
    sound = Sound(1.2).add(0, drum(75, 0.7, 1.6), 1.2).add(0, drum(320, 0.25, 1.4), 0.9).add(0, air(0.12, (900, 400), 0.9, 0.03, 4), 1.2)
    sound.add(0.26, drum(95, 0.35, 0.8), 0.8).add(0.26, drum(380, 0.16, 0.8), 0.5)
    return sound.add(0.12, air(1.0, (5600, 5000, 4200), 0.5, 0.08, 14), 0.5)


@effect("Objects/Storage", WORK, 10)
def storage():
    """A hand in a basket: it creaks, and something comes out."""
    sound = Sound(0.35)
    for index in range(5):
        sound.add(0.018 * index, wood(720 + 70 * index, 0.035), 0.45)
    return sound.add(0.1, air(0.12, (1800, 3000), 0.8, 0.2, 5), 0.5).add(0.13, wood(494, 0.12))

"""Every effect of the game, put together from the materials of synth.py.

All tones belong to C major pentatonic, the scale that the music lives on, so that no tap ever sounds wrong over it.
"""

from synth import Sound, air, bone, crumbs, drop, drum, flute, hertz, kalimba, marimba, stone, voice, wood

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


# Touching


@effect("Other/ButtonClick", TOUCH, 8)
def button_click():
    return Sound(0.2).add(0, wood(430, 0.12)).add(0.002, drum(150, 0.1), 0.5)


@effect("Other/BonusClick", TOUCH + 1)
def bonus_click():
    return Sound(0.4).add(0, wood(520, 0.1), 0.7).add(0.02, run("g4 c5", marimba, 0.07, seconds=0.5))


@effect("Other/BonusCancel", TOUCH + 1)
def bonus_cancel():
    return Sound(0.4).add(0, wood(390, 0.12)).add(0.1, wood(290, 0.18)).add(0.02, run("e4 c4", marimba, 0.1, seconds=0.3), 0.6)


@effect("Other/ClickTask", TOUCH + 1, 10)
def click_task():
    return Sound(0.3).add(0, wood(523, 0.12)).add(0.065, wood(784, 0.13), 0.8).add(0, drum(170, 0.12), 0.5)


@effect("Other/ErrorTask", TOUCH + 2, 10)
def error_task():
    sound = Sound(0.4)
    for at, pitch in ((0, 230), (0.13, 172)):
        sound.add(at, wood(pitch, 0.2)).add(at, drum(pitch / 2, 0.16, 0.2), 0.7)
    return sound


@effect("Other/TutorialOpen", EVENT - 1, 25)
def tutorial_open():
    sound = Sound(0.9).add(0, air(0.35, (900, 2600, 1500), 0.7, 0.5), 0.5)
    return sound.add(0.12, run("c5 e5 g5", kalimba, 0.09))


# Goals


@effect("Other/GoalFlying", EVENT - 2, 22)
def goal_flying():
    sound = Sound(0.6).add(0, flute((hertz("g4"), hertz("a4"), hertz("d5"), hertz("g5")), 0.42), 0.6)
    return sound.add(0, air(0.5, (500, 2200), 0.6, 0.7), 0.6)


@effect("Other/GoalInCenter", EVENT - 1, 20)
def goal_in_center():
    return Sound(0.7).add(0, drum(110, 0.4)).add(0, marimba(hertz("g4"))).add(0.01, marimba(hertz("d5")), 0.6)


@effect("Other/GoalCompleted", EVENT, 24)
def goal_completed():
    sound = Sound(1.2).add(0, run("c5 e5 g5", marimba, 0.075)).add(0.225, kalimba(hertz("c6"), 1.1), 0.9)
    return sound.add(0.225, marimba(hertz("c5"), 1)).add(0.225, drum(130, 0.35), 0.8)


@effect("Goal/Updated", EVENT - 3, 18)
def goal_updated():
    return Sound(0.6).add(0, bone(880, 0.08), 0.4).add(0, run("e5 g5", marimba, 0.08, seconds=0.5))


@effect("Goal/Completed", EVENT, 24)
def goal_met():
    sound = Sound(1.3).add(0, run("g4 c5 e5 g5", marimba, 0.08, growth=1.05))
    return sound.add(0.24, crumbs(0.35, 16, (900, 1900), bone, 4), 0.25).add(0.24, drum(110, 0.4), 0.8)


# Time


@effect("Other/red_time", STEADY + 5, 0)
def red_time():
    """One second, to be repeated: a heart of skin and a ticking bone."""
    sound = Sound(1.0)
    for at, pitch, gain in ((0.004, 98, 1), (0.18, 88, 0.7)):
        sound.add(at, drum(pitch, 0.3, 0.35), gain)
    for at, gain in ((0.004, 0.4), (0.5, 0.5)):
        sound.add(at, wood(620, 0.1), gain)
    return sound


@effect("Other/end_time", EVENT, 26)
def end_time():
    sound = Sound(1.3).add(0, run("g4 e4 c4", marimba, 0.16, seconds=0.8))
    return sound.add(0.32, drum(82, 0.6)).add(0.32, flute((hertz("e4"), hertz("c4"), hertz("a3")), 0.6), 0.35)


# Victory and its treasures


@effect("Other/FireworkWin", REWARD, 34)
def firework_win():
    """Burning sticks fly, burst and crackle; the clan cheers. Few tones, for the music plays on."""
    sound = Sound(3.0)
    for index, (at, top) in enumerate(((0, "g5"), (0.55, "c6"), (0.95, "a5"))):
        sound.add(at, flute((hertz("g4"), hertz("c5"), hertz(top)), 0.4, 0.02, seed=index), 0.22)
        sound.add(at + 0.42, drum(78 + 8 * index, 0.6, 0.9), 1.0).add(at + 0.42, air(0.5, (1700, 500), 0.8, 0.04, index), 0.7)
        sound.add(at + 0.47, crumbs(0.8, 30, (600, 1700), bone, index), 0.22)
    for at, pitch, seed in ((1.35, 130, 11), (1.4, 174, 12), (1.38, 220, 13)):
        sound.add(at, voice("uaa", (pitch, pitch * 1.5, pitch * 1.4), 0.8, seed=seed), 0.5)
    return sound


@effect("Other/VictoryFlyGem", EVENT - 1, 28)
def victory_fly_gem():
    sound = Sound(0.8).add(0, run("c5 d5 e5 g5 a5 c6", kalimba, 0.06, 0.8, 0.97, 0.7))
    return sound.add(0, air(0.5, (600, 2600), 0.6, 0.6), 0.45).add(0, stone(700, 0.08), 0.4)


@effect("Other/VictoryFlyStar", EVENT - 1, 30)
def victory_fly_star():
    sound = Sound(1.0).add(0, run("g4 c5 e5 g5 c6", kalimba, 0.085, 0.8, 0.98, 0.9))
    return sound.add(0.05, flute((hertz("c5"), hertz("e5"), hertz("g5")), 0.5), 0.3).add(0, air(0.6, (500, 2300), 0.7, 0.7), 0.4)


@effect("Other/VictoryCollectStar", REWARD, 32)
def victory_collect_star():
    sound = Sound(1.6).add(0, drum(98, 0.5))
    for index, name in enumerate("c5 g5 c6 e6".split()):
        sound.add(0.012 * index, kalimba(hertz(name), 1.5), 0.8 - 0.12 * index)
    return sound.add(0.15, run("g5 c6", marimba, 0.09), 0.5)


@effect("Other/VictoryCollectGem", REWARD - 1, 26)
def victory_collect_gem():
    return Sound(0.9).add(0, stone(1050, 0.07), 0.5).add(0, run("g5 c6", kalimba, 0.075, seconds=0.9)).add(0, marimba(hertz("c5")), 0.6)


@effect("Other/MenuGemFlying", EVENT - 3, 22)
def menu_gem_flying():
    return Sound(0.6).add(0, stone(900, 0.06), 0.5).add(0.02, run("e5 g5 a5", kalimba, 0.06, seconds=0.5)).add(0, air(0.4, (700, 2400), 0.6, 0.6), 0.4)


@effect("Other/LoseHeart", EVENT, 24)
def lose_heart():
    """A flute that had hoped for more."""
    sound = Sound(1.1).add(0, flute((hertz("g4"), hertz("g4"), hertz("e4")), 0.28), 0.7)
    sound.add(0.3, flute((hertz("e4"), hertz("d4"), hertz("c4"), hertz("a3")), 0.6, 0.012), 0.8)
    return sound.add(0.3, drum(87, 0.5), 0.7)


# Chests


@effect("Other/ChestAviable", EVENT, 22)
def chest_available():
    """Something inside wants to get out."""
    sound = Sound(1.1)
    for at, pitch in ((0, 260), (0.09, 240), (0.18, 290)):
        sound.add(at, wood(pitch, 0.16), 0.9).add(at, bone(700, 0.05), 0.2)
    return sound.add(0.32, run("g4 c5 e5", marimba, 0.08))


@effect("Other/ChestOpen", REWARD, 28)
def chest_open():
    sound = Sound(1.7)
    for index in range(11):  # the hinge
        sound.add(0.02 + 0.033 * index - 0.0011 * index**2, wood(190 + 16 * index, 0.05), 0.35)
    sound.add(0.33, drum(90, 0.5)).add(0.33, wood(240, 0.18), 0.7)
    return sound.add(0.42, run("c5 e5 g5 c6 e6", kalimba, 0.07, 0.8, 0.95)).add(0.36, air(0.7, (700, 2800, 1600), 0.7, 0.4), 0.35)


@effect("Other/ChestAwardFlying", EVENT - 2, 22)
def chest_award_flying():
    return Sound(0.6).add(0, drop(360, 0.1, 2.2), 0.6).add(0.02, air(0.42, (500, 2300), 0.6, 0.5), 0.6).add(0.08, marimba(hertz("e5"), 0.5), 0.7)


# What lands in the store


@effect("ResourcesItem/Food", WORK, 10)
def food():
    return Sound(0.4).add(0, drop(330, 0.09, 2.0)).add(0.075, drop(440, 0.1, 2.0), 0.8).add(0, wood(300, 0.08), 0.3)


@effect("ResourcesItem/Wood", WORK, 12)
def wood_item():
    return Sound(0.4).add(0, wood(330, 0.16)).add(0.07, wood(440, 0.14), 0.8).add(0.12, wood(370, 0.1), 0.35)


@effect("ResourcesItem/Universal", WORK, 12)
def universal():
    return Sound(0.4).add(0, crumbs(0.14, 7, (500, 1100), stone, 3), 0.6).add(0.03, marimba(hertz("g4"), 0.35), 0.6)


# The clan and its animals


@effect("Worker/Moving", STEADY, 0)
def worker_moving():
    """Bare feet, to be repeated: four steps in 1.2 seconds, none like the other."""
    sound = Sound(1.2)
    for index, pitch in enumerate((108, 96, 112, 92)):
        at = 0.02 + 0.3 * index
        sound.add(at, drum(pitch, 0.12, 0.25), 0.8).add(at, air(0.09, (900, 500), 0.9, 0.2, index), 0.5)
    return sound


@effect("Dinosaur/Moving", STEADY + 3, 0)
def dinosaur_moving():
    sound = Sound(1.2)
    for index, pitch in enumerate((70, 62)):
        at = 0.02 + 0.6 * index
        sound.add(at, drum(pitch, 0.32, 0.4)).add(at + 0.02, crumbs(0.15, 6, (350, 800), stone, index), 0.12)
        sound.add(at, air(0.16, (500, 260), 0.8, 0.2, index), 0.6)
    return sound


@effect("Worker/Task1", WORK, 8)
def worker_task_1():
    return Sound(0.4).add(0, voice("uo", (135, 180, 150), 0.24, seed=1))


@effect("Worker/Task2", WORK, 8)
def worker_task_2():
    return Sound(0.5).add(0, voice("oa", (120, 125), 0.13, seed=2), 0.8).add(0.17, voice("ao", (165, 190, 140), 0.22, seed=3))


@effect("Worker/Task3", WORK, 8)
def worker_task_3():
    return Sound(0.5).add(0, voice("eao", (190, 240, 175), 0.28, seed=4))


@effect("Worker/Win", EVENT - 1, 20)
def worker_win():
    sound = Sound(0.9)
    for at, pitch, seed in ((0, 130, 5), (0.03, 165, 6), (0.05, 196, 7)):
        sound.add(at, voice("uaa", (pitch, pitch * 1.5, pitch * 1.45), 0.55, seed=seed), 0.6)
    return sound


@effect("Dinosaur/Task", WORK, 16)
def dinosaur_task():
    return Sound(0.7).add(0, voice("uoau", (88, 130, 118, 74), 0.5, 0.05, 8))


# Work on the map


@effect("Objects/Gather", WORK - 2, 8)
def gather():
    sound = Sound(0.4).add(0, air(0.16, (1600, 2800), 0.8, 0.3, 1), 0.8)
    return sound.add(0.1, air(0.14, (2500, 1400), 0.8, 0.3, 2), 0.6).add(0.13, drop(420, 0.07), 0.4)


@effect("Objects/Chop", WORK, 14)
def chop():
    return Sound(0.4).add(0, wood(255, 0.2)).add(0, stone(520, 0.06), 0.5).add(0.03, crumbs(0.16, 8, (600, 1300), wood, 2), 0.2)


@effect("Objects/Break", WORK, 14)
def break_stone():
    return Sound(0.45).add(0, stone(430, 0.12)).add(0, drum(120, 0.16), 0.7).add(0.04, crumbs(0.22, 12, (500, 1200), stone, 5), 0.4)


@effect("Objects/Bones", WORK, 14)
def bones():
    return Sound(0.45).add(0, bone(620, 0.13)).add(0.06, bone(760, 0.11), 0.7).add(0.09, crumbs(0.2, 9, (550, 1300), bone, 6), 0.35)


@effect("Objects/Build", WORK, 14)
def build():
    return Sound(0.5).add(0, wood(340, 0.16)).add(0.15, wood(385, 0.16), 0.8).add(0, stone(600, 0.05), 0.3).add(0.15, stone(640, 0.05), 0.25)


@effect("Objects/Splash", WORK, 18)
def splash():
    sound = Sound(0.7).add(0, air(0.4, (700, 2000, 900), 0.7, 0.12, 3), 0.8).add(0, drum(140, 0.14, 0.8), 0.5)
    for at, pitch in ((0.1, 420), (0.18, 560), (0.25, 380), (0.33, 640)):
        sound.add(at, drop(pitch, 0.08), 0.35)
    return sound


@effect("Objects/Crumble", WORK + 2, 20)
def crumble():
    """An obstacle gives way."""
    sound = Sound(0.9).add(0, drum(72, 0.5)).add(0.01, crumbs(0.55, 34, (300, 1100), stone, 9), 0.45)
    return sound.add(0, air(0.6, (700, 280), 0.8, 0.1, 4), 0.8)


@effect("Objects/Finished", EVENT - 1, 22)
def finished():
    return Sound(0.9).add(0, wood(340, 0.14), 0.5).add(0.05, run("c5 g5", marimba, 0.1)).add(0.15, drum(130, 0.3), 0.6)


@effect("Objects/Ready", EVENT - 4, 20)
def ready():
    """Something has grown back."""
    return Sound(0.6).add(0, drop(300, 0.13, 2.4), 0.6).add(0.09, run("e5 a5", kalimba, 0.07, seconds=0.5), 0.8)


@effect("Objects/Warning", STEADY + 4, 0)
def warning():
    """Half a second, to be repeated while something is about to give way."""
    return Sound(0.5).add(0.003, bone(480, 0.12)).add(0.125, bone(430, 0.1), 0.6).add(0.003, drum(120, 0.16), 0.6)


@effect("Objects/Working", STEADY, 0)
def working():
    """A workshop, to be repeated: a saw of bone goes to and fro."""
    sound = Sound(1.2)
    for at, pitches, seed in ((0.02, (700, 1400), 1), (0.32, (1300, 650), 2), (0.62, (720, 1450), 3), (0.92, (1250, 600), 4)):
        sound.add(at, air(0.24, pitches, 0.35, 0.5, seed), 0.9)
    return sound.add(0.02, wood(240, 0.1), 0.25).add(0.62, wood(260, 0.1), 0.25)


@effect("Objects/PortalIn", EVENT - 2, 34)
def portal_in():
    return Sound(0.9).add(0, flute((hertz("c4"), hertz("g4"), hertz("c5"), hertz("g5")), 0.5, 0.02), 0.5).add(0, air(0.6, (300, 1900), 0.4, 0.7), 0.7)


@effect("Objects/PortalOut", EVENT - 2, 34)
def portal_out():
    sound = Sound(0.9).add(0, flute((hertz("g5"), hertz("c5"), hertz("g4"), hertz("c4")), 0.45, 0.02), 0.5)
    return sound.add(0, air(0.55, (1900, 300), 0.4, 0.2), 0.7).add(0.36, drop(300, 0.12), 0.7)

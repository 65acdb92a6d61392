"""What the interface, the goals and the rewards sound like: in tune with the music."""

from registry import EVENT, REWARD, STEADY, TOUCH, effect, run
from synth import Sound, air, bone, crumbs, drop, drum, flute, glitter, hertz, kalimba, marimba, stone, voice, wood


# Touching


@effect("Other/ButtonClick", TOUCH, 8)
def button_click():
    return Sound(0.15).add(0, bone(1050, 0.05), 0.6).add(0, wood(587, 0.09)).add(0.002, drum(150, 0.08), 0.3)


@effect("Other/BonusClick", TOUCH + 1)
def bonus_click():
    return Sound(0.4).add(0, wood(520, 0.1), 0.6).add(0.02, run("g5 d6", kalimba, 0.07, seconds=0.4))


@effect("Other/BonusCancel", TOUCH + 1)
def bonus_cancel():
    """Also heard when a window says how a purchase ended: twice the same soft knock, neither yes nor no."""
    sound = Sound(0.35)
    for at in (0, 0.13):
        sound.add(at, wood(587, 0.12)).add(at, marimba(hertz("a4"), 0.25), 0.5)
    return sound


@effect("Other/ClickTask", TOUCH + 1, 10)
def click_task():
    return Sound(0.3).add(0, wood(523, 0.12)).add(0.065, wood(784, 0.13), 0.8).add(0, drum(170, 0.12), 0.5)


@effect("Other/ErrorTask", TOUCH + 2, 10)
def error_task():
    sound = Sound(0.4)
    for at, pitch in ((0, 440), (0.12, 330)):
        sound.add(at, wood(pitch, 0.12)).add(at, bone(pitch * 2, 0.05), 0.5).add(at, drum(pitch / 2, 0.1, 0.2), 0.4)
    return sound


@effect("Other/TutorialOpen", EVENT - 1, 25)
def tutorial_open():
    sound = Sound(0.9).add(0, air(0.35, (900, 2600, 1500), 0.7, 0.5), 0.5)
    return sound.add(0.12, run("d5 g5 a5", kalimba, 0.09))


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
    sound = Sound(1.2).add(0, run("d5 g5 a5", marimba, 0.075)).add(0.225, kalimba(hertz("d6"), 1.1), 0.9)
    sound.add(0.25, glitter(0.5, 8, 3), 0.25)
    return sound.add(0.225, marimba(hertz("d5"), 1)).add(0.225, drum(130, 0.35), 0.8)


@effect("Goal/Updated", EVENT - 3, 18)
def goal_updated():
    return Sound(0.6).add(0, bone(880, 0.08), 0.4).add(0, run("d5 g5", marimba, 0.08, seconds=0.5))


@effect("Goal/Completed", EVENT, 24)
def goal_met():
    sound = Sound(1.3).add(0, run("g4 a4 d5 g5", marimba, 0.08, growth=1.05))
    sound.add(0.26, glitter(0.5, 8, 4), 0.25)
    return sound.add(0.24, crumbs(0.35, 16, (900, 1900), bone, 4), 0.25).add(0.24, drum(110, 0.4), 0.8)


# Time


@effect("Other/red_time", STEADY + 5, 0)
def red_time():
    """One second, to be repeated: a heart of skin and a ticking bone."""
    sound = Sound(1.0)
    for at, pitch, gain in ((0.004, 98, 1), (0.18, 88, 0.7)):
        sound.add(at, drum(pitch, 0.3, 0.35), gain)
    for at, gain in ((0.004, 0.4), (0.5, 0.5)):
        sound.add(at, wood(880, 0.08), 2 * gain)
    return sound


@effect("Other/end_time", EVENT, 26)
def end_time():
    """Three ticks of bone, and the drum that ends the day."""
    sound = Sound(1.3)
    for index in range(3):
        sound.add(0.13 * index, bone(990, 0.07), 0.7)
    sound.add(0.39, drum(98, 0.7)).add(0.39, wood(440, 0.25), 0.8)
    return sound.add(0.39, run("a5 d5 a4", marimba, 0.004, seconds=0.9), 0.7)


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
    return sound.add(0.15, run("g5 c6", marimba, 0.09), 0.5).add(0.03, glitter(0.9), 0.5)


@effect("Other/VictoryCollectGem", REWARD - 1, 26)
def victory_collect_gem():
    """One coin; the game plays each that follows at once a step higher."""
    sound = Sound(0.25).add(0, stone(1050, 0.05), 0.5).add(0, kalimba(hertz("c6"), 0.22)).add(0.035, kalimba(hertz("g6"), 0.2), 0.6)
    return sound.add(0.02, glitter(0.18, 3, 5), 0.3)


@effect("Other/MenuGemFlying", EVENT - 3, 22)
def menu_gem_flying():
    return Sound(0.6).add(0, stone(900, 0.06), 0.5).add(0.02, run("e5 g5 a5", kalimba, 0.06, seconds=0.5)).add(0, air(0.4, (700, 2400), 0.6, 0.6), 0.4).add(0.1, glitter(0.4, 6, 6), 0.25)


@effect("Other/LoseHeart", EVENT, 24)
def lose_heart():
    """A flute that had hoped for more."""
    sound = Sound(1.1).add(0, flute((hertz("g5"), hertz("g5"), hertz("d5")), 0.28), 0.7)
    sound.add(0.3, flute((hertz("d5"), hertz("d5"), hertz("a4")), 0.6, 0.012), 0.8)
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
    sound.add(0.45, glitter(1.1, 20, 2), 0.5)
    return sound.add(0.42, run("c5 e5 g5 c6 e6", kalimba, 0.07, 0.8, 0.95)).add(0.36, air(0.7, (700, 2800, 1600), 0.7, 0.4), 0.35)


@effect("Other/ChestAwardFlying", EVENT - 2, 22)
def chest_award_flying():
    return Sound(0.6).add(0, drop(360, 0.1, 2.2), 0.6).add(0.12, glitter(0.35, 6, 7), 0.3).add(0.02, air(0.42, (500, 2300), 0.6, 0.5), 0.6).add(0.08, marimba(hertz("e5"), 0.5), 0.7)

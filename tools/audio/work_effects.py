"""Work on the map by material: a stroke on it, its end, and a stroke that puts it in its place.

Knocks have no key; the game varies their pitch and volume each time.
"""

import random

from registry import WORK, effect
from synth import Sound, air, bone, crumbs, drop, drum, ice, stone, wood


def crack(bright=3200, seed=7):
    """What the blow itself sounds like; small speakers play little else of it."""
    return air(0.022, (bright, bright / 2), 1.4, 0.04, seed)


def rustle(seconds, grains, pitches, seed):
    """Leaves are many small scratches, where water and fire are one breath."""
    chance = random.Random(seed)
    sound = Sound(seconds)
    for index in range(grains):
        sound.add(seconds * (index + chance.random()) / grains, air(0.012, (chance.uniform(*pitches),), 0.6, 0.1, seed + index), chance.uniform(0.4, 1))
    return sound.samples


@effect("Work/WoodHit", WORK, 14)
def wood_hit():
    sound = Sound(0.3).add(0, crack(), 1.6).add(0, wood(620, 0.07), 0.8).add(0, wood(310, 0.14), 0.8)
    return sound.add(0.03, crumbs(0.14, 8, (900, 2200), wood, 2), 0.25)


@effect("Work/WoodBreak", WORK + 2, 16)
def wood_break():
    sound = Sound(0.6)
    for index, at in enumerate((0, 0.05, 0.085, 0.11)):
        sound.add(at, crack(3400 - 300 * index, index), 1.3).add(at, wood(900 - 90 * index, 0.05), 0.6)
    return sound.add(0.2, wood(380, 0.2)).add(0.2, drum(105, 0.25), 0.7).add(0.2, crumbs(0.3, 16, (800, 2000), wood, 3), 0.35)


@effect("Work/WoodBuild", WORK, 14)
def wood_build():
    return Sound(0.25).add(0, wood(440, 0.13)).add(0, stone(1300, 0.05), 0.5).add(0, drum(150, 0.1), 0.3)


@effect("Work/StoneHit", WORK, 14)
def stone_hit():
    sound = Sound(0.3).add(0.001, stone(1500, 0.07), 0.9).add(0.001, stone(820, 0.1), 0.7).add(0, drum(140, 0.1), 0.4)
    return sound.add(0.04, crumbs(0.2, 12, (1300, 2800), stone, 5), 0.4)


@effect("Work/StoneBreak", WORK + 2, 20)
def stone_break():
    """It splits with a dry double crack, and the halves roll away."""
    sound = Sound(0.6)
    for at, pitch in ((0, 1250), (0.045, 980)):
        sound.add(at, crack(3000, round(pitch)), 1.6).add(at, stone(pitch, 0.1))
    for at, pitch in ((0.16, 760), (0.25, 700), (0.32, 820), (0.37, 740), (0.41, 800)):
        sound.add(at, stone(pitch, 0.07), 0.7 - at)
    return sound.add(0.06, crumbs(0.3, 12, (1300, 2600), stone, 9), 0.35)


@effect("Work/StoneBuild", WORK, 12)
def stone_build():
    """A stone is pushed home, and sits."""
    return Sound(0.25).add(0, air(0.07, (1900, 1300), 0.4, 0.3, 6), 0.7).add(0.05, stone(1050, 0.08)).add(0.05, drum(130, 0.12), 0.6)


@effect("Work/BoneHit", WORK, 14)
def bone_hit():
    return Sound(0.25).add(0, bone(880, 0.12)).add(0, crack(2400), 0.8).add(0.05, crumbs(0.16, 6, (900, 1900), bone, 6), 0.4)


@effect("Work/BoneBreak", WORK + 2, 14)
def bone_break():
    """A snap, and the rest of the heap comes down."""
    sound = Sound(0.55).add(0.002, crack(4000), 1.6).add(0.002, bone(1500, 0.05), 0.8).add(0.04, bone(700, 0.12), 0.8)
    return sound.add(0.06, crumbs(0.42, 18, (700, 1900), bone, 7), 0.6)


@effect("Work/LeafHit", WORK - 1, 6)
def leaf_hit():
    """A hand through the leaves, and the berry is off."""
    return Sound(0.22).add(0, rustle(0.11, 7, (2200, 4600), 1)).add(0.12, wood(1250, 0.04), 0.8)


@effect("Work/LeafBreak", WORK + 1, 10)
def leaf_break():
    """A bush is pulled out by the roots."""
    sound = Sound(0.55).add(0, rustle(0.3, 20, (1800, 4600), 40)).add(0.29, drop(480, 0.12, 2.2), 0.8)
    return sound.add(0.3, crumbs(0.22, 14, (900, 2000), wood, 8), 0.5)


@effect("Work/WaterHit", WORK, 14)
def water_hit():
    sound = Sound(0.3).add(0, air(0.09, (1300, 2600), 0.7, 0.05, 3), 0.6)
    return sound.add(0.02, drop(620, 0.1)).add(0.12, drop(940, 0.07), 0.6)


@effect("Work/WaterBreak", WORK + 2, 18)
def water_break():
    """A splash, and the drops fall back."""
    sound = Sound(0.6).add(0, air(0.28, (900, 2600, 1800), 0.5, 0.05, 16), 0.8).add(0, drop(260, 0.14, 2.6))
    for at, pitch in ((0.14, 620), (0.2, 900), (0.26, 560), (0.33, 1100), (0.38, 760), (0.44, 1300)):
        sound.add(at, drop(pitch, 0.09), 0.75)
    return sound


@effect("Work/IceHit", WORK, 14)
def ice_hit():
    return Sound(0.25).add(0, crack(5200), 0.9).add(0, ice(1900, 0.1)).add(0.02, crumbs(0.16, 7, (2200, 3800), ice, 19), 0.35)


@effect("Work/IceBreak", WORK + 2, 22)
def ice_break():
    sound = Sound(0.6).add(0, crack(4600), 1.5).add(0, ice(1150, 0.16)).add(0, drum(130, 0.16), 0.5)
    return sound.add(0.02, crumbs(0.5, 34, (1800, 4200), ice, 20), 0.5)


@effect("Work/FireBuild", WORK + 1, 12)
def fire_build():
    """It catches, and crackles."""
    sound = Sound(0.6).add(0, stone(2300, 0.03), 0.7).add(0.03, air(0.35, (600, 2100, 1100), 0.6, 0.3, 25), 1.2)
    return sound.add(0.1, crumbs(0.45, 22, (1300, 3400), bone, 26), 0.5)


# What lands in the store


@effect("ResourcesItem/Food", WORK, 10)
def food():
    return Sound(0.3).add(0, drop(620, 0.07, 1.9)).add(0.06, drop(880, 0.08, 1.8), 0.8).add(0, wood(784, 0.05), 0.5)


@effect("ResourcesItem/Wood", WORK, 12)
def wood_item():
    return Sound(0.3).add(0.002, wood(494, 0.13)).add(0.08, wood(660, 0.12), 0.85)


@effect("ResourcesItem/Universal", WORK, 10)
def universal():
    """Into the pouch, whatever it is."""
    return Sound(0.25).add(0, air(0.04, (1500, 900), 0.8, 0.06, 27), 0.9).add(0, drum(290, 0.1), 0.7).add(0.07, bone(1350, 0.07), 0.8)

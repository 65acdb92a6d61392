"""The clan and its animals."""

from registry import EVENT, STEADY, WORK, effect
from synth import Sound, air, bone, crumbs, drop, drum, stone, voice

# Four short words for each of the clan: how rough the voice is, then what the throat begins with, the vowels, the pitches and
# the time of each word.
CLAN = {
    # Can't wait: short words that jump up.
    "Red": (0.02, (((1800, 900), "oa", (165, 215, 180), 0.2), ((3600, 2400), "ea", (206, 248, 182), 0.16),
                   ((2600, 1500), "eae", (165, 198, 264), 0.24), ((1500, 900), "ae", (150, 230), 0.13))),
    # Sings to herself: long vowels that swing.
    "Bun": (0.006, (((3000, 2000), "ao", (247, 330, 294), 0.3), ((3400, 2600), "aea", (294, 370, 247), 0.32),
                    ((2400, 1600), "ue", (220, 220, 392), 0.26), ((4000, 3000), "eoe", (330, 247, 330), 0.3))),
    # Has done all of this before: he mutters, and it falls.
    "Beard": (0.06, (((900, 500), "uou", (120, 104, 92), 0.32), ((1200, 600), "ou", (138, 96), 0.24),
                     ((800, 500), "aouo", (128, 110, 122, 90), 0.36), ((1400, 700), "au", (150, 100), 0.18))),
}


def word(rough, throat, vowels, pitches, seconds, seed):
    sound = Sound(0.3).add(0, air(0.04, throat, 1.0, 0.1, seed), 0.5)
    return sound.add(0.025, voice(vowels, pitches, seconds, rough, seed))


for skin, (rough, words) in CLAN.items():
    for number, spoken in enumerate(words, 1):

        @effect(f"Worker/{skin}{number}", WORK, 8)
        def task(word_of=(rough, *spoken, number + len(skin))):
            return word(*word_of)


@effect("Worker/Win", WORK, 20)
def worker_win():
    """One of the clan; they all cheer at once."""
    return Sound(0.9).add(0, voice("uaa", (165, 248, 239), 0.55, seed=6))


@effect("Worker/Moving", STEADY, 0)
def worker_moving():
    """Bare feet, to be repeated: four steps in the time of two walk cycles, none like the other."""
    sound = Sound(1.04)
    for index, pitch in enumerate((108, 96, 112, 92)):
        at = 0.02 + 0.26 * index
        sound.add(at, drum(pitch, 0.12, 0.25), 0.6).add(at, air(0.09, (1400, 700), 0.9, 0.15, index), 0.7)
    return sound


@effect("Dinosaur/Moving", STEADY + 3, 0)
def dinosaur_moving():
    """Four heavy steps of two walk cycles."""
    sound = Sound(1.44)
    for index, pitch in enumerate((70, 62, 74, 60)):
        at = 0.02 + 0.36 * index
        sound.add(at, drum(pitch, 0.32, 0.4), 0.8).add(at + 0.02, crumbs(0.15, 6, (700, 1500), stone, index), 0.3)
        sound.add(at, air(0.16, (900, 450), 0.8, 0.2, index), 0.8)
    return sound


for number, (vowels, tune, seconds) in enumerate((("uoau", (88, 130, 118, 74), 0.45), ("ea", (150, 210, 130), 0.3), ("eo", (250, 120), 0.2)), 1):

    @effect(f"Dinosaur/Task{number}", WORK, 12)
    def dinosaur_task(growl=(vowels, tune, seconds, 0.05, number + 7)):
        return Sound(0.5).add(0, air(0.05, (1600, 700), 0.9, 0.1, 8), 0.4).add(0.02, voice(*growl))


@effect("Dinosaur/Win", EVENT - 1, 22)
def dinosaur_win():
    sound = Sound(0.9).add(0, voice("uaea", (95, 240, 260, 180), 0.4, 0.05, 11))
    return sound.add(0.4, voice("aeo", (190, 290, 150), 0.4, 0.05, 12), 0.9)


@effect("Dinosaur/Eat", WORK, 8)
def dinosaur_eat():
    """One bite."""
    return Sound(0.28).add(0, air(0.03, (2600, 1400), 1.1, 0.05, 14), 1.2).add(0, bone(700, 0.06), 0.8).add(0.04, crumbs(0.18, 10, (1100, 2400), bone, 15), 0.6)


@effect("Cloud/Moving", STEADY, 0)
def cloud_moving():
    """Four soft puffs, to be repeated."""
    sound = Sound(1.6)
    for index, pitch in enumerate((900, 1250, 1050, 1400)):
        sound.add(0.02 + 0.4 * index, air(0.36, (pitch, pitch * 1.4, pitch * 0.8), 0.5, 0.45, 30 + index), 1 - 0.1 * (index % 2))
    return sound


@effect("Cloud/Task", WORK, 16)
def cloud_task():
    """A small wind with an idea."""
    sound = Sound(0.4).add(0, air(0.35, (1000, 2300, 1500), 0.06, 0.25, 34))
    return sound.add(0.12, drop(760, 0.09, 1.6), 0.5)


@effect("Cloud/Rain", WORK, 10)
def cloud_rain():
    """A single gust of drops; the work repeats it."""
    sound = Sound(0.3).add(0, air(0.25, (3000, 2200), 0.8, 0.08, 35), 0.6)
    for at, pitch in ((0, 900), (0.04, 1300), (0.09, 1050), (0.15, 1500)):
        sound.add(at, drop(pitch, 0.05, 1.5), 0.5)
    return sound


@effect("Cloud/Win", EVENT - 2, 24)
def cloud_win():
    sound = Sound(0.7).add(0, air(0.5, (800, 2800), 0.3, 0.6, 36), 0.8)
    for index, pitch in enumerate((587, 784, 880, 1175)):
        sound.add(0.09 * index, drop(pitch, 0.13, 1.25), 0.8)
    return sound

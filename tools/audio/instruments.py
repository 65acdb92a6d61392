"""The players of the clan's band: how a part of a score sounds in the sound font, and how loosely it is played."""

from dataclasses import dataclass


@dataclass
class Instrument:
    program: int = 0
    drum: int | None = None  # key in the drum kit
    velocity: int = 84
    room: int = 40  # share of reverb, 0 to 127
    loose: float = 0.006  # seconds by which strokes miss the beat
    blown: bool = False
    early: float = 0  # seconds that its tones need to speak
    length: float = 1.0  # how long a tone is held, in written lengths
    filters: tuple = ()  # sox effects


INSTRUMENTS = {
    # Blown: the breath swells, and long notes begin to tremble.
    "ocarina": Instrument(79, velocity=88, room=62, loose=0.009, blown=True, early=0.010, length=0.94),
    "panflute": Instrument(75, velocity=84, room=66, loose=0.010, blown=True, early=0.035, length=0.94),
    "flute": Instrument(73, velocity=84, room=62, loose=0.009, blown=True, early=0.035, length=0.95),
    "recorder": Instrument(74, velocity=84, room=55, loose=0.008, blown=True, early=0.020, length=0.82),
    "horn": Instrument(70, velocity=80, room=50, loose=0.009, blown=True, early=0.020, length=0.7),
    # Struck and plucked.
    "marimba": Instrument(12, velocity=86, room=38, length=1.6),
    "xylophone": Instrument(13, velocity=70, room=38, filters=("treble", "-4", "4000")),
    "kalimba": Instrument(108, velocity=82, room=55, length=2.5),
    "ice": Instrument(10, velocity=80, room=78, length=3, filters=("treble", "-2", "6000")),
    "guitar": Instrument(24, velocity=74, room=36, loose=0.008, length=1.3),
    "bass": Instrument(32, velocity=84, room=16, length=0.85),
    "toms": Instrument(117, velocity=84, room=40, length=3),
    "log": Instrument(116, velocity=84, room=45, length=4),
    # Hands, bones and seeds.
    "bongo": Instrument(drum=60, room=30),
    "bongo_low": Instrument(drum=61, room=30),
    "conga_slap": Instrument(drum=62, room=30),
    "conga": Instrument(drum=63, room=32),
    "conga_low": Instrument(drum=64, room=32),
    "rattle": Instrument(drum=69, velocity=78, room=24, loose=0.004, filters=("lowpass", "8000")),
    "seeds": Instrument(drum=70, velocity=78, room=24, loose=0.004, filters=("lowpass", "8000")),
    "bones": Instrument(drum=85, velocity=74, room=40, filters=("treble", "-3", "6000")),
    "sticks": Instrument(drum=75, velocity=70, room=46, filters=("treble", "-3", "5000")),
    "block": Instrument(drum=76, velocity=74, room=44, filters=("treble", "-2", "5000")),
    "block_low": Instrument(drum=77, velocity=78, room=44, filters=("treble", "-2", "5000")),
    "scraper": Instrument(drum=73, velocity=70, room=34, filters=("treble", "-3", "6000")),
}

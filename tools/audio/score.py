"""Reads a score: the notes of a piece as text. content/audio/README.md describes the format."""

import re
from dataclasses import dataclass, field

NATURALS = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}
CHORD_KINDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "sus": (0, 5, 7)}
DEGREES = {1: (0, 0), 3: (1, 0), 5: (2, 0), 7: (-1, 0), 8: (0, 12), 10: (1, 12), 12: (2, 12), 15: (0, 24)}
STROKES = {"X": 22, "x": 0, "o": -24}
ACCENT = 14
VELOCITY_OF_A_DECIBEL = 4.2


@dataclass
class Note:
    start: float  # in eighths from the start of the piece
    length: float
    pitch: int
    accent: int = 0
    grace: bool = False


@dataclass
class Part:
    """What one player plays; the settings stand in the score's `part` lines."""

    instrument: str
    level: float
    pan: float
    floor: int
    notes: list = field(default_factory=list)


@dataclass
class Score:
    tempo: float = 100  # quarters a minute
    bar: int = 8  # eighths
    swing: float = 0.5  # where the second eighth of a quarter falls
    parts: dict = field(default_factory=dict)
    length: float = 0

    def seconds(self, eighths):
        quarter = int(eighths // 2)
        rest = eighths / 2 - quarter
        late = rest * 2 * self.swing if rest < 0.5 else self.swing + (rest - 0.5) * 2 * (1 - self.swing)
        return (quarter + late) * 60 / self.tempo


class ScoreError(Exception):
    pass


def pitch_of(name):
    match = re.fullmatch(r"([a-g])([#b]?)(\d)", name)
    if not match:
        raise ScoreError(f"'{name}' is no pitch")
    letter, sign, octave = match.groups()
    return 12 * (int(octave) + 1) + NATURALS[letter] + {"#": 1, "b": -1, "": 0}[sign]


def chord_of(name):
    match = re.fullmatch(r"([A-G])([#b]?)(m7|m|7|sus|)", name)
    if not match:
        raise ScoreError(f"'{name}' is no chord")
    letter, sign, kind = match.groups()
    return NATURALS[letter.lower()] + {"#": 1, "b": -1, "": 0}[sign], CHORD_KINDS[kind]


def bars_of(text):
    """Splits at the bar lines; a bar that ends in *N stands N times."""
    bars = []
    for bar in text.split("|"):
        match = re.fullmatch(r"(.*?)\s*\*(\d+)", bar.strip())
        bars += [match[1]] * int(match[2]) if match else [bar.strip()]
    return bars


class Section:
    def __init__(self, score, rows):
        self._score = score
        self._rows = rows
        self._chords = [bar.split() for bar in bars_of(rows["chords"])]
        self.length = len(self._chords) * score.bar

    def chord_at(self, time):
        bar, rest = divmod(time, self._score.bar)
        names = self._chords[int(bar)]
        return chord_of(names[int(rest * len(names) / self._score.bar)])

    def notes(self, row, floor):
        if self._rows[row].startswith("below "):
            melody = self.notes(self._rows[row].split()[1], floor)
            return [Note(n.start, n.length, self._chord_tone_below(n)) for n in melody if n.length >= 1]
        bars = bars_of(self._rows[row])
        if len(self._chords) % len(bars):
            raise ScoreError(f"{row}: {len(bars)} bars do not fill {len(self._chords)}")
        notes = []
        for index in range(len(self._chords)):
            bar = bars[index % len(bars)]
            read = self._read_strokes if re.fullmatch(r"[Xxo\- ]+", bar) else self._read_notes
            start = index * self._score.bar
            end = read(bar, start, floor, notes)
            if abs(end - start - self._score.bar) > 1e-6:
                raise ScoreError(f"{row}, bar {index + 1}: {end - start} eighths in '{bar}'")
        return notes

    def _chord_tone_below(self, note):
        root, steps = self.chord_at(note.start)
        tones = {(root + step) % 12 for step in steps}
        return next(pitch for pitch in range(note.pitch - 3, 0, -1) if pitch % 12 in tones)

    def _read_strokes(self, bar, time, floor, notes):
        for stroke in bar.replace(" ", ""):
            if stroke != "-":
                notes.append(Note(time, 0.5, floor, STROKES[stroke]))
            time += 0.5
        return time

    def _read_notes(self, bar, time, floor, notes):
        for token in bar.split():
            match = re.fullmatch(r"(~?)([^:>]+)(?::([\d.]+))?(>?)", token)
            if not match:
                raise ScoreError(f"'{token}' is no note")
            grace, names, length, accent = match.groups()
            length = float(length or 1)
            if names != "r":
                for name in names.split("+"):
                    pitch = self._degree(name, time, floor) if name.isdigit() else pitch_of(name)
                    notes.append(Note(time, length, pitch, ACCENT if accent else 0, bool(grace)))
            time += length
        return time

    def _degree(self, name, time, floor):
        root, steps = self.chord_at(time)
        step, octave = DEGREES[int(name)]
        return floor + (root - floor) % 12 + steps[step] + octave


def read(path):
    score = Score()
    sections = {}
    rows = None
    form = []
    for line in path.read_text().splitlines():
        line = line.split("//")[0].strip()
        if not line:
            continue
        if header := re.fullmatch(r"\[(\w+)(?:\s+like\s+(\w+))?\]", line):
            rows = sections[header[1]] = dict(sections[header[2]]) if header[2] else {}
        elif rows is not None:
            row, text = (word.strip() for word in line.split(":", 1))
            rows[row] = text
        else:
            word, *values = line.split()
            if word == "part":
                name, instrument, level, pan, floor = values
                score.parts[name] = Part(instrument, float(level), float(pan), pitch_of(floor))
            elif word == "form":
                form = values
            elif word in ("tempo", "bar", "swing"):
                setattr(score, word, float(values[0]) if word != "bar" else int(values[0]))
            else:
                raise ScoreError(f"{path.name}: '{word}' is not known")
    for name in form:
        try:
            _append(score, Section(score, sections[name]), sections[name])
        except ScoreError as error:
            raise ScoreError(f"{path.name} [{name}] {error}") from None
    return score


def _append(score, section, rows):
    softer = round(VELOCITY_OF_A_DECIBEL * float(rows.get("softer", 0)))
    for row, text in rows.items():
        if row in ("chords", "softer") or text == "-":
            continue
        if row not in score.parts:
            raise ScoreError(f"nobody plays '{row}'")
        part = score.parts[row]
        for note in section.notes(row, part.floor):
            note.start += score.length
            note.accent -= softer
            part.notes.append(note)
    score.length += section.length

"""Turns the notes of a score into the playing of a person, as a MIDI file."""

import math
import random
import struct

TICKS = 20000  # a second
DRUM_CHANNEL = 9
BREATH, TREMBLE, VOLUME, ROOM = 11, 1, 7, 91


def play(score, part, instrument, seed):
    """The events of one part."""
    chance = random.Random(seed)
    channel = DRUM_CHANNEL if instrument.drum else 0
    strokes = [(score.seconds(note.start) + _miss(chance, instrument) - instrument.early,
                instrument.drum or _key(instrument, note.pitch), note) for note in part.notes]
    events = [(0, 0, (0xB0 | channel, VOLUME, 110)), (0, 0, (0xB0 | channel, ROOM, instrument.room))]
    if not instrument.drum:
        events.append((0, 0, (0xC0, instrument.program)))
    for start, pitch, note in strokes:
        # A tone that is struck again must have ended, or its end would silence the new one.
        again = min((other for other, same, _ in strokes if same == pitch and other > start + 1e-6), default=math.inf)
        end = min(score.seconds(note.start + note.length * instrument.length) - instrument.early, again - 0.012)
        velocity = instrument.velocity + note.accent + _stress(score, note) + round(chance.gauss(0, 3.5))
        events += _tone(channel, pitch, start, max(end, start + 0.02), max(12, min(124, velocity)))
        if note.grace:
            below = pitch - (1 if pitch % 12 in (0, 5) else 2)  # the next white key
            events += _tone(channel, below, start - 0.07, start, velocity - 12)
        if instrument.blown:
            events += _breath(start, end, channel)
    return _midi_file([(max(0, time), order, message) for time, order, message in events])


def _key(instrument, pitch):
    """The toms of the sound font are tuned in quarter tones: two keys a semitone."""
    return round((pitch - 24.2) / 0.475) if instrument.program == 117 else pitch


def _miss(chance, instrument):
    return max(-2, min(2, chance.gauss(0, 1))) * instrument.loose


def _tone(channel, pitch, start, end, velocity):
    return [(start, 2, (0x90 | channel, pitch, velocity)), (end, 1, (0x80 | channel, pitch, 0))]


def _stress(score, note):
    """The first beat leans in, what falls between the beats steps back; a phrase of four bars rises and sinks."""
    place = note.start % score.bar
    pulse = 3 if score.bar == 6 else 2
    beat = 6 if place == 0 else 2 if place == score.bar / 2 else 0 if place % pulse == 0 else -5
    phrase = note.start / (4 * score.bar) % 1
    return beat + round(5 * math.sin(math.pi * phrase))


def _breath(start, end, channel):
    length = end - start
    events = []
    steps = max(1, int(length / 0.05))
    for step in range(steps):
        place = step / steps
        swell = 100 + 20 * math.sin(math.pi * min(1, 0.25 + place * 0.85)) if length > 0.3 else 112
        tremble = 0 if length < 0.5 else max(0, min(34, 60 * (place - 0.35)))
        time = start + place * length
        events += [(time, 0, (0xB0 | channel, BREATH, round(swell))), (time, 0, (0xB0 | channel, TREMBLE, round(tremble)))]
    return events


def _midi_file(events):
    track = bytearray(b"\x00\xff\x51\x03" + (1000000).to_bytes(3, "big"))
    now = 0
    for time, _, message in sorted(events):
        tick = round(time * TICKS)
        track += _variable_length(tick - now) + bytes(message)
        now = tick
    track += b"\x00\xff\x2f\x00"
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, TICKS) + b"MTrk" + struct.pack(">I", len(track)) + track


def _variable_length(value):
    data = [value & 0x7F]
    while value := value >> 7:
        data.insert(0, value & 0x7F | 0x80)
    return bytes(data)

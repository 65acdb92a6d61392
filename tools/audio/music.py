"""Renders a score: every part on its own through the sound font, and mixed by measured loudness."""

import concurrent.futures
import pathlib
import subprocess
import tempfile

import loudness
import performance
import score as scores
from instruments import INSTRUMENTS

SOUND_FONT = "/usr/share/sounds/sf3/MuseScore_General_Full.sf3"
ROOM = {"synth.reverb.room-size": 0.62, "synth.reverb.damp": 0.45, "synth.reverb.width": 0.9, "synth.reverb.level": 0.75}
TAIL = 1.5  # seconds that the last note may ring on


def render(source, target, loudness_wanted, channels):
    score = scores.read(source)
    seconds = score.seconds(score.length)
    with tempfile.TemporaryDirectory() as folder, concurrent.futures.ThreadPoolExecutor(4) as pool:
        folder = pathlib.Path(folder)
        stems = list(pool.map(lambda name: _stem(score, name, folder, seconds), score.parts))
        mix = folder / "mix.wav"
        _run("sox", "-V1", "-m", *(word for stem in stems for word in stem), "-b", "32", mix,
             "highpass", "32", "equalizer", "600", "0.7q", "-2", "equalizer", "2600", "0.8q", "4", "treble", "4", "5500")
        master(mix, folder / "master.wav", loudness_wanted, channels)
        quality = "4" if channels == 2 else "5"
        _run("sox", "-V1", "-R", folder / "master.wav", "-C", quality, target, "trim", "0", f"{seconds + TAIL}", "fade", "t", "0", "-0", "1")


def master(mix, target, wanted, channels):
    """Brings a mix to its loudness; a soft limiter holds what sticks out."""
    gain = wanted - loudness.integrated(mix, 2)
    for _ in range(2):
        _run("sox", "-V1", mix, "-b", "32", "-c", str(channels), target, "gain", f"{gain:.2f}",
             "compand", "0.003,0.12", "6:-60,-60,-9,-9,0,-4", "0", "-12", "0.003")
        gain += wanted - loudness.integrated(target, channels)


def _stem(score, name, folder, seconds):
    """One part alone; returns its volume in the mix and its file, as sox takes them."""
    part = score.parts[name]
    instrument = INSTRUMENTS[part.instrument]
    midi, raw, stem = (folder / f"{name}.{kind}" for kind in ("mid", "raw.wav", "wav"))
    midi.write_bytes(performance.play(score, part, instrument, name))
    settings = [word for key, value in ROOM.items() for word in ("-o", f"{key}={value}")]
    _run("fluidsynth", "-q", "-n", "-i", "-r", str(loudness.RATE), "-g", "0.5", "-C", "no", "-R", "yes", "-o", "synth.dynamic-sample-loading=1", *settings,
         "-T", "wav", "-O", "float", "-F", raw, SOUND_FONT, midi)
    left, right = min(1, 1 - part.pan / 100), min(1, 1 + part.pan / 100)
    _run("sox", "-V1", raw, "-b", "32", stem, *instrument.filters, "remix", f"1v{left:.2f}", f"2v{right:.2f}",
         "pad", "0", f"{TAIL}", "trim", "0", f"{seconds + TAIL:.4f}")
    raw.unlink()
    return "-v", f"{10 ** ((part.level - 6 - loudness.integrated(stem, 2)) / 20):.4f}", stem


def _run(*command):
    subprocess.run([str(word) for word in command], check=True, stdout=subprocess.DEVNULL)

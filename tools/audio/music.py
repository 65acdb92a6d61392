"""Renders a score: every part on its own through the sound font, mixed by measured loudness, cut to a loop."""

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
SEAM = 0.03  # seconds over which the end of a loop blends into what sounded before its start
TAIL = 1.5  # seconds that a jingle may ring on


def render(source, target, loudness_wanted, is_loop, channels):
    score = scores.read(source)
    seconds = score.seconds(score.length)
    with tempfile.TemporaryDirectory() as folder, concurrent.futures.ThreadPoolExecutor(4) as pool:
        folder = pathlib.Path(folder)
        stems = list(pool.map(lambda name: _stem(score, name, folder, seconds, is_loop), score.parts))
        mix = folder / "mix.wav"
        _run("sox", "-V1", "-m", *(word for stem in stems for word in stem), "-b", "32", mix,
             "highpass", "32", "equalizer", "600", "0.7q", "-2", "equalizer", "2600", "0.8q", "4", "treble", "4", "5500")
        master(mix, folder / "master.wav", loudness_wanted, channels)
        if is_loop:
            _cut_loop(folder / "master.wav", target, seconds)
        else:
            _run("sox", "-V1", "-R", folder / "master.wav", "-C", "5", target, "trim", "0", f"{seconds + TAIL}", "fade", "t", "0", "-0", "1")


def master(mix, target, wanted, channels):
    """Brings a mix to its loudness; a soft limiter holds what sticks out."""
    gain = wanted - loudness.integrated(mix, 2)
    for _ in range(2):
        _run("sox", "-V1", mix, "-b", "32", "-c", str(channels), target, "gain", f"{gain:.2f}",
             "compand", "0.003,0.12", "6:-60,-60,-9,-9,0,-4", "0", "-12", "0.003")
        gain += wanted - loudness.integrated(target, channels)


def _stem(score, name, folder, seconds, is_loop):
    """One part alone; returns its volume in the mix and its file, as sox takes them."""
    part = score.parts[name]
    instrument = INSTRUMENTS[part.instrument]
    midi, raw, stem = (folder / f"{name}.{kind}" for kind in ("mid", "raw.wav", "wav"))
    midi.write_bytes(performance.play(score, part, instrument, name, seconds, 2 if is_loop else 1))
    settings = [word for key, value in ROOM.items() for word in ("-o", f"{key}={value}")]
    _run("fluidsynth", "-q", "-n", "-i", "-r", str(loudness.RATE), "-g", "0.5", "-C", "no", "-R", "yes", *settings,
         "-T", "wav", "-O", "float", "-F", raw, SOUND_FONT, midi)
    left, right = min(1, 1 - part.pan / 100), min(1, 1 + part.pan / 100)
    length = seconds * 2 if is_loop else seconds + TAIL
    _run("sox", "-V1", raw, "-b", "32", stem, *instrument.filters, "remix", f"1v{left:.2f}", f"2v{right:.2f}",
         "pad", "0", f"{TAIL}", "trim", "0", f"{length:.4f}")
    raw.unlink()
    return "-v", f"{10 ** ((part.level - 6 - loudness.integrated(stem, 2)) / 20):.4f}", stem


def _cut_loop(master, target, seconds):
    """Keeps the second round, into which the tails of the first ring, and leads its end back to its beginning."""
    length = round(seconds * loudness.RATE)
    seam = round(SEAM * loudness.RATE)
    body, end, before = (master.with_name(f"{part}.wav") for part in ("body", "end", "before"))
    _run("sox", "-V1", master, body, "trim", f"{length}s", f"{length - seam}s")
    _run("sox", "-V1", master, end, "trim", f"{2 * length - seam}s", f"{seam}s", "fade", "t", "0", f"{seam}s", f"{seam}s")
    _run("sox", "-V1", master, before, "trim", f"{length - seam}s", f"{seam}s", "fade", "t", f"{seam}s")
    blend = master.with_name("blend.wav")
    _run("sox", "-V1", "-m", "-v", "1", end, "-v", "1", before, blend)
    _run("sox", "-V1", "-R", body, blend, "-C", "4", target)


def _run(*command):
    subprocess.run([str(word) for word in command], check=True, stdout=subprocess.DEVNULL)

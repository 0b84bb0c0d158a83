"""A toy box of soft instruments. Each takes a note's name, such as "F#4", and gives its samples."""

import functools
import math
import random

from sounds.signal import RATE, biquad, count, faded

SEMITONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
HIGHEST_PARTIAL = 5000  # Hz; nothing above it, so that nothing is shrill


def frequency(note):
    semitone = SEMITONES[note[0]] + note.count("#") - note.count("b") + 12 * (int(note[-1]) - 4)
    return 440 * 2 ** ((semitone - 9) / 12)


def struck(partials, attack):
    """An instrument whose partials, each (multiple of the pitch, gain, seconds to fall to 1/e), die away."""
    seconds = 5 * max(decay for _, _, decay in partials)

    @functools.cache
    def play(note):
        waves = [
            (2 * math.pi * frequency(note) * multiple / RATE, gain, -1 / (decay * RATE))
            for multiple, gain, decay in partials
            if frequency(note) * multiple < HIGHEST_PARTIAL
        ]
        samples = [
            sum(gain * math.exp(fall * i) * math.sin(step * i) for step, gain, fall in waves)
            for i in range(count(seconds))
        ]
        return faded(samples, attack, seconds / 5)

    return play


marimba = struck([(1, 1, 0.20), (4, 0.22, 0.045), (9.2, 0.04, 0.015)], attack=0.004)
music_box = struck([(1, 1, 0.38), (2, 0.22, 0.20), (3, 0.07, 0.10), (5.4, 0.04, 0.04)], attack=0.004)
ukulele = struck([(1, 1, 0.16), (2, 0.5, 0.11), (3, 0.25, 0.07), (4, 0.1, 0.05), (5, 0.05, 0.03)], attack=0.006)
bass = struck([(1, 1, 0.22), (2, 0.55, 0.15), (3, 0.2, 0.09)], attack=0.010)  # overtones carry it on a phone
wood_block = struck([(1, 1, 0.028), (2.4, 0.25, 0.012)], attack=0.003)


def bubble(first, last, seconds):
    """A tone that slides from one note to another while it dies away. Its overtones carry it on a phone."""
    steps, start, ratio = count(seconds), frequency(first), frequency(last) / frequency(first)
    phase, samples = 0.0, []
    for i in range(steps):
        phase += 2 * math.pi * start * ratio ** (i / steps) / RATE
        wave = math.sin(phase) + 0.5 * math.sin(2 * phase) + 0.25 * math.sin(3 * phase)
        samples.append(math.exp(-3 * i / steps) * wave)
    return faded(samples, 0.008, seconds / 3)


@functools.cache
def shaker():
    chance = random.Random(1)
    noise = [chance.uniform(-1, 1) * math.exp(-i / count(0.022)) for i in range(count(0.1))]
    return faded(biquad(noise, (0.2, 0, -0.2), (-1.4, 0.6)), 0.012, 0.02)  # a band around 3 kHz


def rustle(pitch, seconds, rise=0.3, seed=1):
    """Noise about a pitch in Hz: breath, paper, hands. It swells for the share `rise` of its time, then dies away."""
    angle, chance = 2 * math.pi * pitch / RATE, random.Random(seed)
    width = math.sin(angle) / 1.6
    whole = 1 + width
    band = (width / whole, 0, -width / whole), (-2 * math.cos(angle) / whole, (1 - width) / whole)
    noise = [chance.uniform(-1, 1) for _ in range(count(seconds))]
    for _ in range(2):  # once leaves a hiss
        noise = biquad(noise, *band)
    return faded(noise, rise * seconds, (1 - rise) * seconds)

"""The spoken names."""

import array
import subprocess
import tempfile

from sounds.signal import RATE, count, faded

VOICE = "rms"  # of the synthesiser's voices, the one in which a speech recogniser tells all the names apart
SLOWNESSES = (1.45, 1.3, 1.1)  # the first one that lets a text end in time is taken
LONGEST = 1.3  # seconds, until the popup's sound comes


def named(words, **others):
    """File name: what is said."""
    return {word: word for word in words.split()} | others


SPOKEN = {
    # Alone, "great" is easily heard as "grade".
    "common": {"good": "Good job!", "great": "Great job!"},
    "animal": named("bear rabbit lion fox panda sheep dog", cats="cat"),
    "fruit": named("apple pear banana lemon peach watermelon", verry="strawberry"),
    "numbers": {str(i): word for i, word in enumerate("zero one two three four five six seven eight nine".split())},
    "fish": named("starfish octopus crab shark whale", seahorse="sea horse", tropical_fish="tropical fish"),
    "instrument": named("cymbals xylophone drum trumpet piano guitar violin"),
}


def say(text):
    takes = (take(text, slowness) for slowness in SLOWNESSES)
    return next(samples for samples in takes if len(samples) <= count(LONGEST))


def take(text, slowness):
    with tempfile.NamedTemporaryFile(suffix=".wav") as wave:
        subprocess.run(
            ["flite", "-voice", VOICE, "--setf", f"duration_stretch={slowness}", "-t", text, "-o", wave.name],
            check=True,
        )
        # The threshold is low, or the cut would take the soft "f", "s" and "th" at a word's ends with it.
        cut_silence = ["silence", "1", "0.005", "-52d", "reverse"]
        command = ["sox", "-D", wave.name, "-t", "f32", "-", "highpass", "90", "gain", "-n", "-3", "rate", str(RATE)]
        pcm = subprocess.run(command + 2 * cut_silence, check=True, capture_output=True).stdout
    return faded(array.array("f", pcm), 0.005, 0.02)

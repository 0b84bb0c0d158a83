"""The spoken names."""

import array
import subprocess
import tempfile

from sounds.signal import RATE, count, faded

VOICE = "voice_cmu_us_slt_arctic_hts"  # a woman's
# A speech recogniser that knows the list tells all names apart in a quiet room, but takes these for others unless they
# are spoken a little faster. Check them all again after any change to the voice.
FAST = {"one", "two", "four", "drum"}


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


def say(text, pause=0):
    """The words, after `pause` seconds of silence."""
    pace = 1.25 if text in FAST else 1
    voice = f'(begin ({VOICE}) (set! hts_engine_params (cons (list "-r" {pace}) hts_engine_params)))'
    with tempfile.NamedTemporaryFile(suffix=".wav") as wave:
        subprocess.run(["text2wave", "-eval", voice, "-o", wave.name], input=text, text=True, check=True)
        # A phone has no bass: what lies there would only take up the level.
        brighter = ["highpass", "90", "bass", "-6", "250", "treble", "6", "3k", "gain", "-n", "-3", "rate", str(RATE)]
        # The threshold is low, or the cut would take the soft "f", "s" and "th" at a word's ends with it.
        cut_silence = ["silence", "1", "0.005", "-60d", "reverse"]
        command = ["sox", "-D", wave.name, "-t", "f32", "-", *brighter, *cut_silence, *cut_silence]
        pcm = subprocess.run(command, check=True, capture_output=True).stdout
    return [0.0] * count(pause) + faded(array.array("f", pcm), 0.005, 0.02)

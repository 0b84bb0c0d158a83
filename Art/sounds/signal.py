"""Sound as a list of samples from -1 to 1, and what is done to it on the way into a file."""

import array
import math
import subprocess

RATE = 44100
PEAK = 10 ** (-2 / 20)  # leaves room for the overshoot of the MP3 coding


def count(seconds):
    return round(seconds * RATE)


def mix(parts, seconds=None, loop=False):
    """Adds up (start in seconds, gain, samples). In a loop, what rings past the end sounds at the start."""
    parts = [(count(start), gain, samples) for start, gain, samples in parts]
    end = max(start + len(samples) for start, _, samples in parts)
    length = count(seconds) if seconds else end
    out = [0.0] * max(end, length)
    for start, gain, samples in parts:
        span = slice(start, start + len(samples))
        out[span] = [old + gain * new for old, new in zip(out[span], samples)]
    if not loop:
        return faded(out[:length], 0, min(0.15, length / RATE / 3))
    for i, sample in enumerate(out[length:]):
        out[i] += sample
    return out[:length]


def faded(samples, attack, release):
    """Rises from silence in `attack` seconds and ends in it after `release`, so that neither end clicks."""
    out = list(samples)
    for direction, first, seconds in ((1, 0, attack), (-1, len(out) - 1, release)):
        steps = min(count(seconds), len(out))
        for i in range(steps):
            out[first + direction * i] *= math.sin(math.pi / 2 * i / steps) ** 2
    return out


def biquad(samples, b, a):
    x1 = x2 = y1 = y2 = 0.0
    out = []
    for x in samples:
        y = b[0] * x + b[1] * x1 + b[2] * x2 - a[0] * y1 - a[1] * y2
        x1, x2, y1, y2 = x, x1, y, y1
        out.append(y)
    return out


def loudness(samples):
    """In LUFS: the K-weighting of ITU-R BS.1770 for 44.1 kHz, without its gate: there is hardly any silence to skip."""
    shelved = biquad(samples, (1.53084123, -2.65098000, 1.16907908), (-1.66365511, 0.71259543))
    weighted = biquad(shelved, (1.0, -2.0, 1.0), (-1.98916967, 0.98919904))
    return -0.691 + 10 * math.log10(sum(x * x for x in weighted) / len(weighted))


def levelled(samples, lufs):
    gain = min(10 ** ((lufs - loudness(samples)) / 20), PEAK / max(map(abs, samples)))
    return [gain * x for x in samples]


def write_mp3(path, samples):
    """The encoder notes its padding in the file's header, which lets a loop join without a gap."""
    path.parent.mkdir(parents=True, exist_ok=True)
    pcm = array.array("h", (round(32767 * x) for x in samples)).tobytes()
    command = ["lame", "--quiet", "-r", "-s", str(RATE / 1000), "-m", "m", "-V", "4", "--noreplaygain", "-", str(path)]
    subprocess.run(command, input=pcm, check=True, capture_output=True)

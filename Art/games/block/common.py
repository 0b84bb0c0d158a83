"""What several screens show: the mascot, play points and particles."""

from look import motifs
from look.lettering import text
from look.mascot import mascot
from look.palette import BLUE, GREEN, INK, ORANGE, PINK, PURPLE, RAINBOW, TEAL, WHITE, YELLOW
from vector.drawing import Picture, flat, solid, stack
from vector.shape import line, ring


def _particles(stem, drawings, first=1):
    return {f"{stem}_{i:02d}": Picture.filled_by(57, 56, d, margin=5) for i, d in enumerate(drawings, first)}


def _wreath():
    stars = stack(*(solid(motifs.STAR.at(0, -98, 0.68), c).turned(45 * i) for i, c in enumerate(RAINBOW)))
    twinkles = motifs.TWINKLE.at(0, -100, 0.42).around(8).turned(22.5)
    return stack(flat(ring(0, 0, 98, 98, 16), YELLOW.light, 0.8, blur=4), flat(twinkles, WHITE), stars)


def icon():
    """For the window and the task bar."""
    return {"icon": Picture.filled_by(128, 128, mascot())}


def frames():
    times = line("M-6,-6 L6,6", 4.6).paired()
    unlimited = line("M0,0 C19,-23 23,23 0,0", 4.6).paired().scaled(1.05, 1.15)
    confetti = (solid(motifs.STAR, YELLOW), solid(motifs.HEART, PINK), solid(motifs.SQUARE, TEAL))
    sparks = (solid(motifs.STAR, YELLOW), solid(motifs.TWINKLE, BLUE), solid(motifs.HEART, PINK))
    notes = (
        solid(motifs.NOTE, PINK, relief=2),
        solid(motifs.TWO_NOTES, BLUE, relief=2),
        solid(motifs.NOTE.turned(15), GREEN, relief=2),
    )
    touches = (solid(motifs.STAR, ORANGE), motifs.bubble(PINK), solid(motifs.TWINKLE, PURPLE), motifs.bubble(TEAL))
    water = (motifs.bubble(), solid(motifs.DROP, BLUE, motifs.gloss(-7, 4, 0.45, -70)), motifs.bubble(TEAL))
    return {
        "egg": Picture.filled_by(42, 50, motifs.egg()),
        **{f"funny_{phase + 1:02d}": Picture.about_origin(276, 220, mascot(phase).moved(0, 1)) for phase in (0, 1)},
        **{f"num_{d:02d}": Picture.about_origin(21, 28, text(str(d), 30)) for d in range(10)},
        "num_un": Picture.about_origin(40, 28, flat(unlimited, INK.base)),
        "X": Picture.about_origin(22, 24, flat(times, INK.base).moved(0, 1)),
        **_particles("particle", confetti),
        "particle_04": Picture.about_origin(253, 239, _wreath()),
        **_particles("particle", sparks, first=5),
        **_particles("music_particle", notes),
        **_particles("new_particle", touches),
        **_particles("sea_particle", water),
    }

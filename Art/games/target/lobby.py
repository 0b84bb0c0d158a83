"""The start picture, the lobby and the page that tells how to play."""

from games.target.characters import hatted, rabbit
from games.target.patch import SOIL, bed, burrow, cabbage, cloud, fence, flower, gate, hills, lawn, sky, sprout, tuft
from games.target.signs import BACK, CROSS, TROPHY, at_rest, hammer, peeping, pressable
from look import motifs
from look.faces import face, laugh
from look.lettering import headline, label, text
from look.palette import BLUE, CREAM, GREEN, INK, ORANGE, PINK, PURPLE, RED, TEAL, WHITE, YELLOW
from look.widgets import icon
from vector.drawing import Picture, clip, flat, solid, stack
from vector.shape import box, circle, line, ring, union

_SKY = (960, 240)


def _moving_sky():
    """Clouds that cross an edge come twice, so that the picture joins itself."""
    width, height = _SKY
    clouds = ((90, 62, 0.9), (330, 128, 0.62), (560, 54, 0.7), (790, 116, 0.95), (960, 40, 0.6), (0, 40, 0.6))
    return Picture(width, height, sky(width, height) + stack(*(cloud(*place) for place in clouds)))


def _land():
    """Under the logo and the buttons, so what happens happens at the sides."""
    blooms = (
        (30, 372, PINK), (78, 392, YELLOW), (442, 380, RED), (396, 366, YELLOW), (28, 742, YELLOW),
        (74, 770, PINK), (420, 758, PINK), (456, 730, YELLOW), (230, 776, RED),
    )  # fmt: skip
    return stack(
        hills(),
        lawn(262),
        fence(330),
        *(tuft(x, y) for x, y in ((56, 390), (430, 372), (150, 782), (330, 776))),
        *(flower(*place) for place in blooms),
        bed(468, [sprout(24, 446), sprout(70, 452), cabbage(416, 450, 0.9), cabbage(456, 446, 0.9)], columns=()),
        bed(610, [], columns=()),
        fence(705, right=410),
        peeping(hatted("dx")).at(52, 610, 0.78),
        peeping(rabbit()).at(428, 610, 0.78),
    )


def _title():
    """448 by 240, about the origin."""
    first = headline("Grumble", (RED, ORANGE, YELLOW, GREEN, TEAL, BLUE, PURPLE)).fitted(440, 132)
    second = headline("Mole", (PINK, ORANGE, GREEN, BLUE)).fitted(300, 122)
    return first.moved(0, -49) + hammer().at(176, 7, 0.78, 24) + second.moved(-38, 49)


def _logo():
    """A mole looks over the first word."""
    above = clip(box(-60, -165, 120, 168), hatted("dd").moved(0, -162))
    return Picture.about_origin(448, 330, above + _title().moved(0, 54))


def _exit():
    arrow = motifs.FORWARD.at(7, 10, 0.5)
    return Picture.about_origin(60, 60, gate() + flat(arrow.grown(2.6), GREEN.dark) + flat(arrow, WHITE))


def _buttons():
    def worded(name, width, height, colour, sign, sign_x, words, size, words_x):
        return pressable(
            name, width, height, colour, sign.moved(sign_x, 0) + label(words, size, colour.dark).moved(words_x, 0)
        )

    question = flat(circle(0, 0, 25), WHITE) + text("?", 44, BLUE.dark)
    return {
        **worded("m_bt_play", 266, 112, GREEN, icon(motifs.PLAY, GREEN).scaled(1.65), -72, "Play", 52, 32),
        **worded("m_bt_ranking", 266, 100, ORANGE, icon(TROPHY, ORANGE).scaled(1.25), -80, "Ranking", 36, 30),
        **worded("m_bt_how", 246, 100, BLUE, question, -84, "How to play", 27, 27),
    }


def _start_picture():
    blooms = ((34, 772, PINK), (72, 730, YELLOW), (446, 766, RED), (412, 728, PINK))
    return stack(
        sky(),
        cloud(70, 44, 0.8),
        cloud(420, 30, 0.6),
        hills(),
        lawn(262),
        fence(330),
        bed(492, [sprout(x, 464) for x in (170, 312)], columns=()),
        bed(632, [cabbage(x, 612) for x in (38, 442)], columns=()),
        peeping(hatted("dx")).at(78, 492, 0.94),
        peeping(rabbit()).at(402, 492, 0.94),
        *(flower(x, y, colour, 1.3) for x, y, colour in blooms),
        peeping(hatted("dk")).at(240, 742, 1.95),
        _title().moved(240, 232),
    )


def _badge():
    """Smiling faces over the words for "Let's play together"."""
    board = solid(box(-41, -51, 82, 100, 16), CREAM)
    heads = stack(
        *(
            solid(circle(0, 0, 17), colour, relief=3).moved(x, y) + face(laugh, spread=14).at(x, y - 2, 0.42)
            for x, y, colour in ((-19, -24, YELLOW), (19, -24, PINK), (0, -7, TEAL))
        )
    )
    return board + heads + text("함께", 19, GREEN.dark).moved(0, 18) + text("놀아요", 19, GREEN.dark).moved(0, 36)


def _how_to_play():
    def card(y, height, colour, words):
        board, inside = box(14, y, 452, height, 26), box(22, y + 36, 436, height - 44, 19)
        heading = label(words, 25, colour.dark).moved(240, y + 19)
        return solid(board, colour, relief=5) + flat(inside, CREAM.base) + heading

    def figure(x, kind, gain):
        return peeping(hatted(kind), burrow).at(x, 246, 0.7) + label(gain, 36, GREEN.dark).moved(x, 279)

    def streak(x, rank, count, gain):
        return stack(
            text(count, 46, INK.base).moved(x - 66, 568),
            hammer(rank).at(x + 7, 543, 0.52, 14),
            label(gain, 36, BLUE.dark).moved(x + 66, 568),
        )

    ban = (ring(0, 0, 44, 44, 8) + line("M-31,-31 L31,31", 8)).moved(226, 408)
    misses = [hammer().at(x, 697, 0.5) for x in (92, 160, 228)]
    crosses = union(CROSS.at(x, 716, 1.1) for x in (92, 160, 228))
    moles = (("dd", "+1"), ("dx", "+1"), ("da", "+3"), ("db", "+3"), ("dk", "+5"))
    return stack(
        sky(),
        hills(),
        lawn(262),
        label("How to play", 42, BLUE.dark).moved(276, 46),
        card(90, 218, GREEN, "Hit the moles, again and again"),
        flat(box(22, 228, 436, 26), SOIL),
        *(figure(x, *mole) for x, mole in zip((70, 155, 240, 325, 410), moles)),
        card(318, 148, RED, "Not the rabbit"),
        peeping(rabbit()).at(110, 448, 0.68),
        hammer().at(222, 392, 0.5, -18),
        flat(ban.grown(2.4), RED.dark) + flat(ban, RED.base),
        label("−3", 54, RED.dark).moved(354, 408),
        card(476, 148, BLUE, "Hits in a row"),
        streak(132, 1, "10", "+3"),
        streak(350, 2, "20", "+5"),
        card(634, 148, ORANGE, "3 lives"),
        *misses,
        flat(crosses.grown(2.4), RED.dark) + flat(crosses, RED.base),
        flat(motifs.FORWARD.at(288, 722, 0.9), ORANGE.dark),
        label("The end", 30, ORANGE.dark).moved(382, 722),
    )


def start_frames():
    return {
        "default": Picture(480, 800, _start_picture()),
        "grade": Picture.about_origin(90, 110, _badge()),
    }


def frames():
    return {
        "howtoplay": Picture(480, 800, _how_to_play()),
        "m_bg_sky": _moving_sky(),
        "m_bg_grd2": Picture(480, 800, _land()),
        "m_bg_logo": _logo(),
        **_buttons(),
        "exit": _exit(),
        "m_bt_back_help": at_rest(70, 60, ORANGE, icon(BACK, ORANGE).scaled(0.85)),
        "m_bt_back": at_rest(70, 60, ORANGE, icon(BACK, ORANGE).scaled(0.85)),
    }

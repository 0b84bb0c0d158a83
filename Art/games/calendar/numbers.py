"""What both calendars print: the colours of the days, and numbers that all take the same room."""

from look.lettering import text
from look.palette import BLUE, INK, RED, mix
from vector.drawing import Picture

SUNDAY = mix(RED.base, RED.dark, 0.45)
SATURDAY = BLUE.dark
WEEKDAY = INK.dark
WEEK = (SUNDAY, *[WEEKDAY] * 5, SATURDAY)

# The top-left corners of the days' cells on a screen of 480 x 800. The two days of a sixth week lie on the fifth. The
# game has the same corners, in kWeeks in Games/Calendar/CalendarHub.cpp.
COLUMNS = (25, 92, 160, 227, 294, 362, 429)
ROWS = (162, 252, 342, 432, 522)
SIXTH_WEEK = ((39, 542), (120, 542))

DAY_NAMES = ("Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat")


def digits(stem, width, height, size, stretch=1.0, paint=WEEKDAY):
    """The frames of the digits 0 to 9."""
    return {
        f"{stem}_{digit:02d}": Picture.about_origin(width, height, text(str(digit), size, paint).scaled(1, stretch))
        for digit in range(10)
    }


def put_number(stage, stem, number, x, y, width):
    """A row of digits on a mock-up."""
    return stage.put(*((f"{stem}_{int(digit):02d}", x + width * i, y) for i, digit in enumerate(number)))

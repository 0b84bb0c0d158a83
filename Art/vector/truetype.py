"""Glyph outlines from a TrueType file.

As shapes, letters can be measured, swollen and shaded like everything else, and the pictures don't depend on how a
machine's font system is set up. Reads what Latin and Korean text need: the basic plane, without kerning.
"""

import struct

from vector.shape import Path, Shape

_ON_CURVE, _X_IS_BYTE, _Y_IS_BYTE, _REPEATED, _X_SAME_OR_POSITIVE, _Y_SAME_OR_POSITIVE = 1, 2, 4, 8, 16, 32
_OFFSETS_ARE_WORDS, _IS_SCALED, _MORE_PARTS = 0x01, 0xC8, 0x20
_WINDOWS_UNICODE = (3, 1)


class _Reader:
    def __init__(self, data, offset):
        self._data, self._offset = data, offset

    def many(self, layout):
        values = struct.unpack_from(">" + layout, self._data, self._offset)
        self._offset += struct.calcsize(">" + layout)
        return values

    def one(self, layout):
        return self.many(layout)[0]


def _coordinates(reader, flags, is_byte, same_or_positive):
    value, values = 0, []
    for flag in flags:
        if flag & is_byte:
            value += reader.one("B") * (1 if flag & same_or_positive else -1)
        elif not flag & same_or_positive:
            value += reader.one("h")
        values.append(value)
    return values


def _contour(points):
    """Path commands from (x, y, on curve); between two control points lies an implied point on the curve."""
    full = []
    for (x, y, on), (next_x, next_y, next_on) in zip(points, points[1:] + points[:1]):
        full.append(((x, y), on))
        if not on and not next_on:
            full.append((((x + next_x) / 2, (y + next_y) / 2), True))
    first = next(i for i, (_, on) in enumerate(full) if on)
    commands, controls = [("M", (full[first][0],))], ()
    for point, on in full[first + 1 :] + full[: first + 1]:
        if on:
            commands.append(("Q" if controls else "L", (*controls, point)))
        controls = () if on else (point,)
    return commands + [("Z", ())]


class Font:
    def __init__(self, file):
        self._data = file.read_bytes()
        directory = _Reader(self._data, 0)
        entries = [directory.many("4s4xI4x") for _ in range(directory.one("4xH6x"))]
        self._tables = {tag.decode(): offset for tag, offset in entries}
        self._em, self._long_offsets = self._table("head").many("18xH30xh")

    def has(self, character):
        return self._index(character) != 0

    def glyph(self, character):
        """The outline, standing on y = 0, and the advance to the next letter; the font's size is 1."""
        index = self._index(character)
        advance = self._table("hmtx", 4 * min(index, self._table("hhea").one("34xH") - 1)).one("H")
        return self._outline(index).scaled(1 / self._em, -1 / self._em), advance / self._em

    def _table(self, tag, offset=0):
        return _Reader(self._data, self._tables[tag] + offset)

    def _index(self, character):
        """The number of its glyph; 0, the box for missing letters, when there is none."""
        header = self._table("cmap")
        subtables = [header.many("HHI") for _ in range(header.one("2xH"))]
        start = next(entry[2] for entry in subtables if entry[:2] == _WINDOWS_UNICODE)
        table = self._table("cmap", start)
        count = table.one("6xH6x") // 2
        lasts, firsts, deltas, jumps = (table.many(f"{count}{layout}") for layout in ("H2x", "H", "h", "H"))
        code = ord(character)
        i = next(i for i, last in enumerate(lasts) if code <= last)
        if code < firsts[i]:
            return 0
        if jumps[i]:
            jump_offset = start + 16 + 6 * count + 2 * i
            code = self._table("cmap", jump_offset + jumps[i] + 2 * (code - firsts[i])).one("H")
        return (code + deltas[i]) & 0xFFFF

    def _outline(self, index):
        if self._long_offsets:
            start, end = self._table("loca", 4 * index).many("II")
        else:
            start, end = (2 * half for half in self._table("loca", 2 * index).many("HH"))
        if start == end:
            return Shape()
        reader = self._table("glyf", start)
        contour_count = reader.one("h8x")
        if contour_count < 0:
            return self._composed(reader)
        ends = [last + 1 for last in reader.many(f"{contour_count}H")]
        reader.many(f"{reader.one('H')}x")  # hinting instructions
        flags = []
        while len(flags) < ends[-1]:
            flag = reader.one("B")
            flags += [flag] * (1 + reader.one("B") if flag & _REPEATED else 1)
        xs = _coordinates(reader, flags, _X_IS_BYTE, _X_SAME_OR_POSITIVE)
        ys = _coordinates(reader, flags, _Y_IS_BYTE, _Y_SAME_OR_POSITIVE)
        points = [(x, y, flag & _ON_CURVE) for x, y, flag in zip(xs, ys, flags)]
        commands = [command for a, b in zip([0] + ends, ends) for command in _contour(points[a:b])]
        return Shape((Path(tuple(commands)),))

    def _composed(self, reader):
        """A glyph made of others, such as the i of its stem and its dot."""
        flags, index = reader.many("HH")
        if flags & _IS_SCALED:
            raise ValueError("glyphs with scaled parts aren't supported")
        part = self._outline(index).moved(*reader.many("hh" if flags & _OFFSETS_ARE_WORDS else "bb"))
        return part + self._composed(reader) if flags & _MORE_PARTS else part

#pragma once

#include <string>
#include <vector>

#include "Library/Motion/Tiles/TileMgr.h"

/// Tiles drawn as text, one row of tiles a string: '#' is a wall, 'E' the entrance, 'X' the exit. All are 32 by 32.
struct TileMap : CTileMgr {
    static constexpr float kTile = 32;

    explicit TileMap(std::vector<std::string> const& rows) {
        int const lines = static_cast<int>(rows[0].size());
        int const cols = static_cast<int>(rows.size());
        CTDLineCol<int> walls;
        walls.CreateLineCol(lines, cols);
        for (int line = 0; line < lines; ++line) {
            for (int col = 0; col < cols; ++col) walls.SetTType(line, col, rows[col][line] == '#');
        }
        CreateTileMgr(0, lines, cols, {}, CFPoint(kTile), &walls);
        for (int line = 0; line < lines; ++line) {
            for (int col = 0; col < cols; ++col) {
                if (rows[col][line] == 'E') SetEntrance({line, col});
                if (rows[col][line] == 'X') SetExit({line, col});
            }
        }
    }
    TileMap() = default;

    /// The sides by which the way enters and leaves the tiles, as "<^", and "  " off the way.
    std::vector<std::string> Way() const {
        auto const sign = [](int sides) {
            switch (sides & LRTB_ALL) {
                case 0: return ' ';
                case LRTB_LEFT: return '<';
                case LRTB_TOP: return '^';
                case LRTB_RIGHT: return '>';
                case LRTB_BOTTOM: return 'v';
                default: return '+';
            }
        };
        std::vector<std::string> rows(GetCol());
        for (int col = 0; col < GetCol(); ++col) {
            for (int line = 0; line < GetLine(); ++line) {
                int word = 0;
                GetCheck(line, col, word);
                rows[col] += {sign(word), sign(word >> 16)};
            }
        }
        return rows;
    }

    bool HasMarks() const {
        for (int i = 0, word = 0; GetCheck(i, word); ++i) {
            if (word != 0) return true;
        }
        return false;
    }
};

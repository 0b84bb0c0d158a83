/*
 * Turns a card id into month, type and value bits. SetPae splits the id, and MakeValue looks the
 * bits up in one fixed table, so the other queries need only test bits.
 */
#include "Games/Poker/GoStop/Pae.h"

namespace {

constexpr int kJunk = PAEVALUE_PE_1;
constexpr int kDouble = PAEVALUE_PE_2;
constexpr int kBright = PAEVALUE_GHANG;
constexpr int kAnimal = PAEVALUE_10;
constexpr int kBird = PAEVALUE_10 | PAEVALUE_BIRD;
constexpr int kRed = PAEVALUE_5 | PAEVALUE_HONG;
constexpr int kBlue = PAEVALUE_5 | PAEVALUE_CHUNG;
constexpr int kGrass = PAEVALUE_5 | PAEVALUE_CHO;

// Rows are months, columns types; the last row holds ids 48 to 51. Red, blue, grass and bird each
// occur three times, which the sets of three rely on. The rain ribbon has no colour and joins
// none.
constexpr int kValues[kPaeLines][kPaeTypes] = {
    {kBright, kRed, kJunk, kJunk},
    {kBird, kRed, kJunk, kJunk},
    {kBright, kRed, kJunk, kJunk},
    {kBird, kGrass, kJunk, kJunk},
    {kAnimal, kGrass, kJunk, kJunk},
    {kAnimal, kBlue, kJunk, kJunk},
    {kAnimal, kGrass, kJunk, kJunk},
    {kBright, kBird, kJunk, kJunk},
    {kAnimal | kDouble | PAEVALUE_9, kBlue, kJunk, kJunk},
    {kAnimal, kBlue, kJunk, kJunk},
    {kBright, kDouble, kJunk, kJunk},
    {kBright | PAEVALUE_BE_GHANG, kAnimal | PAEVALUE_BE_10, PAEVALUE_5 | PAEVALUE_BE_5, kDouble},
    {PAEVALUE_BONUS | PAEVALUE_PE_3, PAEVALUE_BONUS | kDouble, PAEVALUE_BOMB, PAEVALUE_BACK},
};

}  // namespace

tagPae tagPae::Of(int id) {
    tagPae pae;
    pae.SetPae(id);
    return pae;
}

// Id 32 gives month 8 and type 0, the animal that is also double junk.
void tagPae::SetPae(int id) {
    type = id < 0 ? -1 : id % kPaeTypes;
    number = id < 0 ? -1 : id / kPaeTypes;
    MakeValue();
}

void tagPae::MakeValue() {
    if (number >= kPaeLines) {
        value = PAEVALUE_BACK;
    } else {
        // The bounds guard the table, since the fields can also be set directly.
        value = number < 0 || type < 0 || type >= kPaeTypes ? 0 : kValues[number][type];
    }
}

int tagPae::PeValue() const {
    if (value & PAEVALUE_PE_3) return 3;
    if (value & PAEVALUE_PE_2) return 2;
    return value & PAEVALUE_PE_1 ? 1 : 0;
}

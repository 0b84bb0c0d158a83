/*
 * Holds the corners of each place at the table and finds the place of a seat. In Hold'em the seat
 * number is the place itself; in other games a map of five entries names it.
 */
#include "Games/Poker/Scene/UserPos.h"

#include "App/Hub/Selection.h"
#include "Games/Poker/CardProcess.h"

namespace {

constexpr tagUserPos kPlaces[] = {
    {{320, 333}, {363, 320}, {324, 337}, {400, 339}, {400, 361}, {400, 383}, {403, 383}},
    {{132, 333}, {210, 310}, {211, 337}, {133, 339}, {133, 361}, {133, 383}, {139, 383}},
    {{21, 233}, {105, 248}, {100, 237}, {21, 239}, {21, 261}, {21, 283}, {28, 283}},
    {{21, 132}, {100, 106}, {100, 136}, {21, 138}, {21, 160}, {21, 182}, {28, 182}},
    {{132, 30}, {211, 40}, {211, 35}, {133, 37}, {133, 59}, {133, 81}, {139, 81}},
    {{505, 30}, {515, 40}, {509, 35}, {586, 37}, {586, 59}, {586, 81}, {588, 81}},
    {{614, 132}, {626, 106}, {618, 136}, {696, 138}, {696, 160}, {696, 182}, {697, 182}},
    {{614, 233}, {626, 245}, {618, 237}, {696, 239}, {696, 261}, {696, 283}, {697, 283}},
    {{505, 333}, {515, 310}, {509, 337}, {586, 339}, {586, 360}, {586, 381}, {588, 383}},
};
// The index is the seat and the value its place: outside Hold'em, seat 3 sits at place 6.
constexpr int kFiveSeats[] = {0, 2, 3, 6, 7};

}  // namespace

void CUserPos::CreateUserPos() {
    if (!CreateUserPos(static_cast<int>(std::size(kPlaces)))) return;
    // The list was made with as many entries as kPlaces has, which keeps the running index inside
    // the table.
    for (int place = 0; auto const& [key, pos] : *this) *pos = kPlaces[place++];
    m_vFiveSeats.assign(std::begin(kFiveSeats), std::end(kFiveSeats));
}

bool CUserPos::FindTypeUserPos(int seat, tagUserPos** pos) const {
    int place = seat;
    if (!gcSelection.m_cCardProcess.IsHoldom()) m_vFiveSeats.GetVector(seat, place);
    return GetUserPosPtr(place, pos);
}

#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/Vector.h"

/// Where the parts of a place at the table are: their top-left corners in design units.
struct tagUserPos {
    CFPoint back;  ///< The box behind the avatar.
    CFPoint seat;  ///< The sit button.
    CFPoint avatar;
    CFPoint name;
    CFPoint money;
    CFPoint handMoney;
    CFPoint bet;  ///< The picture of the last bet.

    void ClearUserPos() { *this = {}; }
};

/// The nine places. Hold'em uses them all; in games with five seats, each seat has the place that a map names.
class CUserPos : public CTPairPVector<int, tagUserPos> {
public:
    void InitUserPos() {}
    void FreeUserPos() {}

    bool CreateUserPos(int count) { return CreateVector(count); }
    void CreateUserPos();
    bool GetUserPosPtr(int place, tagUserPos** pos) const { return GetVectorPtr(place, pos); }
    /// The place of a seat in the present game.
    bool FindTypeUserPos(int seat, tagUserPos** pos) const;

    CTVector<int> m_vFiveSeats;
};

/*
 * Plays a track of records on a quad. ShowKey and ShowWay only look the records up by index; how a
 * record or a blend gets onto the quad is left to ShowRecord and ShowBlend of the derived players.
 */
#include "Library/Draw/Players/DrawInfoMgr.h"

template <class Track>
void CTDrawPlayer<Track>::FreePlayer() {
    this->DelVector();
    tagDrawImageVecTexInfo::Clear();
}

template <class Track>
CFPoint CTDrawPlayer<Track>::SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
    CFPoint const step = tagDrawImageVecTexInfo::SetMove(pos, absolute, bounds, rebuild);
    if (step.IsClear()) return step;
    // The records take the step that the quad made within `bounds`, as a relative move. Passing on
    // an absolute `pos` would put them all at one place.
    for (auto& [time, record] : *this) record.SetMove(step, false, bounds, rebuild);
    return step;
}

template <class Track>
bool CTDrawPlayer<Track>::ShowKey(int index) {
    m_nIndex = index;
    if (!this->IsUsableArray(index)) return false;
    ShowRecord(&(*this)[index].second);
    return true;
}

template <class Track>
bool CTDrawPlayer<Track>::ShowWay(int from, int to, double rate) {
    Record* start = nullptr;
    Record* end = nullptr;
    this->GetVectorPtr(from, &start);
    this->GetVectorPtr(to, &end);
    if (start && end) {
        ShowBlend(start, end, rate, IsMode(PLAYMODE_INVERSE));
    } else if (start || end) {
        ShowRecord(start ? start : end);
    }
    return start || end;
}

// The template's bodies stand in this .cpp, so each track type needs its instantiation here to
// link.
template class CTDrawPlayer<CPVDrawInfo>;
template class CTDrawPlayer<CPVDrawImageInfo>;

void CDrawImageInfoMgr::ShowBlend(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate, bool reverse) {
    if (IsMode(PLAYMODE_SIZE)) {
        SetLerpSize(from, to, rate, reverse);
    } else {
        SetLerpImageEnd(from, to, rate, reverse);
    }
}

/*
 * Applies one current key to a list of quads. CMoveInfoMgr works out the key first, and only if
 * that succeeds does MoveQuads hand it on, to the whole group through CDrawGroup or to the
 * selected quads one by one. m_nSelectLimit alone chooses between the two ways.
 */
#include "Library/Draw/Players/MoveInfoDrawVectorMgr.h"

#include "Library/Draw/Quads/DrawGroup.h"

void CMoveInfoDrawVectorMgr::FreeMoveInfoDrawVectorMgr() {
    FreeVDrawImageVecTexInfo();
    FreeMoveInfoMgr();
}

void CMoveInfoDrawVectorMgr::AllSelect() {
    for (int i = 0; i < TotalDrawImageVecTexInfo(); ++i) m_vSelected.AddVector(i);
    m_nSelectLimit = 0;
}

void CMoveInfoDrawVectorMgr::SetSelect(int index, bool select) {
    if (select) {
        m_vSelected.AddVector(index);
    } else {
        m_vSelected.DelVector(index);
    }
    // Repeated entries count toward the limit too. With a limit of 2 and a selection of 0, 1,
    // selecting 1 again drops the 0 and leaves 1, 1.
    if (m_nSelectLimit <= 0) return;
    while (m_vSelected.TotalVector() > m_nSelectLimit) m_vSelected.DelBeginVector();
}

bool CMoveInfoDrawVectorMgr::SetMoveInfoMgr(int index) { return CMoveInfoMgr::SetMoveInfoMgr(index) && MoveQuads(); }

bool CMoveInfoDrawVectorMgr::SetMoveInfoMgr(int from, int to, double rate) {
    return CMoveInfoMgr::SetMoveInfoMgr(from, to, rate) && MoveQuads();
}

bool CMoveInfoDrawVectorMgr::MoveQuads() {
    // Without a limit the selection isn't looked at, even if it has entries.
    if (m_nSelectLimit <= 0) {
        CDrawGroup::SetMove(GetDrawImageVecTexInfoPtr(), GettMoveInfoPtr(), &m_tResolved, nullptr, true);
        return true;
    }
    for (int const index : m_vSelected) {
        tagDrawImageVecTexInfo* quad = nullptr;
        // The selection can name quads that are gone, since freeing the quads doesn't clear it.
        // Such entries are passed over.
        if (!GetDrawImageVecTexInfoPtr(index, &quad)) continue;
        quad->SetMove(GettMoveInfoPtr(), &m_tResolved, nullptr, true);
    }
    return true;
}

CFPoint CMoveInfoDrawVectorMgr::SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
    // The keys take the step of the quads. Before the first play the current key isn't where these are.
    CFPoint const step = CDrawGroup::SetMove(GetDrawImageVecTexInfoPtr(), pos, absolute, bounds, rebuild);
    CMoveInfoMgr::SetMove(step, false);
    return step;
}

CFPoint CMoveInfoDrawVectorMgr::SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out,
                                        CFRect const* bounds, bool rebuild) {
    return CDrawGroup::SetMove(GetDrawImageVecTexInfoPtr(), center, key, out, bounds, rebuild);
}

/*
 * Builds keys from positions and turns that are given relative to a quad or to the key before. Add
 * and Insert first make room in the list, and Build then fills the new key: time, position, and
 * either the look it was given or that of its predecessor. LeadQuad supplies the corner and the
 * centre to count from, and may be null, in which case the key is built without them.
 */
#include "Library/Draw/Players/MoveKeyMgr.h"

#include "Library/Draw/Quads/DrawInfo.h"
#include "Library/View/Records/ResizeInfo.h"

tagMoveInfo* CMoveKeyMgr::KeyAt(int index) {
    tagMoveInfo* key = nullptr;
    GetMoveInfoPtr(index, &key);
    return key;
}

void CMoveKeyMgr::AddLeadKey(double time) {
    tagDrawInfo const* const quad = LeadQuad();
    if (!IsEmptyMoveInfo() || !quad) return;
    AddEntry(static_cast<CVMoveInfo&>(*this), [&](tagMoveInfo& key) {
        quad->MakeMoveInfoMRTF(&key, /*moveAbsolute=*/true, /*rotateAbsolute=*/false);
        key.SetTime(time);
    });
}

int CMoveKeyMgr::Add(NewKey const& key, double firstTime) {
    // The key from the quad must come first, as the new one counts from it. On an empty list with
    // a quad it gets index 0, and the new key gets 1, which is the index returned.
    AddLeadKey(firstTime);
    int const index = AddMoveInfo(nullptr);
    if (index >= 0) Build(index, key);
    return index;
}

bool CMoveKeyMgr::Insert(int index, NewKey const& key) {
    if (!InsertMoveInfo(index, nullptr)) return false;
    Build(index, key);

    CFPoint const pos = KeyAt(index)->m_ptPos;
    tagMoveInfo* const next = KeyAt(index + 1);
    // The way to the next key now starts at the new one, so its time is worked out afresh. With
    // the new key at (30, 0) and the next at (100, 0), the way is (70, 0). If both are at the same
    // place there is no way to measure, and the time stays.
    if (next && next->m_ptPos != pos) next->SetTime(gtResizeInfo.MoveSetTime(next->m_ptPos - pos));
    if (IsPlay()) ReSetPlay();
    return true;
}

void CMoveKeyMgr::Build(int index, NewKey const& source) {
    // The key must exist already, as the pointer isn't checked. For index 0 the lookup of -1 gives
    // null, which means that there is no key before.
    tagMoveInfo& key = *KeyAt(index);
    tagMoveInfo const* const previous = KeyAt(index - 1);
    key.SetTime(source.time);
    // A full key that has nothing to count from stays at (0, 0), unturned.
    if (previous || LeadQuad() || !source.look) SetKeyPos(index, source.pos, source.absolute);
    if (source.look) {
        Look const& look = *source.look;
        // Needs the position set above: the centre of rotation is that of the quad once it has
        // arrived at this key.
        if (LeadQuad()) SetKeyRotate(index, key.m_ptPos, look.angle, look.rotatePos, look.rotateAbsolute);
        key.SetScale(look.scale.x, look.scale.y, look.scalePos);
        key.SetAlphaColor(look.color);
    } else if (previous) {
        // Copies just these two parts of the key before, so that the new key keeps its own time
        // and position.
        static_cast<tagLook&>(key) = *previous;
        static_cast<tagTurn&>(key) = *previous;
    }
}

void CMoveKeyMgr::SetKeyPos(int index, CFPoint pos, bool absolute) {
    tagMoveInfo& key = *KeyAt(index);
    if (tagMoveInfo const* const previous = KeyAt(index - 1)) {
        // With the key before at (100, 50), a relative (20, 0) gives the target (120, 50).
        key.SetMoveTrue(previous->m_ptPos, pos, absolute);
    } else if (tagDrawInfo const* const quad = LeadQuad()) {
        key.SetMoveTrue(quad->m_rcDst.TopLeft(), pos, absolute);
    } else {
        key.SetMove(pos, absolute);
    }
}

/// For a quad whose top-left corner is `quadPos`; the first key takes the quad as it is.
void CMoveKeyMgr::SetKeyRotate(int index, CFPoint quadPos, float angle, CFPoint rotatePos, bool absolute) {
    // There must be a leading quad; both callers test for it.
    CFRect const area = LeadQuad()->m_rcDst;
    // Later keys use the quad's size at `quadPos`. A quad of 40 by 20 at (100, 50) has its centre
    // at (120, 60).
    CFPoint const center = index > 0 ? CFRect(quadPos, area).Center() : area.Center();
    KeyAt(index)->SetRotateFalse(center, angle, rotatePos, absolute);
}

int CMoveKeyMgr::AddMoveInfoDrawMgr(double time, CFPoint pos, bool absolute, float scaleX, float scaleY,
                                    CFPoint scalePos, std::uint32_t color, float angle, CFPoint rotatePos,
                                    bool rotateAbsolute, double firstTime) {
    Look const look{{scaleX, scaleY}, scalePos, color, angle, rotatePos, rotateAbsolute};
    return Add({time, pos, absolute, look}, firstTime);
}

int CMoveKeyMgr::AddMoveInfoDrawMgr(double time, CFPoint pos, bool absolute, double firstTime) {
    // No look is given, so Build takes scale, colour and turn from the key before.
    return Add({time, pos, absolute}, firstTime);
}

bool CMoveKeyMgr::InsertMoveInfoDrawMgr(int index, double time, CFPoint pos, bool absolute, float scaleX, float scaleY,
                                        CFPoint scalePos, std::uint32_t color, float angle, CFPoint rotatePos,
                                        bool rotateAbsolute) {
    Look const look{{scaleX, scaleY}, scalePos, color, angle, rotatePos, rotateAbsolute};
    return Insert(index, {time, pos, absolute, look});
}

bool CMoveKeyMgr::InsertMoveInfoDrawMgr(int index, double time, CFPoint pos, bool absolute) {
    return Insert(index, {time, pos, absolute});
}

bool CMoveKeyMgr::ChangeMoveInfoDrawMgr(int index, CFPoint pos, bool absolute) {
    if (!IsUsableMoveInfo(index)) return false;
    SetKeyPos(index, pos, absolute);
    return true;
}

bool CMoveKeyMgr::ChangeMoveInfoDrawMgr(int index, float angle, CFPoint rotatePos, bool absolute) {
    if (!IsUsableMoveInfo(index)) return false;
    // Without a quad there is no centre to count from, so the base class changes the key by
    // itself.
    if (!LeadQuad()) return ChangeMoveInfo(index, angle, rotatePos, absolute);
    // For the first key SetKeyRotate uses the quad's present area and ignores the corner, so an
    // empty point will do.
    SetKeyRotate(index, index > 0 ? KeyAt(index - 1)->m_ptPos : CFPoint(), angle, rotatePos, absolute);
    return true;
}

bool CMoveKeyMgr::ChangeMoveInfoDrawMgr(int index, float scaleX, float scaleY, CFPoint scalePos) {
    return ChangeMoveInfo(index, scaleX, scaleY, scalePos);
}

bool CMoveKeyMgr::ChangeMoveInfoDrawMgr(int index, unsigned char alpha, unsigned char red, unsigned char green,
                                        unsigned char blue) {
    return ChangeMoveInfo(index, alpha, red, green, blue);
}

/*
 * Keeps the balls of a game and turns its bodies into records for drawing. A ball starts in
 * `AddBall`, which writes the taps to go into its object info; `FillRecord` copies that info into
 * a record, and `GetObjectView_UnFixed` derives the scale from it. The getters pass through
 * `ClearRecord` first, so a null record ends in an empty rectangle.
 */
#include "Games/Balls/BallProcess.h"

#include "Library/View/Records/ObjectView.h"

CBallProcess::CBallProcess() {
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
}

void CBallProcess::MoveFixedVec(double driftTime, double turnTime) {
    constexpr tagVector3 kDrift(10, 0);
    constexpr float kWholeTurn = 360;
    m_cMove.SetValueProcess(driftTime, {}, kDrift);
    m_cMove.Play();
    m_cRotate.SetValueProcess(turnTime, 0, kWholeTurn);
    m_cRotate.Play();
}

int CBallProcess::AddBall(tagVector3 position, tagVector3 velocity) {
    int const index =
        AddVMotion_UnFixed(&m_vBall, position, velocity, m_fBallAccel, m_vBallAccel, m_fRadius, /*contactDelete=*/true);
    // State and Action start equal, so `MakeRadius` gives a new ball the full radius. With radius
    // 25 and three taps, one tap used leaves 25 - 2 * (3 - 2) = 23.
    if (index >= 0) m_vBall[index].second->SetObjectInfo(tagType(0, 0, m_nBallType, m_nBallType).GetType());
    return index;
}

void CBallProcess::DelVMotion() {
    m_UnFixed.DelVector();
    m_vBall.DelVector();
}

bool CBallProcess::ClearRecord(tagObjectView* record) {
    if (record) record->ClearObjectView();
    return record != nullptr;
}

CFRect CBallProcess::FillRecord(CVMotion const& body, tagObjectView& record) {
    CFRect const area = body.Area().ToFRect();
    record.SetType(body.GetObjectInfo());
    if (body.Type() == VMOTIONTYPE_CIRCLE) {
        record.m_ptPos = body.Pos().ToFPoint();
        record.SetScale(body.Radius());
    } else {
        record.m_ptPos = area.TopLeft();
    }
    return area;
}

CFRect CBallProcess::FillRecord(CVMotionVec const& quad, tagObjectView& record, tagVector3* corners) {
    if (corners) {
        // Row by row, not round the edge.
        corners[0] = quad.AreaTL();
        corners[1] = quad.AreaTR();
        corners[2] = quad.AreaBL();
        corners[3] = quad.AreaBR();
    }
    return FillRecord(quad, record);
}

CFRect CBallProcess::GetObjectView_Back(tagObjectView* record) const {
    if (!ClearRecord(record)) return {};
    CFRect const area = m_vArea.ToFRect();
    record->m_ptPos = area.TopLeft();
    return area;
}

CFRect CBallProcess::GetObjectView_UnFixed(int index, tagObjectView* record) const {
    CFRect const area = FillRecord(m_vBall, index, record);
    // Replaces the radius that a circle gets as its scale from `FillRecord`: 23 of 25 gives 0.92.
    // The empty rectangle also stands for a null record, which must not be touched.
    if (!area.IsEmpty()) record->SetScale(MakeRadius(record->Action(), record->State()) / m_fRadius);
    return area;
}
CFRect CBallProcess::GetObjectView_Area(int index, tagObjectView* record) const {
    return FillRecord(m_cBottom, index, record);
}

/*
 * Deals types from a cycle, a preview queue or weighted draws, turning the zero-based indexes of
 * the first and last into types from 1.
 */
#include "Library/Motion/Shapes/TypeChoice.h"

void CTypeChoice::MakeRandom(int count, int weight, bool cycle) {
    m_cRandom.CreateRandom(count, weight, 0);
    m_vCycle.DelVector();
    if (!cycle) return;
    m_vCycle.MakeGen(count);
    m_vCycle.VectorBegin();
}

int CTypeChoice::MakeType() { return m_cRandom.GetRandom(false) + 1; }

int CTypeChoice::MakePType() {
    if (int index = 0; m_vCycle.BeginToNextCircle(index)) return index + 1;

    auto const queue = m_cPrevType.Elements();
    if (queue.empty()) return MakeType();
    // Queue 3, 5, 2 with a new draw of 4 becomes 5, 2, 4 and gives 5; a queue of one gives the new
    // draw itself.
    m_cPrevType.ShiftFrontTType(1);
    queue.back() = MakeType();
    return queue.front().GetType();
}

int CTypeChoice::MakePrevType(int count) {
    if (count <= 0) {
        m_cPrevType.DelArray();
        return 0;
    }
    if (!m_cPrevType.IsArray(count)) m_cPrevType.CreateArray(count);
    for (tagType& type : m_cPrevType.Elements()) type = MakeType();
    return count;
}

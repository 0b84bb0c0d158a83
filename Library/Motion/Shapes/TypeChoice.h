#pragma once

#include "Library/Base/Lists/DArray.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/Random.h"
#include "Library/Base/Type.h"

/// Chooses the type of the next motion that a manager or a spawner makes. Types count from 1.
class CTypeChoice {
public:
    CRandom m_cRandom;  ///< Entry i is the weight of type i + 1.
    /// The preview queue: the type given out last, followed by the coming ones. Its length is fixed.
    CTDArray<tagType> m_cPrevType;
    CTVector<int> m_vCycle;  ///< Types less 1, dealt in turn from its cursor.

    virtual ~CTypeChoice() = default;

    /// Sets up `count` types of equal weight. With `cycle` they are dealt in turn, whatever their weights.
    virtual void MakeRandom(int count, int weight, bool cycle);
    /// A draw by weight; 1 while there are no types.
    virtual int MakeType();
    /// The type of the next motion: from the cycle, else from the preview queue, else a fresh draw.
    virtual int MakePType();
    /// Makes the preview queue `count` fresh draws, and returns its length.
    int MakePrevType(int count);

protected:
    /// Draws the whole preview queue anew.
    void RefillPrevType() { MakePrevType(m_cPrevType.GetArray()); }
    /// Sets the whole preview queue to type 0.
    void BlankPrevType() { m_cPrevType.SetTType(tagType()); }
};

#pragma once

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"

/// One transform: a key frame, the live state of a player, or the change between two states.
struct tagTransInfo {
    /// The blend factors "one" and "source colour" as the low and the high half.
    static constexpr int kBright = 0x300 << 16 | 1;

    CFPoint m_ptPos;  ///< A position or a displacement, in the coordinates of whoever plays the track.
    float m_fScaleX = 1;
    float m_fScaleY = 1;
    float m_fRotate = 0;  ///< Degrees.
    unsigned char m_nAlpha = kOpaqueAlpha;
    int m_nReserved = 0;  ///< The owner's code for the key, such as an event or a phase.
    int m_nBright = 0;    ///< 0 or kBright: the blend word of an object view.

    tagTransInfo() = default;
    tagTransInfo(CFPoint pos, float scaleX, float scaleY, float rotate, unsigned char alpha, int reserved) {
        SetTransInfo(pos, scaleX, scaleY, rotate, alpha, reserved);
    }

    virtual void ClearTransInfo();
    /// Becomes the transform at `rate` between the two, with the reserved value and the bright word of `to`. The
    /// rotation is a plain number: from 350 to 10 it turns back. Of a single record it takes all but the bright word.
    virtual void SetLerp(tagTransInfo* from, tagTransInfo* to, double rate);
    /// This minus `other`, with the alpha wrapped to 8 bits, the own reserved value and no bright word; a copy for
    /// null.
    virtual tagTransInfo DiffTranInfo(tagTransInfo* other);

    // None of these touches the bright word.
    void SetTransInfo(CFPoint pos, float scaleX, float scaleY, float rotate, unsigned char alpha, int reserved);
    /// At (0, 0).
    void SetTransInfo(float scaleX, float scaleY, float rotate, unsigned char alpha, int reserved);
    /// Null changes nothing.
    void SetTransInfo(tagTransInfo const* source);

    void SetBright(bool on) { m_nBright = on ? kBright : 0; }
    tagTransInfo* GetTransInfoPtr() { return this; }
    tagTransInfo const* GetTransInfoPtr() const { return this; }
};

/// A list of transforms. The adds return the new index; the rest answer false for a bad index.
class CVTransInfo : public CTVector<tagTransInfo> {
public:
    /// Appends a default record. `out` is optional.
    int AddVTransInfo(tagTransInfo** out);
    int AddVTransInfo(CFPoint pos, float scaleX, float scaleY, float rotate, unsigned char alpha, int reserved);
    bool GetVTransInfoPtr(int index, tagTransInfo** out);

    bool ChangeVTransInfoPos(int index, CFPoint pos);
    bool ChangeVTransInfoScale(int index, float scaleX, float scaleY);
    bool ChangeVTransInfoRotate(int index, float rotate);
    bool ChangeVTransInfoAlpha(int index, unsigned char alpha);
    bool ChangeVTransInfoBright(int index, bool bright);
    bool ChangeVTransInfoReserved(int index, int reserved);
};

/// A track of key frames in the order of adding. A key's time is the length in seconds of the step that ends at it.
/// The adds return the new index; the rest answer false for a bad index.
class CPVTransInfo : public CTPairVector<double, tagTransInfo> {
public:
    void InitPVTransInfo() {}
    void FreePVTransInfo() { DelPVTransInfo(); }
    void DelPVTransInfo();

    /// Appends a default record. `out` is optional.
    int AddPVTransInfo(double time, tagTransInfo** out);
    int AddPVTransInfo(double time, CFPoint pos, float scaleX, float scaleY, float rotate, unsigned char alpha,
                       int reserved);
    /// `index` may be the count.
    bool InsertPVTransInfo(int index, double time, CFPoint pos, float scaleX, float scaleY, float rotate,
                           unsigned char alpha, int reserved);

    int TotalPVTransInfo() const { return TotalVector(); }
    bool IsEmptyPVTransInfo() const { return empty(); }
    bool GetIDPVTransInfo(int index, double& time) const;
    bool GetPVTransInfoPtr(int index, tagTransInfo** out);
    bool GetPVTransInfoEnd(tagTransInfo** out);

    bool ChangePVTransInfoPos(int index, CFPoint pos);
    bool ChangePVTransInfoScale(int index, float scaleX, float scaleY);
    bool ChangePVTransInfoRotate(int index, float rotate);
    bool ChangePVTransInfoAlpha(int index, unsigned char alpha);
    bool ChangePVTransInfoBright(int index, bool bright);
    bool ChangePVTransInfoReserved(int index, int reserved);
};

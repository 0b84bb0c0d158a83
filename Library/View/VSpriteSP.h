#pragma once

#include <string>

#include "Library/Base/Time/VString.h"
#include "Library/View/EngineView.h"
#include "Library/View/TSprite.h"

/// A view that is a flip-book: it shows a list of image names one after another, and hides for an empty name. The
/// names have a clock of their own, beside that of the transform keys; `OnProcess` steps both.
template <class N, class T>
class CTIViewSP : public CTIView<N, T> {
public:
    CTIViewSP() { InitTIViewSP(); }
    ~CTIViewSP() override { FreeTIViewSP(); }

    void InitTIViewSP() {}
    void FreeTIViewSP() {}

    void AddString(std::string const& name) { m_cVString.AddString(name); }
    /// The number of names.
    int TotalStringProcess() const { return m_cVString.TotalVector(); }
    /// Each name shows for `time` seconds. A time of 0 keeps the one set before, and leaves a running play alone.
    /// `mode` holds PLAYMODE_ bits.
    void PlayString(double time, int mode);
    /// The image stays.
    void StopString() { m_cVString.Stop(); }

    /// Answers for the transform keys while they play, otherwise for the names.
    int OnProcess(double dt) override;
    virtual CFPoint GetBaseSize() const { return {}; }

    CVString m_cVString;  ///< The names and their player.
};

class CTVSpriteSP;
extern template class CTIViewSP<engine::Node, CTVSpriteSP>;

/// A flip-book sprite.
class CTVSpriteSP : public CTEngineView<CTSprite, CTIViewSP<engine::Node, CTVSpriteSP>> {
public:
    CTVSpriteSP();
    ~CTVSpriteSP() override;

    void InitTVSpriteSP() {}
    void FreeTVSpriteSP() {}

    static CTVSpriteSP* NewSprite() { return engine::make<CTVSpriteSP>(); }
    static CTVSpriteSP* NewSprite(std::string const& name) { return NewShowing<CTVSpriteSP>(name); }
    static CTVSpriteSP* NewSprite(std::string const& name, engine::Rect area) {
        return NewShowing<CTVSpriteSP>(name, area);
    }
};

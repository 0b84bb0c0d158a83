#pragma once

#include "Games/WidgetDemo/DemoParts.h"
#include "Library/Widgets/BasisLayer.h"
#include "Library/Widgets/BasisSprite.h"

/// The popup of the widget demo: a swaying panel with a button, a label and a timer. A release of the button starts the
/// question in the label anew.
class CUISPopup : public CTSBasis_Manager {
public:
    void InitUISPopup() {}
    void FreeUISPopup() {}

    /// Fills it. File it in its container first.
    void CreateSPopup();
    /// Starts the timer anew.
    void ProgressTimer();
    /// As the button does.
    void CallFunction(unsigned code, int value);

    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    void OnRemoveBasis() override;

private:
    CTSBasis_Button* m_pcButton = nullptr;
    CTLBasis* m_pcLabel = nullptr;
    engine::Held<CDemoTimer> m_pcProgressTimer;
};

/// A popup that is a layer of its own, and lets no touch through. Make it with `engine::make`, and then call
/// `CreatePopup`.
class CUIPopup : public CTBasisLayer {
public:
    CUIPopup() { InitUIPopup(); }

    void InitUIPopup() {
        CUIPopup::FreeInterface();
        SetTouchOnly(true);
    }
    void FreeUIPopup() {}

    /// False when the layer can't be set up.
    bool CreatePopup() { return setUp(); }
    void MakeInterface(bool portrait) override;
    void FreeInterface() override;

private:
    CTSBasis_Button* m_pcButton = nullptr;
    CTLBasis* m_pcLabel = nullptr;
};

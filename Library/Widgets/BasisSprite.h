#pragma once

#include <string>

#include "Library/Widgets/BasisNode.h"
#include "Library/Widgets/ButtonLooks.h"

/// A picture that is a widget.
class CTSBasis : public CTBasis<CTSprite> {
public:
    void InitTSBasis() { ResetNodeTransform(); }
    void FreeTSBasis() {}
};

/// A picture that changes with the state of the button.
class CTSBasis_Button : public CTSBasis, public CTButtonLooks<std::string> {
public:
    void InitTSBasis_Button() { DelButtonID(); }
    void FreeTSBasis_Button() {}

    /// An empty name is left out, and the next one takes its place.
    void CreateButton(CFPoint pos, std::string const& normal, std::string const& pressed, std::string const& disabled);
    void OnChangeState() override;
};

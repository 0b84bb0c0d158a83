#pragma once

#include <string>

#include "Library/Base/Time/VString.h"
#include "Library/Widgets/BasisNode.h"

/// A text that is a widget, and can appear piece by piece.
///
/// Texts are CP949 unless `utf8` says otherwise.
class CTLBasis : public CTBasis<CTViewNode<engine::Label>> {
public:
    void InitTLBasis() { ResetNodeTransform(); }
    void FreeTLBasis() {}

    void SetLabelInfo(std::string const& text, std::string const& font, int fontSize, bool utf8);
    /// An empty label with a fixed text box. `align` holds LRTB sides; an axis without one is centred.
    void SetLabelInfo(std::string const& font, int fontSize, CFPoint box, int align);
    void SetLabel(std::string const& text, bool utf8);
    void SetLabelArea(std::string const& text, CFPoint pos, bool utf8);
    void SetLabelArea(CFPoint pos) { SetTBasisArea(pos, ToFPoint(size())); }

    /// Prepares the reveal of a CP949 text, with a step each `interval` seconds. An empty separator cuts it into
    /// characters. The pieces are shown run together; the whole text comes at the end.
    void SetLabelStep(double interval, std::string const& text, std::string const& separator);
    /// Empties the label and starts the reveal. One that is running goes on from where it is.
    void PlayStep(bool loop);
    /// Shows the whole text.
    void StopStep();

    int OnProcess(double dt) override;

private:
    CVStringStep m_cStep;
};

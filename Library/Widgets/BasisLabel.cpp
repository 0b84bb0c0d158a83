/*
 * Sets the style and text of a label widget and reveals a text piece by piece. `SetLabelStep` cuts
 * the text into `m_cStep`, `PlayStep` starts it, and `OnProcess` then copies the current piece of
 * the reveal into the label, or the whole text at an end. Call `SetLabelStep` before `PlayStep` or
 * `StopStep`, since both can show the full text that it stored.
 */
#include "Library/Widgets/BasisLabel.h"

#include "Library/Base/LRTB.h"
#include "Library/Base/Texts/UnicodeTo.h"
#include "Library/Base/Texts/VParser.h"

namespace {

std::string ToUTF8(std::string const& text, bool isUTF8) { return isUTF8 ? text : UnicodeTo::AsciiToUTF8(text); }

}  // namespace

void CTLBasis::SetLabelInfo(std::string const& text, std::string const& font, int fontSize, bool utf8) {
    setStyle({.font = font, .fontSize = static_cast<float>(fontSize)});
    SetLabel(text, utf8);
}

void CTLBasis::SetLabelInfo(std::string const& font, int fontSize, CFPoint box, int align) {
    using enum engine::VerticalAlign;
    using engine::Align;
    // Left is tested before right and top before bottom, so the first wins if both are set.
    // LRTB_RIGHT alone gives right and vertically centred.
    setStyle({.font = font,
              .fontSize = static_cast<float>(fontSize),
              .box = ToEngineSize(box),
              .align = align & LRTB_LEFT    ? Align::kLeft
                       : align & LRTB_RIGHT ? Align::kRight
                                            : Align::kCenter,
              .verticalAlign = align & LRTB_TOP      ? kTop
                               : align & LRTB_BOTTOM ? kBottom
                                                     : kCenter});
    setText("");
}

void CTLBasis::SetLabel(std::string const& text, bool utf8) { setText(ToUTF8(text, utf8)); }

void CTLBasis::SetLabelArea(std::string const& text, CFPoint pos, bool utf8) {
    SetLabel(text, utf8);
    // The text goes first, because the area takes the label's size, which depends on it.
    SetLabelArea(pos);
}

void CTLBasis::SetLabelStep(double interval, std::string const& text, std::string const& separator) {
    m_cStep.m_strFull = separator.empty() ? CVParser::MakeStringToTableUTF8(&m_cStep, text, /*isUTF8=*/false)
                                          : CVParser::MakeStringToTableUTF8(&m_cStep, text, separator, false);
    m_cStep.SetProcess(interval);
}

void CTLBasis::PlayStep(bool loop) {
    m_cStep.PlayFrame(/*inverse=*/false, loop);
    setText(m_cStep.IsPlay() ? "" : m_cStep.m_strFull);  // Steps that take no time are over.
}

void CTLBasis::StopStep() {
    m_cStep.Stop();
    setText(m_cStep.m_strFull);
}

int CTLBasis::OnProcess(double dt) {
    int const result = CBasis::OnProcess(dt);
    // With no reveal running, the label keeps whatever text it was given.
    if (!m_cStep.IsPlay()) return result;
    int const step = m_cStep.Update(dt, false);
    // The end is tested first, so that the full text wins over the last piece.
    if (tagProcess::IsEnd(step)) {
        setText(m_cStep.m_strFull);
    } else if (tagProcess::IsNext(step)) {
        setText(m_cStep.m_strCurrent);
    }
    return result;
}

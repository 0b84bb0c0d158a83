/*
 * Runs the clock of the image names beside that of the transform keys and turns its steps into
 * image changes.
 */
#include "Library/View/VSpriteSP.h"

template <class N, class T>
void CTIViewSP<N, T>::PlayString(double time, int mode) {
    if (time != 0) m_cVString.SetProcess(time);
    m_cVString.Play(0, mode, 0);
}

template <class N, class T>
int CTIViewSP<N, T>::OnProcess(double dt) {
    int const ofKeys = CTIView<N, T>::OnProcess(dt);
    int const ofNames = m_cVString.Update(dt, false);
    // An answer of 0 leaves the image and the visibility as they are, whoever set them.
    if (ofNames != 0) {
        this->ChangeView(m_cVString.m_strCurrent);
        this->VisibleView(!m_cVString.m_strCurrent.empty());
    }
    return this->IsProcess() ? ofKeys : ofNames;
}

template class CTIViewSP<engine::Node, CTVSpriteSP>;

CTVSpriteSP::CTVSpriteSP() = default;

CTVSpriteSP::~CTVSpriteSP() = default;

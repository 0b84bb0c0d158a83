#include "Library/Base/Time/VString.h"

bool CVString::SetUpdate(int step) {
    m_nIndex = step;
    m_strCurrent.clear();
    return GetString(step, m_strCurrent);
}

bool CVString::SetUpdate(int /*from*/, int to, double /*rate*/) { return SetUpdate(to); }

bool CVStringStep::SetUpdate(int step) {
    m_nIndex = step;
    if (!IsUsableArray(step)) return false;

    if (step == 0) {
        m_strCurrent = front();
    } else if (step == TotalProcess() - 1) {
        m_strCurrent = m_strFull;
    } else {
        m_strCurrent += (*this)[step];
    }
    return true;
}

bool CVVString::ChangeString(int line, int step) {
    if (!IsUsableArray(line)) return false;
    m_nLine = line;
    m_nIndex = step;
    return SetUpdate(step);
}

int CVVString::TotalProcess() {
    int length = 0;
    TotalVector(m_nLine, length);
    return length;
}

bool CVVString::SetUpdate(int step) {
    m_nIndex = step;
    m_strCurrent.clear();
    return GetString(m_nLine, step, m_strCurrent);
}

bool CVVString::SetUpdate(int /*from*/, int to, double /*rate*/) { return SetUpdate(to); }

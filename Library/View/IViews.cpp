/*
 * Collects the ids of views to drop as messages arrive and drops them later in `OnDelete`, and
 * looks up image names with name 0 as the fallback.
 */
#include "Library/View/IViews.h"

CTIViewsBase::CTIViewsBase() = default;

CTIViewsBase::~CTIViewsBase() = default;

bool CTIViewsBase::TypeToString(tagType type, std::string& name) {
    // Qualified, so an overridden row form is not called. Type 1 gives name 0.
    return CTIViewsBase::TypeToString(type.Type() - 1, name);
}

bool CTIViewsBase::TypeToString(int value, std::string& name) {
    return m_cVString.GetString(value, name) || m_cVString.GetString(0, name);
}

int CTIViewsBase::BaseMessage(unsigned receiver, unsigned, unsigned code, int, tagHyperUInt payload) {
    if (!IsBaseID(receiver)) return 0;
    if (code == VIEWMESSAGE_CLEAR) m_cDeleteIDs.AddVector(payload.GetInt(0));
    if (code == VIEWMESSAGE_CLEAR_ALL) MakeOnDelete();
    return 0;
}

void CTIViewsBase::OnDelete() {
    // By index: handlers of VIEWMESSAGE_DELETE may queue more.
    for (int i = 0; i < m_cDeleteIDs.TotalVector(); ++i) FindDelTIViews(m_cDeleteIDs[i]);
    m_cDeleteIDs.DelVector();
}

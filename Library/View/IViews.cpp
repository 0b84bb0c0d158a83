#include "Library/View/IViews.h"

namespace {

bool CopyName(std::string const* listed, std::string& name) {
    if (listed) name = *listed;
    return listed != nullptr;
}

}  // namespace

CTIViewsBase::CTIViewsBase() = default;

CTIViewsBase::~CTIViewsBase() = default;

bool CTIViewsBase::TypeToString(tagType type, std::string& name) { return CopyName(ListedName(type), name); }

bool CTIViewsBase::TypeToString(int value, std::string& name) { return CopyName(NameOrFirst(value), name); }

std::string const* CTIViewsBase::NameOrFirst(int index) const {
    if (m_cVString.IsUsableArray(index)) return &m_cVString[index];
    return m_cVString.IsEmpty() ? nullptr : &m_cVString.front();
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

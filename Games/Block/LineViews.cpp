#include "Games/Block/LineViews.h"

#include <span>

namespace {

enum LineName { kBody, kCap };

/// A child of a line's view, with its top-left corner in the view's space.
struct LinePart {
    LineName name;
    engine::Point corner;
};

constexpr LinePart kSpriteParts[] = {{kCap, {0, -9}}};
constexpr LinePart kNodeParts[] = {{kCap, {0, 0}}, {kBody, {0, 0}}};

/// Gives the view of an UPDATE notice its parts. It keeps them from frame to frame, so a line allocates only once.
template <class View>
void DressLine(CTIViews<engine::Node, View>& lines, unsigned id, std::span<LinePart const> parts) {
    View* view = nullptr;
    if (lines.FindTIViews(id, &view) < 0) return;
    for (std::size_t i = 0; i < parts.size(); ++i) {
        if (view->children().size() <= i) view->add(CTSprite::NewSprite());
        auto* const sprite = static_cast<CTSprite*>(view->children()[i]);
        if (parts[i].name < lines.TotalString()) sprite->CreateSprite(lines.m_cVString[parts[i].name]);
        sprite->SetSpritePosXY(view, parts[i].corner, 1, 1);
    }
}

}  // namespace

bool CTVSpritesLine::TypeToString(tagType, std::string& name) { return m_cVString.GetString(kBody, name); }

int CTVSpritesLine::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    CTVSprites::BaseMessage(receiver, sender, code, value, payload);
    if (IsBaseID(receiver) && code == VIEWMESSAGE_UPDATE) DressLine(*this, payload.GetInt(0), kSpriteParts);
    return 0;
}

bool CTNodesLine::TypeToString(tagType, std::string& name) { return m_cVString.GetString(kBody, name); }

int CTNodesLine::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    CTNodes::BaseMessage(receiver, sender, code, value, payload);
    if (IsBaseID(receiver) && code == VIEWMESSAGE_UPDATE) DressLine(*this, payload.GetInt(0), kNodeParts);
    return 0;
}

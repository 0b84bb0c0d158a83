#pragma once

#include <string>

#include "Library/View/TNode.h"
#include "Library/View/VSprite.h"

// The view groups of drawn lines. Both take two names: the body of a line, then the cap that goes with it.

/// A line is a stretched sprite of the body, which carries the cap as its one child.
class CTVSpritesLine : public CTVSprites {
public:
    CTVSpritesLine() { InitTVSpritesLine(); }
    ~CTVSpritesLine() override { FreeTVSpritesLine(); }

    void InitTVSpritesLine() {}
    void FreeTVSpritesLine() {}

    using CTVSprites::TypeToString;
    bool TypeToString(tagType type, std::string& name) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
};

/// A line is a plain node with two children: the cap, and the body over it.
class CTNodesLine : public CTNodes {
public:
    CTNodesLine() { InitTNodesLine(); }
    ~CTNodesLine() override { FreeTNodesLine(); }

    void InitTNodesLine() {}
    void FreeTNodesLine() {}

    using CTNodes::TypeToString;
    bool TypeToString(tagType type, std::string& name) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
};

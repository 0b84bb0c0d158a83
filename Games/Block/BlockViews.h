#pragma once

#include <span>
#include <string>

#include "Library/View/VSprite.h"
#include "Library/View/VSpriteCS.h"

/// The pictures that a pack's sheet has of each kind, by the number in their frame names.
enum class PiecePicture { kBlock, kShadow, kLit, kPlaced, kHole };

/// A view group that shows the pieces of a pack. Its names come in runs of one name a kind: entry `run * kinds + i`
/// belongs to kind i + 1. Kind 0 counts as 1, and kinds beyond the last wrap round.
template <class Views>
class CTPieceViews : public Views {
public:
    /// Drops the views and names the pieces of a pack with that many kinds. All packs have the same frame names and a
    /// sprite doesn't load a name that it bears, so no view may outlive its pack.
    void SetPack(int kindCount);

protected:
    /// `runs` must outlive the group.
    explicit CTPieceViews(std::span<PiecePicture const> runs) : m_runs(runs) {}

    /// False, and `name` untouched, without kinds or without such a run.
    bool PieceName(int kind, int run, std::string& name) const;

    int m_nKindCount = 0;

private:
    std::span<PiecePicture const> m_runs;
};

extern template class CTPieceViews<CTVSprites>;
extern template class CTPieceViews<CTVSpritesCS>;

/// Pieces whose views can carry a second picture of their kind, centred on the first.
class CPieceViewsCS : public CTPieceViews<CTVSpritesCS> {
protected:
    using CTPieceViews::CTPieceViews;

    /// Gives the view of a CREATE or UPDATE notice its child picture from that run; other messages do nothing.
    void DressChild(unsigned receiver, unsigned code, tagHyperUInt payload, int run);
};

/// The outlines: holes that light up and fill as the Event byte of their records rises.
class CTVSpritesBlock : public CPieceViewsCS {
public:
    CTVSpritesBlock();

    void InitTVSpritesBlock();
    void FreeTVSpritesBlock() {}

    void CreateSpritesBlock(int kindCount) { m_nKindCount = kindCount; }
    /// On, the outlines look like the blocks, whatever their state.
    void SetChildImage(bool on) { m_bChildImage = on; }

    using CPieceViewsCS::TypeToString;
    bool TypeToString(tagType type, std::string& name) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

private:
    bool m_bChildImage;
};

/// The blocks that can be picked: each a shadow with the block on top.
class CTVSpritesBlockSelect : public CPieceViewsCS {
public:
    CTVSpritesBlockSelect();

    void InitTVSpritesBlockSelect() { m_nKindCount = 0; }
    void FreeTVSpritesBlockSelect() {}

    void CreateSpritesBlockSelect(int kindCount) { m_nKindCount = kindCount; }

    using CPieceViewsCS::TypeToString;
    bool TypeToString(tagType type, std::string& name) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
};

/// The shadow of the held block.
class CTVSpritesBlockTouch : public CTPieceViews<CTVSprites> {
public:
    CTVSpritesBlockTouch();

    void InitTVSpritesBlockTouch() { m_nKindCount = 0; }
    void FreeTVSpritesBlockTouch() {}

    void CreateSpritesBlockTouch(int kindCount) { m_nKindCount = kindCount; }

    using CTPieceViews::TypeToString;
    bool TypeToString(tagType type, std::string& name) override;
};

/// The held block: plain, lit or placed by the Event byte of its record.
class CTVSpritesTouch : public CTPieceViews<CTVSprites> {
public:
    CTVSpritesTouch();

    void InitTVSpritesTouch() { m_nKindCount = 0; }
    void FreeTVSpritesTouch() {}

    void CreateSpritesTouch(int kindCount) { m_nKindCount = kindCount; }

    using CTPieceViews::TypeToString;
    bool TypeToString(tagType type, std::string& name) override;
};

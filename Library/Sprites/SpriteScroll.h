#pragma once

#include <string>

#include "Library/Sprites/Sprite.h"
#include "Library/View/ObjectLMgr.h"

/// Copies of a wide picture that pass endlessly to the left through a strip of the screen, such as a sky.
class CSpriteScroll : public CTObjectLMgr<CSprite> {
public:
    CSpriteScroll();
    ~CSpriteScroll() override;

    void InitSpriteScroll() {}
    void FreeSpriteScroll() { DelSpriteScroll(); }
    void DelSpriteScroll() { DelTObjectLMgr(); }

    /// Starts anew, with a strip in design space. The picture must be at least as wide. Less than 0 without a picture.
    int CreateSpriteScroll(std::string const& image, engine::Rect strip);

    // The end calls of the copies' moves.

    /// One has come in: all move on, and the next follows.
    void AddSpritePos();
    /// One has left: those that rest are deleted.
    void DelSpritePos() { DelIdleTObjectLMgr(); }

private:
    int AddCopy(float x);
    void Send(CSprite& copy, float x, void (CSpriteScroll::*arrived)());

    std::string m_strImage;
    engine::Rect m_rcStrip;
};

#pragma once

#include <new>
#include <utility>
#include <vector>

#include "Engine/Node.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/Touch.h"

/// A scene's list of sprites of class T. It creates them, holds one reference to each, and hangs them under a parent
/// if it is given one. The scene calls `DelTObjectMgr(this)` as it takes its interface down.
template <class T>
class CTObjectMgr : public CTVector<T*> {
public:
    CTVector<T*> m_cSelected;  ///< For the holder; emptied with the sprites.
    CTouch m_cTouch;           ///< For the holder.

    CTObjectMgr() { InitTObjectMgr(); }
    CTObjectMgr(CTObjectMgr const&) = delete;
    CTObjectMgr& operator=(CTObjectMgr const&) = delete;
    ~CTObjectMgr() override { FreeTObjectMgr(); }

    void InitTObjectMgr() {}
    void FreeTObjectMgr() { DelTObjectMgr(nullptr); }

    /// Replaces the sprites by `count` new ones, children of `parent` unless that is null. Returns how many there are.
    int CreateTObjectMgr(int count, engine::Node* parent, int z, bool visible) {
        DelTObjectMgr(parent);
        for (int i = 0; i < count; ++i) {
            T* const sprite = new (std::nothrow) T;
            if (!sprite) break;
            this->AddVector(sprite);
            if (parent) parent->add(sprite, z);
            sprite->setVisible(visible);
        }
        return this->TotalVector();
    }

    /// Null for a bad index.
    T* GetTObjectMgr(int index) const { return this->IsUsableArray(index) ? (*this)[index] : nullptr; }

    /// Removes the sprites from `parent` and releases them. Without it, those that have a parent live on in it.
    void DelTObjectMgr(engine::Node* parent) {
        m_cSelected.DelVector();
        // Out of the list first: a sprite that leaves the stage may call back into its holder.
        for (T* sprite : std::exchange(*this->GetVectorPtr(), {})) {
            if (parent) parent->remove(sprite);
            sprite->release();
        }
    }
};

#pragma once

#include <new>
#include <utility>
#include <vector>

#include "Engine/Layer.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/Touch.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/View/EngineGeometry.h"

/// How a `CTObjectLMgr` takes touches. Other values count as TOUCHTYPE_SETS.
enum {
    TOUCHTYPE_NONE = 0,
    TOUCHTYPE_SETS = 1,    ///< All of them, through `fingersDown` and its kin.
    TOUCHTYPE_SINGLE = 2,  ///< One by one, through `fingerDown`; nobody behind hears those that it claims.
};

/// Registers a layer by such a type.
inline void RegisterTouchType(engine::Layer& layer, int type) {
    if (type == TOUCHTYPE_SINGLE) {
        layer.takeSingleTouches(/*swallow=*/true);
    } else if (type != TOUCHTYPE_NONE) {
        layer.takeTouchSets();
    }
}

/// A layer that creates and owns a list of children of the node class T, drawn in the order of the list.
///
/// A new child's z is its index. Deleting renumbers nothing: call `OrderTObjectLMgr()` afterwards.
template <class T>
class CTObjectLMgr : public engine::Layer {
public:
    CTVector<T*> m_cObjects;  ///< Holds a reference to each, beside the one that a parent has.
    CTVector<T*> m_cDelList;  ///< Those that wait for `DelList`.
    int m_nTouchType = TOUCHTYPE_NONE;
    CTouch m_cTouch;
    engine::Rect m_rcTouchArea;  ///< For derived classes.

    CTObjectLMgr() { InitTObjectLMgr(); }
    ~CTObjectLMgr() override { FreeTObjectLMgr(); }

    void InitTObjectLMgr() {
        m_nTouchType = TOUCHTYPE_NONE;
        setUp();
        setAnchor({0, 0});
        m_rcTouchArea = {};
    }
    void FreeTObjectLMgr() { DelTObjectLMgr(); }

    // The children

    /// Replaces them by `count` new ones. Returns how many there are.
    int CreateTObjectLMgr(int count, bool visible) {
        DelTObjectLMgr();
        T* object = nullptr;
        for (int i = 0; i < count && AddTObjectLMgr(&object) >= 0; ++i) object->setVisible(visible);
        return TotalTObjectLMgr();
    }

    /// Appends a new one and returns its index, or -1. `out` is optional.
    int AddTObjectLMgr(T** out) {
        T* const object = new (std::nothrow) T;
        if (!object) return -1;
        int const index = m_cObjects.AddVector(object);
        add(object, index);
        if (out) *out = object;
        return index;
    }

    /// Null for a bad index.
    T* GetTObjectLMgr(int index) const { return m_cObjects.IsUsableArray(index) ? m_cObjects[index] : nullptr; }
    int TotalTObjectLMgr() const { return m_cObjects.TotalVector(); }

    /// Makes every z the index again.
    void OrderTObjectLMgr() {
        for (int i = 0; i < TotalTObjectLMgr(); ++i) OrderTObjectLMgr(i, i);
    }
    void OrderTObjectLMgr(int index, int order) {
        if (T* const object = GetTObjectLMgr(index)) object->setZ(order);
    }
    void VisibleTObjectLMgr(bool visible) {
        for (T* object : m_cObjects) object->setVisible(visible);
    }
    void OpacityTObjectMgr(unsigned char value) {
        for (T* object : m_cObjects) object->setOpacity(value);
    }

    // Deleting. A child is out of both lists before it goes, since it may call back as it leaves the stage.

    /// Deletes the first; false when there is none.
    bool DelBeginTObjectLMgr() {
        if (m_cObjects.IsEmpty()) return false;
        UnlistAndDelete(m_cObjects.front());
        return true;
    }

    /// False for a bad index.
    bool DelTObjectLMgr(int index) {
        T* const object = GetTObjectLMgr(index);
        if (object) UnlistAndDelete(object);
        return object != nullptr;
    }

    /// Deletes those that run no action. One that is in the end call of its last action still runs it.
    void DelIdleTObjectLMgr() {
        for (int i = 0; T* const object = GetTObjectLMgr(i);) {
            if (object->actionCount() > 0) {
                ++i;
            } else {
                UnlistAndDelete(object);
            }
        }
    }

    void DelTObjectLMgr() {
        m_cDelList.DelVector();
        for (T* object : std::exchange(*m_cObjects.GetVectorPtr(), {})) DeleteChild(object);
    }

    /// Queues a child for `DelList`, once however often it is named; false for a bad index.
    bool AddDelList(int index) {
        T* const object = GetTObjectLMgr(index);
        if (object) m_cDelList.FindBeginAddVector(object);
        return object != nullptr;
    }

    /// Deletes the queued children. Legal from the end call of an action that one of them runs.
    void DelList() {
        while (!m_cDelList.IsEmpty()) UnlistAndDelete(m_cDelList.front());
    }

    // Touches

    /// Any type but TOUCHTYPE_NONE switches touches on.
    void SetTouchType(int type) {
        m_nTouchType = type;
        if (type != TOUCHTYPE_NONE) enableTouch(true);
    }

    void registerTouch() override { RegisterTouchType(*this, m_nTouchType); }

    /// Feed the tracker with the point as it is, stamped by the process clock.
    void TouchBegan(engine::Point point) { FeedTracker(TOUCH_DOWN, point); }
    void TouchMoved(engine::Point point) { FeedTracker(TOUCH_MOVE, point); }
    void TouchEnded(engine::Point point) { FeedTracker(TOUCH_UP, point); }

private:
    void DeleteChild(T* object) {
        remove(object);
        object->release();
    }

    void UnlistAndDelete(T* object) {
        m_cDelList.FindBeginDelVector(object);
        m_cObjects.FindBeginDelVector(object);
        DeleteChild(object);
    }

    void FeedTracker(int phase, engine::Point point) {
        double const now = CProcessSkip::GetProcess();
        m_cTouch.OnTouch(phase, ToFPoint(point), now, now);
    }
};

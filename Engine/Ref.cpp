#include "Engine/Ref.h"

#include <limits>
#include <vector>

#include "Engine/Lasting.h"

namespace engine {
namespace {

/// Weak, since an object may be deleted while its deferred release waits.
struct Deferred : std::vector<Weak<Ref>> {};

}  // namespace

Ref::~Ref() {
    if (m_alive) *m_alive = false;
}

void Ref::destroy() {
    if (m_alive) *m_alive = false;
    // A destructor may do things that hold the object for a moment; that must not end it a second time.
    m_references = std::numeric_limits<int>::max() / 2;
    delete this;
}

std::shared_ptr<bool const> Ref::aliveFlag() {
    if (!m_alive) m_alive = std::make_shared<bool>(true);
    return m_alive;
}

void Ref::releaseLater() { lasting<Deferred>().emplace_back(this); }

void Ref::releaseDeferred() {
    auto& deferred = lasting<Deferred>();
    // By index: destructors may defer more.
    for (std::size_t i = 0; i < deferred.size(); ++i) {
        if (Ref* const object = std::exchange(deferred[i], {}).get()) object->release();
    }
    deferred.clear();
}

}  // namespace engine

/*
 * Keeps one list of named observers and calls those that match a posted name. The list holds the
 * only lasting reference to an observation, so erasing it also takes it out of a `post` under way.
 */
#include "Engine/Notices.h"

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Lasting.h"

namespace engine::notices {
namespace {

struct Observation {
    std::string name;
    Callback<Ref*> observer;
};

using Entry = std::shared_ptr<Observation>;

std::vector<Entry>& observations() { return lasting<std::vector<Entry>>(); }

}  // namespace

void observe(std::string_view name, Callback<Ref*> observer) {
    // Observers that have become empty are cleared away here, whatever their name.
    std::erase_if(observations(), [](Entry const& entry) { return !entry->observer; });
    // The member function isn't compared: a second one of the same target under the same name is
    // ignored.
    bool const known = observer.target() && std::ranges::any_of(observations(), [&](Entry const& entry) {
                           return entry->name == name && entry->observer.target() == observer.target();
                       });
    if (!known) observations().push_back(std::make_shared<Observation>(std::string(name), std::move(observer)));
}

void forget(Ref const* target) {
    // Without the null check, observers that have no target would match.
    if (target) std::erase_if(observations(), [&](Entry const& entry) { return entry->observer.target() == target; });
}

void forgetAll() { observations().clear(); }

void post(std::string_view name, Ref* object) {
    // Observers may come and go meanwhile.
    std::vector<std::weak_ptr<Observation>> const present(observations().begin(), observations().end());
    for (auto const& weak : present) {
        // The lock keeps an observation alive through its own call, even if it forgets itself.
        // Those added meanwhile wait for the next post.
        if (Entry const entry = weak.lock(); entry && entry->name == name) entry->observer(object);
    }
}

}  // namespace engine::notices

#pragma once

#include <vector>

#include "engine/core/Callback.h"

namespace engine {

// A list of callbacks that are told of something in the order in which they were added. Handlers
// may add and remove during a post: added ones hear the next post, removed ones hear nothing more.
template <class... Args>
class Signal {
 public:
    template <class Owner, class Function>
    void Add(Owner* owner, Function function) {
        _handlers.push_back(Callback<Args...>(owner, std::move(function)));
    }

    void Remove(const Tracked* owner) {
        for (auto& handler : _handlers)
            if (handler.IsOwnedBy(owner)) handler = {};
    }

    void Clear() {
        for (auto& handler : _handlers) handler = {};
    }

    void Post(Args... args) {
        ++_posting;
        for (size_t i = 0, count = _handlers.size(); i < count; ++i) {
            auto handler = _handlers[i];
            handler(args...);
        }
        if (--_posting == 0) std::erase_if(_handlers, [](const auto& handler) { return !handler; });
    }

    bool IsEmpty() const {
        for (auto& handler : _handlers)
            if (handler) return false;
        return true;
    }

 private:
    std::vector<Callback<Args...>> _handlers;
    int _posting = 0;
};

}  // namespace engine

#pragma once

#include "engine/core/Assets.h"

namespace engine {

// What was read from assets, kept for the next look-up. It begins anew when the assets change.
//     static FromAssets<std::map<std::string, MeshRef>> known;
//     auto& mesh = (*known)[path];
template <class T>
class FromAssets {
 public:
    T& operator*() {
        if (_version != Assets::Version()) _value = T();
        _version = Assets::Version();
        return _value;
    }
    T* operator->() { return &**this; }

 private:
    T _value;
    uint32_t _version = 0;
};

}  // namespace engine

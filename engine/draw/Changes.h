#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"

namespace engine {

// Knows whether a frame would look like the last one: then it needn't be drawn.
class Changes {
 public:
    // Whether these look different from those of the last call. The cameras have just painted, and
    // the version grows with the list's changes.
    bool Find(const std::vector<Camera*>& cameras, const DrawList& interface, uint32_t version);
    // What was drawn is lost: the next call finds a change.
    void Forget() { _isKnown = false; }

 private:
    struct Seen {
        const Camera* camera;
        TextureRef target;
        std::optional<Color> background;
        bool operator==(const Seen&) const = default;
    };

    std::vector<Seen> _cameras;
    uint32_t _interface = 0, _materials = 0;
    bool _isKnown = false;
};

}  // namespace engine

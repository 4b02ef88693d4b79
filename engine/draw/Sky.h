#pragma once

#include <string>

#include "engine/draw/Mesh.h"
#include "engine/draw/Visual.h"

namespace engine {

// Fills the picture behind everything, from the upper edge down.
class Sky : public Visual {
 public:
    // "0 #1B2555  0.2 #36519B  0.4 #F0A77C": how far down, from 0 to 1, and the colour there.
    // Between them the colours blend; below the last one they stay.
    void SetColors(const std::string& heightsAndColors);

    void Paint(Painting& painting) override;

 private:
    MeshRef _mesh;
};

}  // namespace engine

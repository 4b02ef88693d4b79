#include "engine/draw/Model.h"

#include "engine/draw/Painting.h"

namespace engine {

void Model::SetMeshNamed(const std::string& pathAndColors) {
    auto space = pathAndColors.find(' ');
    _mesh = Meshes::Get(pathAndColors.substr(0, space),
                        space == std::string::npos ? "" : pathAndColors.substr(space + 1));
}

void Model::Paint(Painting& painting) {
    if (_mesh && !_mesh->corners.empty())
        painting.Facets(_mesh, GetMaterial(), Host().ToWorld(), _isGround, Ahead());
}

COMPONENT(Model) {
    it.Inherits<Visual>();
    it.Has("mesh", &Model::SetMeshNamed);
    it.Has("ground", &Model::SetGround);
}

}  // namespace engine

/*
 * Shows a mesh at its node: a template's text or a caller chooses it, and Paint hands it on whole
 * with the node's transform.
 */
#include "engine/draw/Model.h"

#include "engine/draw/Painting.h"

namespace engine {

void Model::SetMeshNamed(const std::string& pathAndColors) {
    auto space = pathAndColors.find(' ');
    // Without a space, substr(0, npos) takes the whole text as the path.
    _mesh = Meshes::Get(pathAndColors.substr(0, space),
                        space == std::string::npos ? "" : pathAndColors.substr(space + 1));
}

void Model::Paint(Painting& painting) {
    if (_mesh && !_mesh->corners.empty())
        painting.Facets(_mesh, GetMaterial(), Host().ToWorld(), _isGround, Ahead());
}

std::vector<Vec3> Model::Corners() const {
    std::vector<Vec3> corners;
    // Without a mesh the list is empty. The places stay in the mesh's own space.
    if (_mesh)
        for (auto& corner : _mesh->corners) corners.push_back(corner.place);
    return corners;
}

COMPONENT(Model) {
    it.Inherits<Visual>();
    it.Has("mesh", &Model::SetMeshNamed);
    it.Has("ground", &Model::SetGround);
}

}  // namespace engine

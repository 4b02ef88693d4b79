#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Material.h"

namespace engine {

class Painting;

// Something that shows in a scene: every camera whose mask has its node's layer draws it while it
// runs. What lies further away is drawn first.
class Visual : public Component {
 public:
    const MaterialRef& GetMaterial() const { return _material; }
    void SetMaterial(MaterialRef material);
    void SetLook(const std::string& look) { SetMaterial(Material::Shared(look)); }
    // A material that nobody else has: copied from the shared one when first asked for.
    Material& OwnMaterial();

    // Sorted as if it stood so many units nearer to the camera.
    void SetAhead(float units) { _ahead = units; }
    float Ahead() const { return _ahead; }

    // Belongs to a form, which draws it itself: cameras leave it out.
    void SetInForm(bool inForm) { _inForm = inForm; }
    bool IsInForm() const { return _inForm; }

    // Adds what one camera sees of it.
    virtual void Paint(Painting& painting) = 0;

    void OnEnable() override;
    void OnDisable() override;

 private:
    MaterialRef _material;
    bool _ownsMaterial = false, _inForm = false;
    float _ahead = 0;
};

}  // namespace engine

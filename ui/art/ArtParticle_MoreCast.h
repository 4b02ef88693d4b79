#pragma once

#include "ui/art/ArtParticle_Base.h"

namespace ui {

// Lets one shot after another go, which end with it.
class ArtParticle_MoreCast : public ArtParticle_Base {
 public:
    std::string volleyShot;
    int shotCount = 3;
    float shotInterval = 0.2f;

    void OnStart() override;
    void OnUpdate() override;

 protected:
    virtual void Shoot();

 private:
    float _nextShotTime = 0;
    int _shotsFired = 0;
};

}  // namespace ui

#pragma once

#include "ui/art/ArtParticle_Base.h"

namespace ui {

// What the kinds have in common that fly until they touch their target. They pass through the two
// other units. Each contact explodes anew.
class ArtFlight : public ArtParticle_Base {
 public:
    float flightSpeed = 10;
    float explosionDelayAfterCollision = 0.09f;  // it flies on meanwhile
    std::string trail;                           // goes along
    float trailLingerTime = 1;

    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

 protected:
    virtual void Explode() = 0;
    void Touch();
    void StartTrail();  // once it has its place
    void EndTrail();

    bool hasCollided = false;  // it flies no more

 private:
    engine::Ref<engine::Node> _trailClone;
};

}  // namespace ui

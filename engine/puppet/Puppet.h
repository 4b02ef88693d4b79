#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/animation/Actor.h"
#include "engine/draw/Figure.h"
#include "engine/puppet/Posing.h"
#include "engine/puppet/PuppetStore.h"
#include "engine/puppet/Trail.h"

namespace engine {

// A living figure. In a scene it stands upright on its shadow and faces the camera; it looks to the
// side to which its node points. An Actor beside it makes it move.
//
//     <node name="Hero"> <Puppet figure="rusk" stars="5"/> <Actor states="hero"/> </node>
class Puppet : public Figure, public ClipSource {
 public:
    // Figure units in one unit of a scene: a hero stands about 1.9 high.
    static constexpr float KUnits = 150;

    // One of content/puppets/recipes.md, as "old-forge". An unknown one is one line in the log and
    // shows nothing.
    void SetFigure(const std::string& name);
    const PuppetPlan* Plan() const { return _plan.get(); }

    // Up to 9 each star adds something; 0 as born.
    void SetStars(int stars);
    enum class Facing { AsItTurns, Right, Left };
    void SetFacing(Facing facing) { _facing = facing; }
    bool LooksLeft() const { return _isLeft; }

    // What has become of it, whatever it does meanwhile.
    enum class State { Well, Grey, Ice, Stone };
    void SetState(State state) { _state = state; }
    // Multiplies the colours of its faces; the alpha fades all of it.
    void SetTint(const Color& tint) { _tint = tint; }
    // The colour of the line around it.
    void SetOutline(const Color& color) { _outline = color; }
    static constexpr Color KInk{0x3B / 255.f, 0x20 / 255.f, 0x19 / 255.f, 1};
    void SetShadow(bool shown) { _hasShadow = shown; }

    // Where a place of it ("prop", "head", "body") is in the scene, as the last camera saw it.
    Vec3 PointOf(std::string_view place) const;
    // Where it is in the stance, in the direction to which the node points: whatever camera, pose
    // and frame. What decides something takes this one.
    Vec3 FixedPointOf(std::string_view place) const;

    Found FindClip(std::string_view name) const override;

 protected:
    void Arrange(const View& view) override;

 private:
    Pose CurrentPose() const;
    void TurnTo(const Vec3& screenRight);
    void ChoosePictures(const View& view);
    void AddShadow(const Pose& pose);
    void AddHulls();
    void AddFaces(const Pose& pose);
    int Stars() const;
    void Add(const PuppetPictures::Sprite& pieces, const PuppetPlan::Sprite& sprite, const Lay& lay,
             uint32_t color, const MaterialRef& material);

    std::shared_ptr<const PuppetPlan> _plan;
    std::shared_ptr<const PuppetPictures> _pictures;
    PuppetStore::Look _look;                           // of these pictures
    std::shared_ptr<const PuppetPictures> _otherSide;  // it turns back soon
    int _stars = 0;
    Facing _facing = Facing::AsItTurns;
    bool _isLeft = false;
    State _state = State::Well;
    Color _tint, _outline = KInk;
    bool _hasShadow = true;

    Posing _posing;
    Trail _trail;
    double _lastTime = -1;
    Vec3 _screenRight{1, 0, 0};
};

}  // namespace engine

#pragma once

#include "engine/tween/Sequence.h"
#include "framework/FormPart.h"

namespace player {
class HeroData;
}

namespace spare {

// A banner with a hero that crosses the screen while his skill holds the time; then it goes on.
class SkillFreezeBanner : public framework::FormPart {
 public:
    void StartFollowerSkillFreezeAnimation(const player::HeroData& heroData);

 private:
    engine::Sequence _way;
};

}  // namespace spare

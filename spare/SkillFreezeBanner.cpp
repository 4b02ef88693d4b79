/*
 * Flies a banner with the hero's icon from a start marker to the middle, lets it rest, sends it on
 * to an end marker and then sets the clock's scale back to 1.
 */
#include "spare/SkillFreezeBanner.h"

#include "engine/core/Clock.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"

namespace spare {

using namespace engine;
using framework::XConsts;

COMPONENT(SkillFreezeBanner) {}

void SkillFreezeBanner::StartFollowerSkillFreezeAnimation(const player::HeroData& heroData) {
    constexpr double KFlies = 0.3, KStays = 1;
    framework::Fill(this).Picture("skillFreezeFollowerIcon", XConsts::KAtlasHeroIcon,
                                  heroData.ImageIcon());
    auto banner = Need<Widget>("skillFreezeBanner");
    banner->SetOffset(Need<Widget>("skillFreezeBannerStart")->Offset());
    // A flight still under way is stopped, so that two don't move the same banner.
    _way.Stop();
    // Runs in real time because the game's clock may be slowed or held meanwhile: 0.3 + 1 + 0.3 =
    // 1.6 seconds until the scale is restored.
    _way =
        Sequence(this)
            .Append(Tween::Offset(banner, {0, 0}, KFlies))
            .Wait(KStays)
            .Append(Tween::Offset(banner, Need<Widget>("skillFreezeBannerEnd")->Offset(), KFlies))
            .Call([] { Clock::SetScale(1); })
            .RealTime();
}

}  // namespace spare

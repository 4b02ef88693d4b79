/*
 * Announces the tower's floor each time the part is enabled: a large sign shows the text, then
 * shrinks into the place of the small one, which stays. Both signs get the same text, and one
 * sequence in real time drives the whole show.
 */
#include "ui/hub/fight/TowerFloor.h"

#include "battle/director/CopyManager.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/GetString.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(TowerFloor) {}

// The great sign flies up to the small one.
void TowerFloor::OnEnable() {
    constexpr Vec2 KSky{0, -390}, KSmall{0, -252};
    const auto fight = battle::CopyManager::instance().fight();
    if (!fight) return;
    const std::string floor = framework::GetString("UI_Floor", fight->start.stage);
    Fill(this).Text("Floor/Text", floor).Text("Great/Text", floor).Shown("Great", true);
    const auto sign = Need<Widget>("Great");
    const auto text = Need<Node>("Great/Text"), small = Need<Node>("Floor");
    // The last run left the great sign shrunk and moved, so each starting value is set again.
    sign->SetOffset(KSky);
    sign->Host().SetLocalScale(1.4f);
    text->SetLocalScale(0);
    small->SetLocalScale(0);
    // Ends a show still running from an earlier enabling, which would otherwise work on the same
    // nodes.
    _way.Stop();
    _way = Sequence(this)
               .Insert(1, Tween::Scale(text, 1, 0.3))
               .Insert(3, Tween::Scale(sign, 0, 0.5))
               .Insert(3, Tween::Offset(sign, KSmall, 0.5))
               .Insert(3.5, Tween::Scale(small, 1, 0.3))
               .Call(4, [this] { Fill(this).Shown("Great", false); })
               .RealTime();
}

}  // namespace ui

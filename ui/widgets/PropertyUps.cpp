/*
 * Turns two states of a hero into rows and lets them slide in. SetData gathers a closure for each
 * row and FillRows hands each its row's component to fill. SlideIn goes through the children of
 * the host, so it comes after SetData.
 */
#include "ui/widgets/PropertyUps.h"

#include <functional>

#include "engine/ui/Canvas.h"
#include "framework/FillRows.h"
#include "player/Numbers.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "ui/widgets/ItemPropertyUp.h"

namespace ui {

using namespace engine;

COMPONENT(PropertyUps) {}

void PropertyUps::SetData(const player::HeroData& before, const player::HeroData& after,
                          bool withLevel) {
    std::vector<std::function<void(ItemPropertyUp&)>> rows;
    if (withLevel)
        rows.push_back([&](auto& row) { row.SetDataLevel(before.Level(), after.Level()); });
    // Goes by number from HP to DEFBreak, so a property outside that range gets no row.
    for (int type = Msg::EHeroPropertyType_HP; type <= Msg::EHeroPropertyType_DEFBreak; ++type) {
        const float old = before.GetProperty(type, true), now = after.GetProperty(type, true);
        // Copies its values, which end with each turn of the loop; the other closures may refer to
        // the parameters, which last until SetData returns.
        if (now > old) rows.push_back([=](auto& row) { row.SetData(type, old, now); });
    }
    rows.push_back([&](auto& row) {
        row.SetDataFighting(player::Whole(before.GetFighting()),
                            player::Whole(after.GetFighting()));
    });
    framework::FillRows(
        &Host(), "UIForm/ItemPropertyUp", rows,
        [](const Ref<Node>& row, auto& fill) { fill(*row->Need<ItemPropertyUp>("")); });
}

void PropertyUps::SlideIn(Sequence& timeline, double at, double gap) {
    for (auto& row : Host().Children()) {
        SlideInAt(timeline, at, row->Need<Node>("ObjectBg"));
        at += gap;
    }
}

void SlideInAt(Sequence& timeline, double at, const Ref<Node>& node) {
    constexpr double KSeconds = 0.5;
    const float way = node->Above<Canvas>()->Need<Widget>("")->Width();
    const Vec3 place = node->LocalPosition();
    // Moved away at once, not at the time of the tween, or the node would stand in its place until
    // then.
    node->SetLocalPosition({-way, place.y, place.z});
    timeline.Insert(at, Tween::MoveX(node, 0, KSeconds));
}

}  // namespace ui

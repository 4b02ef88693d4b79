#include "ui/widgets/ItemRolePortrait.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/puppet/Puppet.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace ui {

using namespace engine;

COMPONENT(ItemRolePortrait) {}

constexpr int KRoleHero = 100;

void ItemRolePortrait::OnCreate() {
    Need<Button>("")->clicked.Add(this, [this] { OnItemClicked(); });
}

// Special portraits and frames come with their screens.
void ItemRolePortrait::SetData(int32_t portrait, int32_t level, int32_t, int32_t) {
    auto hero = config::CfgMgr::GetRecordById<Config::heroes>(portrait);
    if (!hero) hero = config::CfgMgr::NeedRecordById<Config::heroes>(KRoleHero);
    Host().Below<Puppet>()->SetFigure(hero->image());
    Need<Node>("Level")->SetActive(level > 0);
    Need<Text>("Level/Text")->SetText(std::to_string(level));
}

}  // namespace ui

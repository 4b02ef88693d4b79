/*
 * Shows a hero's skill and talents as a row of icons. SignsOf first gathers what to show, with the
 * tier that unlocks each and whether it is active; SetData then turns each Sign into a cell.
 */
#include "ui/widgets/HeroSkills.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/core/Lists.h"
#include "framework/FillRows.h"
#include "player/units/HeroData.h"
#include "ui/widgets/ItemSkill.h"

namespace ui {

using engine::Node;
using engine::Ref;
using Type = ItemSkill::TItemSkillType;

COMPONENT(HeroSkills) {}

namespace {

struct Sign {
    Type type;
    int32_t id, tier;  // which brings it
    bool isActive;
};

std::vector<Sign> SignsOf(const player::HeroData& hero) {
    constexpr size_t KMost = 4;
    std::vector<Sign> signs;
    if (hero.RecordSkill()) signs.push_back({Type::Skill, hero.GetSkillID(), 0, true});
    int shown = 0;
    // The skill takes one of the four places, so at most three talents follow it.
    for (int i = 0; i < hero.Record()->talent_id_size() && signs.size() < KMost; ++i) {
        // A talent without a record takes no place for a role hero: if the first is missing, the
        // second has place 0. For others it keeps place 1.
        if (!config::CfgMgr::GetRecordById<Config::talent>(hero.GetTalentID(i))) continue;
        // The player's own unit learns them in the order in which they stand here.
        const int place = hero.IsRoleHero() ? shown++ : i;
        signs.push_back({Type::Talent, hero.GetTalentID(i),
                         engine::ShownAt(hero.Record()->talent_unlock_tier(), place),
                         hero.IsTalentActive(place)});
    }
    return signs;
}

}  // namespace

void HeroSkills::SetData(const player::HeroRef& hero, int32_t nextTier) {
    // No hero or no record gives no signs, so the callback, which reads the record, never runs.
    const auto signs = hero && hero->Record() ? SignsOf(*hero) : std::vector<Sign>();
    framework::FillRows(&Host(), "UIForm/ItemSkill", signs,
                        [&](const Ref<Node>& cell, const Sign& sign) {
                            auto item = cell->Need<ItemSkill>("");
                            item->SetDataHeroSkill(sign.type, sign.id, hero->Record()->id());
                            item->SetUnlockTier(sign.isActive ? 0 : sign.tier);
                            item->SetGrey(!sign.isActive);
                            // A nextTier of 0 asks for no focus, though the skill's own tier is 0.
                            const bool isNext = nextTier && sign.tier == nextTier;
                            item->SetFocus(isNext);
                            if (isNext) nextTier = 0;  // the first one alone
                            item->SetTellsMore(true);
                        });
}

}  // namespace ui

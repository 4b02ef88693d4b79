/*
 * Shows either how a hero's camp stands to others or a text for his class, as the flag decides.
 * The camps are found by asking battle::Reckoning, so the signs follow the same rule as the fight.
 */
#include "ui/formation/CampRestrainUI.h"

#include "battle/calc/Reckoning.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/ui/Text.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "proto/Enums.pb.h"

namespace ui {

using framework::Fill;
using framework::XConsts;

COMPONENT(CampRestrainUI) {}

namespace {

// Looked up by camp number. Entry 0 is needed too, since WeakerThan can return ECampType_NULL.
constexpr framework::PictureTable KCampSigns{{"无", "水", "火", "木", "光", "暗"}};
constexpr framework::NameTable KClassTexts{
    {"无", "无", "UI_Warrior", "UI_Assassin", "UI_Mage", "UI_Rogue", "UI_Pastor"}};

// None for one without a camp.
Msg::TCampType WeakerThan(Msg::TCampType camp) {
    for (int other = Msg::ECampType_Water; other <= Msg::ECampType_Dark; ++other)
        if (battle::Reckoning::HasCampAdvantage(camp, static_cast<Msg::TCampType>(other)))
            return static_cast<Msg::TCampType>(other);
    return Msg::ECampType_NULL;
}

}  // namespace

void CampRestrainUI::SetData(int32_t HeroStaticId, bool IsShowHeroJob) {
    Fill(this).Shown("nodeCampRestrain", !IsShowHeroJob).Shown("nodeJob", IsShowHeroJob);
    Need<engine::Text>("Title/Text")->SetKey(IsShowHeroJob ? "UI_Job" : "UI_CampRestrain");
    const auto hero = config::CfgMgr::GetRecordById<Config::heroes>(HeroStaticId);
    // With an unknown id the title and the visible node are already switched, but the signs and
    // the class text stay as they were.
    if (!hero) return;
    const auto show = [this](const char* node, int32_t camp) {
        Fill(this).Picture(node, XConsts::KAtlasCommon, KCampSigns[camp]);
    };
    const auto camp = static_cast<Msg::TCampType>(hero->camp());
    const auto weaker = WeakerThan(camp);
    show("CurHeroCamp", camp);
    show("RestrainCamp", weaker);
    // The three camps below Light are taken as a ring: if A beats B and B beats C, then C beats A.
    // Two steps from A therefore lead to the camp that beats it. From Light upwards the camp one
    // beats is shown as the stronger one as well.
    show("ForbornCamp", camp < Msg::ECampType_Light ? WeakerThan(weaker) : weaker);
    Need<engine::Text>("JobContent")->SetKey(KClassTexts[hero->classes()]);
}

}  // namespace ui

// How heroes and the leader become stronger.
#include "config/tables/equip.pb.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "ui/book/HeroBookUI_New.h"
#include "ui/book/ItemHeroForBook_New.h"
#include "ui/guide/LessonParts.h"
#include "ui/heroes/HeroDetailNewUI_New.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace lessons;
using engine::Node;
using engine::Ref;
using framework::UIManager;
using player::PlayerData;

namespace {

constexpr int KMoreLevels = 8;
constexpr const char* KPage = "HeroDetailNewUI_New";

// Whose page is open.
player::HeroRef ShownHero() {
    // Null while there is no such page, so whoever calls this has to check before using the hero.
    const auto page = UIManager::instance().Get<HeroDetailNewUI_New>();
    return page ? page->HD() : nullptr;
}

bool CanRiseNoMore() {
    // ShownHero() alone isn't enough: IsOpen also holds the answer back while the page is closing
    // or has only just opened.
    return IsOpen(KPage) && ShownHero() && !ShownHero()->IsCanLevelUp();
}

LessonRow RaiseLevel() {
    // Without a hero the count is -1, which LessonEnd takes as unknown, so the opening of the page
    // isn't mistaken for a new level. A hero going from 4 to 5 ends the row.
    return On(
        KPage, "BtnLevelUp",
        Changes([] { return ShownHero() ? int64_t{ShownHero()->Level()} : -1; }, CanRiseNoMore));
}

// Nobody is asked to go on with an empty purse.
LessonRow AskForMoreLevels() {
    // The end is asked before the speech shows, so this is said only if another level can be had.
    return {.speech = 605, .end = {CanRiseNoMore}};
}

LessonRow RaiseTier() {
    // Works as RaiseLevel does, with the tier as the number and its own test for a hero who can't
    // rise further.
    return On(KPage, "BtnTierUp",
              Changes([] { return ShownHero() ? int64_t{ShownHero()->Tier()} : -1; },
                      [] { return IsOpen(KPage) && ShownHero() && !ShownHero()->IsCanTierUp(); }));
}

// ---- equipment

int64_t GearWorn() {
    if (!ShownHero()) return -1;
    // A sum of ids is enough to notice a change: pieces 11 and 12 give 23, and with 15 in place of
    // 12 it is 26. A hero who wears nothing gives 0, which is a valid count, unlike the -1 above.
    int64_t sum = 0;
    for (auto& [place, equip] : ShownHero()->EquipOnList()) sum += equip->id();
    return sum;
}

LessonRow ShowEquipment() {
    // Tab 1 is the one wanted, so the row is skipped if the page already stands there.
    return On(KPage, "TabEquip", {[] {
                  const auto page = UIManager::instance().Get<HeroDetailNewUI_New>();
                  return page && page->Need<TabBar>("TglTabs")->Chosen() == 1;
              }});
}

LessonRow PutOn() {
    // In vain if the hero has nothing better to put on; the row is then passed instead of pointing
    // at a button that changes nothing.
    return On(KPage, "BtnAutoEquip", Changes(GearWorn, [] {
                  return IsOpen(KPage) && ShownHero() && !ShownHero()->checkBetterEquip();
              }));
}

// ---- the book

LessonRow OpenPageOfBook() {
    // The book names the card to point at in ItemBookGuide; null if the book isn't in sight or has
    // no such card.
    auto page = []() -> Ref<Node> {
        const auto book = UIManager::instance().InSight<HeroBookUI_New>();
        return book && book->ItemBookGuide ? Ref<Node>(&book->ItemBookGuide->Host()) : nullptr;
    };
    auto end = Tapped();
    // A tap ends the row, but an open book without such a card would leave nothing to tap on, so
    // that is an end, too. The finder is captured by copy because the row outlives this call.
    end.isReached = [page] { return IsOpen("HeroBookUI_New") && !page(); };
    return {.target = page, .end = end};
}

void DressIfAnyoneFights() {
    // HeroOfTeam passes over the leader, so with only one in the line-up there might be nobody to
    // point at, and the lesson isn't started.
    const auto lineUp = PlayerData::instance().formations->CurrentFormation();
    if (lineUp && lineUp->Size() > 1) Start(Msg::EGuideStep_HeroEquipLocal);
}

}  // namespace

std::vector<Lesson> GrowthLessons() {
    const auto openLeader = OnHub("btnLineUp", Opens("RoleHeroDetailUI"));
    std::vector<LessonRow> raise = {
        Say(601), OpenTeam(), HeroOfTeam(),
        RaiseLevel().Reports("hero_levelup", &player::KTypeGuideHeroLvUp), AskForMoreLevels()};
    // Eight copies of one row, each ended by one change of level; with the row above that makes
    // nine. Once the hero can rise no more, each one left is skipped by CanRiseNoMore.
    raise.insert(raise.end(), KMoreLevels, RaiseLevel().With(&LessonRow::isAtOnce));
    // Lessons may lead on by their last member: HeroLevelUp starts HeroEquip, and EquipCompose
    // starts HeroEquipLocal if anyone fights. A nullptr before it only keeps the place of the
    // report.
    return {
        {Msg::EGuideStep_HeroLevelUp, raise, &player::KTypeGuideHeroContinuousLvUp,
         [] { Start(Msg::EGuideStep_HeroEquip); }},
        {Msg::EGuideStep_HeroLevelUpLocal, {Say(2601), OpenTeam()}},
        {Msg::EGuideStep_HeroEquip,
         {Say(701), OpenTeam(), HeroOfTeam(), ShowEquipment(), PutOn().Reports("hero_equip"),
          On(KPage, "BtnClose", Closes(KPage))},
         &player::KTypeGuideHeroEquip},
        {Msg::EGuideStep_HeroEquipLocal, {OpenTeam(), HeroOfTeam(), ShowEquipment(), PutOn()}},
        {Msg::EGuideStep_EquipCompose,
         {Say(1701), ToTown(), Building("UI_EquipCompose", -12, "EquipComposeUI"),
          On("EquipComposeUI", "BtnCompose", Opens("GainObjectOneUI")),
          On("GainObjectOneUI", "BtnConfirm", Closes("GainObjectOneUI")),
          On("EquipComposeUI", "BtnClose", Closes("EquipComposeUI"))},
         nullptr,
         DressIfAnyoneFights},
        {Msg::EGuideStep_HeroTierUp, {Say(3001), OpenTeam(), HeroOfTeam(true), RaiseTier()}},
        {Msg::EGuideStep_ChangeArmor,
         {Say(3501), openLeader,
          On("RoleHeroDetailUI", "BtnChangeArmor", Opens("RoleChangeArmorUI")),
          On("RoleChangeArmorUI", "BtnNext", Tapped())}},
        {Msg::EGuideStep_ArmorLevelUp,
         {Say(3601), openLeader,
          On("RoleHeroDetailUI", "BtnArmorLevelUp", Opens("RoleArmorLevelUpUI"))}},
        {Msg::EGuideStep_HeroBook,
         {Say(3701), OpenTeam(), On("TeamUI", "BtnBook", Opens("HeroBookUI_New")),
          OpenPageOfBook()}},
    };
}

}  // namespace ui

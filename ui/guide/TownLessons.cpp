// Where things are: the town's buildings, and what the main screen's buttons open.
#include "framework/UIManager.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "proto/Enums.pb.h"
#include "ui/guide/LessonParts.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using namespace lessons;
using player::PlayerData;

namespace {

// Most buildings are shown in the same way.
struct Door {
    Msg::TGuideStep step;
    int32_t speech;
    const char* label;
    float lookFrom;
    const char* opens;
    const char* reports = nullptr;
};
// A line becomes a lesson of three rows: the speech, the way to town, the building. HeroAdvance,
// for example, says 2201, then shows UI_HeroAdvance until HeroStarUpNewUI opens. Buildings that
// need more rows are written out in TownLessons().
constexpr Door KDoors[] = {
    {Msg::EGuideStep_Wheel, 1201, "UI_Wheel", -8, "WheelUI"},
    {Msg::EGuideStep_Challenge, 2101, "UI_ChallengeCopy", 12, "ChallengeCopyUI"},
    {Msg::EGuideStep_HeroMission, 1501, "UI_HeroMission", -20, "HeroMissionUI"},
    {Msg::EGuideStep_EventCopy, 1901, "UI_EventCopy", 20, "EventCopyUI"},
    {Msg::EGuideStep_Shop, 2001, "UI_Shop", 5, "ShopUI"},
    {Msg::EGuideStep_HeroAdvance, 2201, "UI_HeroAdvance", -5, "HeroStarUpNewUI", "hero_starup"},
    {Msg::EguideStep_Trail, 2701, "UI_TrailMainText", 20, "TrialMainUI"},
    {Msg::EGuideStep_SummonLocal, 2501, "UI_HeroSummon", 0, "NewSummonUI"},
};

LessonRow Tavern() {
    return Building("UI_HeroSummon", 0, "NewSummonUI");
}

// The comparison is strict, so one place must remain after the ten. With a maximum of 100, 89
// heroes fit (99 < 100), but 90 don't.
bool HasRoomForTen() {
    const auto& player = PlayerData::instance();
    return static_cast<int32_t>(player.HeroesList().Size()) + 10 < player.bag->GetBagMaxNum();
}

LessonRow SummonTen() {
    auto end = Opens("HeroSummonRetUI");
    // Without room for ten the check passes too, so the lesson doesn't depend on the result form
    // alone. The former check is copied into the capture before it is overwritten; a reference to
    // it would end up calling itself.
    end.isReached = [opens = end.isReached] { return opens() || !HasRoomForTen(); };
    return On("NewSummonUI", "BtnSummonTen", end).Reports("summon10");
}

LessonRow OpenGuild() {
    return OnHub("btnTrain", {[] { return IsOpen("GuildBUI") || (Hub() && Hub()->IsInGuild()); }});
}

// This row has no target to tap: it opens the form itself as it begins and waits until it is open.
LessonRow AskForName() {
    return LessonRow{.end = Opens("ChangeNameUI")}.Begins(
        [] { framework::BaseUIForm::OpenUIForm("ChangeNameUI"); });
}

}  // namespace

std::vector<Lesson> TownLessons() {
    const auto seeGuest = On("HeroSummonRetUI", "BtnConfirm", Closes("HeroSummonRetUI"));
    const auto leaveTavern = On("NewSummonUI", "BtnClose", Closes("NewSummonUI"));
    // FreeSummon leads on to ChangeFormationLocal2, and SummonTen asks for whatever the arrival
    // table offers next. The last row of ChangeName is patient, or Tutor would break it off three
    // seconds after a tap that leaves the form open.
    std::vector<Lesson> lessons = {
        {Msg::EGuideStep_FreeSummon,
         {Say(901).Reports("talk6"), ToTown(), Say(1001), Tavern(),
          On("NewSummonUI", "BtnSummonOne", Opens("HeroSummonRetUI"))
              .Reports("summon1", &player::KTypeGuideHeroSummon),
          seeGuest, leaveTavern},
         nullptr,
         [] { Start(Msg::EGuideStep_ChangeFormationLocal2); }},
        {Msg::EGuideStep_SummonTen,
         {ToTown(), Tavern(), SummonTen(), seeGuest,
          On("GainObjectMultipleUI", "BtnConfirm", Closes("GainObjectMultipleUI")), leaveTavern},
         nullptr,
         [] { player::GuideManager::Current().TryGuideWhenTransfer(); }},
        {Msg::EGuideStep_Arena,
         {Say(1401), ToTown(), Building("UI_Arena", 12, "PVPGatewayUI"),
          On("PVPGatewayUI", "BtnScorePVP", Opens("ArenaUI"))}},
        {Msg::EGuideStep_ChangeName,
         {Say(801), AskForName(),
          On("ChangeNameUI", "ObjectBg", Closes("ChangeNameUI")).With(&LessonRow::isPatient)},
         &player::KTypeChangePlayerName},
        {Msg::EGuideStep_OfflineAward,
         {Say(3201), BackToBattle(),
          OnHub("chestArea", Opens("GainOfflineAwardUI"))
              .Reports("idle_box", &player::KTypeIdleBox)}},
        {Msg::EGuideStep_Guild, {Say(3401), OpenGuild()}},
    };
    // Adds the eight lessons of KDoors to the six above. A further building of the plain kind
    // needs just a line in that table.
    for (auto& door : KDoors)
        lessons.push_back(
            {door.step,
             {Say(door.speech), ToTown(),
              Building(door.label, door.lookFrom, door.opens).Reports(door.reports)}});
    return lessons;
}

}  // namespace ui

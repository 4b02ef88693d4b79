/*
 * Holds the table of the town's buildings and answers for each whether it is locked, whether it is
 * new and what entering it does. Enter checks the lock first, then either opens the form by its
 * name or starts the building's own routine. Locks and news are read from PlayerData at each call,
 * so the table holds no state of the player's.
 */
#include "ui/city/Building.h"

#include <algorithm>

#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/All.h"
#include "proto/Arena.pb.h"
#include "proto/Enums.pb.h"
#include "ui/basics/Unlocked.h"
#include "ui/pets/PetMainUI.h"
#include "ui/shop/ShopUI.h"

namespace ui {

using engine::Routine;
using framework::BaseUIForm;
using framework::UIManager;
using player::Dots;
using player::PlayerData;

namespace {

using Player = const PlayerData&;

// Nobody needs to be told of these.
constexpr Msg::TGameFunction KNeverNew[] = {
    Msg::EGameFunction_HeroSummon, Msg::EGameFunction_EquipCompose,
    Msg::EGameFunction_HeroDecompose, Msg::EGameFunction_Shop};

// Their news stay in the town.
constexpr Msg::TGameFunction KNewsOfTown[] = {Msg::EGameFunction_Trail, Msg::EGameFunction_Ranking,
                                              Msg::EGameFunction_HeroCollege};

bool IsNewFunction(Player player, Msg::TGameFunction function) {
    return player.unlocks->NewGameFunctions.contains(function);
}

// The way to the arena is open whatever the ladder says.
Routine AskForLadder() {
    const auto end = co_await player::Answer<Msg::GetLadderInfoA>(Msg::GetLadderInfoR(),
                                                                  player::Refusal::ToldByCaller);
    // A refusal by the server still opens the form; only a lost answer keeps it shut.
    if (!end.IsLost()) BaseUIForm::OpenUIForm("PVPGatewayUI");
}
Routine AskForTrial() {
    // Only sends the request; this routine opens no form itself and doesn't wait for the answer.
    PlayerData::instance().trail->RequestTrailInfo();
    // Makes the function a coroutine, without which it couldn't give back the Routine that the
    // table's ask needs.
    co_return;
}
Routine OpenPets() {
    // A plain opening by name couldn't tell the form which page to start with, hence a routine
    // although nothing is awaited.
    UIManager::instance().Show<PetMainUI>()->SetData(PetMainUI::Main, 0);
    co_return;
}
Routine OpenShop() {
    framework::UIManager::instance().Show<ShopUI>()->ActiveTab(Msg::EShopType_Normal);
    co_return;
}
Routine AskForRankings() {
    // Waits for the leaders, and leaves the form shut if they couldn't be had.
    if (co_await PlayerData::instance().rankings->AskForLeaders())
        BaseUIForm::OpenUIForm("ModleRanklistUI");
}
Routine AskForDragon() {
    PlayerData::instance().huntingBoss->RequestHuntingInfo();
    co_return;
}

}  // namespace

// Built at the first call and unchanged from then on, so pointers and references to its entries
// stay valid while the game runs. An entry without a last value has no ask, and Enter opens its
// form directly. With one, Enter runs the routine and doesn't look at the form's name: the shop
// opens through OpenShop, which also picks the tab.
const std::vector<Building>& Building::All() {
    static const std::vector<Building> all = {
        {"升灵塔", "UI_HeroAdvance", Msg::EGameFunction_HeroAdvance, "HeroStarUpNewUI",
         Dots::StarHall},
        {"英雄酒馆", "UI_HeroSummon", Msg::EGameFunction_HeroSummon, "NewSummonUI", Dots::Tavern},
        {"锻造屋", "UI_EquipCompose", Msg::EGameFunction_EquipCompose, "EquipComposeUI",
         Dots::Forge},
        {"竞技场", "UI_Arena", Msg::EGameFunction_Arena, "PVPGatewayUI", Dots::Arena,
         &AskForLadder},
        {"地牢秘境", "UI_ChallengeCopy", Msg::EGameFunction_Challenge, "ChallengeCopyUI",
         Dots::Tower},
        {"活动副本", "UI_EventCopy", Msg::EGameFunction_EventCopy, "EventCopyUI",
         Dots::EventCopies},
        {"英雄巨像", "UI_CampSummon", Msg::EGameFunction_CampSummon, "CampSummonUI",
         Dots::Colossus},
        {"融魂祭坛", "UI_HeroDecompose", Msg::EGameFunction_HeroDecompose, "HeroDecomposeUI",
         Dots::Altar},
        {"商店", "UI_Shop", Msg::EGameFunction_Shop, "ShopUI", Dots::None, &OpenShop},
        {"寻宝探险", "UI_HeroMission", Msg::EGameFunction_HeroMisssion, "HeroMissionUI",
         Dots::Errands},
        {"英雄试炼", "UI_TrailMainText", Msg::EGameFunction_Trail, "TrialMainUI", Dots::Trial,
         &AskForTrial},
        {"幸运转盘", "UI_Wheel", Msg::EGameFunction_Wheel, "WheelUI", Dots::None},
        {"排行榜", "UI_Ranking", Msg::EGameFunction_Ranking, "ModleRanklistUI", Dots::Rankings,
         &AskForRankings},
        {"宠物", "UI_PetTitle", Msg::EGameFunction_Pet, "PetMainUI", Dots::Pets, &OpenPets},
        {"远古巨龙", "UI_DragonTitle", Msg::EGameFunction_HuntingBoss, "ElderDragonUI",
         Dots::Dragon, &AskForDragon},
        {"远古秘境", "UI_SecretLand", Msg::EGameFunction_MythicalCopy, "MythicalCopyUI",
         Dots::MythicalCopies},
        {"学院", "UI_College", Msg::EGameFunction_HeroCollege, "HeroCollegeMainUI", Dots::College},
    };
    return all;
}

// The functions in KNewsOfTown are passed over here but not in IsNew. If Ranking is the only new
// one, its building still counts as new in the town while this gives false.
bool Building::AnyIsNew() {
    return std::ranges::any_of(All(), [](auto& building) {
        return !std::ranges::count(KNewsOfTown, building.function) && building.IsNew();
    });
}

bool Building::IsLocked() const {
    return !PlayerData::instance().unlocks->IsGameFunctionEnable(function);
}

// The arena's building is the ladder's, too.
bool Building::IsNew() const {
    auto& player = PlayerData::instance();
    // Comes first, so these are never new even while NewGameFunctions contains them.
    if (std::ranges::count(KNeverNew, function)) return false;
    // With only Ladder among the new functions the arena counts as new. Whether a building is
    // locked isn't asked here; callers who care check IsLocked themselves.
    return IsNewFunction(player, function) || (function == Msg::EGameFunction_Arena &&
                                               IsNewFunction(player, Msg::EGameFunction_Ladder));
}

void Building::Enter() const {
    if (!UnlockedOrTold(function)) return;
    // The UIManager is given as the owner because a Building is plain data and has no life of its
    // own to which a wait for the server could be tied.
    if (ask)
        engine::Routines::Start(&UIManager::instance(), ask());
    else
        BaseUIForm::OpenUIForm(form);
}

}  // namespace ui

/*
 * Holds the single store of the logged-in player and answers what heroes, texts and settings ask
 * of him. The first call of instance() builds the store with its subjects and registers the text
 * source; ClearInstance drops it, while the login's id and the account's briefs live on as
 * statics. Most answers about heroes are handed on to a subject, and those on pet and auras first
 * look at the formation or the battle to choose which one.
 */
#include "player/PlayerData.h"

#include "config/PlayerSource.h"
#include "engine/device/Device.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/BattleSource.h"
#include "player/FightState.h"
#include "player/Refill.h"
#include "player/parts/All.h"
#include "proto/Player.pb.h"

using framework::GetString;

namespace player {
namespace {

// What texts and settings want to know of the player.
class PlayerTexts final : public config::PlayerSource {
    std::string StringGameFunctionUnlockCopy(int gameFunction) const override {
        return PlayerData::instance().unlocks->StringGameFunctionUnlockCopy(
            static_cast<Msg::TGameFunction>(gameFunction));
    }
    void DyncLanguageAdd(const std::string& id, bool update) override {
        PlayerData::instance().serverTexts->Ask(id, update);
    }
    bool IsNotchScreen() const override { return engine::Device::IsNotchScreen(); }
    float NotchOffsetTop() const override {
        return static_cast<float>(PlayerData::instance().GameConf->notchoffsettop());
    }
    float NotchOffsetBottom() const override {
        return static_cast<float>(PlayerData::instance().GameConf->notchoffsetbottom());
    }
};

// Holds no data and looks up the store at each call, so it stays usable after ClearInstance.
PlayerTexts theTexts;
std::unique_ptr<PlayerData> theInstance;

}  // namespace

// Defined here because make_shared needs the complete subject, which the header only declares and
// parts/All.h brings in.
template <class Subject>
Part<Subject>::Part() : _subject(std::make_shared<Subject>()) {}

int64_t PlayerData::LoginPlayerID = 0;
Records<int32_t, Msg::PlayerBriefInfo> PlayerData::PBIMap;

void PlayerData::TakeAccount(int64_t loginPlayerID,
                             const std::vector<Msg::PlayerBriefInfo>& players) {
    LoginPlayerID = loginPlayerID;
    // Emptied first, or servers of the account before would remain in the map.
    PBIMap.Clear();
    for (auto& brief : players) PBIMap.Set(brief.serverid(), Share(brief));
}

PlayerData& PlayerData::instance() {
    // The constructor is private, so make_unique could not call it. theInstance is set only when
    // the constructor has returned: a subject that called instance() in its own constructor would
    // start a second store.
    if (!theInstance) theInstance.reset(new PlayerData);
    return *theInstance;
}

// References got from instance() are invalid after this and must be fetched again.
void PlayerData::ClearInstance() {
    theInstance.reset();
}

// Both messages are made at once, so readers may dereference them before any login answer has
// come.
PlayerData::PlayerData()
    : PlayerInfo(std::make_shared<Msg::PlayerInfo>()),
      GameConf(std::make_shared<Msg::GameConfig>()) {
    config::PlayerSource::SetCurrent(&theTexts);
}

PlayerData::~PlayerData() = default;

// Builds a new brief instead of changing the one in the map. A field not set here stays at its
// default, so what the list of servers is to show must be copied here. Though const, it writes to
// the static PBIMap.
Kept<Msg::PlayerBriefInfo> PlayerData::RefreshBrief() const {
    auto brief = std::make_shared<Msg::PlayerBriefInfo>();
    brief->set_playerid(PlayerInfo->id());
    brief->set_serverid(PlayerInfo->serverid());
    brief->set_level(PlayerInfo->level());
    brief->set_portrait(PlayerInfo->portrait());
    brief->set_showportrait(PlayerInfo->showportrait());
    brief->set_showframe(PlayerInfo->showframe());
    PBIMap.Set(brief->serverid(), brief);
    return brief;
}

std::string PlayerData::Name() const {
    if (!PlayerInfo->name().empty()) return PlayerInfo->name();
    // A player without a name gets the translated text with his id behind it, such as 1001.
    return GetString("UI_Name") + std::to_string(PlayerInfo->id());
}

// ---------------------------------------------------------------- what his heroes ask of him

// From when the clouds hide the way to the battle until the squad leaves the field, as whoever
// joins it or stands up again there counts with its auras and its pet.
static bool IsAt(Msg::TBattleType mode) {
    const auto state = BattleSource::Current().FightState();
    return IsBattleOf(state, mode) || state == FightState{mode, FightPhase::Over};
}

// The teams of trial and hunt have their own.
Kept<Msg::PetInfo> PlayerData::GetCurFormationPetInfo() const {
    // The trial is known here by its formation index, but in GetCurrentActiveAura by its battle. A
    // change to one test does not reach the other.
    if (CurrentFormationIndex() == framework::XConsts::KTrailFormationIndex)
        return trail->TrailPetInfo();
    if (IsAt(Msg::EBattleType_HuntingBoss)) return huntingBoss->Pet();
    return pets->OfFormation(CurrentFormationIndex());
}

AuraList PlayerData::GetCurrentActiveAura() const {
    // Trial and hunt must be asked before the general case, which knows only the formation index.
    if (IsAt(Msg::EBattleType_Trail)) return trail->AuraTrailFormation();
    if (IsAt(Msg::EBattleType_HuntingBoss)) return huntingBoss->AuraHuntingFormation();
    return formations->GetActiveAura(CurrentFormationIndex());
}

FightState PlayerData::Fight() const {
    return BattleSource::Current().FightState();
}

int32_t PlayerData::GetArmorID() const {
    return PlayerInfo->armorid();
}

int32_t PlayerData::GetArmorLevel() const {
    return PlayerInfo->armorlevel();
}

HeroList PlayerData::GetCurFormationHeroesExceptRole() const {
    return formations->HeroesOf(CurrentFormationIndex());
}

int32_t PlayerData::GetHeroBookPropertyByHero(int32_t proType) const {
    return heroBook->HeroBookPropertyByHero().Get(proType);
}

float PlayerData::GetHeroBookPropertyByBook(int32_t proType) const {
    return heroBook->HeroBookPropertyByBook().Get(proType);
}

float PlayerData::GetTitleProperty(int32_t proType) const {
    return titles->TitleProperty().Get(proType);
}

float PlayerData::GetTechnologyProperty(int32_t classes, int32_t proType) const {
    auto ofClass = technology->TechnologyProperty().Find(classes);
    // A class without an entry has no table to read, and its bonus is 0.
    return ofClass ? ofClass->Get(proType) : 0;
}

int32_t PlayerData::GetShowTitleID() const {
    return PlayerInfo->showtitle();
}

}  // namespace player

/*
 * Answers single questions about the player, his heroes, his bag and the configured records. The
 * functions keep no state of their own: most read PlayerData or the tables at the time of the
 * call. Where nothing fits, they answer with 0, false, none or an empty list, so callers needn't
 * check first.
 */
#include "spare/Questions.h"

#include <algorithm>

#include "config/LadderGuard.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/country.pb.h"
#include "config/tables/equip.pb.h"
#include "engine/ui/Text.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/StaticData.h"
#include "player/parts/Bag.h"
#include "player/parts/Formations.h"
#include "player/parts/Milestones.h"
#include "player/parts/Purchases.h"
#include "player/units/HeroData.h"
#include "proto/Arena.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"

namespace spare {

using config::LuaFunc;
using player::PlayerData;

namespace {

int32_t LeastStar(const player::HeroList& heroes) {
    // Without heroes min_element gives the end, which must not be read.
    if (heroes.empty()) return 0;
    return (*std::ranges::min_element(heroes, {}, [](auto& hero) { return hero->Star(); }))->Star();
}

bool IsFull(const player::HeroList& heroes) {
    return std::ssize(heroes) == LuaFunc::instance().KMaxBattleHeroNum;
}

}  // namespace

// ---------------------------------------------------------------- his heroes

int32_t GetHeroLocation(int32_t formationIndex, int64_t heroID) {
    const auto formation = PlayerData::instance().formations->GetFormation(formationIndex);
    // A formation that doesn't exist gives the same 0 as a hero who isn't in it.
    return formation ? formation->Get(heroID) : 0;
}

bool IsHeroInFormation(int64_t heroID) {
    return std::ranges::any_of(PlayerData::instance().formations->FormationList(),
                               [&](auto& entry) { return entry.second.Has(heroID); });
}

int32_t GetHeroesMinStar(const player::HeroList& heroes) {
    if (IsFull(heroes)) return LeastStar(heroes);
    // A team that isn't full is rated by its size, whatever stars its heroes have: 4 or more count
    // as 2, 2 or 3 as 1, fewer as 0.
    return heroes.size() > 3 ? 2 : heroes.size() > 1 ? 1 : 0;
}

// Unlike GetHeroesMinStar, a team that isn't full gets no rating by its size. The role hero isn't
// counted, so the others alone must fill it.
int32_t GetCurFormationHeroesMinStar(const player::PlayerBase& player) {
    const auto heroes = player.GetCurFormationHeroesExceptRole();
    return IsFull(heroes) ? LeastStar(heroes) : 0;
}

// ---------------------------------------------------------------- himself

bool IsDefaultName() {
    // Goes by the start of the name alone.
    return PlayerData::instance().PlayerInfo->name().starts_with("Player");
}

bool IsSkillOn(int32_t skillID) {
    return std::ranges::any_of(PlayerData::instance().SkillOnList,
                               [&](auto& entry) { return entry.second->skillid() == skillID; });
}

bool IsAutoSkillEnable() {
    const auto& player = PlayerData::instance();
    return player.PlayerInfo->level() >= player.GameConf->autoskillreqlevel();
}

bool IsCanSelectIdleCopy() {
    constexpr int32_t KLastCopyOfFirstRegion = 199;
    // Copy 199 itself isn't enough; 200 is the first that is.
    return PlayerData::instance().PlayerInfo->copy().copyid() > KLastCopyOfFirstRegion;
}

bool CheckCopyAwardGetState() {
    return player::Milestone::IsAnyWaiting(player::ExtraAwardType::copy_extra_award, true);
}

// Looks for the least time left among the activated offers and gives its product, or an empty text
// if none is running.
std::string GetIapToShowInMainUI() {
    const auto& purchases = *PlayerData::instance().purchases;
    std::string next;
    int32_t least = 0;
    for (auto& [product, start] : purchases.IapPackActivationList) {
        // A product that was bought counts as having no time left, which drops it below.
        const int32_t left =
            purchases.IapInfoMap.Has(product) ? 0 : purchases.GetIapLeftTime(product);
        // An empty next means that no offer was taken yet, so least doesn't count then. With 300,
        // 120 and 120 left the second is kept, as an equal time doesn't replace it.
        if (left < 1 || (!next.empty() && left >= least)) continue;
        next = product;
        least = left;
    }
    return next;
}

// ---------------------------------------------------------------- his bag

config::RecordRef<Config::equip_Record> GetBestEquipInBag(Msg::TEquipLocationType locType) {
    const auto equips = PlayerData::instance().bag->EquipsFor(locType);
    // Relies on EquipsFor putting the best first.
    return equips.empty() ? nullptr : equips.front();
}

bool CheckBetterEquip(Msg::TEquipLocationType locType, int32_t equipID) {
    const auto best = GetBestEquipInBag(locType);
    // With nothing worn, any equip in the bag is better; with none in the bag, nothing is.
    if (!best || equipID == 0) return best != nullptr;
    const auto worn = config::CfgMgr::GetRecordById<Config::equip>(equipID);
    // A worn id that isn't in the table answers false.
    return worn && player::Bag::IsBetter(*best, *worn);
}

// ---------------------------------------------------------------- records

int32_t GetCurMaxLevel(const Msg::HeroBookUnit& page) {
    return page.curtopstar();
}

bool IsLadderGurard(const Msg::PVPOpponentPlayer& opponent) {
    return config::LadderGuard::Is(opponent.playerid());
}

int32_t GetNextID(const Config::equip_Record& equip) {
    return player::StaticData::NextEquipID(equip.id());
}

std::map<int32_t, std::vector<std::string>> StaticDataCountry() {
    std::map<int32_t, std::vector<std::string>> countries;
    const auto table = config::CfgMgr::GetTable<Config::country>();
    // The first country of an area creates its list; the ids in it keep the order of the table.
    for (auto& country : table->records()) countries[country.area()].push_back(country.id());
    return countries;
}

std::vector<Msg::LootObject> SummonStageAwards(int32_t stage) {
    const auto& player = PlayerData::instance();
    const auto entry = proto::EntryOf(player.GameConf->summonscoreaward(), stage);
    if (!entry) return {};
    const auto& things = entry->value().objlist();
    // A copy, because the numbers are changed below and the configuration must stay as it is.
    std::vector<Msg::LootObject> awards(things.begin(), things.end());
    // For these three kinds the configured number is replaced by the script's for the player's
    // level; other things keep theirs.
    for (auto& award : awards)
        for (auto kind : {Msg::EObject_Money, Msg::EObject_UpgradePoint, Msg::EObject_AdvanceExp})
            if (award.objtype() == kind)
                award.set_num(
                    LuaFunc::instance().GetSummonScoreAward(player.PlayerInfo->level(), kind));
    return awards;
}

void SetBossFighting(engine::Text& text, int64_t bossPower, int64_t teamPower) {
    // The boss's lead as a share of the team's power, cast first so that the fraction isn't cut
    // off. A boss of 150 against a team of 100 gives 0.5, which is below 0.6 and so normal; 160
    // gives 0.6 and is hard.
    const double more = static_cast<double>(bossPower - teamPower) / static_cast<double>(teamPower);
    const auto show = [&](std::string_view key, const engine::Color& color) {
        text.SetText(framework::GetString(key));
        text.SetColor(color);
    };
    if (more < -0.5) return show("UI_Easy", framework::Hex(0xACF274));
    if (more < 0.1) return show("UI_RegionEasy", framework::Hex(0x54D2E9));
    if (more < 0.6) return show("UI_RegionNormal", framework::Hex(0xD76BFF));
    show("UI_RegionHard", framework::XConsts::KColorRed);
}

}  // namespace spare

/*
 * Runs the player's side of the boss hunt: who fights, who helps, which auras they bring and how
 * many tries are left. The server's answers go into HuntingInfo, and FindFormation derives the
 * fighting formation and its aura from that. Whatever changes the fighters' places must therefore
 * call FindFormation afterwards. HuntingInfo is empty until an answer has brought it, and each
 * method copes with that in its own way, by a default or by doing nothing.
 */
#include "player/parts/HuntingBoss.h"

#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/aura_hunting.pb.h"
#include "config/tables/monsters.pb.h"
#include "engine/core/Lists.h"
#include "player/Ask.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Pets.h"
#include "player/units/HeroData.h"
#include "proto/Copies.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"

using config::CfgMgr;
using engine::ShownAt;

namespace player {
namespace {

// What a helper's aura looks at.
enum THuntingAuraReqType { Star = 1, Classes = 2 };

template <class Entries>
void RemoveKey(Entries* entries, int64_t key) {
    // The entries are a plain list of keys and values, so the whole list is searched, and an
    // absent key changes nothing.
    entries->erase(std::remove_if(entries->begin(), entries->end(),
                                  [key](auto& entry) { return entry.key() == key; }),
                   entries->end());
}

}  // namespace

Kept<Msg::PetInfo> HuntingBoss::Pet() const {
    return HuntingInfo ? PlayerData::instance().pets->Owned().Get(HuntingInfo->petid()) : nullptr;
}

void HuntingBoss::SetHuntingBossInfo(const Msg::HuntingBossInfo& hbi) {
    HuntingInfo = std::make_shared<Msg::HuntingBossInfo>(hbi);
    FindFormation();
}

void HuntingBoss::LineUp(const Msg::StartHuntingBossBattleA& msg) {
    if (!HuntingInfo) return;
    auto& info = Change(HuntingInfo);
    info.set_times(msg.times());
    proto::FromMap(proto::ToMap(msg.heroeslocation()), info.mutable_heroeslocation());
    proto::FromMap(proto::ToMap(msg.heroeslocationadd()), info.mutable_heroeslocationadd());
    // The pet is replaced only if the answer brings one. Otherwise the one set before stays.
    if (msg.has_pet()) info.set_petid(msg.pet().id());
    FindFormation();
}

void HuntingBoss::FindFormation() {
    // Cleared before anything else, so without HuntingInfo the result is an empty formation and
    // the aura of no heroes.
    _huntingFormation.Clear();
    HeroList heroes;
    if (HuntingInfo)
        for (auto [id, place] : proto::ToMap(HuntingInfo->heroeslocation())) {
            auto hero = PlayerData::instance().GetHeroByID(id);
            // Place 0 means not placed, and a hero who is no longer owned can't fight. With places
            // 1, 0 and 4 for heroes 11, 12 and 13, and 13 gone, only 11 is left.
            if (place == 0 || !hero) continue;
            _huntingFormation.Set(id, place);
            heroes.push_back(hero);
        }
    _auraHuntingFormation = PlayerBase::CheckActiveAura(heroes);
    PlayerData::instance().NoteChange();
}

void HuntingBoss::CountHurt(int64_t hurt) {
    Did(Deed::DragonHurt, {.count = Narrowed(hurt)});
    // The best hurt only rises: after 500, a 300 leaves it at 500. It keeps the full 64 bits,
    // while the deed above gets a narrowed count.
    if (HuntingInfo) Change(HuntingInfo).set_hurtmax(std::max(HuntingInfo->hurtmax(), hurt));
}

void HuntingBoss::LeaveHunt(int64_t heroID) {
    if (!HuntingInfo) return;
    RemoveKey(Change(HuntingInfo).mutable_heroeslocation(), heroID);
    RemoveKey(Change(HuntingInfo).mutable_heroeslocationadd(), heroID);
    // The entries must be gone before this, as FindFormation reads them again. A hero who only
    // helped isn't in the formation, so nothing has to be worked out anew for him.
    if (_huntingFormation.Has(heroID)) FindFormation();
}

// ---------------------------------------------------------------- helpers

void HuntingBoss::CheckHuntingBossHeroAssist(const HeroList& heroList,
                                             HuntingAuraList& auraList) const {
    auto rows = CfgMgr::GetTable<Config::aura_hunting>();
    const Config::aura_hunting_Record* byStar = nullptr;
    for (int i = rows->records_size() - 1; i >= 0; --i) {
        auto& aura = rows->records(i);
        int32_t fitting = 0;
        for (auto& hero : heroList) {
            if (aura.type() == Star && hero->Star() >= aura.param()) ++fitting;
            if (aura.type() != Classes || hero->Classes() != aura.param()) continue;
            // An aura by class is added once for each fitting hero from the required number on: if
            // 2 are required and 4 fit, it goes in three times.
            if (++fitting >= aura.num()) auraList.emplace_back(rows, &aura);
        }
        // Of the auras by star only the one with the highest param is kept, and it is added after
        // the loop. At least one hero must fit even if the row asks for 0, or the aura would hold
        // without helpers.
        if (aura.type() == Star && fitting >= std::max(aura.num(), 1) &&
            (!byStar || aura.param() >= byStar->param()))
            byStar = &aura;
    }
    if (byStar) auraList.emplace_back(rows, byStar);
}

// Found auras are appended to the caller's list, which isn't cleared here. Helpers who are no
// longer owned are passed over.
void HuntingBoss::GetActiveHuntingAura(HuntingAuraList& auraList) const {
    HeroList helpers;
    if (HuntingInfo)
        for (auto& entry : HuntingInfo->heroeslocationadd())
            if (auto hero = PlayerData::instance().GetHeroByID(entry.key()))
                helpers.push_back(hero);
    CheckHuntingBossHeroAssist(helpers, auraList);
}

// ---------------------------------------------------------------- where, how often, fetching it

int32_t HuntingBoss::GetHuntingBossMapID() const {
    auto boss = CfgMgr::GetRecordById<Config::monsters>(HuntingInfo ? HuntingInfo->bossid() : 0);
    auto& maps = config::GameConfigManager::instance().HuntingBossMapID;
    int32_t camp = boss ? boss->camp() : 0;
    // Camps 1 to 3 take the entries 0 to 2, so camp 3 gives entry 2. Any other camp, or no known
    // boss, falls back to entry 0.
    return ShownAt(maps, camp >= 1 && camp <= 3 ? camp - 1 : 0);
}

int32_t HuntingBoss::GetHuntingBossLeftTimes() const {
    auto& player = PlayerData::instance();
    int32_t allowed =
        ShownAt(player.GameConf->huntingbossviptimes(), player.PlayerInfo->viplevel());
    // Until HuntingInfo has been fetched, the count in the player's own record stands in for it.
    int32_t used = HuntingInfo ? HuntingInfo->times() : player.PlayerInfo->huntingbosstimes();
    // The subtraction is done in 64 bits so that it can't overflow, and more tries used than
    // allowed gives 0: 3 allowed and 5 used is none left, not -2.
    return std::max(Narrowed(int64_t{allowed} - used), 0);
}

void HuntingBoss::RequestHuntingInfo() {
    Ask<Msg::GetHuntingBossInfoA>(Msg::GetHuntingBossInfoR(), &PlayerData::instance(),
                                  [] { Screens::Current().Show("ElderDragonUI"); });
}

ACCEPTED(GetHuntingBossInfoA) {
    auto& boss = *PlayerData::instance().huntingBoss;
    boss.SetHuntingBossInfo(msg.ti());
    // The list is refilled with each answer, and without clearing it the ranks would pile up.
    boss.RankPlayerList.clear();
    for (auto& rank : msg.rankplayerlist()) boss.RankPlayerList.push_back(Share(rank));
    boss.SelfRank = msg.selfrank();
}

ACCEPTED(StartHuntingBossBattleA) {
    PlayerData::instance().huntingBoss->LineUp(msg);
}

ACCEPTED(EndHuntingBossBattleA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.lootlist(), Msg::EObjectSourceType_HuntingBoss);
    Reports::Current().SendEvent("hunting_boss", {"battle"});
    auto& info = player.huntingBoss->HuntingInfo;
    // The finished battle is added here by one, say from 2 to 3, whereas LineUp takes the count
    // from the server's answer.
    if (info) Change(info).set_times(info->times() + 1);
}

}  // namespace player

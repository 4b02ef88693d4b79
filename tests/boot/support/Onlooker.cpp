/*
 * Acts for a player who mostly watches: closes results, calls the boss, collects chests, trains
 * the team and goes on side trips. Look, Train and Explore are made to be called over and over,
 * and each keeps its next times on the engine's clock. Train goes through its wishes in a fixed
 * order and, level-ups aside, stops at the first that it can act on, leaving the rest to a later
 * lesson. Join builds the changed formation for it. Train also shortens the waits that Look keeps.
 */
#include "tests/boot/support/Onlooker.h"

#include <algorithm>

#include "battle/director/CopyManager.h"
#include "config/StarUp.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/equip.pb.h"
#include "config/tables/event_copy.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/quest_award.pb.h"
#include "config/tables/quest_loop.pb.h"
#include "config/tables/rookie_award.pb.h"
#include "engine/core/Clock.h"
#include "framework/UIManager.h"
#include "framework/UINotificationCenter.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "player/parts/Copies.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/parts/Mail.h"
#include "player/parts/Milestones.h"
#include "player/parts/Pets.h"
#include "player/parts/Quests.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Activities.pb.h"
#include "proto/Campaign.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "proto/Summons.pb.h"

using config::CfgMgr;
using engine::Clock;
using player::PlayerData;

// Until the first death the seconds count from here.
Onlooker::Onlooker() : _lastDeath(Clock::RealTime()) {
    framework::UINotificationCenter::Instance().AddEventHandler(
        framework::NotificationMsg::BattleUnitDie, this, &Onlooker::OnUnitDie);
}

void Onlooker::OnUnitDie() {
    _lastDeath = Clock::RealTime();
}

double Onlooker::SecondsSinceDeath() const {
    return Clock::RealTime() - _lastDeath;
}

void Onlooker::CloseResult() {
    for (auto name : {"BattleSettlementNewUI", "LevelUpAwardUI"}) {
        const auto form = framework::UIManager::instance().InSight(name);
        // A form in motion is left for a later call.
        if (form && !form->IsOpening() && !form->IsClosing()) form->OnCloseAsked();
    }
}

void Onlooker::Look() {
    constexpr double KBetweenCalls = 300, KBetweenChests = 600;
    CloseResult();
    const double now = Clock::RealTime();
    auto& campaign = battle::CopyManager::instance().campaign;
    // While the boss isn't ready the call is pushed ahead, so that it comes about as many seconds
    // after he is as reads says. With reads at 10 and a boss ready at 100, that is at 110; a
    // longer pause since the last call stays.
    if (!campaign.IsBossReady()) _nextCall = std::max(_nextCall, now + reads);
    if (now > _nextCall && campaign.IsBossReady()) {
        campaign.CallBoss();
        _nextCall = now + KBetweenCalls;
    }
    if (now > _nextChest) {
        player::Ask<Msg::GainOfflineAwardA>(Msg::GainOfflineAwardR(), this, [] {});
        _nextChest = now + KBetweenChests;
    }
}

void Onlooker::Train() {
    constexpr double KBetweenLessons = 5;
    const double now = Clock::RealTime();
    if (now < _nextLesson) return;
    _nextLesson = now + KBetweenLessons;
    // Lessons bring these times forward and never put them off: a call due in 300 seconds comes in
    // 20, or in reads if that is longer, and a chest due in 600 comes in 60.
    _nextCall = std::min(_nextCall, now + std::max(20.0, reads));  // he is eager
    _nextChest = std::min(_nextChest, now + 60);
    auto& player = PlayerData::instance();
    if (!leavesAwards && TakeWhatWaits()) return;
    // A copy, which Join changes and sends back whole.
    auto team = player.formations->CurrentFormationInfo();
    player::HeroList fighting, waiting;
    for (auto& [id, hero] : player.HeroesList())
        (proto::EntryOf(team.formation(), id) ? fighting : waiting).push_back(hero);
    // First choice: a waiting hero joins where there is room, as long as nobody of his kind
    // fights.
    for (auto& hero : waiting)
        if (!leavesPlaces && player.formations->CheckFormation(true) &&
            std::ranges::none_of(fighting, [&](auto& other) {  // of his kind there may be one
                return player.heroes->IsSameHero(*hero, *other);
            }))
            return Join(std::move(team), hero->DyncID());
    if (player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroDecompose) &&
        !waiting.empty() && !fighting.empty()) {
        const auto leaves = *std::ranges::min_element(fighting, {}, &player::HeroData::Star);
        // More stars are needed, not as many, or two equals would take turns for ever.
        for (auto& hero : waiting)
            if (hero->Star() > leaves->Star() && std::ranges::none_of(fighting, [&](auto& other) {
                    // The one who leaves doesn't count as a double: a hero with 5 stars may
                    // replace his like with 3.
                    return other != leaves && player.heroes->IsSameHero(*hero, *other);
                }))
                return Join(std::move(team), hero->DyncID(), leaves->DyncID());
    }
    if (RaiseStars(fighting, waiting)) return;
    auto weakest = [&] {
        return *std::ranges::min_element(fighting, {}, &player::HeroData::Level);
    };
    // The lowest is sought anew for each level, which keeps the team even: with levels 3, 5 and 5,
    // the first is raised until he has caught up. The first refusal ends it.
    while (!fighting.empty() && player.heroes->LevelUp(*weakest())) {
    }
    for (auto& hero : fighting) {
        if (hero->IsCanTierUp()) {
            Msg::HeroTierUpR wish;
            wish.set_heroid(hero->DyncID());
            player::Ask<Msg::HeroTierUpA>(wish);
            return;
        }
        // A hero with nothing better to wear leaves this list empty; then nothing is sent for him,
        // and the next one is looked at.
        Msg::PutOnEquipR gear;
        gear.set_heroid(hero->DyncID());
        for (auto& [place, piece] : hero->BestGear()) gear.add_putonequipidlist(piece->id());
        if (gear.putonequipidlist_size() > 0) return player::Ask<Msg::PutOnEquipA>(gear);
    }
}

// Whether there was something.
bool Onlooker::TakeWhatWaits() {
    using player::Milestone;
    const auto& player = PlayerData::instance();
    // Only the first of those left is looked at; if it isn't ready, the later ones wait too.
    const auto left = Milestone::Left(player::ExtraAwardType::copy_extra_award);
    if (!left.empty() &&
        Milestone::Of(player::ExtraAwardType::copy_extra_award, left.front()).state ==
            player::AwardState::Ready) {
        Msg::ReceiveCopyExtraAwardR wish;
        wish.set_awardid(left.front());
        player::Ask<Msg::ReceiveCopyExtraAwardA>(wish);
        return true;
    }
    const auto& taken = player.PlayerInfo->rookieaward();
    const auto gift = CfgMgr::GetRecordById<Config::rookie_award>(taken.awardindex());
    // Two seconds to spare: taken at 1000 with a duration of 600, the next gift is asked for after
    // 1602.
    if (gift && player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_RookieAward) &&
        Clock::UtcSeconds() > taken.lastreceivetimestamp() + gift->duration() + 2) {
        player::Ask<Msg::GetRookieAwardA>(Msg::GetRookieAwardR());
        return true;
    }
    if (ClaimQuests()) return true;
    // All letters not yet marked as received go into one request.
    Msg::RecieveMailAttachR letters;
    for (auto& [id, mail] : player.mail->MailList)
        if (!mail->isrecieved()) letters.add_mailidlist(id);
    if (letters.mailidlist_size() > 0) {
        player::Ask<Msg::RecieveMailAttachA>(letters);
        return true;
    }
    if (player.PlayerInfo->heroicsummonscroll() < 1 ||
        !player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroSummon))
        return false;
    Msg::SummonHeroR wish;
    wish.set_summontype(Msg::ESummonType_Heroic);
    wish.set_consumetype(Msg::ESummonConsumeType_Scroll);
    wish.set_isoneorten(true);
    player::Ask<Msg::SummonHeroA>(wish);
    return true;
}

// Of those who fight, for those who don't. Whether somebody rose.
bool Onlooker::RaiseStars(player::HeroList fighting, const player::HeroList& waiting) {
    const auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroAdvance)) return false;
    // Sorts its own copy, so Train's order stays. Those with the fewest stars come first, and
    // equals keep their order.
    std::ranges::stable_sort(fighting, {}, &player::HeroData::Star);
    for (auto& hero : fighting) {
        const auto wanted = config::MaterialFor(*hero->Record());
        if (!wanted || player.PlayerInfo->heroadvanceexp() < config::StarUpPrice(*hero->Record()))
            continue;
        Msg::HeroStarUpR wish;
        wish.set_heroid(hero->DyncID());
        // Material comes from those who don't fight, and no more than needed: with starup_num at
        // 2, a third match is passed over.
        auto& materials = *wish.mutable_materialheroids();
        for (auto& other : waiting)
            if (materials.heroidlist_size() < hero->Record()->starup_num() &&
                config::IsMaterial(*other->Record(), *wanted))
                materials.add_heroidlist(other->DyncID());
        // Too few: this wish is dropped unsent, and the next hero is tried.
        if (materials.heroidlist_size() < hero->Record()->starup_num()) continue;
        player::Ask<Msg::HeroStarUpA>(wish);
        return true;
    }
    return false;
}

// Whether there was something.
bool Onlooker::ClaimQuests() {
    const auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_DailyQuest)) return false;
    // One award per call, as the return ends the lesson, too; the next is taken in a later one.
    for (auto& [id, achievement] : player.quests->Achievements) {
        const auto step = CfgMgr::GetRecordById<Config::achievement>(achievement->currecord());
        if (!step || achievement->iscompleted() || achievement->progress() < step->req_num())
            continue;
        Msg::RecieveAchievementAwardR wish;
        wish.set_achievementid(id);
        player::Ask<Msg::RecieveAchievementAwardA>(wish);
        return true;
    }
    const auto& today = player.quests->LootQuests->infodaily();
    // A missing entry counts as not yet taken.
    auto isTrue = [](auto& entries, int32_t key) {
        auto entry = proto::EntryOf(entries, key);
        return entry && entry->value();
    };
    for (auto& done : today.num()) {
        const auto quest = CfgMgr::GetRecordById<Config::quest_loop>(done.key());
        if (!quest || done.value() < quest->require_times() || isTrue(today.get(), done.key()))
            continue;
        Msg::LoopQuestScoreGetR wish;
        wish.set_questid(done.key());
        wish.set_type(1);
        player::Ask<Msg::LoopQuestScoreGetA>(wish);
        return true;
    }
    // Reached once no quest is left to claim, so the score is as high as it gets for now.
    for (auto& chest : CfgMgr::GetTable<Config::quest_award>()->records()) {
        if (chest.type() != 1 || isTrue(today.scoreget(), chest.id()) ||
            chest.require_score() > player.quests->GetDailyQuestScoreGet())
            continue;
        Msg::LoopQuestAwardGetR wish;
        wish.set_id(chest.id());
        wish.set_type(1);
        player::Ask<Msg::LoopQuestAwardGetA>(wish);
        return true;
    }
    return false;
}

void Onlooker::Explore() {
    constexpr double KTrip = 45;
    const double now = Clock::RealTime();
    if (now < _nextTrip) return;
    _nextTrip = now + KTrip;
    const auto& player = PlayerData::instance();
    const auto& info = *player.PlayerInfo;
    // A trip has two halves: one call starts a copy, the next, at least 45 seconds later, reports
    // it as won. The number is cleared before the request, so a refusal doesn't repeat it.
    if (_copy) {
        Msg::PassEventCopyR won;
        won.set_eventcopyid(std::exchange(_copy, 0));
        return player::Ask<Msg::PassEventCopyA>(won);
    }
    if (player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_FastBattle) &&
        info.fastbattletimes() == 0)
        return player::Ask<Msg::FastBattleAwardA>(Msg::FastBattleAwardR());
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_EventCopy)) return;
    const float power = player.formations->GetTeamFighting(info.defaultformation());
    for (int32_t kind : {1, 2}) {
        // Two passes of a kind are enough; kind 2 gets its turn when kind 1 has them or offers
        // nothing that fits.
        if (player.copies->EventCopyMap.Get(kind)->passtimes() >= 2) continue;
        Msg::StartEventCopyR start;
        // Each fit overwrites the one before, so the last in the table's order wins.
        for (auto& copy : CfgMgr::GetTable<Config::event_copy>()->records())
            if (copy.type() == kind && copy.req_level() <= info.level() &&
                static_cast<float>(copy.reference_power()) <= power)
                start.set_eventcopyid(copy.id());
        if (!start.eventcopyid()) continue;
        *start.mutable_formation() = player.formations->CurrentFormationInfo();
        _copy = start.eventcopyid();
        return player::Ask<Msg::StartEventCopyA>(start);
    }
}

// In the place of who leaves; he is reset, so that his levels are paid back.
void Onlooker::Join(Msg::FormationInfo team, int64_t heroID, int64_t leaves) {
    // When nobody leaves, the search for a free place starts at 1.
    int32_t place = 1;
    if (leaves) {
        auto& entries = *team.mutable_formation();
        for (int i = 0; i < entries.size(); ++i)
            if (entries[i].key() == leaves) {
                place = entries[i].value();
                // His place is free from here on, so the search below can stop there at once. The
                // loop must not go on, since the erasure shifts the entries.
                entries.DeleteSubrange(i, 1);
                break;
            }
        if (PlayerData::instance().HeroesList().Get(leaves)->Level() > 1) {
            Msg::HeroResetR wish;
            wish.set_heroid(leaves);
            player::Ask<Msg::HeroResetA>(wish);
        }
    }
    // With places 1, 2 and 4 taken, the newcomer gets 3.
    while (std::ranges::any_of(team.formation(), [&](auto& one) { return one.value() == place; }))
        ++place;
    proto::EntryFor(team.mutable_formation(), heroID)->set_value(place);
    Msg::ChangeFormationR wish;
    *wish.mutable_newformation() = team;
    // The wish describes the whole arrangement, so the pet and both formation numbers go along as
    // they are.
    wish.set_petid(PlayerData::instance().pets->PetFormation().Get(team.index()));
    const auto& info = *PlayerData::instance().PlayerInfo;
    wish.set_defaultformation(info.defaultformation());
    wish.set_idleformation(info.idleformation());
    player::Ask<Msg::ChangeFormationA>(wish);
}

/*
 * Makes opponents for the arena and other fights between players, and handles the records and
 * awards of such fights. Standings says who is near and at which place, PersonOf supplies the
 * person, and the player's own team, found once in the constructor, supplies the heroes. LineUp
 * scales their levels by the person's strength. The free functions below need no Rivals object.
 */
#include "server/Rivals.h"

#include <algorithm>
#include <cmath>

#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "proto/Maps.h"
#include "server/Figures.h"
#include "server/Income.h"
#include "server/LineUp.h"
#include "server/Purse.h"
#include "server/Refusal.h"
#include "server/Standings.h"
#include "server/Studies.h"

namespace server {

Rivals::Rivals(const Player& player) : _player(player) {
    // The idle formation comes first, the default one stands in for it, and without either there
    // is no team to lend.
    auto team = proto::EntryOf(player.data.formationmap(), player.info.idleformation());
    if (!team) team = proto::EntryOf(player.data.formationmap(), player.info.defaultformation());
    if (!team) throw Refusal(Msg::ERR_PlayerData);
    // Points into the player's data, so this object must not outlive the player or that formation.
    _team = &team->value();
}

std::vector<Msg::PVPOpponentPlayer> Rivals::Choose(
    int count, const google::protobuf::RepeatedPtrField<Msg::PVPOpponentPlayer>& old) const {
    constexpr int KNear = 30;
    auto near = Standings::OfArena(_player).Neighbours(KNear);
    std::erase_if(near, [&](int64_t id) {
        return std::ranges::count(old, id, &Msg::PVPOpponentPlayer::playerid) > 0;
    });
    std::vector<Msg::PVPOpponentPlayer> rivals;
    while (std::ssize(rivals) < count) {
        const auto chosen = near.begin() + engine::Random::Below(static_cast<int>(near.size()));
        rivals.push_back(InArena(*chosen));
        // Erasing the chosen one keeps him from being drawn twice.
        near.erase(chosen);
    }
    // The draw leaves them in random order; the list is shown by rank.
    std::ranges::sort(rivals, {}, &Msg::PVPOpponentPlayer::rank);
    return rivals;
}

Msg::PVPOpponentPlayer Rivals::InArena(int64_t id) const {
    Msg::PVPOpponentPlayer row;
    PersonOf(_player, id).WriteTo(row);
    row.set_rank(Standings::OfArena(_player).PlaceOf(id));
    // Derived from the rank just set, so the two agree.
    row.set_score(ArenaScoreAt(row.rank()));
    return row;
}

double Rivals::Health() const {
    // The leader is not in herolist and is added apart; of the heroes only those in the formation
    // count.
    double health = FiguresOf(LeaderOf(_player)).health;
    for (auto& hero : _player.heroes.herolist())
        if (proto::EntryOf(_team->formation(), hero.id()))
            health += FiguresOf(InFights(_player, hero)).health;
    return health;
}

Msg::PVPOpponentInfo Rivals::LineUp(int64_t id) const {
    const auto person = PersonOf(_player, id);
    Msg::PVPOpponentInfo rival;
    person.WriteTo(rival);
    rival.set_id(id);
    rival.set_armorid(_player.info.armorid());
    rival.set_armorlevel(_player.info.armorlevel());
    for (auto& own : _player.heroes.herolist()) {
        if (!proto::EntryOf(_team->formation(), own.id())) continue;
        auto& hero = *rival.add_herolist() = InFights(_player, own);
        // Power grows with the square of the figures, and these with the level.
        hero.set_level(std::max(
            1, static_cast<int32_t>(std::lround(hero.level() * std::sqrt(person.strength)))));
    }
    proto::FromMap(proto::ToMap(_team->formation()), rival.mutable_pvpformation());
    if (const auto pet = PetOf(_player, _team->index())) *rival.mutable_pet() = *pet;
    return rival;
}

bool Rivals::IsWeaker(int64_t id) const {
    // Strength 1 leaves the levels in LineUp as they are, so an equal counts as weaker too.
    return PersonOf(_player, id).strength <= 1;
}

Msg::PVPBattleRecordDetail RecordOf(const Msg::PVPOpponentPlayer& rival, int64_t battleID,
                                    Msg::TPVPBattleResult result, bool isSkipped) {
    Msg::PVPBattleRecordDetail detail;
    auto& record = *detail.mutable_br();
    record.set_battleid(battleID);
    record.set_opponentplayerid(rival.playerid());
    // The player is entered as the one who attacked.
    record.set_ischallenger(true);
    record.set_battleresult(result);
    record.set_timestamp(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    record.set_isjumpbattle(isSkipped);
    detail.set_opponame(rival.name());
    detail.set_oppolevel(rival.level());
    detail.set_oppoportrait(rival.portrait());
    detail.set_oppostar(rival.star());
    detail.set_opposhowportrait(rival.showportrait());
    detail.set_opposhowframe(rival.showframe());
    return detail;
}

void KeepRecord(const Msg::PVPBattleRecordDetail& record,
                google::protobuf::RepeatedPtrField<Msg::PVPBattleRecordDetail>* records) {
    *records->Add() = record;
    // New records go to the end, so the oldest is at the front. The loop also shortens a list that
    // is several over the limit.
    while (records->size() > config::LuaFunc::instance().KMaxPVPBattleRecordNum)
        records->erase(records->begin());
}

void GiveOneOfThree(Player& player, Msg::TObjectType special, bool isWon,
                    google::protobuf::RepeatedPtrField<Msg::LootObject>* told) {
    // A win doubles each amount: 16 instead of 8 VRmb, 40 instead of 20 Reputation, 2 instead of 1
    // of another special kind.
    const int times = isWon ? 2 : 1;
    std::vector<Msg::LootObject> awards = {
        Thing(Msg::EObject_VRmb, 8 * times),
        Thing(special, special == Msg::EObject_Reputation ? 20 * times : times)};
    for (auto& income : IncomeOf(player, 600 * times))
        if (income.objtype() != Msg::EObject_Exp) awards.push_back(income);
    // Shuffles by swapping each place with itself or a later one. With 4 awards it draws from 4,
    // then 3, then 2; the last needs no draw.
    for (size_t i = 0; i + 1 < awards.size(); ++i)
        std::swap(awards[i],
                  awards[i + engine::Random::Below(static_cast<int>(awards.size() - i))]);
    awards.resize(3);
    // Only the first award reaches the player. The other two are appended to told after it, just
    // to be shown.
    Purse(player).Give({awards[0]}, told);
    for (size_t i = 1; i < awards.size(); ++i) *told->Add() = awards[i];
}

void NeedTicket(Player& player, bool isFree) {
    // Only checks; the ticket is not taken here.
    if (!isFree && Purse(player).Count(Msg::EObject_PVPTicket) < 1)
        throw Refusal(Msg::ERR_PVPTicketNotEnough);
}

}  // namespace server

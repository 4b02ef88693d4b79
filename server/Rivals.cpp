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
#include "server/Studies.h"
#include "server/answers/Arena.h"

namespace server {
namespace {

constexpr int64_t KFirstRival = 300000;
constexpr const char* KNames[] = {
    "Wren",   "Toby",    "Saffron", "Brindle", "Moth",   "Juniper", "Corwin", "Ferris", "Nettle",
    "Quill",  "Marrow",  "Posy",    "Tallow",  "Hobb",   "Sparrow", "Ivy",    "Gull",   "Cobb",
    "Alder",  "Bryony",  "Cricket", "Dorrit",  "Ember",  "Fitch",   "Garnet", "Hollis", "Isolde",
    "Jasper", "Kestrel", "Linnet",  "Merle",   "Nell",   "Oswin",   "Pippa",  "Quince", "Rowan",
    "Sable",  "Thorn",   "Umber",   "Vesper",  "Wilmot", "Yarrow",  "Zinnia", "Ansel",  "Birdie",
    "Clover", "Dunstan", "Elowen",  "Fable",   "Grover"};
constexpr int KCount = 1000, KNameCount = std::size(KNames), KPowers = 18;
constexpr double KWeakest = 0.85, KStrongest = 1.15;  // of the player's fighting power

double PowerOf(int64_t id) {
    const auto place = (id - KFirstRival) * 7 % KPowers;  // neighbours differ
    return KWeakest + (KStrongest - KWeakest) * double(place) / (KPowers - 1);
}

const char* NameOf(int64_t id) {
    return KNames[(id - KFirstRival) % KNameCount];
}

}  // namespace

Rivals::Rivals(const Player& player) : _player(player) {
    auto team = proto::EntryOf(player.data.formationmap(), player.info.defaultformation());
    if (!team) throw Refusal(Msg::ERR_PlayerData);
    _team = &team->value();
    for (auto& hero : player.heroes.herolist())
        if (proto::EntryOf(_team->formation(), hero.id())) {
            const auto figures = FiguresOf(InFights(player, hero));
            _health += figures.health;
            _power += figures.Power();
        }
}

int64_t Rivals::At(int32_t rank) {
    return KFirstRival + rank % KCount;
}

std::vector<Msg::PVPOpponentPlayer> Rivals::Choose(int count) const {
    std::vector<Msg::PVPOpponentPlayer> rivals;
    const int first = engine::Random::Below(KCount);
    for (int i = 0; i < std::min(count, KCount); ++i)
        rivals.push_back(Row(KFirstRival + (first + i) % KCount));
    return rivals;
}

Msg::PVPOpponentPlayer Rivals::Row(int64_t id) const {
    if (id < KFirstRival || id >= KFirstRival + KCount) throw Refusal(Msg::ERR_PlayerData);
    auto& standing = arena(const_cast<Player&>(_player));
    const double power = PowerOf(id);
    Msg::PVPOpponentPlayer row;
    row.set_playerid(id);
    row.set_name(NameOf(id));
    row.set_level(_player.info.level());
    row.set_star(_player.info.star());
    if (!_player.heroes.herolist().empty())
        row.set_portrait(
            _player.heroes.herolist(static_cast<int>(id) % _player.heroes.herolist_size())
                .staticid());
    row.set_fighting(static_cast<int32_t>(_power * power));
    row.set_score(static_cast<int32_t>(standing.score() * power));
    row.set_rank(std::max(1, static_cast<int32_t>(standing.rank() / power)));
    return row;
}

Msg::PVPOpponentInfo Rivals::LineUp(int64_t id) const {
    const auto row = Row(id);
    Msg::PVPOpponentInfo rival;
    rival.set_id(id);
    rival.set_name(row.name());
    rival.set_level(row.level());
    rival.set_portrait(row.portrait());
    rival.set_fighting(row.fighting());
    rival.set_star(_player.info.star());
    rival.set_armorid(_player.info.armorid());
    rival.set_armorlevel(_player.info.armorlevel());
    for (auto& own : _player.heroes.herolist()) {
        if (!proto::EntryOf(_team->formation(), own.id())) continue;
        auto& hero = *rival.add_herolist() = InFights(_player, own);
        // Power grows with the square of the figures, and these with the level.
        hero.set_level(
            std::max(1, static_cast<int32_t>(std::lround(hero.level() * std::sqrt(PowerOf(id))))));
    }
    proto::FromMap(proto::ToMap(_team->formation()), rival.mutable_pvpformation());
    return rival;
}

bool Rivals::IsWeaker(int64_t id) const {
    return PowerOf(id) <= 1;
}

Msg::PVPBattleRecordDetail RecordOf(const Msg::PVPOpponentPlayer& rival, int64_t battleID,
                                    Msg::TPVPBattleResult result, bool isSkipped) {
    Msg::PVPBattleRecordDetail detail;
    auto& record = *detail.mutable_br();
    record.set_battleid(battleID);
    record.set_opponentplayerid(rival.playerid());
    record.set_ischallenger(true);
    record.set_battleresult(result);
    record.set_timestamp(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    record.set_isjumpbattle(isSkipped);
    detail.set_opponame(rival.name());
    detail.set_oppolevel(rival.level());
    detail.set_oppoportrait(rival.portrait());
    detail.set_oppostar(rival.star());
    return detail;
}

void KeepRecord(const Msg::PVPBattleRecordDetail& record,
                google::protobuf::RepeatedPtrField<Msg::PVPBattleRecordDetail>* records) {
    *records->Add() = record;
    while (records->size() > config::LuaFunc::instance().KMaxPVPBattleRecordNum)
        records->erase(records->begin());
}

void GiveOneOfThree(Player& player, Msg::TObjectType special, bool isWon,
                    google::protobuf::RepeatedPtrField<Msg::LootObject>* told) {
    const int times = isWon ? 2 : 1;
    std::vector<Msg::LootObject> awards = {
        Thing(Msg::EObject_VRmb, 8 * times),
        Thing(special, special == Msg::EObject_Reputation ? 20 * times : times)};
    for (auto& income : IncomeOf(player, 600 * times))
        if (income.objtype() != Msg::EObject_Exp) awards.push_back(income);
    for (size_t i = 0; i + 1 < awards.size(); ++i)
        std::swap(awards[i],
                  awards[i + engine::Random::Below(static_cast<int>(awards.size() - i))]);
    awards.resize(3);
    Purse(player).Give({awards[0]}, told);
    for (size_t i = 1; i < awards.size(); ++i) *told->Add() = awards[i];
}

void NeedTicket(Player& player, bool isFree) {
    if (!isFree && Purse(player).Count(Msg::EObject_PVPTicket) < 1)
        throw Refusal(Msg::ERR_PVPTicketNotEnough);
}

}  // namespace server

#include "server/Purse.h"

#include <algorithm>
#include <limits>
#include <map>

#include "config/Lacks.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "engine/core/Clock.h"
#include "proto/Activities.pb.h"
#include "proto/Maps.h"
#include "server/Quests.h"
#include "server/Recruits.h"
#include "server/Refusal.h"
#include "server/answers/Arena.h"
#include "server/answers/Trail.h"

using config::CfgMgr;

namespace server {
namespace {

constexpr int32_t KDiamondsForALevel = 10;

using google::protobuf::Message;

Message& InfoOf(Player& player) {
    return player.info;
}
Message& ArenaOf(Player& player) {
    return arena(player);
}
Message& TrialOf(Player& player) {
    return *trail(player).mutable_ti();
}
Message& PassOf(Player& player) {
    return *player.data.mutable_loopquestinfolist();
}
Message& TrialPassOf(Player& player) {
    return *player.data.mutable_loopquest2infolist();
}

// Most kinds of things are a number in one of the player's records.
struct Kind {
    const char* field;
    Message& (*recordOf)(Player&) = &InfoOf;
};
const std::map<Msg::TObjectType, Kind> KKinds = {
    {Msg::EObject_Money, {"money"}},
    {Msg::EObject_UpgradePoint, {"heroUpgradeExp"}},
    {Msg::EObject_VRmb, {"vrmb"}},
    {Msg::EObject_MagicDust, {"magicDust"}},
    {Msg::EObject_TrailPoint, {"trailPoint"}},
    {Msg::EObject_AdvanceExp, {"heroAdvanceExp"}},
    {Msg::EObject_BaseSummonScroll, {"basicSummonScroll"}},
    {Msg::EObject_HeroicSummonScroll, {"heroicSummonScroll"}},
    {Msg::EObject_BaseMissionScroll, {"basicHeroMissionScroll"}},
    {Msg::EObject_HeroicMissionScroll, {"heroicHeroMissionScroll"}},
    {Msg::EObject_SoulStone, {"soulStone"}},
    {Msg::EObject_MiracleGem, {"miracleGem"}},
    {Msg::EObject_MiracleShard, {"miracleShard"}},
    {Msg::EObject_FriendGift, {"friendGift"}},
    {Msg::EObject_SkillMaterial, {"roleSkillMaterial"}},
    {Msg::EObject_NormalChip, {"normalChip"}},
    {Msg::EObject_AdvancedChip, {"advancedChip"}},
    {Msg::EObject_Reputation, {"reputation"}},
    {Msg::EObject_LuckyCoin, {"luckyCoin"}},
    {Msg::EObject_GuildCoin, {"guildGold"}},
    {Msg::EObject_PetExp, {"PetExp"}},
    {Msg::EObject_PetStone, {"PetStone"}},
    {Msg::EObject_WonderGem, {"WonderGem"}},
    {Msg::EObject_ForgeStone, {"forgeStone"}},
    {Msg::EObject_CollegeMoney, {"CollegeMoney"}},
    {Msg::EObject_PVPTicket, {"pvpTicket", &ArenaOf}},
    {Msg::EObject_TrailItem, {"trailItem", &TrialOf}},
    {Msg::EObject_LoopQuestMoney, {"LoopQuestMoney", &PassOf}},
    {Msg::EObject_LoopQuest2Money, {"LoopQuest2Money", &TrialPassOf}}};

// The number of one kind, wherever it stands.
class Counter {
 public:
    Counter(Player& player, const Kind& kind)
        : _record(kind.recordOf(player)),
          _reader(*_record.GetReflection()),
          _field(_record.GetDescriptor()->FindFieldByName(kind.field)),
          _isLong(_field->cpp_type() == google::protobuf::FieldDescriptor::CPPTYPE_INT64) {}

    int64_t Get() const {
        return _isLong ? _reader.GetInt64(_record, _field) : _reader.GetInt32(_record, _field);
    }
    void Set(int64_t count) {
        if (_isLong)
            _reader.SetInt64(&_record, _field, count);
        else
            _reader.SetInt32(&_record, _field, static_cast<int32_t>(std::min(count, KMost)));
    }

 private:
    static constexpr int64_t KMost = std::numeric_limits<int32_t>::max();

    Message& _record;
    const google::protobuf::Reflection& _reader;
    const google::protobuf::FieldDescriptor* _field;
    const bool _isLong;
};

template <class Entries>
void Add(Entries* entries, int32_t id, int32_t num) {
    auto& entry = *proto::EntryFor(entries, id);
    entry.set_value(entry.value() + num);
}

void AddFragment(Player& player, const Msg::LootObject& object) {
    const int32_t id = FragmentId(object.param1(), object.param2(), object.param3());
    auto& fragment = *proto::EntryFor(player.data.mutable_fragmentlist(), id)->mutable_value();
    fragment.set_fragmenttype(static_cast<Msg::TFragmentType>(object.param1()));
    fragment.set_param(object.param2());
    fragment.set_star(object.param3());
    fragment.set_num(fragment.num() + object.num());
}

// Marked as not seen yet.
template <class Entries>
void AddNew(Entries* entries, int32_t id) {
    if (!proto::EntryOf(*entries, id)) proto::EntryFor(entries, id)->set_value(true);
}

void AddTitle(Player& player, int32_t id) {
    auto& titles = *player.data.mutable_titlelist();
    if (proto::EntryOf(titles, id)) return;
    auto title = proto::EntryFor(&titles, id)->mutable_value();
    title->set_id(id);
    title->set_isnew(true);
    title->set_timestamp(static_cast<int32_t>(engine::Clock::UtcSeconds()));
}

// The last level keeps what is left: there is no next one to rise to.
void AddExperience(Player& player, int32_t num) {
    auto& info = player.info;
    const int32_t before = info.level();
    info.set_exp(info.exp() + num);
    while (true) {
        const auto level = CfgMgr::GetRecordById<Config::upgrade_exp>(info.level());
        if (!level || info.exp() < level->player_exp() ||
            !CfgMgr::GetRecordById<Config::upgrade_exp>(info.level() + 1))
            break;
        info.set_exp(info.exp() - level->player_exp());
        info.set_level(info.level() + 1);
    }
    const int32_t levels = info.level() - before;
    if (levels == 0) return;
    info.set_vrmb(info.vrmb() + levels * KDiamondsForALevel);
    Quests(player).Did(Deed::LevelsGained, {.count = levels});
    Msg::NotifyLevelUpAward award;
    award.set_oldlevel(before);
    award.set_newlevel(info.level());
    award.set_vrmb(levels * KDiamondsForALevel);
    player.Push(award);
}

}  // namespace

Msg::LootObject Thing(Msg::TObjectType kind, int32_t num, int32_t id) {
    Msg::LootObject thing;
    thing.set_objtype(kind);
    thing.set_param1(id);
    thing.set_num(num);
    return thing;
}

int32_t FragmentId(int32_t type, int32_t param, int32_t star) {
    const int64_t id = type == Msg::EFragmentType_Hero
                           ? int64_t{400000000} + param
                           : int64_t{type} * 100000 + int64_t{param} * 100 + star;
    return static_cast<int32_t>(id);
}

int64_t Purse::Count(Msg::TObjectType kind) const {
    auto found = KKinds.find(kind);
    return found == KKinds.end() ? 0 : Counter(_player, found->second).Get();
}

void Purse::Take(Msg::TObjectType kind, int64_t num) {
    auto& known = KKinds.at(kind);
    Counter counter(_player, known);
    if (num < 0 || counter.Get() < num) throw Refusal(config::LackOf(kind));
    counter.Set(counter.Get() - num);
}

void Purse::Earn(Msg::TObjectType kind, int64_t num) {
    Counter counter(_player, KKinds.at(kind));
    counter.Set(counter.Get() + num);
}

void Purse::NeedPart(const Msg::LootObject& part) const {
    if (part.objtype() != Msg::EObject_Equip) {
        if (Count(part.objtype()) < part.num()) throw Refusal(config::LackOf(part.objtype()));
        return;
    }
    const auto held = proto::EntryOf(_player.data.equipbaglist(), part.param1());
    if (!held || held->value() < part.num()) throw Refusal(Msg::ERR_EquipNotEnough);
}

void Purse::Take(const std::vector<Msg::LootObject>& price, Told* told) {
    for (auto& part : price) NeedPart(part);
    for (auto& part : price) {
        if (part.objtype() == Msg::EObject_Equip)
            Add(_player.data.mutable_equipbaglist(), part.param1(), -part.num());
        else
            Take(part.objtype(), part.num());
        if (told) *told->Add() = part;
    }
}

void Purse::Give(const Msg::LootObject& object) {
    if (KKinds.contains(object.objtype())) return Earn(object.objtype(), object.num());
    auto& data = _player.data;
    switch (object.objtype()) {
        case Msg::EObject_Exp:
            return AddExperience(_player, object.num());
        case Msg::EObject_Fragment:
            return AddFragment(_player, object);
        case Msg::EObject_Equip:
            if (const auto equip = CfgMgr::GetRecordById<Config::equip>(object.param1()))
                Quests(_player).Did(Deed::EquipGained,
                                    {.grade = equip->quality(), .count = object.num()});
            return Add(data.mutable_equipbaglist(), object.param1(), object.num());
        case Msg::EObject_SkillBook:
            return Add(data.mutable_roleskillbooklist(), object.param1(), object.num());
        case Msg::EObject_UsableItem:
            return Add(data.mutable_usableitemlist(), object.param1(), object.num());
        case Msg::EObject_PortraitSpecial:
            return AddNew(data.mutable_portraitlist(), object.param1());
        case Msg::EObject_PortraitFrame:
            return AddNew(data.mutable_framelist(), object.param1());
        case Msg::EObject_Title:
            return AddTitle(_player, object.param1());
        default:
            return;
    }
}

void Purse::Give(const std::vector<Msg::LootObject>& objects, Told* told) {
    for (auto& object : objects) {
        if (object.objtype() != Msg::EObject_Hero) {
            Give(object);
            *told->Add() = object;
            continue;
        }
        for (int i = 0; i < object.num(); ++i) {
            auto& hero = *told->Add() = object;
            hero.set_num(1);
            *hero.mutable_extent() = Recruit(_player, object.param1(), object.param2());
        }
    }
}

}  // namespace server

#include "server/Purse.h"

#include <map>

#include "proto/Maps.h"
#include "server/Refusal.h"

namespace server {
namespace {

// Most kinds of things are a number in the player's record.
struct Kind {
    const char* field;
    Msg::TErrorCode missing = Msg::ERR_ItemNotEnough;  // when there is too little of it
};
const std::map<Msg::TObjectType, Kind> KKinds = {
    {Msg::EObject_Money, {"money", Msg::ERR_MoneyNotEnough}},
    {Msg::EObject_Exp, {"exp"}},
    {Msg::EObject_UpgradePoint, {"heroUpgradeExp", Msg::ERR_UpgradeExpNotEnough}},
    {Msg::EObject_VRmb, {"vrmb", Msg::ERR_VRmbNotEnough}},
    {Msg::EObject_MagicDust, {"magicDust", Msg::ERR_MagicDustNotEnough}},
    {Msg::EObject_TrailPoint, {"trailPoint", Msg::ERR_TrailPointNotEnought}},
    {Msg::EObject_AdvanceExp, {"heroAdvanceExp", Msg::ERR_AdvanceExpNotEnough}},
    {Msg::EObject_BaseSummonScroll, {"basicSummonScroll", Msg::ERR_SummonScrollNotEnough}},
    {Msg::EObject_HeroicSummonScroll, {"heroicSummonScroll", Msg::ERR_SummonScrollNotEnough}},
    {Msg::EObject_BaseMissionScroll, {"basicHeroMissionScroll", Msg::ERR_MissionScrollNotEnough}},
    {Msg::EObject_HeroicMissionScroll,
     {"heroicHeroMissionScroll", Msg::ERR_MissionScrollNotEnough}},
    {Msg::EObject_SoulStone, {"soulStone", Msg::ERR_SoulStoneNotEnough}},
    {Msg::EObject_MiracleGem, {"miracleGem", Msg::ERR_MiracleGemNotEnough}},
    {Msg::EObject_MiracleShard, {"miracleShard", Msg::ERR_MiracleShardNotEnough}},
    {Msg::EObject_FriendGift, {"friendGift", Msg::ERR_FriendGiftNotEnough}},
    {Msg::EObject_SkillMaterial, {"roleSkillMaterial", Msg::ERR_RoleSkillMaterialNotEnough}},
    {Msg::EObject_NormalChip, {"normalChip", Msg::ERR_WheelChipNotEnough}},
    {Msg::EObject_AdvancedChip, {"advancedChip", Msg::ERR_WheelChipNotEnough}},
    {Msg::EObject_Reputation, {"reputation"}},
    {Msg::EObject_LuckyCoin, {"luckyCoin", Msg::ERR_LuckyCoinNotEnough}},
    {Msg::EObject_GuildCoin, {"guildGold", Msg::ERR_GuildCoinNotEnought}},
    {Msg::EObject_PetExp, {"PetExp"}},
    {Msg::EObject_PetStone, {"PetStone"}},
    {Msg::EObject_WonderGem, {"WonderGem"}},
    {Msg::EObject_ForgeStone, {"forgeStone", Msg::ERR_ForgeStoneNotEnough}},
    {Msg::EObject_CollegeMoney, {"CollegeMoney", Msg::ERR_HeroCollegeMoneyIsNotEnough}}};

const google::protobuf::FieldDescriptor* FieldOf(Msg::TObjectType kind) {
    auto found = KKinds.find(kind);
    return found == KKinds.end()
               ? nullptr
               : Msg::PlayerInfo::descriptor()->FindFieldByName(found->second.field);
}

bool IsLong(const google::protobuf::FieldDescriptor& field) {
    return field.cpp_type() == google::protobuf::FieldDescriptor::CPPTYPE_INT64;
}

template <class Entries>
void Add(Entries* entries, int32_t id, int32_t num) {
    auto& entry = *proto::EntryFor(entries, id);
    entry.set_value(entry.value() + num);
}

void AddFragment(Player& player, const Msg::LootObject& object, int32_t num) {
    const int32_t id = object.param1() == Msg::EFragmentType_Hero
                           ? 400000000 + object.param2()
                           : object.param1() * 100000 + object.param2() * 100 + object.param3();
    auto& fragment = *proto::EntryFor(player.data.mutable_fragmentlist(), id)->mutable_value();
    fragment.set_fragmenttype(static_cast<Msg::TFragmentType>(object.param1()));
    fragment.set_param(object.param2());
    fragment.set_star(object.param3());
    fragment.set_num(fragment.num() + num);
}

}  // namespace

int64_t Purse::Count(Msg::TObjectType kind) const {
    auto field = FieldOf(kind);
    if (!field) return 0;
    auto& info = _player.info;
    return IsLong(*field) ? info.GetReflection()->GetInt64(info, field)
                          : info.GetReflection()->GetInt32(info, field);
}

void Purse::Take(Msg::TObjectType kind, int32_t num) {
    if (Count(kind) < num) throw Refusal(KKinds.at(kind).missing);
    Msg::LootObject object;
    object.set_objtype(kind);
    Change(object, -num);
}

void Purse::Change(const Msg::LootObject& object, int32_t num) {
    if (auto field = FieldOf(object.objtype())) {
        auto& info = _player.info;
        const int64_t count = Count(object.objtype()) + num;
        return IsLong(*field)
                   ? info.GetReflection()->SetInt64(&info, field, count)
                   : info.GetReflection()->SetInt32(&info, field, static_cast<int32_t>(count));
    }
    auto& data = _player.data;
    switch (object.objtype()) {
        case Msg::EObject_Fragment:
            return AddFragment(_player, object, num);
        case Msg::EObject_Equip:
            return Add(data.mutable_equipbaglist(), object.param1(), num);
        case Msg::EObject_SkillBook:
            return Add(data.mutable_roleskillbooklist(), object.param1(), num);
        case Msg::EObject_UsableItem:
            return Add(data.mutable_usableitemlist(), object.param1(), num);
        default:
            return;
    }
}

}  // namespace server

// The crystals of heroes: a level, and the figures that it raises.
#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Random.h"
#include "proto/Heroes.pb.h"
#include "server/Answers.h"
#include "server/LineUp.h"
#include "server/Purse.h"

using config::CfgMgr;

namespace server {
namespace {

using Types = google::protobuf::RepeatedField<int>;

// What the last conversion offered. Nothing else can be kept.
const Kept<Msg::ConvertCrystalA> offer("crystalOffer");

// Level 0 stands for a crystal that is still locked. From 1 on the level is also the id of its row
// in the table.
config::RecordRef<Config::crystal_Record> CrystalOf(const Msg::HeroInfo& hero) {
    if (hero.crystal().level() == 0) throw Refusal(Msg::ERR_CrystalLocked);
    return CfgMgr::NeedRecordById<Config::crystal>(hero.crystal().level());
}

// Different ones, of those that crystals can raise.
Types SomeTypes(const Config::crystal_Record& crystal) {
    std::vector<int32_t> all;
    // A type is open to the draw if the script gives more than 0 for it at this crystal's cost.
    for (int type = Msg::EHeroPropertyType_HP; type <= Msg::EHeroPropertyType_HealEffect; ++type)
        if (config::LuaFunc::instance().GetCrystalProperty(type, crystal.cost(), 1) > 0)
            all.push_back(type);
    Types types;
    // What was drawn leaves the list, so no type comes twice: three out of five are drawn from 5,
    // then 4, then 3. If there are fewer types than pro_num, the list runs empty and the result is
    // shorter.
    while (types.size() < crystal.pro_num() && !all.empty()) {
        auto one = all.begin() + engine::Random::Below(static_cast<int>(all.size()));
        types.Add(*one);
        all.erase(one);
    }
    return types;
}

// The whole price goes to Purse in one call and not piece by piece. The diamonds stay at 0 unless
// an upgrade locks its figures.
void Pay(Player& player, int32_t money, int32_t dust, int32_t diamonds = 0) {
    Purse(player).Take({Thing(Msg::EObject_MagicDust, dust), Thing(Msg::EObject_VRmb, diamonds),
                        Thing(Msg::EObject_Money, money)});
}

}  // namespace

ANSWER(UnlockCrystalR, UnlockCrystalA) {
    auto& hero = NeedHero(player, request.heroid());
    if (hero.crystal().level() != 0) throw Refusal(Msg::ERR_CrystalUnlocked);
    // Stars are what unlocking asks for; nothing is paid here.
    if (CfgMgr::NeedRecordById<Config::heroes>(hero.staticid())->star() <
        config::LuaFunc::instance().KCrystalUnlockStar)
        throw Refusal(Msg::ERR_CrystalUnlockLevel);
    constexpr int32_t KFirstLevel = 1;
    auto& crystal = *hero.mutable_crystal();
    *crystal.mutable_propertylist() =
        SomeTypes(*CfgMgr::NeedRecordById<Config::crystal>(KFirstLevel));
    crystal.set_level(KFirstLevel);
    answer.set_heroid(hero.id());
    answer.set_crystallevel(KFirstLevel);
    *answer.mutable_propertylist() = crystal.propertylist();
}

ANSWER(UpgradeCrystalR, UpgradeCrystalA) {
    auto& hero = NeedHero(player, request.heroid());
    // This is the row of the level before the upgrade. Prices and the amounts in the answer come
    // from it, also after the hero has the new level.
    const auto now = CrystalOf(hero);
    const auto next = CfgMgr::GetRecordById<Config::crystal>(now->id() + 1);
    // The highest level is the one with no row after it, and this is found out before anything is
    // paid.
    if (!next) throw Refusal(Msg::ERR_CrystalMaxLevel);
    const int32_t diamonds = request.islockproperty() ? now->lock_pro_vrmb() : 0;
    Pay(player, now->upgrade_money(), now->upgrade_dust(), diamonds);

    auto& crystal = *hero.mutable_crystal();
    crystal.set_level(next->id());
    // Without the lock the figures are drawn anew for the next level. With it the old ones stay as
    // they are, even if the next level would allow more of them.
    if (!request.islockproperty()) *crystal.mutable_propertylist() = SomeTypes(*next);
    // An offer drawn for the old level must not be saved on the new one. As a player has a single
    // offer, one made for another hero goes as well.
    offer(player).Clear();
    answer.set_heroid(hero.id());
    answer.set_newlevel(next->id());
    *answer.mutable_propertylist() = crystal.propertylist();
    answer.set_consumemoney(now->upgrade_money());
    answer.set_consumedust(now->upgrade_dust());
    answer.set_consumevrmb(diamonds);
}

ANSWER(ConvertCrystalR, ConvertCrystalA) {
    const auto& hero = NeedHero(player, request.heroid());
    const auto now = CrystalOf(hero);
    // The draw is what costs; the hero keeps his old figures until SaveConvertCrystal puts in the
    // new ones.
    Pay(player, now->convert_money(), now->convert_dust());
    answer.set_heroid(hero.id());
    *answer.mutable_propertylist() = SomeTypes(*now);
    answer.set_consumemoney(now->convert_money());
    answer.set_consumedust(now->convert_dust());
    // The finished answer serves as the offer, so this has to be the last step. Converting again
    // replaces it, whichever hero it was for.
    offer(player) = answer;
}

ANSWER(SaveConvertCrystalR, SaveConvertCrystalA) {
    auto& hero = NeedHero(player, request.heroid());
    const auto& offered = offer(player);
    // The request must repeat the offered types in the same order. An offer that was cleared has
    // an empty list and fails here, so each one can be saved once.
    if (offered.heroid() != hero.id() || offered.propertylist().empty() ||
        offered.propertylist_size() > CrystalOf(hero)->pro_num() ||  // it has begun anew since
        !std::ranges::equal(offered.propertylist(), request.propertylist()))
        throw Refusal(Msg::ERR_CrystalData);
    *hero.mutable_crystal()->mutable_propertylist() = request.propertylist();
    // The reference offered is empty from here on, which is why hero and answer are filled from
    // the request.
    offer(player).Clear();
    answer.set_heroid(hero.id());
    *answer.mutable_propertylist() = request.propertylist();
}

}  // namespace server

// The crystals of heroes. A conversion is only an offer until the player keeps it.
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Records.pb.h"

namespace player {
namespace {

using Types = google::protobuf::RepeatedField<int>;

// Level and types are kept twice, in the hero's record and in the hero object, and both are
// written here so that they agree.
void SetCrystal(const HeroRef& hero, int32_t level, const Types& types) {
    auto& crystal = *Change(hero->HeroInfo()).mutable_crystal();
    crystal.set_level(level);
    *crystal.mutable_propertylist() = types;
    hero->SetCrystalInfo(level, {types.begin(), types.end()});
}

}  // namespace

ACCEPTED(UnlockCrystalA) {
    if (auto hero = PlayerData::instance().HeroesList().Get(msg.heroid()))
        SetCrystal(hero, msg.crystallevel(), msg.propertylist());
}

ACCEPTED(UpgradeCrystalA) {
    auto& player = PlayerData::instance();
    // An unknown hero skips the crystal alone; the costs below are booked either way.
    if (auto hero = player.HeroesList().Get(msg.heroid()))
        SetCrystal(hero, msg.newlevel(), msg.propertylist());
    player.bag->SubMoney(msg.consumemoney(), Msg::EMoneySubType_CrystalUpgrade);
    player.bag->ConsumeObject(Msg::EObject_MagicDust, msg.consumedust(),
                              Msg::EObjectConsumeType_CrystalUpgrade);
    player.bag->SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_CrystalUpgrade);
    // Comes last, so whoever hears it finds the costs already booked.
    Post(NotificationMsg::PlayerInfoChange);
}

// Books the costs and leaves the hero's crystal as it is; new types reach it with
// SaveConvertCrystalA.
ACCEPTED(ConvertCrystalA) {
    auto& bag = *PlayerData::instance().bag;
    bag.SubMoney(msg.consumemoney(), Msg::EMoneySubType_CrystalConvert);
    bag.ConsumeObject(Msg::EObject_MagicDust, msg.consumedust(),
                      Msg::EObjectConsumeType_CrystalConvert);
}

ACCEPTED(SaveConvertCrystalA) {
    // The answer is read for its types alone. The level is the hero's present one, passed back in
    // because SetCrystal writes both.
    if (auto hero = PlayerData::instance().HeroesList().Get(msg.heroid()))
        SetCrystal(hero, hero->CrystalLevel(), msg.propertylist());
}

}  // namespace player

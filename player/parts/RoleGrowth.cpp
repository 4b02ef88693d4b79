// The player's own unit gets a star, another armour or a step of its forge.
#include "framework/XConsts.h"
#include "player/Change.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/Role.pb.h"

namespace player {
namespace {

// Each star and each armour has a figure of its own.
void PostNewLook() {
    Post(NotificationMsg::HeroModelChange,
         framework::EventOneLong(framework::XConsts::KRoleHeroID));
}

}  // namespace

ACCEPTED(RoleHeroStarUpA) {
    auto& player = PlayerData::instance();
    Change(player.PlayerInfo).set_star(msg.newstar());
    player.RoleHero->StarUp();
    player.bag->SubMoney(msg.consumemoney(), Msg::EMoneySubType_RoleHeroStarUp);
    PostNewLook();
}

ACCEPTED(RoleHeroChangeArmorA) {
    auto& player = PlayerData::instance();
    Change(player.PlayerInfo).set_armorid(msg.armorid());
    player.RoleHero->ChangeArmorID(msg.armorid());
    PostNewLook();
}

ACCEPTED(RoleHeroArmorLevelUpA) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    info.set_armorlevel(msg.newarmorlevel());
    info.set_forgestone(Counted(info.forgestone(), -int64_t{msg.forgestoneconsume()}));
}

}  // namespace player

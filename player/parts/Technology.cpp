/*
 * Keeps the technology level of each class and derives from it the properties, the total and the
 * leader's level. The levels come whole from the player's data at first and then one at a time
 * from the answers. Either way Sum rebuilds everything derived from nothing, so it can't drift
 * from the levels. The handlers settle the costs or refunds before they set the level, and post
 * the change last.
 */
#include "player/parts/Technology.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/technology.pb.h"
#include "engine/core/Lists.h"
#include "player/Change.h"
#include "player/Numbers.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "proto/Enums.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"

using engine::ShownAt;

namespace player {
namespace {

// The division drops the rest: a total of 14 gives the leader level 2, and 15 gives level 3.
constexpr int32_t KLevelsForOneOfTheRole = 5;

// The count is signed: a level-up passes a negative one, a reset a positive one.
void AddCoins(int64_t count) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    info.set_guildgold(Counted(info.guildgold(), count));
}

}  // namespace

void Technology::Fill(const Msg::GetPlayerDataA& msg) {
    _levels = proto::ToMap(msg.technologyinfo());
    Sum();
}

// Adds up all rows from 1 to the level, so level 3 brings rows 1, 2 and 3 together. Classes count
// from 1 but the lists in a row from 0; a row without an entry for the class is passed over.
// Whatever the map held before is lost.
void Technology::calcTechnologyPropertyByClasses(int32_t classes, int32_t level,
                                                 Properties& proMap) {
    proMap.Clear();
    const int64_t place = int64_t{classes} - 1;
    auto levels = config::CfgMgr::GetTable<Config::technology>();
    for (auto& row : levels->records())
        if (row.id() >= 1 && row.id() <= level && HasEntry(row.pro_type(), place))
            proMap[ShownAt(row.pro_type(), place)] += ShownAt(row.pro_num(), place) / 100;
}

void Technology::SetLevel(int32_t classes, int32_t level) {
    _levels.Set(classes, level);
    Sum();
}

// The leader's level follows from those of all classes.
void Technology::Sum() {
    _technologyTotalLevel = 0;
    _technologyProperty.Clear();
    for (auto [classes, level] : _levels) {
        // The leader's level is a result of this sum. An entry stored for him must not count
        // towards it.
        if (classes == Msg::EClassesType_Role) continue;
        _technologyTotalLevel = Counted(_technologyTotalLevel, level);
        calcTechnologyPropertyByClasses(classes, level, _technologyProperty[classes]);
    }
    _technologyRoleLevel = _technologyTotalLevel / KLevelsForOneOfTheRole;
    calcTechnologyPropertyByClasses(Msg::EClassesType_Role, _technologyRoleLevel,
                                    _technologyProperty[Msg::EClassesType_Role]);
}

ACCEPTED(TechnologyLevelUpA) {
    const auto& player = PlayerData::instance();
    player.bag->SubMoney(msg.consumemoney(), Msg::EMoneySubType_TechnologyLevelUp);
    // Widened before the sign is turned, so that the negation can't overflow or wrap in the
    // narrower type.
    AddCoins(-int64_t{msg.consumeguildcoin()});
    player.technology->SetLevel(msg.classes(), msg.newlevel());
    Post(NotificationMsg::PlayerInfoChange);
}

// It costs what the settings say, whatever the answer does.
ACCEPTED(TechnologyResetA) {
    const auto& player = PlayerData::instance();
    player.bag->SubVrmb(config::LuaFunc::instance().KTechnologyResetVrmb,
                        Msg::EVRmbSubType_TechnologyReset);
    player.bag->AddMoney(msg.money(), Msg::EMoneyAddType_TechnologyReset, true);
    AddCoins(msg.guildcoin());
    // At level 0 no row qualifies, so the next sum leaves the class without properties and may
    // lower the leader's level too.
    player.technology->SetLevel(msg.classes(), 0);
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player

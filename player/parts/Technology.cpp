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

constexpr int32_t KLevelsForOneOfTheRole = 5;

void AddCoins(int64_t count) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    info.set_guildgold(Counted(info.guildgold(), count));
}

}  // namespace

void Technology::Fill(const Msg::GetPlayerDataA& msg) {
    TechnologyMap = proto::ToMap(msg.technologyinfo());
}

void Technology::calcTechnologyPropertyByClasses(int32_t classes, int32_t level,
                                                 Properties& proMap) {
    proMap.Clear();
    auto levels = config::CfgMgr::GetTable<Config::technology>();
    for (auto& row : levels->records())
        if (row.id() >= 1 && row.id() <= level && HasEntry(row.pro_type(), classes - 1))
            proMap[ShownAt(row.pro_type(), classes - 1)] +=
                ShownAt(row.pro_num(), classes - 1) / 100;
}

void Technology::RefreshTechnologyProperty(int32_t classes) {
    _technologyTotalLevel = 0;
    for (auto [ofClass, level] : TechnologyMap)
        if (ofClass != Msg::EClassesType_Role)
            _technologyTotalLevel = Counted(_technologyTotalLevel, level);
    _technologyRoleLevel = _technologyTotalLevel / KLevelsForOneOfTheRole;
    bool isRole = classes == Msg::EClassesType_Role;
    if (!isRole && !TechnologyMap.Has(classes)) return;
    calcTechnologyPropertyByClasses(classes,
                                    isRole ? _technologyRoleLevel : TechnologyMap.Get(classes),
                                    _technologyProperty[classes]);
}

void Technology::RefreshTechnologyPropertyAll() {
    _technologyProperty.Clear();
    for (int32_t classes = Msg::EClassesType_Role; classes <= Msg::EClassesType_Priest; ++classes)
        RefreshTechnologyProperty(classes);
}

// The leader's level follows from those of all classes.
void Technology::SetLevel(int32_t classes, int32_t level) {
    TechnologyMap.Set(classes, level);
    RefreshTechnologyProperty(classes);
    RefreshTechnologyProperty(Msg::EClassesType_Role);
}

ACCEPTED(TechnologyLevelUpA) {
    const auto& player = PlayerData::instance();
    player.bag->SubMoney(msg.consumemoney(), Msg::EMoneySubType_TechnologyLevelUp);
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
    player.technology->SetLevel(msg.classes(), 0);
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player

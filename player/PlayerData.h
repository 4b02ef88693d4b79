#pragma once

#include <string>

#include "player/parts/Activities.h"
#include "player/parts/Bag.h"
#include "player/parts/College.h"
#include "player/parts/Copies.h"
#include "player/parts/DailyRecharge.h"
#include "player/parts/Formations.h"
#include "player/parts/GuildMonster.h"
#include "player/parts/HeroBook.h"
#include "player/parts/Heroes.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Purchases.h"
#include "player/parts/Pvp.h"
#include "player/parts/Quests.h"
#include "player/parts/RedDots.h"
#include "player/parts/RoleUnit.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Shops.h"
#include "player/parts/Social.h"
#include "player/parts/Technology.h"
#include "player/parts/Titles.h"
#include "player/parts/Trail.h"
#include "player/parts/Unlocks.h"
#include "player/parts/Welfare.h"
#include "player/units/PlayerBase.h"

namespace player {

// All that the client knows of the player who is logged in. Screens know only this class; each
// subject is a part of it, in parts/ under its name.
//     auto& player = PlayerData::instance();
//     if (player.CheckMail()) ...
//     player.PlayerInfo->money()
// Parts reach each other through instance(), too.
class PlayerData final : public PlayerBase,
                         public ServerTime,
                         public Unlocks,
                         public Bag,
                         public Heroes,
                         public Formations,
                         public HeroBook,
                         public College,
                         public Titles,
                         public Technology,
                         public RoleUnit,
                         public Copies,
                         public Trail,
                         public HuntingBoss,
                         public Pvp,
                         public Quests,
                         public Activities,
                         public Welfare,
                         public Purchases,
                         public DailyRecharge,
                         public Shops,
                         public Social,
                         public RedDots,
                         public GuildMonster {
 public:
    static PlayerData& instance();
    // At the start of each login: the next use makes an empty store.
    static void ClearInstance();
    ~PlayerData() override;

    // ---- outlive a login
    static int64_t LoginPlayerID;
    static Records<int32_t, Msg::PlayerBriefInfo> PBIMap;  // the account's players by server

    // ---- both are always there, and empty before the login
    const std::shared_ptr<Msg::PlayerInfo> PlayerInfo;
    const std::shared_ptr<Msg::GameConfig> GameConf;

    std::string Name() const;
    bool IsDefaultName() const;

    // ---- the login's answers, in their order (LoginFill.cpp)
    void InitPlayerData(const Msg::PlayerLoginA& msg);
    void InitHeroList(const Msg::GetHeroListA& msg);
    void InitPlayerBag(const Msg::GetPlayerDataA& msg);
    // then SetPVPBattleInfo, SetFriendList, SetMailList, SetCacheChatList, SetTrailInfo and
    // InitActivityList, and last, when the main scene is entered:
    void InitDataWhenEnterGame();
    // After a reconnect in play, in place of the first two and after the others.
    void ReconnectRefreshData(const Msg::PlayerLoginA& login, const Msg::GetHeroListA& heroes);

    // ---- what the player's heroes ask of him
    std::shared_ptr<Msg::PetInfo> GetCurFormationPetInfo() const override;
    AuraList GetCurrentActiveAura() const override;
    int32_t GetArmorID() const override;
    int32_t GetArmorLevel() const override;
    HeroList GetCurFormationHeroesExceptRole() const override;
    int32_t GetHeroBookPropertyByHero(int32_t proType) const override;
    float GetHeroBookPropertyByBook(int32_t proType) const override;
    float GetTitleProperty(int32_t proType) const override;
    float GetTechnologyProperty(int32_t classes, int32_t proType) const override;
    int32_t GetShowTitleID() const override;

    // ---- what the maker's channel wants to know of its players
    void TarnQuickSdkCreateRole() const;
    void TarnQuickSdkEnterGame() const;
    void TarnQuickSdkUpdateRole() const;

 private:
    PlayerData();
    void FillBag(const Msg::GetPlayerDataA& msg);
    void FillFormations(const Msg::GetPlayerDataA& msg);
    void FillModes(const Msg::GetPlayerDataA& msg);
    void FillQuests(const Msg::GetPlayerDataA& msg);
    void FillPurchases(const Msg::GetPlayerDataA& msg);
    void FillRedDots(const Msg::GetPlayerDataA& msg);
    void RefreshDerived();
};

}  // namespace player

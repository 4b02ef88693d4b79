#pragma once

#include <string>

#include "player/Activities.h"
#include "player/Bag.h"
#include "player/College.h"
#include "player/Copies.h"
#include "player/DailyRecharge.h"
#include "player/Formations.h"
#include "player/GuildMonster.h"
#include "player/HeroBook.h"
#include "player/Heroes.h"
#include "player/HuntingBoss.h"
#include "player/PlayerBase.h"
#include "player/Purchases.h"
#include "player/Pvp.h"
#include "player/Quests.h"
#include "player/RedDots.h"
#include "player/RoleUnit.h"
#include "player/ServerTime.h"
#include "player/Shops.h"
#include "player/Social.h"
#include "player/Technology.h"
#include "player/Titles.h"
#include "player/Trail.h"
#include "player/Unlocks.h"
#include "player/Welfare.h"

namespace player {

// All that the client knows of the player who is logged in. Screens know only this class; each
// subject has its own part in the file of its name.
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

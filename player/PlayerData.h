#pragma once

#include <string>

#include "player/units/PlayerBase.h"

namespace player {

// A subject of the player state. Who uses it includes its header: "player/parts/Mail.h".
template <class Subject>
class Part {
 public:
    Part();  // PlayerData makes them
    Subject* operator->() const { return _subject.get(); }
    Subject& operator*() const { return *_subject; }

 private:
    std::shared_ptr<Subject> _subject;
};

// All that the client knows of the player who is logged in, by subjects.
//     auto& player = PlayerData::instance();
//     if (player.mail->CheckMail()) ...
//     player.PlayerInfo->money()
// Screens read it and ask the server (Ask.h); only this floor changes it.
class PlayerData final : public PlayerBase {
 public:
    static PlayerData& instance();
    // At the start of each login: the next use makes an empty store.
    static void ClearInstance();
    ~PlayerData() override;

    // ---- outlive a login
    static int64_t LoginPlayerID;
    static Records<int32_t, Msg::PlayerBriefInfo> PBIMap;  // the account's players by server
    static void TakeAccount(int64_t loginPlayerID,
                            const std::vector<Msg::PlayerBriefInfo>& players);

    // ---- both are always there, and empty before the login
    const Kept<Msg::PlayerInfo> PlayerInfo;
    const Kept<Msg::GameConfig> GameConf;

    const Part<class ServerTime> serverTime;        // now, and the turns of day, week and month
    const Part<class ServerTexts> serverTexts;      // which no table has
    const Part<class Unlocks> unlocks;              // the game's functions that are open
    const Part<class LevelUps> levelUps;            // awards that wait to be shown
    const Part<class Bag> bag;                      // things, and all gains and payments
    const Part<class Heroes> heroes;                // as a collection; one of them is HeroData
    const Part<class Summons> summons;              // by which heroes come
    const Part<class Formations> formations;        // with their auras
    const Part<class Pets> pets;                    // and whom they accompany
    const Part<class HeroBook> heroBook;            // all kinds of heroes that he ever had
    const Part<class College> college;              // of heroes
    const Part<class Titles> titles;                // portraits and frames, too
    const Part<class Technology> technology;        // of the guild
    const Part<class RoleUnit> roleUnit;            // the player's own unit
    const Part<class Copies> copies;                // event copies, milestones
    const Part<class Rankings> rankings;            // who is the best, and their awards
    const Part<class Missions> missions;            // errands
    const Part<class Trail> trail;                  // the trial tower
    const Part<class HuntingBoss> huntingBoss;      // the elder dragon
    const Part<class Pvp> pvp;                      // arena and ladder
    const Part<class Quests> quests;                // achievements, passes
    const Part<class Activities> activities;        // that run for a time
    const Part<class Welfare> welfare;              // check-ins, ads, alchemy, wheels
    const Part<class Purchases> purchases;          // what he bought and may buy
    const Part<class DailyRecharge> dailyRecharge;  // awards for buying on several days
    const Part<class Shops> shops;                  // what stands in them
    const Part<class Mail> mail;                    // with gifts
    const Part<class Friends> friends;              // requests, too
    const Part<class Chat> chat;                    // by channel
    const Part<class Guide> guide;                  // the tutorial
    const Part<class RedDots> redDots;              // of the day, and notices
    const Part<class Guild> guild;                  // others that he looks at, too
    const Part<class GuildMonster> guildMonster;    // the player's part in its fights

    // The player as a list of servers shows him; PBIMap has him so, too.
    Kept<Msg::PlayerBriefInfo> RefreshBrief() const;

    std::string Name() const;

    // ---- the login's answers, in their order
    void InitPlayerData(const Msg::PlayerLoginA& msg);
    void InitHeroList(const Msg::GetHeroListA& msg);
    void InitPlayerBag(const Msg::GetPlayerDataA& msg);
    // then those of the arena, friends, mail, chat, trial and activities, and last, when the main
    // scene is entered or the player is back in it:
    void InitDataWhenEnterGame();
    // What neither the login nor a push tells, where it has been asked for before. Nobody waits.
    void AskAnew();

    // ---- what the player's heroes ask of him
    Kept<Msg::PetInfo> GetCurFormationPetInfo() const override;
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
    void UseIdleFormation();
    FightState Fight() const override;
};

}  // namespace player

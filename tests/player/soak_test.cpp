/*
 * Throws ten thousand random messages at a player built on the game's own tables and checks every
 * 25 steps that the state still holds together. Pushes travel through the test server, while
 * answers are handed straight to the player's methods. Before each check Settle lets waiting
 * pushes arrive; then red dots are counted and ExpectSoundness looks for broken invariants and
 * unnoted changes. The helpers share one random source, so adding or moving a single draw changes
 * the rest of the run.
 */
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Activities.pb.h"
#include "proto/Arena.pb.h"
#include "proto/Campaign.pb.h"
#include "proto/Chat.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Login.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Notices.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Purchases.pb.h"
#include "proto/Summons.pb.h"
#include "proto/Trail.pb.h"
#include "tests/player/support/PlayerFixture.h"
#include "tests/player/support/RandomMessage.h"
#include "tests/player/support/RedDots.h"
#include "tests/player/support/TestServer.h"

namespace {

struct SoakTest : PlayerFixture {
    SoakTest() {
        UseTheGamesTables();
        OpenAllFunctions();
    }

    template <class... Pushes>
    void SendOneOf(TestServer& server) {
        // i counts through the pack, and only the type at the chosen place is made and sent. The
        // comma fold runs from left to right, so with chosen at 2 the third type goes out.
        int chosen = random.Below(sizeof...(Pushes)), i = 0;
        ((i++ == chosen ? server.Send(random.Make<Pushes>()) : void()), ...);
    }
    void Push(TestServer& server) {
        // A type listed several times is drawn more often: NotifyAddObject holds 3 of the 30
        // places.
        SendOneOf<Msg::NotifyRandomAward, Msg::NotifyLimitTask, Msg::NotifyAddHero,
                  Msg::NotifyAddObject, Msg::NotifyAddObject, Msg::NotifyAddObject,
                  Msg::NotifyNewMail, Msg::NotifyNewFriend, Msg::NotifyDeleteFriend,
                  Msg::NotifyObtainFriendGift, Msg::NotifyChat, Msg::NotifyPlayerDailyUpdate,
                  Msg::NotifyPlayerWeeklyUpdate, Msg::NotifyNewNotice, Msg::NotifyAlchemyRefresh,
                  Msg::NotifyResetIapTimes, Msg::NotifySummonActivityReset, Msg::NotifyTrailReset,
                  Msg::LoopQuestMoneyReset, Msg::NotifyActivityUpdate, Msg::NotifyWheelAutoRefresh,
                  Msg::NotifyShopAutoRefresh, Msg::NotifyPVPBattleRecord, Msg::GuildMonsterPInfo,
                  Msg::GuildMonsterGInfo, Msg::GuildMonsterBoss, Msg::GuildSelf, Msg::GuildMsg,
                  Msg::GuildNotify, Msg::GuildApplyNum>(server);
    }

    void Answer() {
        // Cases 0 to 12 and default make up the 14 draws; a new case needs a higher bound, or it
        // takes the place of default.
        switch (random.Below(14)) {
            case 0:
                return player.InitPlayerBag(random.Make<Msg::GetPlayerDataA>());
            case 1:
                player.InitHeroList(random.Make<Msg::GetHeroListA>());
                return player.InitPlayerBag(random.Make<Msg::GetPlayerDataA>());
            case 2:
                // A new login lands on top of the old state; InitDataWhenEnterGame comes last,
                // after all three answers are in.
                player.InitPlayerData(Login());
                player.InitHeroList(random.Make<Msg::GetHeroListA>());
                player.InitPlayerBag(random.Make<Msg::GetPlayerDataA>());
                return player.InitDataWhenEnterGame();
            case 3:
                return player.pvp->SetPVPBattleInfo(random.Make<Msg::GetPVPBattleInfoA>());
            case 4:
                return player.friends->SetFriendList(random.Make<Msg::GetFriendListA>());
            case 5:
                return player.mail->SetMailList(random.Make<Msg::GetMailListA>());
            case 6:
                return player.trail->SetTrailInfo(random.Make<Msg::TrailInfo>());
            case 7:
                return player.activities->InitActivityList(random.Make<Msg::GetActivityInfoA>());
            case 8:
                return player.purchases->DealIapA(random.Make<Msg::IapA>());
            case 9:
                return player.pvp->SetLadderInfo(random.Make<Msg::GetLadderInfoA>());
            case 10:
                return player.huntingBoss->SetHuntingBossInfo(random.Make<Msg::HuntingBossInfo>());
            case 11:
                return player.formations->ChangeFormation(random.Make<Msg::FormationInfo>(), 1, 1,
                                                          1);
            case 12:
                return player.heroes->DeleteHeroes({random.Below(30), random.Below(30)});
            default:
                return player.bag->ConsumeObject(random.Make<Msg::LootObject>(),
                                                 Msg::EObjectConsumeType_Wheel);
        }
    }
    // Functions stay open, so that their questions look further.
    Msg::PlayerLoginA Login() {
        auto login = random.Make<Msg::PlayerLoginA>();
        // These entries set only a key, so their value reads as 0. The copy id is overwritten as
        // well, since a random one could fall anywhere.
        for (int function = 1; function <= 41; ++function)
            login.mutable_conf()->add_gamefunctionunlockcopy()->set_key(function);
        login.mutable_playerinfo()->mutable_copy()->set_copyid(500);
        return login;
    }

    // Counts that reach zero must leave their maps, a formation may hold only 0 or an owned hero,
    // and the sorted list must match the hero map in size. A failed ASSERT leaves only this
    // method, so the caller has to look for it.
    void ExpectSoundness(int step) {
        for (auto* bag :
             {&player.bag->EquipBagList, &player.bag->SkillBookList, &player.bag->UsableItemMap})
            for (auto [id, count] : *bag) ASSERT_GT(count, 0) << step;
        for (auto& [id, fragment] : player.bag->FragmentList) ASSERT_GT(fragment->num(), 0) << step;
        for (auto& [index, formation] : player.formations->FormationList())
            for (auto [id, place] : formation)
                ASSERT_TRUE(id == 0 || player.HeroesList().Has(id)) << step;
        ASSERT_EQ(player.heroes->SortedHeroList().size(), player.HeroesList().Size()) << step;

        // The first sums may rest on kept values, while NoteChange makes the second set count
        // anew. A difference means that something changed without being noted.
        const auto sums = Sums();
        player.NoteChange();
        ASSERT_EQ(Sums(), sums) << step << ": a change went unnoticed";
    }

    std::vector<float> Sums() {
        std::vector<float> sums = {static_cast<float>(player.college->HeroCollegeLevel()),
                                   static_cast<float>(player.roleUnit->GodSkill())};
        for (int32_t type = 0; type <= 13; ++type) {
            sums.push_back(player.GetAuraProperty(type));
            sums.push_back(player.GetPetProperty(type));
        }
        return sums;
    }

    // The fixed seed repeats the same run, so a step named in a failure can be reached again.
    RandomMessage random{20010909};
};

}  // namespace

TEST_F(SoakTest, TenThousandAnswersAndPushesLeaveASoundPlayer) {
    TestServer server(engine);
    int dots = 0;
    for (int step = 0; step < 10000; ++step) {
        if (random.Below(3))
            Push(server);
        else
            Answer();
        if (step % 25) continue;
        server.Settle();
        player.formations->GetTeamFighting(1);
        dots += RedDots();
        ExpectSoundness(step);
        if (HasFatalFailure()) return;
    }
    // Steps 0 to 9975 give 400 checks, so this asks for more than one dot per check on average; a
    // run that left the player idle would fail here.
    EXPECT_GT(dots, 400);
}

/*
 * Plays the server's side of the guild messages and checks what the guild, the red dots and the
 * server's texts make of them. A test sends an answer or a notice, lets it arrive with Settle, and
 * then reads the records, or takes the requests sent since the last look with TakeReceived. The
 * guild belongs to the one PlayerData instance, so a change that a message makes there also shows
 * in the dots and in the player's info.
 */
#include "player/parts/Guild.h"

#include "config/LuaFunc.h"
#include "config/tables/guildConfig.pb.h"
#include "config/tables/guildExpData.pb.h"
#include "config/tables/language_dync.pb.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "proto/Guild.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Notices.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/player/support/PlayerFixture.h"
#include "tests/player/support/TestServer.h"

using player::Guild;
using player::PlayerData;

namespace {

// LoginPlayerID is static and would outlive the test, so the destructor sets it back to 0. It
// tells whom a GuildMsg concerns: r_id 100001 is the player himself, r_id 5 somebody else.
struct GuildTest : PlayerFixture {
    GuildTest() {
        AddRows<Config::guildConfig>("records { id: 1 mill_lv: 3 mill_order_time: 100 }");
        AddRows<Config::guildExpData>("records { id: 4 open_monster: 50 }");
        OpenAllFunctions();
        PlayerData::LoginPlayerID = 100001;
    }
    ~GuildTest() override { PlayerData::LoginPlayerID = 0; }

    // The id is filled in for a refusal, too, so a failed answer looks like a good one but for its
    // err. Inside the fixture this function hides the type of the same name, hence player::Guild
    // below.
    static Msg::GuildAllA Guild(int32_t id, int32_t err = 0) {
        Msg::GuildAllA answer;
        answer.set_err(static_cast<Msg::TErrorCode>(err));
        answer.mutable_guild()->mutable_baseinfo()->set_id(id);
        return answer;
    }
    // The name is captured by value because the callback runs only when the answer comes, after
    // Ask has returned. It reads viewedGuild at that moment, so heard tells who was called, in
    // which order, and which guild he saw.
    void Ask(int32_t id, const std::string& name) {
        guild.FetchGuildInfo(id, &engine.Root(), [this, name] {
            heard += name + std::to_string(guild.viewedGuild->guild().baseinfo().id()) + " ";
        });
    }

    TestServer server{engine};
    player::Guild& guild = *PlayerData::instance().guild;
    std::string heard;
};

}  // namespace

// One request is out at a time: 8 waits for the answer to 7, and the second ask for 7 joins the
// first instead of sending another.
TEST_F(GuildTest, EverybodyHearsOfTheGuildThatHeAskedFor) {
    Ask(7, "a");
    Ask(8, "b");
    Ask(7, "c");
    EXPECT_THAT(server.TakeReceived(), ElementsAre("GuildAllR { guild_id: 7 }"));
    server.Send(Guild(7));
    EXPECT_THAT(server.TakeReceived(), ElementsAre("GuildAllR { guild_id: 8 }"));
    EXPECT_EQ(heard, "a7 c7 ");
    // The refusal shows an error and calls nobody, yet b goes on waiting, so the answer that d
    // brings about serves b first.
    server.Send(Guild(8, Msg::ERR_LogicErr));
    server.Settle();
    EXPECT_THAT(shown, ElementsAre("error 102"));
    Ask(8, "d");
    server.Send(Guild(8));
    server.Settle();
    EXPECT_EQ(heard, "a7 c7 b8 d8 ") << "who asked in vain hears the next answer";
}

TEST_F(GuildTest, TheOwnGuildComesAndGoesWithTheServersWord) {
    server.Send(Make<Msg::GuildSelf>("guild_id: 7 guild_lv: 4"));
    EXPECT_THAT(server.TakeReceived(), ElementsAre("GuildAllR { guild_id: 7 }"));
    // Guild 9 is asked for while the own guild's answer is still out; that answer must land in
    // guildAllA, and 9 must not replace it.
    Ask(9, "other");
    server.Send(Guild(7));
    server.Send(Guild(9));
    server.Send(Make<Msg::GuildNotify>(
        "List { msgInfo { msg_type: GM_sign } } List { msgInfo { msg_type: GM_lv } } List {}"));
    server.Send(Make<Msg::GuildMsg>("r_id: 5 msg_type: GM_expel"));
    server.Settle();
    EXPECT_EQ(guild.guildAllA->guild().baseinfo().id(), 7) << "not the one that was looked at";
    EXPECT_EQ(guild.guildNotifies.size(), 1u);
    EXPECT_EQ(info.guildid(), 7);
    server.Send(Make<Msg::GuildMsg>("r_id: 100001 msg_type: GM_exit"));
    server.Settle();
    EXPECT_EQ(info.guildid(), 0);
    EXPECT_TRUE(!guild.guildSelf && guild.guildNotifies.empty());
}

// The same entry comes before and after FollowLogin and must count once, so the size stays 1 and
// doesn't grow to 2.
TEST_F(GuildTest, AfterALossTheJournalIsToldAnew) {
    const auto journal = Make<Msg::GuildNotify>("List { msgInfo { msg_type: GM_add } }");
    server.Send(Make<Msg::GuildSelf>("guild_id: 7"));
    server.Send(journal);
    server.Settle();
    server.TakeReceived();
    guild.FollowLogin();
    EXPECT_THAT(server.TakeReceived(), ElementsAre("GuildSelfR {  }"));
    server.Send(journal);
    server.Settle();
    EXPECT_EQ(guild.guildNotifies.size(), 1u);
}

// The request for the own guild 7 fails, and then the player belongs to 8. Since the next answer
// also serves those who asked in vain, the one for 7 must reach the visitor without being taken
// for the own guild.
TEST_F(GuildTest, AFormerGuildNeverPassesForTheOwn) {
    server.Send(Make<Msg::GuildSelf>("guild_id: 7"));
    server.Settle();
    server.Send(Guild(7, Msg::ERR_LogicErr));
    server.Send(Make<Msg::GuildSelf>("guild_id: 8"));
    server.Settle();
    server.Send(Guild(8));
    server.Settle();
    Ask(7, "former");
    server.Send(Guild(7));
    server.Settle();
    EXPECT_EQ(heard, "former7 ");
    EXPECT_EQ(guild.guildAllA->guild().baseinfo().id(), 8);

    // The mill is asked for as a member of guild 8, but the answer comes behind the expulsion and
    // must not be kept.
    guild.CheckGuildMillRed();
    server.Send(Make<Msg::GuildMsg>("r_id: 100001 msg_type: GM_expel"));
    server.Send(Make<Msg::GuildMillA>("mill_time: 1"));
    server.Settle();
    EXPECT_FALSE(guild.guildMillA) << "the next guild has a mill of its own";
}

TEST_F(GuildTest, TheMillsDotsFollowItsOrder) {
    info.set_guildid(7);
    guild.CheckGuildMillRed();
    EXPECT_THAT(server.TakeReceived(), ElementsAre("GuildMillR {  }"));
    // An order takes 100 seconds. Begun at KNow - 99 it is still running; one second later the 100
    // are full and it is done.
    server.Send(
        Make<Msg::GuildMillA>("mill_time: " + std::to_string(KNow - 99) + " millMap { key: 1 }"));
    server.Settle();
    EXPECT_EQ(guild.MillState(), Guild::Mill::Running);
    now += 1;
    EXPECT_EQ(guild.MillState(), Guild::Mill::Done);
    // Without a millMap there is no order, although this mill_time lies far back.
    server.Send(Make<Msg::GuildMillA>("mill_time: 5"));
    server.Settle();
    EXPECT_EQ(guild.MillState(), Guild::Mill::Free);
    info.set_guildid(0);
    EXPECT_EQ(guild.MillState(), Guild::Mill::Unknown);
}

TEST_F(GuildTest, DotsOfBossSignAndMonster) {
    config::LuaFunc::instance().KHuntingBossVipTimes = {2};
    config::LuaFunc::instance().KGuildMonsterDuration = 100;
    EXPECT_FALSE(player::Shines(player::Dots::Guild));
    info.set_guildid(7);
    // He has signed and used both raids that the list gives to VIP 0, so neither can light the dot
    // while the monster is tested.
    guild.guildSelf = std::make_shared<Msg::GuildSelf>(
        Make<Msg::GuildSelf>("guild_lv: 4 guild_sign: 1 raid_times: 2 guildMonsterGInfo { "
                             "beginTime: 1000000000 bossList { bossID: 3 } }"));
    EXPECT_FALSE(player::Shines(player::Dots::Guild));
    player.guildMonster->GuildMonsterPInfo = std::make_shared<Msg::GuildMonsterPInfo>();
    EXPECT_TRUE(player.guildMonster->CheckGuildMonsterBattleRp() &&
                player::Shines(player::Dots::Guild));
    Change(player.guildMonster->GuildMonsterPInfo).set_battletimes(1);
    EXPECT_FALSE(player::Shines(player::Dots::Guild));
    // The passed boss 3 offers its award until awardState has an entry with the same key 3.
    Change(guild.guildSelf)
        .mutable_guildmonsterginfo()
        ->mutable_bosslist(0)
        ->set_state(Msg::Passed);
    EXPECT_TRUE(player.guildMonster->CheckGuildMonsterAwardRp());
    Change(player.guildMonster->GuildMonsterPInfo).add_awardstate()->set_key(3);
    EXPECT_FALSE(player.guildMonster->CheckGuildMonsterRp());
    now += 100;
    EXPECT_TRUE(player.guildMonster->CheckGuildMonsterContributionRp());
    Change(player.guildMonster->GuildMonsterPInfo).set_contributionindex(1);
    EXPECT_FALSE(player.guildMonster->CheckGuildMonsterRp());
    Change(guild.guildSelf).set_raid_times(1);
    EXPECT_TRUE(guild.CheckGuildBossRed());
    // The list of raids has an entry for VIP 0 only, so VIP 5 has no raid left, though just one is
    // used.
    info.set_viplevel(5);
    EXPECT_FALSE(guild.CheckGuildBossRed());
    Change(guild.guildSelf).set_guild_sign(0);
    EXPECT_TRUE(guild.CheckGuildSignRed());
}

TEST_F(GuildTest, TextsOfTheServerAreAskedForOnceTheyAreMissed) {
    AddRows<Config::language_dync>("records { id: 'DYNC_old' en: '' }");
    player.mail->AddMail(Make<Msg::MailInfo>("mailID: 1 title: 'DYNC_a' content: 'DYNC_old'"));
    for (auto* id : {"DYNCX_a", "UI_a", "DYNC", "dync_a"}) player.serverTexts->Ask(id, true);
    player.serverTexts->Ask("DYNC_old", true);
    // Requests leave one by one with a pause between them: after 0.15 seconds only the first is
    // out, the second follows within the next 0.3.
    engine.RunFor(0.15);
    EXPECT_THAT(server.TakeReceived(), ElementsAre("DyncLanguageR { id: \"DYNC_a\" }"));
    engine.RunFor(0.3);
    EXPECT_THAT(server.TakeReceived(), ElementsAre("DyncLanguageR { id: \"DYNC_old\" }"));
    server.Send(Make<Msg::DyncLanguageA>("id: 'DYNC_a' en: 'Hello'"));
    server.Send(Make<Msg::DyncLanguageA>("id: 'DYNC_b' err: ERR_LogicErr"));
    server.Settle();
    Restart();
    EXPECT_EQ(config::CfgMgr::GetRecordById<Config::language_dync>(std::string("DYNC_a"))->en(),
              "Hello")
        << "it is there at the next start";
}

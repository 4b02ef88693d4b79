/*
 * Lets time pass for guilds whose other members act by themselves, and checks what they do and
 * which rules hold for them and for the player. The fixture moves the clock and then runs
 * Chore::DoAll, which brings the player's state up to the new time; one call stands for one visit,
 * however long the gap. Tests compare values from before and after such visits, read partly from
 * the server's own objects and partly from answers to requests. Most begin with BeginAs, which
 * runs the chores once, so that what was already due is settled before the first value is taken.
 */
#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "engine/core/Clock.h"
#include "proto/Guild.pb.h"
#include "server/Chores.h"
#include "server/GuildHunt.h"
#include "server/Guilds.h"
#include "server/OwnGuild.h"
#include "server/People.h"
#include "server/answers/Mail.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct LivingGuildTest : ServerTest {
    // The sum is formed once, while the former clock still runs, and the new clock then stands
    // still at it. Calls therefore add up exactly: 30 calls of 10 seconds are 300 seconds, however
    // long the test takes.
    void LetPass(int seconds) {
        Clock::SetWallClock([to = Clock::UtcNow() + seconds] { return to; });
        server::Chore::DoAll(There());
    }
    void LetHoursPass(int hours) { LetPass(hours * 3600); }
    void BeginAs(const std::string& situation) {
        Begin(situation);
        LogIn("my phone");
        server::Chore::DoAll(There());
    }
    // The player leaves his guild before he joins another, so he is never in two. Guild 0 means
    // that he only leaves.
    void MoveTo(int32_t guild) {
        if (server::OwnGuild::Exists(There())) server::OwnGuild(There()).Leave();
        if (guild) server::OwnGuild::Join(There(), server::GuildWithMembers(There(), guild));
    }
    std::vector<std::string> Find(const std::string& name) {
        Msg::GuildFindR wish;
        wish.set_name(name);
        std::vector<std::string> names;
        // The answer needs a name of its own: a loop over the list of a temporary answer would
        // read it after it is gone.
        const auto found = Ask<Msg::GuildFindA>(wish);
        for (auto& guild : found.list()) names.push_back(guild.name());
        return names;
    }
    // Returns 0 if no monster is in battle.
    int32_t MonsterInBattle() {
        for (auto& monster : There().guild.self.guildmonsterginfo().bosslist())
            if (monster.state() == Msg::Battle) return monster.bossid();
        return 0;
    }
};

}  // namespace

// Whoever looks in once a day finds it changed and in order.
TEST_F(LivingGuildTest, MembersGiveFightComeAndGoByThemselves) {
    Begin("collector");
    LogIn("my phone");
    server::Chore::DoAll(There());
    const auto first = server::OwnGuild(There()).Shown();
    LetHoursPass(20);
    EXPECT_GT(There().guild.self.guildmonsterginfo().rankhurt_size(), 1);
    // These are thirty visits a day apart and not one leap of 720 hours, so the chores run thirty
    // times.
    for (int day = 0; day < 30; ++day) LetHoursPass(24);
    const auto guild = server::OwnGuild(There()).Shown();
    int leaders = 0;
    // Each comparison adds 0 or 1. A guild must have exactly one leader after all the coming and
    // going.
    for (auto& member : guild.list()) leaders += member.lvl() == Msg::EGuildPositionType_Leader;
    EXPECT_EQ(leaders, 1);
    EXPECT_LT(guild.list_size(), first.list_size()) << "he alone lets others in";
    EXPECT_GT(server::OwnGuild(There()).Applicants().list_size(), 2);
    EXPECT_GT(There().guild.self.guildmonsterginfo().contribution(), 0);
    EXPECT_GE(server::RoomIn(server::OwnGuild(There()).Base()), 0);
}

TEST_F(LivingGuildTest, SomeFollowItsCallWithinMinutes) {
    BeginAs("collector");
    server::OwnGuild own(There());
    for (auto joining : {server::ByRequest, server::Direct}) {
        own.Info().mutable_baseinfo()->set_jointype(joining);
        // The call is renewed for each way of joining, so both rounds start from the present
        // moment.
        own.Info().set_zhaomutime(Clock::UtcSeconds());
        const int members = own.Base().num(), applicants = own.Applicants().list_size();
        for (int step = 0; step < 30; ++step) LetPass(10);
        // Both numbers are differences over the five minutes. By request, 2 or 3 people ask and
        // nobody comes in; in an open guild 2 or 3 come in. Applicants may then become fewer, say
        // from 5 to 4, which gives -1, hence the comparison with "at most 0".
        const int came = own.Base().num() - members;
        const int ask = own.Applicants().list_size() - applicants;
        const bool isOpen = joining == server::Direct;
        EXPECT_LE(isOpen ? ask : came, 0) << "who has waited may come in now";
        EXPECT_GE(isOpen ? came : ask, 2);
        EXPECT_LE(isOpen ? came : ask, 3);
    }
    const int members = own.Base().num();
    LetHoursPass(16);
    EXPECT_GT(own.Base().num(), members) << "others still wait, but it is open";
}

TEST_F(LivingGuildTest, EachPersonIsInOneGuildAtMost) {
    Begin("veteran");
    LogIn("my phone");
    std::set<int64_t> all;
    for (auto& guild : server::AllGuilds(There())) {
        const auto members = server::GuildWithMembers(There(), guild.id());
        for (auto& member : members.list()) {
            // The insertion fails if the id was seen before, in this guild or in an earlier one.
            EXPECT_TRUE(all.insert(member.role_id()).second) << member.name();
            if (member.role_id() != There().info.id())
                EXPECT_EQ(server::GuildOf(There(), member.role_id()).id(), guild.id());
        }
    }
    // Guards against a loop that passes because it met hardly anybody.
    EXPECT_GT(all.size(), 200u);
}

TEST_F(LivingGuildTest, ANewGuildKnowsNothingOfTheFormerOne) {
    BeginAs("veteran");
    const auto donors = [&] {
        return Ask<Msg::GuildMonsterContributionRankA>(Msg::GuildMonsterContributionRankR())
            .ranklist_size();
    };
    // There must be donors at first, or the 0 after the move would prove nothing.
    EXPECT_GT(donors(), 0);
    MoveTo(2);
    EXPECT_EQ(donors(), 0);
    EXPECT_EQ(There().guild.self.guildmonsterginfo().contribution(), 0);
}

// The veteran is an official: nobody else wakes the monster.
TEST_F(LivingGuildTest, AFullAltarTakesNoMoreGifts) {
    BeginAs("veteran");
    for (int day = 0; day < 20; ++day) LetHoursPass(24);
    const auto& own = There().guild.self;
    EXPECT_GE(own.guildmonsterginfo().contribution(), 500);
    // The limit depends on the guild's level and is read after the twenty days, in case the level
    // has changed by then.
    EXPECT_LE(own.guildmonsterginfo().contribution(),
              config::CfgMgr::GetRecordById<Config::guildExpData>(own.guild_lv())->open_monster());
}

TEST_F(LivingGuildTest, TreasuresThatNobodyDrewComeByLetter) {
    BeginAs("collector");
    // Noted before the hours pass, because the list of monsters may look different afterwards.
    const int32_t fallen = There().guild.self.guildmonsterginfo().bosslist(0).bossid();
    LetHoursPass(25);
    int treasures = 0;
    for (auto& letter : server::mails(There()).maillist())
        if (letter.title() == "DYNC_GuildTreasure") treasures += letter.attachlist_size();
    EXPECT_GT(treasures, 0);
    Msg::GuildMonsterAwardR wish;
    wish.set_bossid(fallen);
    // The letter has taken the place of the draw, so the award can't be fetched a second time.
    EXPECT_EQ(Ask<Msg::GuildMonsterAwardA>(wish).err(), Msg::ERR_AwardReceived);
}

TEST_F(LivingGuildTest, AFightCountsAlsoWhenOthersFellTheMonsterMeanwhile) {
    BeginAs("collector");
    Msg::GuildMonsterBattleBeginR begin;
    begin.set_bossid(MonsterInBattle());
    *begin.mutable_formation() = There().data.formationmap(0).value();
    EXPECT_EQ(Ask<Msg::GuildMonsterBattleBeginA>(begin).err(), Msg::ERR_OK);
    // Another member deals 2 to the 40th, about 1.1 million million, while the player's fight is
    // still open. The shift needs the 64-bit type, as an int has no room for it.
    server::GuildHunt(There()).Hurt(server::KFirstPerson, int64_t{1} << 40);
    Msg::GuildMonsterBattleR end;
    end.set_bossid(begin.bossid());
    end.set_hurt(5000);
    EXPECT_GT(Ask<Msg::GuildMonsterBattleA>(end).lootlist_size(), 0);
    EXPECT_NE(MonsterInBattle(), begin.bossid());
    const auto& hunters = There().guild.self.guildmonsterginfo().rankhurt();
    // Searches by the player's id alone. The ASSERT below must come before the result is used,
    // since the end of the list can't be read.
    const auto own =
        std::ranges::find(hunters, There().info.id(), &Msg::GuildMonsterRankBase::playerid);
    ASSERT_NE(own, hunters.end());
    // His hurt counts in full, although another monster is in battle by now.
    EXPECT_EQ(own->score(), 5000);
}

TEST_F(LivingGuildTest, GuildsAskForNoMoreThanTheirBestHave) {
    BeginAs("team");
    const int32_t power = server::Self(There()).power;
    for (auto& guild : server::AllGuilds(There())) {
        int32_t best = 0;
        const auto members = server::GuildWithMembers(There(), guild.id());
        for (auto& member : members.list()) best = std::max(best, member.pr());
        EXPECT_LE(guild.joinpr(), best) << guild.name();
    }
    // The first guild in the list should also be within reach of a player at this stage: it asks
    // for at most twice his power.
    EXPECT_LE(server::AllGuilds(There())[0].joinpr(), 2 * power);
}

TEST_F(LivingGuildTest, AGuildIsFoundByAPartOfItsName) {
    BeginAs("veteran");
    // Case and surrounding blanks don't matter, and any part of the name will do, also one from
    // its end.
    for (auto name : {"foam", " Foam ", "& FRIENDS"})
        EXPECT_THAT(Find(name), testing::ElementsAre("Foam & Friends")) << name;
    // A name of nothing but blanks leaves no condition, so each guild is found.
    EXPECT_EQ(Find("  ").size(), server::AllGuilds(There()).size());
}

TEST_F(LivingGuildTest, AGuildHasANameOfItsOwn) {
    BeginAs("veteran");
    MoveTo(0);
    Msg::GuildChangeR wish;
    // Only the first element names its type; the braces of the second take it over.
    for (auto [name, err] :
         {std::pair{"   ", Msg::ERR_PlayerNameEmpty}, {"foam & friends ", Msg::ERR_GUILD_EXIST}}) {
        // The second name differs from "Foam & Friends" just in case and a trailing blank, and
        // counts as taken.
        wish.set_name(name);
        EXPECT_EQ(Ask<Msg::GuildChangeA>(wish).err(), err) << name;
    }
    EXPECT_FALSE(server::OwnGuild::Exists(There()));
}

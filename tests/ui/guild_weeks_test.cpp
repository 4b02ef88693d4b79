// Three weeks of somebody's life with his guild. Each day he does whatever a red dot asks for, and
// the dot goes out; some days bring more.
#include <map>

#include "engine/core/Clock.h"
#include "player/Ask.h"
#include "player/parts/Guild.h"
#include "player/parts/GuildMonster.h"
#include "proto/Maps.h"
#include "server/Chores.h"
#include "server/GuildHunt.h"
#include "server/Guilds.h"
#include "server/OwnGuild.h"
#include "server/answers/Mail.h"
#include "tests/ui/support/GameTest.h"

using namespace engine;
using player::Guild;

namespace {

// Live is the calendar: it moves the clock, lets the server do its chores, carries out the deed of
// the day, follows the dots and compares both sides. The methods for single deeds return whether
// the server granted them.
struct GuildWeeksTest : GameTest {
    explicit GuildWeeksTest(const std::string& situation = "veteran") : GameTest(situation) {
        Settle();
    }

    using Deeds = std::map<int, std::function<bool()>>;  // by day
    void Live(const Deeds& deeds) {
        // Day 0 comes after the first move of the clock, and day 21 still counts, so 22 days pass
        // in all.
        for (today = 0; today <= 21; ++today) {
            // The next time is taken from the clock that stands still since the day before, so
            // each day is exactly 86400 seconds later.
            Clock::SetWallClock([to = Clock::UtcNow() + 86400] { return to; });
            server::Chore::DoAll(there());
            Settle();
            // The deed comes before the dots, so whoever joins a guild today also does its work
            // today. On a day without a guild there are no dots to follow.
            if (const auto deed = deeds.find(today); deed != deeds.end())
                EXPECT_TRUE(deed->second()) << "day " << today;
            if (guild().HasGuild()) FollowTheDots();
            // The highest level is kept along the way, because he may have no guild left on the
            // last day.
            highest = std::max(highest, there().guild.self.guild_lv());
            ExpectTheSameOnBothSides();
        }
    }

    void ExpectTheSameOnBothSides() {
        const auto known = guild().guildSelf;
        // Without a guild on the player's side the server's message has to be empty too.
        EXPECT_EQ(known ? known->DebugString() : "", there().guild.self.DebugString())
            << "day " << today;
        EXPECT_EQ(player().PlayerInfo->guildgold(), there().info.guildgold()) << "day " << today;
        EXPECT_EQ(player().PlayerInfo->vrmb(), there().info.vrmb()) << "day " << today;
    }

    bool IsGranted(RoutineOf<bool> deed) {
        // It starts as false and is shared with the routine. If the deed isn't done after Settle,
        // it counts as refused, and a late result still has somewhere to go.
        const auto isGranted = std::make_shared<bool>();
        Routines::Start(&engine.Root(), Keep(std::move(deed), isGranted));
        Settle();
        return *isGranted;
    }
    template <class Answer, class Wish>
    bool Ask(const Wish& wish) {
        return IsGranted(Send<Answer>(wish));
    }
    bool Join(int32_t id) { return IsGranted(guild().Apply(id, true)); }
    bool Leave() { return IsGranted(guild().Leave()); }
    bool Decide(Msg::TGuildType what, int member) {
        // The number is a place in the server's list of members as it stands that day, not an id.
        return IsGranted(
            guild().Decide(what, server::OwnGuild(there()).Members()[member].role_id()));
    }
    bool Found(const std::string& name) {
        Msg::GuildChangeR wish;
        wish.set_name(name);
        return IsGranted(guild().Save(wish));
    }

    Guild& guild() { return *player().guild; }
    int today = 0, fights = 0, treasures = 0, highest = 0;

 private:
    // Both arguments are taken by value, because a coroutine keeps its parameters while it waits;
    // a reference could outlive what it refers to.
    static Routine Keep(RoutineOf<bool> deed, std::shared_ptr<bool> isGranted) {
        *isGranted = co_await deed;
    }
    template <class Answer, class Wish>
    static RoutineOf<bool> Send(Wish wish) {
        const auto end = co_await player::Answer<Answer>(wish);
        co_return bool(end);
    }

    void FollowTheDots() {
        const auto& hunt = *player().guildMonster;
        // The order matters. A gift can fill the altar, a full altar can be woken, a woken monster
        // can be fought and a fallen one leaves treasures. Each dot is checked only when its turn
        // comes, so all of this can happen on one day.
        const std::tuple<const char*, std::function<bool()>, std::function<bool()>> dots[] = {
            {"sign in", [&] { return guild().CheckGuildSignRed(); }, [&] { return SignIn(); }},
            {"applicants", [&] { return guild().CheckGuildApplyNumRed(); },
             [&] { return TakeAll(); }},
            {"boss", [&] { return guild().CheckGuildBossRed(); }, [&] { return FightBoss(); }},
            {"altar", [&] { return hunt.CheckGuildMonsterContributionRp(); },
             [&] { return Give(); }},
            {"full altar", [&] { return CanWake(); }, [&] { return Wake(); }},
            {"monster", [&] { return hunt.CheckGuildMonsterBattleRp(); }, [&] { return Fight(); }},
            {"treasures", [&] { return hunt.CheckGuildMonsterAwardRp(); }, [&] { return Draw(); }}};
        for (auto& [name, shines, act] : dots) {
            if (!shines()) continue;
            EXPECT_TRUE(act()) << name << " on day " << today;
            // The deed must also put its dot out; one that shines on would ask him for something
            // already done.
            EXPECT_FALSE(shines()) << name << " on day " << today;
        }
        FillOrders();
    }
    bool SignIn() {
        // The guild is a parameter and not a capture, because captures end with the lambda while
        // parameters stay with the coroutine.
        return IsGranted([](Guild& guild) -> RoutineOf<bool> {
            co_return (co_await guild.Sign()).has_value();
        }(guild()));
    }
    // As long as there is room.
    bool TakeAll() {
        bool isDone = true;
        // This is a copy, so that the decisions can shorten the real list during the loop.
        const auto applicants = server::OwnGuild(there()).Applicants();
        for (auto& applicant : applicants.list()) {
            // The room is counted anew for each applicant: with one place and three applicants,
            // the first is taken and the other two are refused. A failed decision is remembered
            // but doesn't keep the others waiting.
            const bool hasRoom = server::RoomIn(server::OwnGuild(there()).Base()) > 0;
            isDone &= IsGranted(guild().Decide(hasRoom ? Msg::apply_agree : Msg::apply_reject,
                                               applicant.role_id()));
        }
        return isDone;
    }
    bool FightBoss() {
        // The number left has to fall with each fight for this to end; a refusal ends it too.
        while (guild().GetGuildBossLeftTimes() > 0) {
            Msg::GuildBossStartR begin;
            *begin.mutable_formation() = Team();
            Msg::GuildBossEndR end;
            end.set_killnum(20);
            if (!Ask<Msg::GuildBossStartA>(begin) || !Ask<Msg::GuildBossEndA>(end)) return false;
        }
        return true;
    }
    bool Give() { return Ask<Msg::GuildMonsterContributionA>(Msg::GuildMonsterContributionR()); }
    bool Fight() {
        for (auto& monster : guild().Monsters().bosslist()) {
            if (monster.state() != Msg::Battle) continue;
            Msg::GuildMonsterBattleBeginR begin;
            begin.set_bossid(monster.bossid());
            *begin.mutable_formation() = Team();
            Msg::GuildMonsterBattleR end;
            end.set_bossid(monster.bossid());
            // The blow is as large as the health the monster has left. One monster a day is
            // fought, the first that is in battle, and none at all counts as a failure.
            end.set_hurt(monster.curhp());
            ++fights;
            return Ask<Msg::GuildMonsterBattleBeginA>(begin) && Ask<Msg::GuildMonsterBattleA>(end);
        }
        return false;
    }
    bool Draw() {
        const auto hunt = guild().Monsters();
        for (auto& monster : hunt.bosslist()) {
            Msg::GuildMonsterAwardR wish;
            wish.set_bossid(monster.bossid());
            // Only a fallen monster has a treasure, and one that he has drawn from already is
            // passed over.
            if (monster.state() != Msg::Passed ||
                proto::EntryOf(player().guildMonster->GuildMonsterPInfo->awardstate(),
                               monster.bossid()))
                continue;
            if (!Ask<Msg::GuildMonsterAwardA>(wish)) return false;
            ++treasures;
        }
        return true;
    }
    void FillOrders() {
        // The state of the mill is asked for first, since both decisions below depend on it.
        guild().AskForMill();
        Settle();
        if (guild().MillState() == Guild::Mill::Done)
            EXPECT_TRUE(IsGranted([](Guild& guild) -> RoutineOf<bool> {
                co_return !(co_await guild.TakeOrder()).empty();
            }(guild())));
        // Taking a finished order can free the mill, so a new one may begin on the same day.
        if (guild().MillState() == Guild::Mill::Free) EXPECT_TRUE(IsGranted(guild().BeginOrder(0)));
    }
    bool CanWake() {
        // Waking needs at least the post of an official, so a plain member leaves a full altar
        // alone. His post comes from the player's side, the altar from the server's.
        return guild().Position() >= Msg::EGuildPositionType_Official &&
               server::GuildHunt(there()).CanWake();
    }
    bool Wake() { return Ask<Msg::GuildMonsterBeginA>(Msg::GuildMonsterBeginR()); }
    const Msg::FormationInfo& Team() { return there().data.formationmap(0).value(); }
};

}  // namespace

TEST_F(GuildWeeksTest, OfAPlainMember) {
    const int coins = player().PlayerInfo->guildgold();
    // Join is tried only if leaving was granted. After day 15 he has no guild until day 17, so the
    // days between test life without one.
    Live({{0, [&] { return Leave() && Join(2); }},
          {12, [&] { return Leave() && Join(6); }},
          {15, [&] { return Leave(); }},
          {17, [&] { return Join(2); }}});
    EXPECT_GT(fights, 0);
    EXPECT_GT(treasures, 0);
    EXPECT_GT(player().PlayerInfo->guildgold(), coins + 5000);
}

TEST_F(GuildWeeksTest, OfAPresident) {
    Live({{0, [&] { return Leave() && Found("Foam Riders"); }},
          {4, [&] { return Decide(Msg::up, 1); }},
          {6, [&] { return Decide(Msg::expel, 2); }},
          {19, [&] { return Decide(Msg::gave, 1); }},
          {21, [&] { return Leave(); }}});
    EXPECT_GT(fights, 1);
    EXPECT_GT(highest, 1) << "the guild has grown";
}

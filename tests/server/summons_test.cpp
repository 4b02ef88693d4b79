// New heroes: how often who comes, what they cost, and who is certain.
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Random.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "proto/Summons.pb.h"
#include "server/Guests.h"
#include "server/Recruits.h"
#include "tests/server/support/ServerTest.h"

namespace {

constexpr int32_t KWilla = 3030033, KLegend = 5'000'000;

struct SummonsTest : ServerTest {
    SummonsTest() {
        Random::Seed(7);
        LogIn("my phone");
        There().info.mutable_copy()->set_copyid(600);  // all is open
        There().info.set_vrmb(1'000'000);
    }
    Msg::SummonHeroA Summon(Msg::TSummonType type, Msg::TSummonConsumeType pays, bool isOne) {
        Msg::SummonHeroR wish;
        wish.set_summontype(type);
        wish.set_consumetype(pays);
        wish.set_isoneorten(isOne);
        return Ask<Msg::SummonHeroA>(wish);
    }
    Msg::WonderSummonHeroA SummonWonder(Msg::TSummonConsumeType pays, bool isOne) {
        Msg::WonderSummonHeroR wish;
        wish.set_summontype(Msg::ESummonType_Wonder);
        wish.set_consumetype(pays);
        wish.set_isoneorten(isOne);
        return Ask<Msg::WonderSummonHeroA>(wish);
    }
};

int CountLegends(const std::vector<int32_t>& heroes) {
    return static_cast<int>(
        std::ranges::count_if(heroes, [](int32_t hero) { return hero >= KLegend; }));
}

}  // namespace

TEST_F(SummonsTest, AHundredThousandKeepToTheOdds) {
    constexpr int KAll = 100'000;
    server::EnterBook(There(), *config::CfgMgr::GetRecordById<Config::heroes>(KWilla));
    server::Guests guests(There());
    const std::pair<std::string, std::function<std::vector<int32_t>()>> summons[] = {
        {"heroic", [&] { return guests.Heroic(1); }},
        {"friendly", [&] { return guests.Friendly(1); }},
        {"camp", [&] { return guests.OfCamp(2, 1); }}};
    for (auto& [name, summon] : summons) {
        std::map<int32_t, int32_t> came;
        for (int i = 0; i < KAll; ++i)
            ++came[config::CfgMgr::GetRecordById<Config::heroes>(summon()[0])->star()];
        auto& odds = server->odds.Of(name);
        EXPECT_EQ(came.size(), odds.size()) << name;
        for (auto& [stars, percent] : odds)
            EXPECT_NEAR(came[stars] * 100.0 / KAll, percent, 0.6) << name << " " << stars;
    }
}

TEST_F(SummonsTest, SomeGuestsAreCertain) {
    for (int player = 0; player < 100; ++player) {
        server::Player newcomer = {};
        newcomer.connection = There().connection;
        server::Guests guests(newcomer);
        EXPECT_EQ(guests.Heroic(1)[0], KWilla);
        server::Recruit(newcomer, KWilla);
        EXPECT_GE(CountLegends(guests.Heroic(10)), 1);
    }
}

TEST_F(SummonsTest, TheFullGuestBookCallsALegend) {
    There().info.set_heroicsummonscroll(40);
    for (int i = 0; i < 4; ++i)
        Summon(Msg::ESummonType_Heroic, Msg::ESummonConsumeType_Scroll, false);
    EXPECT_EQ(There().info.summonscore(), 40);
    auto legend = Summon(Msg::ESummonType_Score, Msg::ESummonConsumeType_Score, true);
    ASSERT_EQ(legend.herolist_size(), 1);
    EXPECT_GE(legend.herolist(0).staticid(), KLegend);
    EXPECT_EQ(legend.summonscore(), 0);
    EXPECT_EQ(Summon(Msg::ESummonType_Score, Msg::ESummonConsumeType_Score, true).err(),
              Msg::ERR_SummonScoreNotEnough);
}

TEST_F(SummonsTest, WondersLeadToTheChosenHero) {
    Msg::WonderHeroSelectR choice;
    choice.set_wonderhero(5050011);
    EXPECT_EQ(Ask<Msg::WonderHeroSelectA>(choice).err(), Msg::ERR_OK);
    int waited = 0, longest = 0, heroes = 0;
    for (int i = 0; i < 300; ++i) {
        There().heroes.clear_herolist();
        auto answer = SummonWonder(Msg::ESummonConsumeType_Vrmb, true);
        ASSERT_EQ(answer.err(), Msg::ERR_OK);
        ++waited;
        ASSERT_EQ(answer.herolist_size() + answer.awardlist_size(), 1);
        if (answer.herolist().empty()) continue;
        EXPECT_EQ(answer.herolist(0).staticid(), 5050011);
        longest = std::max(longest, std::exchange(waited, 0));
        ++heroes;
    }
    EXPECT_GE(heroes, 6);
    EXPECT_LE(longest, config::LuaFunc::instance().KWonderSummonL);
}

TEST_F(SummonsTest, DiamondsPayForMissingScrollsAndGems) {
    There().info.set_heroicsummonscroll(3);
    There().info.set_wondergem(9);
    auto heroic = Summon(Msg::ESummonType_Heroic, Msg::ESummonConsumeType_ScrollVrmb, false);
    EXPECT_EQ(heroic.consumenum(), 7 * 220);
    EXPECT_EQ(There().info.heroicsummonscroll(), 0);
    EXPECT_EQ(SummonWonder(Msg::ESummonConsumeType_WonderVrmb, false).consumenum(), 320);
    EXPECT_EQ(There().info.vrmb(), 1'000'000 - 7 * 220 - 320);
}

TEST_F(SummonsTest, NothingChangesWhenItRefuses) {
    using namespace Msg;
    There().info.set_vrmb(249);
    auto& script = config::LuaFunc::instance();
    auto expect = [&](auto ask, TErrorCode code) {
        const auto before = There().ToText();
        EXPECT_EQ(ask().err(), code);
        EXPECT_TRUE(There().ToText() == before);
    };
    auto summon = [&](TSummonType type, TSummonConsumeType pays, bool isOne) {
        return [this, type, pays, isOne] { return Summon(type, pays, isOne); };
    };
    expect(summon(ESummonType_Heroic, ESummonConsumeType_Scroll, true), ERR_SummonScrollNotEnough);
    expect(summon(ESummonType_Heroic, ESummonConsumeType_Vrmb, true), ERR_VRmbNotEnough);
    expect(summon(ESummonType_Heroic, ESummonConsumeType_ScrollVrmb, true), ERR_LogicErr);
    expect(summon(ESummonType_Friend, ESummonConsumeType_FriendGift, true),
           ERR_FriendGiftNotEnough);
    expect(summon(ESummonType_Friend, ESummonConsumeType_Vrmb, true), ERR_LogicErr);
    CampSummonR camp;
    camp.set_camp(ECampType_Dark);
    camp.set_times(1);
    There().info.set_miraclegem(5);
    expect([&] { return Ask<CampSummonA>(camp); }, ERR_LogicErr);
    camp.set_camp(ECampType_Fire);
    camp.set_times(10);
    expect([&] { return Ask<CampSummonA>(camp); }, ERR_MiracleGemNotEnough);
    There().info.set_heroicsummonscroll(1);
    const int room = std::exchange(script.KHeroBagMaxNum, There().heroes.herolist_size());
    expect(summon(ESummonType_Heroic, ESummonConsumeType_Scroll, true), ERR_HeroBagMaxNum);
    script.KHeroBagMaxNum = room;
    There().info.mutable_copy()->set_copyid(105);
    expect(summon(ESummonType_Heroic, ESummonConsumeType_Scroll, true), ERR_GameFuncLock);
}

TEST_F(SummonsTest, OnlyAProposalIsExchanged) {
    There().info.set_miracleshard(100);
    const auto hero = server::Recruit(There(), 3040021);
    Msg::ClassesExchangeR wish;
    wish.set_heroid(hero.id());
    auto offer = Ask<Msg::ClassesExchangeA>(wish);
    EXPECT_EQ(offer.consumemiracleshard(), 40);
    const int32_t other = offer.exchangeinfo().newherostaticid();
    EXPECT_NE(other, 3040021);
    EXPECT_EQ(config::CfgMgr::GetRecordById<Config::heroes>(other)->camp(), Msg::ECampType_Fire);
    Msg::ClassesExchangeConfirmR take;
    *take.mutable_exchangeinfo() = offer.exchangeinfo();
    take.mutable_exchangeinfo()->set_newherostaticid(5050022);
    EXPECT_EQ(Ask<Msg::ClassesExchangeConfirmA>(take).err(), Msg::ERR_LogicErr);
    take.mutable_exchangeinfo()->set_newherostaticid(other);
    EXPECT_EQ(Ask<Msg::ClassesExchangeConfirmA>(take).err(), Msg::ERR_OK);
    EXPECT_EQ(Ask<Msg::ClassesExchangeConfirmA>(take).err(), Msg::ERR_LogicErr);  // once
    EXPECT_EQ(There().heroes.herolist().rbegin()->staticid(), other);
}

// The camp has three of his kind.
TEST_F(SummonsTest, NobodyIsExchangedForTheLikeOfWhoStandsBesideHim) {
    There().info.set_miracleshard(100);
    auto& team = *There().data.mutable_formationmap(0)->mutable_value()->mutable_formation();
    const auto placeNew = [&](int32_t hero) {
        const auto id = server::Recruit(There(), hero).id();
        proto::EntryFor(&team, id);
        return id;
    };
    Msg::ClassesExchangeR wish;
    wish.set_heroid(placeNew(3040021));
    placeNew(3040024);
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(Ask<Msg::ClassesExchangeA>(wish).exchangeinfo().newherostaticid(), 3040025);
    placeNew(3040025);
    EXPECT_EQ(Ask<Msg::ClassesExchangeA>(wish).err(), Msg::ERR_FormationHeroRepeated);
    EXPECT_EQ(There().info.miracleshard(), 20);
}

/*
 * Uses up items, turns fragments into heroes, buys chips and claims a passing gift, and checks
 * both the server's answers and what the player then owns. Requests go out through Ask, while
 * There() reaches the player's data on the server directly, so a test can prepare a state, ask,
 * and look at the result. Refusals are checked by comparing the player's whole data as text.
 */
#include "engine/core/Clock.h"
#include "proto/Campaign.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "proto/Role.pb.h"
#include "proto/Summons.pb.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct BagTest : ServerTest {
    BagTest() {
        Begin("veteran");
        LogIn("my phone");
    }

    Msg::UseUsableItemA Use(int32_t item, int32_t count, int32_t choice = 0) {
        Msg::UseUsableItemR use;
        use.set_itemid(item);
        use.set_itemnum(count);
        use.set_param(choice);
        return Ask<Msg::UseUsableItemA>(use);
    }
    Msg::UseFragmentA Combine(int32_t heroes) {
        Msg::UseFragmentR use;
        use.set_fragmenttype(Msg::EFragmentType_Random);
        use.set_star(3);
        use.set_heronum(heroes);
        return Ask<Msg::UseFragmentA>(use);
    }
    // Answer has to be named by the caller, as it can't be deduced; Request follows from the
    // argument. The request is taken by value, so the count goes into a copy.
    template <class Answer, class Request>
    Answer Buy(Request request, int32_t count) {
        request.set_num(count);
        return Ask<Answer>(request);
    }
};

}  // namespace

TEST_F(BagTest, ItemsGiveWhatTheyHold) {
    const auto heroes = There().heroes.herolist_size();
    EXPECT_EQ(Use(5, 2).gainobjlist(0).num(), 2 * 20);                         // diamonds
    EXPECT_EQ(Use(11, 3).gainobjlist_size(), 3);                               // hours of income
    EXPECT_EQ(Use(1, 1, 2).gainobjlist(0).extent().staticid(), 3031202);       // the third hero
    // Dividing by 10 and taking the rest by 10 reads the tens digit of the hero's number: 3031202
    // would give 303120 and then 0, and here it has to be 2.
    EXPECT_EQ(Use(21, 1, 1).gainobjlist(0).extent().staticid() / 10 % 10, 2);  // one of fire
    EXPECT_EQ(There().heroes.herolist_size(), heroes + 2);
    EXPECT_EQ(proto::EntryOf(There().data.usableitemlist(), 5)->value(), 1);
}

TEST_F(BagTest, FragmentsBecomeHeroes) {
    const auto before = There().heroes.herolist_size();
    auto answer = Combine(2);
    // Two heroes of three stars for 40 fragments makes 20 for one, the price that the refusals in
    // the next test rest on.
    EXPECT_EQ(answer.consumenum(), 40);
    ASSERT_EQ(answer.herolist_size(), 2);
    EXPECT_NE(answer.herolist(0).id(), answer.herolist(1).id());
    EXPECT_EQ(There().heroes.herolist_size(), before + 2);
}

TEST_F(BagTest, NothingChangesWhenItRefuses) {
    There().info.set_vrmb(59);
    // The text is taken once, after the diamonds are set, and each refusal is held against it. The
    // request has already been answered when the body runs, so the text read there is the state
    // after it.
    auto expect = [&, before = There().ToText()](auto answer, Msg::TErrorCode code) {
        EXPECT_EQ(answer.err(), code);
        EXPECT_TRUE(There().ToText() == before);
    };
    // He owns three of item 5, since using two leaves one in the test of items; four is one too
    // many.
    expect(Use(5, 4), Msg::ERR_ItemNotEnough);
    expect(Use(5, 0), Msg::ERR_LogicErr);
    expect(Use(5, -1), Msg::ERR_LogicErr);
    expect(Use(99, 1), Msg::ERR_ItemNotEnough);
    expect(Use(1, 1, 5), Msg::ERR_LogicErr);
    expect(Use(1, 1, -1), Msg::ERR_LogicErr);
    expect(Combine(3), Msg::ERR_FragmentNotEnough);
    // At 20 fragments a hero this costs 4,000,000,000, more than an int32_t holds. A price that
    // wrapped around would be negative and look affordable.
    expect(Combine(200000000), Msg::ERR_FragmentNotEnough);
    expect(Combine(0), Msg::ERR_LogicErr);
    Msg::UseFragmentR cheap;  // at the price of fewer stars than the hero has
    cheap.set_fragmenttype(Msg::EFragmentType_Hero);
    cheap.set_param(5050011);
    cheap.set_star(3);
    cheap.set_heronum(1);
    expect(Ask<Msg::UseFragmentA>(cheap), Msg::ERR_FragmentNotEnough);
    expect(Buy<Msg::BuyNormalChipA>(Msg::BuyNormalChipR(), 1), Msg::ERR_VRmbNotEnough);
    // One chip already costs more than his 59 diamonds, so a hundred million of them cost at least
    // 6,000,000,000, again beyond 32 bits.
    expect(Buy<Msg::BuyNormalChipA>(Msg::BuyNormalChipR(), 100000000), Msg::ERR_VRmbNotEnough);

    while (There().heroes.herolist_size() < 140)
        There().heroes.add_herolist()->set_staticid(3030031);
    // Filling the bag has changed the player, so the refusals for a full bag need a text of their
    // own to compare with.
    const auto full = There().ToText();
    EXPECT_EQ(Combine(1).err(), Msg::ERR_HeroBagMaxNum);
    EXPECT_EQ(Use(1, 1).err(), Msg::ERR_HeroBagMaxNum);
    EXPECT_TRUE(There().ToText() == full);
    There().info.set_boughtbagtimes(20);
    EXPECT_EQ(Ask<Msg::BuyHeroBagNumA>(Msg::BuyHeroBagNumR()).err(), Msg::ERR_BuyHeroBagMaxTimes);
}

TEST_F(BagTest, AGiftDropsByAndLeaves) {
    Msg::RecieveRandomAwardR claim;
    auto offered = [this]() -> auto& {
        return There().info.randomaward();
    };
    ASSERT_TRUE(There().info.has_randomaward());
    // An empty claim is refused although a gift is waiting: the claim has to name the gift on
    // offer, which is copied into it next.
    EXPECT_EQ(Ask<Msg::RecieveRandomAwardA>(claim).err(), Msg::ERR_RandomAwardData);
    *claim.mutable_awardobj() = offered();
    EXPECT_EQ(Ask<Msg::RecieveRandomAwardA>(claim).awardobj().num(), claim.awardobj().num());
    EXPECT_EQ(Ask<Msg::RecieveRandomAwardA>(claim).err(), Msg::ERR_RandomAwardData);

    bool hasLeft = false;
    MainClient::instance().RegisterOpFunc<Msg::NotifyRandomAwardExpire>(
        &engine.Root(), [&](const Msg::NotifyRandomAwardExpire&) { hasLeft = true; });
    const double start = Clock::UtcNow();
    Clock::SetWallClock([=] { return start + 3600; });
    WaitUntil([&] { return There().info.has_randomaward(); });
    // The gift that came after the first hour is left lying for 1802 s, a little over half an
    // hour, and has to be withdrawn with a notice.
    Clock::SetWallClock([=] { return start + 3600 + 1802; });
    WaitUntil([&] { return hasLeft; });
    EXPECT_FALSE(There().info.has_randomaward());
}

// The connection ends after the server has taken a wish and before its answer comes.
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/PlayerText.h"

using namespace testing;

namespace {

// One case: the form to open, the buttons to click in this order, and the answer to be cut, which
// also names the case.
struct Wish {
    const char* form;
    std::vector<const char*> taps;
    const char* answer;
};

// GoogleTest finds this by the type of its argument and prints the answer's name instead of the
// raw bytes of the struct.
void PrintTo(const Wish& wish, std::ostream* out) {
    *out << wish.answer;
}

struct LostAnswerTest : GameTest, WithParamInterface<Wish> {
    LostAnswerTest() : GameTest("veteran") {
        Know([](auto& info) { info.set_soulstone(5000); });
    }
};

}  // namespace

TEST_P(LostAnswerTest, IsMadeUpForByTheNextLogin) {
    auto& [form, taps, answer] = GetParam();
    Forms().ShowUIForms(form);
    Settle();
    // Taken once the form has settled, so what opening it changes isn't mistaken for the wish.
    const auto before = PlayerText(player());
    // The trouble stays in the list until it strikes, so an empty list below proves that the
    // clicks led to this answer.
    server->troubles.Add(std::string("cut ") + answer);
    for (auto button : taps) Click(button);
    engine.RunFor(1);
    ASSERT_TRUE(server->troubles.IsEmpty()) << "it never asked";
    EXPECT_TRUE(PlayerText(player()) == before) << "nobody has told him";

    Connect();
    EXPECT_FALSE(PlayerText(player()) == before) << "the server has granted it";
    ExpectTheSameAfterALogin();
    log.Take();
}

// Test names must be unique and plain letters or digits, so an answer can stand here only once
// unless the naming below changes.
INSTANTIATE_TEST_SUITE_P(Daily, LostAnswerTest,
                         Values(Wish{"ShopUI", {"BtnBuy"}, "BuyShopGoodsA"},
                                Wish{"ShopUI", {"BtnRefresh"}, "RefreshShopGoodsA"},
                                Wish{"VipUI", {"BtnClaim"}, "VIPAwardGetA"},
                                Wish{"VipUI", {"ReGetButton"}, "VIPPackBuyA"},
                                Wish{"RechargeNewUI", {"BtnFree"}, "GainFreeVrmbA"},
                                Wish{"QuestUI", {"BtnRecieveAward"}, "LoopQuestScoreGetA"},
                                Wish{"QuestUI", {"Feats", "BtnClaim"}, "RecieveAchievementAwardA"},
                                Wish{"WheelUI", {"BtnOne"}, "DoWheelA"},
                                Wish{"WheelUI", {"BtnRefresh"}, "RefreshWheelA"},
                                Wish{"AlchemyUI", {"BtnReceive"}, "RecieveAlchemyA"},
                                Wish{"DailyADUI", {"GetButton"}, "GetDailyAdAwardA"}),
                         [](auto& info) { return std::string(info.param.answer); });

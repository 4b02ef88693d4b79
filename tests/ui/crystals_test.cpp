// The crystals of heroes.
#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/heroes/crystals/CrystalInfoUI.h"
#include "ui/heroes/crystals/CrystalUI.h"
#include "ui/heroes/crystals/GainCrystalUI.h"

using namespace engine;
using namespace ui;

namespace {

// Starts from the collector's account, whose heroes carry crystals. Open passes type and hero to
// the form and waits until it has settled, so a test can click at once.
struct CrystalTest : GameTest {
    CrystalTest() : GameTest("collector") {}
    player::HeroRef Hero(int64_t id) { return player().GetHeroByID(id); }
    void Open(TCrystalUIType type, int64_t hero) {
        Forms().Show<CrystalUI>()->SetData(type, Hero(hero));
        Settle();
    }
};

constexpr int64_t KFirst = 1, KSecond = 2, KAtItsHeight = 11;  // heroes with crystals

}  // namespace

TEST_F(CrystalTest, TheNextLevelCanKeepItsFigures) {
    Open(ECrystalUIType_Upgrade, KFirst);
    Look("crystal-upgrade");
    // This has to be a copy: the upgrade may change the hero's own record, and then nothing old
    // would be left to compare with.
    const auto before = Hero(KFirst)->HeroInfo()->crystal();
    Click("TglLockProperty");
    Settle();
    Look("crystal-upgrade-kept");
    Click("BtnUpgrade");
    Settle();
    const auto& after = Hero(KFirst)->HeroInfo()->crystal();
    EXPECT_EQ(after.level(), before.level() + 1);
    // The level rises by one, but with the lock on the properties must stay the same, in the same
    // order.
    EXPECT_TRUE(std::ranges::equal(after.propertylist(), before.propertylist()));
    EXPECT_FALSE(Sees("NodeNext")) << "each time anew";
    ExpectTheSameAfterALogin();
}

TEST_F(CrystalTest, ADoubleTapRaisesItOnce) {
    Open(ECrystalUIType_Upgrade, KFirst);
    const int32_t before = Hero(KFirst)->CrystalLevel();
    const auto shown = [this] {
        return Forms().Get<CrystalUI>()->Need<Text>("NodeCur/Face/Properties")->GetText();
    };
    const auto old = shown();
    for (int tap = 0; tap < 2; ++tap) {
        // Calls the button directly and doesn't wait for things to settle, so the second tap falls
        // into the shine of the first. Until that is over, the old properties must stay on show.
        Forms().Get<CrystalUI>()->Need<Button>("BtnUpgrade")->OnClick({});
        engine.RunFor(0.15);  // it still shines
        EXPECT_EQ(shown(), old);
    }
    Settle();
    EXPECT_NE(shown(), old);
    // Two taps, but one level.
    EXPECT_EQ(Hero(KFirst)->CrystalLevel(), before + 1);
}

TEST_F(CrystalTest, AConversionIsOnlyAnOffer) {
    Open(ECrystalUIType_Convert, KFirst);
    Look("crystal-convert");
    // The crystal's whole content as text, so that any change made before the offer is accepted
    // would be noticed.
    const auto before = Hero(KFirst)->HeroInfo()->crystal().ShortDebugString();
    Click("BtnConvert");
    Settle();
    EXPECT_TRUE(Sees("NodeNext"));
    Look("crystal-offer");
    EXPECT_EQ(Hero(KFirst)->HeroInfo()->crystal().ShortDebugString(), before);
    Click("BtnSave");
    Settle();
    EXPECT_TRUE(IsOpen<GainCrystalUI>());
    Look("crystal-gained");
    ExpectTheSameAfterALogin();
}

// It was paid for, but he isn't here any more.
TEST_F(CrystalTest, AnOfferForAnotherHeroIsntShown) {
    Open(ECrystalUIType_Convert, KFirst);
    Forms().Get<CrystalUI>()->Need<Button>("BtnConvert")->OnClick({});
    // The form moves on to another hero before the answer has come. When it arrives during the
    // settling, it must not appear as an offer for the second hero.
    Forms().Get<CrystalUI>()->SetData(ECrystalUIType_Convert, Hero(KSecond));
    Settle();
    EXPECT_FALSE(Sees("NodeNext"));
}

TEST_F(CrystalTest, AtItsHeightItCanOnlyBeConverted) {
    Forms().Show<CrystalInfoUI>()->SetData(Hero(KAtItsHeight));
    Settle();
    Look("crystal-info");
    // The upgrade is tried first, because after the conversion the form would be open anyway and
    // the check would tell nothing.
    Click("BtnUpgrade");
    EXPECT_FALSE(IsOpen<CrystalUI>());
    Click("BtnConvert");
    Settle();
    EXPECT_TRUE(IsOpen<CrystalUI>());
}

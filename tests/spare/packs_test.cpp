/*
 * Shows products from the shop's configuration in pack forms and recharge rows, and checks which
 * parts are visible and whether they can be bought. Product looks a record up, Make or Show builds
 * the view, and SetData or SetCard fills it. Settle has to come between filling and checking. What
 * the player has bought lives in the shared PlayerData.
 */
#include "config/AwardsOf.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/core/Assets.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/PlayerRecords.pb.h"
#include "spare/ItemLimitPackList.h"
#include "spare/LimitPackUI.h"
#include "spare/RechargeRows.h"
#include "spare/SuperLimitPackUI.h"
#include "tests/framework/support/FormTest.h"
#include "tests/spare/SpareTemplates.h"

using namespace testing;
using namespace spare;
using engine::Text;

namespace {

struct SparePackTest : FormTest {
    SpareTemplates templates;
    // One test records a purchase in PlayerData; without this it would still count in the next.
    ~SparePackTest() override { player::PlayerData::ClearInstance(); }
    static Pack Product(const std::string& name) {
        // Tests name a product by the last part of its id. The lookup is for a record that must
        // exist, so a wrong name is an error of the test.
        return config::CfgMgr::NeedRecordById<Config::iap>("com.vexgames.android.wyr." + name);
    }
    template <class Row>
    engine::Ref<Row> Make(const std::string& name) {
        return engine::Assets::Create("UIForm/" + name, Forms().trans_PopUp)->Need<Row>("");
    }
    static std::string TextOf(const engine::Component& part, std::string_view path) {
        return part.Need<Text>(path)->GetText();
    }
};

}  // namespace

TEST_F(SparePackTest, APackIsSoldInItsOwnLayoutOrNotAtAll) {
    auto form = Forms().Show<LimitPackUI>();
    struct Case {
        const char* product;
        bool isSold, hasHero;
    };
    // One form takes all three in turn: the first has a hero, the second is sold without one, and
    // the third has no layout. As it comes last, it also shows that the pack before it disappears
    // and its button locks.
    for (auto& [product, isSold, hasHero] :
         {Case{"level1l", true, true}, {"copy1l", true, false}, {"copy1s", false, false}}) {
        form->SetData(Product(product));
        Settle();
        EXPECT_EQ(Sees("Whole"), isSold) << product;
        EXPECT_EQ(Sees("HeroInfo"), hasHero) << product;
        EXPECT_EQ(form->Need<engine::Button>("BtnBuy")->IsInteractable(), isSold) << product;
        Look(std::string("limit-pack-") + product);
    }
}

TEST_F(SparePackTest, LuxuryPacksHaveTheirThemes) {
    auto form = Forms().Show<SuperLimitPackUI>();
    form->SetData(Product("starter2"));
    Settle();
    Look("luxury-pack");
    // A product without a theme must hide the luxury pack that the form has just shown.
    form->SetData(Product("copy1s"));
    Settle();
    EXPECT_FALSE(Sees("Whole"));
}

TEST_F(SparePackTest, ARowLeadsToItsPack) {
    Make<ItemLimitPackList>("ItemLimitPackList")->SetData(Product("level1l"));
    Settle();
    Look("limit-pack-row");
    // On a row this button opens the pack's form.
    Click("BtnBuy");
    Settle();
    EXPECT_TRUE(IsOpen<LimitPackUI>());
}

TEST_F(SparePackTest, ACardThatRunsIsNotSoldAgain) {
    const auto row = Make<ItemRecharge>("ItemRecharge");
    const auto card = Product("month");
    row->SetCard(card);
    Settle();
    EXPECT_EQ(TextOf(*row, "TextCardVrmb"), "×3300");
    EXPECT_TRUE(row->Need<engine::Button>("BtnGet")->IsInteractable());
    auto bought = std::make_shared<Msg::IapInfo>();
    bought->set_leftdays(12);
    // The purchase is stored under the product's id. SetCard is called again afterwards so that
    // the row shows the new state: 12 days left, and a locked button.
    player::PlayerData::instance().purchases->IapInfoMap.Set(card->id(), bought);
    row->SetCard(card);
    Settle();
    EXPECT_EQ(TextOf(*row, "TextDaysLeft"), "12 days left");
    EXPECT_FALSE(row->Need<engine::Button>("BtnGet")->IsInteractable());
    Look("recharge-card");
}

TEST_F(SparePackTest, AFundSaysWhatAllItsStepsPay) {
    const auto row = Make<ItemRecharge>("ItemRecharge");
    row->SetPkgData(Product("pkgcopy"));
    Settle();
    EXPECT_TRUE(Sees("Vr"));
    Look("recharge-fund");
    // The same row now becomes the entry to the value packs, with a reminder point and a name of
    // its own.
    row->SetValuePack();
    Settle();
    EXPECT_TRUE(Sees("ImgRemindPoint"));
    EXPECT_EQ(TextOf(*row, "TextPackName"), "Value packs");
}

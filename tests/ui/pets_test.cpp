// Pets: they hatch, grow, learn, and become eggs again.
#include "player/parts/Pets.h"

#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/pet_skill.pb.h"
#include "engine/core/Assets.h"
#include "engine/ui/Finger.h"
#include "engine/ui/RecyclingList.h"
#include "framework/DialogPromptUI.h"
#include "player/Post.h"
#include "player/units/HeroData.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/pets/ItemPet.h"
#include "ui/pets/ItemPetGiftBag.h"
#include "ui/pets/PetCultureUI.h"
#include "ui/pets/PetHalo.h"
#include "ui/pets/PetMainUI.h"
#include "ui/pets/PetStarUpRetUI.h"
#include "ui/widgets/PriceLabel.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;

namespace {

struct PetTest : GameTest {
    PetTest() : GameTest("veteran") {}

    void HavePlenty() {
        Have(Thing(Msg::EObject_Money, 100'000'000));
        Have(Thing(Msg::EObject_PetExp, 1'000'000));
        Have(Thing(Msg::EObject_PetStone, 100'000));
    }
    // False if he has no such pet. Otherwise it follows the pet as it changes: a test may hold it
    // through GrowUp and read the new star and level from it.
    player::Kept<Msg::PetInfo> Pet(int id) { return player().pets->Owned().Get(id); }
    void ReleaseAll() {
        // Held by value, since Remove takes pets out while the loop runs.
        const auto pets = player().pets->Owned();
        for (auto& [id, pet] : pets) player().pets->Remove(id);
    }
    void Raise(int id) {
        Show<PetCultureUI>()->SetData(Pet(id), PetCultureUI::Culture);
        Settle();
    }
    // Steps of a life, for which the player pays.
    void HatchFromItsEgg();
    void GrowUp(const Msg::PetInfo& pet);
    void LearnAFirstTalent(const Msg::PetInfo& pet);
};

void PetTest::HatchFromItsEgg() {
    Show<PetMainUI>()->SetData(PetMainUI::Main, 0);
    Settle();
    auto pets = Forms().Get<PetMainUI>()->Need<RecyclingList>("GridPets");
    pets->RowOf(1)->Need<Button>("BtnSet")->OnClick({});
    Settle();
    // The whole path is given because the prompt and the welcome page that follows each have a
    // BtnConfirm. The second click closes the welcome.
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Click("BtnConfirm");
}

void PetTest::GrowUp(const Msg::PetInfo& pet) {
    // The pet is read anew at each step, as it grows under the loop. The limit of 82 ends the loop
    // if the third star never comes, so that the test fails instead of hanging.
    for (int step = 0; step < 82 && pet.star() < 3; ++step) {
        Finger().Click("PanelGrowth/Step/BtnCompose");
        engine.RunFor(0.1);
        // Only a new star opens the page; after other steps the next press can follow at once. The
        // page has to be closed before the growth button is pressed again.
        if (!IsOpen<PetStarUpRetUI>()) continue;
        if (pet.star() == 2) {
            engine.RunFor(3);
            Look("pet-star");
        }
        Settle();
        Click("PetStarUpRetUI/ObjectBg/BtnConfirm");
    }
}

void PetTest::LearnAFirstTalent(const Msg::PetInfo& pet) {
    Click("Tab2");
    auto talents = Forms().Get<PetCultureUI>()->Need<Node>("PassiveSkill");
    for (int step = 0; step < 11; ++step) {
        // Looked at before each press: at 11 the first talent takes no more, so the second is
        // chosen and the presses left go to it.
        if (pet.skilllevel() == 11) talents->Child(1)->Need<Button>("")->OnClick({});  // is full
        engine.RunFor(0.1);
        Finger().Click("PanelHalo/Step/BtnCompose");
        engine.RunFor(0.1);
    }
}

}  // namespace

TEST_F(PetTest, TheListShowsAllOrThoseToTakeAlong) {
    ReleaseAll();
    Show<PetMainUI>()->SetData(PetMainUI::Formation, 0);
    Look("pets-none");
    Show<PetMainUI>()->SetData(PetMainUI::Main, 0);
    Look("pets-eggs");
    // Three different states: pet 4 has star 1 and level 80, pet 2 star 2 and level 40, pet 1 star
    // 1 and level 20.
    for (int id : {4, 2, 1}) {
        Msg::PetInfo pet;
        pet.set_id(id);
        pet.set_star(id % 3);
        pet.set_level(20 * id);
        pet.set_skilllevel(30);
        player().pets->Set(pet);
    }
    HavePlenty();
    // The list is still open from the picture before, and is told here that the pets have changed.
    player::Post(framework::NotificationMsg::PetInfoChange);
    Look("pets-some");
    Show<PetMainUI>()->SetData(PetMainUI::Formation, 2);
    Look("pets-formation");
}

TEST_F(PetTest, AnEggHatchesAndLeadsOnToItsGrowth) {
    // One short of the price. The first press asks nothing; with one more he has 400, and hatching
    // takes it all.
    Know([](Msg::PlayerInfo& info) { info.set_petexp(399); });
    Show<PetMainUI>()->SetData(PetMainUI::Main, 0);
    Settle();
    auto press = [this] {
        auto pets = Forms().Get<PetMainUI>()->Need<RecyclingList>("GridPets");
        pets->RowOf(1)->Need<Button>("BtnSet")->OnClick({});  // Drip, behind the one he has
        Settle();
    };
    press();
    EXPECT_FALSE(IsOpen<framework::DialogPromptUI>());
    Have(Thing(Msg::EObject_PetExp, 1));
    press();
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    ASSERT_TRUE(Pet(2));
    EXPECT_EQ(Pet(2)->level(), 1);
    EXPECT_EQ(player().PlayerInfo->petexp(), 0);
    EXPECT_TRUE(IsOpen<PetStarUpRetUI>());
    engine.RunFor(2);
    Look("pet-new");
    Click("BtnConfirm");
    EXPECT_TRUE(IsOpen<PetCultureUI>());
    ExpectTheSameAfterALogin();
}

TEST_F(PetTest, ItGrowsToItsHeightAndGivesAllBack) {
    HavePlenty();
    const auto purse = [this] {
        auto& info = *player().PlayerInfo;
        return std::tuple(info.money(), info.petexp(), info.petstone());
    };
    // The pets go on the server's side and on the player's, so that both begin with none.
    there().data.clear_pets();
    ReleaseAll();
    // Taken before the egg is paid for, so the comparison at the end covers the hatching as well
    // as each level and talent.
    const auto before = purse();
    HatchFromItsEgg();
    const auto pet = Pet(2);
    GrowUp(*pet);
    EXPECT_EQ(pet->star(), 3);
    EXPECT_EQ(pet->level(), 60);
    LearnAFirstTalent(*pet);
    EXPECT_EQ(pet->skilllevel(), 10 + 1 + 2);  // one is full, and opened the next
    Settle();
    Look("pet-talents");
    ExpectTheSameAfterALogin();

    Raise(2);
    Click("ResetPetBtn");
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    EXPECT_FALSE(Pet(2));
    EXPECT_FALSE(IsOpen<PetCultureUI>());
    EXPECT_EQ(purse(), before);
    ExpectTheSameAfterALogin();
}

TEST_F(PetTest, ItsPageShowsWhatItCanDoNow) {
    player::Change(player().PlayerInfo).set_money(0);
    Raise(1);
    Look("pet-poor");
    Click("PanelGrowth/Step/BtnCompose");
    EXPECT_EQ(Pet(1)->level(), 22);
    Forms().OnEscapeClicked();
    Settle();
    Show<PetCultureUI>()->SetData(Pet(1), PetCultureUI::Info);
    Settle();
    Look("pet-height");
    Click("Tab2");
    Look("pet-height-talents");
    EXPECT_FALSE(Sees("ResetPetBtn"));
    // A copy, so the talents set here don't touch the pet he owns.
    auto grown = *Pet(1);
    grown.set_skilllevel(40);
    std::vector<std::string> halo;
    for (auto& gain : HaloOf(grown)) halo.push_back(gain.amount);
    EXPECT_THAT(halo, ElementsAre("+800", "+105", "+26", "+3%"));  // defence is in points, too
}

// What its talents give reaches the heroes at once, and goes with it.
TEST_F(PetTest, HeroesFeelTheHaloAtOnce) {
    HavePlenty();
    player().SetCurrentFormationIndex(1);
    const auto health = [this] { return player().GetHeroByID(1)->GetMaxHP(true); };
    // Already includes what the pet's earlier talents give.
    const float before = health();
    Raise(1);
    Click("Tab2");
    Click("PanelHalo/Step/BtnCompose");
    const float taught = health();
    EXPECT_GT(taught, before);
    Click("ResetPetBtn");
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    // Below the first value, not just below the taught one: with the pet go its earlier talents
    // too, not only the new one.
    EXPECT_LT(health(), before);
}

// By the back key, or by a fight that begins.
TEST_F(PetTest, WhatAClosedPageHasAskedForArrivesButOpensNothing) {
    HavePlenty();
    for (bool byFight : {false, true}) {
        const auto close = [&] {
            byFight ? Forms().CloseAllPopUpClearReverseUIStack() : Forms().OnEscapeClicked();
            // Time for the answer to arrive while its page is closed. Only then is it checked that
            // nothing has opened; what is left is cleared away for the next step.
            engine.RunFor(2);
            EXPECT_FALSE(IsOpen<PetStarUpRetUI>() || IsOpen<PetCultureUI>());
            Forms().CloseAllPopUpClearReverseUIStack();
            Settle();
        };
        // The same pet is set back on both sides, first in the server's data and then in the
        // player's. From star 0 and level 20 the next press brings a star, which would open the
        // page that must stay away.
        auto& pet = *there().data.mutable_pets()->rbegin();
        pet.set_star(0);
        pet.set_level(20);
        player::Change(Pet(1)) = pet;
        Raise(1);
        // Closed right after the press, with no Settle between, so that the answer finds the page
        // gone.
        Finger().Click("PanelGrowth/Step/BtnCompose");
        close();
        EXPECT_EQ(Pet(1)->star(), 1);
        Raise(1);
        Click("ResetPetBtn");
        Finger().Click("DialogPromptUI/ObjectBg/BtnConfirm");
        close();
        EXPECT_FALSE(Pet(1));
        Show<PetMainUI>()->SetData(PetMainUI::Main, 0);
        Settle();
        // The pet was just released, so its egg is in the list again. Hatching it tests the third
        // question, and gives the second round a pet to begin with.
        Click("PetMainUI/ObjectBg/GridPets/Content/ItemPetUI/BtnSet");
        Finger().Click("DialogPromptUI/ObjectBg/BtnConfirm");
        close();
        EXPECT_TRUE(Pet(1));
    }
    ExpectTheSameAfterALogin();
}

TEST_F(PetTest, ABrokenWelcomeBeginsFromItsPlaces) {
    const auto placeAfter = [this](double seconds) {
        Show<PetStarUpRetUI>()->SetData(Pet(1));
        engine.RunFor(seconds);
        const auto place = Forms().Get<PetStarUpRetUI>()->Need<Node>("SkillBG")->LocalPosition();
        Forms().CloseAllPopUpClearReverseUIStack();
        Settle();
        return place;
    };
    // Three seconds let the welcome finish, and one second breaks it off on the way. If the next
    // opening began where the broken one stopped, it would end somewhere else, so the last place
    // must equal the first exactly.
    const auto place = placeAfter(3);
    EXPECT_LT(placeAfter(1).x, place.x);
    EXPECT_EQ(placeAfter(3), place);
}

TEST_F(PetTest, ItsIconMarksAnEmptyPlaceAndWhatCanGrow) {
    HavePlenty();
    auto node = Assets::Create("UIForm/ItemPet", &engine.Root());
    auto icon = node->Need<ItemPet>("");
    // A pet with nothing set counts as an empty place, just as a null pointer does.
    const Msg::PetInfo none;
    auto dot = [&](const Msg::PetInfo* pet, bool isFormationUI) {
        icon->SetData(pet);
        icon->ShowDot(pet, isFormationUI);
        return node->Need<Node>("Rp")->IsActive();
    };
    EXPECT_TRUE(dot(nullptr, false));
    EXPECT_TRUE(dot(&none, true));
    EXPECT_FALSE(node->Need<Node>("ImgIcon")->IsActive());
    // The same pet with the same purse: what can grow is marked in the formation and not
    // elsewhere.
    EXPECT_TRUE(dot(&*Pet(1), true));
    EXPECT_FALSE(dot(&*Pet(1), false));
    EXPECT_TRUE(node->Need<Node>("ImgIcon")->IsActive());
}

TEST_F(PetTest, PacksForPetsAreBoughtOrFree) {
    auto pack =
        Assets::Create("UIForm/ItemPetGiftBag", Forms().trans_PopUp)->Need<ItemPetGiftBag>("");
    auto& packs = config::GameConfigManager::instance().PetProductID;
    Look("pet-pack", [&] { pack->SetData(false, packs.back()); });
    // No product has this id, so the pack shown just before must vanish as a whole.
    pack->SetData(false, "a product that was renamed");
    Settle();
    EXPECT_FALSE(Sees("ItemPetGiftBag/Whole"));
    const int food = player().PlayerInfo->petexp();
    pack->SetData(true, "");
    Settle();
    Look("pet-pack-free");
    Click("ItemPetGiftBag/Whole/ReceiveButton");
    EXPECT_EQ(player().PlayerInfo->petexp(), food + 100);
    EXPECT_TRUE(Sees("ItemPetGiftBag/Whole/Received"));
    ExpectTheSameAfterALogin();
}

TEST_F(PetTest, EachLevelImprovesWhatAPetDoes) {
    for (int pet = 1; pet <= 4; ++pet) {
        // The first skill of each pet: records 101, 201, 301 and 401.
        const auto skill = config::CfgMgr::NeedRecordById<Config::pet_skill>(pet * 100 + 1);
        const auto told = [&](int level) {
            return config::MessageExtend::GetPetSkillDesc(*skill, level, Color());
        };
        // The texts differ only if the description takes the level into account.
        EXPECT_NE(told(1), told(2));
    }
}

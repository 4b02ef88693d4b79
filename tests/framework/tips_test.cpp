/*
 * Asks questions and shows tips through TipsMgr and the forms, clicks buttons by name and compares
 * what comes back. Ask gives each prompt a callback that appends to one string, which so records
 * the questions answered, how and in what order. Heights reads the positions of the tips from the
 * canvas. Clicks and waits alternate on purpose: several tests are about what happens when a step
 * comes before the last form has settled.
 */
#include <gmock/gmock.h>

#include "engine/audio/Audio.h"
#include "engine/core/Assets.h"
#include "framework/Confirmed.h"
#include "framework/ObjectIcon.h"
#include "framework/ReconfirmUI.h"
#include "framework/TipsMgr.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace framework;
using testing::ElementsAre;

namespace {

struct ItemCommonObject : Component {};  // the real one lives above this floor
COMPONENT(ItemCommonObject) {}

struct TipsTest : FormTest {
    // Writes "first+" or "first-" for each answer.
    Ref<DialogPromptUI> Ask(const std::string& question) {
        return TipsMgr::ShowDialogPrompt("Title", question, false, Answer(question));
    }
    Callback<bool> Answer(const std::string& question) {
        // Captures the question by value, since the answer comes long after this function has
        // returned.
        return {&engine.Root(),
                [this, question](bool yes) { answers += question + (yes ? "+" : "-"); }};
    }
    // Follows the order of the canvas's children, where a newer tip comes after an older one.
    std::vector<float> Heights() {
        std::vector<float> heights;
        for (auto& node : Forms().trans_Cavans->Children())
            if (node->Name().starts_with("Tip")) heights.push_back(node->LocalPosition().y);
        return heights;
    }
    std::string answers;
};

// Keeps a reference to `done`, so the caller's string must outlive the routine. Each test case
// therefore also checks that the routine has ended.
Routine Delete(std::string& done) {
    if (!co_await Confirmed("Delete?")) {
        done += "-";
        co_return;
    }
    done += "+";
}

}  // namespace

TEST_F(TipsTest, ADeedWaitsForAYesAndAnyOtherEndIsANo) {
    struct Case {
        std::function<void()> end;
        const char* done;
    };
    const Case cases[] = {
        {[this] { Click("BtnConfirm"); }, "+"},
        {[this] { Click("BtnCancel"); }, "-"},
        {[this] { Click("BtnClose"); }, "-"},
        {[this] { Forms().CloseAllPopUpClearReverseUIStack(); }, "-"},
        {[this] { Forms().CloseUIForms("DialogPromptUI"); }, "-"},
        {[this] {
             // A second question covers the first. Cancelling it brings the first one back, and
             // only the yes to that one counts here; the no to "another" goes into `answers`.
             Ask("another");
             Settle();
             Click("BtnCancel");
             Settle();
             Click("BtnConfirm");
         },
         "+"},
    };
    for (auto& one : cases) {
        std::string done;
        const auto deed = Routines::Start(&engine.Root(), Delete(done));
        Settle();
        EXPECT_EQ(done, "");
        one.end();
        Settle();
        // The difference of the pointers is the index of the case, which tells the failing one.
        EXPECT_EQ(done, one.done) << &one - cases;
        EXPECT_FALSE(deed.IsRunning());
    }
}

TEST_F(TipsTest, AQuestionComesBackOnceTheNewerOneIsAnswered) {
    auto first = Ask("first");
    // Both questions use the same form, so the label and the duty to choose must be kept with the
    // first question and return with it.
    first->TextBtnCancel->SetText("Never");
    first->SetHasToChoose();
    Ask("second");
    Settle();
    Click("BtnConfirm");
    EXPECT_EQ(answers, "second+");
    EXPECT_EQ(Forms().Get<DialogPromptUI>()->Content->GetText(), "first");
    EXPECT_EQ(Forms().Get<DialogPromptUI>()->TextBtnCancel->GetText(), "Never");
    // Escape must not count as a no, as this question has to be answered by a button. Only the
    // click on BtnCancel adds "first-".
    Forms().OnEscapeClicked();
    Settle();
    Click("BtnCancel");
    EXPECT_EQ(answers, "second+first-");
    EXPECT_FALSE(IsOpen<DialogPromptUI>());
}

TEST_F(TipsTest, AQuestionThatIsAskedAgainIsAnsweredOnce) {
    Ask("first");
    Ask("second");
    // Asking again brings the waiting question to the top instead of adding a third. So the first
    // click answers "first", the second answers "second", and nothing is left open.
    Ask("first");
    Settle();
    Click("BtnConfirm");
    Click("BtnCancel");
    EXPECT_EQ(answers, "first+second-");
    EXPECT_FALSE(IsOpen<DialogPromptUI>());
}

TEST_F(TipsTest, AQuestionThatWasClosedWithItsScreenStaysAway) {
    Ask("first");
    Settle();
    // Has to drop the question for good: if it were only put aside, it would come back once
    // "second" is answered.
    Forms().CloseAllPopUpClearReverseUIStack();
    Settle();
    Ask("second");
    Settle();
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<DialogPromptUI>());
}

TEST_F(TipsTest, TheNextQuestionMayBeAskedFromTheAnswerToTheOneBefore) {
    // Replaces the callback that Ask has set, so the answer to "first" isn't written down. It
    // opens the second question while the first form is just being closed.
    Ask("first")->CallBack = {&engine.Root(), [this](bool) { Ask("second"); }};
    Settle();
    Click("BtnCancel");
    ASSERT_TRUE(IsOpen<DialogPromptUI>());
    EXPECT_EQ(Forms().Get<DialogPromptUI>()->Content->GetText(), "second");
    Click("BtnClose");
    EXPECT_EQ(answers, "second-");
}

TEST_F(TipsTest, TheNextQuestionIsShownThoughTheOneBeforeWasStillOpening) {
    Ask("first")->CallBack = {&engine.Root(), [this](bool) { Ask("second"); }};
    // There is no Settle before this, so the no arrives while the form is still opening.
    Forms().OnEscapeClicked();
    Settle();
    Click("BtnConfirm");
    EXPECT_EQ(answers, "second+");
}

TEST_F(TipsTest, AFailureIsToldInTheWordsOfItsCode) {
    struct Case {
        int code;
        const char *dialog, *tip;
    };
    // A code with a text of its own shows the same words in both places. An unknown one, 99999,
    // shows "Error 99999" in the dialog and the bare number in the tip.
    for (auto& [code, dialog, tip] :
         std::vector<Case>{{Msg::ERR_PlayerNameExsit, "Somebody else has this name.",
                            "Somebody else has this name."},
                           {99999, "Error 99999", "99999"}}) {
        auto err = static_cast<Msg::TErrorCode>(code);
        TipsMgr::ShowErrDialog(err);
        auto prompt = Forms().Get<DialogPromptUI>();
        EXPECT_EQ(prompt->Content->GetText(), dialog);
        EXPECT_FALSE(prompt->Host().Find("BtnCancel")->IsActive());
        TipsMgr::ShowErrTips(err);
        auto& canvas = *Forms().trans_Cavans;
        // The newest tip is the last child of the canvas.
        EXPECT_EQ(canvas.Child(canvas.ChildCount() - 1)->Find("Text")->Get<Text>()->GetText(), tip);
    }
    // An error hides BtnCancel on the form that questions share, so the next question has to bring
    // it back.
    Ask("with both buttons again");
    EXPECT_TRUE(Forms().Get<DialogPromptUI>()->Host().Find("BtnCancel")->IsActive());
}

TEST_F(TipsTest, APromptForgetsHowTheLastOneWasAnswered) {
    Ask("stay?");
    auto prompt = Forms().Get<DialogPromptUI>();
    prompt->TextBtnCancel->SetText("Leave");
    prompt->SetHasToChoose();
    // Changes nothing while the player has to choose. The next Ask lifts that rule and resets the
    // label, so the same call then counts as a no.
    prompt->OnCloseAsked();
    EXPECT_TRUE(IsOpen<DialogPromptUI>());
    Ask("something else");
    EXPECT_EQ(prompt->TextBtnCancel->GetText(), "Cancel");
    prompt->OnCloseAsked();
    Settle();
    EXPECT_EQ(answers, "something else-");
}

TEST_F(TipsTest, GotThingsRiseInAPileAndVanishTogether) {
    Msg::LootObjectList list;
    for (int num : {1, 25000}) {
        auto& object = *list.add_objlist();
        object.set_objtype(Msg::EObject_Money);
        object.set_num(num);
    }
    TipsMgr::ShowObjectTips(list.objlist());
    EXPECT_TRUE(Audio::IsPlaying("获得物品"));
    const float height = 176;
    EXPECT_THAT(Heights(), ElementsAre(200, 200 + height));
    // Both tips have risen by 500, from 200 to 700, and kept their distance of 176. At 3.1 seconds
    // both are gone.
    engine.RunFor(2.6);
    EXPECT_THAT(Heights(), ElementsAre(700, 700 + height));
    engine.RunFor(0.5);
    EXPECT_THAT(Heights(), ElementsAre());
}

TEST_F(TipsTest, WhatComesRightAfterATipBeginsBelowIt) {
    TipsMgr::ShowTips("One");
    engine.RunFor(0.2);
    TipsMgr::ShowTips("Two");
    // Three calls leave two tips, because the repeated words add none.
    TipsMgr::ShowTips("Two");
    engine.Frame(0.01);
    ASSERT_EQ(Heights().size(), 2u) << "the same words don't pile up";
    // The older tip is first in the list and must have been pushed at least 96 above the newer
    // one.
    EXPECT_GE(Heights()[0] - Heights()[1], 96);
    engine.RunFor(1.6);
    TipsMgr::ShowTips("Three");
    EXPECT_EQ(Heights().back(), 200) << "the others are well above and fade";
}

TEST_F(TipsTest, AQuestionAboutAPriceTellsWhichPricesWereSeenAndAnswersOnce) {
    std::string answer;
    // The first round confirms with the second price shown and gives "yes2 ", the second closes
    // without it and gives "no1 ".
    for (bool isSecondShown : {true, false}) {
        auto ask = Show<ReconfirmUI>();
        ask->ObjMaterial1->SetActive(isSecondShown);
        ask->CallBack = {&engine.Root(), [&](bool confirmed, bool second) {
                             answer +=
                                 std::string(confirmed ? "yes" : "no") + (second ? "2 " : "1 ");
                         }};
        auto button = ask->Need<Button>(isSecondShown ? "BtnConfirm" : "BtnClose");
        button->Click();
        // Comes before the form has had time to close, and must not answer a second time.
        button->Click();
        Settle();
    }
    EXPECT_EQ(answer, "yes2 no1 ");
}

TEST_F(TipsTest, LooksRight) {
    // Look calls this once for each language, so the texts are fetched anew each time.
    Look("price", [this] {
        auto ask = Forms().Show<ReconfirmUI>();
        ask->Title->SetText(GetString("UI_Notice"));
        ask->Content->SetText(GetString("UI_QuitGamePrompt"));
        ask->MaterialNumTex->SetText("12.4K");
        ask->MaterialNumTex1->SetText("200");
    });
    // Otherwise the price question would still be open in the pictures that follow.
    Forms().CloseUIForms("ReconfirmUI");
    Settle();
    Look("exit", [this] { Forms().ShowDialogPromptExit(); });
    Look("error", [] { TipsMgr::ShowErrDialog(Msg::ERR_IAPChannelError); });
    Look("tip", [this] {
        // Gives the tip of the language before time to vanish, so that each picture has one tip.
        engine.RunFor(3);
        TipsMgr::ShowTips(GetString("UI_QuitGamePrompt"));
    });
}

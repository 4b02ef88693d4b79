/*
 * Logs in and drives the game by the text commands of DoStep, with a second of frames after most
 * steps for forms to open or close. It checks that a covered button is refused with the name of
 * the form above it.
 */
#include "boot/Tappable.h"
#include "boot/VisitSteps.h"
#include "tests/boot/support/LoginTest.h"

using boot::DoStep;
using boot::Tappable;
using testing::HasSubstr;
using testing::ThrowsMessage;

struct VisitTest : LoginTest {};

TEST_F(VisitTest, ItsFingerReachesOnlyWhatAPlayerCouldTap) {
    LogIn();
    Run(3);
    EXPECT_THAT(Tappable::Names(), HasSubstr("MainUIForm_New/btnPackage"));
    DoStep("enter MailUI");
    Run(1);
    EXPECT_THAT([] { DoStep("click MainUIForm_New/btnPackage"); },
                ThrowsMessage<engine::Error>(HasSubstr("MailUI")));
    // A failed step throws, logs one line and leaves the open form as it was.
    EXPECT_THAT([] { DoStep("enter NoSuchUI"); }, testing::Throws<engine::Error>());
    EXPECT_THAT(log.Take(), testing::ElementsAre("no template UIForm/NoSuchUI"));
    EXPECT_TRUE(IsOpen("MailUI"));
    DoStep("click BtnClose");  // others below have one, too
    Run(1);
    EXPECT_FALSE(IsOpen("MailUI"));
    EXPECT_THAT([] { DoStep("go MailUI"); }, testing::Throws<engine::Error>()) << "no building";
    DoStep("enter MailUI");
    Run(1);
    DoStep("shut MailUI");
    Run(1);
    EXPECT_FALSE(IsOpen("MailUI"));
    DoStep("lose");
    WaitUntil("the question", [&] { return OpenDialog() != nullptr; });
}

#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct LessonsTest : ServerTest {
    // As this client would.
    void Learn(int step) {
        Msg::SyncGuideStep notice;
        notice.set_guidestep(static_cast<Msg::TGuideStep>(step));
        MainClient::instance().WriteMsg(notice);
    }
    void Know(Msg::TGameFunction function) {
        Msg::SyncUnlockedFunctionKnown notice;
        notice.set_function(function);
        MainClient::instance().WriteMsg(notice);
    }
    Msg::TGuideStep Named() { return LogIn("my phone").playerinfo().guidestep(); }
};

}  // namespace

TEST_F(LessonsTest, OnlyLessonsAreRemembered) {
    LogIn("my phone");
    for (int step : {0, 31, 32, 1000, -1, 7}) Learn(step);
    LogIn("my phone");  // by then the server has heard of them
    std::map<int, bool> known;
    for (auto& lesson : There().data.guidestatus()) known[lesson.key()] = lesson.value();
    EXPECT_EQ(known.size(), 25u);
    EXPECT_TRUE(known[7]);
    EXPECT_FALSE(known[8]);
}

TEST_F(LessonsTest, ALoginNamesWhatFitsNowUntilItIsLearned) {
    EXPECT_EQ(Named(), Msg::EGuideStep_NULL) << "the first stages have enough to teach";
    There().info.mutable_copy()->set_copyid(108);
    EXPECT_EQ(Named(), Msg::EGuideStep_CopyExtraAward2) << "milestones wait";
    Learn(Msg::EGuideStep_CopyExtraAward2);
    EXPECT_EQ(Named(), Msg::EGuideStep_NULL);
    for (auto function : {Msg::EGameFunction_Shop, Msg::EGameFunction_EquipCompose})
        There().data.add_unlockedfunctionlist(function);
    EXPECT_EQ(Named(), Msg::EGuideStep_Shop);
    Know(Msg::EGameFunction_Shop);
    EXPECT_EQ(Named(), Msg::EGuideStep_NULL) << "he has been there, and has nothing to forge";
    There().info.set_money(1000);
    proto::EntryFor(There().data.mutable_equipbaglist(), 1)->set_value(3);
    EXPECT_EQ(Named(), Msg::EGuideStep_EquipCompose);
    There().data.clear_guidestatus();
    EXPECT_EQ(Named(), Msg::EGuideStep_NULL) << "a save from before there were lessons";
}

TEST_F(LessonsTest, WhoLeavesStarsAtHomeHearsOfItBeforeABossWhoIsTooStrong) {
    constexpr int KGuest = 6;
    Begin("team");
    LogIn("my phone");
    auto& guest = *There().heroes.add_herolist();
    guest.set_id(KGuest);
    guest.set_staticid(5050011);
    EXPECT_EQ(Named(), Msg::EGuideStep_NULL) << "he gets on without";
    There().info.mutable_copy()->set_copyid(410);
    There().info.set_logintimestamp(0);
    EXPECT_EQ(Named(), Msg::EGuideStep_ChangeFormationLocal);
    EXPECT_EQ(Named(), Msg::EGuideStep_NULL) << "once a day";
    There().info.set_logintimestamp(0);
    auto& team = *proto::EntryFor(There().data.mutable_formationmap(), 1)->mutable_value();
    team.mutable_formation(1)->set_key(KGuest);
    EXPECT_EQ(Named(), Msg::EGuideStep_NULL) << "he fights now";
}

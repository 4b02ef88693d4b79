// What the player calls himself and how he looks, as the server judges it.
#include "proto/Player.pb.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct NamesTest : ServerTest {
    NamesTest() { LogIn("my phone"); }

    Msg::ChangePlayerInfoA Save(const std::string& name, int32_t portrait = 0) {
        Msg::ChangePlayerInfoR wish;
        wish.set_newname(name);
        wish.set_portrait(portrait);
        return Ask<Msg::ChangePlayerInfoA>(wish);
    }
};

constexpr int32_t KRusk = 3030021;

}  // namespace

TEST_F(NamesTest, APortraitWithTheNameThatHeHasIsNoRename) {
    There().info.set_vrmb(0);
    for (auto name : {"", "Player100001", "玩家100001"}) {
        const auto answer = Save(name, KRusk);
        EXPECT_EQ(answer.err(), Msg::ERR_OK) << name;
        EXPECT_EQ(answer.newname(), "") << name;
        EXPECT_EQ(answer.portrait(), KRusk);
    }
    EXPECT_FALSE(There().info.ischangename()) << "the free one is still to come";

    EXPECT_EQ(Save("Old Brine").newname(), "Old Brine");
    EXPECT_TRUE(There().info.ischangename());
    const auto answer = Save("Old Brine", 101);
    EXPECT_EQ(answer.err(), Msg::ERR_OK) << "no diamonds are needed";
    EXPECT_EQ(answer.portrait(), 101);
    EXPECT_EQ(Save("Old Brine").portrait(), 101) << "the one in force";
}

TEST_F(NamesTest, SomeNamesAreRefused) {
    LogIn("another phone");
    Save("Willa");
    LogIn("my phone");
    There().info.set_ischangename(true);
    There().info.set_vrmb(0);
    const std::pair<const char*, Msg::TErrorCode> cases[] = {
        {"   ", Msg::ERR_PlayerNameEmpty},
        {"Fifteen letters", Msg::ERR_PlayerNameMaxLength},
        {"Willa", Msg::ERR_PlayerNameExsit},
        {"Old Brine", Msg::ERR_VRmbNotEnough},
    };
    for (auto& [name, refusal] : cases) {
        EXPECT_EQ(Save(name, KRusk).err(), refusal) << name;
        EXPECT_NE(There().info.portrait(), KRusk) << name << ": all or nothing";
    }
}

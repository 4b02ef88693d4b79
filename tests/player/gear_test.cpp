// What a hero puts on when he may choose from the whole bag.
#include "config/tables/equip.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

struct GearTest : PlayerFixture {
    GearTest() { UseTheGamesTables(); }
};

}  // namespace

// Ids go by fours: weapon, helmet, armour and ring of one suit, then those of the next better one.
TEST_F(GearTest, ThePiecesThatMakeHimStrongestTogetherGoOn) {
    struct Case {
        const char* what;
        std::vector<int32_t> worn, bag, putOn;
    };
    // Counted by fours, 9 to 12 are the third suit, 13 is the weapon of the fourth and 21 that of
    // the sixth.
    const Case cases[] = {
        {"one better piece would break his suit", {9, 10, 11, 12}, {13}, {}},
        {"the whole next suit is better", {9, 10, 11, 12}, {13, 14, 15, 16}, {13, 14, 15, 16}},
        {"so is one piece that is much better", {9, 10, 11, 12}, {13, 21}, {21}},
        {"a suit comes before a single better piece", {}, {9, 10, 11, 12, 13}, {9, 10, 11, 12}},
        {"an empty place takes anything", {9, 10, 11}, {1, 4}, {4}},
        {"nothing goes on for something lower", {13, 10, 11, 12}, {9, 5}, {}},
    };
    int64_t id = 0;
    for (auto& [what, worn, bag, putOn] : cases) {
        SCOPED_TRACE(what);
        auto hero = AddHero(++id, 5060011, 100);
        // Puts a piece on at the place its row names and returns the one it replaces, if any, to
        // the bag.
        const auto wear = [&](int32_t piece) {
            auto equip = config::CfgMgr::GetRecordById<Config::equip>(piece);
            auto before = hero->Wear(equip->location_type(), equip);
            if (before) player.bag->AddEquipBag(before->id(), 1);
        };
        for (int32_t piece : worn) wear(piece);
        // Pieces replaced in earlier cases may still lie in the bag, so it is emptied before this
        // case's own go in.
        player.bag->EquipBagList.Clear();
        for (int32_t piece : bag) player.bag->AddEquipBag(piece, 1);
        // The hint must agree with BestGear: true just when there is something to put on.
        EXPECT_EQ(hero->checkBetterEquip(), !putOn.empty());
        std::vector<int32_t> chosen;
        for (auto& [location, equip] : hero->BestGear()) chosen.push_back(equip->id());
        EXPECT_EQ(chosen, putOn);
        const float before = hero->GetFighting();
        // Each chosen piece leaves the bag and the one it replaces goes in, so the last check also
        // shows that the old pieces don't count as better.
        for (int32_t piece : chosen) {
            wear(piece);
            player.bag->SubEquipBag(piece, 1);
        }
        // Equal is allowed, because some cases put nothing on.
        EXPECT_GE(hero->GetFighting(), before);
        EXPECT_FALSE(hero->checkBetterEquip()) << "once is enough";
    }
}

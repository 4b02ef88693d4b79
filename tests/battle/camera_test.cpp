/*
 * Stages fights of many kinds and checks what the camera shows of them, by projecting figures and
 * the corners of all that is drawn into the picture. Begin starts a fight for an occasion, Team
 * makes up random line-ups for it, and Drawn and Seen measure the result in units of the
 * interface. The fight, the screen's size and the camera rig are shared by the whole fixture:
 * tests that start several fights clear the old one first, and TearDown puts the screen back. Most
 * tests let time run in steps of 0.02 seconds between a change and its check.
 */
#include "engine/draw/Camera.h"

#include "battle/pets/Pet.h"
#include "battle/testbench/Occasions.h"
#include "battle/testbench/Teams.h"
#include "battle/units/HeroInit.h"
#include "engine/core/Assets.h"
#include "engine/draw/Screen.h"
#include "framework/UINotificationCenter.h"
#include "proto/Records.pb.h"
#include "tests/battle/support/FightFixture.h"

using namespace engine;

namespace {

constexpr const char* KHeroes[] = {"rusk-3",  "old-brine-5", "hildy-5",   "velvet-5",
                                   "amara-5", "grim-3",      "leo-ray-5", "bristle-3",
                                   "sunna-5", "nocta-5",     "willa-3",   "count-morrow-5"};
constexpr const char* KMonsters[] = {"capling",    "twiglet",    "dew-slime",  "dusk-bat",
                                     "bone-guard", "snarlstump", "bone-queen", "rubble-golem"};

struct CameraTest : FightFixture {
    void SetUp() override {
        Stage("rusk-3 | capling");  // for the ground
        fight().Clear();
        // The fight is made the shared instance before the rig is created, and TearDown destroys
        // the rig before it takes the fight away, so the rig is never there without one.
        battle::FightManager::SetInstance(&fight());
        rig = Assets::Create("Camera/CameraController", &engine.Root());
        camera = rig->Below<Camera>();
    }
    void TearDown() override {
        rig->Destroy();
        battle::FightManager::SetInstance(nullptr);
        // The size belongs to the whole program, so the next test would otherwise start with this
        // one's.
        Screen::SetSize({1080, 1920});
    }
    void Begin(std::string_view occasion, const std::string& teams) {
        battle::Begin(fight(), battle::OccasionNamed(occasion), battle::ParseTeams(teams));
    }

    // Up to six on each side, anywhere on the grid.
    std::string Team(bool areHeroes) {
        std::string team;
        for (int location = 1; location <= 9; ++location) {
            // A place is taken in six of nine cases. The ninth is taken anyway if the team is
            // still empty, so there is always somebody.
            if (dice.Below(9) >= 6 && !(team.empty() && location == 9)) continue;
            // The first monster is the boss and the others are elite, as in "dusk-bat boss @2,
            // capling elite @5".
            const bool isBoss = !areHeroes && team.empty();
            if (!team.empty()) team += ", ";
            team += areHeroes ? KHeroes[dice.Below(std::size(KHeroes))]
                              : KMonsters[dice.Below(std::size(KMonsters))];
            team += (isBoss ? " boss @" : areHeroes ? " @" : " elite @") + std::to_string(location);
        }
        return team;
    }

    // All that the camera draws, in units of the interface from the lower left.
    Rect Drawn() {
        // The smaller share decides the scale, so one side keeps its 1080 or 1920 and the other
        // gets longer: a screen of 1536 by 2048 becomes 1440 by 1920, one of 1080 by 2400 stays as
        // it is.
        const Vec2 share = Screen::Size() / Vec2(1080, 1920);
        const Vec2 size = Screen::Size() / std::min(share.x, share.y);
        Vec2 low(1e9f), high(-1e9f);
        for (auto& corner : camera->Paint().corners) {
            // Dividing by w gives places from -1 to 1, which become 0 to 1 and then units of the
            // interface.
            const Vec2 place = (Vec2(corner.place) / corner.place.w + 1.f) / 2.f * size;
            low = glm::min(low, place);
            high = glm::max(high, place);
        }
        return {low.x, low.y, high.x - low.x, high.y - low.y};
    }
    // Of a side's middle.
    Vec2 Seen(const battle::Side& side) {
        Vec3 middle(0);
        for (auto hero : side.Units())
            middle += hero->body.Position() / static_cast<float>(side.Units().size());
        return Vec2(fight().cc->ToScreen(middle));
    }

    Dice dice{5};
    Ref<Node> rig;
    Ref<Camera> camera;
};

}  // namespace

TEST_F(CameraTest, EverybodyIsInTheFreePartOfThePicture) {
    // LINEUPS asks for more line-ups than the usual ten. The dice start from a fixed seed, and a
    // failure prints the teams, so a bad line-up can be staged again.
    const int lineUps = getenv("LINEUPS") ? atoi(getenv("LINEUPS")) : 10;
    constexpr float KBars = 40, KWings = 20;  // which flap
    for (Vec2 size : {Vec2(1080, 1920), Vec2(1080, 2400), Vec2(1536, 2048)}) {
        Screen::SetSize(size);
        // The same scaling as in Drawn, worked out separately: a screen wider than 9 to 16 keeps a
        // height of 1920, a narrower one a width of 1080.
        const float width = size.x / size.y > 9 / 16.f ? size.x / size.y * 1920 : 1080;
        const float height = size.x / size.y > 9 / 16.f ? 1920 : size.y;
        for (auto& occasion : battle::Occasions()) {
            if (occasion.isWave) continue;
            for (int i = 0; i < lineUps; ++i) {
                // Every second line-up has heroes on the right as well, the others monsters.
                const auto teams = Team(true) + " | " + Team(i % 2);
                fight().Clear();
                Begin(occasion.name, teams);
                const Rect drawn = Drawn();
                // On a screen of 1080 by 1920 all has to lie between 20 and 1060 across and
                // between 520 and 1420 upwards, with the 20 for wings already allowed.
                ASSERT_GE(drawn.x, 40 - KWings) << occasion.name << ": " << teams;
                ASSERT_LE(drawn.Right(), width - 40 + KWings) << occasion.name << ": " << teams;
                ASSERT_GE(drawn.y, 540 - KWings) << occasion.name << ": " << teams;
                ASSERT_LE(drawn.Top(), height - 480 - KBars + KWings)
                    << occasion.name << ": " << teams;
            }
        }
    }
}

TEST_F(CameraTest, TheSquadStandsAtTheLowerLeftInEveryFight) {
    for (auto& occasion : battle::Occasions()) {
        fight().Clear();
        Begin(occasion.name, "rusk-3 @5 | capling @5");
        const Vec2 squad = Seen(fight().left), foes = Seen(fight().right);
        EXPECT_LT(squad.x, foes.x - 100) << occasion.name;
        EXPECT_LT(squad.y, foes.y - 50) << occasion.name;
    }
}

TEST_F(CameraTest, GoesAlongInWavesAndStandsInAFight) {
    Begin("wave", "rusk-3 lv 30, pell-3 lv 30 | capling boss lv 90");
    const auto root = rig->Find("cameraRoot");
    for (auto side : {&fight().left, &fight().right})
        for (auto hero : side->Units()) hero->walking.Warp({6, 0, 2}, 0);
    engine.RunFor(3, 0.02);
    // Everybody was moved by the same jump, so the root can only be this near if it has gone after
    // them.
    EXPECT_LT(glm::distance(root->Position(), Right(1).body.Position()), 2);

    fight().cc->SetView(battle::CameraMode::FollowBehind);
    engine.Frame(0.02);
    // From behind, one frame is enough, and the root is exactly where the hero is shown, not where
    // the last step put him.
    EXPECT_EQ(root->Position(), fight().left.refHero()->body.ShownPosition());

    fight().Clear();
    Begin("arena", "rusk-3 lv 30, pell-3 lv 30 | capling boss lv 90");
    const Vec3 place = camera->Host().Position();
    engine.RunFor(3, 0.02);
    // Without this the camera might stand still just because the fight hadn't begun.
    EXPECT_TRUE(fight().battleStarted());
    EXPECT_EQ(camera->Host().Position(), place);
}

TEST_F(CameraTest, SeesWhoPartsBeforeAFightBegins) {
    Begin("arena", "rusk-3 | capling");
    // Puts the fight back into the phase before the first blow, and the Frame after it lets the
    // camera take that in before somebody moves off.
    fight().Assume({Msg::EBattleType_PVP, player::FightPhase::Going});
    fight().cc->Frame();
    Right(1).walking.Warp({12, 0, 0}, 0);
    engine.RunFor(0.1, 0.02);
    EXPECT_LE(Drawn().Right(), 1080);

    // A second later a jump that is even wider must leave the camera exactly where it is.
    engine.RunFor(1, 0.02);
    const Vec3 place = camera->Host().Position();
    Right(1).walking.Warp({20, 0, 0}, 0);
    engine.RunFor(0.1, 0.02);
    EXPECT_EQ(camera->Host().Position(), place);
}

TEST_F(CameraTest, SeesTheWholeDragonSpreadItsWings) {
    // So much health that nobody falls while the wings are watched.
    fight().healthForTest = 1e6f;
    Begin("dragon", "rusk-3 @1, pell-3 @8 | cinderwing boss lv 100 @5");
    engine.RunFor(2, 0.02);
    for (int i = 0; i < 40; ++i) {
        // Recoils every 0.4 seconds, four times in all, so that the check every 0.04 seconds meets
        // many poses of that movement too.
        if (i % 10 == 0) Right(5).body.Recoil();
        engine.RunFor(0.04, 0.02);
        EXPECT_LE(Drawn().Right(), 1080);
    }
}

TEST_F(CameraTest, ADragTurnsItAndRunsOut) {
    Begin("wave", "rusk-3 | capling");
    const auto yaw = [&] { return rig->Find("cameraRoot")->LocalAngles().y; };
    fight().cc->Turn(100);
    // The turn begins at 100 a second and loses 20 with each frame: 100, then 80, 60, 40 and 20
    // more, and nothing in the sixth. Divided by the 30 frames of a second, it ends at 10.
    for (float expected : {100, 180, 240, 280, 300, 300}) {
        engine.Frame(1 / 30.0);
        EXPECT_NEAR(yaw(), expected / 30, 0.01);
    }
}

TEST_F(CameraTest, TheCloseUpShowsTheWholeBossAndThenAll) {
    constexpr float KClearing = 9;
    Screen::SetSize({1080, 2400});
    Begin("boss", "rusk-3, pell-3 | snarlstump boss");
    const Vec3 framed = camera->Host().Position();
    const float view = camera->FieldOfView();
    // Counted instead of just noted, so that an end told twice would show as well.
    int ends = 0;
    fight().Assume(player::FightState::CampaignBossCloseUp);
    fight().cc->CloseUp(Right(1), [&] { ++ends; });
    EXPECT_TRUE(fight().cc->IsInCloseUp());
    // The times build on each other: at 0.85 seconds the boss fits the width, at 1.5 he attacks
    // and the end hasn't been told, and at 2.5 the camera is back.
    engine.RunFor(0.85, 0.02);
    EXPECT_GE(Drawn().x, 0);
    EXPECT_LE(Drawn().Right(), 1080);
    engine.RunFor(0.65, 0.02);
    EXPECT_TRUE(Right(1).body.IsAttacking());
    const Vec3 place = camera->Host().Position();
    EXPECT_LT(glm::length(Vec2(place.x, place.z)), KClearing);  // else trees would hide him
    EXPECT_EQ(ends, 0);
    engine.RunFor(1, 0.02);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(fight().cc->IsInCloseUp());
    // The place may still be a little off, but the field of view has to be the old one again.
    EXPECT_LT(glm::distance(camera->Host().Position(), framed), 1);
    EXPECT_FLOAT_EQ(camera->FieldOfView(), view);
}

// Else a shield or the pet would hang before the boss while the squad is hidden.
TEST_F(CameraTest, WhatBelongsToAHeroIsSeenByTheSameCameras) {
    Begin("boss", "rusk-3 | capling boss");
    fight().flights.ShowOn("Buffs/Shield", Left(1));
    engine.RunFor(0.5, 0.02);
    // With the hero's own model hidden and the mask on the squad's layer, anything still drawn
    // must be on that layer, as the shield has to be.
    Left(1).body.Model().SetActive(false);
    camera->SetMask(1u << battle::Side::KSquadLayer);
    EXPECT_FALSE(camera->Paint().corners.empty());

    const auto pet = fight().left.CreatePet(Make<Msg::PetInfo>("id: 1 star: 1 level: 20"));
    EXPECT_EQ(pet->body.Model().Layer(), battle::Side::KSquadLayer);
}

TEST_F(CameraTest, MakesRoomForAHalfPage) {
    constexpr float KPage = 1214;
    Begin("wave", "rusk-3 @1, leo-ray-5 @3, old-brine-5 @7, hildy-5 @9 | bone-queen elite");
    const auto toggle = [&](bool open) {
        // Tells it the way a page would, through a notification, and waits until the change of
        // view is over.
        framework::UINotificationCenter::Instance().PostNotification(
            NotificationMsg::HalfScreenToggled, nullptr, framework::EventOneBool(open));
        engine.RunFor(0.4, 0.02);
        return camera->Viewport();
    };
    const float view = camera->FieldOfView();
    EXPECT_EQ(toggle(true), (Rect{0, 0, 1, 1.5f}));  // its middle lies a quarter higher
    EXPECT_GT(camera->FieldOfView(), view);          // else all would be larger
    engine.RunFor(2, 0.02);
    // Measured at the feet, so whole figures stand above the page's upper edge.
    for (auto hero : fight().left.Units())
        EXPECT_GT(fight().cc->ToScreen(hero->body.ShownPosition()).y, KPage);
    EXPECT_EQ(toggle(false), (Rect{0, 0, 1, 1}));
    EXPECT_FLOAT_EQ(camera->FieldOfView(), view);
}

TEST_F(CameraTest, WhoWalksIsShownBetweenTwoSteps) {
    Begin("boss", "rusk-3 @5 | capling @5");
    auto& hero = Left(5);
    hero.walking.Warp({-8, 0, 0}, 0);
    // A start from rest would make the first ways shorter and spoil the comparison below.
    engine.RunFor(0.2, 0.02);  // it has got going
    float least = 1e9f, most = 0;
    for (int frame = 0; frame < 20; ++frame) {
        const Vec3 before = hero.body.ShownPosition();
        // A step takes 0.02 seconds, so nearly three of these frames fall into one. If the figure
        // were shown just where steps put it, some frames would show no way at all and others a
        // whole step.
        engine.Frame(1 / 144.0);
        const float way = glm::distance(before, hero.body.ShownPosition());
        least = std::min(least, way);
        most = std::max(most, way);
    }
    EXPECT_GT(least, 0);
    // The ways needn't be equal, but the longest stays under one and a half times the shortest, so
    // no jerk is seen.
    EXPECT_LT(most, 1.5f * least);
}

TEST_F(CameraTest, WhoeverStrikesTheSameFoeIsSeenAroundHim) {
    fight().healthForTest = 1e6f;
    Begin("arena", "rusk-3 @1, hildy-5 @2, bristle-3 @3 | captain-dabb-5 lv 100 @2");
    engine.RunFor(4, 0.02);
    const auto seen = [&](Hero& hero) {
        return Vec2(fight().cc->ToScreen(hero.body.ShownPosition()));
    };
    // A copy, so that adding the foe doesn't put him into the squad.
    Heroes all = fight().left.Units();
    all.push_back(&Right(2));
    // Compares each pair, the foe included: 60 units keep any two figures from standing on one
    // spot in the picture.
    for (auto hero : all)
        for (auto other : all)
            if (hero != other) EXPECT_GT(glm::distance(seen(*hero), seen(*other)), 60);
    for (auto hero : fight().left.Units()) {
        EXPECT_EQ(hero->targets.normalAttackTarget(), &Right(2));
        // Sideways distance counts by itself here, as somebody right above or below the foe could
        // be far enough away and still not face him.
        EXPECT_GT(std::abs(seen(*hero).x - seen(Right(2)).x), 25) << "he looks at it";
        EXPECT_TRUE(hero->targets.IsInRange(Right(2)));
    }
}

namespace {

// One in the picture: his whole figure, and his face in it.
struct InPicture {
    const Hero* hero;
    Rect figure, face;
    float distance;
};

InPicture PictureOf(const battle::FightManager& fight, const Hero& hero) {
    const auto& body = hero.body;
    const Vec3 place = body.ShownPosition();
    const float height = body.PointOf(battle::BindPoint::HealthBar).y - body.Position().y;
    const Vec3 foot = fight.cc->ToScreen(place), top = fight.cc->ToScreen(place, height);
    // Heights in the picture are fractions of the way from the foot to the health bar. With a foot
    // at 500, 600 and a whole of 100, the figure reaches from 600 up to 685, and the face spans
    // 482 to 518 across and 633 to 663 upwards.
    const float whole = top.y - foot.y;
    // The body's width in the world is divided by its height there and so carried over to the
    // picture; 0.7 narrows it, since a figure doesn't fill its whole box.
    const float half = body.Init().halfWidth * body.Model().LocalScale().x / height * whole * 0.7f;
    return {&hero,
            {foot.x - half, foot.y, 2 * half, whole * 0.85f},
            {foot.x - whole * 0.18f, foot.y + whole * 0.33f, whole * 0.36f, whole * 0.3f},
            foot.z};
}

bool Hides(const InPicture& one, const InPicture& other) {
    const Rect& face = other.face;
    const float width = std::min(one.figure.Right(), face.Right()) - std::max(one.figure.x, face.x),
                height = std::min(one.figure.Top(), face.Top()) - std::max(one.figure.y, face.y);
    // Hidden means that a nearer figure covers more than half of the face. A face of 36 by 30 is
    // covered by 20 by 30, but not by 18 by 30, which is just half. Both lengths are checked
    // because two negative ones would multiply to a positive area. Nobody is nearer than himself,
    // so a figure never hides itself.
    return one.distance < other.distance && width > 0 && height > 0 &&
           width * height > face.width * face.height / 2;
}

}  // namespace

// Whoever is hidden for a quarter of a fight is one whom the player looks for.
TEST_F(CameraTest, HardlyAnybodyIsHidden) {
    constexpr int KLineUps = 40, KFrames = 400;
    struct Time {
        int all = 0, hidden = 0;
    };
    for (auto occasion : {"arena", "dragon", "portal"}) {
        int hidden = 0;
        for (int i = 0; i < KLineUps; ++i) {
            fight().Clear();
            Begin(occasion, Team(true) + " | " + Team(std::string_view(occasion) == "arena"));
            // Starts empty for each line-up, as heroes are told apart by their address, which a
            // later fight may use again.
            std::map<const Hero*, Time> times;
            for (int frame = 0; frame < KFrames; ++frame) {
                engine.Frame(1 / 30.0);
                std::vector<InPicture> all;
                for (auto side : {&fight().left, &fight().right})
                    for (auto hero : side->GetValidTargets())
                        all.push_back(PictureOf(fight(), *hero));
                for (auto& one : all) {
                    auto& time = times[one.hero];
                    ++time.all;
                    time.hidden +=
                        std::ranges::any_of(all, [&](auto& other) { return Hides(other, one); });
                }
            }
            // Counts a line-up once, however many in it are hidden. Whoever was there for no more
            // than 90 frames, 3 seconds, is passed over, as a short moment would weigh too much in
            // his share.
            hidden += std::ranges::any_of(times, [](auto& one) {
                return one.second.all > 90 && one.second.hidden * 4 > one.second.all;
            });
        }
        // Two of the 40 line-ups may fail, since chance also puts together teams that no view
        // could keep apart.
        EXPECT_LE(hidden, KLineUps / 20) << occasion;
    }
}

TEST_F(CameraTest, PetsFlyAboveAllHeads) {
    constexpr float KHead = 3;
    Begin("arena", "wayfarer-1 @5, hildy-5 @2, pell-3 @8 | oakhide-1 @5, velvet-5 @2, willa-3 @8");
    fight().left.CreatePet(Make<Msg::PetInfo>("id: 1 star: 1 level: 20"));
    fight().right.CreatePet(Make<Msg::PetInfo>("id: 2 star: 1 level: 20"));
    // Long enough for the teams to have met, so that the pets are measured above a fight in
    // motion.
    engine.RunFor(8);
    for (auto side : {&fight().left, &fight().right})
        for (auto hero : side->Units()) {
            // Taken 3 above the ground where he is shown. Each of the two pets has to be higher in
            // the picture than the heads of both sides, not just of its own.
            const auto head = fight().cc->ToScreen(hero->body.ShownPosition(), KHead).y;
            for (auto flyer : {&fight().left, &fight().right})
                EXPECT_GT(fight().cc->ToScreen(flyer->CurPet()->body.ShownPosition()).y, head);
        }
}

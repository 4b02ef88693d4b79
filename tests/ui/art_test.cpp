/*
 * Drives the art preview scenes in engine time and judges them by counting the effects and damage
 * numbers that exist in the node tree. A test calls Open first, since Make and ShownFigure go
 * through the controller that it stores; then it taps buttons by name or builds an effect by hand,
 * lets time run and counts again. Counts cover the whole tree below the engine's root and not only
 * the scene, so whatever one step leaves alive is counted in the next.
 */
#include <set>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/physics/Trigger.h"
#include "engine/puppet/Puppet.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Text.h"
#include "proto/Enums.pb.h"
#include "tests/framework/support/FormTest.h"
#include "tests/ui/support/TestFight.h"
#include "ui/art/AllArtUI.h"
#include "ui/art/AllArtUI_Monster.h"
#include "ui/art/ArtController.h"
#include "ui/art/ArtParticle_BL_StraightLine.h"
#include "ui/art/ArtParticle_FireRain_Father.h"
#include "ui/art/ArtParticle_FireRain_Son.h"
#include "ui/art/ArtParticle_MoreCast.h"
#include "ui/art/ArtParticle_StraightLine.h"
#include "ui/art/UI_ArtHp.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;

namespace {

struct ArtTest : FormTest {
    void Open(const std::string& name) {
        // A second Open in one test takes the first scene away; otherwise both would hang below
        // the root and their effects would add up.
        if (scene) scene->Destroy();
        scene = Assets::Create("Scene/" + name, &engine.Root());
        Settle();
        ac = scene->Get<ArtController>();
    }
    template <class Kind>
    size_t Count() {
        // A snapshot: an effect that comes and goes between two calls is missed, so tests that
        // look for short shots step frame by frame.
        return engine.Root().AllBelow<Kind>().size();
    }
    // Without waiting for forms.
    static void Tap(const std::string& name) { Finger().Click(name); }
    // Made as a unit makes one, with values of its own.
    template <class Kind>
    Ref<Kind> Make(const std::function<void(Kind&)>& change) {
        // Each effect gets a node of its own, so destroying its host removes nothing else. The
        // change runs after the defaults, so it may replace them, and before any frame runs.
        const auto effect = scene->AddChild("Effect")->Add<Kind>();
        effect->ac = ac;
        effect->caster = ac->previewedUnit.get();
        effect->castTargetKind = CastTargetKind::HitDummy;
        change(*effect);
        return effect;
    }
    std::string ShownFigure() {
        // The name is read off the puppet that hangs below the model, so it tells what is
        // displayed and not what was asked for.
        return ac->previewedUnit->body.Model().Below<Puppet>()->Plan()->name;
    }
    // Every child of the bar's host is taken for a number. This holds only while the host has no
    // other children: a unit that wasn't struck must give 0.
    size_t Numbers(ArtHero& unit) { return unit.ui_artHp->Host().ChildCount(); }

    TestFight fight;
    Ref<Node> scene;
    Ref<ArtController> ac;
};

// ---- the unit

TEST_F(ArtTest, EveryModelOfTheTablesAttacksAndCasts) {
    Open("Art");
    // A set, since several records may name the same prefab and each model needs only one run.
    std::set<std::string> models;
    for (auto& hero : config::CfgMgr::GetTable<Config::heroes>()->records())
        if (hero.classes() != Msg::EClassesType_Role) models.insert(hero.prefab());
    for (auto& monster : config::CfgMgr::GetTable<Config::monsters>()->records())
        models.insert(monster.prefab());
    for (auto& model : models) {
        ac->CreatePreviewedUnit(model);
        // What follows dereferences the unit, so a missing one ends the whole test, while the
        // checks below go on to the next model.
        ASSERT_TRUE(ac->previewedUnit) << model;
        int attacks = 0, rains = 0;
        const auto run = [&] {
            // 40 frames of 0.04 make 1.6 seconds. A counter grows by one for each frame in which
            // at least one such effect exists, so it tells that one was seen, not how many there
            // were.
            for (int i = 0; i < 40; ++i) {
                engine.Frame(0.04);
                attacks += Count<ArtParticle_BL_StraightLine>() > 0;
                rains += Count<ArtParticle_FireRain_Father>() > 0;
            }
        };
        ac->previewedUnit->StartNormalAttack(false);
        run();
        EXPECT_GT(attacks, 0) << model;
        ac->previewedUnit->StartSkill("Skill", false);
        run();
        EXPECT_GT(rains, 0) << model;
        // A rain that still lasts would be counted for the next model and let its check pass
        // without a cast.
        for (auto& rain : scene->AllBelow<ArtParticle_FireRain_Father>()) rain->Host().Destroy();
    }
}

TEST_F(ArtTest, RepeatsUntilItIsToldToDoSomethingOnce) {
    Open("Art");
    const auto attacks = [this](double seconds) {
        int begun = 0;
        // Starts from the present count, so that a shot already in flight isn't taken for a new
        // one. Only a rise counts: 0, 1, 1, 0, 1 are two beginnings.
        size_t before = Count<ArtParticle_BL_StraightLine>();
        for (double time = 0; time < seconds; time += 0.02) {
            engine.Frame(0.02);
            const size_t now = Count<ArtParticle_BL_StraightLine>();
            begun += now > before;
            before = now;
        }
        return begun;
    };
    Tap("Attack");
    engine.RunFor(0.1);
    Tap("Attack");
    EXPECT_EQ(attacks(4), 1);
    Tap("Attacks");
    EXPECT_GT(attacks(4), 2);
    Tap("Attack");
    // This count is thrown away: the two seconds let attacks already under way run out before
    // three seconds must show none.
    attacks(2);
    EXPECT_EQ(attacks(3), 0);

    Tap("Skills");
    engine.RunFor(6);
    // More than one rain at the same moment means that the skill was cast again while an earlier
    // rain still lasted.
    EXPECT_GT(Count<ArtParticle_FireRain_Father>(), 1u);
    Tap("Skill");
    engine.RunFor(8);
    EXPECT_EQ(Count<ArtParticle_FireRain_Father>(), 0u);
}

TEST_F(ArtTest, TeleportsBehindTheDummyAlsoWhileTimeStandsStill) {
    Open("Art");
    // Scaled time doesn't advance from here on, so vanishing and coming back must be timed by
    // something else. The unit is hidden at 0.6 seconds and back at 0.8.
    Clock::SetScale(0);
    Tap("Teleport");
    engine.RunFor(0.6);
    auto &body = ac->previewedUnit->body, &dummy = ac->hitDummy->body;
    EXPECT_FALSE(body.IsShown());
    engine.RunFor(0.2);
    EXPECT_TRUE(body.IsShown());
    // Three units behind the dummy's back: for a dummy at (0, 0, 5) that faces (0, 0, 1) this is
    // (0, 0, 2).
    EXPECT_LT(glm::distance(body.Position(), dummy.Position() - 3.f * dummy.Forward()), 1e-3f);
    EXPECT_EQ(body.Yaw(), dummy.Yaw());
    Clock::SetScale(1);
}

TEST_F(ArtTest, TheLeaderHasFourSkillsAndFiveAttacks) {
    Open("ArtLeader");
    for (auto name : {"Attack", "Attack 3", "Buff", "HuiKan", "TuCi", "ZhenDi"}) {
        const size_t before = Count<ArtParticle_Base>();
        Tap(name);
        engine.RunFor(0.9);
        EXPECT_GT(Count<ArtParticle_Base>(), before) << name;
        engine.RunFor(6);
        // Nothing may be left over, which also lets the next name start from 0.
        EXPECT_EQ(Count<ArtParticle_Base>(), 0u) << name;
    }
}

TEST_F(ArtTest, TheLeadersNextAttackWaitsForTheFirst) {
    Open("ArtLeader");
    // The same attack tapped again during the first adds no shot, while another one still gets its
    // turn, which makes 2.
    for (auto [next, expected] : {std::pair{"Attack", 1u}, {"Attack 3", 2u}}) {
        Tap("Attack");
        engine.RunFor(0.1);
        Tap(next);
        // From 0 and not from the present count, so a shot that already flies after the first 0.1
        // seconds is counted as well.
        size_t shots = 0, before = 0;
        for (int i = 0; i < 200; ++i) {
            engine.Frame(0.02);
            const size_t now = Count<ArtParticle_StraightLine>();
            shots += now > before;
            before = now;
        }
        EXPECT_EQ(shots, expected) << next;
    }
}

TEST_F(ArtTest, KeepsTheLastChoiceAndSaysWhichModelIsMissing) {
    Open("Art");
    const auto form = Forms().Get<AllArtUI>();
    form->Need<Dropdown>("Class")->SetValue(1);
    form->Need<Dropdown>("Look")->SetValue(2);
    const auto look = form->Need<Dropdown>("Look")->Choices()[2];
    Click("BtnCreate");
    EXPECT_EQ(ShownFigure(), look);
    Look("art");

    // With the forms gone, the second Open can't find the choice in dropdowns that are still
    // alive; it must have been kept elsewhere.
    Forms().DestroyAllUIForm();
    Open("Art");
    EXPECT_EQ(ShownFigure(), look);

    ac->CreatePreviewedUnit("nobody");
    EXPECT_THAT(log.Take(), ElementsAre("没有这个Prefabnobody"));
    Tap("Attack");
    Tap("Teleport");
    engine.RunFor(1);
    EXPECT_EQ(Count<ArtParticle_Base>(), 0u);
}

TEST_F(ArtTest, MonstersAreChosenByTheirCamp) {
    Open("ArtMonsters");
    const auto before = ShownFigure();
    const auto form = Forms().Get<AllArtUI_Monster>();
    form->Need<Dropdown>("Camp")->SetValue(1);
    const auto monster = form->Need<Dropdown>("Monster")->Choices()[0];
    // If both were the same, the last check would hold even if the button did nothing.
    EXPECT_NE(monster, before);
    Click("BtnCreate");
    EXPECT_EQ(ShownFigure(), monster);
}

// ---- effects

TEST_F(ArtTest, ABurstFiresOneShotAfterAnother) {
    Open("Art");
    Make<ArtParticle_MoreCast>([](auto& burst) {
        burst.volleyShot = "Art/StraightLine";
        burst.shotInterval = 0.1f;
        burst.autoDestroyDelay = 0.4f;
    });
    std::vector<size_t> shots;
    for (int i = 0; i < 4; ++i) {
        // The first step is half an interval, so samples fall at 0.05, 0.15, 0.25 and 0.35,
        // between the shots at 0.1, 0.2 and 0.3. The last look, at 0.45, comes after the burst's
        // end at 0.4.
        engine.RunFor(i ? 0.1 : 0.05);
        shots.push_back(Count<ArtParticle_StraightLine>());
    }
    EXPECT_THAT(shots, ElementsAre(0, 1, 2, 3));
    engine.RunFor(0.1);
    EXPECT_EQ(Count<ArtParticle_StraightLine>(), 0u);  // they end with it
}

TEST_F(ArtTest, ARainLetsEachOfItsDropsFall) {
    Open("Art");
    // The count is a float and a part of a drop makes a whole one: 2.5 gives 3. The case with 0
    // comes first and leaves no numbers that would spoil the second.
    for (auto [count, drops] : {std::pair{0.f, 0u}, {2.5f, 3u}}) {
        const auto rain = Make<ArtParticle_FireRain_Father>([&](auto& father) {
            father.fireRainDrop = "Art/FireRain_Son";
            father.childParticleCount = count;
            father.spawnOffset = {0, 9, 0};
            father.maxSpawnTime = 0.2f;
            father.radius = 0;
        });
        engine.RunFor(0.3);
        EXPECT_EQ(Count<ArtParticle_FireRain_Son>(), drops);
        engine.RunFor(0.7);
        EXPECT_EQ(Numbers(*ac->hitDummy), drops);
        EXPECT_EQ(Numbers(*ac->healDummy), 0u);
        rain->Host().Destroy();
    }
}

TEST_F(ArtTest, AFastShotStrikesOnlyItsTarget) {
    Open("Art");
    // In a frame of 0.02 seconds the slow shot moves 0.2 units and the fast one 6, so the fast one
    // could step over its target unless the way between is heeded.
    for (float speed : {10.f, 300.f}) {
        const auto shot = Make<ArtParticle_BL_StraightLine>([&](auto& one) {
            one.Host().template Add<Trigger>();
            one.flightSpeed = speed;
            one.trail = "Art/Trail";
            one.buffStartParticle = "Art/EndBuff";
        });
        engine.RunFor(0.6);
        EXPECT_FALSE(shot) << speed;
        EXPECT_GE(Numbers(*ac->hitDummy), 1u) << speed;
        EXPECT_EQ(Numbers(*ac->healDummy), 0u) << speed;
        EXPECT_TRUE(Sees("EndBuff"));
        // Long enough for the numbers to fade too, so the second speed finds none on the dummy.
        engine.RunFor(3);
        EXPECT_FALSE(Sees("EndBuff"));
        EXPECT_FALSE(Sees("Trail"));
        EXPECT_FALSE(Sees("BriefRing"));
        EXPECT_EQ(Numbers(*ac->hitDummy), 0u) << speed;
    }
}

TEST_F(ArtTest, AModelWithoutAPointIsStruckAllTheSame) {
    Open("Art");
    ac->hitDummy->body.Model().Find("Sternum")->Destroy();
    Tap("Skill");
    engine.RunFor(0.7);
    EXPECT_EQ(Numbers(*ac->hitDummy), 1u);
    EXPECT_FALSE(Sees("Strike"));
    // The skill's number has to be gone by then, so that the one counted below is the attack's.
    engine.RunFor(5);
    Tap("Attack");
    engine.RunFor(1);
    EXPECT_EQ(Numbers(*ac->hitDummy), 1u);
    EXPECT_FALSE(Sees("EndBuff"));
}

TEST_F(ArtTest, NothingIsLeftOfASceneThatEnds) {
    Open("Art");
    Tap("Attack");
    engine.RunFor(1);
    // Shows that there is something to clear away; without it the checks after the end could pass
    // on an empty scene.
    EXPECT_TRUE(Sees("EndBuff"));
    scene->Destroy();
    engine.RunFor(0.1);
    EXPECT_EQ(Count<ArtParticle_Base>(), 0u);
    EXPECT_FALSE(Sees("BriefRing"));
}

}  // namespace

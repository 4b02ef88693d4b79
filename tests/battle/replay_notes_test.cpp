/*
 * Checks what units tell the replay while they act. A Recorder that keeps notes as short texts
 * takes the place of the fight's replay manager; the tests call a unit's notes directly or let the
 * fight run, and then compare the texts. Lengths, times and shares are noted in thousandths, so an
 * energy of 0.5 reads 500. A unit of the left side is called by its place and one of the right
 * side by its place plus 20: Right(3) is 23.
 */
#include <google/protobuf/message.h>

#include "battle/pets/Pet.h"
#include "battle/replay/PVPReplayManager.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "tests/battle/support/Duel.h"
#include "tests/battle/support/FightFixture.h"

namespace {

// What a replay would hold, in the order of its places.
struct Recorder : battle::PVPReplayManager {
    bool isRecordingReplay() const override { return true; }
    // The empty text holds the place until Save fills it, so what began first stays first even if
    // it is complete later. A place is an index into actions and loses its meaning with Take.
    int32_t Reserve(Msg::TActionType) override {
        actions.emplace_back();
        return static_cast<int32_t>(actions.size()) - 1;
    }
    void Save(int32_t place, const google::protobuf::Message& message) override {
        actions[place] = message.ShortDebugString();
    }
    // For what is complete at once: it takes the next place and fills it. A negative frame adds
    // nothing to the text.
    void addActionInfo(Msg::TActionType type, const google::protobuf::Message& message,
                       int32_t frame) override {
        Save(Reserve(type), message);
        if (frame >= 0) actions.back() += " in frame " + std::to_string(frame);
    }
    // A name that comes twice gets two indices, since nothing is looked up.
    int32_t addParticleNameToWrite(const std::string& name) override {
        names.push_back(name);
        return static_cast<int32_t>(names.size()) - 1;
    }
    // Leaves an empty list behind, so the next places count from 0 again. The names stay.
    std::vector<std::string> Take() { return std::exchange(actions, {}); }

    std::vector<std::string> actions, names;
};

struct ReplayNotesTest : FightFixture {
    void SetUp() override {
        Stage("rusk-3 lv 20 @2, pell-3 lv 20 | rusk-3 lv 20 @3");
        fight().replay = &recorder;
    }
    // The recorder is a member of this test and is destroyed before the base class, which holds
    // the fight. The fight has to let go of it first.
    void TearDown() override { fight().replay = &battle::PVPReplayManager::Nobody(); }
    Recorder recorder;
};

}  // namespace

// An attack stands where it began, and tells how it ended.
TEST_F(ReplayNotesTest, WhatBeginsKeepsItsPlace) {
    auto& hero = Left(2);
    hero.replay.BeginAttack(0);
    hero.replay.NoteEnergy(0.5f);
    hero.replay.AddAttackTarget(Right(3));
    hero.replay.EndAttack();
    hero.replay.NoteBlink(Right(3));
    // The attack took its place before the energy was noted, so it comes first, though its target
    // was added later.
    EXPECT_THAT(
        recorder.Take(),
        ElementsAre("sender: 2 targets: 23 animatorType: EAnimatorType_Attack_1 "
                    "floatAnimatorSpeed: 1000",
                    "whichHero: 2 floatEnergySliderValue: 500", "sender: 2 target: 23 in frame 1"));
}

// In pieces, each where it began. The last one, which leads nowhere, tells when it was there.
TEST_F(ReplayNotesTest, AWayIsNotedWithItsPace) {
    auto& hero = Left(2);
    hero.body.MoveTo({0, 0, 0});
    hero.replay.NoteWay();
    // Drops what the move to the start has noted, so that the list begins with the walk.
    recorder.Take();
    for (int step = 1; step <= 12; ++step) {
        hero.body.MoveTo({0.1f * static_cast<float>(step), 0, 2});
        hero.replay.NoteWay();
    }
    for (int step = 0; step < 3; ++step) hero.replay.NoteWay();
    // The first piece begins at 0.1 and the next one ten steps later at 1.1. The place 1.2 is
    // reported four times, by the last step and three times at rest, but written only twice.
    EXPECT_THAT(recorder.Take(), ElementsAre("whichHero: 2 floatX: 100 floatZ: 2000",
                                             "whichHero: 2 floatX: 1100 floatZ: 2000",
                                             "whichHero: 2 floatX: 1200 floatZ: 2000",
                                             "whichHero: 2 floatX: 1200 floatZ: 2000"));
}

TEST_F(ReplayNotesTest, AnAttackIsNotedWithItsBlow) {
    Duel(Left(2), Right(3));
    Steps(100);
    // Other notes may stand around it and more may follow in its text, so only its beginning is
    // compared.
    EXPECT_THAT(recorder.Take(), testing::Contains(testing::StartsWith("sender: 2 targets: 23")));
}

// It lasts from the start of the freeze to half a second before its end.
TEST_F(ReplayNotesTest, ASkillIsNotedWithItsFreeze) {
    fight().Assume(player::FightState::None);  // all stand still
    auto& hero = Left(2);
    hero.HeroSkillFreezeStart();
    hero.replay.BeginSkill(nullptr);
    hero.replay.SkillHits("Effects/Bolt", {&Right(3)}, {});
    engine.RunFor(1.5, 0.1);
    hero.HeroSkillFreezeEnd();
    hero.HeroSkillFreezeEnd();
    // The freeze lasts 1.5 seconds; less the half second that leaves 1000. Without a unit to blink
    // to, the target is -1.
    EXPECT_EQ(recorder.Take()[0], "sender: 2 teleportTarget: -1 targets: 23 floatDuration: 1000");
    EXPECT_THAT(recorder.names, ElementsAre("Effects/Bolt"));
}

// Nothing stands still for it, so each is complete as it lands.
TEST_F(ReplayNotesTest, EachOfAPetsSkillsIsNotedByItself) {
    auto& pet = *fight().left.CreatePet(Make<Msg::PetInfo>("id: 1 level: 1"));
    for (int location : {2, 1}) {
        pet.replay.BeginSkill(nullptr);
        pet.replay.SkillHits("Effects/Bolt", {&Left(location)}, {});
    }
    // The left pet is 11. The first effect has index 0, which the text of a message leaves out,
    // and the second has index 1.
    EXPECT_THAT(recorder.Take(),
                ElementsAre("sender: 11 teleportTarget: -1 targets: 2",
                            "sender: 11 teleportTarget: -1 targets: 1 particleNameIndex: 1"));
}

// Its flash is shown by the shot that is shown again.
TEST_F(ReplayNotesTest, AShotIsNotedWithoutWhatItShowsAsItLands) {
    // Enough health to survive the shot, so that the loss can be measured.
    Right(3).health.SetCurrentHp(1e6f);
    fight().flights.CreateParticle("Effects/Bolt", Left(2), &Right(3))->willHit = true;
    engine.RunFor(1, 0.02);
    EXPECT_LT(Right(3).health.CurrentHp(), 1e6f);
    EXPECT_THAT(recorder.names, testing::Contains("Effects/Bolt"));
    EXPECT_THAT(recorder.names, testing::Not(testing::Contains("Effects/Strike")));
}

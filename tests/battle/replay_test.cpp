/*
 * Checks that a replay shows the fight from which it was recorded. Record fights with two full
 * teams and returns the file, Play runs a file on an empty stage, and a Watcher looks at the units
 * and effects after each step of either, sorted by frame, so that ExpectTheSame can compare the
 * two. The other tests write or change files by hand and check what the playback makes of them, or
 * look at what the recorder leaves behind.
 */
#include "battle/FightResult.h"
#include "battle/director/CopyManager.h"
#include "battle/director/modes/Arena.h"
#include "battle/particles/ParticleBase.h"
#include "battle/replay/Playback.h"
#include "battle/replay/Players.h"
#include "battle/replay/Recorder.h"
#include "battle/replay/ReplayFiles.h"
#include "engine/core/Files.h"
#include "player/Refill.h"
#include "proto/Arena.pb.h"
#include "proto/Enums.pb.h"
#include "proto/Packer.h"
#include "proto/Replay.pb.h"
#include "tests/battle/support/FightFixture.h"
#include "tests/framework/support/TestLog.h"

using namespace battle;
using engine::Vec3;
using testing::AllOf;
using testing::AnyOf;
using testing::Contains;
using testing::Key;

namespace {

// Some rise again, one blinks behind the others as the fight starts and to cast, and each side
// dazes the other or turns it to stone.
constexpr const char* KTeams =
    "wayfarer-5 lv 100 @5, rusk-5 lv 100 tier 5 @1, cindra-5 lv 100 tier 5 @4,"
    "sunna-5 lv 100 tier 5 @2, lull-5 lv 100 tier 5 @6, isla-5 lv 100 tier 5 @3 |"
    "oakhide-5 lv 100 @5, rusk-5 lv 100 tier 5 @1, velvet-5 lv 100 tier 5 @4,"
    "sorrel-5 lv 100 tier 5 @2, dawnley-5 lv 100 tier 5 @6, sir-alban-5 lv 100 tier 5 @3";

// Where Play puts the two sides, mirrored through the middle. They have to agree with the places
// of a staged fight, since ExpectTheSame allows those who stand only 0.002 of difference.
const Vec3 KLeft{-3.4f, 0, -2.1f}, KRight{3.4f, 0, 2.1f};

// The icons of buffs over a unit's head.
struct Signs : UnitView {
    explicit Signs(std::string& icons) : icons(icons) {}
    void ShowBuffs(const std::vector<BuffSign>& buffs) override {
        // The call brings the whole list, so the text is built anew and not added to.
        icons.clear();
        for (auto& buff : buffs) icons += buff.icon + " ";
    }
    std::string& icons;
};

// What is seen of a fight, a step after the other. Units are called by their ids in the file.
class Watcher {
 public:
    struct Unit {
        Vec3 place{0};
        float health = 0;
        bool isWalking = false;
        std::string buffs;
        int32_t strikes = 0;  // whom, while it does
    };
    // By frame, then by unit.
    std::map<int32_t, std::map<int32_t, Unit>> frames;
    std::set<std::pair<int32_t, int32_t>> falls, attacks, casts;  // a unit, and in which frame
    std::map<std::string, int> effects;                           // how often each has appeared

    // By unit. Whether somebody is seen to begin as he falls is left to chance.
    std::map<int32_t, int> Count(const std::set<std::pair<int32_t, int32_t>>& begun) const {
        std::map<int32_t, int> counts;
        // If unit 7 falls in frame 120, an attack of its that begins in frame 120 is left out,
        // while one from frame 80 counts.
        for (auto& one : begun)
            if (!falls.contains(one)) ++counts[one.first];
        return counts;
    }

    void Look(FightManager& fight, int32_t frame) {
        for (auto side : {&fight.left, &fight.right})
            for (auto& hero : side->All()) LookAt(*hero, frame);
        // Forgets the effects that are gone. One that is still there stays known, and so is
        // counted once, however many steps it lasts.
        std::erase_if(_known, [](auto& effect) { return !effect; });
        for (auto& effect : fight.Field()->AllBelow<ParticleBase>())
            if (std::ranges::find(_known, effect) == _known.end()) {
                _known.push_back(effect);
                ++effects[effect->Host().Name()];
            }
    }

 private:
    // What a unit did at the last look. The defaults stand for a unit not seen before: if it
    // already attacks at the first look, that counts as a beginning. It also counts as walking
    // then, unless it stands at the origin.
    struct Before {
        Vec3 place{0};
        bool stood = true, attacked = false, cast = false;
    };
    void LookAt(Hero& hero, int32_t frame) {
        const auto id = hero.replay.getPVPReplayHeroId();
        const Before now{hero.body.Position(), hero.life.IsStanding(), hero.body.IsAttacking(),
                         hero.body.IsInSkill()};
        // Stores the present state and hands back the last one, so this may run only once for a
        // look.
        const Before before = std::exchange(_before[id], now);
        // Asked before _icons[id] creates the entry, so a unit gets its view at the first look
        // only.
        if (!_icons.contains(id)) hero.hat.SetView(std::make_unique<Signs>(_icons[id]));
        const auto target = now.attacked ? hero.targets.normalAttackTarget() : nullptr;
        auto& unit = frames[frame][id];  // time may stand still in it
        // The right side is complete before it is assigned, so isWalking still reads the old
        // value. If several looks fall into one frame, a move in one of them is kept, while the
        // other values are those of the last look.
        unit = {now.place, hero.health.CurrentHpPct(), unit.isWalking || now.place != before.place,
                _icons[id], target ? target->replay.getPVPReplayHeroId() : 0};
        // Only changes between two looks are noted: an attack that lasts for thirty looks gives
        // one entry, in the frame where it began.
        if (before.stood && !now.stood) falls.emplace(id, frame);
        if (now.attacked && !before.attacked) attacks.emplace(id, frame);
        if (now.cast && !before.cast) casts.emplace(id, frame);
    }
    std::map<int32_t, Before> _before;
    std::map<int32_t, std::string> _icons;
    std::vector<engine::Ref<ParticleBase>> _known;
};

struct ReplayTest : FightFixture {
    void TearDown() override { fight().replay = &PVPReplayManager::Nobody(); }

    // Fights until one side has fallen and returns the file. It is written as lost, whoever has
    // won, and Play expects just this outcome back.
    std::string Record(float speed, Watcher& watcher, uint64_t seed = 1) {
        Recorder recorder;
        Stage(KTeams, seed);
        fight().left.CreatePet(Make<Msg::PetInfo>("id: 1 star: 1 level: 20"));
        fight().right.CreatePet(Make<Msg::PetInfo>("id: 2 star: 1 level: 20"));
        fight().replay = &recorder;
        recorder.initData(PlayerOf(fight().left), PlayerOf(fight().right));
        const auto step = [&] { Step(speed, watcher, recorder); };
        while (!fight().left.HasFallen() && !fight().right.HasFallen()) step();
        fight().EndFight();
        // Time for what is still under way to end while the recorder and the watcher go on.
        for (int i = 0; i < 100; ++i) step();
        fight().replay = &PVPReplayManager::Nobody();
        return recorder.Finish(Outcome::Lost);
    }

    // The stage has no units of its own; those that are seen come from the file. Playback reads it
    // when constructed, SetUp puts up the sides, and only then does the fight begin to run as a
    // replay.
    void Play(std::string_view file, float speed, Watcher& watcher) {
        Stage("|");
        Playback replay(fight(), file);
        replay.SetUp(Spot::LookingAt(KLeft, KRight), Spot::LookingAt(KRight, KLeft));
        fight().Assume(player::FightState::Replay);
        fight().replay = &replay;
        while (!replay.HasEnded()) Step(speed, watcher, replay);
        fight().replay = &PVPReplayManager::Nobody();
        EXPECT_EQ(replay.Result(), Outcome::Lost);
    }

 private:
    // One step of the battle at either speed: at 2.5 the battle runs 2.5 times as fast, so the
    // frame lasts only KStep / 2.5. Both Recorder and Playback tell their frame, by which the
    // looks are sorted.
    template <class Replay>
    void Step(float speed, Watcher& watcher, const Replay& replay) {
        fight().pace.SetBattleSpeed(speed);
        engine.Frame(Steps::KStep / speed);
        watcher.Look(fight(), replay.Frame());
    }
};

// Who stands is on the same place, and who walks is near.
void ExpectTheSame(const Watcher& replayed, const Watcher& fought) {
    // Compares one frame in 50. The icons of buffs may lag: those of the same frame or of three
    // frames before are accepted.
    constexpr int32_t KSecond = 50, KLate = 3;
    constexpr float KStanding = 0.002f, KWalking = 0.5f;
    int strikes = 0, sameTarget = 0;
    for (auto& [frame, units] : fought.frames) {
        if (frame % KSecond != 0) continue;
        for (auto& [id, unit] : units) {
            SCOPED_TRACE("unit " + std::to_string(id) + " in frame " + std::to_string(frame));
            // A frame or unit that the replay lacks throws here and ends the test.
            const auto& again = replayed.frames.at(frame).at(id);
            EXPECT_NEAR(again.health, unit.health, 0.001f);
            // The icons of the fallen aren't compared.
            if (unit.health > 0)
                EXPECT_THAT(again.buffs,
                            AnyOf(unit.buffs, fought.frames.at(frame - KLate).at(id).buffs));
            // Counts only the looks at which the fought unit had a target, and of these the ones
            // where the replay names the same.
            strikes += unit.strikes != 0;
            sameTarget += unit.strikes != 0 && again.strikes == unit.strikes;
            EXPECT_LT(glm::distance(again.place, unit.place),
                      unit.isWalking ? KWalking : KStanding);
        }
    }
    // Of 200 such looks at least 181 must agree. With no strikes at all this fails too, as 0 isn't
    // greater than 0.
    EXPECT_GT(sameTarget, 0.9f * strikes);  // a blow that never landed names nobody
    // Falls must agree to the frame, but attacks and casts only in their number for each unit.
    EXPECT_EQ(replayed.falls, fought.falls);
    EXPECT_EQ(replayed.Count(replayed.attacks), fought.Count(fought.attacks));
    EXPECT_EQ(replayed.Count(replayed.casts), fought.Count(fought.casts));
    // Equal numbers, together with the search for each name below, mean that no effect is missing
    // and none is added.
    EXPECT_EQ(replayed.effects.size(), fought.effects.size());
    for (auto& [name, count] : fought.effects) {  // one may last for a single step
        ASSERT_TRUE(replayed.effects.contains(name)) << name;
        EXPECT_NEAR(replayed.effects.at(name), count, 1) << name;
    }
}

}  // namespace

// Three seeds at two speeds make six fights, and each file is watched at both speeds, so also at
// another one than it was fought at.
TEST_F(ReplayTest, ShowsTheSameFightAtAnySpeed) {
    std::map<std::string, int> seen;
    // In the last one, whoever blinks to cast is broken off, and walks on.
    for (uint64_t seed : {1, 2, 143})
        for (float speed : {1.f, 2.5f}) {
            Watcher fought;
            const auto file = Record(speed, fought, seed);
            // Only the names matter here; the count of a name that is already in stays as it was.
            seen.insert(fought.effects.begin(), fought.effects.end());
            for (float again : {1.f, 2.5f}) {
                SCOPED_TRACE(
                    fmt::format("seed {} fought at {}, watched at {}", seed, speed, again));
                Watcher replayed;
                Play(file, again, replayed);
                ExpectTheSame(replayed, fought);
            }
        }
    // Makes sure that these effects did occur. Without them the comparisons above could pass and
    // say nothing about them.
    EXPECT_THAT(seen, AllOf(Contains(Key("传送_随从")), Contains(Key("复活")),
                            Contains(Key("Daze")), Contains(Key("crumb"))));
}

// As the arena's director sets it up, to the file that is left of it.
TEST_F(ReplayTest, ADuelLeavesItsFile) {
    Stage("|");
    auto& player = player::PlayerData::instance();
    player::Change(player.PlayerInfo) =
        Make<Msg::PlayerInfo>("id: 5 name: 'Mo' star: 1 armorID: 1");
    // Made from the info, which therefore has to be set first.
    player.RoleHero = std::make_shared<player::HeroData>(*player.PlayerInfo);
    CopyManager director(fight());
    Recorder recorder;
    fight().replay = &recorder;
    {
        Arena arena(director,
                    {.mode = Msg::EBattleType_PVP,
                     .opponent = player::Share(Make<Msg::PVPOpponentInfo>(
                         "id: 6 name: 'Jo' star: 1 armorID: 2 pvpFormation { key: 0 value: 3 }"))});
        arena.SetUp();
        arena.Begin();
        Steps(200);
        // Writes the file under the number 77 and ends the recording.
        recorder.SaveReplay(77, Outcome::Won);
        EXPECT_FALSE(recorder.isRecordingReplay());
    }
    // Takes the units of the duel away, so that those counted below come from the file.
    fight().Clear();
    const auto file = engine::Files::Read(ReplayFiles::PathOf(77)).value();
    Playback replay(fight(), file);
    replay.SetUp({}, {});
    // One unit on each side: the left one at 5, and the right one at 3, as its formation says for
    // key 0.
    EXPECT_EQ(Places(fight().left.Units()) + Places(fight().right.Units()), "53");
    const auto told = proto::Packer::UnpackMsg<Msg::PVPReplay>(file);
    EXPECT_EQ(told.leftpvper().name() + told.rightpvper().name(), "MoJo");
}

TEST_F(ReplayTest, ADamagedFileIsToldBeforeAnythingStands) {
    Watcher nobody;
    const auto file = Record(2.5f, nobody);
    // The constructor has to throw, before SetUp could put up anybody.
    EXPECT_THROW(Playback(fight(), file.substr(0, file.size() / 2)), engine::Error);
    EXPECT_THROW(Playback(fight(), ""), engine::Error);
}

// Whoever sends a file may write anything into it.
TEST_F(ReplayTest, LeavesOutWhoCantStandThere) {
    Stage("|");
    // Four entries ask for a place, and one unit may stand. Keys 0 and 7 both want place 2, hero 8
    // must not appear at 3, and key 9 belongs to nobody in the list.
    const auto player = Make<Msg::PVPPlayerInfo>(
        "heroList { id: 7 staticID: 2105001 } heroList { id: 8 staticID: 5 }"
        "pvpFormation { key: 0 value: 2 } pvpFormation { key: 7 value: 2 }"
        "pvpFormation { key: 8 value: 3 } pvpFormation { key: 9 value: 4 } armorID: 1 star: 5");
    battle::Stage(fight(), player, {}, {}, {});
    EXPECT_EQ(Places(fight().left.Units()), "2");
}

TEST_F(ReplayTest, ItsNamesLeadToNothingButEffects) {
    Watcher nobody, replayed;
    auto replay = proto::Packer::UnpackMsg<Msg::PVPReplay>(Record(2.5f, nobody));
    // A path that exists as a name but isn't an effect, put in place of each recorded one.
    for (auto& name : *replay.mutable_particlenames()) name = "Hero/EmptyAgent";
    // Made after the recording, so that only lines from the playback count.
    TestLog log;
    Play(proto::Packer::PackMsg(replay), 2.5f, replayed);
    EXPECT_THAT(log.Take(), testing::IsEmpty());
}

TEST_F(ReplayTest, ABuffMayBeginInTheStepInWhichAnotherOneEnds) {
    Watcher nobody, replayed;
    auto replay = proto::Packer::UnpackMsg<Msg::PVPReplay>(Record(2.5f, nobody));
    // A duration above 0 and up to 3000, which is three seconds. The type is asked first, because
    // it decides which message the data holds.
    const auto isShortBuff = [](const Msg::ActionInfo& action) {
        if (action.type() != Msg::EActionType_Particles) return false;
        Msg::PvpReplayParticle effect;
        effect.ParseFromString(action.data());
        return effect.floatduration() > 0 && effect.floatduration() <= 3000;
    };
    // The number is taken before the loop, since frames are added within it.
    for (int i = 0, count = replay.framedatas_size(); i < count; ++i) {
        // A copy, so that the actions and the buff found in them don't depend on the list that
        // grows below.
        const auto frame = replay.framedatas(i);
        const auto& actions = frame.value().actions();
        const auto buff = std::ranges::find_if(actions, isShortBuff);
        if (buff == actions.end()) continue;
        // The same buff begins anew in each of the next 199 frames, so one of them is the frame in
        // which the first ends. At 50 frames a second even the longest, of three seconds, is over
        // after 150.
        for (int later = 1; later < 200; ++later) {
            auto& again = *replay.add_framedatas();
            again.set_key(frame.key() + later);
            *again.mutable_value()->add_actions() = *buff;
        }
        break;
    }
    TestLog log;
    Play(proto::Packer::PackMsg(replay), 2.5f, replayed);
    EXPECT_THAT(log.Take(), testing::IsEmpty());
}

TEST(RecorderTest, WritesBlinksIntoTheFirstFrame) {
    Recorder recorder;
    recorder.initData({}, {});
    recorder.updateFrame();
    recorder.Reserve(Msg::EActionType_Skill);  // never complete
    recorder.addActionInfo(Msg::EActionType_Teleports,
                           Make<Msg::PvpReplayTeleport>("sender: 3 target: 23"), 1);
    const auto file = recorder.Finish(Outcome::Won);
    EXPECT_FALSE(recorder.isRecordingReplay());

    using namespace std::string_literals;
    // The suffix s keeps the zero bytes; a plain literal would end at the first of them.
    EXPECT_TRUE(file.starts_with("\xE8\x00"s));
    EXPECT_THAT(file, testing::HasSubstr("\x22\x10\x08\x01\x12\x0C\x0A\x0A"
                                         "\x08\x08\x12\x06\xF3\x00\x10\x03\x18\x17"s));
    const auto replay = proto::Packer::UnpackMsg<Msg::PVPReplay>(file);
    // The place that was reserved and not filled leaves no action behind, and the blink isn't
    // counted among them.
    EXPECT_EQ(replay.framedatas(0).value().actions_size(), 1);  // the result
}

/*
 * Unpacks a replay file and sorts its actions by frame, so that At finds those of a step at once.
 * While sorting, ReadAhead notes for the units where ways lead, whom attacks strike and when they
 * last went idle, and for the fight its result. Blinks are moved afterwards, when all frames are
 * known. The frames hold only pointers into _replay, which must therefore live as long and stay
 * unchanged.
 */
#include "battle/replay/Timeline.h"

#include <algorithm>

#include "battle/FightResult.h"
#include "battle/replay/ReplayValues.h"
#include "engine/core/Files.h"

namespace battle {

using engine::Vec3;

namespace {

constexpr int32_t KFirstFrame = 1, KMostFrames = 30'000;  // of a file that can be true
constexpr int32_t KUntilReport = 100;                     // steps: see Mode::pausesBeforeReport

// Files come from strangers: a name leads to nothing but what a fight shows.
bool IsOfEffect(const std::string& name) {
    constexpr std::string_view KFolders[] = {"Buffs/", "Effects/", "上帝技能粒子/", "其他粒子/",
                                             "新Buff粒子/"};
    return engine::Files::IsSafeName(name) &&
           std::ranges::any_of(KFolders, [&](auto folder) { return name.starts_with(folder); });
}

}  // namespace

Timeline::Timeline(std::string_view file)
    : _replay(std::make_unique<Msg::PVPReplay>(proto::Packer::UnpackMsg<Msg::PVPReplay>(file))) {
    for (auto& frame : _replay->framedatas())
        for (auto& action : frame.value().actions()) {
            // Without data there is nothing to unpack; frames past the limit are passed over and
            // don't lengthen the replay.
            if (action.data().empty() || frame.key() > KMostFrames) continue;
            _frames[frame.key()].push_back(&action);
            ReadAhead(frame.key(), action);
        }
    // LastFrame needs at least one frame, so this test comes before its first use.
    if (_frames.empty()) throw engine::Error("nothing happens in this replay");
    if (!_result) _decidedIn = LastFrame();
    PutBlinksRight();
}

Timeline::~Timeline() = default;

void Timeline::ReadAhead(int32_t frame, const Msg::ActionInfo& action) {
    if (action.type() == Msg::EActionType_AgentInfo) {
        const auto way = ReadAs<Msg::PVPReplayHeroAgentInfo>(action);
        _plans[way.whichhero()].ways[frame] = PlaceOf(way);
    } else if (action.type() == Msg::EActionType_NomalAttacks) {
        const auto attack = ReadAs<Msg::PvpReplayAttackNomal>(action);
        // Only the first target counts; a later attack of the same unit in the same frame replaces
        // it.
        if (attack.targets_size() > 0) _plans[attack.sender()].targets[frame] = attack.targets(0);
    } else if (action.type() == Msg::EActionType_AnimatorInfo) {
        const auto info = ReadAs<Msg::PVPReplayHeroAnimatorInfo>(action);
        auto& last = _plans[info.whichhero()].lastRise;
        if (info.animatortype() == Msg::EAnimatorType_Idle) last = std::max(last, frame);
    } else if (action.type() == Msg::EActionType_BattleResult) {
        _result = OutcomeOf(ReadAs<Msg::PVPReplayResult>(action).pvpbattleresult());
        // A result noted in frame 600 means that the fight was decided in 500.
        _decidedIn = frame - KUntilReport;
    }
}

// They are filed under the first frame, but happen as both sides meet: all are made healthy then.
void Timeline::PutBlinksRight() {
    const auto has = [](const Actions& actions, Msg::TActionType type) {
        return std::ranges::any_of(actions, [&](auto action) { return action->type() == type; });
    };
    // The search begins after the first frame, as health noted there isn't the meeting yet.
    const auto meeting =
        std::find_if(_frames.upper_bound(KFirstFrame), _frames.end(),
                     [&](auto& frame) { return has(frame.second, Msg::EActionType_HpInfo); });
    auto& first = _frames[KFirstFrame];
    const auto blinks = std::stable_partition(first.begin(), first.end(), [](auto action) {
        return action->type() != Msg::EActionType_Teleports;
    });
    // Put ahead of what that frame already holds, so the blinks come before the health. Without
    // such a frame they are dropped.
    if (meeting != _frames.end())
        meeting->second.insert(meeting->second.begin(), blinks, first.end());
    first.erase(blinks, first.end());
}

// A walk takes several steps.
const Vec3* Timeline::Plan::JumpIn(int32_t frame) const {
    constexpr int32_t KLongestWalk = 10;  // see ReplayNotes::NoteWay
    const auto way = ways.find(frame), next = ways.upper_bound(frame);
    if (way == ways.end()) return nullptr;
    // With the next way 5 frames on it is a walk; 1 or 20 frames on it is a jump, and so is the
    // last way, which has no next and counts 0.
    const int32_t steps = next == ways.end() ? 0 : next->first - frame;
    return steps > 1 && steps <= KLongestWalk ? nullptr : &way->second;
}

const Timeline::Actions& Timeline::At(int32_t frame) const {
    static const Actions KNone;
    const auto found = _frames.find(frame);
    return found == _frames.end() ? KNone : found->second;
}

const std::string& Timeline::NameAt(int32_t index) const {
    // The number comes from the file, so one out of range is an error and not an empty name;
    // EffectAt throws for it too.
    if (index < 0 || index >= _replay->particlenames_size())
        throw engine::Error("no name {} in the replay", index);
    return _replay->particlenames(index);
}

const std::string& Timeline::EffectAt(int32_t index) const {
    static const std::string KNone;
    const auto& name = NameAt(index);
    return IsOfEffect(name) ? name : KNone;
}

}  // namespace battle

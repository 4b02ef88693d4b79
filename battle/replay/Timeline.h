#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "battle/Units.h"
#include "engine/core/Math.h"

namespace Msg {
class ActionInfo;
class PVPReplay;
}  // namespace Msg

namespace battle {

enum class Outcome;

// What a replay file holds, by frames; and what it tells of later, which units need beforehand.
class Timeline {
 public:
    using Actions = std::vector<const Msg::ActionInfo*>;
    struct Plan {
        std::map<int32_t, engine::Vec3> ways;  // where those lead that begin in a frame
        std::map<int32_t, int32_t> targets;    // of the attacks that do
        int32_t lastRise = 0;
        // Where a jump in this frame leads; none when the unit stands or walks then.
        const engine::Vec3* JumpIn(int32_t frame) const;
    };

    explicit Timeline(std::string_view file);  // throws Error for a damaged one
    ~Timeline();

    const Msg::PVPReplay& Replay() const { return *_replay; }
    const std::string& NameAt(int32_t index) const;
    const std::string& EffectAt(int32_t index) const;  // "" for a name that is none of an effect
    const Actions& At(int32_t frame) const;
    int32_t LastFrame() const { return _frames.rbegin()->first; }
    const Plan& PlanOf(int32_t unit) { return _plans[unit]; }
    std::optional<Outcome> Result() const { return _result; }
    int32_t DecidedIn() const { return _decidedIn; }  // the frame

 private:
    void ReadAhead(int32_t frame, const Msg::ActionInfo& action);
    void PutBlinksRight();

    std::unique_ptr<Msg::PVPReplay> _replay;
    std::map<int32_t, Actions> _frames;
    std::map<int32_t, Plan> _plans;  // by the units' ids in the file
    std::optional<Outcome> _result;
    int32_t _decidedIn = 0;
};

}  // namespace battle

#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace google::protobuf {
class Message;
}
namespace Msg {
class PVPPlayerInfo;
enum TActionType : int;
}  // namespace Msg

namespace battle {

class HeroBase;
enum class Outcome;

// Takes down what happens in a fight between players, to show it again: see Recorder and Playback.
// This one does neither.
class PVPReplayManager {
 public:
    virtual ~PVPReplayManager() = default;

    // Ask first: noting costs time.
    virtual bool isRecordingReplay() const { return false; }
    // A new replay begins, of these two: see PlayerOf in Players.h.
    virtual void initData(const Msg::PVPPlayerInfo& /*left*/, const Msg::PVPPlayerInfo& /*right*/) {
    }
    virtual void updateFrame() {}  // a step begins
    // The fight is over: stored, and sent to the server. Throws when it can't be.
    virtual void SaveReplay(int64_t /*battleID*/, Outcome) {}
    virtual void Drop() {}  // the fight is left: nothing is noted any more

    // Keeps a place in the current frame for an action that is complete later; Save may come again.
    virtual int32_t Reserve(Msg::TActionType) { return 0; }
    virtual void Save(int32_t /*place*/, const google::protobuf::Message&) {}
    // An action that is complete now; frame -1: the current one.
    virtual void addActionInfo(Msg::TActionType, const google::protobuf::Message&,
                               int32_t /*frame*/ = -1) {}
    virtual int32_t addParticleNameToWrite(const std::string& /*name*/) { return 0; }

    // While one is watched, the marks of clips come here and not to the units' rules.
    virtual void OnClipEvent(HeroBase&, std::string_view /*event*/) {}

    static PVPReplayManager& Nobody() {
        static PVPReplayManager nobody;
        return nobody;
    }
};

}  // namespace battle

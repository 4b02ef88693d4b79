#pragma once

#include <cstdint>
#include <string>

namespace google::protobuf {
class Message;
}
namespace Msg {
enum TActionType : int;
}

namespace battle {

enum class Outcome;

// Takes down what happens in a fight between players, to show it again. This one writes nothing.
class PVPReplayManager {
 public:
    virtual ~PVPReplayManager() = default;

    // Ask first: noting costs time.
    virtual bool isRecordingReplay() const { return false; }
    virtual void initData() {}     // a new replay begins
    virtual void updateFrame() {}  // a step begins
    virtual void Play() {}         // what was loaded to be watched
    // The fight is over: stored, and sent to the server. Throws when it can't be.
    virtual void SaveReplay(int64_t /*battleID*/, Outcome) {}

    // Keeps a place in the current frame for an action that is complete later; Save may come again.
    virtual int32_t Reserve(Msg::TActionType) { return 0; }
    virtual void Save(int32_t /*place*/, const google::protobuf::Message&) {}
    // An action that is complete now; frame -1: the current one.
    virtual void addActionInfo(Msg::TActionType, const google::protobuf::Message&,
                               int32_t /*frame*/ = -1) {}
    virtual int32_t addParticleNameToWrite(const std::string& /*name*/) { return 0; }

    static PVPReplayManager& Nobody() {
        static PVPReplayManager nobody;
        return nobody;
    }
};

}  // namespace battle

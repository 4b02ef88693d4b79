#pragma once

#include <map>
#include <vector>

#include "battle/replay/PVPReplayManager.h"
#include "player/Records.h"

namespace Msg {
class ActionInfo;
class PVPReplay;
}  // namespace Msg

namespace battle {

// Writes the file of a replay: actions by frame, one frame for each step of the fight's time.
class Recorder final : public PVPReplayManager {
 public:
    Recorder();
    ~Recorder() override;

    bool isRecordingReplay() const override { return _isRecording; }
    void initData(const Msg::PVPPlayerInfo& left, const Msg::PVPPlayerInfo& right) override;
    void updateFrame() override;
    void SaveReplay(int64_t battleID, Outcome outcome) override;
    void Drop() override;

    int32_t Reserve(Msg::TActionType type) override;
    void Save(int32_t place, const google::protobuf::Message& message) override;
    void addActionInfo(Msg::TActionType type, const google::protobuf::Message& message,
                       int32_t frame) override;
    int32_t addParticleNameToWrite(const std::string& name) override;

    int32_t Frame() const { return _frame; }
    std::string Finish(Outcome outcome);  // the file; nothing is noted any more

 private:
    Msg::ActionInfo& Add(Msg::TActionType type, int32_t frame);
    void DropUnsaved();

    std::unique_ptr<Msg::PVPReplay> _replay;
    std::vector<Msg::ActionInfo*> _places;
    std::map<std::string, int32_t> _names;
    int32_t _frame = 1;
    bool _isRecording = false;
};

}  // namespace battle

/*
 * Gathers the actions of a fight by frame and packs them into one replay file. initData begins,
 * updateFrame counts the frames, and actions come in whole through addActionInfo or in two steps
 * through Reserve and Save. Finish adds the result, throws out what was never saved, writes the
 * effect names by their numbers and clears everything; SaveReplay keeps that file here and sends
 * it to the server.
 */
#include "battle/replay/Recorder.h"

#include "battle/FightResult.h"
#include "battle/replay/ReplayFiles.h"
#include "engine/core/Log.h"
#include "net/MainClient.h"
#include "proto/Arena.pb.h"
#include "proto/Enums.pb.h"
#include "proto/Maps.h"
#include "proto/Packer.h"
#include "proto/Replay.pb.h"
#include "resources/ZipToolManager.h"

namespace battle {

using proto::Packer;

namespace {

Msg::TPVPBattleResult ResultOf(Outcome outcome) {
    if (outcome == Outcome::Draw) return Msg::EPVPBattleResult_Draw;
    return outcome == Outcome::Won ? Msg::EPVPBattleResult_Win : Msg::EPVPBattleResult_Lose;
}

// One that is too large stays on this device.
void Upload(int64_t battleID, std::string_view file) {
    constexpr size_t KLargestMessage = 65535;
    Msg::SyncPVPBattleRecord record;
    record.set_battleid(battleID);
    record.set_recordzip(resources::ZipToolManager::CompressByteToByte(file));
    if (Packer::PackMsg(record).size() > KLargestMessage)
        return engine::Log::Error("战报{}太大了。", battleID);
    net::MainClient::instance().WriteMsg(record);
}

}  // namespace

Recorder::Recorder() : _replay(std::make_unique<Msg::PVPReplay>()) {}
Recorder::~Recorder() = default;

void Recorder::initData(const Msg::PVPPlayerInfo& left, const Msg::PVPPlayerInfo& right) {
    Drop();
    *_replay->mutable_leftpvper() = left;
    *_replay->mutable_rightpvper() = right;
    _frame = 1;
    _isRecording = true;
    addParticleNameToWrite("");  // 0: the effect of a cast that was broken off
}

// _places points into _replay, so both have to go together.
void Recorder::Drop() {
    _isRecording = false;
    _places.clear();
    _names.clear();
    _replay = std::make_unique<Msg::PVPReplay>();
}

void Recorder::updateFrame() {
    if (_isRecording) ++_frame;
}

// ---- actions

Msg::ActionInfo& Recorder::Add(Msg::TActionType type, int32_t frame) {
    auto frames = _replay->mutable_framedatas();
    const bool isLast = !frames->empty() && frames->rbegin()->key() == frame;
    const auto entry = isLast ? &*frames->rbegin() : proto::EntryFor(frames, frame);
    auto& action = *entry->mutable_value()->add_actions();
    action.set_type(type);
    return action;
}

// Keeps a place among the actions of this frame, whose data Save fills in later, so a cast stands
// where it began and not where it ended. The pointers stay good as further actions are added,
// since protobuf leaves the messages of a repeated field where they are.
int32_t Recorder::Reserve(Msg::TActionType type) {
    _places.push_back(&Add(type, _frame));
    return static_cast<int32_t>(_places.size()) - 1;
}

void Recorder::Save(int32_t place, const google::protobuf::Message& message) {
    // After Drop the old places lead nowhere, so a late Save does nothing.
    if (_isRecording) _places.at(static_cast<size_t>(place))->set_data(Packer::PackMsg(message));
}

void Recorder::addActionInfo(Msg::TActionType type, const google::protobuf::Message& message,
                             int32_t frame) {
    // A negative frame stands for the current one.
    Add(type, frame < 0 ? _frame : frame).set_data(Packer::PackMsg(message));
}

int32_t Recorder::addParticleNameToWrite(const std::string& name) {
    // A name known already keeps its number: the first new one after initData gets 1, and 1 again
    // when it is asked for later.
    return _names.emplace(name, static_cast<int32_t>(_names.size())).first->second;
}

// ---- the file

std::string Recorder::Finish(Outcome outcome) {
    Msg::PVPReplayResult result;
    result.set_pvpbattleresult(ResultOf(outcome));
    addActionInfo(Msg::EActionType_BattleResult, result, -1);
    DropUnsaved();
    std::vector<const std::string*> names(_names.size());
    // The map is sorted by name, but the file needs them by number, as Timeline::NameAt looks them
    // up by that.
    for (auto& [name, index] : _names) names[static_cast<size_t>(index)] = &name;
    for (auto name : names) _replay->add_particlenames(*name);
    const auto file = Packer::PackMsg(*_replay);
    Drop();
    return file;
}

// Casts that were broken off.
void Recorder::DropUnsaved() {
    // Erasing shifts the actions, after which _places no longer fits them; Finish calls Drop
    // before it returns.
    for (auto& frame : *_replay->mutable_framedatas()) {
        auto actions = frame.mutable_value()->mutable_actions();
        actions->erase(std::remove_if(actions->begin(), actions->end(),
                                      [](auto& action) { return action.data().empty(); }),
                       actions->end());
    }
}

void Recorder::SaveReplay(int64_t battleID, Outcome outcome) {
    if (!_isRecording) return;
    const auto file = Finish(outcome);
    ReplayFiles::Keep(battleID, file);
    Upload(battleID, file);
}

}  // namespace battle

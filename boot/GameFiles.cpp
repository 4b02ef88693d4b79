/*
 * The default for updating files: it asks the server about the archive and fetches nothing.
 * Current gives what SetCurrent was given, or the built-in object, so it is never null.
 */
#include "boot/GameFiles.h"

#include "config/SignedDownload.h"
#include "engine/core/Error.h"
#include "net/MainClient.h"
#include "proto/Login.pb.h"

namespace boot {
namespace {

GameFiles nothingToUpdate;
GameFiles* theFiles = &nothingToUpdate;

// Without an answer nothing is outdated: whoever waits has ended with the connection.
engine::Routine AskForArchive(bool& isOutdated) {
    auto& client = net::MainClient::instance();
    // Shared with the callback, so that it can still write when this routine is already gone.
    auto answered = std::make_shared<Msg::ResourceUpdateZipCheckA>();
    auto request = client.RequestMessage<Msg::ResourceUpdateZipCheckA>(
        Msg::ResourceUpdateZipCheckR(), &client, [answered](auto& answer) { *answered = answer; });
    co_await engine::Until([request] { return !request.IsWaiting(); });
    // Something to delete counts as outdated, too.
    isOutdated = answered->isruzneedupdate() || answered->isruzneeddelete();
}

}  // namespace

engine::Routine GameFiles::UpdateArchive() {
    // Cleared first, so that an earlier run doesn't pass for this one. Ready means here only that
    // the question is over.
    _isReady = false;
    bool isOutdated = false;
    co_await AskForArchive(isOutdated);
    _isReady = true;
}

engine::Routine GameFiles::CheckArchive(bool& isOutdated) {
    co_await AskForArchive(isOutdated);
}

void GameFiles::SavePatch(std::string_view bytes, const std::string& signature) {
    if (!config::IsSignedDownload(PatchName(), bytes, signature))
        throw engine::Error(PatchName() + " is not signed by the build's key");
}

GameFiles& GameFiles::Current() {
    return *theFiles;
}

void GameFiles::SetCurrent(GameFiles* files) {
    // The object isn't owned: its owner has to set another one, or null, before it goes.
    theFiles = files ? files : &nothingToUpdate;
}

}  // namespace boot

#include "config/SignedDownload.h"
#include "engine/core/Digest.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "resources/Asset.h"
#include "resources/HotPatch.h"

namespace resources {

using namespace engine;

namespace {

std::string PatchPath() {
    return Folders::writable + "/" + Asset::KIFixFileName;
}

std::string SignaturePath() {
    return PatchPath() + ".sig";
}

}  // namespace

void Asset::SaveIFix(std::string_view data, const std::string& signature) {
    if (!config::IsSignedDownload(KIFixFileName, data, signature))
        throw Error("{}: the download is not signed", KIFixFileName);
    // Interrupted between the two, the old patch no longer counts and is asked for anew.
    Files::Write(SignaturePath(), signature);
    Files::Write(PatchPath(), data);
    KIFixMD5 = Md5(data);
}

void Asset::LoadIFix() {
    auto patch = Files::Read(PatchPath());
    KIFixMD5 = patch ? Md5(*patch) : "";
    if (!patch) return;
    if (config::IsSignedDownload(KIFixFileName, *patch, Files::Read(SignaturePath()).value_or("")))
        return HotPatch::Current().Load(*patch);
    Log::Error("{}: the stored patch is not signed, and left out", KIFixFileName);
    DeleteIFix();
}

void Asset::DeleteIFix() {
    KIFixMD5.clear();
    Files::Remove(PatchPath());
    Files::Remove(SignaturePath());
}

}  // namespace resources

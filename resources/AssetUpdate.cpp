#include <fcntl.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>

#include "engine/core/Digest.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/MappedFile.h"
#include "engine/core/Template.h"
#include "engine/draw/Texture.h"
#include "engine/web/Web.h"
#include "framework/GetString.h"
#include "resources/Asset.h"
#include "resources/Background.h"
#include "resources/BundleFolder.h"
#include "resources/BundleLoad.h"
#include "resources/Unpacking.h"

namespace resources {

using namespace engine;
using framework::GetString;

namespace {

std::string ArchivePath() {
    return Folders::writable + "/" + Asset::KResourceUpdateZipName;
}

// As much as fits in a third of a frame. False when all is unpacked.
bool UnpackSome(Unpacking& unpacking) {
    auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(10);
    while (unpacking.Step())
        if (std::chrono::steady_clock::now() > end) return true;
    return false;
}

// A damaged one would be found only when the set is in use.
void CheckBundles(const std::string& folder) {
    for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (!file.is_regular_file()) continue;
        auto bundle = Bundle::Open(file.path().string());
        for (auto& entry : bundle->Entries())
            if (entry.name.ends_with(".xml")) Template::Parse(entry.bytes, entry.name);
    }
}

// Waits until all that was written has reached the disk.
void Settle(const std::string& folder) {
    int file = ::open(folder.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return;
    ::syncfs(file);
    ::close(file);
}

}  // namespace

std::string Asset::VersionPath() {
    return Folders::writable + "/ver";
}

void Asset::DeleteRUZ() {
    Files::Remove(ArchivePath());
    BundleFolder::Remove();
}

Routine Asset::UpdateZip(std::string address) {
    try {
        co_await Download(address);
        co_await DeBuildZip();
        UpdateDataRet = true;
    } catch (const std::exception& error) {
        Files::Remove(BundleFolder::PathOfNext());
        Files::Remove(ArchivePath());
        Fail(error.what());
    }
}

Routine Asset::Download(std::string address) {
    auto request = Web::Download(address, ArchivePath(), ArchiveReader::KMaxBytes);
    while (!request.IsDone()) {
        int percentage = static_cast<int>(request.Progress() * 100);
        UpdateDataStr = GetString("UI_UpdateDataDown", percentage);
        co_await NextFrame();
    }
    if (!request.Answer().IsOk()) throw Error(request.Answer().error);
    UpdateDataStr = GetString("UI_UpdateDataDown", 100);
}

Routine Asset::DeBuildZip() {
    UpdateDataStr = GetString("UI_UpdateDataZip", 0);
    MappedFile archive(ArchivePath());
    std::string digest;
    co_await InBackground([&] { digest = Md5(archive.Bytes()); });

    auto folder = BundleFolder::PathOfNext();
    Files::Remove(folder);
    std::filesystem::create_directories(folder);  // also for an archive with nothing in it
    Unpacking unpacking(archive.Bytes(), folder);
    while (UnpackSome(unpacking)) {
        UpdateDataStr = GetString("UI_UpdateDataZip", unpacking.Percentage());
        co_await NextFrame();
    }
    co_await InBackground([&] {
        CheckBundles(folder);
        Settle(folder);
    });

    Textures::KeepFiles();
    BundleFolder::Replace(digest);
    BundleLoad::instance().TryReloadBundle({"AssetBundle/AssetBundleManifest"});
    Files::Write(VersionPath(), verStr);
}

void Asset::Fail(std::string_view reason) {
    Log::Error("resource update: {}", reason);
    UpdateDataFailed = true;
}

}  // namespace resources

#include "resources/AndroidStreamingAssets.h"

#include <sstream>
#include <vector>

#include "engine/core/Base64.h"
#include "engine/core/Files.h"
#include "resources/PackageFiles.h"
#include "resources/ResourceVersionMgr.h"

namespace resources {

using namespace engine;

COMPONENT(AndroidStreamingAssets) {}

namespace {

constexpr const char* KList = "idx";

std::string InCache(const std::string& name) {
    return Folders::cache + "/" + name;
}

std::vector<std::string> Lines(const std::string& text) {
    std::vector<std::string> lines;
    std::istringstream in(text);
    for (std::string line; std::getline(in, line);) lines.push_back(line);
    return lines;
}

std::string WithoutPlatform(const std::string& name) {
    for (std::string platform : {"windows/", "osx/", "ios/", "android/"})
        if (name.starts_with(platform)) return name.substr(platform.size());
    return name;
}

// False when it didn't arrive, so that the next start tries again.
bool CopyFile(const std::string& name) {
    auto target = WithoutPlatform(name);
    if (!Files::IsSafeName(target)) return true;
    auto content = PackageFiles::Read(name);
    if (!content) Log::Error("package: {} can't be read", name);
    return content && Guard("package", [&] { Files::Write(InCache(target), *content); });
}

}  // namespace

void AndroidStreamingAssets::UnPackStreaming(OnUnPackStreamingCB callback) {
    auto list = PackageFiles::ArePacked() ? PackageFiles::Read(KList).value_or("") : "";
    auto copied = Files::Read(InCache(KList)).value_or("");
    if (list.empty() || FromBase64(list) == FromBase64(copied)) return callback(1, true);
    Files::Remove(InCache(ResourceVersionMgr::VERSION_FILE));
    Run(Copy(list, std::move(callback)));
}

// The list's first line is no file: it only tells one list from another.
Routine AndroidStreamingAssets::Copy(std::string list, OnUnPackStreamingCB callback) {
    auto names = Lines(FromBase64(list));
    bool isComplete = true;
    for (size_t i = 1; i < names.size(); ++i) {
        isComplete = CopyFile(names[i]) && isComplete;
        callback(static_cast<float>(i) / static_cast<float>(names.size() - 1), false);
        co_await NextFrame();
    }
    if (isComplete) Guard("package", [&] { Files::Write(InCache(KList), list); });
    callback(1, true);
}

}  // namespace resources

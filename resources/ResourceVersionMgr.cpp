#include "resources/ResourceVersionMgr.h"

#include <cctype>
#include <cstdio>
#include <cstring>
#include <sstream>

#include "config/GameConfigManager.h"
#include "engine/core/Files.h"
#include "engine/core/Random.h"

namespace resources {

using namespace engine;

COMPONENT(ResourceVersionMgr) {}

namespace {

#if defined(__ANDROID__)
constexpr const char* KPlatform = "android/";
#elif defined(__APPLE__)
constexpr const char* KPlatform = "ios/";
#else
constexpr const char* KPlatform = "";
#endif

std::string AsFolder(std::string path) {
    return path.empty() || path.ends_with('/') ? path : path + "/";
}

// A path as a part of an address: "no%20%231" for "no #1".
std::string InAddress(const std::string& path) {
    std::string text;
    for (unsigned char letter : path) {
        bool isPlain = letter < 128 && (std::isalnum(letter) || std::strchr("/-._~", letter));
        char code[4] = {static_cast<char>(letter)};
        if (!isPlain) std::snprintf(code, sizeof code, "%%%02X", letter);
        text += code;
    }
    return text;
}

// No cache on the way has an answer to this address.
std::string Fresh(const std::string& address) {
    auto number = [] { return std::to_string(1000000 + Random::Below(7000000)); };
    return address + "?p=" + number() + number();
}

}  // namespace

void ResourceVersionMgr::SetServer(const std::string& address) {
    bool hasScheme = address.find("://") != address.npos;
    m_serverAssetsPath = AsFolder((hasScheme ? "" : "https://") + address);
    auto& build = config::GameConfigManager::instance();
    m_localAssetsPath = Folders::cache + "/" + std::to_string(build.MainVersion) + "_" +
                        std::to_string(build.MinorVersion) + "_" +
                        std::to_string(build.BuildVersion) + "/";
    m_localResVersion.clear();
    m_serverResVersion.clear();
    m_needDownFiles.clear();
    ParseVersionFile(Files::Read(m_localAssetsPath + VERSION_FILE).value_or(""), m_localResVersion);
}

// ---------------------------------------------------------------- versions

void ResourceVersionMgr::ParseVersionFile(const std::string& text, Versions& versions) {
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) {
        auto comma = line.find(',');
        if (comma == line.npos || line.find(',', comma + 1) != line.npos) continue;
        auto name = line.substr(0, comma);
        if (Files::IsSafeName(name)) versions[name] = line.substr(comma + 1);
    }
}

void ResourceVersionMgr::CompareVersion() {
    for (auto& [name, version] : m_serverResVersion) {
        auto local = m_localResVersion.find(name);
        if (local == m_localResVersion.end() || local->second != version)
            m_needDownFiles.insert(name);
    }
}

void ResourceVersionMgr::UpdateLocalVersion(const std::string& name) {
    m_localResVersion[name] = m_serverResVersion[name];
    m_needDownFiles.erase(name);
    std::string text;
    for (auto& [file, version] : m_localResVersion) text += file + "," + version + "\n";
    Files::Write(m_localAssetsPath + VERSION_FILE, text);
}

// ---------------------------------------------------------------- downloads

void ResourceVersionMgr::UpdateStaticData(HandleResDownload handler) {
    Run(UpdateList(std::move(handler)));
}

void ResourceVersionMgr::UpdateResFile(std::vector<std::string> names, bool isForPlatform,
                                       std::string folder, HandleResDownload handler) {
    Run(UpdateFiles(std::move(names), (isForPlatform ? KPlatform : "") + AsFolder(folder),
                    std::move(handler)));
}

Routine ResourceVersionMgr::UpdateList(HandleResDownload handler) {
    auto& answer = co_await Web::Get(Fresh(m_serverAssetsPath + VERSION_FILE));
    if (!answer.IsOk()) {
        Log::Warning(answer.error);
        handler({VERSION_FILE, 0, false, answer.error});
        co_return;
    }
    ParseVersionFile(answer.body, m_serverResVersion);
    CompareVersion();
    if (IsNeedUpdate(STATIC_DATA_FILE))
        co_await UpdateFiles({STATIC_DATA_FILE}, "", handler);
    else
        handler({VERSION_FILE, 1, true});
}

Routine ResourceVersionMgr::UpdateFiles(std::vector<std::string> names, std::string folder,
                                        HandleResDownload handler) {
    std::string last;
    for (auto& name : names) {
        if (!IsNeedUpdate(name)) continue;
        last = name;
        try {
            co_await Fetch(name, folder, handler);
        } catch (const Error& error) {
            Log::Warning("{} || Error: {}", name, error.what());
            handler({name, 0, false, error.what()});
            co_return;
        }
    }
    handler({last, 1, true});
}

Routine ResourceVersionMgr::Fetch(std::string name, std::string folder, HandleResDownload handler) {
    auto request = Web::Download(Fresh(m_serverAssetsPath + InAddress(folder + name)),
                                 m_localAssetsPath + folder + name);
    while (!request.IsDone()) {
        handler({name, request.Progress()});
        co_await NextFrame();
    }
    if (!request.Answer().IsOk()) throw Error(request.Answer().error);
    UpdateLocalVersion(name);
}

}  // namespace resources

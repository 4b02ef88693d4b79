#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/web/Web.h"
#include "framework/VaroSingleton.h"

namespace resources {

// Keeps single files current. The server's list "ver.txt" has a line "NAME,VERSION" for each; what
// has another version here, in a folder of this build's own, is fetched.
class ResourceVersionMgr : public framework::VaroSingleton<ResourceVersionMgr> {
 public:
    static constexpr const char* VERSION_FILE = "ver.txt";
    static constexpr const char* STATIC_DATA_FILE = "static_data";

    struct Progress {
        std::string file;
        float part = 0;  // of this file
        bool isDone = false;
        std::string error = {};
    };
    using HandleResDownload = engine::Callback<const Progress&>;

    void SetServer(const std::string& address);
    // Fetches the list, and the one file "static_data" when it has changed.
    void UpdateStaticData(HandleResDownload handler);
    // Fetches those of the files that have changed, one after another, into a folder of their own
    // or none. The platform's files lie in one more folder.
    void UpdateResFile(std::vector<std::string> names, bool isForPlatform, std::string folder,
                       HandleResDownload handler);
    bool IsNeedUpdate(const std::string& name) const { return m_needDownFiles.contains(name); }

 private:
    using Versions = std::map<std::string, std::string>;
    static void ParseVersionFile(const std::string& text, Versions& versions);
    void CompareVersion();
    void UpdateLocalVersion(const std::string& name);

    engine::Routine UpdateList(HandleResDownload handler);
    engine::Routine UpdateFiles(std::vector<std::string> names, std::string folder,
                                HandleResDownload handler);
    // Throws Error when it fails.
    engine::Routine Fetch(std::string name, std::string folder, HandleResDownload handler);

    std::string m_serverAssetsPath, m_localAssetsPath;  // with a "/" at the end
    Versions m_localResVersion, m_serverResVersion;
    std::set<std::string> m_needDownFiles;
};

}  // namespace resources

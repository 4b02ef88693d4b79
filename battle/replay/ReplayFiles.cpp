/*
 * Keeps replay files in the cache folder, one for each battle id. Find and Unpack try a file by
 * building a Playback from it before handing it out. Keep writes first and clears out the oldest
 * afterwards, so the new file counts among the hundred.
 */
#include "battle/replay/ReplayFiles.h"

#include <algorithm>
#include <filesystem>
#include <vector>

#include "battle/FightManager.h"
#include "battle/replay/Playback.h"
#include "engine/core/Files.h"
#include "resources/ZipToolManager.h"

namespace battle {

namespace {

// KLargest is 4 MiB and limits the unpacked size.
constexpr size_t KNewest = 100, KLargest = 4 << 20;

std::string Folder() {
    return engine::Folders::cache + "/replays";
}

// Throws Error for a file that can't be played.
void Check(std::string_view file) {
    Playback test(FightManager::instance(), file);
}

void DropOld() {
    namespace fs = std::filesystem;
    std::vector<std::pair<fs::file_time_type, fs::path>> files;
    // A folder that isn't there yet gives an empty list instead of an exception.
    std::error_code none;
    for (auto& entry : fs::directory_iterator(Folder(), none))
        files.emplace_back(entry.last_write_time(none), entry.path());
    std::ranges::sort(files, std::greater());
    // The newest come first, so of 103 files the last 3 go.
    for (size_t i = KNewest; i < files.size(); ++i) fs::remove(files[i].second, none);
}

}  // namespace

std::string ReplayFiles::PathOf(int64_t battleID) {
    return Folder() + "/" + std::to_string(battleID) + ".bytes";
}

std::optional<std::string> ReplayFiles::Find(int64_t battleID) {
    auto file = engine::Files::Read(PathOf(battleID));
    if (!file) return std::nullopt;
    if (engine::Guard("replay", [&] { Check(*file); })) return file;
    // A damaged file would fail again each time, so it goes.
    engine::Files::Remove(PathOf(battleID));
    return std::nullopt;
}

std::string ReplayFiles::Unpack(int64_t battleID, std::string_view zip) {
    auto file = resources::ZipToolManager::DecompressByteToByte(zip, KLargest);
    Check(file);
    Keep(battleID, file);
    return file;
}

void ReplayFiles::Keep(int64_t battleID, std::string_view file) {
    engine::Files::Write(PathOf(battleID), file);
    DropOld();
}

}  // namespace battle

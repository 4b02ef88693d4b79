/*
 * Packs built assets into one compressed archive. Chosen settles the bundle names, WriteArchive
 * writes these bundles and the manifest into a folder beside the archive, compresses its entries
 * and removes it again.
 */
#include "tools/bundles/Archive.h"

#include <algorithm>
#include <filesystem>

#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "resources/Bundle.h"
#include "resources/LZMA.h"
#include "tools/bundles/BuiltAssets.h"

using engine::Files;

namespace {

// A set, since several assets may need the same one. NeededBy already follows needs through
// others, so one step is enough here.
std::set<std::string> Chosen(const BuiltAssets& built, const std::vector<std::string>& paths) {
    const auto all = built.All();
    if (paths.empty()) return all;
    std::set<std::string> chosen;
    for (auto& path : paths) {
        auto name = resources::BundleNameOf(path);
        if (!all.contains(name)) throw engine::Error("there is no asset {}", path);
        chosen.insert(name);
        for (auto& needed : built.NeededBy(name)) chosen.insert(needed);
    }
    return chosen;
}

}  // namespace

void WriteArchive(const std::string& assets, const std::string& archive,
                  const std::vector<std::string>& paths) {
    const BuiltAssets built(assets);
    const auto folder = archive + ".bundles";
    // Leftovers of an earlier run would be packed too, as the folder is listed below.
    Files::Remove(folder);
    std::string manifest;
    for (auto& name : Chosen(built, paths)) {
        Files::Write(folder + "/" + name, built.Bundle(name));
        manifest += name;
        // One line for each bundle: its name, then what it needs, parted by tabs.
        for (auto& needed : built.NeededBy(name)) manifest += "\t" + needed;
        manifest += "\n";
    }
    Files::Write(folder + "/AssetBundle",
                 resources::Bundle::Pack({{"AssetBundleManifest", manifest}}));

    // The folder's own name would stand before every path.
    std::vector<std::string> entries;
    for (auto& entry : std::filesystem::directory_iterator(folder)) entries.push_back(entry.path());
    // A directory is listed in no fixed order.
    std::sort(entries.begin(), entries.end());
    resources::LZMA::Compress(entries, archive);
    Files::Remove(folder);
}

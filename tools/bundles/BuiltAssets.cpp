/*
 * Indexes the built files by bundle name and finds out which bundles need which. The constructor
 * fills the map once; the other methods read it and open files when asked. NamedIn finds the
 * direct needs by splitting templates into words and keeping those that match a known bundle, and
 * AddNeeded follows them in depth for NeededBy.
 */
#include "tools/bundles/BuiltAssets.h"

#include <algorithm>
#include <filesystem>

#include "engine/core/Files.h"
#include "engine/draw/Names.h"
#include "resources/Bundle.h"

namespace fs = std::filesystem;

namespace {

// What the game looks up by asset path. Tables, the script and the settings are read as files.
bool IsAsset(const std::string& file) {
    static const std::set<std::string> kinds = {".xml",      ".txt",    ".pixels", ".png",
                                                ".mesh",     ".colors", ".figure", ".states",
                                                ".material", ".json",   ".ogg"};
    return kinds.contains(fs::path(file).extension());
}

// Those that name other assets.
bool IsTemplate(const std::string& file) {
    return file.ends_with(".xml") || file.ends_with(".figure");
}

}  // namespace

BuiltAssets::BuiltAssets(std::string folder) : _folder(std::move(folder)) {
    for (auto& file : fs::recursive_directory_iterator(_folder)) {
        auto name = file.path().lexically_relative(_folder).generic_string();
        // Files whose names lead to the same bundle name are gathered under it.
        if (file.is_regular_file() && IsAsset(name))
            _files[resources::BundleNameOf(name)].push_back(name);
    }
    // Directories are listed in no fixed order; sorting gives a bundle the same order of files
    // each time.
    for (auto& [name, files] : _files) std::sort(files.begin(), files.end());
}

std::set<std::string> BuiltAssets::All() const {
    std::set<std::string> names;
    for (auto& [name, files] : _files) names.insert(name);
    return names;
}

// The name must be one of All(), else at() throws std::out_of_range.
std::string BuiltAssets::Bundle(const std::string& name) const {
    std::vector<std::string> contents;
    std::vector<resources::Bundle::Entry> entries;
    for (auto& file : _files.at(name))
        contents.push_back(engine::Files::Read(_folder + "/" + file).value());
    for (auto& file : _files.at(name))
        entries.push_back({std::string(resources::LastPart(file)), contents[entries.size()]});
    return resources::Bundle::Pack(entries);
}

std::vector<std::string> BuiltAssets::NeededBy(const std::string& name) const {
    // The asset itself counts as seen, so a circle that leads back to it doesn't list it among its
    // own needs.
    std::set<std::string> seen = {name};
    std::vector<std::string> needed;
    AddNeeded(name, seen, needed);
    return needed;
}

void BuiltAssets::AddNeeded(const std::string& name, std::set<std::string>& seen,
                            std::vector<std::string>& needed) const {
    for (auto& other : NamedIn(name)) {
        // Marked before going deeper, so that assets that name each other don't recurse forever.
        if (!seen.insert(other).second) continue;
        AddNeeded(other, seen, needed);
        // Added after its own needs: if A names B and B names C, the list for A is C, B.
        needed.push_back(other);
    }
}

std::set<std::string> BuiltAssets::NamedIn(const std::string& name) const {
    std::set<std::string> named;
    auto add = [&](const std::string& other) {
        if (_files.contains(other)) named.insert(other);
    };
    // Further pages count from 2 and must have no gap: without "-2", a "-3" isn't looked for.
    for (int page = 2; _files.contains(name + "-" + std::to_string(page)); ++page)
        add(name + "-" + std::to_string(page));
    for (auto& file : _files.at(name)) {
        if (!IsTemplate(file)) continue;
        if (file.ends_with(".figure"))
            for (auto common : {"puppets/clips", "puppets/halos", "puppets/states"}) add(common);
        auto text = engine::LowerCase(engine::Files::Read(_folder + "/" + file).value());
        const char* KEnds = " \t\r\n\"'<>=";
        // At the last word find_first_of answers npos, which min turns into the size; begin then
        // passes the end and the loop stops. Neighbouring separators give empty words.
        for (size_t begin = 0, end; begin < text.size(); begin = end + 1) {
            end = std::min(text.find_first_of(KEnds, begin), text.size());
            auto word = text.substr(begin, end - begin);
            add(word);                                       // "kit/button", "place/land"
            // Only the part before the slash counts: "icons/lantern" asks for "atlas/icons".
            add("atlas/" + word.substr(0, word.find('/')));  // "icons/lantern"
            add("puppets/" + word);                          // "amara"
        }
    }
    named.erase(name);
    return named;
}

/*
 * Looks up assets in a list of sources, from the last added to the first, so that later ones
 * override earlier ones. Folder is a source that lists a directory once and finds its files by
 * lower-case path. Changes of the sources raise a version number, by which caches can tell that
 * they are out of date. Templates are parsed on first use and kept; Create makes nodes from them.
 */
#include "engine/core/Assets.h"

#include <filesystem>
#include <fstream>
#include <map>

#include "engine/core/Files.h"
#include "engine/core/FromAssets.h"
#include "engine/core/Log.h"
#include "engine/core/Template.h"

namespace engine {
namespace {

// Only A to Z change; other bytes, such as those of UTF-8 letters, stay as they are.
std::string Lower(std::string_view text) {
    std::string lower(text);
    for (char& letter : lower)
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter - 'A' + 'a');
    return lower;
}

class Folder : public AssetSource {
 public:
    explicit Folder(const std::string& folder) {
        std::error_code error;
        // A folder that can't be opened gives an empty source instead of an exception.
        auto files = std::filesystem::recursive_directory_iterator(folder, error);
        for (auto& file : files) {
            // folder has to come without a slash at its end: "data" turns data/UI/Mail.xml into
            // UI/Mail.xml.
            auto name = file.path().string().substr(folder.size() + 1);
            if (file.is_regular_file()) _files[Lower(name)] = file.path().string();
        }
    }

    std::optional<std::string> Read(std::string_view path) override {
        auto file = _files.find(Lower(path));
        return file == _files.end() ? std::nullopt : Files::Read(file->second);
    }
    std::optional<std::string> ReadHead(std::string_view path) override {
        auto file = _files.find(Lower(path));
        std::ifstream in;
        if (file != _files.end()) in.open(file->second, std::ios::binary);
        if (!in.is_open()) return std::nullopt;
        std::string head(KHead, '\0');
        in.read(head.data(), KHead);
        // A file shorter than KHead gives just what it has.
        head.resize(static_cast<size_t>(in.gcount()));
        return head;
    }

 private:
    std::map<std::string, std::string> _files;
};

std::vector<std::unique_ptr<AssetSource>>& Sources() {
    static std::vector<std::unique_ptr<AssetSource>> sources;
    return sources;
}

uint32_t theVersion = 1;

}  // namespace

std::unique_ptr<AssetSource> FolderSource(const std::string& folder) {
    return std::make_unique<Folder>(folder);
}

void Assets::AddSource(std::unique_ptr<AssetSource> source) {
    Sources().push_back(std::move(source));
    Renew();
}

void Assets::ClearSources() {
    Sources().clear();
    Renew();
}

void Assets::Renew() {
    ++theVersion;
}

uint32_t Assets::Version() {
    return theVersion;
}

std::optional<std::string> Assets::Read(std::string_view pathWithEnding) {
    for (auto source = Sources().rbegin(); source != Sources().rend(); ++source)
        if (auto content = (*source)->Read(pathWithEnding)) return content;
    return std::nullopt;
}

std::optional<Assets::Found> Assets::FindFirst(std::string_view path,
                                               std::initializer_list<std::string_view> endings) {
    // Sources go before endings: a later source with the last ending wins over an earlier one with
    // the first.
    for (auto source = Sources().rbegin(); source != Sources().rend(); ++source)
        for (auto ending : endings) {
            std::string name = std::string(path) + std::string(ending);
            if (auto head = (*source)->ReadHead(name)) return Found{name, std::move(*head)};
        }
    return std::nullopt;
}

std::shared_ptr<const Template> Assets::FindTemplate(std::string_view path) {
    static FromAssets<std::map<std::string, std::shared_ptr<const Template>>> templates;
    // A reference into the map, so parsing below fills the entry. After a failure it stays null,
    // and the next call tries again.
    auto& known = (*templates)[Lower(path)];
    if (known) return known;
    bool isThere = false;
    for (auto source = Sources().rbegin(); source != Sources().rend() && !known; ++source) {
        auto xml = (*source)->Read(std::string(path) + ".xml");
        if (!xml) continue;
        isThere = true;
        try {
            known = Template::Parse(*xml, path);
        } catch (const Error& error) {
            // The loop goes on, so an earlier source can still provide the template.
            Log::Error(error.what());
            (*source)->OnDamaged();
        }
    }
    // A broken one has already been logged above.
    if (!isThere) Log::Error("no template {}", path);
    return known;
}

Ref<Node> Assets::Create(std::string_view path, const Ref<Node>& parent) {
    auto found = FindTemplate(path);
    if (!found || !parent) return nullptr;
    // UIForm/MailUI gives MailUI; without a slash rfind + 1 is 0 and the whole path is the name.
    return found->Create(parent, path.substr(path.rfind('/') + 1));
}

}  // namespace engine

#include "engine/core/Assets.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>

#include "engine/core/Files.h"
#include "engine/core/FromAssets.h"
#include "engine/core/Log.h"
#include "engine/core/Template.h"

namespace engine {
namespace {

struct InAnyCase {
    using is_transparent = void;
    static char Lower(char letter) {
        return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter;
    }
    bool operator()(std::string_view one, std::string_view other) const {
        return std::ranges::lexicographical_compare(one, other, {}, Lower, Lower);
    }
};

class Folder : public AssetSource {
 public:
    explicit Folder(const std::string& folder) : _folder(folder + "/") {
        std::error_code error;
        auto files = std::filesystem::recursive_directory_iterator(folder, error);
        for (auto& file : files)
            if (file.is_regular_file()) _files.insert(file.path().string().substr(_folder.size()));
    }

    std::optional<std::string> Read(std::string_view path) override {
        auto file = _files.find(path);
        return file == _files.end() ? std::nullopt : Files::Read(_folder + *file);
    }
    std::optional<std::string> ReadHead(std::string_view path) override {
        auto file = _files.find(path);
        std::ifstream in;
        if (file != _files.end()) in.open(_folder + *file, std::ios::binary);
        if (!in.is_open()) return std::nullopt;
        std::string head(KHead, '\0');
        in.read(head.data(), KHead);
        head.resize(static_cast<size_t>(in.gcount()));
        return head;
    }

 private:
    std::string _folder;
    std::set<std::string, InAnyCase> _files;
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
    for (auto source = Sources().rbegin(); source != Sources().rend(); ++source)
        for (auto ending : endings) {
            std::string name = std::string(path) + std::string(ending);
            if (auto head = (*source)->ReadHead(name)) return Found{name, std::move(*head)};
        }
    return std::nullopt;
}

static std::shared_ptr<const Template> ParseTemplate(std::string_view path) {
    bool isThere = false;
    for (auto source = Sources().rbegin(); source != Sources().rend(); ++source) {
        auto xml = (*source)->Read(std::string(path) + ".xml");
        if (!xml) continue;
        isThere = true;
        try {
            return Template::Parse(*xml, path);
        } catch (const Error& error) {
            Log::Error(error.what());
            (*source)->OnDamaged();
        }
    }
    if (!isThere) Log::Error("no template {}", path);
    return nullptr;
}

// Most screens are made once: a template is kept from the second time on.
std::shared_ptr<const Template> Assets::FindTemplate(std::string_view path) {
    struct Known {
        std::shared_ptr<const Template> kept;
        bool wasMade = false;
    };
    static FromAssets<std::map<std::string, Known, InAnyCase>> templates;
    auto& known = (*templates)[std::string(path)];
    if (known.kept) return known.kept;
    auto made = ParseTemplate(path);
    if (std::exchange(known.wasMade, true)) known.kept = made;
    return made;
}

Ref<Node> Assets::Create(std::string_view path, const Ref<Node>& parent) {
    auto found = FindTemplate(path);
    if (!found || !parent) return nullptr;
    return found->Create(parent, path.substr(path.rfind('/') + 1));
}

}  // namespace engine

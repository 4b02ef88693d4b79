#pragma once

#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Node.h"

namespace engine {

class Template;

// Where assets come from. An asset is named by its path without an ending, in any letter case
// ("UIForm/MailUI"); each kind of content adds its own ending (".xml", ".pixels", ".ogg").
class AssetSource {
 public:
    virtual ~AssetSource() = default;
    virtual std::optional<std::string> Read(std::string_view pathWithEnding) = 0;
    // At least its first bytes; all of it where that is as easy.
    static constexpr size_t KHead = 64;
    virtual std::optional<std::string> ReadHead(std::string_view pathWithEnding) {
        return Read(pathWithEnding);
    }
    // What it gave can't be read; another source serves.
    virtual void OnDamaged() {}
};

// A folder on disk, matched without regard to letter case.
std::unique_ptr<AssetSource> FolderSource(const std::string& folder);

class Assets {
 public:
    // Later sources are asked first: the built-in folder is the first one added.
    static void AddSource(std::unique_ptr<AssetSource> source);
    static void ClearSources();
    // A source holds other content now. Look-ups read anew, as after a change of the sources; who
    // has something already keeps it.
    static void Renew();
    static uint32_t Version();  // grows with each of these changes; see FromAssets.h

    // The file's bytes from the first source that has it.
    static std::optional<std::string> Read(std::string_view pathWithEnding);
    // For what comes in several kinds of files: from the first source that has any of them, with
    // the beginning of its content.
    struct Found {
        std::string path, head;
    };
    static std::optional<Found> FindFirst(std::string_view path,
                                          std::initializer_list<std::string_view> endings);
    static bool Has(std::string_view pathWithEnding) { return Read(pathWithEnding).has_value(); }

    // A copy of a template, with the template's place and size, named as the last part of the path.
    // A missing or broken template is one line in the log, and the answer is empty.
    static Ref<Node> Create(std::string_view path, const Ref<Node>& parent);
    // The parsed template; none, with a line in the log, when it is missing or broken.
    static std::shared_ptr<const Template> FindTemplate(std::string_view path);
};

}  // namespace engine

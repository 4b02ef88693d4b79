#pragma once

#include <memory>
#include <string>

#include "engine/core/Template.h"
#include "engine/draw/Texture.h"
#include "resources/Bundle.h"

namespace spare {

enum class ResourceType {
    Web_Prefab,
    Web_Texture,
    Web_AssetBundle,
    Web_Text_Str,
    Web_Text_Byte,
    Web_AudioClip,
    Web_MovieTexture,
};

// A loaded resource file: what its type says.
struct Resource {
    std::shared_ptr<const engine::Template> prefab;
    engine::TextureRef texture;
    resources::BundleRef bundle;
    std::string bytes;  // of texts, sounds and films
};
using ResourceRef = std::shared_ptr<const Resource>;

// Loads resource files "PATH.res", which may be enciphered: from the cache folder, else from the
// files that came with the program. Without such a file the asset of that path serves.
struct LoadPackage {
    static constexpr const char* RESOURCE_POST = ".res";

    // None, with a line in the log, when there is nothing or it is damaged.
    static ResourceRef SyncLoad(const std::string& path, ResourceType type, bool isEncrypted);
};

}  // namespace spare

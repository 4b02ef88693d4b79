/*
 * Turns a path and a type into a loaded resource. SyncLoad reads the ".res" file, deciphers it if
 * asked, and lets Open fill the one field of Resource that fits the type. Only when no such file
 * can be read does BuiltIn look among the program's assets.
 */
#include "spare/LoadPackage.h"

#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "resources/CEncrypt.h"
#include "resources/PackageFiles.h"

namespace spare {

using namespace resources;
using namespace engine;

namespace {

std::optional<std::string> ReadFile(const std::string& name) {
    // An unsafe name counts as not found, so SyncLoad goes on to BuiltIn with it.
    if (!Files::IsSafeName(name)) return std::nullopt;
    // A file in the cache takes precedence over the one that came with the program.
    auto cached = Files::Read(Folders::cache + "/" + name);
    return cached ? cached : PackageFiles::Read(name);
}

// Its first entry, for the kinds that are one thing in a bundle.
std::string MainAsset(std::string bytes, const std::string& path) {
    auto bundle = Bundle::FromBytes(std::move(bytes), path);
    if (bundle->Entries().empty()) throw Error("{} is empty", path);
    // Copied, because the entry's bytes belong to the bundle, which is let go on return.
    return std::string(bundle->Entries().front().bytes);
}

Resource Open(std::string bytes, const std::string& path, ResourceType type) {
    switch (type) {
        case ResourceType::Web_Prefab:
            return {.prefab = Template::Parse(MainAsset(std::move(bytes), path), path)};
        case ResourceType::Web_Texture:
            return {.texture = Textures::FromFile(path, MainAsset(std::move(bytes), path))};
        case ResourceType::Web_AssetBundle:
            return {.bundle = Bundle::FromBytes(std::move(bytes), path)};
        case ResourceType::Web_Text_Str:
        case ResourceType::Web_Text_Byte:
            return {.bytes = std::move(bytes)};
        default:
            // Sounds and films are bundles too and give the bytes of their first entry, while the
            // two text types above keep the file's bytes as they are.
            return {.bytes = MainAsset(std::move(bytes), path)};
    }
}

ResourceRef BuiltIn(const std::string& path, ResourceType type) {
    if (type == ResourceType::Web_Prefab)
        if (auto prefab = Assets::FindTemplate(path))
            return std::make_shared<Resource>(Resource{.prefab = prefab});
    if (type == ResourceType::Web_Texture)
        if (auto texture = Textures::Get(path); texture != Textures::Missing())
            return std::make_shared<Resource>(Resource{.texture = texture});
    // A sound "a/b" is sought as "a/b.ogg", anything else as "a/b.txt". A prefab or texture not
    // found above comes here too and would then have only bytes set.
    const char* ending = type == ResourceType::Web_AudioClip ? ".ogg" : ".txt";
    if (auto bytes = Assets::Read(path + ending))
        return std::make_shared<Resource>(Resource{.bytes = *bytes});
    Log::Error("Not Found File:{}", path);
    return nullptr;
}

}  // namespace

ResourceRef LoadPackage::SyncLoad(const std::string& path, ResourceType type, bool isEncrypted) {
    auto bytes = ReadFile(path + RESOURCE_POST);
    if (!bytes) return BuiltIn(path, type);
    ResourceRef resource;
    // When deciphering or opening throws, the resource stays null; a damaged file is not replaced
    // by a built-in asset.
    Guard("resources", [&] {
        if (isEncrypted) bytes = CEncrypt::DecryptBytes(std::move(*bytes));
        resource = std::make_shared<Resource>(Open(std::move(*bytes), path, type));
    });
    return resource;
}

}  // namespace spare

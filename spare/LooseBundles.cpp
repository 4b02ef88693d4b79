/*
 * Serves templates, textures and sprites from bundle files in the writable folder. PathOf builds
 * an asset path and makes sure that Source is registered; the engine then asks Source for that
 * path, and Source takes it apart again and reads the entry through Find. Opened bundles are kept
 * by name until Unload.
 */
#include "spare/LooseBundles.h"

#include <map>

#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "resources/Bundle.h"

namespace spare {

using namespace resources;
using namespace engine;

namespace {

const std::string KFolder = "asset/bundles/";

std::map<std::string, BundleRef>& Open() {
    static std::map<std::string, BundleRef> open;
    return open;
}

BundleRef Find(const std::string& block) {
    // This makes an empty entry for a new name. A bundle that was absent or failed to open stays
    // empty, so the next call tries again.
    auto& bundle = Open()[block];
    auto path = Folders::writable + "/" + KFolder + block;
    if (!bundle && Files::IsSafeName(block) && Files::Exists(path))
        Guard("bundles", [&] { bundle = Bundle::Open(path); });
    return bundle;
}

// Lets the engine look into them: "asset/bundles/cube/Lamp.xml" lies in the bundle "cube".
class Source : public AssetSource {
 public:
    // PathOf reads this flag to add the source once; the destructor clears it, so a source that
    // was dropped is added again at the next path.
    Source() { isThere = true; }
    ~Source() override { isThere = false; }
    std::optional<std::string> Read(std::string_view path) override {
        size_t begin = path.find(KFolder), slash = path.rfind('/');
        // There must be a slash after the folder. In "asset/bundles/cube/Lamp.xml" the folder
        // takes 14 characters and the last slash is at 18, which gives block "cube" and entry
        // "Lamp.xml"; "asset/bundles/Lamp.xml" has no block and gives nothing.
        if (begin == path.npos || slash < begin + KFolder.size()) return std::nullopt;
        begin += KFolder.size();
        auto bundle = Find(std::string(path.substr(begin, slash - begin)));
        auto entry = bundle ? bundle->Find(path.substr(slash + 1)) : nullptr;
        return entry ? std::optional<std::string>(entry->bytes) : std::nullopt;
    }
    static inline bool isThere = false;
};

std::string PathOf(const std::string& block, const std::string& name) {
    if (!Source::isThere) Assets::AddSource(std::make_unique<Source>());
    return KFolder + block + "/" + name;
}

}  // namespace

std::shared_ptr<const Template> LooseBundles::Load(const std::string& block,
                                                   const std::string& name) {
    return Assets::FindTemplate(PathOf(block, name));
}

void LooseBundles::Unload(const std::string& block) {
    // The next Find opens the file anew.
    Open().erase(block);
    Assets::Renew();
}

SpriteRef LooseBundles::GetHolidaySprB(const std::string& name) {
    auto texture = Textures::Get(PathOf("holidayspr", name));
    if (texture == Textures::Missing()) return nullptr;
    auto sprite = std::make_shared<Sprite>();
    sprite->texture = texture;
    // The sprite covers the whole texture, at its size in pixels.
    sprite->uv = {0, 0, 1, 1};
    sprite->size = Vec2(texture->width, texture->height);
    sprite->name = name;
    return sprite;
}

SpriteRef LooseBundles::GetAtlasB(const std::string& atlas, const std::string& name) {
    // The last slash parts block and entry, so atlas "ui" is the bundle "atlas/ui".
    auto path = PathOf("atlas", atlas) + "/" + name;
    return Sprites::Has(path) ? Sprites::Get(path) : nullptr;
}

// Without a sprite the old picture stays, unless needHide turns its node off.
void LooseBundles::SafeChange(Image& image, const SpriteRef& sprite, bool needHide) {
    if (sprite)
        image.SetSprite(sprite);
    else if (needHide)
        image.Host().SetActive(false);
}

std::string LooseBundles::NoticeStr() {
    // Read straight from the folder, not from a bundle; empty when there is no such file.
    return Files::Read(Folders::writable + "/" + KFolder + "notice.txt").value_or("");
}

}  // namespace spare

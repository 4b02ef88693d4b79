#include "resources/BundleLoad.h"

#include <sstream>

#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/core/FromAssets.h"
#include "engine/draw/Names.h"
#include "engine/draw/Texture.h"
#include "resources/BundleFolder.h"
#include "resources/MaterialFile.h"

namespace resources {

using namespace engine;

COMPONENT(BundleLoad) {}

namespace {

constexpr const char* KManifestBundle = "AssetBundle";
constexpr const char* KManifest = "AssetBundleManifest";

// The engine asks it before the built-in assets. It goes when the sources are cleared, while the
// loader may stay.
class Bundles : public AssetSource {
 public:
    Bundles() { isThere = true; }
    ~Bundles() override { isThere = false; }
    std::optional<std::string> Read(std::string_view path) override {
        return BundleLoad::Read(path);
    }
    void OnDamaged() override { BundleFolder::ForgetArchive(); }
    static inline bool isThere = false;
};

}  // namespace

void BundleLoad::Init() {
    Host().SurviveSceneChanges();
    Guard("bundles", [] {
        BundleFolder::TidyUp();
        isWaiting = BundleFolder::BeginStart();
    });
    LoadManifest();
    if (!Bundles::isThere) Assets::AddSource(std::make_unique<Bundles>());
}

void BundleLoad::OnDestroy() {
    Clear();
    mRootManifest.reset();
}

void BundleLoad::LoadManifest() {
    auto bundle = LoadFromFile(KManifestBundle);
    auto entry = bundle ? bundle->Find(KManifest) : nullptr;
    if (!entry) return;
    Manifest manifest;
    std::istringstream lines{std::string(entry->bytes)};
    for (std::string line; std::getline(lines, line);) {
        std::istringstream names(line);
        std::string name, needed;
        std::getline(names, name, '\t');
        auto& all = manifest[name];
        while (std::getline(names, needed, '\t')) all.push_back(needed);
    }
    mRootManifest = std::move(manifest);
}

// ---------------------------------------------------------------- look-up

BundleRef BundleLoad::LoadFromFile(const std::string& name) {
    auto path = BundleFolder::Path() + "/" + name;
    if (!Files::IsSafeName(name) || !Files::Exists(path)) return nullptr;
    BundleRef bundle;
    if (!Guard("bundles", [&] { bundle = Bundle::Open(path); })) BundleFolder::ForgetArchive();
    return bundle;
}

void BundleLoad::Open(const std::string& name) {
    if (dict.contains(name)) return;
    if (auto bundle = LoadFromFile(name)) dict[name] = bundle;
}

std::optional<std::string> BundleLoad::Read(std::string_view pathWithEnding) {
    if (!mRootManifest || isWaiting) return std::nullopt;
    auto name = BundleNameOf(pathWithEnding);
    if (!dict.contains(name)) {
        auto known = mRootManifest->find(name);
        if (known != mRootManifest->end())
            for (auto& needed : known->second) Open(needed);
        Open(name);
    }
    auto bundle = dict.find(name);
    auto entry = bundle == dict.end() ? nullptr : bundle->second->Find(LastPart(pathWithEnding));
    return entry ? std::optional<std::string>(entry->bytes) : std::nullopt;
}

// ---------------------------------------------------------------- making

Ref<Node> BundleLoad::LoadBundle(std::string_view path, const Ref<Node>& parent) {
    auto above = parent ? parent : Scenes::Active();
    return Assets::Create(path, above ? above : &Engine::Current().Root());
}

std::shared_ptr<const Template> BundleLoad::OnlyLoad(std::string_view path) {
    return Assets::FindTemplate(path);
}

MaterialRef BundleLoad::LoadMaterial(std::string_view path) {
    static FromAssets<std::map<std::string, MaterialRef>> materials;
    auto& material = (*materials)[LowerCase(path)];
    auto file = std::string(path) + ".material";
    auto text = material ? std::nullopt : Assets::Read(file);
    if (text) Guard("materials", [&] { material = ParseMaterial(*text, file); });
    return material;
}

// ---------------------------------------------------------------- closing

void BundleLoad::TryReloadBundle(const std::vector<std::string>& files) {
    for (auto& file : files) {
        if (!file.starts_with("AssetBundle/") && !file.starts_with("AssetBundle\\")) continue;
        dict.clear();
        mRootManifest.reset();
        LoadManifest();
        return Assets::Renew();
    }
}

void BundleLoad::OnArchiveChecked() {
    BundleFolder::EndStart();
    if (!std::exchange(isWaiting, false)) return;
    Textures::KeepFiles();
    Assets::Renew();
}

void BundleLoad::UnloadBundle(std::string_view path) {
    dict.erase(LowerCase(path));
}

void BundleLoad::Clear() {
    dict.clear();
    Assets::Renew();
    Log::Info("Clear Bundles");
}

}  // namespace resources

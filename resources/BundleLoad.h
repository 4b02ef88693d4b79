#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Template.h"
#include "engine/draw/Material.h"
#include "framework/VaroSingleton.h"
#include "resources/Bundle.h"

namespace resources {

// Brings the unpacked bundles into the engine's look-up of assets, before the built-in ones. So
// whatever names an asset by its path gets the one of the bundles, without asking here. Program
// start makes it, once the built-in assets are there.
class BundleLoad : public framework::VaroSingleton<BundleLoad> {
 public:
    // A new copy of a template, named as the last part of the path; in the scene when it gets no
    // parent.
    engine::Ref<engine::Node> LoadBundle(std::string_view path,
                                         const engine::Ref<engine::Node>& parent = nullptr);
    // The template alone: to have it ready, or to look into it.
    std::shared_ptr<const engine::Template> OnlyLoad(std::string_view path);
    // The material that all share who ask for this path; none when there is none.
    engine::MaterialRef LoadMaterial(std::string_view path);

    // After an update that brought these files: other bundles are read from now on.
    void TryReloadBundle(const std::vector<std::string>& files);
    void UnloadBundle(std::string_view path);
    // Closes all bundles. What was made of them stays with those who have it.
    static void Clear();

    // The login has come to the check of the archive, which can bring another set.
    static void OnArchiveChecked();

    // The bytes of "UIForm/MailUI.xml" from its bundle.
    static std::optional<std::string> Read(std::string_view pathWithEnding);

    void OnDestroy() override;

 protected:
    void Init() override;

 private:
    static void LoadManifest();
    static BundleRef LoadFromFile(const std::string& name);
    static void Open(const std::string& name);

    // For each bundle the names of all that it depends on, directly or through others.
    using Manifest = std::map<std::string, std::vector<std::string>, std::less<>>;
    static inline std::optional<Manifest> mRootManifest;  // none: there are no bundles
    static inline bool isWaiting = false;  // until the archive is checked the built-in assets serve
    static inline std::map<std::string, BundleRef, std::less<>> dict;  // the open ones
};

}  // namespace resources

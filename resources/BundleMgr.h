#pragma once

#include <map>
#include <string>
#include <string_view>

#include "framework/VaroSingleton.h"

namespace resources {

// Makes what forms and their widgets show of templates.
class BundleMgr : public framework::VaroSingleton<BundleMgr> {
 public:
    // A new copy with each call.
    engine::Ref<engine::Node> LoadBundleAsset(std::string_view path,
                                              const engine::Ref<engine::Node>& parent = nullptr);
    // One that stands in the scene by itself; the same one again if it was asked for with isCatch.
    engine::Ref<engine::Node> LoadResource(const std::string& path, bool isCatch = false);

 private:
    std::map<std::string, engine::Ref<engine::Node>> mHT;
};

}  // namespace resources

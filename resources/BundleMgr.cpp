#include "resources/BundleMgr.h"

#include "resources/BundleLoad.h"

namespace resources {

using namespace engine;

COMPONENT(BundleMgr) {}

Ref<Node> BundleMgr::LoadBundleAsset(std::string_view path, const Ref<Node>& parent) {
    return BundleLoad::instance().LoadBundle(path, parent);
}

Ref<Node> BundleMgr::LoadResource(const std::string& path, bool isCatch) {
    auto known = mHT.find(path);
    if (known != mHT.end() && known->second) return known->second;
    auto made = LoadBundleAsset(path);
    if (made && isCatch) mHT[path] = made;
    return made;
}

}  // namespace resources

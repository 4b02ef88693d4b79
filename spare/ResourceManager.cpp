/*
 * Hands out resources by name from a map of weak pointers, which keeps none of them alive by
 * itself. Both ways of asking end in RequestResouce, where a missing one is loaded.
 */
#include "spare/ResourceManager.h"

namespace spare {

COMPONENT(ResourceManager) {}

ResourceRef ResourceManager::RequestResouce(const std::string& name, ResourceType type,
                                            bool isEncrypted) {
    auto& known = m_mapRes[name];
    auto resource = known.lock();
    // The local pointer holds the new resource until it is returned; the map's weak one couldn't.
    // After a failed load the entry stays empty, so the next request tries again.
    if (!resource) known = resource = LoadPackage::SyncLoad(name, type, isEncrypted);
    return resource;
}

void ResourceManager::AsyncRequestResouce(const std::string& name, ResourceType type,
                                          engine::Callback<ResourceRef> finish, bool isEncrypted) {
    if (auto resource = m_mapRes[name].lock()) return finish(resource);
    After(0, [=, this] { finish(RequestResouce(name, type, isEncrypted)); });
}

}  // namespace spare

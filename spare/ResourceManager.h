#pragma once

#include <map>
#include <string>

#include "engine/core/Callback.h"
#include "framework/VaroSingleton.h"
#include "spare/LoadPackage.h"

namespace spare {

// Resource files that several share: each is loaded once, and goes with the last who holds it.
class ResourceManager : public framework::VaroSingleton<ResourceManager> {
 public:
    // None when it can't be loaded.
    ResourceRef RequestResouce(const std::string& name, ResourceType type, bool isEncrypted = true);
    // In a later frame, unless it is there already.
    void AsyncRequestResouce(const std::string& name, ResourceType type,
                             engine::Callback<ResourceRef> finish, bool isEncrypted = true);

 private:
    std::map<std::string, std::weak_ptr<const Resource>> m_mapRes;
};

}  // namespace spare

#pragma once

#include <string>

#include "engine/core/Node.h"

namespace battle {

// The figures and agents of the field, from their templates.
class Models {
 public:
    // One without a template gets a plain stand-in that can fight, and one line in the log.
    static engine::Ref<engine::Node> Load(const std::string& path,
                                          const engine::Ref<engine::Node>& parent);
};

}  // namespace battle

#pragma once

#include <cstdint>
#include <string>

#include "engine/core/FromAbove.h"

namespace sdk {

// Counts steps of the game's design, purchases, and where money comes from and goes.
class DesignAnalytics : public engine::FromAbove<DesignAnalytics> {
 public:
    enum class Flow { Source = 1, Sink = 2 };

    virtual void Init() {}
    virtual void DesignEvent(const std::string& /*name*/, float /*value*/) {}
    virtual void BusinessEvent(const std::string& /*currency*/, int32_t /*cents*/,
                               const std::string& /*itemType*/, const std::string& /*itemId*/,
                               const std::string& /*cartType*/, const std::string& /*receipt*/,
                               const std::string& /*signature*/) {}
    virtual void ResourceEvent(Flow, const std::string& /*currency*/, float /*amount*/,
                               const std::string& /*itemType*/, const std::string& /*itemId*/) {}
};

}  // namespace sdk

#pragma once

#include "engine/core/Component.h"

namespace ui {

// A guild's badge on a cloth of its colour: the template Guild/Banner, and banners in the hall.
class GuildBanner : public engine::Component {
 public:
    void SetBadge(int32_t badge);

    // The cloth of a badge: City/...
    static std::string ClothOf(int32_t badge);
    static std::string NameOf(int32_t badge);  // in Atlas_GuildIcon
};

}  // namespace ui

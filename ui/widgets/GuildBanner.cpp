#include "ui/widgets/GuildBanner.h"

#include "framework/Fill.h"
#include "framework/XConsts.h"

namespace ui {

COMPONENT(GuildBanner) {}

namespace {

constexpr const char* KCloths[] = {"guild-cloth-red", "guild-cloth-blue", "guild-cloth-green",
                                   "guild-cloth-brass", "guild-cloth-violet"};
constexpr int KSigns = 10;  // as many badges in a row show another sign

}  // namespace

// The badges' colours go round like this; content/art/Atlas_GuildIcon has them.
std::string GuildBanner::ClothOf(int32_t badge) {
    const int sign = (badge - 1) % KSigns, turn = (badge - 1) / KSigns;
    return KCloths[(sign + 2 * turn + sign / 5) % std::size(KCloths)];
}

std::string GuildBanner::NameOf(int32_t badge) {
    return "徽章_" + std::to_string(badge);
}

void GuildBanner::SetBadge(int32_t badge) {
    framework::Fill(this)
        .Picture("Cloth", "City", ClothOf(badge))
        .Picture("guildFlag", framework::XConsts::KAtlasGuildIcon, NameOf(badge));
}

}  // namespace ui

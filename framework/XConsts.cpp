#include "framework/XConsts.h"

#include <algorithm>

namespace framework {

int32_t XConsts::GetHeroBgByStar(int32_t star) {
    if (star < 3) return star;
    return star < 5 ? 3 : star < 8 ? 4 : star < 11 ? 5 : 6;
}

std::string_view XConsts::GetQualityBgByStar(int32_t star) {
    return KHeroQualityBgSpriteName[GetHeroBgByStar(star)];
}

std::string_view XConsts::GetQualityBgFragByStar(int32_t star) {
    if (star < 3) return KVSPCampBgFragSpriteName[star];
    return KVSPCampBgFragSpriteName[star < 5 ? 3 : star < 7 ? 4 : star < 9 ? 5 : 6];
}

std::string XConsts::GetArmorPropertyIconName(int32_t quality, int32_t index) {
    const int32_t band = std::min(quality / 4 + 1, 4);
    return std::string(KArmorPropertyIconName[index]) + std::to_string(band);
}

std::string XConsts::GetKeyStrSkill(std::string_view key, int32_t idx) {
    return "<" + std::string(key) + (idx ? std::to_string(idx) : "") + ">";
}

}  // namespace framework

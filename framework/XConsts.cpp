/*
 * Folds a hero's star count into one of seven bands, the index into the frame pictures: 7 stars
 * give band 4, 8 give 5, and from 11 on it stays 6.
 */
#include "framework/XConsts.h"

namespace framework {

int32_t XConsts::GetHeroBgByStar(int32_t star) {
    if (star < 3) return star;
    return star < 5 ? 3 : star < 8 ? 4 : star < 11 ? 5 : 6;
}

std::string_view XConsts::GetQualityBgByStar(int32_t star) {
    return KHeroQualityBgSpriteName[GetHeroBgByStar(star)];
}

}  // namespace framework

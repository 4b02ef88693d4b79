/*
 * Names the music for the waves and for the fights.
 */
#pragma once

namespace battle {

inline constexpr const char *KMusicOfWaves = "主城挂机音乐", *KMusicOfFights = "战斗音乐";

}  // namespace battle

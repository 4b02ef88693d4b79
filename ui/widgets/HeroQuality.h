#pragma once

#include <string_view>

namespace Config {
class heroes_Record;
}

namespace ui {

// The frame and ground that a hero's quality gives his card, by the names of XConsts.
struct HeroQuality {
    explicit HeroQuality(const Config::heroes_Record& row);

    std::string_view frame, ground;
    std::string_view fragment;  // the frame of his pieces; empty: they keep theirs
};

// The picture of "Kit" behind someone of this camp; 0: of none.
std::string_view GroundOf(int32_t camp);

}  // namespace ui

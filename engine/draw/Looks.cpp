#include "engine/draw/Looks.h"

namespace engine {

// The values of "Plain", which every look has:
//     _Bright     multiplies the colours
//     _Alpha      multiplies how much covers what is behind
//     _Flash      a colour laid over the picture; its alpha says how much
//     _Grey       0 to 1: how much of the colours gives way to one tone,
//     _GreyTone   which is this, multiplied by the brightness,
//     _GreyBase   plus this
//     _Add        0 to 1: adds light in place of covering
//     _Lit        scenes only: not darkened by the global _Darkness
const std::vector<Look>& Look::All() {
    static const std::vector<Look> looks = {
        {"Plain", "Plain", {{"_Bright", Vec4(1)}, {"_Alpha", Vec4(1)}, {"_GreyTone", Vec4(1)}}},
        // Switched off: the warm grey of wood ash.
        {"Grey", "Plain", {{"_Grey", Vec4(1)}, {"_GreyTone", {0.94f, 0.84f, 0.71f, 1}}}},
        // Turned to stone: cool in the shade.
        {"Stone",
         "Plain",
         {{"_Grey", Vec4(1)},
          {"_GreyTone", {0.74f, 0.77f, 0.74f, 1}},
          {"_GreyBase", {0.02f, 0.04f, 0.18f, 0}}}},
        {"Additive", "Plain", {{"_Add", Vec4(1)}}},
        // Bright while all else is dark: effects of skills.
        {"Lit", "Plain", {{"_Lit", Vec4(1)}}},
        // One colour in the shape of the picture: set _Flash.
        {"Solid", "Plain", {{"_Flash", Vec4(1)}}},
        // A band of light that passes over, again and again.
        {"Shine",
         "Shine",
         {{"_ShineColor", {1, 0.97f, 0.85f, 0.6f}},
          {"_ShineWidth", Vec4(60)},
          {"_ShineSpeed", Vec4(700)},
          {"_ShineGap", Vec4(1800)}},
         true},
        // Ground with a pool of light, like the picture Places/glow: a field's and the town's.
        {"Lamplit",
         "Lamplit",
         {{"_Lamp", {0, 0, 11.52f, 11.52f}},
          {"_LampInner", {1, 0.85f, 0.54f, 0.56f}},
          {"_LampMiddle", {1, 0.77f, 0.42f, 0.21f}},
          {"_LampOuter", {1, 0.7f, 0.36f, 0}}}},
        {"LamplitTown",
         "Lamplit",
         {{"_Lamp", {0, -8, 22.2f, 35.5f}},
          {"_LampInner", {1, 0.85f, 0.54f, 0.52f}},
          {"_LampMiddle", {1, 0.77f, 0.42f, 0.19f}},
          {"_LampOuter", {1, 0.7f, 0.36f, 0}}}},
    };
    return looks;
}

int Look::Find(std::string_view name) {
    auto& all = All();
    for (size_t i = 0; i < all.size(); ++i)
        if (all[i].name == name) return static_cast<int>(i);
    return -1;
}

}  // namespace engine

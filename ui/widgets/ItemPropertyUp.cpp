/*
 * Writes a name and two figures into one row of texts. The public setters differ in how they turn
 * their figures into text; Show then looks up the name and fills the three texts.
 */
#include "ui/widgets/ItemPropertyUp.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/Numbers.h"

namespace ui {

using framework::Number;
using framework::XConsts;

COMPONENT(ItemPropertyUp) {}

namespace {

// Above 1 a figure is written as a whole number, otherwise as a percentage: 0.125 becomes
// "12.50%", and exactly 1 becomes "100.00%".
std::string TextOf(float figure) {
    return figure > 1 ? std::to_string(player::Whole(figure))
                      : fmt::format("{:.2f}%", figure * 100);
}

std::string TextOf(int32_t power) {
    return Number(power);
}

}  // namespace

// property is used directly as an index, so it must lie within KPropertyName.
void ItemPropertyUp::SetData(int32_t property, float before, float after) {
    Show(XConsts::KPropertyName[property], TextOf(before), TextOf(after));
}

void ItemPropertyUp::SetDataLevel(int32_t before, int32_t after) {
    Show("UI_Level", std::to_string(before), std::to_string(after));
}

void ItemPropertyUp::SetDataFighting(int32_t before, int32_t after) {
    Show("UI_Fighting", TextOf(before), TextOf(after));
}

void ItemPropertyUp::Show(std::string_view name, const std::string& before,
                          const std::string& after) {
    framework::Fill(this)
        .Text("ObjectBg/TextProName", framework::GetString(name))
        .Text("ObjectBg/TextProBefore", before)
        .Text("ObjectBg/TextProAfter", after);
}

}  // namespace ui

/*
 * Shows a rank either as a number on a pennant or as plain words; each call shows one of the two
 * and hides the other.
 */
#include "ui/widgets/PlaceSign.h"

#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"

namespace ui {

using framework::Fill;

COMPONENT(PlaceSign) {}

namespace {

constexpr int32_t KWithMedal = 3, KLongNumber = 1000;
constexpr float KWidth = 82, KLongWidth = 100;

}  // namespace

void PlaceSign::SetPlace(int32_t place) {
    Fill(this).Shown("Pennant", place > 0).Shown("Words", place < 1);
    if (place < 1) {
        Fill(this).Text("Words", framework::GetString("UI_Ranklist"));
        return;
    }
    const auto number = std::to_string(place);
    // The first three have pictures of their own, named by their number; the rest share one.
    if (place <= KWithMedal)
        Fill(this).Picture("Pennant", framework::XConsts::KAtlasBackGround, "排名数字" + number);
    else
        Fill(this).Picture("Pennant", "Kit", "place-blue");
    auto pennant = Need<engine::Widget>("Pennant");
    // Set each time, so a reused sign gets narrow again: 999 is 82 wide, 1000 is 100.
    pennant->SetSize({place < KLongNumber ? KWidth : KLongWidth, pennant->Size().y});
    Fill(this).Text("Pennant/Number", number);
}

void PlaceSign::SetPlaces(int32_t first, int32_t last) {
    if (first == last) return SetPlace(first);
    // 4 and 10 give "4-10"; 101 and 0 give "101＋".
    const auto end = last ? "-" + std::to_string(last) : "＋";
    Fill(this)
        .Shown("Pennant", false)
        .Shown("Words", true)
        .Text("Words", std::to_string(first) + end);
}

}  // namespace ui

/*
 * Turns property rates into text, either as rows below a node or as one line for the suit bonus of
 * a stage. Both take fractions and multiply them by 100.
 */
#include "ui/role/Rates.h"

#include <fmt/format.h>

#include "config/tables/equip_role.pb.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"

namespace ui {

using namespace engine;

namespace {

std::string NameOf(int32_t property) {
    return framework::GetString(framework::XConsts::KPropertyName[property]);
}

}  // namespace

// The format is a parameter, which fmt can't check at compile time, hence fmt::runtime; one that
// doesn't fit throws when a row is written. By default 0.123456789 becomes +12.3457%.
void ShowRates(const Ref<Node>& parent, const player::Properties& rates, std::string_view format) {
    framework::FillRows(parent, "UIForm/Heroes/Figure", rates,
                        [&](const Ref<Node>& row, const auto& rate) {
                            framework::Fill(row)
                                .Text("Name", NameOf(rate.first))
                                .Text("Num", fmt::format(fmt::runtime(format), rate.second * 100));
                        });
}

// Two spaces part the entries. Without suit properties the text is empty, and RoleArmorLevelUpUI
// then hides its suit line.
std::string SuitText(const Config::equip_role_Record& stage) {
    std::string text;
    for (int i = 0; i < stage.suit_property_type_size(); ++i)
        text += fmt::format("{}{} +{:.6g}%", i ? "  " : "", NameOf(stage.suit_property_type(i)),
                            ShownAt(stage.suit_property_num(), i) * 100);
    return text;
}

}  // namespace ui

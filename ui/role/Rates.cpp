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

// With as few digits as it needs.
std::string TextOf(float rate) {
    return fmt::format("+{:.6g}%", rate * 100);
}

}  // namespace

void ShowRates(const Ref<Node>& parent, const player::Properties& rates) {
    framework::FillRows(
        parent, "UIForm/Heroes/Figure", rates, [](const Ref<Node>& row, const auto& rate) {
            framework::Fill(row).Text("Name", NameOf(rate.first)).Text("Num", TextOf(rate.second));
        });
}

std::string SuitText(const Config::equip_role_Record& stage) {
    std::string text;
    for (int i = 0; i < stage.suit_property_type_size(); ++i)
        text += (i ? "  " : "") + NameOf(stage.suit_property_type(i)) + " " +
                TextOf(ShownAt(stage.suit_property_num(), i));
    return text;
}

}  // namespace ui

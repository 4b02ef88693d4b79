/*
 * Draws what each camp gives to a team, with the active tiers highlighted. ShowAll groups the aura
 * table by camp and fills one row per camp; SetData then writes a line for each record of that
 * camp and sets the icon. Whether a tier is active is decided by the caller's list alone, and
 * nothing here counts heroes.
 */
#include "ui/formation/ItemAura.h"

#include <algorithm>

#include "config/Decimal.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/aura.pb.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemAuraIcon.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::XConsts;

COMPONENT(ItemAura) {}

namespace {

// Joins the gains of one tier with commas. Types and numbers are parallel lists: the number at
// place i belongs to the property type at place i.
std::string GainsOf(const Config::aura_Record& aura) {
    std::string gains;
    for (int i = 0; i < aura.property_type_size(); ++i)
        gains += (i ? ", " : "") + GetString(XConsts::KPropertyName[aura.property_type(i)]) + " +" +
                 config::Decimal(ShownAt(aura.property_num(), i), 7).Shortest() + "%";
    return gains;
}

}  // namespace

void ItemAura::SetData(int32_t camp, const player::AuraList& records,
                       const player::AuraList& active) {
    const auto isActive = [&](auto& aura) {
        return std::ranges::any_of(active, [&](auto& one) { return one->id() == aura->id(); });
    };
    // The first active record in the order given. It may be the end of the list, so isLit has to
    // be tested before best is read; without an active tier the icon gets 0.
    const auto best = std::ranges::find_if(records, isActive);
    const bool isLit = best != records.end();
    framework::FillRows(Need<Node>("Tiers"), "UIForm/AuraTier", records,
                        [&](const Ref<Node>& line, const auto& aura) {
                            // Judged line by line, so if several tiers of a camp are active, each
                            // of them is coloured.
                            const Color color = isActive(aura) ? inks::KGood : inks::KSoft;
                            Fill(line)
                                .Text("Heroes", GetString("UI_AuraWaterDes", aura->num()) + ":")
                                .Text("Gains", GainsOf(*aura))
                                .Color("Heroes", color)
                                .Color("Gains", color);
                        });
    Fill(this).Shown("Lit", isLit).Shown("Unlit", !isLit);
    Need<ItemAuraIcon>("AuraPos")->SetData(static_cast<Msg::TCampType>(camp),
                                           isLit ? (*best)->num() : 0);
}

void ItemAura::ShowAll(const Ref<Node>& rows, const player::AuraList& active) {
    OrderedMap<int32_t, player::AuraList> camps;
    // Makes only empty entries, to fix the order of the rows. The records come from the table
    // below, active ones included; adding them here as well would show them twice.
    for (auto& aura : active) camps[aura->param()];  // they come first
    const auto table = config::CfgMgr::GetTable<Config::aura>();
    for (auto& aura : table->records()) camps[aura.param()].push_back({table, &aura});
    framework::FillRows(rows, "UIForm/ItemAura", camps,
                        [&](const Ref<Node>& row, const auto& camp) {
                            row->Need<ItemAura>("")->SetData(camp.first, camp.second, active);
                        });
}

}  // namespace ui

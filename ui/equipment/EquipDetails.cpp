/*
 * Fills a panel with one piece of equipment: its icon, name, kind, own properties and the gains of
 * its suit. SetData takes a known record and ends in ShowSuit, which finds the suit by quality and
 * star and colours each gain by how many pieces the owner wears. SetRandomEquip has no record to
 * read, so it hides the three blocks that SetData and ShowSuit switch on again.
 */
#include "ui/equipment/EquipDetails.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/suit.pb.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemEquip.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::FillRows;
using framework::GetString;
using framework::XConsts;

COMPONENT(EquipDetails) {}

namespace {

// Looked up by the record's location_type, so the entries must stay in the order of its numbers.
constexpr framework::NameTable KPlaces{
    {"None", "UI_Equip_Weapon", "UI_Equip_Head", "UI_Equip_Chest", "UI_Equip_Trinket"}};
constexpr framework::NameTable KQualities{{"NULL", "UI_Quality1", "UI_Quality2", "UI_Quality3",
                                           "UI_Quality4", "UI_Quality5", "UI_Quality6"}};

// The amount is finished text, so that ShowProperty serves both the plain "+5" of a piece and the
// "+5%" of a suit.
struct Property {
    int32_t type;
    std::string amount;
};

void ShowProperty(const Ref<Node>& row, const Property& property) {
    Fill(row)
        .Text("Label", GetString(XConsts::KPropertyName[property.type]))
        .Text("Amount", property.amount);
}

}  // namespace

void EquipDetails::SetData(const Config::equip_Record& equip, const player::HeroData* owner) {
    Need<ItemEquip>("Item")->SetData(equip.id(), 0);
    Fill(this)
        .Text("Name", GetString(equip.name()))
        .Text("Kind", GetString(KPlaces[equip.location_type()]))
        .Shown("Properties", true);
    // Types and amounts are parallel lists in the record: entry i of one belongs to entry i of the
    // other.
    std::vector<Property> properties;
    for (int i = 0; i < equip.property_type_size(); ++i)
        properties.push_back(
            {equip.property_type(i), "+" + std::to_string(ShownAt(equip.property_num(), i))});
    FillRows(Need<Node>("Properties"), "UIForm/EquipProperty", properties, ShowProperty);
    ShowSuit(equip, owner);
}

// Each piece beyond the first brings one more of the suit's gains into force.
void EquipDetails::ShowSuit(const Config::equip_Record& equip, const player::HeroData* owner) {
    // Quality 5 with 3 stars gives 503. The same number finds the suit's record and the owner's
    // count of worn pieces.
    const int32_t id = equip.quality() * 100 + equip.star();
    const auto suit = CfgMgr::GetRecordById<Config::suit>(id);
    Fill(this).Shown("Suit", bool(suit)).Shown("NoSuit", !suit);
    if (!suit) return;
    const int32_t worn = owner ? owner->SuitActiveList().Get(id) : 0;
    Fill(this).Text("Suit/Name", config::Format("{0} ({1}/4)", GetString(suit->name()), worn));
    std::vector<Property> gains;
    for (int i = 0; i < suit->property_type_size(); ++i)
        gains.push_back(
            {suit->property_type(i), config::Format("+{0}%", ShownAt(suit->property_num(), i))});
    // Counts up by one with each row, so the rows must be filled once each and in the order of the
    // gains. With 3 pieces worn, the gains that need 2 and 3 are drawn in KGood and the one that
    // needs 4 in KSoft.
    int32_t needed = 2;
    FillRows(Need<Node>("Suit/Gains"), "UIForm/PropertyLine", gains,
             [&](const Ref<Node>& row, const Property& gain) {
                 ShowProperty(row, gain);
                 const Color& color = worn >= needed++ ? inks::KGood : inks::KSoft;
                 Fill(row).Color("Label", color).Color("Amount", color);
             });
}

void EquipDetails::SetRandomEquip(int32_t quality, int32_t star) {
    Need<ItemEquip>("Item")->SetRandomEquip(quality, star, 0);
    Fill(this)
        .Text("Name", GetString("UI_RandomEquip"))
        .Text("Kind", GetString("UI_RandomEquipOf", GetString(KQualities[quality]), star))
        .Shown("Properties", false)
        .Shown("Suit", false)
        .Shown("NoSuit", false);
}

}  // namespace ui

// Equipment: what a piece is, its sale, the forge, and what heroes wear.
#include <gmock/gmock.h>

#include "player/parts/Bag.h"
#include "player/units/HeroData.h"
#include "proto/PlayerRecords.pb.h"
#include "server/Purse.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/equipment/EquipInfoUI.h"
#include "ui/equipment/EquipSellUI.h"
#include "ui/widgets/CountEntry.h"

using namespace engine;
using namespace ui;

namespace {

struct EquipmentTest : GameTest {
    // For the server, too.
    void Have(const Msg::LootObject& thing) {
        server::Purse::Told told;
        server::Purse(there()).Give({thing}, &told);
        player().bag->GainObject(thing, Msg::EObjectSourceType_NULL);
    }
};

}  // namespace

TEST_F(EquipmentTest, APieceTellsWhatItIs) {
    const std::pair<const char*, std::function<void()>> cards[] = {
        {"equip-plain",
         [&] { Show<EquipInfoUI>()->SetData(EquipInfoUI::EEquipInfoUIType_FromBag, 1, 7); }},
        {"equip-suit",
         [&] { Show<EquipInfoUI>()->SetData(EquipInfoUI::EEquipInfoUIType_Compose, 44, 0); }},
        {"equip-random", [&] { Forms().OnItemClicked(Thing(Msg::EObject_Equip, 1, 0, 5, 3)); }},
        {"equip-sale", [&] { Show<EquipSellUI>()->SetData(11, 1234); }}};
    for (auto& [name, show] : cards) {
        show();
        Settle();
        Look(name, show);
        for (auto form : {"EquipInfoUI", "EquipSellUI"}) Forms().CloseUIForms(form);
        Settle();
    }
}

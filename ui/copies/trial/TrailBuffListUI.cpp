/*
 * Lists the buffs of the current trial. ShowBuffs sorts a copy before it sets the count, because
 * the list's filled handler draws each row from that copy.
 */
#include "ui/copies/trial/TrailBuffListUI.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/trail_buff.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Trail.h"
#include "ui/copies/trial/ItemTrailBuff.h"

namespace ui {

using namespace engine;

COMPONENT(TrailBuffListUI) {}

void TrailBuffListUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Buffs")->filled.Add(this, [this](Ref<Node> row, int index) {
        row->Need<ItemTrailBuff>("")->SetData(_buffs[index]);
    });
    Draw(&TrailBuffListUI::ShowBuffs);
}

void TrailBuffListUI::ShowBuffs() {
    _buffs = player::PlayerData::instance().trail->TrailBuffs;
    // Qualities 1, 3, 2, 3 become 3, 3, 2, 1, and buffs of equal quality keep their order. An id
    // without a table record counts as 0.
    std::ranges::stable_sort(_buffs, std::greater(), [](int32_t buff) {
        const auto row = config::CfgMgr::GetRecordById<Config::trail_buff>(buff);
        return row ? row->quality() : 0;
    });
    Need<RecyclingList>("Buffs")->SetCount(_buffs.size());
    framework::Fill(this).Shown("None", _buffs.empty());
}

}  // namespace ui

#include "ui/summons/WondePondDetailUI.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/wonder_summon.pb.h"
#include "framework/FillRows.h"
#include "ui/summons/ItemWondePondDetail.h"

namespace ui {

using namespace engine;
using Entry = Config::wonder_summon_Record;

COMPONENT(WondePondDetailUI) {}

void WondePondDetailUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&WondePondDetailUI::ShowPond);
}

// The best have a row for themselves, the good ones two, all others four; the last row of each
// takes whatever is left.
void WondePondDetailUI::ShowPond() {
    constexpr size_t KRows = 7, KAcross = 4;
    constexpr size_t KFirstRow[] = {0, 3, 1, 0}, KLastRow[] = {0, 6, 2, 0};  // by quality
    std::vector<const Entry*> rows[KRows];
    size_t counts[4] = {}, row = 0;
    const auto table = config::CfgMgr::GetTable<Config::wonder_summon>();
    for (auto& entry : table->records()) {
        const int32_t quality = entry.quality();
        if (quality >= 1 && quality <= 3)
            row = std::min(KFirstRow[quality] + counts[quality]++ / KAcross, KLastRow[quality]);
        rows[row].push_back(&entry);
    }
    for (size_t i = 0; i < KRows; ++i)
        framework::FillRows(Need<Node>("grid")->Child(i), "UIForm/ItemWondePondDetail", rows[i],
                            [](Ref<Node> cell, const Entry* entry) {
                                cell->Need<ItemWondePondDetail>("")->SetData(*entry);
                            });
}

}  // namespace ui

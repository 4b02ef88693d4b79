/*
 * Fills a grid with one row for each record of the hero_recommend table and folds the rows up
 * whenever the form opens.
 */
#include "ui/summons/CampRecommend.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/hero_recommend.pb.h"
#include "framework/FillRows.h"
#include "ui/summons/ItemCampRecommend.h"

namespace ui {

using namespace engine;

COMPONENT(CampRecommend) {}

void CampRecommend::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&CampRecommend::ShowTeams);
}

void CampRecommend::OnOpen() {
    BaseUIForm::OnOpen();
    // This folds the rows that are there at this moment, so one unfolded at an earlier visit
    // doesn't stay open.
    for (auto& team : Host().AllBelow<ItemCampRecommend>()) team->Unfold(false);
}

void CampRecommend::ShowTeams() {
    const auto teams = config::CfgMgr::GetTable<Config::hero_recommend>();
    framework::FillRows(Need<Node>("Grid"), "UIForm/ItemCampRecommend", teams->records(),
                        [](Ref<Node> row, const Config::hero_recommend_Record& team) {
                            row->Need<ItemCampRecommend>("")->SetData(team);
                        });
}

}  // namespace ui

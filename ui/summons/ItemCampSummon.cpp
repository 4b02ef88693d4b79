/*
 * Shows one camp with its picture, sign and figures, and two buttons that summon one or ten heroes
 * from it. SetData stores the camp, and everything else reads it from _camp: the figures, the
 * prices and the clicks. The wishes are built afresh at each use, so the buttons follow a change
 * of camp without being bound again.
 */
#include "ui/summons/ItemCampSummon.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "ui/summons/Summon.h"
#include "ui/summons/SummonButton.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using namespace framework;

COMPONENT(ItemCampSummon) {}

// Indexed by the camp's number, so the order has to follow TCampType. The last two entries name
// the same picture.
constexpr framework::PictureTable KGrounds{{"无", "阵营抽卡_水背板", "阵营抽卡_火背板",
                                            "阵营抽卡_木背板", "阵营抽卡_光暗背板",
                                            "阵营抽卡_光暗背板"}};

void ItemCampSummon::OnCreate() {
    OnClick("BtnSummon", [this] { Summon(SummonWish::OfCamp(_camp, true), Complaint::InPassing); });
    OnClick("BtnTenSummon",
            [this] { Summon(SummonWish::OfCamp(_camp, false), Complaint::InPassing); });
    Draw(&ItemCampSummon::ShowPrices);
}

// Light and dark are called together.
void ItemCampSummon::SetData(Msg::TCampType camp) {
    // Folded before anything is drawn, so pictures, figures, prices and the summon itself all use
    // the same camp.
    _camp = camp == Msg::ECampType_Dark ? Msg::ECampType_Light : camp;
    Fill(this)
        .Picture("ImgCamp", XConsts::KAtlasSummon, KGrounds[_camp])
        .Picture("Sign", XConsts::KAtlasCommon, XConsts::KCampSpriteName[_camp]);
    ShowFigures();
    Redraw();
}

void ItemCampSummon::ShowPrices() {
    ShowSummonButton(Need<Node>("BtnSummon"), SummonWish::OfCamp(_camp, true));
    ShowSummonButton(Need<Node>("BtnTenSummon"), SummonWish::OfCamp(_camp, false));
}

// The camp's seniors, who come to it.
void ItemCampSummon::ShowFigures() {
    constexpr int32_t KBornSenior = 303;  // the first digits of their ids
    size_t next = 0;
    const auto places = Need<Node>("Figures")->Children();
    const auto table = config::CfgMgr::GetTable<Config::heroes>();
    // Figures are placed in the order of the table until the places run out. The division drops
    // the last four digits: 3030012 gives 303 and may stand here, 3040012 gives 304 and may not.
    for (auto& hero : table->records())
        if (next < places.size() && hero.camp() == _camp && hero.id() / 10000 == KBornSenior)
            UIModelManager::ShowHero(hero.prefab(), places[next++]);
}

}  // namespace ui

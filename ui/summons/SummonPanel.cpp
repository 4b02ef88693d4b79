/*
 * Switches between heroic and friendship summons and draws the buttons they share. SetType stores
 * the type, moves the tab, redraws and then tells the listeners; the clicks and Show both build
 * their wishes from that type. The heroic side also has the guest book, whose score pays for a
 * summon of its own.
 */
#include "ui/summons/SummonPanel.h"

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/summons/Summon.h"
#include "ui/summons/SummonButton.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using namespace framework;

COMPONENT(SummonPanel) {}

void SummonPanel::OnCreate() {
    // The offer is worked out at the click, so it follows the type and the bag of that moment.
    OnClick("BtnSummonOne", [this] { Summon(SummonWish::Offered(_type, true)); });
    OnClick("BtnSummonTen", [this] { Summon(SummonWish::Offered(_type, false)); });
    OnClick("BtnScoreSummon", [] {
        Summon({Msg::ESummonType_Score, Msg::ESummonConsumeType_Score});
    });
    Need<TabBar>("Modes")->chosen.Add(this, [this](int mode) {
        SetType(mode == 0 ? Msg::ESummonType_Heroic : Msg::ESummonType_Friend);
    });
    Draw(&SummonPanel::Show);
}

void SummonPanel::SetType(Msg::TSummonType type) {
    // Stored first, because Show and those who listen to changed read the type from here.
    _type = type;
    Need<TabBar>("Modes")->Choose(type == Msg::ESummonType_Heroic ? 0 : 1);
    Redraw();
    changed.Post();
}

void SummonPanel::Show() {
    const bool isHeroic = _type == Msg::ESummonType_Heroic;
    // Kept for the second button as well, so the sign of the discount and the price beside it come
    // from one offer.
    const auto ten = SummonWish::Offered(_type, false);
    // Ten scrolls are ten: only diamonds are fewer.
    const bool isCheaper = isHeroic && ten.GetPrice().kind == Msg::EObject_VRmb;
    ShowSummonButton(Need<Node>("BtnSummonOne"), SummonWish::Offered(_type, true));
    ShowSummonButton(Need<Node>("BtnSummonTen"), ten);
    // With scrolls in the bag the offer isn't priced in diamonds, and both signs of a discount
    // stay away. firstCut needs more: the player's flag for a summon of ten has to be unset still,
    // the same flag that goes into the prices.
    Fill(this)
        .Shown("Book", isHeroic)
        .Shown("Dis", isCheaper)
        .Shown("Friends", !isHeroic)
        .Text("Friends", "*" + GetString("UI_NewSummonFriendContent"))
        .Shown("firstCut",
               isCheaper && !player::PlayerData::instance().PlayerInfo->isactivitysummon10())
        .Text("Dis/Text", config::GameConfigManager::instance().IsChannelTarn() ? "-10%" : "-12%");
    if (isHeroic) ShowBook();
}

// The guest book fills with every heroic summon; the full one calls a legend.
void SummonPanel::ShowBook() {
    const int32_t score = player::PlayerData::instance().PlayerInfo->summonscore();
    const int32_t full = config::LuaFunc::instance().KSummonScoreActivity;
    // With a score of 70 out of 100 the text reads "70/100". The dot appears when the score
    // reaches the full number, and stays beyond it.
    Fill(this)
        .Bar("SliderScore", score, full)
        .Text("SliderScore/Text", std::to_string(score) + "/" + std::to_string(full))
        .Text("residueDegree",
              "*" + GetString("UI_NewSummonResidue", player::Counted(full, -int64_t{score})))
        .Shown("BtnScoreSummon/RedDot", score >= full);
}

}  // namespace ui

/*
 * Offers a list of buffs through TrailChoiceUI: SetData keeps the ids, FillOffer draws one card by
 * index, and Take sends the chosen id and lets a copy of the sign fly off.
 */
#include "ui/copies/trial/SelectTrailBuffUI.h"

#include "engine/core/Assets.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "proto/Trail.pb.h"
#include "ui/copies/trial/ItemTrailBuff.h"

namespace ui {

using namespace engine;

COMPONENT(SelectTrailBuffUI) {}

void SelectTrailBuffUI::SetData(const google::protobuf::RepeatedField<int32_t>& offered) {
    _buffs.assign(offered.begin(), offered.end());
    Offer(_buffs.size());
}

void SelectTrailBuffUI::FillOffer(const Ref<Node>& row, int index) {
    row->Need<ItemTrailBuff>("")->SetData(_buffs[index]);
}

Routine SelectTrailBuffUI::Take(int index) {
    Msg::SelectTrailBuffR wish;
    wish.set_buff(_buffs[index]);
    const auto end = co_await player::Answer<Msg::SelectTrailBuffA>(wish);
    if (!end) co_return;
    auto copy =
        Assets::Create("UIForm/TrailBuffSign", framework::UIManager::instance().trans_Cavans);
    // The sign is drawn from the id in the server's answer, not from _buffs.
    ItemTrailBuff::ShowSign(copy, end->buff());
    CloseAndFly(copy, "Sign");
}

}  // namespace ui

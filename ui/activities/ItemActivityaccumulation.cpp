/*
 * Shows one step of an event's awards for topping up and claims it. SetData weighs the sum paid
 * against the step's goal and puts the row in one of three states: taken, ready, or still short,
 * where a way to the packs replaces the claim button. Claim sends the ids that SetData stored.
 */
#include "ui/activities/ItemActivityaccumulation.h"

#include "config/AwardsOf.h"
#include "config/tables/activity_accumulation.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/Ask.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Activities.h"
#include "ui/offers/OfferBoard.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"

namespace ui {

using player::AwardState;

COMPONENT(ItemActivityaccumulation) {}

void ItemActivityaccumulation::OnCreate() {
    OnClick<ClaimButton>("Claim", &ItemActivityaccumulation::Claim);
    OnClick("Goto", [this] { Host().Above<OfferBoard>()->Choose("Packs"); });
}

void ItemActivityaccumulation::SetData(const Config::activity_accumulation_Record& step) {
    // The id holds the activity and, in its last two digits, the index: 4503 is index 3 of
    // activity 45.
    _wish.set_activityid(step.id() / 100);
    _wish.set_index(step.id() % 100);
    const auto& activities = *player::PlayerData::instance().activities;
    const auto event = activities.ActivityList.Get(_wish.activityid());
    const float paid = activities.ActivityAccumulatedRmb;
    const bool isTaken =
        event && player::MessageExtend::IsActivitySellBought(*event, _wish.index());
    // With a goal of 100, a sum of 80 leaves "Goto" on show and 100 brings "Claim", unless the
    // step is taken.
    const bool isReady = !isTaken && paid >= static_cast<float>(step.req_vrmb());
    Need<AwardGrid>("Awards")->SetData(config::AwardsOf(step));
    // Ready is also set for a step still short of its goal; that does no harm because "Claim" is
    // hidden below in that state.
    Need<ClaimButton>("Claim")->SetState(isTaken ? AwardState::Taken : AwardState::Ready);
    framework::Fill(this)
        .Text("TextDesc", config::Format(framework::GetString("UI_ActivitiesAdd"), step.req_vrmb()))
        .Text("Progress/Text", config::Format("{0}/{1}", paid, step.req_vrmb()))
        .Bar("Progress", paid, step.req_vrmb())
        .Shown("Ready", isReady)
        .Shown("Claim", isTaken || isReady)
        .Shown("Goto", !isTaken && !isReady);
}

engine::Routine ItemActivityaccumulation::Claim() {
    const auto end = co_await player::Answer<Msg::GetActivityAccumulationAwardA>(_wish);
    if (end) player::Screens::Current().ShowGained(end->awardlist());
}

}  // namespace ui

/*
 * Draws one reward step of a purchasable pack and claims it from the server. SetData stores the
 * step with its product and asks for a redraw; ShowStep then fills in the condition, the awards
 * and one of two buttons. Take sends the step's id, and an answer leads to the award tips and a
 * report under the product's kind.
 */
#include "ui/copies/ItemCopyAndChallengePack.h"

#include "config/AwardsOf.h"
#include "config/LanguageManager.h"
#include "config/tables/iap_package.pb.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/ProductKinds.h"
#include "player/parts/Purchases.h"
#include "proto/Purchases.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"

namespace ui {

using namespace engine;
using framework::GetString;
using framework::TipsMgr;
using player::PlayerData;

COMPONENT(ItemCopyAndChallengePack) {}

namespace {

// The step's type decides how its condition number reads: copy types turn it into a chapter text
// first, challenge types print it as it is, and the rest read it as a role level.
std::string ConditionOf(const Config::iap_package_Record& step) {
    switch (step.type()) {
        case Msg::EPackageType_Copy:
        case Msg::EPackageType_Copy2:
            return config::Format(
                GetString("UI_CopyNum"),
                config::LanguageManager::instance().CopyChapter(step.condition()));
        case Msg::EChannelType_Challenge:
        case Msg::EChannelType_Challenge2:
            return config::Format(GetString("UI_ChallengeNum"), step.condition());
        default:
            return config::Format(GetString("UI_RoleStarUpRoleLevel"), step.condition());
    }
}

}  // namespace

void ItemCopyAndChallengePack::OnCreate() {
    OnClick<ClaimButton>("BtnReceive", &ItemCopyAndChallengePack::Take);
    OnClick("BtnLocked", [] { TipsMgr::ShowTips(GetString("UI_PkgNoPurchase")); });
    Draw(&ItemCopyAndChallengePack::ShowStep);
}

void ItemCopyAndChallengePack::SetData(const Step& step, const std::string& productID) {
    _step = step;
    _productID = productID;
    Redraw();
}

void ItemCopyAndChallengePack::ShowStep() {
    if (!_step) return;
    framework::Fill(this).Text("TextContent", ConditionOf(*_step));
    Need<AwardGrid>("GoodsList")->SetData(config::AwardsOf(*_step));
    const auto& purchases = *PlayerData::instance().purchases;
    const auto state = purchases.StateOf(*_step);
    // Only a step that is Ready can be locked: without the product in IapInfoMap, BtnLocked takes
    // the place of BtnReceive. A step in another state keeps BtnReceive, bought or not.
    const bool isLocked =
        state == player::AwardState::Ready && !purchases.IapInfoMap.Has(_productID);
    Need<ClaimButton>("BtnReceive")->SetState(state);
    framework::Fill(this).Shown("BtnReceive", !isLocked).Shown("BtnLocked", isLocked);
}

Routine ItemCopyAndChallengePack::Take() {
    // Copied before the wait, since SetData may put another step into _step meanwhile; the report
    // must name the one that was claimed.
    const auto step = _step;
    Msg::IapPackageRewardR wish;
    wish.set_id(step->id());
    const auto end = co_await player::Answer<Msg::IapPackageRewardA>(wish);
    if (!end) co_return;
    TipsMgr::ShowObjectTips(end->awardlist());
    player::Reports::Current().SendEvent(player::KindOf(_productID).report,
                                         {"gain_ward", step->id()});
}

}  // namespace ui

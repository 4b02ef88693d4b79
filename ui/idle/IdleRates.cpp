/*
 * Writes a stage's three idle rates into its texts, either for a stage set from outside or for the
 * one where the squad idles.
 */
#include "ui/idle/IdleRates.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/copy_loot.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace ui {

COMPONENT(IdleRates) {}

void IdleRates::SetStage(int32_t copy) {
    // Kept so that enabling the part again shows the same stage; 0 makes OnEnable take the idling
    // one.
    _copy = copy;
    Show(copy);
}

void IdleRates::OnEnable() {
    Show(_copy ? _copy : player::PlayerData::instance().PlayerInfo->copy().idlecopyid());
}

void IdleRates::Show(int32_t copy) {
    const auto loot = config::CfgMgr::GetRecordById<Config::copy_loot>(copy);
    // Without a record the old texts stay.
    if (!loot) return;
    auto rate = [](float amount) {
        // One decimal is kept: 12.34 becomes 12.3/5, followed by the unit's text.
        return config::Format("{0:F1}/5", amount) + std::string(framework::GetString("UI_S"));
    };
    framework::Fill(this)
        .Text("TextMoney", rate(loot->idle_money()))
        .Text("TextExp", rate(loot->idle_exp()))
        .Text("TextUP", rate(loot->idle_upgrade_point()));
}

}  // namespace ui

/*
 * Shows how much the idle buff adds to the current team and how long it has been growing. ShowBuff
 * works out the gains from the player's stack and the game's config, while OnUpdate touches only
 * the time, which Elapsed keeps within its limit.
 */
#include "ui/battle/AssistFightingBuff.h"

#include "config/Decimal.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/RoleUnit.h"
#include "proto/Login.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "ui/widgets/PropertyIcon.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using player::PlayerData;

COMPONENT(AssistFightingBuff) {}

void AssistFightingBuff::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&AssistFightingBuff::ShowBuff);
}

void AssistFightingBuff::ShowBuff() {
    auto& player = PlayerData::instance();
    auto& conf = *player.GameConf;
    const int32_t stack = player.roleUnit->GetIdleBuffStack();
    // The gains multiply instead of adding up: two properties of 0.05 at stack 2 gain 0.1 each,
    // the factor becomes 1.1 * 1.1 = 1.21, and a team of power 1000 is shown about 210 more.
    float factor = 1;
    framework::FillRows(
        Need<Node>("Properties"), "Form/CardRow", proto::ToMap(conf.idlebuffproperty()),
        [&](const Ref<Node>& row, const auto& property) {
            const float gain = property.second * static_cast<float>(stack);
            factor *= 1 + gain;
            Fill(row)
                .Picture("Icon", "Icons", PropertyIcon(property.first))
                .Text("Label", GetString(framework::XConsts::KPropertyName[property.first]))
                .Text("Text", "")
                .Text("Gain", "+" + config::Decimal(gain * 100, 7).Shortest() + "%");
        });
    const float power = player.formations->GetTeamFighting(player.CurrentFormationIndex());
    Fill(this)
        .Text("textContent",
              GetString("UI_AssistFightingContent",
                        conf.idlebuffmaxtimes() - player.PlayerInfo->idlebufftimes()))
        .Text("FightingNum", Number(static_cast<int64_t>((factor - 1) * power)))
        .Text("prompt", stack < conf.idlebuffmaxstack() ? GetString("UI_Rising") + "..."
                                                        : GetString("UI_Tallest"));
}

int32_t AssistFightingBuff::Elapsed() const {
    constexpr int32_t KHour = 3600;
    const auto& player = PlayerData::instance();
    const int32_t most = player.GameConf->idlebuffmaxstack() * KHour;
    const int64_t elapsed = player.roleUnit->SecondsOfIdleBuff();
    // A negative count reads as the full time, just as one past the limit does: with a greatest
    // stack of 10, both -1 and 40000 give 36000.
    return elapsed < 0 || elapsed >= most ? most : static_cast<int32_t>(elapsed);
}

void AssistFightingBuff::OnUpdate() {
    const int32_t elapsed = Elapsed();
    // Rewrites the text only when the second has changed. The initial -1 differs from what Elapsed
    // returns, so the first update writes it.
    if (elapsed == _shown) return;
    _shown = elapsed;
    Fill(this).Text("BuffTime", config::LanguageManager::instance().FormatTime(elapsed));
}

}  // namespace ui

/*
 * Plays the banner that announces a stage. Show fills in region and number, lets ShowGains compare
 * the idle yields with those of the previous stage, and then runs one sequence that unrolls the
 * cloth, fades the texts in and out and hides the banner. The sequence is kept in a member so that
 * a new call can stop the one before.
 */
#include "ui/hub/StageBanner.h"

#include "config/LanguageManager.h"
#include "config/StagePlace.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy_loot.pb.h"
#include "engine/ui/Fade.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/StaticData.h"
#include "player/parts/Guide.h"
#include "proto/Enums.pb.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;

COMPONENT(StageBanner) {}

void StageBanner::Show(int32_t copy) {
    // Until the guide's first step is finished there is no banner at all.
    if (!player::PlayerData::instance().guide->IsGuideFinished(Msg::EGuideStep_GameStart)) return;
    Fill(this)
        .Text("Region", config::LanguageManager::instance().StringCopyRegion(copy))
        .Text("Number", config::Format(GetString("UI_StageNum"), config::PlaceOf(copy).number))
        .Shown("Banner", true);
    ShowGains(copy);
    // Stopped before the scale and alpha are reset: an older run would otherwise go on changing
    // them, and would hide the new banner at its own fourth second.
    _way.Stop();
    auto cloth = Need<Node>("Cloth");
    auto texts = Need<Fade>("Texts");
    cloth->SetLocalScale({0, 1, 1});
    texts->SetAlpha(0);
    // The cloth opens until 0.4, the texts are there from 0.8 to 2.6 and gone at 3, the cloth is
    // closed at 3.3, and at 4 the banner is hidden.
    _way = Sequence(this)
               .Append(Tween::ScaleX(cloth, 1, 0.4))
               .Insert(0.4, Tween::Alpha(texts, 1, 0.4))
               .Insert(2.6, Tween::Alpha(texts, 0, 0.4))
               .Insert(3, Tween::ScaleX(cloth, 0, 0.3))
               .Call(4, [this] { Fill(this).Shown("Banner", false); })
               .RealTime();
}

void StageBanner::ShowGains(int32_t copy) {
    using config::CfgMgr;
    const auto now = CfgMgr::GetRecordById<Config::copy_loot>(copy);
    const auto before =
        CfgMgr::GetRecordById<Config::copy_loot>(player::StaticData::GetPrevCopyID(copy));
    bool isMore = false;
    const std::string perFiveSeconds = "/5" + std::string(GetString("UI_S"));
    auto row = [&](const std::string& name, float old, float rate) {
        const auto from = config::Format("{0:F1}", old), to = config::Format("{0:F1}", rate);
        // Compares the rounded texts too: from 1.21 to 1.24 both read 1.2 and the row stays
        // hidden, while from 1.24 to 1.26 it shows 1.2 and 1.3.
        const bool rises = rate > old && from != to;  // as the player sees it
        isMore = isMore || rises;
        Fill(this)
            .Shown(name, rises)
            .Text(name + "/Old", from)
            .Text(name + "/New", to + perFiveSeconds);
    };
    // If either stage lacks a record, no row is filled; isMore stays false and Gains is hidden as
    // a whole.
    if (now && before) {
        row("Money", before->idle_money(), now->idle_money());
        row("Exp", before->idle_exp(), now->idle_exp());
        row("Points", before->idle_upgrade_point(), now->idle_upgrade_point());
    }
    Fill(this).Shown("Gains", isMore);
}

}  // namespace ui

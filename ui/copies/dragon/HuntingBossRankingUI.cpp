#include "ui/copies/dragon/HuntingBossRankingUI.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/hunting_rank_award.pb.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/HuntingBoss.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/TabBar.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(HuntingBossRankingUI) {}

namespace {

constexpr int KOnPodium = 3;

std::string Number(int64_t number) {
    return config::LanguageManager::instance().FormatNumber(number);
}

// 1 to 3 is gold, silver or bronze.
void ShowPlace(const Ref<Node>& row, std::string_view text, int32_t medal) {
    constexpr Color KInk{53 / 255.f, 62 / 255.f, 66 / 255.f, 1};
    constexpr Color KMedals[] = {KInk,
                                 {1, 0.8352f, 0.1411f, 1},
                                 {0.8627f, 0.8627f, 0.8627f, 1},
                                 {0.9411f, 0.8f, 0.6509f, 1}};
    constexpr float KSize = 50;
    auto place = row->Need<Text>("Place");
    place->SetStyle(medal ? "count" : "heading");
    place->SetSize(KSize);
    place->SetColor(KMedals[medal]);
    place->SetText(text);
}

// 1 to 3 for a place of its own on the podium, else 0.
int32_t MedalOf(const Config::hunting_rank_award_Record& award) {
    return award.rank_min() == award.rank_max() && award.rank_min() <= KOnPodium ? award.rank_min()
                                                                                 : 0;
}

auto AwardRow(int index) {
    const auto table = config::CfgMgr::GetTable<Config::hunting_rank_award>();
    return config::RecordRef<Config::hunting_rank_award_Record>(table, &table->records(index));
}

}  // namespace

void HuntingBossRankingUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Rows")->filled.Add(this, &HuntingBossRankingUI::FillHunter);
    Need<RecyclingList>("AwardRows")->filled.Add(this, &HuntingBossRankingUI::FillAward);
    OnRowClick("Rows", "Portrait", [this](int index) { TapHunter(index + KOnPodium); });
    for (int i = 0; i < KOnPodium; ++i)
        OnClick("Place" + std::to_string(i + 1), [this, i] { TapHunter(i); });
    Need<TabBar>("Counter")->chosen.Add(this, [this](int) {
        for (auto list : {"Rows", "AwardRows"}) Need<RecyclingList>(list)->Rewind();
        Redraw();
    });
    Draw(&HuntingBossRankingUI::ShowRanking);
}

void HuntingBossRankingUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<TabBar>("Counter")->Choose(0);
}

void HuntingBossRankingUI::RefreshData(const Msg::GetHuntingBossRankingA& ranking) {
    _ranking = ranking;
    Redraw();
}

void HuntingBossRankingUI::ShowRanking() {
    const auto& steps = _ranking.rankprolist();
    Fill(this).Shown("Hunters/RedDot",
                     std::ranges::any_of(steps, [](auto& step) { return !step.isreceiveaward(); }));
    if (auto hunt = PlayerData::instance().huntingBoss->HuntingInfo)
        Need<Countdown>("Time")->SetEnd(hunt->nextweeklyupdatetime());
    const bool showsAwards = Need<TabBar>("Counter")->Chosen() == 1;
    Fill(this)
        .Shown("AwardsPage", showsAwards)
        .Text("Title/Text",
              GetString(showsAwards ? "UI_HuntingBossRankTab2" : "UI_HuntingBossRankTab1"));
    ShowPodium();
    Need<RecyclingList>("Rows")->SetCount(
        static_cast<size_t>(std::max(0, _ranking.rankplayerlist_size() - KOnPodium)));
    Need<RecyclingList>("AwardRows")
        ->SetCount(static_cast<size_t>(
            config::CfgMgr::GetTable<Config::hunting_rank_award>()->records_size()));
    ShowOwn();
}

void HuntingBossRankingUI::ShowPodium() {
    const auto& own = PlayerData::instance().RoleHero;
    for (int i = 0; i < KOnPodium; ++i) {
        const auto place = Need<Node>("Place" + std::to_string(i + 1));
        const bool isTaken = i < _ranking.rankplayerlist_size();
        const auto name = "Name" + std::to_string(i + 1);
        place->SetActive(isTaken);
        Fill(this).Shown(name, isTaken);
        if (!isTaken) continue;
        const auto& hunter = _ranking.rankplayerlist(i);
        const auto hero = config::CfgMgr::GetRecordById<Config::heroes>(hunter.portrait());
        const auto row = hero ? hero : own->Record();
        if (row) UIModelManager::ShowHero(row->prefab(), place);
        Fill(this).Text(name + "/Name", hunter.name()).Text(name + "/Harm", Number(hunter.hurt()));
    }
}

void HuntingBossRankingUI::FillHunter(Ref<Node> row, int index) {
    const auto& hunter = _ranking.rankplayerlist(index + KOnPodium);
    row->Need<ItemRolePortrait>("Portrait")->SetData(hunter);
    ShowPlace(row, std::to_string(hunter.rank()), 0);
    Fill(row).Text("Name", hunter.name()).Text("Harm/Text", Number(hunter.hurt()));
}

// Beyond the podium his number is that of his row.
void HuntingBossRankingUI::ShowOwn() {
    const auto& player = PlayerData::instance();
    const auto& info = *player.PlayerInfo;
    const auto own = Need<Node>("Own");
    own->Need<ItemRolePortrait>("Portrait")->SetData(info);
    const auto& hunters = _ranking.rankplayerlist();
    const auto place = std::ranges::find(hunters, info.id(), &Msg::RankHuntingBossHure::playerid);
    const int64_t best =
        player.huntingBoss->HuntingInfo ? player.huntingBoss->HuntingInfo->hurtmax() : 0;
    const bool isOnPodium = _ranking.selfrank() >= 1 && _ranking.selfrank() <= KOnPodium;
    if (isOnPodium)
        ShowPlace(own, std::to_string(_ranking.selfrank()), _ranking.selfrank());
    else if (place != hunters.end())
        ShowPlace(own, std::to_string(place - hunters.begin() + 1), 0);
    else
        ShowPlace(own, GetString("UI_Ranklist"), 0);
    Fill(own).Text("Name", info.name()).Text("Harm/Text", Number(best));
}

void HuntingBossRankingUI::FillAward(Ref<Node> row, int index) {
    const auto award = AwardRow(index);
    const int32_t medal = MedalOf(*award);
    std::string places = std::to_string(award->rank_min());
    if (!medal) places += award->rank_max() ? "-" + std::to_string(award->rank_max()) : "＋";
    ShowPlace(row, places, medal);
    row->Need<AwardGrid>("Awards")->SetData(config::AwardsOf(*award));
}

void HuntingBossRankingUI::TapHunter(int index) {
    if (index >= _ranking.rankplayerlist_size()) return;
    const int64_t id = _ranking.rankplayerlist(index).playerid();
    if (id != PlayerData::instance().PlayerInfo->id()) ShowPlayer(*this, id);
}

}  // namespace ui

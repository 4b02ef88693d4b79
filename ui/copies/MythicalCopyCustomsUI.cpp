/*
 * Lists the stages of one mythical copy with their stars, barred fighters and awards, and a bar of
 * chests earned with stars. SetData picks the copy, and both the stage list and the chest bar are
 * looked up by _copy at each use. Rows and chests are known by their index in those lists, so
 * drawing and taps must use the same order. A tap on a stage leads to the choice of a team; a tap
 * on a chest claims it or shows what it holds.
 */
#include "ui/copies/MythicalCopyCustomsUI.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "config/AwardsOf.h"
#include "config/tables/mythical_copy.pb.h"
#include "config/tables/mythical_extra_award.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/StaticData.h"
#include "player/parts/Copies.h"
#include "proto/Copies.pb.h"
#include "ui/copies/ChooseTeam.h"
#include "ui/dialogs/DailyWeekAwardUI.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ChestBar.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::UIManager;
using framework::XConsts;
using player::AwardState;
using player::PlayerData;
using player::StaticData;

COMPONENT(MythicalCopyCustomsUI) {}

namespace {

constexpr int32_t KAllStars = 3;

const player::Copies& TheCopies() {
    return *PlayerData::instance().copies;
}

template <class Lists>
const auto& ListOf(const Lists& lists, int32_t copy) {
    // A copy without an entry gets this shared empty list, so that a reference can be returned in
    // both cases and the callers simply see no stages or chests.
    static const typename Lists::mapped_type none;
    const auto found = lists.find(copy);
    return found == lists.end() ? none : found->second;
}

// The signs of camps and classes that may not fight there; 0 is nobody.
std::vector<std::string_view> Barred(const Config::mythical_copy_Record& stage) {
    // Camp signs come first, then class signs. The configured numbers are used directly as indexes
    // into the sprite name tables, so those tables must keep the order of the camp and class
    // numbers.
    std::vector<std::string_view> signs;
    for (int32_t camp : stage.forbidden_camp())
        if (camp) signs.push_back(XConsts::KCampSpriteName[camp]);
    for (int32_t classes : stage.forbidden_classes())
        if (classes) signs.push_back(XConsts::KClassesSpriteName[classes]);
    return signs;
}

// Claims one chest by its record id, not by its place in the bar. Without an answer no awards are
// shown.
Routine Open(int32_t chest) {
    Msg::MythicalCopyGetAwardR wish;
    wish.set_id(chest);
    const auto end = co_await player::Answer<Msg::MythicalCopyGetAwardA>(wish);
    if (end) framework::TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace

void MythicalCopyCustomsUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Customs")->filled.Add(this, &MythicalCopyCustomsUI::FillRow);
    OnRowClick("Customs", "BtnChallenge", &MythicalCopyCustomsUI::Challenge);
    Need<ChestBar>("Stars")->chosen.Add(this, &MythicalCopyCustomsUI::TapChest);
    Draw(&MythicalCopyCustomsUI::ShowStages);
    Draw(&MythicalCopyCustomsUI::ShowChests);
}

void MythicalCopyCustomsUI::OnOpen() {
    BaseUIForm::OnOpen();
    // Goes through SetData even for the same copy, so that the list starts at the stage that is
    // first unfinished now, perhaps a later one than last time.
    SetData(_copy);
}

const player::RecordList<Config::mythical_copy_Record>& MythicalCopyCustomsUI::Stages() const {
    return ListOf(StaticData::StaticDataMythicalCopy(), _copy);
}

const player::RecordList<Config::mythical_extra_award_Record>& MythicalCopyCustomsUI::Chests()
    const {
    return ListOf(StaticData::StaticDataMythical(), _copy);
}

// What has brought all its stars lies above.
void MythicalCopyCustomsUI::SetData(int32_t copy) {
    _copy = copy;
    // Finds the first stage with fewer than three stars. With stars 3, 3, 1, 0 the list begins at
    // index 2, the third stage; if all have three, the index equals the number of stages.
    const auto next = std::ranges::find_if(Stages(), [](auto& stage) {
        return TheCopies().StarsOfMythicalStage(stage->id()) < KAllStars;
    });
    Need<RecyclingList>("Customs")->BeginWith(static_cast<int>(next - Stages().begin()));
    Redraw();
}

std::string_view MythicalCopyCustomsUI::PictureOf(int32_t copy) {
    static constexpr framework::PictureTable KPictures{
        {"秘闻副本_冰冷矿坑", "秘闻副本_灼热之地", "秘闻副本_幽暗森林", "秘闻副本_永恒圣地",
         "秘闻副本_灵魂熔炉", "秘闻副本_潮汐王座", "秘闻副本_燃烧峡谷", "秘闻副本_沉没沼泽",
         "秘闻副本_金色平原", "秘闻副本_暗影迷宫", "秘闻副本_岩石深渊", "秘闻副本_北风冻原",
         "秘闻副本_瘟疫之地", "秘闻副本_风暴旋涡", "秘闻副本_堕落神殿", "秘闻副本_时光回廊"}};
    // Copies count from 1 and the table from 0, so copy 1 takes the first of the sixteen names.
    // The order of the names is therefore the order of the copies, and a seventeenth copy needs a
    // name added.
    return KPictures[copy - 1];
}

void MythicalCopyCustomsUI::ShowStages() {
    Fill(this)
        .Text("Title/Text", GetString("DATA_MythicalCopyName" + std::to_string(_copy)))
        .Picture("IocBg", XConsts::KAtlasBackGround, PictureOf(_copy));
    Need<RecyclingList>("Customs")->SetCount(Stages().size());
}

void MythicalCopyCustomsUI::ShowChests() {
    std::vector<ChestBar::Chest> chests;
    // Pushed in the order of Chests(), because TapChest uses the index from the bar to look up the
    // record there.
    for (auto& chest : Chests()) chests.push_back({chest->req_star(), TheCopies().StateOf(*chest)});
    Need<ChestBar>("Stars")->SetData(TheCopies().MythicalStars(_copy), chests);
}

// Fills one stage row; index counts from 0, the printed number from 1. The challenge button shows
// until the stage has three stars, and it is usable only once the stage is open, so a closed stage
// shows a button that can't be used.
void MythicalCopyCustomsUI::FillRow(Ref<Node> row, int index) {
    const auto& stage = *Stages()[index];
    const int32_t stars = TheCopies().StarsOfMythicalStage(stage.id());
    const auto barred = Barred(stage);
    Fill(row)
        .Text("TextInfo",
              config::Format("{0}. {1}", index + 1,
                             GetString("DATA_MythicalCopyName" + std::to_string(_copy))))
        .Text("combat", Number(stage.reference_power()))
        .Text("TextForbid", std::string(GetString("UI_Forbid")) + ": ")
        .Shown("ForbidCon", barred.empty())
        .Shown("BtnChallenge", stars < KAllStars)
        .Shown("alreadReceived", stars >= KAllStars)
        .Usable("BtnChallenge", TheCopies().IsMythicalStageOpen(stage.id()));
    // Sets all three stars both ways, since a row may have shown another stage before: with 2
    // stars, Star1 and Star2 are lit and Star3 is put out.
    for (int star = 1; star <= KAllStars; ++star)
        Fill(row).Shown("Star" + std::to_string(star) + "/On", star <= stars);
    framework::FillRows(row->Need<Node>("CampGrid"), "UIForm/BarredSign", barred,
                        [](const Ref<Node>& sign, std::string_view name) {
                            Fill(sign).Picture("", XConsts::KAtlasCommon, name);
                        });
    row->Need<AwardGrid>("AwardGrid")->SetData(config::AwardsOf(stage));
}

// ---- what the player does

void MythicalCopyCustomsUI::Challenge(int index) {
    // The row index is turned into the stage's record id, which goes both into the request and to
    // the choice of the team.
    const int32_t stage = Stages()[index]->id();
    Msg::MythicalCopyBattleBeginR wish;
    wish.set_id(stage);
    FightWithChosenTeam<Msg::MythicalCopyBattleBeginA>(wish, stage);
}

void MythicalCopyCustomsUI::TapChest(int index) {
    const auto& chest = *Chests()[index];
    // Only a chest that is Ready is claimed. In the other states, too early or already taken, a
    // tap just shows its awards beside the chest.
    if (TheCopies().StateOf(chest) == AwardState::Ready) {
        Run(Open(chest.id()));
        return;
    }
    UIManager::instance().Show<DailyWeekAwardUI>()->SetData(
        config::AwardsOf(chest), Need<ChestBar>("Stars")->ChestAt(index));
}

// Over the field of a fight that has ended there is nothing left to do: home to the campaign.
void MythicalCopyCustomsUI::OnCloseAsked() {
    // Type and phase must both match. A mythical fight in another phase, or a finished fight of
    // another type, leads to a plain close.
    if (battle::FightManager::instance().fs !=
        player::FightState{Msg::EBattleType_Mythical, player::FightPhase::Over})
        return CloseUIForm();
    if (auto hub = UIManager::instance().Get<MainUIForm_New>())
        hub->LeaveFromSpecialBattle(Msg::EBattleType_Mythical);
}

}  // namespace ui

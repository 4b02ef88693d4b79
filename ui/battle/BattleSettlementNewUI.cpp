/*
 * Fills the result screen from one FightResult and leads the player on from there. SetDataNormal
 * keeps the result, draws the header, hides all blocks and then shows those that the mode lists
 * for a win or for anything else. The buttons come after the blocks, because a shown block can
 * hold them. The button handlers stop the countdown before they act, and ways that leave through
 * CloseAnd do so once per result.
 */
#include "ui/battle/BattleSettlementNewUI.h"

#include "engine/audio/Audio.h"
#include "engine/ui/Layout.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"
#include "ui/battle/FightDataUI.h"
#include "ui/battle/result/ResultCards.h"
#include "ui/battle/result/ResultHelp.h"
#include "ui/battle/result/ResultWinners.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using namespace framework;
using battle::FightResult;
using battle::Outcome;

COMPONENT(BattleSettlementNewUI) {}

namespace {

// What is worth a line below the title: where it was, or how much it was.
std::string NoteOf(const FightResult& result) {
    auto& texts = config::LanguageManager::instance();
    switch (result.mode) {
        case Msg::EBattleType_Normal:
            return texts.StringCopyRegion(result.copy);
        case Msg::EBattleType_Event:
            // A multiple of 0 or 1 gets no line; 3 gives "x3" after the label.
            if (result.multiple < 2) return "";
            return GetString("UI_Reward") + " x" + std::to_string(result.multiple);
        case Msg::EBattleType_Challenge:
            return texts.StringChallengeCopy(result.copy);
        case Msg::EBattleType_GuildMonster:
            return GetString("UI_HuntingAllHurt") + " " + Number(result.damage);
        default:
            return "";
    }
}

// Only those who have fought are offered cards.
bool IsReplay(const FightResult& result) {
    return result.duel && !ResultCards::AreOffered(result);
}

// The order of the tests counts: a guild boss has its one title whatever the outcome, and a draw
// is named only in a duel. Elsewhere a draw falls through to the title of a loss.
const char* TitleOf(const FightResult& result) {
    if (result.mode == Msg::EBattleType_GuildBoss) return "UI_Trophy";
    if (result.duel && result.outcome == Outcome::Draw) return "UI_BattleDraw";
    if (result.outcome != Outcome::Won) return "UI_LoseTitle";
    return result.mode == Msg::EBattleType_Mythical ? "UI_BattleWin" : "UI_WinTitle";
}

}  // namespace

void BattleSettlementNewUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnOne", &BattleSettlementNewUI::GoOn);
    OnClick("BtnLeft", &BattleSettlementNewUI::GoOn);
    OnClick("BtnRight", &BattleSettlementNewUI::GoTheOtherWay);
    OnClick("BtnStatistics", &BattleSettlementNewUI::ShowStatistics);
    // Subscribing here and not in SetDataNormal keeps one handler per block, however often the
    // form is filled.
    for (auto& block : Need<Node>("ObjectBg")->AllBelow<ResultBlock>())
        block->over.Add(this, &BattleSettlementNewUI::OnBlockOver);
    Need<ResultHelp>("Help")->chosen.Add(this, &BattleSettlementNewUI::Help);
}

void BattleSettlementNewUI::SetDataNormal(const FightResult& result) {
    _result = result;
    // If the form is filled again after closing, a flag still set would make CloseAnd return at
    // once, and the buttons would lead nowhere.
    _isClose = false;
    _countdown.Stop();
    Audio::Play(IsWon() ? XConsts::KSoundEffect_BattleWin : "失败");
    ShowHeader();
    for (auto& block : Need<Node>("ObjectBg")->AllBelow<ResultBlock>())
        block->Host().SetActive(false);
    auto& mode = ModeOf(_result.mode);
    for (auto name : IsWon() ? mode.won : mode.lost) ShowBlock(name);
    ShowButtons();
    // Only the challenge counts down, and only if there is a next floor to go to. It starts after
    // ShowButtons, which empties the countdown's text.
    if (IsOpen(mode.other) && mode.type == Msg::EBattleType_Challenge) _countdown = Run(NextTime());
}

void BattleSettlementNewUI::ShowHeader() {
    Need<Image>("Title")->SetSprite(IsWon() ? "Kit/ribbon-large" : "Kit/ribbon-lost");
    const auto note = NoteOf(_result);
    Fill(this)
        .Shown("NodeBgWin", IsWon())
        .Text("Title/Text", GetString(TitleOf(_result)))
        .Shown("Note", !note.empty())
        .Text("Note", note);
    if (IsWon()) Need<ResultWinners>("Winners")->SetData(_result);
}

void BattleSettlementNewUI::ShowBlock(std::string_view name) {
    auto block = Need<ResultBlock>(name);
    block->Host().SetActive(true);
    // A block that returns false is switched off again, and IsHeld then passes over it.
    if (!block->SetData(_result)) block->Host().SetActive(false);
}

// ---- buttons

bool BattleSettlementNewUI::IsOpen(const Way& way) const {
    // A mode without a second way leaves go null, which counts as closed, so the right button
    // stays hidden.
    return way.go && (!way.isOpen || way.isOpen(_result));
}

bool BattleSettlementNewUI::IsHeld() const {
    for (auto& block : Need<Node>("ObjectBg")->AllBelow<ResultBlock>())
        if (block->Host().IsActive() && block->HoldsButtons()) return true;
    return false;
}

void BattleSettlementNewUI::ShowButtons() {
    auto& mode = ModeOf(_result.mode);
    // Held buttons stay visible but unusable, unless the mode hides them. BtnOne and the pair
    // exclude each other, and BtnLeft does the same as BtnOne.
    const bool isPair = IsOpen(mode.other), isHeld = IsHeld(),
               isShown = !isHeld || !mode.hidesButtons;
    Fill(this)
        .Shown("BtnOne", isShown && !isPair)
        .Shown("BtnLeft", isShown && isPair)
        .Shown("BtnRight", isShown && isPair)
        .Usable("BtnOne", !isHeld)
        .Usable("BtnLeft", !isHeld)
        .Usable("BtnRight", !isHeld)
        .Shown("BtnStatistics", !_result.own.empty() && mode.hasStatistics && !IsReplay(_result))
        .Text("TextChallengeTime", "");
    if (isPair) Fill(this).Text("BtnRight/Label", GetString(mode.other.label));
    constexpr float KAlone = 340, KOfThree = 236;
    Need<Widget>("BtnStatistics")->SetWidth(isPair ? KOfThree : KAlone);
}

// On the ladder a new best rank takes the place of the cards.
void BattleSettlementNewUI::OnBlockOver() {
    if (_result.mode == Msg::EBattleType_Ladder && _result.maxRankChange > 0) {
        Fill(this).Shown("Cards", false);
        ShowBlock("Rank");
    }
    // Asked anew, since the block that is over may have let go of the buttons, and the rank just
    // shown may hold them.
    ShowButtons();
}

// The pointer is called without a test, so each entry in the table of modes has to set way.go.
void BattleSettlementNewUI::GoOn() {
    StopCountdown();
    (this->*ModeOf(_result.mode).way.go)();
}

void BattleSettlementNewUI::GoTheOtherWay() {
    StopCountdown();
    if (const auto go = ModeOf(_result.mode).other.go) (this->*go)();
}

void BattleSettlementNewUI::ShowStatistics() {
    StopCountdown();
    UIManager::instance().Show<FightDataUI>()->SetData(_result);
}

// A tap outside counts for nothing here.
void BattleSettlementNewUI::OnCloseAsked() {
    // At most one of the two is shown. While a block holds the buttons neither is usable, and the
    // request is dropped.
    for (auto name : {"BtnOne", "BtnLeft"})
        if (auto button = Need<Button>(name); button->IsRunning() && button->IsInteractable())
            return GoOn();
}

// The next floor begins by itself, unless the player does something else first.
Routine BattleSettlementNewUI::NextTime() {
    // Shows 5 down to 1, a real second each, and asks for the next floor after five seconds.
    for (int seconds = 5; seconds > 0; --seconds) {
        Fill(this).Text("TextChallengeTime", GetString("UI_ChallengeTime", seconds));
        co_await RealSeconds(1);
    }
    Fill(this).Text("TextChallengeTime", "");
    ChallengeNext();
}

void BattleSettlementNewUI::StopCountdown() {
    _countdown.Stop();
    Fill(this).Text("TextChallengeTime", "");
}

// ---- closing

void BattleSettlementNewUI::CloseAnd(std::function<void()> then) {
    // The exchange sets the flag and yields its old value, so a second click returns here and its
    // follow-up is dropped. The awards fly before the form closes, as their flights start from
    // cells that are still shown. The follow-up is tied to the UIManager and not to this form,
    // which is closing by then; it must therefore carry copies of what it needs.
    if (std::exchange(_isClose, true)) return;
    FlyAwardsToBag();
    CloseUIForm();
    constexpr double KGone = 0.3;
    Routines::AfterReal(&UIManager::instance(), KGone, std::move(then));
}

// Copies fly: the grid keeps its cells.
void BattleSettlementNewUI::FlyAwardsToBag() {
    // Cell i stands for award i, and an award without a cell is skipped. The flights are
    // staggered: the first starts at once, the third after twice KNextFlight.
    for (auto& grid : Need<Node>("ObjectBg")->AllBelow<AwardGrid>(Search::ShownOnly))
        for (size_t i = 0; i < _result.awards.size(); ++i)
            if (auto cell = grid->Cell(static_cast<int>(i)))
                ItemCommonObject::FlyToBag(_result.awards[i], true, cell->Host(),
                                           static_cast<double>(i) * KNextFlight);
}

}  // namespace ui

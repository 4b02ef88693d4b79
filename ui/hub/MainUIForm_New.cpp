/*
 * Holds the hub's state, which is the chosen mode and the open half page, and bundles it with the
 * fight's state into a HubMoment; the parts are shown anew whenever that moment changes. Changes
 * of mode go through GoTo, which also closes the half page. _mode is where the player chose to be
 * and outlasts a fight, while CurrentHubMode says Battle whenever the moment isn't at peace. The
 * battle reaches this screen through the hub pointer set in OnCreate, and many of its calls are
 * passed on to single parts.
 */
#include "ui/hub/MainUIForm_New.h"

#include "battle/FightManager.h"
#include "config/StagePlace.h"
#include "config/XPlayerPrefs.h"
#include "engine/audio/Audio.h"
#include "framework/UIManager.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/Guide.h"
#include "player/parts/Guild.h"
#include "player/parts/Titles.h"
#include "player/parts/Unlocks.h"
#include "proto/Player.pb.h"
#include "ui/awards/PackOffer.h"
#include "ui/basics/Unlocked.h"
#include "ui/battle/FlyObjectControl.h"
#include "ui/hub/HubBeam.h"
#include "ui/hub/HubChest.h"
#include "ui/hub/HubLoot.h"
#include "ui/hub/HubScenery.h"
#include "ui/hub/HubSideButtons.h"
#include "ui/hub/HubStageSign.h"
#include "ui/hub/MapUI.h"
#include "ui/hub/StageBanner.h"

namespace ui {

using namespace engine;
using framework::NotificationMsg;
using framework::UIManager;
using player::PlayerData;

COMPONENT(MainUIForm_New) {}

namespace {

void TellHalfPage(bool isOpen) {
    player::Post(NotificationMsg::HalfScreenToggled, framework::EventOneBool(isOpen));
}

}  // namespace

void MainUIForm_New::OnCreate() {
    BaseUIForm::OnCreate();
    _parts = std::make_unique<HubParts>(Host());
    _chest = The<HubChest>();
    _fight = &battle::FightManager::instance();
    _fight->hub = this;
    HubScenery::Show(_mode);  // the player before may have left from the town
    Listen(NotificationMsg::ControlMethodChange, &MainUIForm_New::KeepHand);
    Run(LookAtTheClock());
}

void MainUIForm_New::OnDestroy() {
    // Another hub may have signed on meanwhile, and its pointer must stay. Otherwise Nobody takes
    // the place, so that the battle isn't left with a pointer to a destroyed screen.
    if (_fight && _fight->hub == this) _fight->hub = &battle::HubView::Nobody();
}

void MainUIForm_New::OnOpen() {
    BaseUIForm::OnOpen();
    // Opening shows the parts in any case; remembering the moment here keeps the first OnUpdate
    // from doing it again when nothing has changed.
    _shown = Moment();
    _parts->Show(_shown, true);
}

void MainUIForm_New::OnUpdate() {
    // Comes before the early return, so it runs in every frame, changed or not.
    HubScenery::MuteFight(CurrentHubMode());
    const auto now = Moment();
    if (now == _shown) return;
    _shown = now;
    _parts->Show(now, false);
}

Routine MainUIForm_New::LookAtTheClock() {
    constexpr double KSecondsBetweenChecks = 5;
    while (true) {
        co_await RealSeconds(KSecondsBetweenChecks);
        PlayerData::instance().titles->CheckShowTitleExpire();
    }
}

// The parts have changed sides by themselves.
void MainUIForm_New::KeepHand(const framework::Event& event) {
    if (const auto isRight = event.As<framework::EventOneBool>())
        config::XPlayerPrefs::instance().SetControlMethod(isRight->one);
}

HubMode MainUIForm_New::CurrentHubMode() const {
    return Moment().IsAtPeace() ? _mode : HubMode::Battle;
}

bool MainUIForm_New::IsReading() const {
    const auto& forms = UIManager::instance();
    return UIManager::TopOf(*forms.trans_Normal) || UIManager::TopOf(*forms.trans_PopUp) ||
           UIManager::TopOf(*forms.trans_Label);
}

HubMoment MainUIForm_New::Moment() const {
    // A lesson that is still going on makes the fourth value true before the guide step is
    // finished; the last one waits for the step.
    const bool knowsSkill =
        PlayerData::instance().guide->IsGuideFinished(Msg::EGuideStep_UserSkill);
    return {_mode, _fight->fs, !_halfPage.empty(), _isSkillTaught || knowsSkill, knowsSkill};
}

// ---- half pages

// One whose close animation still runs has to be gone first.
void MainUIForm_New::ToggleHalfPage(const char* name, const char* label) {
    if (!PassedOrTold(config::KFirstStage, label)) return;
    if (_halfPage == name) return CloseHalfScreen();
    if (_lastHalfPage && _lastHalfPage->FormName() == name && _lastHalfPage->IsClosing()) return;
    // The new page opens before the old one closes, so a failed opening leaves the old page
    // standing. Going from team to bag, this posts one true and no false in between.
    const auto form = OpenUIForm(name);
    if (!form) return;
    UIManager::instance().CloseUIForms(_halfPage);
    _halfPage = name;
    _lastHalfPage = form;
    TellHalfPage(true);
}

void MainUIForm_New::CloseHalfScreen() {
    if (_halfPage.empty()) return;
    // The name is cleared before the page closes, so a call that comes back here meanwhile finds
    // nothing to do.
    UIManager::instance().CloseUIForms(std::exchange(_halfPage, ""));
    TellHalfPage(false);
}

// ---- modes

HubMode MainUIForm_New::MiddleButtonLeadsTo() const {
    // From town to guild, the button leads back to town; from the campaign to guild, back to the
    // campaign.
    if (_mode == HubMode::Guild) return _beforeGuild;
    return _mode == HubMode::Battle ? HubMode::City : HubMode::Battle;
}

// The way there may still be closed; the way back never is.
void MainUIForm_New::GoToTownOrBack() {
    if (_mode == HubMode::Battle && !UnlockedOrTold(Msg::EGameFunction_City)) return;
    if (MiddleButtonLeadsTo() == HubMode::Battle) return GoTo(HubMode::Battle);
    // If the town can't be opened, the mode stays and the function isn't marked as known.
    if (!OpenUIForm("UI_City3D")) return;
    GoTo(HubMode::City);
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_City);
}

void MainUIForm_New::GoToGuild() {
    if (!UnlockedOrTold(Msg::EGameFunction_Guild)) return;
    // Without a guild the player gets GuildBUI, and the mode stays as it is.
    if (!PlayerData::instance().guild->HasGuild()) {
        if (!OpenUIForm("GuildBUI")) return;
        PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Guild);
        return CloseHalfScreen();
    }
    // Going on to GoTo from here would store Guild in _beforeGuild, and the middle button would no
    // longer lead out.
    if (_mode == HubMode::Guild) return CloseHalfScreen();
    if (!OpenUIForm("UI_Guild3D")) return;
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Guild);
    GoTo(HubMode::Guild);
}

void MainUIForm_New::GoTo(HubMode mode) {
    // Has to be read before _mode is overwritten.
    if (mode == HubMode::Guild) _beforeGuild = _mode;
    _mode = mode;
    CloseHalfScreen();
    HubScenery::GoTo(mode);
    // CloseHalfScreen posts only if a page was open; this message goes out at every change of
    // mode.
    TellHalfPage(false);
    if (mode != HubMode::Battle) return;
    auto& guide = player::GuideManager::Current();
    if (PlayerData::instance().PlayerInfo->guidestep() == Msg::EGuideStep_NULL) guide.CloseGuide();
    PackOffer::AutoShowIapPack();
    guide.RefreshGuideCampSkill();
}

// ---- what the parts do

void MainUIForm_New::LeaveFromSpecialBattle(Msg::TBattleType type, BattleFailedOperation next) {
    UIManager::instance().CloseAllPopUpClearReverseUIStack();
    _wayHome.Leave(type, next);
}
// From wherever the player has come: he is there again once the fight is over.
void MainUIForm_New::ArrivesAtFight() {
    CloseHalfScreen();
    // Only the scenery moves to the battle; _mode keeps town or guild so that CampaignIsBack can
    // return there.
    HubScenery::Show(HubMode::Battle);
}
// The campaign's boss is fought where the squad stands.
void MainUIForm_New::FightBegins(Msg::TBattleType) {
    ArrivesAtFight();
}
void MainUIForm_New::CampaignIsBack(Msg::TBattleType type) {
    if (_mode != HubMode::Battle) {
        OpenUIForm(_mode == HubMode::City ? "UI_City3D" : "UI_Guild3D");
        HubScenery::Show(_mode);
        Audio::Play(KMusicOfTown);
    }
    _wayHome.Arrive(type);
}
void MainUIForm_New::HoldTouches(bool held) {
    Need<Node>("ObjClickShield")->SetActive(held);
}
void MainUIForm_New::LeaderArrives() {
    player::GuideManager::Current().TryGuideWhenTransfer();
}

void MainUIForm_New::CallBoss() {
    The<HubStageSign>()->CallBoss();
}
void MainUIForm_New::FoeFell(const Vec3& place) {
    // The number of icons has to match what HubStageSign::ExpectOnWay announces, or its bar would
    // miscount.
    FlyObjectControl::instance().SpawnFlyingMapProgress(HubStageSign::KPiecesOfFoe, place);
}
void MainUIForm_New::StageBegins(int32_t copy) {
    The<StageBanner>()->Show(copy);
}
void MainUIForm_New::RegionBegins(int32_t copy, std::function<void()> then) {
    const auto place = config::PlaceOf(copy);
    UIManager::instance().Show<MapUI>()->CopyPassAnimation(place.grade, place.region,
                                                           std::move(then));
}
void MainUIForm_New::ShowSkillPanelForGuide() {
    // Stays set for as long as this screen lives.
    _isSkillTaught = true;
}

Landing MainUIForm_New::Expect(Msg::TObjectType kind, int64_t amount, int icons) {
    return The<HubBeam>()->Expect(kind, amount, icons);
}
Landing MainUIForm_New::ExpectInChest() {
    return _chest->Expect();
}
Landing MainUIForm_New::ExpectOnWay() {
    return The<HubStageSign>()->ExpectOnWay();
}
bool MainUIForm_New::IsReceivingOfflineAward() const {
    return _chest->IsReceivingOfflineAward();
}
bool MainUIForm_New::HasCoinPile() const {
    return The<HubLoot>()->HasPile();
}
void MainUIForm_New::RefreshCoinPile() {
    The<HubLoot>()->RefreshCoinPile();
}
void MainUIForm_New::HideCoinPile() {
    The<HubLoot>()->HideCoinPile();
}

}  // namespace ui

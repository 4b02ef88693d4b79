/*
 * Reveals heroes one after another, each with a card that pops up while the entrance shows him at
 * the door, then offers to repeat the summon or to leave. SetData rebuilds the cards and resets
 * the state; the timed steps start when the opening animation is done, or at once if the form
 * isn't opening. The steps lie in _reveal, while _isRevealed and _isCutShort tell whether they
 * reached their end. Skipping, or coming back after an interruption, jumps to that end through
 * Finish. After a summon, Confirm sends the cards off and shows the gathered loots.
 */
#include "ui/summons/HeroSummonRetUI.h"

#include <algorithm>

#include "engine/audio/Audio.h"
#include "engine/core/Assets.h"
#include "engine/ui/Grid.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Guide.h"
#include "player/Screens.h"
#include "player/units/HeroData.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/summons/AutoDecompose.h"
#include "ui/summons/Summon.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using namespace framework;

COMPONENT(HeroSummonRetUI) {}

void HeroSummonRetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnSkip", &HeroSummonRetUI::SkipAnimation);
    OnClick("BtnConfirm", &HeroSummonRetUI::Confirm);
    OnClick("BtnSummon", &HeroSummonRetUI::SummonAgain);
}

// Silent for the guide, who waits until all have come.
void HeroSummonRetUI::OnOpen() {
    if (IsOpening()) Audio::Play(XConsts::KSoundEffect_UIOpenClose);
}

void HeroSummonRetUI::SetData(player::HeroList heroes, const SummonWish& wish,
                              const std::vector<Msg::LootObject>& loots) {
    player::GuideManager::Current().CloseGuide();
    // Steps still due belong to the old cards, so they end before heroes and cards are replaced.
    _reveal.Stop();
    _heroes = std::move(heroes);
    _wish = wish;
    // Who came in for nothing leaves a scroll the next time.
    if (wish.type != Msg::ESummonType_NULL && wish.pays == Msg::ESummonConsumeType_NULL)
        _wish.pays = Msg::ESummonConsumeType_Scroll;
    _loots.insert(_loots.end(), loots.begin(), loots.end());
    _isRevealed = false;
    MakeCards();
    ShowAgain();
    SetUsable(false);
    _entrance.Clear();
    Fill(this).Shown("BtnSkip", _heroes.size() > 1);
    // While the form is opening, the start is left to OnAnimationDone.
    if (!IsOpening()) StartAnimation();
}

void HeroSummonRetUI::MakeCards() {
    const bool isOne = _heroes.size() == 1;
    MakeRoom();
    Fill(this).Shown("ObjectOne", isOne).Shown("ObjectTen", !isOne);
    _cards.clear();
    // Both places are emptied, since the reused form may have held one hero before and holds ten
    // now.
    for (auto place : {"PosOne", "GridTen"}) Need<Node>(place)->DestroyChildren();
    for (auto& hero : _heroes) {
        auto card =
            Assets::Create("UIForm/ItemHeroSummon", Need<Node>(isOne ? "PosOne" : "GridTen"))
                ->Need<ItemHeroSummon>("");
        card->SetData(hero);
        // A lone card has its light from the start; among several it waits for ShowAll.
        card->ShowEffect(isOne);
        // Scaled to nothing, the card stays unseen until AddPop or ShowAll brings it out.
        card->Host().SetLocalScale(Vec3(0));
        card->Need<Button>("Hero")->clicked.Add(
            this, [hero] { UIManager::instance().Show<HeroBriefUI_New>()->SetData(hero, false); });
        _cards.push_back(card);
    }
}

// For two rows of five. When fragments bring more, all are smaller.
void HeroSummonRetUI::MakeRoom() {
    constexpr int KAcross = 5, KTen = 10;
    constexpr Vec2 KCell{174, 232}, KGap{22, 20};
    // Splitting each cell into part by part makes room for that many times ten: 11 to 40 heroes
    // give 2, so 15 of them stand in 10 columns with cells of 87 by 116.
    int part = 1;
    while (KTen * part * part < std::ssize(_heroes)) ++part;
    auto grid = Need<Grid>("GridTen");
    grid->SetColumns(KAcross * part);
    grid->SetCell(KCell / static_cast<float>(part));
    grid->SetGap(KGap / static_cast<float>(part));
}

void HeroSummonRetUI::ShowAgain() {
    const auto price = _wish.GetPrice();
    Fill(this).Shown("BtnSummon", price.kind != Msg::EObject_NULL);
    // Heroes shown without a summon have no price, so there is nothing to repeat.
    if (price.kind == Msg::EObject_NULL) return;
    Fill(this).Text("BtnSummon/Label", GetString("UI_Summon") + (_wish.isOne ? " 1" : " 10"));
    Need<PriceLabel>("Price")->SetPrice(price.kind, price.num);
}

void HeroSummonRetUI::SummonAgain() {
    // When the diamonds for the missing scrolls are lacking too, that is said at once, without the
    // question that Summon would ask first.
    const auto topUp = _wish.GetTopUp();
    if (topUp && topUp->IsShort())
        TellOfLack(Msg::EObject_VRmb);
    else
        Summon(_wish, Complaint::InPassing);
}

// ---------------------------------------------------------------- who comes when

void HeroSummonRetUI::OnAnimationDone() {
    BaseUIForm::OnAnimationDone();
    // If the heroes were skipped to or finished during the opening, they must not come a second
    // time.
    if (!_isRevealed && !_reveal.IsRunning()) StartAnimation();
}

// Lays all steps on one time line, where end is the moment the next hero begins. With three
// heroes, the second a legend, they are gathered at 0, 2.5 and 7.5 seconds. The last leaves at
// 9.8, ShowAll runs at 10, and the buttons work from 10.4.
void HeroSummonRetUI::StartAnimation() {
    _reveal = Sequence(this).RealTime();
    double end = 0;
    if (_heroes.size() == 1) {
        const double entered = AddEntrance(0, _cards[0]);
        // A lone hero gets no Leave and stays in the door; a second after his entrance the end is
        // reached.
        end = entered + 1;
        _reveal.Call(end, [this] { ShowAll(); });
    } else {
        for (auto& card : _cards) {
            const double entered = AddEntrance(end, card);
            _reveal.Call(entered + 2.3, [this] { _entrance.Leave(); });
            end = entered + Entrance::KTurn;
        }
        _reveal.Call(end, [this] { ShowAll(); });
    }
    if (_heroes.empty()) return SetUsable(true);
    for (auto button : {"BtnConfirm", "BtnSummon"}) AddPop(_reveal, end, Need<Node>(button));
    _reveal.Call(end + 0.4, [this] { SetUsable(true); });
}

// When he comes through the door: a legend lets others wait.
double HeroSummonRetUI::AddEntrance(double start, const Ref<ItemHeroSummon>& card) {
    const auto hero = card->HeroData();
    const bool isLegend = Entrance::IsLegend(hero);
    // This is returned rather than start, so that the caller counts a hero's stay from the opening
    // of the door: a legend who begins at 0 leaves at 4.8, another hero at 2.3.
    const double at = start + (isLegend ? Entrance::KTurn : 0);
    _reveal.Call(start, [this, hero] { _entrance.Gather(hero); });
    if (isLegend) _reveal.Call(at, [this] { _entrance.Burst(); });
    _reveal.Call(at + 0.3, [this, hero] { _entrance.Show(hero); });
    _reveal.Call(at + 0.6, [this] { _entrance.PlaySkill(); });
    AddPop(_reveal, at + 0.5, &card->Host());
    return at;
}

// The end, however it came about: all cards, and the best hero in the door.
void HeroSummonRetUI::ShowAll() {
    _isRevealed = true;
    for (auto& card : _cards) {
        card->Host().SetLocalScale(Vec3(1));
        card->ShowEffect(true);
    }
    // Among heroes with equally many stars, max_element takes the first.
    if (_heroes.size() > 1)
        _entrance.Show(*std::ranges::max_element(
            _heroes, [](auto& one, auto& other) { return one->Star() < other->Star(); }));
    Fill(this).Shown("BtnSkip", false);
}

void HeroSummonRetUI::Finish() {
    // Stopped first, or a step still due, such as Leave, would change the scene after ShowAll.
    _reveal.Stop();
    _entrance.StopGathering();
    ShowAll();
    SetUsable(true);
}

void HeroSummonRetUI::SkipAnimation() {
    if (_heroes.size() < 2) return;
    Finish();
    _entrance.PlaySound();
}

// A fight began, or something covers the form: whoever comes back finds them all.
void HeroSummonRetUI::OnDisable() {
    // Read before Stop, which ends the run. It also holds in the last 0.4 seconds, when all are
    // revealed but the buttons don't work yet.
    _isCutShort = _reveal.IsRunning();
    _reveal.Stop();
}

void HeroSummonRetUI::OnEnable() {
    if (!_isRevealed || _isCutShort) Finish();
}

void HeroSummonRetUI::SetUsable(bool usable) {
    for (auto button : {"BtnConfirm", "BtnSummon"}) {
        Need<Button>(button)->SetInteractable(usable);
        Need<Node>(button)->SetLocalScale(Vec3(usable ? 1 : 0));
    }
}

// ---------------------------------------------------------------- away again

void HeroSummonRetUI::OnCloseAsked() {
    // Until the reveal is over the button is disabled, and a wish to close is ignored.
    if (Need<Button>("BtnConfirm")->IsInteractable()) Confirm();
}

void HeroSummonRetUI::Confirm() {
    // Taken before the form closes, because Hiding empties _loots.
    const auto loots = std::exchange(_loots, {});
    const bool isSummoned =
        _wish.type != Msg::ESummonType_NULL || _wish.camp != Msg::ECampType_NULL;
    if (isSummoned) FlyOut();
    CloseUIForm();
    if (!isSummoned) return;
    player::Screens::Current().ShowGained(loots);
    DecomposeByItself();
}

void HeroSummonRetUI::Hiding() {
    BaseUIForm::Hiding();
    _loots.clear();
}

void HeroSummonRetUI::FlyOut() {
    double delay = 0;
    for (auto& card : _cards) {
        card->ShowEffect(false);
        LeaveForHub(&card->Host(), "btnRoles", delay);
        delay += KNextFlight;
    }
    // The cards are on their way out and no longer this form's to scale or light.
    _cards.clear();
}

}  // namespace ui

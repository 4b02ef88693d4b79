#include "ui/summons/HeroSummonRetUI.h"

#include <algorithm>

#include "engine/audio/Audio.h"
#include "engine/core/Assets.h"
#include "engine/puppet/Puppet.h"
#include "engine/ui/Grid.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Guide.h"
#include "player/Screens.h"
#include "player/units/HeroData.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/summons/AutoDecompose.h"
#include "ui/summons/Summon.h"
#include "ui/summons/TavernDoor.h"
#include "ui/widgets/HeroShowcase.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using namespace framework;

COMPONENT(HeroSummonRetUI) {}

namespace {

constexpr int32_t KLegend = 5;  // stars
constexpr double KTurn = 2.5;   // seconds for each hero, and as many before a legend

bool IsLegend(const player::HeroRef& hero) {
    return hero->Star() >= KLegend;
}

}  // namespace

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
    HideHero();
    Need<TavernDoor>("Door")->SetOpen(false);
    for (auto particles : {"PSSummon", "PSSummonAdv1", "PSSummonAdv"})
        Need<Node>(particles)->SetActive(false);
    Fill(this).Shown("BtnSkip", _heroes.size() > 1);
    if (!IsOpening()) StartAnimation();
}

void HeroSummonRetUI::MakeCards() {
    const bool isOne = _heroes.size() == 1;
    MakeRoom();
    Fill(this).Shown("ObjectOne", isOne).Shown("ObjectTen", !isOne);
    _cards.clear();
    for (auto place : {"PosOne", "GridTen"}) Need<Node>(place)->DestroyChildren();
    for (auto& hero : _heroes) {
        auto card =
            Assets::Create("UIForm/ItemHeroSummon", Need<Node>(isOne ? "PosOne" : "GridTen"))
                ->Need<ItemHeroSummon>("");
        card->SetData(hero);
        card->ShowEffect(isOne);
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
    if (price.kind == Msg::EObject_NULL) return;
    Fill(this).Text("BtnSummon/Label", GetString("UI_Summon") + (_wish.isOne ? " 1" : " 10"));
    Need<PriceLabel>("Price")->SetPrice(price.kind, price.num);
}

void HeroSummonRetUI::SummonAgain() {
    const auto topUp = _wish.GetTopUp();
    if (topUp && topUp->IsShort())
        TipsMgr::ShowErrDialog(Msg::ERR_VRmbNotEnough);
    else
        Summon(_wish, Complaint::InPassing);
}

// ---------------------------------------------------------------- who comes when

void HeroSummonRetUI::OnAnimationDone() {
    BaseUIForm::OnAnimationDone();
    if (!_isRevealed && !_reveal.IsRunning()) StartAnimation();
}

void HeroSummonRetUI::StartAnimation() {
    _reveal = Sequence(this).RealTime();
    double end = 0;
    if (_heroes.size() == 1) {
        const double entered = AddEntrance(0, _cards[0]);
        end = entered + 1;
        _reveal.Call(end, [this] { ShowAll(); });
    } else {
        for (auto& card : _cards) {
            const double entered = AddEntrance(end, card);
            _reveal.Call(entered + 2.3, [this] {
                HideHero();
                Need<TavernDoor>("Door")->Shut();
            });
            end = entered + KTurn;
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
    const double at = start + (IsLegend(hero) ? KTurn : 0);
    _reveal.Call(start, [this, hero] { Gather(hero); });
    if (IsLegend(hero)) _reveal.Call(at, [this] { Burst(); });
    _reveal.Call(at + 0.3, [this, hero] { ShowHero(hero); });
    _reveal.Call(at + 0.6, [this] {
        if (auto figure = Need<HeroShowcase>("ObjHeroInfo")->Figure()) figure->Play("Skill");
    });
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
    if (_heroes.size() > 1)
        ShowHero(*std::ranges::max_element(
            _heroes, [](auto& one, auto& other) { return one->Star() < other->Star(); }));
    Fill(this).Shown("BtnSkip", false);
    UINotificationCenter::Instance().PostNotification(NotificationMsg::RefreshGuide);
}

void HeroSummonRetUI::Finish() {
    _reveal.Stop();
    Need<Node>("PSSummonAdv1")->SetActive(false);
    ShowAll();
    SetUsable(true);
}

void HeroSummonRetUI::SkipAnimation() {
    if (_heroes.size() < 2) return;
    Finish();
    PlaySound();
}

// A fight began, or something covers the form: whoever comes back finds them all.
void HeroSummonRetUI::OnDisable() {
    _reveal.Stop();
}

void HeroSummonRetUI::OnEnable() {
    if (!_isRevealed) Finish();
}

void HeroSummonRetUI::SetUsable(bool usable) {
    for (auto button : {"BtnConfirm", "BtnSummon"}) {
        Need<Button>(button)->SetInteractable(usable);
        Need<Node>(button)->SetLocalScale(Vec3(usable ? 1 : 0));
    }
}

// ---------------------------------------------------------------- the steps of an entrance

void HeroSummonRetUI::Gather(const player::HeroRef& hero) {
    if (IsLegend(hero)) {
        Sparkle(Need<Node>("PSSummonAdv1"));
        Tween::Shake(Need<Node>("Door/Wings"), KTurn, 5).RealTime();
        Audio::Play(XConsts::KSoundEffect_Summon5Star);
    } else {
        Need<TavernDoor>("Door")->Open();
        Sparkle(Need<Node>("PSSummon"));
        PlaySound();
    }
}

void HeroSummonRetUI::Burst() {
    Need<TavernDoor>("Door")->Open();
    Need<Node>("PSSummonAdv1")->SetActive(false);
    Sparkle(Need<Node>("PSSummonAdv"));
    PlaySound();
    Tween::Shake(Need<Node>("ObjectBg"), 1, 50, 10, 90).RealTime();
}

void HeroSummonRetUI::ShowHero(const player::HeroRef& hero) {
    Need<TavernDoor>("Door")->SetOpen(true);
    Fill(this)
        .Shown("ObjHeroInfo", true)
        .Shown("ObjectBgLight", true)
        .Shown("ImgLight", hero->Star() >= 4);
    auto showcase = Need<HeroShowcase>("ObjHeroInfo");
    showcase->SetData(hero);
    _effectSound =
        hero->Star() >= KLegend ? XConsts::KSoundEffect_BattleWin : XConsts::KSoundEffect_Summon;
    if (showcase->Figure()) WalkIn(showcase->Figure()->Host());
}

// Out of the light: small and dark at first.
void HeroSummonRetUI::WalkIn(Node& figure) {
    constexpr double KSeconds = 0.3;
    constexpr float KDark = 0.25f, KFar = 0.6f;
    auto puppet = figure.Get<Puppet>();
    Tween::Scale(figure, TweenValue(figure.LocalScale()), KSeconds)
        .From(TweenValue(figure.LocalScale() * KFar))
        .RealTime();
    Tween::Number(&*puppet, KDark, 1, KSeconds, [puppet](float light) {
        puppet->SetTint({light, light, light, 1});
    }).RealTime();
}

void HeroSummonRetUI::HideHero() {
    Fill(this).Shown("ObjHeroInfo", false).Shown("ObjectBgLight", false).Shown("ImgLight", false);
}

void HeroSummonRetUI::PlaySound() {
    if (!_effectSound.empty()) Audio::Play(_effectSound);
}

// ---------------------------------------------------------------- away again

void HeroSummonRetUI::OnCloseAsked() {
    if (Need<Button>("BtnConfirm")->IsInteractable()) Confirm();
}

void HeroSummonRetUI::Confirm() {
    const auto loots = std::exchange(_loots, {});
    const bool isSummoned =
        _wish.type != Msg::ESummonType_NULL || _wish.camp != Msg::ECampType_NULL;
    if (isSummoned) FlyOut();
    CloseUIForm();
    if (!isSummoned) return;
    player::Screens::Current().ShowGained(loots);
    if (!DecomposeByItself() && loots.empty())
        UINotificationCenter::Instance().PostNotification(NotificationMsg::RefreshGuide);
}

void HeroSummonRetUI::Hiding() {
    BaseUIForm::Hiding();
    _loots.clear();
}

void HeroSummonRetUI::FlyOut() {
    constexpr double KNextFlight = 0.05;
    double delay = 0;
    for (auto& card : _cards) {
        card->ShowEffect(false);
        LeaveForHub(&card->Host(), "btnRoles", delay);
        delay += KNextFlight;
    }
    _cards.clear();
}

}  // namespace ui

/*
 * Forges equipment of one place from several pieces of the material and shows what was gained.
 * ChooseFirst builds _pieces for the chosen tab and picks the first; Choose picks another, and
 * both set the count to the most possible before they redraw. Forge asks the server and gathers
 * the results in _forged, which ShowForged hands over after the hammer's stroke. ForgeAll leaves
 * the work for a whole place to another form.
 */
#include "ui/equipment/EquipComposeUI.h"

#include <algorithm>
#include <utility>

#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "engine/audio/Audio.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/Bag.h"
#include "player/parts/Unlocks.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "ui/equipment/EquipInfoUI.h"
#include "ui/equipment/EquipMultiUI.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/ItemEquip.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(EquipComposeUI) {}

namespace {

// The order matters: tab 0 is place 1, and ShowDots counts on it as well as Place.
constexpr std::string_view KTabs[] = {"Weapon", "Head", "Chest", "Trinket"};

// Counts the material, which is the piece that forward_id names, not the piece to be made.
int32_t Owned(const Config::equip_Record& piece) {
    return PlayerData::instance().bag->GetEquipBagNum(piece.forward_id());
}

// How many the material is enough for.
int32_t Most(const Config::equip_Record& piece) {
    const int32_t needed = config::LuaFunc::instance().KEquipComposeMaterialNum;
    // With 10 owned and 3 needed this gives 3. A need of 0 would divide by zero and gives 0
    // instead.
    return needed > 0 ? Owned(piece) / needed : 0;
}

// Money is checked for one piece only, so the dot can show though the money won't cover Most.
bool CanForge(const Config::equip_Record& piece) {
    return Most(piece) > 0 && PlayerData::instance().PlayerInfo->money() >= piece.compose_money();
}

// All that can be forged for a place, the plainest first.
player::RecordList<Config::equip_Record> PiecesFor(Msg::TEquipLocationType place) {
    player::RecordList<Config::equip_Record> pieces;
    const auto all = config::CfgMgr::GetTable<Config::equip>();
    for (auto& piece : all->records())
        if (piece.forward_id() && piece.location_type() == place) pieces.push_back({all, &piece});
    // Quality 2 with 3 stars comes before quality 3 with 1 star; equal pieces keep the table's
    // order.
    std::ranges::stable_sort(pieces, {},
                             [](auto& it) { return std::pair(it->quality(), it->star()); });
    return pieces;
}

}  // namespace

void EquipComposeUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Pieces")->filled.Add(this, [this](Ref<Node> cell, int index) {
        auto item = cell->Need<ItemEquip>("");
        item->SetData(_pieces[index]->id(), 0);
        const bool isChosen = _chosen && _chosen->id() == _pieces[index]->id();
        item->SetSelected(isChosen);
        item->ShowRedPoint(!isChosen && CanForge(*_pieces[index]));  // its tick stands there
    });
    OnRowClick("Pieces", "", &EquipComposeUI::Choose);
    for (auto icon : {"Material", "Product"})
        OnClick(icon, [this, icon] {
            // The id is read at the tap, so the info follows the choice.
            UIManager::instance().Show<EquipInfoUI>()->SetData(
                EquipInfoUI::EEquipInfoUIType_Compose, Need<ItemEquip>(icon)->EquipID(), 0);
        });
    OnClick("BtnCompose", &EquipComposeUI::Forge);
    OnClick("BtnOneCompound", &EquipComposeUI::ForgeAll);
    Need<TabBar>("Counter")->chosen.Add(this, &EquipComposeUI::ChooseFirst);
    Need<CountEntry>("TextComposeNum")->changed.Add(this, &EquipComposeUI::ShowPrice);
    // A change of equipment alters what can be forged, so the choice goes back to the first piece.
    Listen(NotificationMsg::EquipChange, &EquipComposeUI::ChooseFirst);
    Draw(&EquipComposeUI::ShowPieces);
    Draw(&EquipComposeUI::ShowDots);
    Draw(&EquipComposeUI::ShowChosen);
}

void EquipComposeUI::OnOpen() {
    BaseUIForm::OnOpen();
    // Drops what an earlier opening forged but didn't get to show.
    _forged.clear();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_EquipCompose);
    Need<PriceLabel>("Gold")->SetOwned(Msg::EObject_Money);
    Need<TabBar>("Counter")->Choose(0);
    ChooseFirst();
}

// ---------------------------------------------------------------- what can be forged

Msg::TEquipLocationType EquipComposeUI::Place() const {
    return static_cast<Msg::TEquipLocationType>(Need<TabBar>("Counter")->Chosen() + 1);
}

void EquipComposeUI::ChooseFirst() {
    _pieces = PiecesFor(Place());
    // With no pieces the choice is null, and TakeMost and ShowChosen then do nothing.
    _chosen = _pieces.empty() ? nullptr : _pieces.front();
    Need<RecyclingList>("Pieces")->Rewind();
    TakeMost();
    Redraw();
}

void EquipComposeUI::Choose(int index) {
    _chosen = _pieces[index];
    TakeMost();
    Redraw();
}

void EquipComposeUI::TakeMost() {
    if (!_chosen) return;
    auto count = Need<CountEntry>("TextComposeNum");
    // The limits go first, so that the new count isn't held to those of the previous piece.
    count->SetLimits(0, Most(*_chosen), 0);
    count->SetCount(Most(*_chosen));
}

void EquipComposeUI::ShowPieces() {
    Need<RecyclingList>("Pieces")->SetCount(_pieces.size());
}

void EquipComposeUI::ShowDots() {
    for (int i = 0; i < std::ssize(KTabs); ++i) {
        const auto pieces = PiecesFor(static_cast<Msg::TEquipLocationType>(i + 1));
        Fill(this).Shown(std::string(KTabs[i]) + "/RedDot",
                         std::ranges::any_of(pieces, [](auto& it) { return CanForge(*it); }));
    }
}

// ---------------------------------------------------------------- the chosen piece

void EquipComposeUI::ShowChosen() {
    if (!_chosen) return;
    const int32_t needed = config::LuaFunc::instance().KEquipComposeMaterialNum;
    const int32_t owned = Owned(*_chosen);
    Need<ItemEquip>("Material")->SetData(_chosen->forward_id(), 0);
    Need<ItemEquip>("Product")->SetData(_chosen->id(), 0);
    Fill(this)
        .Text("Name", GetString(_chosen->name()))
        .Bar("Progress", owned, needed)
        .Text("Progress/Text", config::Format("{0}/{1}", owned, needed));
    // The material may have changed since the choice, so the limit is set again, but the count
    // isn't raised to it as in TakeMost.
    Need<CountEntry>("TextComposeNum")->SetLimits(0, Most(*_chosen), 0);
    ShowPrice();
}

void EquipComposeUI::ShowPrice() {
    // 64 bits, since 50000 pieces at 50000 each cost 2500000000, more than an int32_t holds.
    const int64_t count = Need<CountEntry>("TextComposeNum")->Count();
    Need<PriceLabel>("Cost")->SetPrice(Msg::EObject_Money, count * _chosen->compose_money());
    Fill(this).Usable("BtnCompose", count > 0);
}

Routine EquipComposeUI::Forge() {
    Msg::ComposeEquipR wish;
    wish.set_equipid(_chosen->id());
    // The order is fixed here, before the wait; later changes of the count don't touch it.
    wish.set_composenum(static_cast<int32_t>(Need<CountEntry>("TextComposeNum")->Count()));
    if (!Need<PriceLabel>("Cost")->CanPay(Complaint::Dialog)) co_return;
    auto end = co_await player::Answer<Msg::ComposeEquipA>(wish);
    if (!end || !IsStillOpen()) co_return;
    // Takes the count and id from the answer, not from the wish.
    _forged.push_back(config::Thing(Msg::EObject_Equip, end->composenum(), end->equipid()));
    // An answer that comes while the hammer is running joins its batch; only one that comes after
    // it starts a new stroke.
    if (!_hammer.IsRunning()) _hammer = RunWhileShown(ShowForged());
}

// The hammer first, then what was made by the time it falls.
Routine EquipComposeUI::ShowForged() {
    constexpr double KHammer = 0.6;
    Strike();
    co_await RealSeconds(KHammer);
    player::Screens::Current().ShowGained(std::exchange(_forged, {}));
}

void EquipComposeUI::Strike() {
    constexpr double KRaise = 0.15, KFall = 0.1;
    const Vec3 up(0, 0, 30), down(0, 0, -45);
    auto hammer = Need<Node>("Hammer");
    hammer->SetActive(true);
    // The blow lands after 0.15 + 0.1 = 0.25 seconds, with sound and sparks; the product grows
    // from nothing after it. ShowForged doesn't wait for this sequence but for its own 0.6
    // seconds.
    Sequence(this)
        .Append(Tween::Rotate(hammer, up, KRaise).From(TweenValue(Vec3(0))))
        .Append(Tween::Rotate(hammer, down, KFall).Ease(Easing::InQuad))
        .Call([this] {
            Audio::Play(XConsts::KSoundEffect_TabChange);
            Sparkle(Need<Node>("PSEffect"));
        })
        .Append(Tween::Scale(Need<Node>("Product"), 1, KLandSeconds)
                    .From(TweenValue(Vec3(0)))
                    .Ease(Easing::Land))
        .Call([hammer] { hammer->SetActive(false); })
        .RealTime();
}

void EquipComposeUI::ForgeAll() {
    int32_t money = 0;
    player::Counts gains;
    // Asked here only to learn whether anything can be made at this place.
    PlayerData::instance().bag->GetEquipQuickComposeInfo(Place(), money, gains);
    if (gains.IsEmpty()) return TipsMgr::ShowTips(GetString("UI_NoEquip"));
    UIManager::instance().Show<EquipMultiUI>()->SetData(Place());
}

}  // namespace ui

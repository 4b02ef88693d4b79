/*
 * Sends icons and items across the screen to the place where they are counted. The Spawn methods
 * turn an amount into a number of icons and ask the hub or the guild boss's HUD for a Landing,
 * which names the target and the callback for arrivals. Fly then takes icons from a pool and
 * starts them. Loot of the field changes its layer whenever a half page opens or closes, while
 * icons from a form stay under this node.
 */
#include "ui/battle/FlyObjectControl.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "config/ThingKinds.h"
#include "engine/core/Assets.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Image.h"
#include "framework/UIManager.h"
#include "framework/UINotificationCenter.h"
#include "framework/XConsts.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"
#include "ui/battle/UI_GuildBossBattle.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;
using framework::UIManager;
using framework::XConsts;

COMPONENT(FlyObjectControl) {}

namespace {

// One icon for each unit, within limits: 7 gives 7, 4000 gives 25, and zero or less gives none.
// The clamp works in 64 bits before the cast, so a huge amount can't wrap round.
int IconsFor(int64_t amount) {
    return static_cast<int>(std::clamp<int64_t>(amount, 0, FlyObjectControl::maxIconsPerBurst));
}

// What lies in heaps has a smaller picture of its own.
std::string SpriteOf(Msg::TObjectType kind) {
    const bool isHeaped = kind != Msg::EObject_VRmb && kind != Msg::EObject_GuildCoin;
    return std::string(config::ThingKind::Of(kind).picture) + (isHeaped ? "2" : "");
}

// What isn't in the picture comes from its middle.
Vec3 OnScreen(const Vec3& place) {
    const Vec3 point = battle::FightManager::instance().cc->ToScreen(place);
    // Depth serves only to tell whether the place can be seen; the flight itself is flat, so z
    // becomes 0.
    return point.z > 0 ? Vec3(point.x, point.y, 0) : UIManager::instance().trans_Fly->Position();
}

Ref<MainUIForm_New> Hub() {
    return UIManager::instance().Get<MainUIForm_New>();
}

// A page over the lower half of the field covers its loot, too.
Ref<Node> LayerOfField() {
    auto& forms = UIManager::instance();
    const auto hub = Hub();
    // Without a hub there can be no half page, and the usual layer is taken.
    return hub && !hub->HalfPage().empty() ? forms.trans_Hp : forms.trans_Fly;
}

}  // namespace

FlyObjectControl& FlyObjectControl::instance() {
    // The first call adds the component to the fly layer and later calls find it there. IsRunning
    // therefore tells about that layer.
    return *UIManager::instance().trans_Fly->GetOrAdd<FlyObjectControl>();
}

void FlyObjectControl::OnCreate() {
    framework::UINotificationCenter::Instance().AddEventHandler(
        framework::NotificationMsg::HalfScreenToggled, this, &FlyObjectControl::GoBelowPage);
}

// What is in the air already, too.
void FlyObjectControl::GoBelowPage(const framework::Event&) {
    // Idle icons may be moved as well, which does no harm, because Fly sets the parent anew for
    // each flight.
    for (auto& icon : _flyingIcons)
        if (icon && icon->isLootOfField) icon->Host().SetParent(LayerOfField());
    for (auto& item : _flyingItems)
        if (item) item->SetParent(LayerOfField());
}

void FlyObjectControl::SpawnFlyingCoinsOrExp(Msg::TObjectType kind, int64_t amount,
                                             const Vec3& place) {
    if (auto hub = Hub(); hub && IsRunning())
        Fly(Source::Field, IconsFor(amount), OnScreen(place), hub->ExpectInChest(),
            {XConsts::KAtlasCommon, SpriteOf(kind), true});
}

void FlyObjectControl::SpawnFlyingMapProgress(int count, const Vec3& place) {
    if (auto hub = Hub(); hub && IsRunning())
        Fly(Source::Field, IconsFor(count), OnScreen(place), hub->ExpectOnWay(),
            {XConsts::KAtlasMainUI, "主界面_进度碎片", false});
}

void FlyObjectControl::SpawnFlyingRewardsToTopBar(Msg::TObjectType kind, int64_t amount,
                                                  const Ref<Node>& from) {
    // The hub is told of the amount even if no icon can fly: Expect runs with 0 icons, and the
    // loop in Fly then does nothing.
    const int icons = IsRunning() ? IconsFor(amount) : 0;  // without any it counts at once
    if (auto hub = Hub())
        Fly(Source::Form, icons, from->Position(), hub->Expect(kind, amount, icons),
            {XConsts::KAtlasCommon, SpriteOf(kind), true});
}

void FlyObjectControl::SpawnFlyingGuildBossRewards(Msg::TObjectType kind, int64_t amount,
                                                   const Vec3& place) {
    constexpr int KMost = 6;  // more would hide the other bosses
    // The cap touches only the icons, not the amount: 500 coins give 25 icons, cut to 6, and these
    // 6 together bring all 500.
    const int icons = std::min(IconsFor(amount), KMost);
    // An amount that the HUD expects is missing from its number until icons bring it, so nothing
    // is announced unless icons will really start.
    if (auto hud = UIManager::instance().Get<UI_GuildBossBattle>(); hud && IsRunning() && icons > 0)
        Fly(Source::Field, icons, OnScreen(place), hud->Expect(kind, amount, icons),
            {XConsts::KAtlasCommon, SpriteOf(kind), true});
}

void FlyObjectControl::SpawnFlyingGuildBossProgress(const Vec3& place) {
    if (auto hud = UIManager::instance().Get<UI_GuildBossBattle>(); hud && IsRunning())
        Fly(Source::Field, UI_GuildBossBattle::mapProgressPieceCount, OnScreen(place),
            hud->ExpectProgress(), {XConsts::KAtlasMainUI, "主界面_进度碎片", false});
}

void FlyObjectControl::Fly(Source source, int icons, const Vec3& from, const Landing& to,
                           const Look& look) {
    // An empty Landing means that nothing is counted there, as when ExpectProgress finds that no
    // chest can be earned.
    if (!to) return;
    for (int i = 0; i < icons; ++i) {
        auto icon = IdleIcon();
        icon->isLootOfField = source == Source::Field;
        icon->Host().SetParent(icon->isLootOfField ? LayerOfField() : &Host());
        // IdleIcon takes any inactive icon for a free one. Without this the next turn of the loop
        // would get the same icon again.
        icon->Host().SetActive(true);
        // Set after the parent, so the start is right whatever the change of parent did to the
        // position.
        icon->Host().SetPosition(from);
        UIManager::SetImageSpriteFromAtlas(icon->Need<Image>(""), look.atlas, look.sprite);
        // A reused icon may have served another counter before, so target and callback are both
        // replaced before the flight starts.
        icon->target = to.place->Get<Widget>();
        icon->arrived = to.lands;
        icon->StartFlight(look.shrinks);
    }
}

Ref<UI_FlyAnim> FlyObjectControl::IdleIcon() {
    // A new icon is made only when all others are active, so the pool grows to the largest number
    // that was needed at once and keeps that size until Clear.
    for (auto& icon : _flyingIcons)
        if (!icon->Host().IsActive()) return icon;
    auto icon = Assets::Create("UIForm/UI_FlyAnim", &Host())->Get<UI_FlyAnim>();
    _flyingIcons.push_back(icon);
    return icon;
}

void FlyObjectControl::SpawnFlyingItem(const Msg::LootObject& loot) {
    if (!IsRunning()) return;
    // Entries that have become null are dropped whenever a new item starts; otherwise the list
    // would grow with every item of a long fight.
    std::erase(_flyingItems, nullptr);
    auto item =
        _flyingItems.emplace_back(Assets::Create("UIForm/ItemCommonObject", LayerOfField()));
    item->Need<ItemCommonObject>("")->SetData(loot, true);
    const auto hub = Hub();
    const auto chest = hub ? hub->ExpectInChest() : Landing();
    Sequence way(item);
    way.Append(Tween::Scale(item, 1, 0.5).From(0.1));
    // With a chest the item grows for 0.5 seconds, rests until 2, shrinks until 2.3 and arrives at
    // 2.8. Without one it goes as soon as it has grown. The chest's position is read now, so the
    // flight doesn't follow a chest that moves later.
    if (chest) {
        constexpr double KSeen = 2;
        way.Insert(KSeen, Tween::MoveWorld(item, chest.place->Position(), 0.8));
        way.Insert(KSeen, Tween::Scale(item, 0.1, 0.3));
    }
    way.Call([item] { item->Destroy(); }).RealTime();
}

void FlyObjectControl::LandAll() {
    // Only icons are stopped, and they stay in the pool for the next burst. Items finish their own
    // sequence.
    for (auto& icon : _flyingIcons)
        if (icon) icon->StopFlying();
}

void FlyObjectControl::Clear() {
    // The members are emptied before anything is destroyed, so code that runs during the
    // destruction can't touch the list being walked.
    for (auto& icon : std::exchange(_flyingIcons, {}))
        if (icon) icon->Host().Destroy();
    for (auto& item : std::exchange(_flyingItems, {}))
        if (item) item->Destroy();
}

}  // namespace ui

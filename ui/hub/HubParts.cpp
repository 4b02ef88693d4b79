/*
 * Decides from a HubMoment which groups of the main screen are there, and slides them in and out.
 * A static table gives each group its node, the way it leaves and a test on the moment. HubParts
 * looks the nodes up once; Show then runs the tests and moves what has changed, or everything if
 * it is to happen at once. Each group keeps its own tween, so it can turn back halfway.
 */
#include "ui/hub/HubParts.h"

#include "engine/ui/Widget.h"
#include "proto/Enums.pb.h"

namespace ui {

using namespace engine;

namespace {

// Where a part goes when it hides, counted from its place on screen. KAtOnce is no distance at all
// and stands for switching without a slide.
constexpr Vec2 KUp{0, 640}, KDown{0, -640}, KLeft{-140, 0}, KAtOnce{0, 0};
constexpr double KWaySeconds = 0.3;

}  // namespace

// The only place that says what is on the main screen when. Whether a single button belongs to its
// group just now (its function is open, an offer runs) is the group's own affair.
const std::vector<HubPart>& HubPart::All() {
    using Now = const HubMoment&;
    static const std::vector<HubPart> all = {
        {"Beam", KUp, [](Now now) { return now.IsAtPeace(); }},
        {"Counter", KDown, [](Now now) { return now.IsAtPeace(); }},
        {"Chat", KLeft, [](Now now) { return now.IsAtPeace() && !now.hasHalfPage; }},
        {"SideButtons", KUp, [](Now now) { return now.ShowsCampaign(); }},
        {"StageSign", KUp, [](Now now) { return now.ShowsCampaign() && now.knowsSkill; }},
        {"SignItself", KUp, [](Now now) { return !now.hasHalfPage; }},
        {"LooseButtons", KUp, [](Now now) { return !now.hasHalfPage; }},
        {"BelowSign", KUp, [](Now now) { return !now.hasHalfPage; }},
        {"StageBanner", KAtOnce, [](Now now) { return now.ShowsCampaign() && !now.hasHalfPage; }},
        {"Chest", KDown,
         [](Now now) { return now.ShowsCampaign() && now.knowsSkill && !now.IsOnTheWay(); }},
        {"Loot", KDown, [](Now now) { return now.ShowsCampaign() && !now.hasHalfPage; }},
        {"BesideChest", KDown, [](Now now) { return !now.IsOnTheWay(); }},
        {"Skill", KDown,
         [](Now now) {
             // The waves come in through ShowsCampaign. A Normal fight is not peace, so it needs
             // the second test to keep the skill on screen.
             return now.hasSkill && !now.hasHalfPage && !now.IsOnTheWay() &&
                    (now.ShowsCampaign() || now.Fight() == Msg::EBattleType_Normal);
         }},
        {"TowerFloor", KAtOnce, [](Now now) { return now.IsInTower(); }},
        {"FightAbove", KUp, [](Now now) { return now.Fight() != Msg::EBattleType_NULL; }},
        {"FightBelow", KDown, [](Now now) { return now.Fight() != Msg::EBattleType_NULL; }},
    };
    return all;
}

HubParts::HubParts(const Node& hub) {
    // The pointers to the entries stay valid because the table is static and const.
    for (auto& part : HubPart::All())
        _parts.push_back({&part, &hub.Need<Widget>(part.node)->Host()});
}

void HubParts::Show(const HubMoment& moment, bool atOnce) {
    for (auto& shown : _parts) {
        const bool isThere = shown.part->isThere(moment);
        // isThere starts as true, whatever the node looks like. A call with atOnce skips nothing
        // and so brings flag and node together.
        if (isThere == shown.isThere && !atOnce) continue;
        shown.isThere = isThere;
        Slide(shown, atOnce);
    }
}

// Taps go through what is on its way out: it is gone before a finger is there.
void HubParts::Slide(Shown& shown, bool atOnce) {
    // Left running, the old slide would pull the node the other way and at its end hide a part
    // that has just come back.
    shown.way.Stop();
    auto& node = *shown.node;
    const Vec3 place = shown.isThere ? Vec3(0) : Vec3(shown.part->away, 0);
    if (atOnce || shown.part->away == KAtOnce) {
        node.SetLocalPosition(place);
        return node.SetActive(shown.isThere);
    }
    // Active before it moves, else it would slide in unseen. On the way out it stays active until
    // the tween ends.
    if (shown.isThere) node.SetActive(true);
    shown.way = Tween::Move(node, place, KWaySeconds).RealTime();
    if (!shown.isThere) shown.way.OnEnd(&node, [hidden = shown.node] { hidden->SetActive(false); });
}

}  // namespace ui

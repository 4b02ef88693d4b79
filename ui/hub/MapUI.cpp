/*
 * Shows one grade of ten regions at a time and serves two uses: looking around, where a tap on a
 * region leads to its stages, and the staged way into a new region. That way is one timed sequence
 * started by CopyPassAnimation; _entered keeps the new region locked until Arrive, and _then holds
 * the caller's callback. However it ends, LeadOn clears this state and makes the call. Places are
 * numbered grade * 100 + region, with grades from 0 and regions from 1.
 */
#include "ui/hub/MapUI.h"

#include "config/LanguageManager.h"
#include "config/StagePlace.h"
#include "config/tables/heroes.pb.h"
#include "engine/animation/Actor.h"
#include "engine/audio/Audio.h"
#include "engine/puppet/Puppet.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/StaticData.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "ui/copies/CopyListUI.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/TabBar.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::XConsts;
using player::PlayerData;

COMPONENT(MapUI) {}

namespace {

constexpr int32_t KGrades = 4;
constexpr int32_t KRoadTurnsAt = 8;  // this region: from there it leads back to the left
constexpr float KCloudAlpha = 0.8f;

struct Look {
    const char *slab, *status;
    Color progress;
};
// The status is used as the index, so the rows must keep the order of Status: passed, current,
// locked.
const Look KLooks[] = {
    {"Hub/slab-leaf", "Icons/star-small", {0.3647059f, 0.8117647f, 0.5686275f, 1}},
    {"Hub/slab-brass", "Icons/swords-small", {1, 1, 1, 1}},
    {"Hub/slab-wood", "Icons/lock-small", {1, 0.45f, 0.38f, 1}},
};

}  // namespace

void MapUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TabBar>("Counter")->chosen.Add(this, &MapUI::ShowGrade);
    for (int32_t region = 1; region <= KRegions; ++region)
        OnClick("Region" + std::to_string(region) + "/Slab",
                [this, region] { OpenStages(region); });
    Draw(&MapUI::ShowRegions);
}

void MapUI::OnOpen() {
    BaseUIForm::OnOpen();
    ShowGrade(config::PlaceOf(PlayerData::instance().PlayerInfo->copy().idlecopyid()).grade);
}

void MapUI::ShowGrade(int32_t grade) {
    _grade = grade;
    Need<TabBar>("Counter")->Choose(grade);
    // Grades 0 to 3 have the pictures country-1 to country-4; from 4 on the last picture stays.
    if (grade < KGrades)
        Need<Image>("Country")->SetSprite("Map/country-" + std::to_string(grade + 1));
    for (int32_t region = 1; region <= KRegions; ++region) {
        auto node = RegionNode(region);  // as a way may have left it that ended early
        node->Need<Fade>("Clouds")->SetAlpha(KCloudAlpha);
        node->Need<Image>("Status")->SetAlpha(1);
        node->Need<Node>("Status")->SetLocalScale(1);
    }
    ShowLeader();
    Redraw();
}

// The list of stages takes the map's place.
void MapUI::OpenStages(int32_t region) {
    CloseUIForm();
    framework::UIManager::instance().Show<CopyListUI>()->SetData(_grade, region);
}

// ---- the regions

Ref<Node> MapUI::RegionNode(int32_t region) const {
    return Need<Node>("Region" + std::to_string(region));
}

void MapUI::ShowRegions() {
    Fill(this).Shown("ObjClickShield", bool(_then));
    for (int32_t region = 1; region <= KRegions; ++region) ShowRegion(region);
}

void MapUI::ShowRegion(int32_t region) {
    const auto status = StatusOf(region);
    const auto& look = KLooks[static_cast<int>(status)];
    auto node = RegionNode(region);
    node->Need<Image>("Slab")->SetSprite(look.slab);
    node->Need<Image>("Status")->SetSprite(look.status);
    // Regions are counted on through the grades: region 3 of grade 1 is shown as 13, while its
    // name depends on the 3 alone.
    Fill(node)
        .Text("Name/Text", std::to_string(_grade * KRegions + region) + ".  " +
                               config::LanguageManager::instance().StringRegion(region))
        .Text("Progress/Text", ProgressOf(region))
        .Color("Progress/Text", look.progress)
        .Shown("Clouds", status == Status::Locked)
        .Usable("Slab", status != Status::Locked);
}

MapUI::Status MapUI::StatusOf(int32_t region) const {
    // A copyid of 10312 gives 103, grade 1 and region 3: 102 is passed, 103 current, 104 locked.
    // The region being entered counts as locked although it is reached, or its clouds would be
    // gone before the leader comes.
    const int32_t place = _grade * 100 + region;
    const int32_t reached = PlayerData::instance().PlayerInfo->copy().copyid() / 100;
    if (place == _entered || place > reached) return Status::Locked;
    return place == reached ? Status::Current : Status::Passed;
}

std::string MapUI::ProgressOf(int32_t region) const {
    const auto status = StatusOf(region);
    if (status == Status::Locked) return std::string(GetString("UI_Lock"));
    const int32_t stages = player::StaticData::GetRegionCopyNum(_grade, region);
    const int32_t stage =
        _then ? 0 : config::PlaceOf(PlayerData::instance().PlayerInfo->copy().copyid()).number;
    return config::Format("{0}/{1}", status == Status::Passed ? stages : stage, stages);
}

// ---- the leader

Vec3 MapUI::LeaderIn(int32_t region) const {
    return RegionNode(region)->LocalPosition();
}

// Where the view stands to have a region in its middle.
Vec2 MapUI::ViewOf(int32_t region) const {
    const auto view = Need<ScrollView>("Stages");
    const float height = Need<Widget>("Stages")->Height();
    // The region's offset, less half a view, as a share of what can be scrolled: at 800 in a
    // content of 1600 with a view of 600, (800 - 300) / 1000 = 0.5. Regions near an end would fall
    // outside 0 to 1 without the clamp.
    const float above = Widget::Of(*RegionNode(region))->Offset().y - height / 2;
    return {0, std::clamp(above / (view->Content()->Height() - height), 0.f, 1.f)};
}

// He also shows in the newest grade, whose last region is reached, when he fights in an earlier
// one.
void MapUI::ShowLeader() {
    const auto& player = PlayerData::instance();
    const auto fight = config::PlaceOf(player.PlayerInfo->copy().idlecopyid());
    const bool fightsHere = fight.grade == _grade;
    const auto reached = config::PlaceOf(player.PlayerInfo->copy().copyid());
    const bool isAtTheEnd = reached.grade == _grade && reached.region == KRegions;
    Fill(this).Shown("Leader", fightsHere || isAtTheEnd);
    Need<ScrollView>("Stages")->SetPosition(ViewOf(fight.region));
    if (!fightsHere) return;

    auto leader = Need<Node>("Leader");
    leader->SetLocalPosition(LeaderIn(fight.region));
    const auto row = player.RoleHero->Record();
    const auto figure = row ? UIModelManager::ShowHero(row->prefab(), leader) : nullptr;
    if (!figure) return;
    figure->Need<Actor>("")->Set("Speed", 1.f);
    TurnLeader(fight.region < KRoadTurnsAt);
}

void MapUI::TurnLeader(bool toTheRight) {
    if (auto figure = Need<Node>("Leader")->Below<Puppet>())
        figure->SetFacing(toTheRight ? Puppet::Facing::Right : Puppet::Facing::Left);
}

// ---- into a new region

void MapUI::CopyPassAnimation(int32_t grade, int32_t region, std::function<void()> then) {
    LeadOn();  // from a way that hadn't ended
    // Kept before the region is checked, so that a wrong region still gets its call and the caller
    // doesn't wait forever.
    _then = std::move(then);
    if (region < 1 || region > KRegions) {
        Log::Error("the map has no region {}", region);
        CloseUIForm();
        return LeadOn();
    }
    // Comes first, since it resets clouds and stars and puts the leader where he fights; the lines
    // below then set the start of the way.
    ShowGrade(grade);
    _entered = grade * 100 + region;
    // Into region 8 he still runs to the right; ShowLeader turns him left once he fights there.
    TurnLeader(region <= KRoadTurnsAt);
    // Into a later region he sets out at 1.2, the rays open at 2.5 and Arrive follows at 3; into
    // region 1 it is 0.5, 1.8 and 2.3. Both close at 4.
    const double walks = region > 1 ? 1.2 : 0.5, opens = walks + 1.3;
    _way = Sequence(this);
    _way.RealTime();
    if (region > 1)
        LeaveRegion(region - 1);
    else
        Need<Node>("Leader")->SetLocalPosition(LeaderIn(1) - Vec3(400, 300, 0));
    _way.Insert(walks, Tween::Move(Need<Node>("Leader"), LeaderIn(region), 1.5))
        .Insert(walks, Tween::Alpha(RegionNode(region)->Need<Fade>("Clouds"), 0, 0.8))
        .Call(opens, [this, region] { OpenClouds(region); })
        .Call(opens + 0.5, [this, region] { Arrive(region); })
        .Call(4, [this] {
            CloseUIForm();
            LeadOn();
        });
}

void MapUI::LeaveRegion(int32_t region) {
    Need<Node>("Leader")->SetLocalPosition(LeaderIn(region));
    auto view = Need<ScrollView>("Stages");
    view->SetPosition(ViewOf(region));
    // The star of the region left behind drops from eight times its size within half a second;
    // then the view scrolls on from second 1 to 2.
    auto star = RegionNode(region)->Need<Image>("Status");
    star->SetAlpha(0);
    star->Host().SetLocalScale(8);
    _way.Insert(0.5, Tween::Scale(star, 1, 0.5))
        .Insert(0.5, Tween::Alpha(star, 1, 0.5))
        .Insert(1, Tween::Value(view, &ScrollView::Position, &ScrollView::SetPosition,
                                ViewOf(region + 1), 1));
}

void MapUI::OpenClouds(int32_t region) {
    auto rays = RegionNode(region)->Need<Fade>("Unlock");
    // These tweens run outside _way, so stopping it doesn't stop them; at 0.9 seconds they end
    // before the map closes by itself.
    rays->Host().SetActive(true);
    Tween::Scale(rays, 1, 0.9).From(0.2).RealTime();
    Tween::Alpha(rays, 0, 0.9).From(1).Ease(Easing::InQuad).RealTime();
    Audio::Play(XConsts::KSoundEffect_RoleLevelUp);
}

void MapUI::Arrive(int32_t region) {
    // Has to be cleared first, or StatusOf would still call the region locked.
    _entered = 0;
    ShowRegion(region);
    PopIn(RegionNode(region)->Need<Node>("Status"));
}

void MapUI::LeadOn() {
    _way.Stop();
    _entered = 0;
    // _then is emptied before the call, so a callback that starts another way, or a close that
    // comes back through OnDisable, can't set it off twice.
    if (auto then = std::exchange(_then, nullptr)) then();
}

}  // namespace ui

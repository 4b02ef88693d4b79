/*
 * Runs all that hangs over one unit and starts the texts that fly from it. Most setters switch
 * nodes at once, but the shares of health and energy are only goals. LateHeroAndCameraUpdate,
 * called by OverUnits each frame, finds the unit's place on the screen, moves the node there and
 * eases the bars to their goals. A text gets its look from LookOf and its start from FreePlace,
 * then flies in OverUnits. A speech bubble chooses its place when it appears and is corrected each
 * frame after that.
 */
#include "ui/battle/units/UI_HpAndText.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "config/tables/CfgMgr.h"
#include "config/tables/title.pb.h"
#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "ui/battle/units/OverUnits.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using namespace engine;
using battle::BattleSide;
using battle::HitInfo;
using framework::Fill;
using framework::XConsts;

COMPONENT(UI_HpAndText) {
    it.Has("heightAboveUnit", &UI_HpAndText::heightAboveUnit);
}

namespace {

// Where the bar goes while ToScreen gives a negative z for its unit.
constexpr Vec2 KOffScreen{10000, 10000};

// Of the camp that is strong against this one.
Color ColorOfAdvantage(int32_t camp) {
    static const Color KColors[] = {ParseColor("#FFFFFF"), ParseColor("#98DB12"),
                                    ParseColor("#00B2ED"), ParseColor("#E56107"),
                                    ParseColor("#C13CE5"), ParseColor("#FCD747")};
    // Index 0, white, serves camp 0 and any number outside the table. Camp 3 gives "#E56107".
    return KColors[camp > 0 && camp < static_cast<int32_t>(std::size(KColors)) ? camp : 0];
}

std::string WordsOf(const battle::HitText& hit) {
    if (hit.kind == HitInfo::Miss) return framework::GetString("UI_Battle_Miss");
    if (hit.kind == HitInfo::Immune) return framework::GetString("UI_BattleImmune");
    return std::to_string(hit.amount);
}

// Above a half page it would hide half of the fight.
bool HasRoomForSpeech() {
    const auto hub = framework::UIManager::instance().Get<MainUIForm_New>();
    return !hub || hub->HalfPage().empty();
}

}  // namespace

void UI_HpAndText::OnCreate() {
    _healthBar = Need<Slider>("Bars/Health");
    _energyBar = Need<Slider>("Bars/Energy");
    _speech = Need<Widget>("Speech");
}

// ---- who it is

void UI_HpAndText::SetSide(BattleSide side) {
    _side = side;
    // A unit without a side keeps the picture it has.
    if (side == BattleSide::None) return;
    Fill(this).Picture("Bars/Health/Room/Fill", XConsts::KAtlasCommon,
                       side == BattleSide::Left ? "人物-小血条" : "人物-红血条");
}

void UI_HpAndText::SetCamp(int32_t camp) {
    _camp = camp;
    // Camp 0 hides the sign here, so its picture needs no change below.
    ShowBars();
    if (camp > 0) Fill(this).Picture("Camp", XConsts::KAtlasCommon, XConsts::KCampSpriteName[camp]);
}

void UI_HpAndText::SetSize(float width) {
    Need<Widget>("Bars")->SetWidth(width);
}

void UI_HpAndText::SetRoleTitleShow(int32_t title) {
    if (title == 0) {
        Fill(this).Shown("RoleTitle", false);
        return;
    }
    const auto record = config::CfgMgr::GetRecordById<Config::title>(title);
    // An unknown title leaves the label as it was.
    if (!record) return;
    Fill(this)
        .Shown("RoleTitle", true)
        .Picture("RoleTitle/Icon", XConsts::KAtlasPortrait, record->image())
        .Text("RoleTitle/Name", framework::GetString(record->name()));
}

// ---- how it is

void UI_HpAndText::ShowHpAndEnergy(bool shown) {
    _hasBars = shown;
    ShowBars();
}

// The exclamation mark takes their place.
void UI_HpAndText::ShowBars() {
    // The two flags are kept apart so that hiding the mark brings the bars back only if they were
    // meant to be shown.
    const bool shown = _hasBars && !_hasMark;
    Fill(this)
        .Shown("Exclamation", _hasMark)
        .Shown("Bars", shown)
        .Shown("Camp", shown && _camp > 0)
        .Shown("Buffs", shown);
}

void UI_HpAndText::ShowBuffs(std::vector<battle::BuffSign> buffs) {
    constexpr size_t KMost = 5;
    constexpr const char* KNoIcon = "0";
    // Buffs without an icon go before the list is cut, so they take no room from others: of seven
    // with two such, all five that remain are shown.
    std::erase_if(buffs, [](auto& buff) { return buff.icon == KNoIcon; });
    if (buffs.size() > KMost) buffs.resize(KMost);
    framework::FillRows(Need<Node>("Buffs"), "UIForm/BuffOnHp", buffs,
                        [](const Ref<Node>& row, const battle::BuffSign& buff) {
                            Fill(row)
                                .Picture("", XConsts::KAtlasCommon, buff.icon)
                                .Text("Stack", std::to_string(buff.stack))
                                .Shown("Stack", buff.stack > 1);
                        });
}

// ---- what happens to it

void UI_HpAndText::ShowText(const battle::HitText& hit) {
    constexpr double KDelay = 0.3;
    if (!hit.isDelayed) return Fly(hit);
    // The lambda holds a copy of the hit, since the caller's may be gone after the delay. The look
    // is chosen only then, by the side the unit has at that time.
    AfterReal(KDelay, [this, hit] { Fly(hit); });
}

void UI_HpAndText::Fly(const battle::HitText& hit) {
    const auto look = LookOf(_side, hit.kind);
    if (!look) return;
    // Only rows at the Skill place change to "hit-god", and those are all for foes. A god skill
    // that hits a unit on the left keeps "hit-own".
    const auto style = hit.isGodSkill && look->place == TextPlace::Skill ? "hit-god" : look->style;
    OverUnits::Current().Fly(*look, style, WordsOf(hit), ColorOfAdvantage(_camp), this,
                             FreePlace(look->place));
}

// Those that would start on one another step aside.
Vec2 UI_HpAndText::FreePlace(TextPlace place) {
    constexpr double KApart = 0.35;  // seconds
    constexpr Vec2 KSteps[] = {{0, 0}, {78, 24}, {-78, 24}, {40, 58}, {-40, 58}};
    constexpr Vec2 KPlaces[] = {{62, 14}, {0, 40}, {0, 26}, {0, 46}, {0, 30}};
    static_assert(std::size(KPlaces) == static_cast<size_t>(TextPlace::Count));

    auto& begun = _begun[static_cast<size_t>(place)];
    // Fills the list on the first call only. The value -KApart makes every spot count as free even
    // at time 0.
    begun.resize(std::size(KSteps), -KApart);
    const double now = Clock::RealTime();
    // The search stops at the last spot, so when all are taken further texts share that one.
    size_t free = 0;
    while (free + 1 < begun.size() && now - begun[free] < KApart) ++free;
    begun[free] = now;
    return KPlaces[static_cast<size_t>(place)] + KSteps[free];
}

void UI_HpAndText::ShowExclamationMark() {
    const auto mark = Need<Image>("Exclamation");
    _hasMark = true;
    ShowBars();
    // The start values are set before the sequence, which grows the mark from 0.5 to 1.3 and from
    // 0.5 seconds on lets it shrink to 1.
    mark->SetAlpha(0);
    mark->Host().SetLocalScale(0.5f);
    Sequence(this)
        .Insert(0, Tween::Alpha(mark, 1, 0.3))
        .Insert(0, Tween::Scale(mark, 1.3, 0.3))
        .Insert(0.5, Tween::Scale(mark, 1, 0.3));
}

void UI_HpAndText::HideExclamationMark() {
    _hasMark = false;
    ShowBars();
}

// It goes 4 seconds after its delay, even when the unit speaks anew.
void UI_HpAndText::ShowSpeechBubble(float delay, const std::string& content) {
    constexpr float KWidest = 280;
    constexpr Vec2 KRoom{48, 32};
    const auto bubble = Need<Node>("Speech");
    // As the last child it is drawn over the other bars, so they don't cover the bubble.
    Host().SetSiblingIndex(Host().Parent()->ChildCount());
    const auto text = Need<Text>("Speech/Text");
    text->SetText(content);
    // A short text gets a bubble of its own width, a long one breaks at 280: 200 gives a bubble
    // 248 wide, 500 one of 328. The height has to be measured for the width chosen here.
    const float width = std::min(text->ContentWidth(), KWidest);
    _speech->SetSize(Vec2(width, text->ContentHeight(width)) + KRoom);
    Sequence(this)
        .Call(delay,
              [this, bubble] {
                  // The place is chosen after the delay, because units and camera move meanwhile.
                  // It needs the size set above.
                  PlaceSpeech();
                  bubble->SetActive(true);
                  bubble->SetLocalScale(0.5f);
              })
        .Insert(delay, Tween::Scale(bubble, 1.1, 0.3))
        .Insert(delay + 0.5, Tween::Scale(bubble, 1, 0.3))
        .Call(delay + 4, [bubble] { bubble->SetActive(false); });
}

// It hangs to the left or right, and as high as it takes to hide nobody's face, where that can be.
void UI_HpAndText::PlaceSpeech() {
    // Tries four heights on two sides and keeps the cheapest. A step up costs 1, a hidden face 4
    // and a cut edge 100, so the highest free place (3) beats the lowest one over a face (4). On a
    // tie the earlier one stays, which is the lower, or at the same height the one that isn't
    // turned.
    constexpr float KAside = 42, KAbove = 40, KStep = 60;
    constexpr int KSteps = 4, KFace = KSteps, KEdge = 100;  // what is worse by how much
    const Vec2 size = _speech->Size();
    const Rect screen = ScreenInLayer();
    int least = std::numeric_limits<int>::max();
    for (int step = 0; step < KSteps; ++step)
        for (bool turns : {false, true}) {
            const Vec2 offset{turns ? KAside : -KAside, KAbove + KStep * static_cast<float>(step)};
            // The lower left corner. With the unit at x 500 and a width of 200, the bubble covers
            // 458 to 658, or turned 342 to 542.
            const Vec2 corner = _place + offset - Vec2(turns ? size.x : 0, 0);
            const bool isCut = corner.x < screen.x || corner.x + size.x > screen.Right();
            const int faces = OverUnits::Current().FacesIn({corner.x, corner.y, size.x, size.y});
            const int cost = step + KFace * faces + (isCut ? KEdge : 0);
            if (cost >= least) continue;
            least = cost;
            _speechOffset = offset;
        }
    KeepSpeechOnScreen();
}

// Its unit runs on meanwhile: at the edge it turns over, and where that isn't enough it stays
// behind.
void UI_HpAndText::KeepSpeechOnScreen() {
    // Below the stage's sign, and between the buttons on both sides of it.
    constexpr float KSign = 264, KColumns = 264, KColumnsHeight = 600;
    // While it pops to 1.1 the larger size counts; while it is still small it is treated as full
    // size, so it doesn't grow over the edge.
    const Vec2 size = _speech->Size() * std::max(_speech->Host().LocalScale().x, 1.f);
    Rect screen = ScreenInLayer();
    // Only a bubble that reaches into the top 600 has to keep clear of the side columns.
    if (_place.y + _speechOffset.y + size.y > screen.y + screen.height - KColumnsHeight) {
        screen.x += KColumns;
        screen.width -= 2 * KColumns;
    }
    screen.height -= KSign;
    const float x = _place.x + _speechOffset.x;
    // The new side is kept in _speechOffset, so the bubble turns back only when it meets the other
    // edge and doesn't flicker between the two.
    if (_speechOffset.x < 0 ? x + size.x > screen.Right() : x - size.x < screen.x)
        _speechOffset.x = -_speechOffset.x;

    const bool turns = _speechOffset.x > 0;
    const Vec2 pivot(turns ? 1 : 0, 0);
    // The limits are for the pivot, which is the lower right corner when turned. On a screen from
    // 0 to 1000 a turned bubble 300 wide may have it from 300 to 1000.
    const Vec2 low = Vec2(screen.x, screen.y) + size * pivot;
    const Vec2 high = low + screen.Size() - size;
    _speech->SetPivot(pivot);
    _speech->SetOffset(glm::clamp(_place + _speechOffset, low, high) - _place);
    Need<Image>("Speech")->SetFlipped(turns);
}

// Converts two opposite corners of the screen to the parent's coordinates, the ones _place is in,
// so that both can be compared.
Rect UI_HpAndText::ScreenInLayer() const {
    const auto& layer = *Host().Parent();
    const Vec2 low(layer.PointToLocal(Vec3(0))), high(layer.PointToLocal({Screen::Size(), 0}));
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// ---- each frame

void UI_HpAndText::LateHeroAndCameraUpdate(const battle::CameraController& camera, float seconds) {
    constexpr float KEasing = 10, KClose = 0.001f;
    if (_foot) _lastUnitPosition = _foot->Position();
    const Vec3 seen = camera.ToScreen(_lastUnitPosition, _height);
    _place = seen.z < 0 ? KOffScreen
                        : Vec2(Host().Parent()->PointToLocal({seen.x, seen.y, 0})) +
                              Vec2(0, heightAboveUnit);
    Host().SetLocalPosition(Vec3(_place, 0));
    if (_speech->Host().IsShown()) {
        if (!HasRoomForSpeech())
            _speech->Host().SetActive(false);
        else if (seen.z >= 0)
            KeepSpeechOnScreen();
    }

    const auto ease = [&](Slider& bar, float goal) {
        const float way = goal - bar.Value();
        if (way == 0) return;
        const bool isClose = std::abs(way) < KClose;
        // Goes a share of the remaining way that depends on the time: in 0.02 seconds a fifth, so
        // from 1 toward 0.5 it reaches 0.9, then 0.82. The cap of 1 keeps a long frame from
        // overshooting, and the last 0.001 is taken at once, since easing alone would hardly
        // arrive.
        bar.SetValue(isClose ? goal : bar.Value() + way * std::min(seconds * KEasing, 1.f));
    };
    ease(*_healthBar, _health);
    ease(*_energyBar, _energy);
}

}  // namespace ui

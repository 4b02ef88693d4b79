/*
 * Makes the rows and ends from which the lessons are put together. What they hold are functions
 * called later, again and again, so each looks up its forms, nodes and heroes anew and answers
 * null, false or -1 while they aren't there. On finds a node in a form, OnHub builds on it for the
 * main screen, and UseSkill and Building wrap the finder they get from these. HeroToPlace,
 * DragHero and SaveLineUp work on the same editor, in that order.
 */
#include "ui/guide/LessonParts.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "engine/core/Clock.h"
#include "engine/ui/RecyclingList.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "ui/city/City3D.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/guide/Tutor.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui::lessons {

using namespace engine;
using framework::UIManager;
using player::PlayerData;

Ref<MainUIForm_New> Hub() {
    return UIManager::instance().Get<MainUIForm_New>();
}

bool IsOpen(const std::string& name) {
    // A form counts only after a full frame: opened in frame 10, it is open from frame 12 on, as
    // 10 + 1 < 12.
    const auto form = UIManager::instance().InSight(name);
    return form && form->Host().IsShown() && !form->IsClosing() &&
           form->OpenedInFrame() + 1 < Clock::Frame();
}

void Start(Msg::TGuideStep step) {
    player::GuideManager::Current().StartGuide(step);
}

// ---- ends

LessonEnd Opens(const std::string& form) {
    return {[form] { return IsOpen(form); }};
}

LessonEnd Closes(const std::string& name) {
    return {[name] {
        // Asks the manager and not IsOpen above, which is false for a form that has only just
        // opened and would make it look closed. A form that doesn't exist counts as closed.
        const auto& forms = UIManager::instance();
        const auto form = forms.GetUIForm(name);
        return !form || !forms.IsOpen(form);
    }};
}

LessonEnd Saves(const std::string& form) {
    auto end = Closes(form);
    end.needsTap = true;
    return end;
}

LessonEnd Changes(std::function<int64_t()> number, std::function<bool()> isInVain) {
    // The order is that of LessonEnd: isInVain becomes isReached, the number becomes counts. With
    // an empty isInVain only a change of the number ends the row.
    return {std::move(isInVain), std::move(number)};
}

LessonEnd Tapped() {
    return {.isReached = {}, .byTap = true};
}

// ---- rows

LessonRow Say(int32_t text) {
    return {.speech = text};
}

LessonRow On(const std::string& form, const std::string& node, LessonEnd end) {
    // Names are captured by copy, because the row is kept long after this call. A hidden node
    // counts as none.
    return {.target = [=]() -> Ref<Node> {
                const auto shown = UIManager::instance().InSight(form);
                return shown ? shown->Host().Find(node, Search::ShownOnly) : nullptr;
            },
            .end = std::move(end)};
}

LessonRow OnHub(const std::string& node, LessonEnd end) {
    return On("MainUIForm_New", node, std::move(end)).With(&LessonRow::clearsPages);
}

LessonRow OpenTeam() {
    return OnHub("btnRoles", Opens("TeamUI"));
}

// Not while it rests, or while the leader lies on the ground.
LessonRow UseSkill() {
    auto row = OnHub("BtnSkill", Changes([] { return Tutor::SkillsUsed(); }))
                   .With(&LessonRow::isBlack, false)
                   .With(&LessonRow::isPatient);
    // The old finder is copied into the capture before it is replaced; calling row.target from
    // inside would call this function itself.
    row.target = [find = row.target]() -> Ref<Node> {
        const auto leader = battle::FightManager::instance().left.GetRoleHero();
        const auto button = leader && leader->life.IsStanding() ? find() : nullptr;
        return button && !button->Find("FaceOff", Search::ShownOnly) ? button : nullptr;
    };
    return row;
}

LessonRow BackToBattle() {
    // The same button leads both ways, so the end has to tell where the player is: if he is in
    // battle already, the row is skipped and he isn't sent to town.
    return OnHub("battleOrCityButton", {[] { return Hub() && Hub()->IsInBattle(); }});
}

LessonRow ToTown() {
    return OnHub("battleOrCityButton", {[] { return Hub() && Hub()->IsInCity(); }});
}

// At its sign: pictures of buildings may overlap.
LessonRow Building(const std::string& label, float lookFrom, const std::string& opens) {
    auto row = On("UI_City3D", label, Opens(opens));
    // Finding the sign also turns the view to it, and has to do so first, so that the sign's place
    // is right when it is read. Outside the town nothing is moved.
    row.target = [sign = row.target, lookFrom] {
        const auto& town = UIManager::instance().city3D;
        if (town && Hub() && Hub()->IsInCity()) town->Get<City3D>()->LookAt(lookFrom);
        return sign();
    };
    return row;
}

LessonRow HeroOfTeam(bool wantsTier) {
    return {.target = [wantsTier]() -> Ref<Node> {
                const auto team = UIManager::instance().InSight("TeamUI");
                const auto lineUp = PlayerData::instance().formations->CurrentFormation();
                if (!team || !lineUp) return nullptr;
                // 0 means nobody yet, so the places of heroes are taken to begin above it.
                int32_t found = 0;
                for (auto [id, place] : *lineUp) {
                    const auto hero = id == framework::XConsts::KRoleHeroID
                                          ? nullptr
                                          : PlayerData::instance().GetHeroByID(id);
                    if (!hero) continue;
                    const bool isWanted = wantsTier && hero->IsCanTierUp();
                    // The first hero is kept in case no better one comes. With wantsTier, if the
                    // hero at place 2 can't rise and the one at 4 can, found goes from 2 to 4 and
                    // Grid4 is shown; without it, Grid2 stays.
                    if (!found || isWanted) found = place;
                    if (isWanted) break;
                }
                return found ? team->Host().Find("Grid" + std::to_string(found)) : nullptr;
            },
            .end = Opens("HeroDetailNewUI_New")};
}

namespace {

player::HeroRef WhoCouldJoin(const ChangeFormationUI_New& editor) {
    const int places = PlayerData::instance().formations->CurFormationUnlockNum();
    // With all unlocked places taken, nobody could join, whoever is in the list.
    if (std::ssize(editor.Fighters()) >= places) return nullptr;
    for (auto& hero : editor.Need<HeroPicker>("ObjectBg")->Shown())
        if (!editor.HasSomeoneLike(*hero)) return hero;
    return nullptr;
}

// Scrolled into sight.
Ref<Node> CardOf(const ChangeFormationUI_New& editor, const player::HeroRef& hero) {
    const auto cards = editor.Need<HeroPicker>("ObjectBg");
    const auto& shown = cards->Shown();
    // The hero has to come from this same list, as he does from WhoCouldJoin; otherwise the index
    // would lie one past its end.
    const auto index = std::ranges::find(shown, hero) - shown.begin();
    // Before CardOf: a recycling list has cards only for what is in sight, so one further down
    // might not have any yet.
    editor.Need<RecyclingList>("ObjectBg/Cards")->ShowIndex(static_cast<int>(index));
    const auto card = cards->CardOf(hero);
    return card ? Ref<Node>(&card->Host()) : nullptr;
}

}  // namespace

LessonRow HeroToPlace() {
    auto editor = [] { return UIManager::instance().Get<ChangeFormationUI_New>(); };
    return {.target = []() -> Ref<Node> {
                const auto seen = UIManager::instance().InSight<ChangeFormationUI_New>();
                const auto hero = seen ? WhoCouldJoin(*seen) : nullptr;
                return hero ? CardOf(*seen, hero) : nullptr;
            },
            .end = Changes(
                [=] { return editor() ? static_cast<int64_t>(editor()->LineUp().Size()) : -1; },
                [=] { return IsOpen("ChangeFormationUI_New") && !WhoCouldJoin(*editor()); })};
}

// Who has moved changes the sum; who has come or gone would, too, but nobody can while the hand
// shows.
LessonRow DragHero() {
    return On("ChangeFormationUI_New", "Scene", Changes([]() -> int64_t {
                  const auto editor = UIManager::instance().Get<ChangeFormationUI_New>();
                  if (!editor) return -1;
                  int64_t sum = 0;
                  // The place weighs each hero: 7 at place 1 and 9 at place 2 give 8 + 20 = 28,
                  // and 26 once they have changed places. The 1 is added so that an id of 0 would
                  // count, too.
                  for (auto [id, place] : editor->LineUp()) sum += (id + 1) * place;
                  return sum;
              }))
        .With(&LessonRow::showsDrag)
        .With(&LessonRow::isBlack, false)
        .With(&LessonRow::isPatient);
}

LessonRow SaveLineUp() {
    // Ends only after a tap on this button, since a form that was closed in another way looks the
    // same to Closes.
    return On("ChangeFormationUI_New", "BtnMain", Saves("ChangeFormationUI_New"))
        .With(&LessonRow::isAtOnce)
        .With(&LessonRow::isBlack, false);
}

}  // namespace ui::lessons

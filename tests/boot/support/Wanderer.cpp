/*
 * Plays at random: DoSomething rolls the dice once for the kind of action, while GoHome takes one
 * step at a time towards the campaign. Both act through taps and the back key and leave a trail of
 * steps that LastSteps prints. The counts of taps draw the choice to what was tapped least. Frames
 * have to run between two calls, or the game cannot react to the last one.
 */
#include "tests/boot/support/Wanderer.h"

#include <algorithm>

#include "boot/Tappable.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Input.h"
#include "engine/ui/InputField.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/practice/PhonePage.h"

using namespace engine;
using framework::BaseUIForm;
using framework::UIManager;

namespace {

Vec2 MiddleOf(const Node& node) {
    return Widget::Of(node)->ScreenArea().Center();
}

// The form goes in front because many forms have a node of the same name: "MailUI/BtnClose" is
// counted apart from other close buttons.
std::string NameOf(const Node& node) {
    const auto form = node.Above<BaseUIForm>();
    return (form ? form->FormName() + "/" : "") + node.Name();
}

bool IsQuestion(const BaseUIForm& form) {
    return form.FormName().starts_with("Dialog");
}

}  // namespace

// ---- what he remembers

void Wanderer::Note(const std::string& step) {
    constexpr size_t KKept = 60;
    constexpr int KAgain = 3;  // whoever is stuck does the same again and again
    // Searches from the newest step back and drops one that is among the last three. After A B C D
    // another C is left out (distance 1), another A is kept (distance 3). A step not found has the
    // distance of the whole size, so it is added.
    if (std::find(_steps.rbegin(), _steps.rend(), step) - _steps.rbegin() <
        std::min<long>(KAgain, _steps.size()))
        return;
    _steps.push_back(step);
    if (_steps.size() > KKept) _steps.pop_front();
}

std::string Wanderer::LastSteps() const {
    std::string all;
    for (auto& step : _steps) all += "\n    " + step;
    return all;
}

// Looks only at the direct children of each layer. Names are added and none is taken out, so the
// set grows over the whole walk.
void Wanderer::LookAround() {
    const auto& forms = UIManager::instance();
    for (auto& layer : {forms.trans_Normal, forms.trans_Fixed, forms.trans_PopUp, forms.trans_Label,
                        forms.trans_Loading, forms.trans_Cavans})
        for (auto& node : layer->Children())
            if (const auto form = node->Get<BaseUIForm>(); form && node->IsShown())
                seen.insert(form->FormName());
}

// ---- what he does

void Wanderer::DoSomething() {
    // Of 100 rolls 75 tap a node, 6 tap any point, 8 drag, 3 write and 8 press the back key.
    const int roll = dice.Below(100);
    if (roll < 75) return TapSomething();
    if (roll < 81) return TapAnywhere();
    if (roll < 89) return DragSomething();
    if (roll < 92) return WriteSomething();
    PressBackKey();
}

// Noted before the click, so the step is in the trail even if the click throws.
void Wanderer::Tap(const Node& node) {
    const auto name = NameOf(node);
    Note("tap " + name);
    ++_taps[name];
    Finger().Click(MiddleOf(node));
}

// Of six the one that he knows least.
void Wanderer::TapSomething() {
    // A question on top is answered three times out of four; otherwise he taps as if it were not
    // there.
    const auto question = UIManager::TopOf(*UIManager::instance().trans_PopUp);
    if (question && IsQuestion(*question) && dice.Below(4)) return Answer(*question);
    const auto reachable = boot::Tappable::All();
    Ref<Node> chosen;
    // The same node may be drawn twice. The comparison is strict, so the first of equals stays:
    // counts of 4, 0 and 2 choose the second. A node never tapped counts as 0.
    for (int tries = 0; tries < 6 && !reachable.empty(); ++tries) {
        auto& other = reachable[dice.Below(static_cast<int>(reachable.size()))];
        if (!chosen || _taps[NameOf(*other)] < _taps[NameOf(*chosen)]) chosen = other;
    }
    chosen ? Tap(*chosen) : Note("nothing to tap");
}

Vec2 Wanderer::Anywhere() {
    // Two variables fix the order of the rolls. As arguments they could be evaluated in either
    // order, and one seed would give different points.
    const float x = dice.Unit(), y = dice.Unit();
    return Screen::Size() * Vec2(x, y);
}

void Wanderer::TapAnywhere() {
    const Vec2 point = Anywhere();
    Note(fmt::format("tap {:.0f} {:.0f}", point.x, point.y));
    Finger().Click(point);
}

void Wanderer::DragSomething() {
    const Vec2 from = Anywhere(), to = Anywhere();
    Note("drag");
    Finger finger;
    finger.Press(from);
    finger.Move(to);
    finger.Release();
}

void Wanderer::WriteSomething() {
    // Among them are nothing at all, a negative number, markup, letters beyond ASCII and a number
    // too large for 32 bits.
    constexpr const char* KTexts[] = {"Willa",        "7", "0",     "-3", "<b>x",
                                      "999999999999", "",  "妖精 ♥"};
    const auto fields = Engine::Current().Root().AllBelow<InputField>(Search::ShownOnly);
    if (fields.empty()) return TapSomething();
    const auto& field = fields[dice.Below(static_cast<int>(fields.size()))];
    const std::string text = KTexts[dice.Below(std::size(KTexts))];
    Note("write \"" + text + "\" into " + NameOf(field->Host()));
    field->SetText(text);
}

void Wanderer::PressBackKey() {
    Note("back key");
    Input::Get().HandleKey(Key::Back, true);
    Input::Get().HandleKey(Key::Back, false);
}

// ---- the way home

// So that the game goes on.
void Wanderer::Answer(const BaseUIForm& question) {
    // A dialog on the move is left alone; a later call finds it at rest.
    if (question.IsOpening() || question.IsClosing()) return;
    // Offline he confirms first, online he cancels first. Only the first button shown is tapped,
    // and without one nothing happens.
    const bool isOffline = !net::MainClient::instance().Connected();
    for (auto name : {isOffline ? "BtnConfirm" : "BtnCancel", "BtnConfirm", "BtnQuit", "BtnClose"})
        if (const auto button = question.Host().Find(name, Search::ShownOnly)) return Tap(*button);
}

// The first try is the back key alone. If the same form is the one to leave again, he taps
// something before the key. Questions do not change what is remembered in _left.
void Wanderer::Leave(const BaseUIForm& form) {
    if (IsQuestion(form)) return Answer(form);
    Note("leave " + form.FormName());
    // Some want an answer first.
    if (std::exchange(_left, form.FormName()) == form.FormName())
        dice.Below(2) ? TapSomething() : TapAnywhere();
    PressBackKey();
}

// Goes from the outermost cover inwards and returns after the first thing in the way, so it has to
// be called until it is true. True means that the hub is shown in battle with no half page, and
// that this call did nothing.
bool Wanderer::GoHome() {
    if (ui::PhonePage::IsAnyShown()) {
        dice.Below(2) ? TapSomething() : PressBackKey();
        return false;
    }
    const auto& forms = UIManager::instance();
    for (auto& layer :
         {forms.trans_Cavans, forms.trans_Loading, forms.trans_Label, forms.trans_PopUp})
        if (const auto top = UIManager::TopOf(*layer)) {
            Leave(*top);
            return false;
        }
    if (auto& loading = *forms.ui_Loading; loading.userAgreementNode->IsShown()) {
        // The toggle comes first, so the click on the start button finds the agreement accepted.
        loading.userAgreementToggle->SetOn(true);
        loading.StartGameBtn->Click();
        return false;
    }
    const auto hub = forms.Get<ui::MainUIForm_New>();
    if (!hub || !hub->Host().IsShown()) return false;
    if (const auto pause = hub->Host().Find("Pause/Question", Search::ShownOnly)) {
        Tap(*pause->Find(dice.Below(2) ? "BtnQuit" : "BtnResume"));
        return false;
    }
    if (hub->HalfPage().empty() && hub->IsInBattle()) return true;
    const auto page = forms.InSight(hub->HalfPage());
    // An open half page is closed; without one in sight the hub's own button switches over. If
    // neither is shown yet, he waits for the next call.
    const auto way = page ? page->Host().Find("BtnClose", Search::ShownOnly)
                          : hub->Host().Find("battleOrCityButton", Search::ShownOnly);
    if (way) Tap(*way);
    return false;
}

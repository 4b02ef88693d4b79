/*
 * Carries out the steps that are done within one call. DoStep reads the first word, looks it up in
 * a table and passes the same stream on, so that each function takes its own words from where the
 * name ended. Whatever can't be done is thrown as an Error for the caller to report.
 */
#include "boot/VisitSteps.h"

#include <algorithm>
#include <cmath>
#include <iostream>
#include <map>
#include <sstream>

#include "boot/Tappable.h"
#include "engine/core/Values.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Input.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "engine/ui/TreeText.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "ui/city/Building.h"

namespace boot {

using namespace engine;

namespace {

// Takes one word off the stream, so the order of the calls is the order of the words in the step.
template <class Value = std::string>
Value Next(std::istream& words) {
    std::string word;
    if (!(words >> word)) throw Error("a word is missing");
    return ParseValue<Value>(word);
}

void Click(std::istream& words) {
    Finger().Click(Tappable::MiddleOf(Next(words)));
}

void Tap(std::istream& words) {
    // Two declarations in a row are sure to read x before y; as arguments of one call their order
    // would be open.
    const float x = Next<float>(words), y = Next<float>(words);
    // The step counts from the top, the finger from the bottom: on a screen 1334 high, "tap 350
    // 500" touches at 834.
    Finger().Click(Vec2(x, Screen::Size().y - y));
}

void Drag(std::istream& words) {
    // The start must be open to a tap, but the end only needs a place: something may lie above it.
    const Vec2 from = Tappable::MiddleOf(Next(words));
    const auto to = Widget::Of(Tappable::Find(Next(words)));
    if (!to) throw Error("its end has no place on the screen");
    Finger finger;
    finger.Press(from);
    finger.Move(to->ScreenArea().Center());
    finger.Release();
}

void Write(std::istream& words) {
    const auto field = Tappable::Find(Next(words)).Need<InputField>("");
    std::string text;
    // The rest of the step is the text, with its inner blanks. If nothing is left, the field is
    // emptied.
    std::getline(words >> std::ws, text);
    field->SetText(text);
}

void PressKey(std::istream& words) {
    const auto key = Next(words);
    // Capitals count as their small letters. The cast is needed because tolower isn't defined for
    // negative values.
    const char letter = static_cast<char>(std::tolower(static_cast<unsigned char>(key[0])));
    if (key.size() > 1 || letter < 'a' || letter > 'z') throw Error("only letters");
    Input::Get().HandleLetter(letter);
}

void Enter(std::istream& words) {
    if (!framework::UIManager::instance().ShowUIForms(Next(words))) throw Error("no such form");
}

void Go(std::istream& words) {
    const auto& buildings = ui::Building::All();
    // The building is sought by the form it leads to, not by a name of its own.
    const auto building = std::ranges::find(buildings, Next(words), &ui::Building::form);
    if (building == buildings.end()) throw Error("no building leads there");
    building->Enter();
}

void Shut(std::istream& words) {
    const auto form = framework::UIManager::instance().GetUIForm(Next(words));
    if (!form) throw Error("it isn't open");
    form->CloseUIForm();
}

// Searches from the root without asking for shown nodes only, unlike Tappable::Find.
const Node& NodeNamed(std::istream& words) {
    const auto node = Engine::Current().Root().Find(Next(words));
    if (!node) throw Error("it isn't there");
    return *node;
}

void WriteTree(std::istream& words) {
    std::cout << TreeText(NodeNamed(words)) << std::flush;
}

void WriteTexts(std::istream& words) {
    for (auto& text : NodeNamed(words).AllBelow<Text>(Search::ShownOnly)) {
        const auto lines = text->LineBoxes(0, text->LetterCount());
        // A text without lines has no first one to measure below.
        if (lines.empty()) continue;
        // The height is that of the first line, rounded to a whole number: 31.6 is written as 32.
        std::cout << std::lround(lines[0].height) << (text->Fits() ? " " : " too long ")
                  << text->Host().Path() << " \"" << text->GetText() << "\"\n";
    }
    std::cout << std::flush;
}

// A new step that ends at once needs just a row here. One that has to wait for frames belongs in
// Visit::Do, as these functions can't wait.
const std::map<std::string, void (*)(std::istream&)> KSteps = {
    {"click", &Click},
    {"tap", &Tap},
    {"drag", &Drag},
    {"write", &Write},
    {"key", &PressKey},
    {"enter", &Enter},
    {"go", &Go},
    {"shut", &Shut},
    {"tree", &WriteTree},
    {"texts", &WriteTexts},
    {"back", [](std::istream&) { Input::Get().back.Post(); }},
    {"lose", [](std::istream&) { net::MainClient::instance().Disconnect(false); }},
    {"names", [](std::istream&) { std::cout << Tappable::Names() << std::flush; }},
};

}  // namespace

void DoStep(const std::string& step) {
    std::istringstream words(step);
    std::string what;
    // An empty step is no error, so two semicolons in a row do no harm.
    if (!(words >> what)) return;
    const auto found = KSteps.find(what);
    if (found == KSteps.end()) throw Error("no such step");
    found->second(words);
}

}  // namespace boot

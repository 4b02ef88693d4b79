/*
 * Swaps the page on show for another template and brings its widgets into the states worth seeing.
 * Show runs the same three filling steps on whatever page it made. Each step looks for its own
 * widgets and passes over those that aren't there, so none has to know which page it is.
 */
#include "engine/sample/Pages.h"

#include <algorithm>

#include "engine/core/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Language.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Slider.h"

namespace engine {
namespace {

void FillKit(const Node& page) {
    // Only the press is sent, with no release after it.
    for (auto name : {"Down1", "Down2", "Down3", "Down4"})
        if (auto button = page.Find(name)) button->Get<Button>()->OnPress({});
    if (auto field = page.Below<InputField>()) {
        field->SetText("Old Brine");
        field->Begin();
    }
}

void FillRow(const Ref<Node>& row, int index) {
    // Runs from 0 to 5, so that the bar covers its whole range: index 8 is "Row 9" with 2, a value
    // of 0.4 and "2 / 5".
    const int done = index % 6;
    row->Find("Label")->Get<Text>()->SetText("Row " + std::to_string(index + 1));
    row->Find("Bar")->Get<Slider>()->SetValue(static_cast<float>(done) / 5);
    row->Find("Bar/Text")->Get<Text>()->SetText(std::to_string(done) + " / 5");
}

void FillLists(const Node& page) {
    if (auto list = page.Below<RecyclingList>()) {
        // Added before the count is set, so that it is in place for the first rows.
        list->filled.Add(list.Get(), FillRow);
        list->SetCount(100);
    }
    if (auto choice = page.Below<Dropdown>()) {
        choice->SetChoices({"English", "简体中文", "繁體中文", "日本語", "한국어"});
        choice->Open();
    }
}

void FillLanguages(const Node& page) {
    // Each code is both the name of a part of the page and the language used below it.
    for (auto code : {"en", "cn", "tw", "ja", "kr"})
        if (auto part = page.Find(code)) Language::UseBelow(*part, code);
}

}  // namespace

COMPONENT(Pages) {}

const std::vector<std::string>& Pages::Names() {
    static const std::vector<std::string> names = {"Kit",   "PopUp", "Hub",      "Lists",
                                                   "Cells", "Icons", "Languages"};
    return names;
}

void Pages::Show(std::string_view name) {
    if (_page) _page->Destroy();
    if (_scene) _scene->Destroy();
    // Set before the page is made, so that a click moves on even from a page whose template gave
    // nothing.
    _current =
        static_cast<size_t>(std::find(Names().begin(), Names().end(), name) - Names().begin());
    _page = Assets::Create("Sample/" + std::string(name), &Host());
    if (!_page) return;
    // The fight hangs beside the pages, not below this one, so destroying the page doesn't remove
    // it and Show must do so itself.
    if (name == "Hub" || name == "PopUp") _scene = Assets::Create("Sample/Fight", Host().Parent());
    FillKit(*_page);
    FillLists(*_page);
    FillLanguages(*_page);
}

void Pages::OnClick(const Touch&) {
    // After "Languages", which is 6 of 7, comes (6 + 1) % 7 = 0, "Kit".
    Show(Names()[(_current + 1) % Names().size()]);
}

}  // namespace engine

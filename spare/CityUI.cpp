/*
 * Fills a list with one row for each entry of a fixed table. A click on a row closes this form and
 * opens the one that the entry names. The row's index is the link between both halves, so rows and
 * table must keep the same order.
 */
#include "spare/CityUI.h"

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"

namespace spare {

COMPONENT(CityUI) {}

namespace {

struct Way {
    const char *label, *form;  // the key of its text, and where it leads
};
constexpr Way KWays[] = {{"UI_OptionsTittle", "OptionsUI"}};

}  // namespace

void CityUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Ways", "", &CityUI::Go);
    Draw(&CityUI::ShowWays);
}

void CityUI::ShowWays() {
    framework::FillRows(Need<engine::Node>("Ways"), "UIForm/ItemWay", KWays,
                        [](engine::Ref<engine::Node> row, const Way& way) {
                            row->SetName(way.label);  // for visits: "click UI_OptionsTittle"
                            framework::Fill(row).Text("Label", framework::GetString(way.label));
                        });
}

// The index is that of the clicked row: row 0 reads KWays[0] and opens OptionsUI.
void CityUI::Go(int way) {
    CloseUIForm();
    OpenUIForm(KWays[way].form);
}

}  // namespace spare

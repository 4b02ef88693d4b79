#include "spare/CityUI.h"

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "spare/Ways.h"

namespace spare {

COMPONENT(CityUI) {}

void CityUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Ways", "", &CityUI::Go);
    Draw(&CityUI::ShowWays);
}

void CityUI::ShowWays() {
    framework::FillRows(Need<engine::Node>("Ways"), "UIForm/ItemWay", Way::All(),
                        [](engine::Ref<engine::Node> row, const Way& way) {
                            row->SetName(way.label);  // for visits: "click UI_Exchange"
                            framework::Fill(row).Text("Label", framework::GetString(way.label));
                        });
}

void CityUI::Go(int way) {
    CloseUIForm();
    Way::All()[way].go();
}

}  // namespace spare

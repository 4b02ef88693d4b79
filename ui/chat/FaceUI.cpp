/*
 * Shows the KFaces faces as rows and hands the chosen one's name to whoever has set eventFace, who
 * also decides when to close the form.
 */
#include "ui/chat/FaceUI.h"

#include <vector>

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/XConsts.h"
#include "ui/chat/ChatText.h"

namespace ui {

using namespace framework;

COMPONENT(FaceUI) {}

void FaceUI::OnCreate() {
    BaseUIForm::OnCreate();
    std::vector<std::string> faces;
    for (int number = 0; number < KFaces; ++number) faces.push_back(FaceName(number));
    FillRows(Need<engine::Node>("Faces"), "UIForm/ItemFace", faces,
             [](const engine::Ref<engine::Node>& cell, const std::string& face) {
                 Fill(cell).Picture("Picture", XConsts::KAtlasFace, face);
             });
    // The row's number serves as the face's, because the names were added in order from 0.
    OnRowClick("Faces", "", [this](int number) { eventFace(FaceName(number)); });
}

}  // namespace ui

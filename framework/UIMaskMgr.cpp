#include "framework/UIMaskMgr.h"

#include "engine/ui/Canvas.h"
#include "framework/BaseUIForm.h"

namespace framework {

using namespace engine;

COMPONENT(UIMaskMgr) {}

namespace {

float DarknessOf(UIFormLucenyType lucency) {
    switch (lucency) {
        case UIFormLucenyType::Translucence:
            return 0.25f;
        case UIFormLucenyType::ImPenetrable:
            return 0.7f;
        default:
            return 0;
    }
}

}  // namespace

void UIMaskMgr::OnCreate() {
    _GoMaskPanel = Host().Above<Canvas>()->Host().Find("_UIMaskPanel");
    _GoMaskImage = _GoMaskPanel->Get<Image>();
}

// Mask and pop-ups are children of one layer, and a later one lies over an earlier one.
Ref<Node> UIMaskMgr::FindTopPopUp() const {
    auto layer = _GoMaskPanel->Parent();
    for (size_t i = layer->ChildCount(); i-- > 0;) {
        auto node = layer->Child(i);
        auto form = node->IsActive() ? node->Get<BaseUIForm>() : nullptr;
        if (form && !form->IsClosing()) return node;
    }
    return nullptr;
}

void UIMaskMgr::OnLateUpdate() {
    auto top = FindTopPopUp();
    const auto lucency = top ? top->Get<BaseUIForm>()->CurrentUIType().UIForm_LucencyType
                             : UIFormLucenyType::Pentrate;
    _GoMaskPanel->SetActive(lucency != UIFormLucenyType::Pentrate);
    if (!_GoMaskPanel->IsActive()) return;
    auto color = _GoMaskImage->GetColor();
    color.a = DarknessOf(lucency);
    _GoMaskImage->SetColor(color);
    const size_t place = top->SiblingIndex(), own = _GoMaskPanel->SiblingIndex();
    if (own + 1 != place) _GoMaskPanel->SetSiblingIndex(own < place ? place - 1 : place);
}

}  // namespace framework

#include "framework/UIMaskMgr.h"

#include "engine/ui/Canvas.h"
#include "framework/UIManager.h"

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

// Questions that can't wait lie in layers above that of the others.
Ref<BaseUIForm> TopPopUp() {
    const auto& forms = UIManager::instance();
    for (auto& layer :
         {forms.trans_Cavans, forms.trans_Loading, forms.trans_Label, forms.trans_PopUp})
        if (const auto top = UIManager::TopOf(*layer);
            top && top->CurrentUIType().UIForms_Type == UIFormType::PopUp)
            return top;
    return nullptr;
}

}  // namespace

void UIMaskMgr::OnCreate() {
    _GoMaskPanel = Host().Above<Canvas>()->Host().Find("_UIMaskPanel");
    _GoMaskImage = _GoMaskPanel->Get<Image>();
}

void UIMaskMgr::OnLateUpdate() {
    const auto top = TopPopUp();
    const auto lucency = top ? top->CurrentUIType().UIForm_LucencyType : UIFormLucenyType::Pentrate;
    _GoMaskPanel->SetActive(lucency != UIFormLucenyType::Pentrate);
    if (!_GoMaskPanel->IsActive()) return;
    auto color = _GoMaskImage->GetColor();
    color.a = DarknessOf(lucency);
    _GoMaskImage->SetColor(color);
    if (_GoMaskPanel->Parent() != top->Host().Parent())
        _GoMaskPanel->SetParent(top->Host().Parent());
    const size_t place = top->Host().SiblingIndex(), own = _GoMaskPanel->SiblingIndex();
    if (own + 1 != place) _GoMaskPanel->SetSiblingIndex(own < place ? place - 1 : place);
}

}  // namespace framework

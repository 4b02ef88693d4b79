#include "framework/UIMaskMgr.h"

#include "engine/draw/Cameras.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Fade.h"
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

// A page by its ground, a pop-up by its frame; as large as they will be once they have opened.
bool CoversMost(const BaseUIForm& form) {
    constexpr float KMost = 0.6f;
    if (form.IsClosing()) return false;
    if (form.Host().Get<Image>()) return true;
    const auto panel = form.Host().Find("ObjectBg");
    const auto frame = panel ? Widget::Of(*panel) : nullptr;
    if (!frame) return false;
    const Vec2 size = frame->Size(), screen = Widget::Of(form.Host())->Size();
    return size.x * size.y > screen.x * screen.y * KMost;
}

// Little is to be seen of the place, and that in the dark.
bool HidesPlace(const Ref<BaseUIForm>& top) {
    if (!top || top->CurrentUIType().UIForm_LucencyType != UIFormLucenyType::ImPenetrable)
        return false;
    const auto& layer = UIManager::instance().trans_PopUp;
    for (size_t i = 0; i < layer->ChildCount(); ++i) {
        const auto node = layer->Child(i);
        if (!node->IsActive()) continue;  // as most are
        if (const auto form = node->Get<BaseUIForm>(); form && CoversMost(*form)) return true;
    }
    return false;
}

// It stands still, and the signs over its figures with it.
void HoldPlace(bool held) {
    auto& cameras = Engine::Current().Use<Cameras>();
    const auto& signs = UIManager::instance().trans_Hp;
    held ? cameras.Hold(signs) : cameras.Release();
    signs->Get<Fade>()->SetAlpha(cameras.AreKept() ? 0.f : 1.f);
}

}  // namespace

void UIMaskMgr::OnCreate() {
    _GoMaskPanel = Host().Above<Canvas>()->Host().Find("_UIMaskPanel");
    _GoMaskImage = _GoMaskPanel->Get<Image>();
}

void UIMaskMgr::OnLateUpdate() {
    const auto top = TopPopUp();
    HoldPlace(HidesPlace(top));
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

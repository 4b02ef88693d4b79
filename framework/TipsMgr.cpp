#include "framework/TipsMgr.h"

#include "engine/audio/Audio.h"
#include "engine/core/Assets.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Fade.h"
#include "framework/GetString.h"
#include "framework/ObjectIcon.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"

namespace framework {

using namespace engine;

namespace {

constexpr float KStartsHigher = 200;  // pixels
constexpr float KEndsAt = 700;

Ref<Node> MakeTip(std::string_view path, std::string_view text) {
    auto tip = Assets::Create(path, UIManager::instance().trans_Cavans);
    if (tip) tip->Find("Text")->Get<Text>()->SetText(text);
    return tip;
}

void LetRise(const Ref<Node>& tip, float height) {
    tip->SetPosition(tip->Position() + Vec3(0, KStartsHigher, 0));
    Sequence(tip)
        .Append(Tween::MoveY(tip, height + KEndsAt, 2.5).Ease(Easing::InSine))
        .Insert(1.5, Tween::Alpha(tip->GetOrAdd<Fade>(), 0, 1.5))
        .Call(3, [tip] { tip->Destroy(); });
}

// None when the code is newer than this client.
config::Text TextOf(Msg::TErrorCode err) {
    auto& name = Msg::TErrorCode_Name(err);
    return config::LanguageManager::instance().GetString(name);
}

}  // namespace

void TipsMgr::ShowTips(std::string_view tipDes) {
    if (auto tip = MakeTip("UIForm/Tip", tipDes)) LetRise(tip, 0);
}

void TipsMgr::ShowObjectTips(const Msg::LootObject& obj, int count) {
    Audio::Play(XConsts::KSoundEffect_GainObject);
    auto tip = MakeTip("UIForm/TipObject", GetString("UI_Got"));
    if (!tip) return;
    const float height = Widget::Of(*tip)->Height() * static_cast<float>(count);
    tip->SetLocalPosition(tip->LocalPosition() + Vec3(0, height, 0));
    ObjectIcon::Create(obj, false, tip->Find("ObjPos"));
    tip->Find("num")->Get<Text>()->SetText("x " + Number(obj.num()));
    LetRise(tip, height);
}

Ref<DialogPromptUI> TipsMgr::ShowDialogPrompt(const std::string& title, const std::string& content,
                                              bool onlyConfirm, Callback<bool> callBack) {
    auto& forms = UIManager::instance();
    const auto form = forms.LoadFormsToAllUIFormsCatch("DialogPromptUI");
    if (!form) return nullptr;
    auto prompt = form->Host().Get<DialogPromptUI>();
    prompt->KeepForLater();
    forms.Show<DialogPromptUI>();
    prompt->SetTexts(title, content);
    if (onlyConfirm) prompt->SetOnlyConfirm();
    prompt->CallBack = std::move(callBack);
    return prompt;
}

Ref<DialogPromptUI> TipsMgr::ShowErrDialog(Msg::TErrorCode err) {
    auto& forms = UIManager::instance();
    if (err == Msg::ERR_HeroBagMaxNum && forms.ShowUIForms("DialogBagFullUI")) return nullptr;
    if (err == Msg::ERR_VRmbNotEnough && forms.ShowUIForms("DialogVrmbUI")) return nullptr;
    std::string text = TextOf(err);
    if (text.empty()) text = config::Format("Error {0:D}", static_cast<int>(err));
    return ShowDialogPrompt(GetString("UI_Error"), text, true);
}

void TipsMgr::ShowErrTips(Msg::TErrorCode err) {
    std::string text = TextOf(err);
    ShowTips(text.empty() ? std::to_string(err) : text);
}

}  // namespace framework

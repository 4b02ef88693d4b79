/*
 * Passing tips are made on the canvas, placed by LetRise so that they don't cover fresh ones, and
 * destroyed by their own animation. Dialogs all go through the one DialogPromptUI form, which is
 * loaded, told to keep its open question, shown and filled, in that order. Server codes become
 * text by way of the enum's name and end as a tip or a dialog.
 */
#include "framework/TipsMgr.h"

#include <algorithm>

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

using Tips = std::vector<Ref<Node>>;

Ref<Node> MakeTip(std::string_view path, std::string_view text) {
    auto tip = Assets::Create(path, UIManager::instance().trans_Cavans);
    if (tip) tip->Find("Text")->Get<Text>()->SetText(text);
    return tip;
}

// Those that haven't begun to fade.
Tips FreshTips() {
    // The canvas has other children too, so tips are told apart by node name. Alpha drops below 1
    // when the fade begins, after 1.5 seconds.
    Tips tips = UIManager::instance().trans_Cavans->Children();
    std::erase_if(tips, [](const Ref<Node>& node) {
        const bool isTip = node->Name() == "Tip" || node->Name() == "TipObject";
        return !isTip || node->GetOrAdd<Fade>()->Alpha() < 1;
    });
    return tips;
}

float HeightOf(const Ref<Node>& node) {
    return Widget::Of(*node)->Height();
}

// How much lower a pile begins, so that it covers nothing that was told right before. Without room
// for that it begins as usual.
float DepthOf(const Tips& pile, const Tips& before) {
    // Positions are taken as middles. One tip 100 high at 200 has its top at 250; three of them
    // reach 450.
    const float height = HeightOf(pile.front()), start = pile.front()->LocalPosition().y,
                top = start + height * (static_cast<float>(pile.size()) - 0.5f);
    float depth = 0;
    for (auto& tip : before)
        depth = std::max(depth, top - tip->LocalPosition().y + HeightOf(tip) / 2);
    const float room = start + (HeightOf(UIManager::instance().trans_Cavans) - height) / 2;
    // A fresh tip 100 high at 260 has its lower edge at 210, so a pile with its top at 250 goes
    // down by 40. The room ends where the lowest tip would touch the bottom of the canvas.
    return depth > room ? 0 : depth;
}

void LetRise(const Tips& pile, const Tips& before) {
    // Raised before DepthOf is asked, since that reads where the pile starts.
    for (auto& tip : pile) tip->SetPosition(tip->Position() + Vec3(0, KStartsHigher, 0));
    float height = -DepthOf(pile, before);
    for (auto& tip : pile) {
        tip->SetLocalPosition(tip->LocalPosition() + Vec3(0, height, 0));
        // With tips 100 high and a depth of 40, the offsets are -40, 60 and 160 and the ends 660,
        // 760 and 860, so the pile keeps its spacing. The fade runs from 1.5 to 3 seconds, and the
        // tip is destroyed as it ends.
        Sequence(tip)
            .RealTime()  // a fight may run faster or stand still meanwhile
            .Append(Tween::MoveY(tip, height + KEndsAt, 2.5).Ease(Easing::InSine))
            .Insert(1.5, Tween::Alpha(tip->GetOrAdd<Fade>(), 0, 1.5))
            .Call(3, [tip] { tip->Destroy(); });
        height += HeightOf(tip);
    }
}

// None when the code is newer than this client.
config::Text TextOf(Msg::TErrorCode err) {
    // The enum's name is the language key. Callers must expect empty text and show the number
    // instead.
    auto& name = Msg::TErrorCode_Name(err);
    return config::LanguageManager::instance().GetString(name);
}

}  // namespace

// What is told again takes the place of the same words.
void TipsMgr::ShowTips(std::string_view tipDes) {
    // Gathered before the new tip is made, or it would find and destroy itself. Repeated ones
    // leave the list too, so that the new tip doesn't sink to make room for them.
    Tips before = FreshTips();
    std::erase_if(before, [&](const Ref<Node>& tip) {
        const bool isSame = tip->Find("Text")->Get<Text>()->GetText() == tipDes;
        if (isSame) tip->Destroy();
        return isSame;
    });
    if (auto tip = MakeTip("UIForm/Tip", tipDes)) LetRise({tip}, before);
}

void TipsMgr::ShowPile(const std::vector<const Msg::LootObject*>& things) {
    const Tips before = FreshTips();
    Tips pile;
    for (auto* thing : things) {
        Audio::Play(XConsts::KSoundEffect_GainObject);
        auto tip = MakeTip("UIForm/TipObject", GetString("UI_Got"));
        if (!tip) return;
        ObjectIcon::Create(*thing, false, tip->Find("ObjPos"));
        tip->Find("num")->Get<Text>()->SetText("x " + Number(thing->num()));
        pile.push_back(tip);
    }
    // DepthOf takes the front of the pile, so an empty one must not get there.
    if (!pile.empty()) LetRise(pile, before);
}

Ref<DialogPromptUI> TipsMgr::ShowDialogPrompt(const std::string& title, const std::string& content,
                                              bool onlyConfirm, Callback<bool> callBack) {
    auto& forms = UIManager::instance();
    const auto form = forms.LoadFormsToAllUIFormsCatch("DialogPromptUI");
    if (!form) return nullptr;
    auto prompt = form->Host().Get<DialogPromptUI>();
    // Comes before the new texts and callback are set, while the prompt still holds the question
    // that was open.
    prompt->KeepForLater();
    forms.Show<DialogPromptUI>();
    prompt->SetTexts(title, content);
    if (onlyConfirm) prompt->SetOnlyConfirm();
    prompt->CallBack = std::move(callBack);
    return prompt;
}

Ref<DialogPromptUI> TipsMgr::ShowErrDialog(Msg::TErrorCode err) {
    auto& forms = UIManager::instance();
    // Only when the special form can't be shown does the code go on to the ordinary prompt.
    if (err == Msg::ERR_HeroBagMaxNum && forms.ShowUIForms("DialogBagFullUI")) return nullptr;
    if (err == Msg::ERR_VRmbNotEnough && forms.ShowUIForms("DialogVrmbUI")) return nullptr;
    std::string text = TextOf(err);
    if (text.empty()) text = config::Format("Error {0:D}", static_cast<int>(err));
    return ShowDialogPrompt(GetString("UI_Notice"), text, true);
}

void TipsMgr::ShowErrTips(Msg::TErrorCode err) {
    std::string text = TextOf(err);
    ShowTips(text.empty() ? std::to_string(err) : text);
}

}  // namespace framework

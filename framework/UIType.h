#pragma once

#include <cstdint>

namespace framework {

// The layer under which a form lies.
enum class UIFormType : int32_t {
    Normal,  // full-screen forms
    Fixed,   // forms that stay, such as the main hub
    PopUp,   // masked, with the window's sound
    Label    // small detail panels; the back key closes them first
};

// What showing and closing a form does to the others.
enum class UIFormShowMode : int32_t {
    Normal,         // shown alongside the others
    ReverseChange,  // stacked: covers the one before and brings it back when closed
    HideOther       // hides every other form while it is open
};

enum class AnimType : int32_t { Normal, BigToSmall, TopToBottom, ScaleAndFade, BottomPop };

// How dark the mask behind a pop-up is.
enum class UIFormLucenyType : int32_t { Lucency, Translucence, ImPenetrable, Pentrate };

// How a form describes itself.
struct UIType {
    bool IsClearStack = false;  // showing it first empties the stack
    UIFormType UIForms_Type = UIFormType::Normal;
    UIFormShowMode UIForms_ShowMode = UIFormShowMode::Normal;
    AnimType UIForm_AnimType = AnimType::Normal;
    UIFormLucenyType UIForm_LucencyType = UIFormLucenyType::Lucency;

    // What three of four forms are: a stacked, masked pop-up that scales in.
    static UIType PopUp() {
        return {false, UIFormType::PopUp, UIFormShowMode::ReverseChange, AnimType::ScaleAndFade,
                UIFormLucenyType::ImPenetrable};
    }
    // A pop-up that lies over what is open and leaves it there.
    static UIType Dialog() {
        auto type = PopUp();
        type.UIForms_ShowMode = UIFormShowMode::Normal;
        return type;
    }
    // A small panel that tells more about something.
    static UIType Label() { return {false, UIFormType::Label}; }
    // Slides up from the counter, below its buttons: a HalfPageUI. A whole page is a PopUp.
    static UIType Page() {
        return {false, UIFormType::Normal, UIFormShowMode::Normal, AnimType::BottomPop};
    }
};

}  // namespace framework

#pragma once

#include <string>
#include <string_view>

#include "framework/FormPart.h"
#include "framework/GetString.h"
#include "framework/UIType.h"

namespace framework {

// A screen, dialog or panel. Its class, its template "UIForm/NAME" and its node have one name, by
// which the form manager shows it. README.md shows how to write one.
class BaseUIForm : public FormPart {
 public:
    explicit BaseUIForm(const UIType& type = {}) : _CurrentUIType(type) {}

    const UIType& CurrentUIType() const { return _CurrentUIType; }
    void SetCurrentUIType(const UIType& type) { _CurrentUIType = type; }
    const std::string& FormName() const { return Host().Name(); }

    // The open or close animation is running.
    bool IsOpening() const { return _isOpening; }
    bool IsClosing() const { return _isClosing; }
    void SetOpening(bool opening) { _isOpening = opening; }
    void SetClosing(bool closing) { _isClosing = closing; }
    int64_t OpenedInFrame() const { return _openedInFrame; }  // the last time

    // The manager's calls: shown, closed, uncovered, covered.
    virtual void Display();
    virtual void Hiding();
    virtual void Redisplay();
    virtual void Freeze();
    // Each time it is shown, before the caller fills it: Show<MailUI>()->SetData(...). What it
    // draws (see Draw) comes after both. Overrides call the base first.
    virtual void OnOpen();
    virtual void OnAnimationDone() { _isOpening = false; }
    virtual void OnBackAnimationDone() { _isClosing = false; }

    // The player wants it closed: by its button "BtnClose", a tap outside of its panel or the back
    // key. A form that has something to finish first overrides this.
    virtual void OnCloseAsked() { CloseUIForm(); }
    // A routine of the form closes only the showing in which it began: an answer that comes late
    // leaves alone what the player has opened since.
    void CloseUIForm();
    // Another form, for those who don't need to fill it: OpenUIForm("MailUI").
    static engine::Ref<BaseUIForm> OpenUIForm(std::string_view name);

    // One that is asked for again while it is open is filled anew instead of opened a second time.
    virtual bool IsReusedWhileOpen() const { return false; }

    // Binds the close button. Overrides call the base first.
    void OnCreate() override;

 private:
    bool HasWindowSound() const;
    static size_t GetChildCount(const engine::Node& node);

    UIType _CurrentUIType;
    bool _isOpening = false, _isClosing = false;
    int64_t _openedInFrame = 0;
};

}  // namespace framework

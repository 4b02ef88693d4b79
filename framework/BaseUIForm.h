#pragma once

#include <string>
#include <string_view>

#include "engine/ui/Button.h"
#include "framework/GetString.h"
#include "framework/UINotificationCenter.h"
#include "framework/UIType.h"

namespace framework {

// A screen, dialog or panel. Its class, its template "UIForm/NAME" and its node have one name, by
// which the form manager shows it. README.md shows how to write one.
class BaseUIForm : public engine::Component {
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

    // The manager's calls: shown, closed, uncovered, covered.
    virtual void Display();
    virtual void Hiding();
    virtual void Redisplay();
    virtual void Freeze();
    // Each time it is shown. Overrides call the base first, then fill the form.
    virtual void OnOpen();
    // Sets texts that are made in code; those with a key in the template follow by themselves.
    virtual void RefreshLanguageString() {}
    virtual void OnAnimationDone() { _isOpening = false; }
    virtual void OnBackAnimationDone() { _isClosing = false; }

    // The player wants it closed: by its button "BtnClose", a tap outside of its panel or the back
    // key. A form that has something to finish first overrides this.
    virtual void OnCloseAsked() { CloseUIForm(); }
    void CloseUIForm();
    // Another form, for those who don't need to fill it: OpenUIForm("MailUI").
    static void OpenUIForm(std::string_view name);

    // One that is asked for again while it is open is filled anew instead of opened a second time.
    virtual bool IsReusedWhileOpen() const { return false; }

    // Binds the close button. Overrides call the base first.
    void OnCreate() override;

 protected:
    // Shorthands for OnCreate.
    template <class Form, class Method>
    void Listen(NotificationMsg name, Method Form::*method) {
        UINotificationCenter::Instance().AddEventHandler(name, static_cast<Form*>(this), method);
    }
    template <class Form, class Method>
    void OnClick(std::string_view button, Method Form::*method) {
        Need<engine::Button>(button)->clicked.Add(static_cast<Form*>(this), method);
    }
    template <class Function>
    requires(!std::is_member_function_pointer_v<Function>) void OnClick(std::string_view button,
                                                                        Function call) {
        Need<engine::Button>(button)->clicked.Add(this, std::move(call));
    }

 private:
    bool HasWindowSound() const;
    static size_t GetChildCount(const engine::Node& node);

    UIType _CurrentUIType;
    bool _isOpening = false, _isClosing = false;
};

}  // namespace framework

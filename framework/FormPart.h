#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/ui/Button.h"
#include "framework/RedDots.h"
#include "framework/UINotificationCenter.h"

namespace framework {

// A form, or a part of one that has a component of its own. It says in OnCreate what it draws and
// what its buttons do; "function" is a member of the class, or any other function.
//
//     void MailUI::OnCreate() {
//         BaseUIForm::OnCreate();
//         Draw(&MailUI::ShowMails);
//         OnRowClick("Mails", "", &MailUI::ChooseMail);          // ChooseMail(int index)
//         OnClick("BtnClaimAll", &MailUI::ClaimAll);
//     }
class FormPart : public engine::Component {
 public:
    // Draws all of it anew, with the parts below: whoever gives it other data calls this.
    void Redraw();
    // While forms are drawn nobody is asked or told anything.
    static bool IsDrawing();

 protected:
    // For what follows an answer: false when the player has closed the form since this routine
    // began, also if it is open again for something else.
    bool IsStillOpen() const;

    // Calls the function before the next picture: when the form opens, and after whatever the
    // server, the player or the clock may have changed. Once a frame, and not while it is hidden.
    // So it only shows what is there, and begins nothing.
    template <class Function>
    void Draw(Function function) {
        AddDrawing(Call<>(function));
    }
    // A red dot of player/Dots.h, or a question that belongs to what this form shows.
    void Dot(std::string_view node, Dots dot);
    void Dot(std::string_view node, std::function<bool()> question);

    // A routine that still runs isn't started again: a double tap is one wish. "Clickable" is what
    // has the signal "clicked".
    template <class Clickable = engine::Button, class Function>
    void OnClick(std::string_view button, Function function) {
        Need<Clickable>(button)->clicked.Add(this, Call<>(OneAtATime(function)));
    }
    // A button in each row of a list, or of what FillRows fills; "" is that of the row itself. The
    // function is told which row that is now.
    template <class Function>
    void OnRowClick(std::string_view list, std::string_view button, Function function) {
        AddRowClick(list, button, Call<int>(OneAtATime(function)));
    }
    // For what isn't drawn. The function may take the Event.
    template <class Function>
    void Listen(NotificationMsg name, Function function) {
        UINotificationCenter::Instance().AddEventHandler(name, OwnerOf(function), function);
    }

 private:
    friend class Drawings;
    struct Drawing {
        engine::Callback<> draw;
        bool isStale = true;
        int64_t frame = -1;  // when it was drawn last
    };

    template <class Function>
    Function OneAtATime(Function function) {
        return function;
    }
    template <class Form, class... Args>
    auto OneAtATime(engine::Routine (Form::*routine)(Args...)) {
        return [this, routine, run = engine::RoutineRef()](Args... args) mutable {
            if (run.IsRunning()) return;
            run = engine::Routines::Start(this, (static_cast<Form*>(this)->*routine)(args...));
        };
    }

    template <class... Args, class Function>
    engine::Callback<Args...> Call(Function function) {
        return {OwnerOf(function), function};
    }
    template <class Form, class Member>
    Form* OwnerOf(Member Form::*) {
        return static_cast<Form*>(this);
    }
    template <class Function>
    FormPart* OwnerOf(const Function&) {
        return this;
    }

    void AddDrawing(engine::Callback<> draw);
    void AddRowClick(std::string_view list, std::string_view button, engine::Callback<int> click);
    void MarkStale();
    bool DrawStale();  // whether there was something to do

    std::vector<Drawing> _drawings;
};

}  // namespace framework

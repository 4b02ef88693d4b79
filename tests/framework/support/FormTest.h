#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Engine.h"
#include "framework/UIManager.h"
#include "tests/framework/support/TestLog.h"

// What a test of forms begins with: all content and the root canvas, without a display.
//
//     struct MailTest : FormTest {};
//     TEST_F(MailTest, TakesAllGifts) {
//         Show<MailUI>();
//         Click("BtnClaimAll");
//         Look("mail");
//     }
class FormTest : public testing::Test {
 protected:
    FormTest();
    ~FormTest() override;

    template <class Form>
    engine::Ref<Form> Show() {
        auto form = Forms().Show<Form>();
        Settle();
        return form;
    }
    framework::UIManager& Forms() { return framework::UIManager::instance(); }
    template <class Form>
    bool IsOpen() {
        return bool(Forms().InSight<Form>());
    }
    // Until all forms have opened and closed.
    void Settle() { engine.RunFor(0.6); }
    // As a finger would: what lies above a widget takes the tap.
    void Click(std::string_view name);
    // Whether a node of this name is shown anywhere.
    bool Sees(std::string_view name);

    // In each of the five languages, after `fill` if there is one: no text is a bare key or leaves
    // its box. With the environment variable PICTURES=FOLDER it saves the screen as
    // "FOLDER/NAME-en.png" and so on.
    void Look(const std::string& name, const std::function<void()>& fill = {});

    TestLog log;  // from the first to the last line
    engine::Engine engine;

 private:
    void CheckTexts();
    static void SavePicture(const std::string& name);
};

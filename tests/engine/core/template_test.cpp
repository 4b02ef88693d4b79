/*
 * Builds node trees from XML templates and compares the finished nodes and the log with what the
 * XML asked for. The fixture puts a map of file names to XML in front of Assets, so a test first
 * writes its files there, then calls Assets::Create or Scenes::Load. Log lines are gathered in one
 * string, and an exact match on it also proves that nothing else was complained about.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "tests/engine/support/MemoryAssets.h"

using namespace engine;

namespace {

struct Label : Component {
    std::string text;
    Ref<Node> icon;
    void SetIcon(Ref<Node> node) { icon = node; }
};
// Has ties an attribute to a field, while Links finds the node at a path and hands it to the
// setter. The path counts from the template's top node: "Icon" on the node Text finds its sibling.
COMPONENT(Label) {
    it.Has("text", &Label::text);
    it.Links("icon", &Label::SetIcon);
}

// Wants to leave something behind in its scene.
struct Heir : Component {
    // Runs while its scene is being taken down, the moment at which Create has to refuse.
    void OnDestroy() override { left = Assets::Create("Button", Scenes::Active()); }
    // Static, so that the test can still read it when the component is gone.
    static inline Ref<Node> left;
};
COMPONENT(Heir) {}

struct TemplateTest : testing::Test {
    TemplateTest() {
        auto source = std::make_unique<MemoryAssets>();
        // Taken before the move. The source stays where it is on the heap, so the pointer holds as
        // long as Assets keeps the source.
        files = &source->files;
        Assets::AddSource(std::move(source));
        Log::SetListener(
            [this](LogLevel, std::string_view line) { log += std::string(line) + "\n"; });
        (*files)["Button.xml"] = R"(<template label="none" look="brass"><node scale="2">
            <node name="Icon"/>
            <node name="Text"><Label text="${look}: $label for $5" icon="Icon"/></node>
        </node></template>)";
    }
    ~TemplateTest() {
        // The listener writes to log through this, so it has to go before the members do.
        Log::SetListener(nullptr);
        Assets::ClearSources();
    }
    std::map<std::string, std::string>* files;
    std::string log;
    Engine engine;
};

}  // namespace

TEST_F(TemplateTest, EmbedsOthersWithParametersValuesAndChanges) {
    (*files)["UIForm/MailUI.xml"] = R"(<template><node>
        <use template="Button" name="BtnOk" label="Ok" position="1 2 3">
            <in path="Icon"><Label text="changed"/></in>
            <node name="More"/>
        </use>
        <use template="Button"/>
    </node></template>)";
    auto form = Assets::Create("UIForm/MailUI", &engine.Root());
    ASSERT_TRUE(form) << log;
    EXPECT_EQ(form->Name(), "MailUI");
    auto button = form->Find("BtnOk");
    // The use gives label="Ok" and leaves look at its default, so "${look}: $label for $5" becomes
    // "brass: Ok for $5". No parameter is called 5, so $5 stays as written.
    EXPECT_EQ(button->Find("Text")->Get<Label>()->text, "brass: Ok for $5");
    EXPECT_EQ(button->Find("Text")->Get<Label>()->icon, button->Find("Icon"));
    EXPECT_EQ(button->Find("Icon")->Get<Label>()->text, "changed");
    EXPECT_EQ(button->LocalPosition(), Vec3(1, 2, 3));
    // The use sets only a position, so the scale from the template's own top node remains.
    EXPECT_EQ(button->LocalScale(), Vec3(2));
    EXPECT_TRUE(button->Find("More"));
    // Without a name the embedded node is called after its template, and label falls back to
    // "none".
    EXPECT_EQ(form->Find("Button/Text")->Get<Label>()->text, "brass: none for $5");
    EXPECT_EQ(log, "");
}

TEST_F(TemplateTest, WhatCodeNeedsAndTheTemplateLacksIsNamedWithBoth) {
    struct Mail : Component {
        // Button has only Icon and Text, so this fails inside OnCreate; the node is still made.
        void OnCreate() override { Need<Label>("Button/Title"); }
    };
    Registry::Add<Mail>("Mail", [](ClassOf<Mail>&) {});
    (*files)["UIForm/MailUI.xml"] =
        "<template><node><Mail/><use template='Button'/></node></template>";
    EXPECT_TRUE(Assets::Create("UIForm/MailUI", &engine.Root()));
    EXPECT_EQ(log, "Mail created: UIForm/MailUI: MailUI has no Label at 'Button/Title'\n");
}

TEST_F(TemplateTest, BadInputGivesOneClearLineAndTheRestIsMade) {
    struct Case {
        const char* xml;
        const char* line;
    };
    for (auto [xml, line] :
         {Case{"<template><node><Label txt='a'/></node></template>",
               "Bad: Bad: Label txt: is no value of Label\n"},
          {"<template><node scale='big'/></template>",
           "Bad: Bad: scale: 'big' is not three numbers\n"},
          {"<template><node><Lable/></node></template>", "Bad: Bad: there is no component Lable\n"},
          {"<template><node><use template='No'/></node></template>",
           "no template No\nBad: Bad: can't embed 'No'\n"},
          {"<template><node><Label icon='x'/></node></template>",
           "Bad: Bad: has nothing at 'x' for icon\n"}}) {
        log.clear();
        (*files)["Bad.xml"] = xml;
        // Without this the second case would get the template of the first, as both are called
        // Bad.
        Assets::AddSource(std::make_unique<MemoryAssets>());  // what was read is forgotten
        EXPECT_TRUE(Assets::Create("Bad", &engine.Root()));
        EXPECT_EQ(log, line);
    }
    (*files)["Cut.xml"] = "<template>\n<node>";
    // Unlike the mistakes above, XML that can't be parsed gives no node at all.
    EXPECT_FALSE(Assets::Create("Cut", &engine.Root()));
    EXPECT_THAT(log, testing::HasSubstr("Cut, line 2: "));
    (*files)["Endless.xml"] = "<template><node><use template='Endless'/></node></template>";
    // The outer node is made and only the embedding inside it is refused, which ends the
    // recursion.
    EXPECT_TRUE(Assets::Create("Endless", &engine.Root()));
    EXPECT_THAT(log, testing::HasSubstr("Endless: embeds itself"));
}

TEST_F(TemplateTest, IsFoundInAnyLetterCaseAndItsCopyStandsWhereItSays) {
    const std::string folder = testing::TempDir() + "template_test";
    Files::Write(
        folder + "/UIForm/MailUI.xml",
        "<template><node name='Any' position='1 2 3' scale='4' rotation='-90'/></template>");
    Assets::AddSource(FolderSource(folder));
    engine.Root().SetLocalPosition({100, 0, 0});
    auto copy = Assets::Create("uiform/mailUI", &engine.Root());
    ASSERT_TRUE(copy) << log;
    // The name comes from the path as it was asked for, not from the file's spelling or the node's
    // own 'Any'.
    EXPECT_EQ(copy->Name(), "mailUI");
    EXPECT_EQ(copy->LocalPosition(), Vec3(1, 2, 3));
    EXPECT_EQ(copy->LocalScale(), Vec3(4));
    // A single number turns about z: for -90 degrees the quaternion's z is sin(-45°), which is
    // -sqrt(0.5).
    EXPECT_NEAR(copy->LocalRotation().z, -std::sqrt(0.5f), 1e-5f) << "it turns on the screen";
    Files::Remove(folder);
}

TEST_F(TemplateTest, NothingIsMadeInASceneThatIsTornDown) {
    (*files)["Scene/Old.xml"] = "<template><node><Heir/></node></template>";
    (*files)["Scene/New.xml"] = "<template><node/></template>";
    Scenes::Load("Old");
    Scenes::Load("New");
    // Loading New destroyed Heir, whose Create gave nothing, and so New is the root's only child.
    EXPECT_FALSE(Heir::left);
    EXPECT_EQ(engine.Root().ChildCount(), 1u);
    EXPECT_EQ(log, "");
}

TEST_F(TemplateTest, OfTwoSceneLoadsTheNewerWinsAndOnlySurvivorsStay) {
    (*files)["Scene/Old.xml"] = (*files)["Scene/New.xml"] = "<template><node/></template>";
    ASSERT_TRUE(Scenes::Load("Old"));
    engine.Root().AddChild("Forms")->SurviveSceneChanges();
    auto first = Scenes::LoadInBackground("Old");
    // The newer load makes the first one fail. With false it waits at 0.9, with Old still active,
    // until Allow is called.
    auto second = Scenes::LoadInBackground("New", false);
    engine.RunFor(0.5);
    EXPECT_TRUE(first->HasFailed());
    EXPECT_FLOAT_EQ(second->Progress(), 0.9f);
    EXPECT_EQ(Scenes::ActiveName(), "Old");
    second->Allow();
    engine.RunFor(0.1);
    EXPECT_TRUE(second->IsDone());
    EXPECT_FALSE(engine.Root().Find("Old"));
    EXPECT_TRUE(engine.Root().Find("New") && engine.Root().Find("Forms"));
}

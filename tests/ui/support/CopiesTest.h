/*
 * Helpers for tests of recycling lists: they set how far the veteran has come, then read and click
 * rows by their index. A list is looked up anew in each call, among shown nodes only, so its form
 * must be open.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"

// Lists from which a veteran chooses his next fight.
struct CopiesTest : GameTest {
    CopiesTest() : GameTest("veteran") {}

    void Reach(int32_t copy, int32_t idle) {
        Know([=](Msg::PlayerInfo& info) {
            info.mutable_copy()->set_copyid(copy);
            info.mutable_copy()->set_idlecopyid(idle);
        });
    }
    engine::Ref<engine::RecyclingList> List(const char* name) {
        return engine.Root().Find(name, engine::Search::ShownOnly)->Get<engine::RecyclingList>();
    }
    // What the rows in sight say, from above.
    std::vector<std::string> Texts(const char* list, const char* text) {
        // Only rows in sight have nodes, so RowOf gives nothing for the others and they are left
        // out.
        std::vector<std::string> texts;
        for (int i = 0; i < List(list)->Count(); ++i)
            if (auto row = List(list)->RowOf(i))
                texts.push_back(row->Need<engine::Text>(text)->GetText());
        return texts;
    }
    // The row has to be in sight, as its node is used without a check.
    void ClickRow(const char* list, int index, const char* button) {
        List(list)->RowOf(index)->Need<engine::Button>(button)->Click();
        Settle();
    }
    bool IsShownIn(const char* list, int index, const char* node) {
        return List(list)->RowOf(index)->Need<engine::Node>(node)->IsShown();
    }
};

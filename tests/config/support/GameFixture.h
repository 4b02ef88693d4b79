#pragma once

#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "config/tables/CfgMgr.h"

// A fresh installation: empty folders, empty tables, the build's own settings. Warnings and errors
// are kept.
class GameFixture : public testing::Test {
 protected:
    GameFixture();
    ~GameFixture() override;

    // Ends all that lives only in memory; files stay.
    void Restart();

    // Adds rows: AddRows<Config::language_ui>("records { id: 'UI_Day' en: 'd' }").
    template <class Table>
    static void AddRows(const std::string& rows) {
        google::protobuf::TextFormat::Parser parser;
        ASSERT_TRUE(parser.MergeFromString(rows, config::CfgMgr::ChangeTable<Table>().get()));
    }

    std::vector<std::string> log;

 private:
    const std::string _folder;  // tests may turn Folders elsewhere
};

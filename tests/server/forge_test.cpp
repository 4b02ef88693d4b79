// Forge and sale of equipment, as the server judges them.
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct ForgeTest : ServerTest {
    ForgeTest() {
        Begin("collector");
        LogIn("my phone");
        // The refusals below are reckoned from five of piece 1 and five of piece 4; Sell(1, 6),
        // for example, asks for one too many. Counts may be declared further down because a
        // constructor's body sees the whole class.
        proto::FromMap(Counts{{1, 5}, {4, 5}}, There().data.mutable_equipbaglist());
    }
    using Counts = engine::OrderedMap<int32_t, int32_t>;

    Msg::ComposeEquipA Forge(int32_t piece, int32_t num) {
        Msg::ComposeEquipR wish;
        wish.set_equipid(piece);
        wish.set_composenum(num);
        return Ask<Msg::ComposeEquipA>(wish);
    }
    Msg::ComposeEquipMultiA ForgeAll(Msg::TEquipLocationType place) {
        Msg::ComposeEquipMultiR wish;
        wish.set_equiptype(place);
        return Ask<Msg::ComposeEquipMultiA>(wish);
    }
    Msg::SellEquipA Sell(int32_t piece, int32_t num) {
        Msg::SellEquipR wish;
        wish.set_equipid(piece);
        wish.set_sellnum(num);
        return Ask<Msg::SellEquipA>(wish);
    }
};

}  // namespace

TEST_F(ForgeTest, WhatDoesntFitChangesNothing) {
    // The question is passed as a function, so that the text of the player is taken before the
    // server is asked. EXPECT_TRUE keeps a failure from printing both long texts.
    auto expect = [&](auto ask, Msg::TErrorCode code) {
        const std::string before = There().ToText();
        EXPECT_EQ(ask().err(), code);
        EXPECT_TRUE(There().ToText() == before) << Msg::TErrorCode_Name(code);
    };
    expect([&] { return Forge(5, 2); }, Msg::ERR_EquipNotEnough);
    expect([&] { return Forge(5, 0); }, Msg::ERR_LogicErr);
    expect([&] { return Forge(5, -1); }, Msg::ERR_LogicErr);
    expect([&] { return Forge(5, 2'000'000'000); }, Msg::ERR_LogicErr);
    expect([&] { return Forge(1, 1); }, Msg::ERR_EquipData);
    expect([&] { return Forge(9999, 1); }, Msg::ERR_EquipData);
    expect([&] { return ForgeAll(Msg::EEquipLocationType_Head); }, Msg::ERR_EquipNotEnough);
    expect([&] { return ForgeAll(Msg::EEquipLocationType_NULL); }, Msg::ERR_EquipNotEnough);
    expect([&] { return Sell(1, 6); }, Msg::ERR_EquipNotEnough);
    expect([&] { return Sell(1, -1); }, Msg::ERR_LogicErr);
    // The snapshot is taken anew inside expect, so this edit isn't mistaken for the server's
    // doing.
    There().info.set_money(0);
    expect([&] { return Forge(5, 1); }, Msg::ERR_MoneyNotEnough);
    // The money is still 0 here, yet the lock is what the answer names: it is judged before the
    // price.
    There().info.mutable_copy()->set_copyid(101);
    expect([&] { return Forge(5, 1); }, Msg::ERR_GameFuncLock);
    expect([&] { return ForgeAll(Msg::EEquipLocationType_Weapon); }, Msg::ERR_GameFuncLock);
}

/*
 * Shows the orders of the guild's mill, lets the player begin one and take its goods, and turns
 * the sails meanwhile. What is shown follows the state of the mill: free, running or done. A click
 * on a row sets _order and BeginOrder sends it; once guildMillA holds an order, that one counts
 * instead. OnUpdate moves the bar while an order runs and asks for a new draw when the mill starts
 * or stops running.
 */
#include "ui/guild/GuildMUI.h"

#include <algorithm>
#include <cmath>

#include "config/AwardsOf.h"
#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guildConfig.pb.h"
#include "config/tables/guildOrderData.pb.h"
#include "engine/core/Clock.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "player/parts/ServerTime.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using player::Guild;
using player::PlayerData;
using Mill = Guild::Mill;
using Order = config::RecordRef<Config::guildOrderData_Record>;

COMPONENT(GuildMUI) {}

namespace {

constexpr const char* KPictures[] = {"order-flour", "order-loaf", "order-cake"};

// At least 1, also if the record is missing, because it is the full length of the progress bar.
int32_t SecondsForOrder() {
    const auto rules = CfgMgr::GetRecordById<Config::guildConfig>(1);
    return std::max(1, rules ? rules->mill_order_time() : 1);
}

// The one that runs or is done; none in a free mill.
Order OwnOrder() {
    const auto mill = PlayerData::instance().guild->guildMillA;
    if (!mill) return {};
    // The value of an entry is the order's id; the first above 0 is taken.
    for (auto& entry : mill->millmap())
        if (entry.value() > 0) return CfgMgr::GetRecordById<Config::guildOrderData>(entry.value());
    return {};
}

// By their types. One that runs was chosen among those of its own level.
std::vector<Order> Orders() {
    const auto own = OwnOrder();
    const auto guild = PlayerData::instance().guild->guildAllA;
    // If an order was begun at level 3 and the guild has reached 4 since, the rows stay those of
    // level 3 as long as the mill holds that order. Without an order and without guild data it is
    // level 1.
    const int32_t level = own ? own->guild_lv() : guild ? guild->guild().baseinfo().lv() : 1;
    std::vector<Order> orders;
    const auto table = CfgMgr::GetTable<Config::guildOrderData>();
    for (auto& order : table->records())
        if (order.guild_lv() == level)
            orders.push_back(CfgMgr::GetRecordById<Config::guildOrderData>(order.id()));
    // The index of a row, _order and order_type are used as one and the same number, so this
    // sorting must stay, and the types of a level must run 0, 1, 2 without gaps.
    std::ranges::sort(orders, {}, [](const Order& order) { return order->order_type(); });
    return orders;
}

}  // namespace

void GuildMUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("Num")->SetOwned(Msg::EObject_GuildCoin);
    OnRowClick("Orders", "", [this](int order) {
        // A choice counts only in a free mill; otherwise the order in the mill stays marked.
        if (PlayerData::instance().guild->MillState() != Mill::Free) return;
        _order = order;
        Redraw();
    });
    OnClick("commonBtnBegin", &GuildMUI::BeginOrder);
    OnClick("BtnFree", &GuildMUI::BeginOrder);
    OnClick("commonBtnEnd", &GuildMUI::TakeGoods);
    Draw(&GuildMUI::ShowMill);
}

void GuildMUI::OnOpen() {
    BaseUIForm::OnOpen();
    _order = -1;
    PlayerData::instance().guild->AskForMill();
}

// ---------------------------------------------------------------- what it shows

void GuildMUI::ShowMill() {
    if (!PlayerData::instance().guild->HasGuild()) return CloseUIForm();
    const auto state = PlayerData::instance().guild->MillState();
    const auto own = OwnOrder();
    const int shown = own ? own->order_type() : _order;
    const auto orders = Orders();
    // Guards the access below: -1 means no choice, and the list may be empty or shorter than the
    // type asks for.
    const bool isChosen = shown >= 0 && shown < std::ssize(orders);
    const int32_t price = isChosen ? orders[shown]->price() : 0;
    // OnUpdate asks for a draw as long as this differs from the mill's state, so it must be set at
    // each draw.
    _wasRunning = state == Mill::Running;
    Fill(this)
        .Shown("Ready", state == Mill::Done)
        .Shown("chooseP", state == Mill::Free && !isChosen)
        .Shown("BtnFree", state == Mill::Free && isChosen && price == 0)
        .Shown("commonBtnBegin", state == Mill::Free && isChosen && price > 0)
        .Shown("Progress", state == Mill::Running)
        .Shown("commonBtnEnd", state == Mill::Done);
    Need<PriceLabel>("commonBtnBegin")->SetPrice(Msg::EObject_VRmb, price);
    ShowOrders(shown);
}

void GuildMUI::ShowOrders(int shown) {
    const auto state = PlayerData::instance().guild->MillState();
    const auto& texts = config::LanguageManager::instance();
    framework::FillRows(
        Need<Node>("Orders"), "UIForm/Guild/Order", Orders(),
        [&](const Ref<Node>& row, const Order& order) {
            const int type = order->order_type();
            // In a free mill the marked row is only chosen, not busy, and still shows its price.
            const bool isOwn = type == shown, isBusy = state != Mill::Free && isOwn;
            const auto goods = config::AwardsOf(*order, "goods");
            Fill(row)
                .Picture("Picture", "Guild", KPictures[std::clamp(type, 0, 2)])
                .Text("textName", GetString("UI_OrderName" + std::to_string(type + 1)))
                .Text("textTime", texts.FormatTime(SecondsForOrder()))
                .Text("TextUp", "+" + std::to_string(goods.empty() ? 0 : goods[0].num()))
                .Shown("Down", goods.size() > 1)
                .Text("Down/TextDown", "+" + std::to_string(goods.size() > 1 ? goods[1].num() : 0))
                .Shown("bgB", isOwn)
                .Shown("bgN", state != Mill::Free && !isOwn)
                .Shown("textING", isBusy)
                .Text("textING",
                      GetString(state == Mill::Done ? "UI_Completed" : "UI_GuildMtextING"))
                .Shown("textBegin", !isBusy && order->price() == 0)
                .Shown("TextNum", !isBusy && order->price() > 0);
            row->Need<PriceLabel>("TextNum")->SetPrice(Msg::EObject_VRmb, order->price());
        });
}

// The sails turn as long as an order runs.
void GuildMUI::OnUpdate() {
    const auto& guild = *PlayerData::instance().guild;
    const bool isRunning = guild.MillState() == Mill::Running;
    // Stands before the return, so that the end of an order is drawn as well as its start.
    if (isRunning != _wasRunning) Redraw();
    if (!isRunning) return;
    constexpr double KDegreesPerSecond = 40;
    // Kept below 360 before it becomes a float: after 10 seconds, 400 degrees become 40.
    const double turned = std::fmod(Clock::RealTime() * KDegreesPerSecond, 360);
    Need<Node>("Sails")->SetLocalRotation(FromAngles({0, 0, static_cast<float>(-turned)}));
    const auto& clock = *PlayerData::instance().serverTime;
    const int64_t began = guild.guildMillA->mill_time();
    const int32_t total = SecondsForOrder();
    // Relies on LeftUntil being below zero for a start in the past: 600 seconds into an order of
    // 3600 it adds -600, and 3000 are left. The sum is made in 64 bits before it is narrowed.
    const int32_t left = player::Narrowed(int64_t{total} + clock.LeftUntil(began));
    Fill(this)
        .Bar("Progress", clock.GetDiffSeconds(began), total)
        .Text("Progress/Text", config::LanguageManager::instance().FormatTime(left));
}

// ---------------------------------------------------------------- what the player does

// Whether he can pay is for the server to say.
Routine GuildMUI::BeginOrder() {
    // Both buttons that lead here are shown only with a chosen order, so _order isn't -1 then.
    co_await PlayerData::instance().guild->BeginOrder(_order);
}

Routine GuildMUI::TakeGoods() {
    const auto goods = co_await PlayerData::instance().guild->TakeOrder();
    if (goods.empty()) co_return;
    // With the goods taken the old choice must go, or its row would be marked again in the free
    // mill.
    _order = -1;
    if (IsStillOpen())
        framework::UIManager::instance().Show<GainObjectMultipleUI>()->SetData(goods, true);
}

}  // namespace ui

/*
 * Defines the calls a game makes to the store's accounts and payments, with bodies that do
 * nothing, so the game also runs where no store stands behind them. Questions then answer false, 0
 * or an empty text. Login, Pay and the like return nothing; their outcome comes through the
 * Listener, which has to be set before the first of them.
 */
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/FromAbove.h"
#include "player/ChannelReports.h"

namespace sdk {

// Wraps the accounts and payments of many app stores behind one set of calls.
class Aggregator : public engine::FromAbove<Aggregator> {
 public:
    using Role = player::ChannelReports::Role;

    // Equality covers all four fields, token and message included. TarnMediater relies on it to
    // notice that the user changed while his token was being checked.
    struct User {
        std::string id, name, token, message;
        bool operator==(const User&) const = default;
    };
    struct Order {
        std::string goodsId, goodsName, goodsDescription, quantifier, gameOrderId, callbackAddress,
            extraParameters;
        double price = 0, amount = 0;
        int32_t count = 0;
    };
    struct PayResult {
        std::string channelOrderId, gameOrderId, extraParameter;
    };
    struct Share {
        std::string title, content, imagePath, imageAddress, link, type, target, extra;
    };

    // What it can do beside its own calls.
    enum Function : int32_t {
        EnterForum = 101,
        EnterUserCenter = 102,
        RegisterRealName = 105,
        PauseGame = 107,
        EnterCustomerCenter = 108,
        QueryGoods = 109,
    };

    // Called on the game's main thread.
    class Listener {
     public:
        virtual ~Listener() = default;
        virtual void OnInitSuccess() = 0;
        virtual void OnInitFailed(const std::string& message) = 0;
        virtual void OnLoginSuccess(const User&) = 0;
        // Brings a full user just as a login does, and QuickSdkMediator treats it as one.
        virtual void OnSwitchAccount(const User&) = 0;
        virtual void OnLoginFailed(const std::string& message) = 0;
        virtual void OnLogout() = 0;
        virtual void OnFunctionSuccess(const std::string& text) = 0;
        virtual void OnFunctionFailed(const std::string& message) = 0;
        virtual void OnPaySuccess(const PayResult&) = 0;
        virtual void OnPayFailed(const PayResult&) = 0;
        virtual void OnPayCancelled(const PayResult&) = 0;
        virtual void OnExit() = 0;
    };

    // Takes a bare pointer, so the listener has to live as long as events may arrive.
    virtual void SetListener(Listener*) {}
    virtual void Init() {}  // once more: the first time it is the activity's "doInit"
    virtual void Login() {}
    virtual void Logout() {}
    virtual void Pay(const Order&, const Role&) {}

    virtual void CreateRole(const Role&) {}
    virtual void EnterGame(const Role&) {}
    virtual void UpdateRole(const Role&) {}

    // False by default, so QuickSdkMediator::DoExit reports that there is no dialog and never
    // calls Exit.
    virtual bool HasExitDialog() const { return false; }
    virtual void Exit() {}      // asks in that dialog
    virtual void ExitGame() {}  // asks no more

    virtual void Call(Function) {}
    virtual bool IsSupported(Function) const { return false; }
    virtual void EnterCloudCustomerCenter(const Role&) {}
    virtual void CallShare(const Share&) {}
    virtual void ShowToolbar(int32_t /*place*/) {}
    virtual void HideToolbar() {}
    virtual std::string UserId() const { return ""; }
    virtual std::string DeviceId() const { return ""; }
    virtual int32_t ChannelType() const { return 0; }
    virtual std::string ConfigValue(const std::string& /*key*/) const { return ""; }
};

}  // namespace sdk

#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/FromAbove.h"

namespace sdk {

// The channel's accounts and payment, as the game sees them. This one has neither: its texts are
// empty, and what is asked of it never answers. The mediators of the channels derive from it.
class SdkBase : public engine::Tracked, public engine::FromAbove<SdkBase> {
 public:
    // The mediator of this build; never none.
    static SdkBase& instances();
    // The class beside the app's activity, for native calls.
    static std::string AarName();

    // The handler is told whether the player has logged in.
    void Login(engine::Callback<bool> result) {
        LoginResult = std::move(result);
        Login();
    }
    virtual void Logout() {}
    virtual void AccountCenter() {}  // shows what the channel has for the account's owner
    virtual void CallHelper();       // the page that helps players; this one opens it by itself
    virtual std::string GetUid() const { return ""; }
    virtual std::string GetName() const { return ""; }
    // The store's price of a product of the table iap, empty until it is known: then forms hear
    // of it.
    virtual std::string GetPriceByID(const std::string& /*productID*/) { return ""; }
    // Goods come later, with the server's push.
    virtual void BuyProductID(const std::string& /*productID*/) {}

 protected:
    virtual void Login() {}

    engine::Callback<bool> LoginResult;
};

}  // namespace sdk

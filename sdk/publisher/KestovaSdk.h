#pragma once

#include <string>

#include "engine/core/Callback.h"

namespace sdk {

// Who hears the SDK's answers, each a JSON text. A handler stays until another one takes its place:
// what is answered twice reaches it twice.
struct KestovaEvent {
    using Handler = engine::Callback<const std::string&>;

    Handler StoreEvent, PayEvent, LoginEvent, LogoutEvent, QuitEvent, AdEvent, BindIdcardEvent,
        DismissGMContractEvent, LocateEvent;
};

// The publisher's accounts and payments. Data goes there as JSON, too.
class KestovaSdk : public KestovaEvent {
 public:
    // Made for the build's channel when it is first asked for.
    static KestovaSdk& Instance();
    virtual ~KestovaSdk() = default;

    virtual void Init() = 0;
    virtual void Login(Handler answered) = 0;
    virtual void Pay(const std::string& parameters, Handler answered) = 0;
    virtual void GetStoreList(const std::string& /*channel*/, const std::string& /*products*/,
                              Handler /*answered*/) {}
    virtual void Logout(Handler answered) = 0;
    virtual void Quit(Handler answered) = 0;
    virtual void QQLogin(Handler /*answered*/) {}
    virtual void WxLogin(Handler /*answered*/) {}
    virtual void AccountCenter() = 0;
    virtual void SwitchAccount() = 0;
    virtual void Helper() = 0;
    virtual void ShowHelpPage() = 0;
    virtual std::string GetPhoneBindMessage() { return ""; }
    virtual void CreateRoleReport(const std::string& /*role*/) {}
    virtual void LevelUpReport(const std::string& /*role*/) {}
    virtual void LoginReport(const std::string& /*role*/) {}
    virtual void EventReport(const std::string& /*plugIn*/, const std::string& /*key*/,
                             const std::string& /*value*/) {}

    enum class PropEnum { channelType, game, mac, imei, osVer, terminInfo, media, exitGame };
    virtual std::string GetProperties(PropEnum) = 0;
};

}  // namespace sdk

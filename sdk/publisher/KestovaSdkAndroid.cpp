/*
 * Passes SDK calls on to the app's activity by method name. A call that expects an answer first
 * puts its handler into the event field inherited from KestovaEvent; the answer comes later
 * through KestovaSdkCallBack, which calls whatever that field holds then. GetProperties is the
 * exception and takes its answer from the return value.
 */
#include "sdk/publisher/KestovaSdkAndroid.h"

#include "sdk/platform/NativeCalls.h"

namespace sdk {

// Of the activity.
static void Call(std::string_view method, const NativeCalls::Values& values = {}) {
    NativeCalls::Current().CallActivity(method, values);
}

void KestovaSdkAndroid::Login(Handler answered) {
    // Set before the call, so that the answer cannot meet the handler of an earlier login.
    LoginEvent = std::move(answered);
    Call("Login");
}

void KestovaSdkAndroid::QQLogin(Handler answered) {
    // Shares LoginEvent with Login and WxLogin, so the latest of the three hears the answer.
    LoginEvent = std::move(answered);
    Call("QQLogin");
}

void KestovaSdkAndroid::WxLogin(Handler answered) {
    LoginEvent = std::move(answered);
    Call("WxLogin");
}

void KestovaSdkAndroid::GetStoreList(const std::string& channel, const std::string& products,
                                     Handler answered) {
    StoreEvent = std::move(answered);
    // The answer comes back under this same name, not under one ending in "CallBack".
    Call("GetChannelExtInfo", {channel, products});
}

void KestovaSdkAndroid::Pay(const std::string& parameters, Handler answered) {
    PayEvent = std::move(answered);
    // ServiceLog lists the name "Pay" as secret, which keeps these parameters out of a LoggedCalls
    // line; a new name would have to be listed there, too.
    Call("Pay", {parameters});
}

void KestovaSdkAndroid::Logout(Handler answered) {
    LogoutEvent = std::move(answered);
    Call("Logout");
}

void KestovaSdkAndroid::Quit(Handler answered) {
    QuitEvent = std::move(answered);
    Call("Quit");
}

void KestovaSdkAndroid::AccountCenter() {
    Call("AccountCenter");
}

void KestovaSdkAndroid::SwitchAccount() {
    Call("SwitchAccount");
}

void KestovaSdkAndroid::Helper() {
    Call("Helper", {"", "", ""});
}

void KestovaSdkAndroid::ShowHelpPage() {
    Call("ShowHelpPage");
}

void KestovaSdkAndroid::CreateRoleReport(const std::string& role) {
    Call("CreateRoleReport", {role});
}

void KestovaSdkAndroid::LevelUpReport(const std::string& role) {
    Call("LevelUpReport", {role});
}

void KestovaSdkAndroid::LoginReport(const std::string& role) {
    Call("LoginReport", {role});
}

void KestovaSdkAndroid::EventReport(const std::string& plugIn, const std::string& key,
                                    const std::string& value) {
    Call("EventReport", {plugIn, key, value});
}

std::string KestovaSdkAndroid::GetProperties(PropEnum property) {
    // Indexed by PropEnum, so both must keep the same order: media is 6 and finds "media".
    constexpr const char* KNames[] = {"channelType", "game",       "mac",   "imei",
                                      "osVer",       "terminInfo", "media", "exitGame"};
    return TextOf(NativeCalls::Current().AskActivity("GetProperties", {KNames[int(property)]}));
}

}  // namespace sdk

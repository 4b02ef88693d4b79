/*
 * Ties the names under which the phone's side sends answers to the handler fields of a
 * KestovaEvent: a "PayCallBack" sent to "KestovaSdk" ends in PayEvent.
 */
#include "sdk/publisher/KestovaSdkCallBack.h"

#include "engine/core/Log.h"

namespace sdk {

// The answers carry tokens and payments: no log gets them.
static NativeReceiver::Operation To(KestovaEvent::Handler& handler, const char* name) {
    // The field is captured by reference, so a handler set later is the one that runs; the events
    // must therefore outlive the receiver.
    return [&handler, name](const std::string& answer) {
        // An answer without a handler is dropped, yet Send returns true, since the operation is
        // known.
        if (!handler) return engine::Log::Info("{} object is null", name);
        handler(answer);
    };
}

KestovaSdkCallBack::KestovaSdkCallBack(KestovaEvent& events)
    : _receiver("KestovaSdk", {{"LoginCallBack", To(events.LoginEvent, "LoginEvent")},
                               {"GetChannelExtInfo", To(events.StoreEvent, "StoreEvent")},
                               {"PayCallBack", To(events.PayEvent, "PayEvent")},
                               {"LogoutCallBack", To(events.LogoutEvent, "LogoutEvent")},
                               {"QuitCallBack", To(events.QuitEvent, "QuitEvent")},
                               {"BindIdCallBack", To(events.BindIdcardEvent, "BindIdcardEvent")},
                               {"DisMisGMContractCallBack",
                                To(events.DismissGMContractEvent, "DismissGMContractEvent")},
                               {"DidLocateUserCallBack", To(events.LocateEvent, "LocateEvent")}}) {}

}  // namespace sdk

#pragma once

#include "sdk/platform/NativeReceiver.h"
#include "sdk/publisher/KestovaSdk.h"

namespace sdk {

// Hands the answers of the SDK's phone side to who waits for them. It knows this one as
// "KestovaSdk".
class KestovaSdkCallBack {
 public:
    explicit KestovaSdkCallBack(KestovaEvent& events);

 private:
    NativeReceiver _receiver;
};

}  // namespace sdk

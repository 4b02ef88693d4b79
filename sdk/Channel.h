#pragma once

#include <memory>

#include "player/ChannelReports.h"
#include "player/Reports.h"
#include "sdk/SdkBase.h"
#include "sdk/reports/GameAnalyticsMediator.h"

namespace sdk {

// The mediators of the build's channel, as long as this lives.
class Channel {
 public:
    Channel();

 private:
    template <class Mediator>
    void Use();

    std::unique_ptr<player::Reports> _reports;  // the maker's alone
    std::unique_ptr<SdkBase> _mediator;
    GameAnalyticsMediator _design;
};

}  // namespace sdk

/*
 * Chooses the build's services on construction and registers them as the current ones. Channel
 * owns them and the registries get plain pointers, so it has to outlive their use.
 */
#include "sdk/Channel.h"

#include "config/GameConfigManager.h"
#include "sdk/films/TopOnMediator.h"
#include "sdk/maker/TarnMediater.h"
#include "sdk/publisher/KesTovaMediator.h"
#include "sdk/reports/TarnEvent.h"

namespace sdk {

template <class Mediator>
void Channel::Use() {
    auto mediator = std::make_unique<Mediator>();
    // One object fills both roles. It is registered before the move, because _mediator keeps it
    // only as an SdkBase.
    SdkBase::SetCurrent(mediator.get());
    player::ChannelReports::SetCurrent(mediator.get());
    _mediator = std::move(mediator);
}

Channel::Channel() {
    player::DesignReports::SetCurrent(&_design);
    Films::SetCurrent(&TopOnMediator::instance());
    if (config::GameConfigManager::instance().IsChannelKestova()) {
        Use<KesTovaMediator>();
    } else {
        _reports = std::make_unique<TarnEvent>();
        player::Reports::SetCurrent(_reports.get());
        Use<TarnMediater>();
    }
}

}  // namespace sdk

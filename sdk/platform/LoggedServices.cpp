/*
 * Turns calls of the logged services into text for the shared ServiceLog, one Tell for each call.
 * Where the values are fixed, they go to Tell one by one, and Tell drops the empty ones. Where
 * they come as a list, a Note builds the whole line first and hands it over as the call's name.
 * Secret values are masked before they join the line, either directly with Secret or by their name
 * with Named.
 */
#include "sdk/platform/LoggedServices.h"

namespace sdk {

// ---------------------------------------------------------------- native calls

void LoggedCalls::Note(std::string_view who, std::string_view method, const Values& values) {
    // Since Tell gets the finished line and no values, its dropping of empty values does not apply
    // here: Helper with three empty texts gives "activity.Helper" and three spaces.
    std::string line = std::string(who) + "." + std::string(method);
    // Named is asked with the method's name, so a listed method hides all of its values: Pay with
    // one text gives "activity.Pay ***".
    for (auto& value : values) line += " " + _log.Named(method, ServiceLog::Text(value));
    _log.Tell(line);
}

void LoggedCalls::CallActivity(std::string_view method, const Values& values) {
    Note("activity", method, values);
}

NativeCalls::Value LoggedCalls::AskActivity(std::string_view method, const Values& values) {
    Note("activity", method, values);
    // An empty Value holds std::monostate, which TextOf turns into an empty text.
    return {};
}

NativeCalls::Value LoggedCalls::CallClass(std::string_view name, std::string_view method,
                                          const Values& values) {
    Note(name, method, values);
    return {};
}

NativeCalls::Value LoggedCalls::CallInstance(std::string_view name, std::string_view method,
                                             const Values& values) {
    Note(name, method, values);
    return {};
}

// ---------------------------------------------------------------- aggregator

void LoggedAggregator::Pay(const Order& order, const Role& role) {
    // Order number, price and amount are turned into text first, because Secret takes only text.
    _log.Tell("aggregator Pay", order.goodsId, order.goodsName, order.count,
              _log.Secret(order.gameOrderId), _log.Secret(ServiceLog::Text(order.price)),
              _log.Secret(ServiceLog::Text(order.amount)), order.extraParameters,
              role.gameRoleName);
}

void LoggedAggregator::Note(const std::string& call, const Role& role) {
    _log.Tell("aggregator " + call, role.ServerName, role.gameRoleName, role.gameRoleID,
              role.gameRoleLevel);
}

// ---------------------------------------------------------------- films

void LoggedFilms::Note(const std::string& call, const std::string& placement, const Texts& extra) {
    std::string line = "films " + call;
    // An empty placement is left out, so that no double space stands before the pairs: "films Load
    // 7 a=b" with one, "films SetCustomData a=b" without.
    if (!placement.empty()) line += " " + placement;
    for (auto& [name, value] : extra) line += " " + name + "=" + value;
    _log.Tell(line);
}

void LoggedFilms::SetChannel(const std::string& channel, const std::string& subChannel) {
    _log.Tell("films SetChannel", channel, subChannel);
}

void LoggedFilms::Init(const std::string& appId, const std::string& appKey, Listener*) {
    _log.Tell("films Init", appId, _log.Secret(appKey));
}

// ---------------------------------------------------------------- analytics

void LoggedEvents::Note(const std::string& call, const Properties& properties) {
    std::string line = call;
    // Here the property's own name decides about masking, not the event's: "account" is hidden in
    // whichever event it stands.
    for (auto& [name, value] : properties)
        line += " " + name + "=" + _log.Named(name, ServiceLog::Text(value));
    _log.Tell(line);
}

void LoggedEvents::Login(const std::string& account) {
    _log.Tell("events Login", _log.Secret(account));
}

void LoggedDesign::BusinessEvent(const std::string& currency, int32_t cents,
                                 const std::string& itemType, const std::string& itemId,
                                 const std::string& cartType, const std::string& receipt,
                                 const std::string& signature) {
    // An empty receipt or signature stays empty in Secret, so Tell drops it and no "***" hints at
    // a value that was not given.
    _log.Tell("business", currency, _log.Secret(ServiceLog::Text(cents)), itemType, itemId,
              cartType, _log.Secret(receipt), _log.Secret(signature));
}

void LoggedDesign::ResourceEvent(Flow flow, const std::string& currency, float amount,
                                 const std::string& itemType, const std::string& itemId) {
    // Any flow other than Sink is written as "source".
    _log.Tell("resource", flow == Flow::Sink ? "sink" : "source", currency, double(amount),
              itemType, itemId);
}

}  // namespace sdk

/*
 * Makes the text of logged values and hides the secret ones. Both variants, that of reports and
 * that of native calls, are visited by the same ValueText, so equal types look equal in every
 * line. Named decides by a name whether a text is secret, and Secret by the log's setting whether
 * it is shown.
 */
#include "sdk/platform/ServiceLog.h"

#include <algorithm>
#include <array>

#include "config/Decimal.h"

namespace sdk {
namespace {

// Holds names of properties and of native methods alike, compared exactly, including case. The
// array's size has to grow with each name added.
constexpr std::array<std::string_view, 10> KSecrets = {"account",       "device_id",
                                                       "order_id",      "order_money_amount",
                                                       "charge_amount", "first_charge_amount",
                                                       "Pay",           "OnReportPay",
                                                       "joinQQGroup",   "OnRangersEventPurchase"};

// {"a", "b"} gives "[a b]" and an empty list "[]". The space depends on the text so far, so {"",
// "b"} gives "[b]".
std::string ListText(const auto& list) {
    std::string text;
    for (auto& entry : list) text += (text.empty() ? "" : " ") + ServiceLog::Text(entry);
    return "[" + text + "]";
}

// std::visit needs a fitting overload for each alternative of both variants; a type added to
// either needs one here.
struct ValueText {
    std::string operator()(std::monostate) const { return "none"; }
    std::string operator()(NativeCalls::Activity) const { return "activity"; }
    std::string operator()(bool value) const { return ServiceLog::Text(value); }
    std::string operator()(int32_t value) const { return std::to_string(value); }
    std::string operator()(int64_t value) const { return std::to_string(value); }
    std::string operator()(float value) const { return ServiceLog::Text(double(value)); }
    std::string operator()(const std::string& value) const { return value; }
    std::string operator()(const std::vector<float>& list) const { return ListText(list); }
    std::string operator()(const std::vector<std::string>& list) const { return ListText(list); }
    std::string operator()(const config::CalendarTime& time) const {
        return config::Format("{0:yyyy-MM-dd HH:mm:ss}", time);
    }
};

}  // namespace

std::string ServiceLog::Secret(const std::string& text) const {
    // Empty text stays empty, so Tell can still drop it.
    return _secrets == Secrets::Shown || text.empty() ? text : "***";
}

std::string ServiceLog::Named(std::string_view name, const std::string& text) const {
    return std::ranges::find(KSecrets, name) == KSecrets.end() ? text : Secret(text);
}

std::string ServiceLog::Text(double value) {
    return config::Decimal(value, 7).Shortest();
}

std::string ServiceLog::Text(const player::Reports::Value& value) {
    return std::visit(ValueText(), value);
}

std::string ServiceLog::Text(const NativeCalls::Value& value) {
    return std::visit(ValueText(), value);
}

}  // namespace sdk

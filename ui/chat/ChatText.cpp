#include "ui/chat/ChatText.h"

#include <algorithm>
#include <charconv>
#include <vector>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/GetString.h"
#include "framework/Plain.h"
#include "proto/Chat.pb.h"

namespace ui {
namespace {

constexpr std::string_view KLink = "<a href=", KLabel = ">[", KLinkEnd = "]</a>";
constexpr int KMostLetters = 500;

// Digits only; one that is too large is none.
std::optional<int32_t> ReadNumber(std::string_view text) {
    int32_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    const bool isNumber = error == std::errc() && end == text.data() + text.size() && number >= 0;
    return isNumber ? std::optional(number) : std::nullopt;
}

struct Link {
    std::string_view before, target, label;
};
// A text that ends with a link.
std::optional<Link> ReadLink(std::string_view text) {
    if (!text.ends_with(KLinkEnd)) return std::nullopt;
    const size_t start = text.rfind(KLink);
    if (start == text.npos) return std::nullopt;
    const auto inside =
        text.substr(start + KLink.size(), text.size() - start - KLink.size() - KLinkEnd.size());
    const size_t label = inside.find(KLabel);
    if (label == inside.npos) return std::nullopt;
    return Link{text.substr(0, start), inside.substr(0, label),
                inside.substr(label + KLabel.size())};
}

std::string Written(std::string_view text) {
    return framework::Plain(text, KMostLetters);
}

}  // namespace

std::optional<ChatText::Hero> ChatText::ReadHero(std::string_view target) {
    std::vector<int32_t> numbers;
    while (true) {
        const size_t end = std::min(target.find('-'), target.size());
        const auto number = ReadNumber(target.substr(0, end));
        if (!number) return std::nullopt;
        numbers.push_back(*number);
        if (end == target.size()) break;
        target.remove_prefix(end + 1);
    }
    if (numbers.size() != 3 || !config::CfgMgr::GetRecordById<Config::heroes>(numbers[0]))
        return std::nullopt;
    return Hero{numbers[0], numbers[1], numbers[2]};
}

ChatText ChatText::Of(const Msg::NotifyChat& line) {
    const auto& content = line.content();
    if (line.chatchannel() == Msg::EChatChannelType_Recruit) {
        const auto link = ReadLink(content);
        if (!link || !ReadNumber(link->target)) return {Written(content), {}};
        return {fmt::format("{}\n<color=#2F64A0>[{}]</color>", Written(link->before),
                            Written(link->label)),
                {}};
    }
    // The server may have put a "*" for a part of the hero's key.
    std::string cleaned = content;
    std::erase(cleaned, '*');
    const auto link = ReadLink(cleaned);
    const auto hero = link && link->before.empty() ? ReadHero(link->target) : std::nullopt;
    if (!hero) return {Written(content), {}};
    const auto record = config::CfgMgr::NeedRecordById<Config::heroes>(hero->staticID);
    return {fmt::format("<a href={}>[{}]</a>", link->target, framework::GetString(record->name())),
            hero};
}

std::string FaceName(int number) {
    return fmt::format("emoji{}", number);
}

bool IsFace(std::string_view name) {
    for (int number = 0; number < KFaces; ++number)
        if (name == FaceName(number)) return true;
    return false;
}

}  // namespace ui

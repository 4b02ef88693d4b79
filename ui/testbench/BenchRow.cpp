/*
 * Turns the bench's rows into one line of text and back. ReadRows cuts fields off the front of its
 * view through Take and TakeNumber until the text is used up or a field does not fit. Both
 * directions must be given the same withTier, since the text does not say whether it holds tiers.
 */
#include "ui/testbench/BenchRow.h"

#include <fmt/format.h>

#include <charconv>
#include <optional>

namespace ui {

namespace {

// Takes what stands before the mark off the text.
std::optional<std::string_view> Take(std::string_view& text, char mark) {
    const auto end = text.find(mark);
    // Without the mark the text stays as it was.
    if (end == text.npos) return std::nullopt;
    const auto field = text.substr(0, end);
    text.remove_prefix(end + 1);
    return field;
}

bool TakeNumber(std::string_view& text, char mark, int32_t& number) {
    const auto field = Take(text, mark);
    if (!field) return false;
    const auto end = field->data() + field->size();
    // The number must fill its field: "12a" stops the parser at the "a" and fails.
    return std::from_chars(field->data(), end, number).ptr == end;
}

}  // namespace

std::string TextOf(const std::vector<BenchRow>& rows, bool withTier) {
    std::string text;
    for (auto& row : rows) {
        text += fmt::format("{}*{}*{}*", row.star, row.kind, row.name);
        if (withTier) text += fmt::format("{}*", row.tier);
        text += fmt::format("{}-", row.level);
    }
    return text;
}

// Names hold "-", so rows are parted by counting their fields.
std::vector<BenchRow> ReadRows(std::string_view text, bool withTier) {
    std::vector<BenchRow> rows;
    while (!text.empty()) {
        BenchRow row;
        // A damaged row ends the reading, for a "-" may belong to a name and so cannot show where
        // the next row starts. The rows before it are kept.
        if (!TakeNumber(text, '*', row.star)) break;
        // Declarators are evaluated from left to right, so kind is taken off before name.
        const auto kind = Take(text, '*'), name = Take(text, '*');
        if (!kind || !name) break;
        if (withTier && !TakeNumber(text, '*', row.tier)) break;
        if (!TakeNumber(text, '-', row.level)) break;
        // Copied into strings, as the views point into the caller's text.
        row.kind = *kind;
        row.name = *name;
        rows.push_back(std::move(row));
    }
    return rows;
}

}  // namespace ui

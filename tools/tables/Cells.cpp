/*
 * Turns the text of a table cell into fields of a protobuf record and back, by reflection, so it
 * needs no code for a single table. FillCell splits a cell and hands its values to Put, which
 * parses them by field type; CellText reads them with Get and joins them again. Five neighbouring
 * fields that make up an award count as one column in both directions, and AwardFrom alone decides
 * what such a group is. Failures travel up as a text with the reason, and an empty text means
 * success.
 */
#include "tools/tables/Cells.h"

#include <array>
#include <charconv>
#include <optional>
#include <sstream>

#include "tools/tables/ObjectKinds.h"

using google::protobuf::Descriptor;
using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

namespace {

using AwardFields = std::array<const FieldDescriptor*, 5>;

// The fields kind, three parameters and count that follow each other and stand for one award list.
std::optional<AwardFields> AwardFrom(const Descriptor& record, int first) {
    // A group can't start among the last four fields; this also keeps the calls of field() below
    // in range.
    if (first + 5 > record.field_count()) return std::nullopt;
    AwardFields fields;
    for (int i = 0; i < 5; ++i) fields[i] = record.field(first + i);
    const auto ends = [&](int i, const std::string& end) {
        const auto& name = fields[i]->name();
        return name.size() >= end.size() &&
               name.compare(name.size() - end.size(), end.size(), end) == 0;
    };
    // Only the endings are compared, so obj_type to obj_num make a group just as award_type to
    // award_num do.
    if (ends(0, "type") && ends(1, "param1") && ends(2, "param2") && ends(3, "param3") &&
        ends(4, "num"))
        return fields;
    return std::nullopt;
}

// Cuts the five characters of "_type": obj_type becomes obj. A bare type has no prefix to keep and
// is called award.
std::string AwardColumn(const AwardFields& fields) {
    const auto& name = fields[0]->name();
    return name == "type" ? "award" : name.substr(0, name.size() - 5);
}

std::optional<AwardFields> AwardColumnOf(const Descriptor& record, const std::string& column) {
    for (int i = 0; i < record.field_count(); ++i) {
        const auto fields = AwardFrom(record, i);
        if (fields && AwardColumn(*fields) == column) return fields;
    }
    return std::nullopt;
}

// Empty parts are dropped, so two blanks in a row don't make a value between them, and an empty
// cell gives no parts.
std::vector<std::string> Split(const std::string& text, char at) {
    std::vector<std::string> parts;
    std::istringstream in(text);
    for (std::string part; std::getline(in, part, at);)
        if (!part.empty()) parts.push_back(part);
    return parts;
}

// Takes a number only if it fills the whole text. "12a" stops before the end and is refused, as
// are an empty text, a leading blank and a value too large for the type.
template <class Number>
std::optional<Number> Parsed(const std::string& text) {
    Number number{};
    const auto end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, number);
    if (text.empty() || result.ec != std::errc() || result.ptr != end) return std::nullopt;
    return number;
}

// A backslash and an n become one line break, and the bool added to i skips the n. A backslash at
// the end of the text has nothing after it to match and stays.
std::string Unescaped(const std::string& text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        const bool lineEnd = text.compare(i, 2, "\\n") == 0;
        plain += lineEnd ? '\n' : text[i];
        i += lineEnd;
    }
    return plain;
}

std::string Escaped(const std::string& text) {
    std::string escaped;
    for (const char c : text) escaped += c == '\n' ? "\\n" : std::string(1, c);
    return escaped;
}

// Lists are added to and single fields overwritten, so filling a list twice in one record makes it
// longer.
std::string Put(Message& record, const FieldDescriptor& field, const std::string& value) {
    const auto& reflection = *record.GetReflection();
    const bool list = field.is_repeated();
    switch (field.cpp_type()) {
        case FieldDescriptor::CPPTYPE_INT32:
            if (const auto n = Parsed<int32_t>(value)) {
                list ? reflection.AddInt32(&record, &field, *n)
                     : reflection.SetInt32(&record, &field, *n);
                return {};
            }
            return "\"" + value + "\" is no 32-bit number";
        case FieldDescriptor::CPPTYPE_INT64:
            if (const auto n = Parsed<int64_t>(value)) {
                reflection.SetInt64(&record, &field, *n);
                return {};
            }
            return "\"" + value + "\" is no 64-bit number";
        case FieldDescriptor::CPPTYPE_FLOAT:
            if (const auto n = Parsed<float>(value)) {
                list ? reflection.AddFloat(&record, &field, *n)
                     : reflection.SetFloat(&record, &field, *n);
                return {};
            }
            return "\"" + value + "\" is no number";
        default:
            list ? reflection.AddString(&record, &field, Unescaped(value))
                 : reflection.SetString(&record, &field, Unescaped(value));
            return {};
    }
}

// Brings an award to five texts, one for each field. money*500 becomes the kind, 0, 0, 0 and 500;
// hero:3030021:1 becomes the kind, 3030021, 1, 0 and a count of 1, since no star follows.
std::string PutAward(Message& record, const AwardFields& fields, const std::string& award) {
    const auto star = award.find('*');
    auto parts = Split(award.substr(0, star), ':');
    const int kind = parts.empty() ? -1 : ObjectKind(parts[0]);
    if (kind < 0 || parts.size() > 4)
        return "\"" + award + "\" is no award, as in money*500 or hero:3030021:1";
    parts[0] = std::to_string(kind);
    // The padding has to come before the count is appended, so that the count lands in the fifth
    // place however many parameters were written.
    parts.resize(4, "0");
    parts.push_back(star == std::string::npos ? "1" : award.substr(star + 1));
    // Fields are written one after another, so after a failure the earlier ones of this award are
    // already in the record.
    for (int i = 0; i < 5; ++i)
        if (const auto reason = Put(record, *fields[i], parts[i]); !reason.empty())
            return reason + " in \"" + award + "\"";
    return {};
}

// to_chars gives the shortest text that reads back as the same float: .1 comes out as 0.1, where
// std::to_string would give 0.100000.
std::string Number(float value) {
    std::array<char, 32> text;
    return std::string(text.data(),
                       std::to_chars(text.data(), text.data() + text.size(), value).ptr);
}

// The index counts only for a list; a single field ignores it.
std::string Get(const Message& record, const FieldDescriptor& field, int i) {
    const auto& reflection = *record.GetReflection();
    const bool list = field.is_repeated();
    switch (field.cpp_type()) {
        case FieldDescriptor::CPPTYPE_INT32:
            return std::to_string(list ? reflection.GetRepeatedInt32(record, &field, i)
                                       : reflection.GetInt32(record, &field));
        case FieldDescriptor::CPPTYPE_INT64:
            return std::to_string(reflection.GetInt64(record, &field));
        case FieldDescriptor::CPPTYPE_FLOAT:
            return Number(list ? reflection.GetRepeatedFloat(record, &field, i)
                               : reflection.GetFloat(record, &field));
        default:
            return Escaped(list ? reflection.GetRepeatedString(record, &field, i)
                                : reflection.GetString(record, &field));
    }
}

// A single field counts as a list of one, which lets CellText run the same loop over both.
int Length(const Message& record, const FieldDescriptor& field) {
    return field.is_repeated() ? record.GetReflection()->FieldSize(record, &field) : 1;
}

}  // namespace

std::string FillCell(Message& record, const std::string& column, const std::string& cell) {
    // Asked before the lookup by name, because a column such as award is not itself a field of the
    // record.
    if (const auto award = AwardColumnOf(*record.GetDescriptor(), column)) {
        const auto entries = Split(cell, ' ');
        // In single fields a second award would overwrite the first without a word.
        if (entries.size() > 1 && !(*award)[0]->is_repeated()) return "holds one award only";
        for (const auto& entry : entries)
            if (const auto reason = PutAward(record, *award, entry); !reason.empty()) return reason;
        return {};
    }
    const auto field = record.GetDescriptor()->FindFieldByName(column);
    if (!field) return "no such column";
    // An empty cell leaves a single field at its default, where Put would refuse it as a number. A
    // single text goes in whole, with its blanks; only lists are split.
    if (!field->is_repeated()) return cell.empty() ? std::string() : Put(record, *field, cell);
    for (const auto& value : Split(cell, ' '))
        if (const auto reason = Put(record, *field, value); !reason.empty()) return reason;
    return {};
}

std::string CellText(const Message& record, const std::string& column) {
    std::string cell;
    if (const auto award = AwardColumnOf(*record.GetDescriptor(), column)) {
        // The kind's list sets the number of awards, so the other four lists have to be as long.
        for (int i = 0; i < Length(record, *(*award)[0]); ++i) {
            std::array<std::string, 5> parts;
            for (int k = 0; k < 5; ++k) parts[k] = Get(record, *(*award)[k], i);
            cell += (i ? " " : "") + ObjectWord(std::stoi(parts[0]));
            // Zeros at the end are left out, since FillCell pads them again, but a zero before a
            // later parameter has to stay: 0, 5, 0 is written as :0:5. The count is written even
            // when it is 1.
            const int last = parts[3] != "0" ? 3 : parts[2] != "0" ? 2 : parts[1] != "0" ? 1 : 0;
            for (int k = 1; k <= last; ++k) cell += ":" + parts[k];
            cell += "*" + parts[4];
        }
        return cell;
    }
    // The column has to be one of this record type, such as ColumnsOf gives.
    const auto field = record.GetDescriptor()->FindFieldByName(column);
    for (int i = 0; i < Length(record, *field); ++i)
        cell += (i ? " " : "") + Get(record, *field, i);
    return cell;
}

std::vector<std::string> ColumnsOf(const Descriptor& record) {
    std::vector<std::string> columns;
    for (int i = 0; i < record.field_count(); ++i) {
        const auto award = AwardFrom(record, i);
        columns.push_back(award ? AwardColumn(*award) : record.field(i)->name());
        // Skips the other four fields of the group; the loop itself takes the fifth step.
        i += award ? 4 : 0;
    }
    return columns;
}

std::vector<std::string> AwardFieldsOf(const Descriptor& record, const std::string& column) {
    std::vector<std::string> names;
    if (const auto award = AwardColumnOf(record, column))
        for (const auto field : *award) names.push_back(field->name());
    return names;
}

// Reads 32-bit fields only, and the name has to exist. A single field comes back as a list of one,
// so callers can treat both alike.
std::vector<int> Numbers(const Message& record, const std::string& name) {
    const auto& reflection = *record.GetReflection();
    const auto field = record.GetDescriptor()->FindFieldByName(name);
    if (!field->is_repeated()) return {reflection.GetInt32(record, field)};
    std::vector<int> numbers;
    for (int i = 0; i < reflection.FieldSize(record, field); ++i)
        numbers.push_back(reflection.GetRepeatedInt32(record, field, i));
    return numbers;
}

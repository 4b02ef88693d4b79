/*
 * Turns a UTF-8 string into code points that each carry the index of a format, with the markup
 * taken out. Read offers what stands between < and > to a Reader; when Take refuses it, the < is
 * read on as an ordinary letter. The Reader appends a new format for each opening tag and keeps on
 * a stack which index was current before. NextCodePoint decodes and shortens the view it is given.
 */
#include "engine/ui/Letters.h"

#include <charconv>
#include <string>

#include "engine/core/Values.h"
#include "engine/draw/DrawList.h"

namespace engine {
namespace {

const std::vector<std::pair<std::string_view, Color>> KColorNames = {
    {"white", {1, 1, 1, 1}},      {"black", {0, 0, 0, 1}},         {"red", {1, 0, 0, 1}},
    {"green", {0, 0.5f, 0, 1}},   {"blue", {0, 0, 1, 1}},          {"yellow", {1, 1, 0, 1}},
    {"orange", {1, 0.65f, 0, 1}}, {"grey", {0.5f, 0.5f, 0.5f, 1}}, {"purple", {0.5f, 0, 0.5f, 1}},
};

bool ReadColor(std::string_view text, uint32_t& color) {
    if (text.size() > 1 && text.front() == '"') text = text.substr(1, text.size() - 2);
    for (auto& [name, value] : KColorNames)
        if (name == text) {
            color = PackColor(value);
            return true;
        }
    try {
        color = PackColor(ParseValue<Color>(text));
        return true;
    } catch (const Error&) {
        return false;
    }
}

bool ReadNumber(std::string_view text, float& number) {
    // A number at the front is enough, as from_chars stops at what doesn't fit: within a quad, "40
    // width=1.5 /" reads as 40.
    return std::from_chars(text.data(), text.data() + text.size(), number).ec == std::errc();
}

bool ReadField(std::string_view tag, std::string_view field, float& number) {
    size_t at = tag.find(field);
    return at != tag.npos && ReadNumber(tag.substr(at + field.size()), number);
}

// Follows the tags; formats that are open lie on a stack.
class Reader {
 public:
    // Format 0 has to exist before the first letter, since `_current` starts there.
    explicit Reader(Letters& letters) : _letters(letters) { letters.formats.emplace_back(); }

    // Answers whether the text between < and > is markup.
    bool Take(std::string_view tag) {
        if (tag == "/color" || tag == "/b" || tag == "/size") return Close(tag.substr(1));
        // A copy of the current format, so that an inner tag keeps what the outer ones have set:
        // bold within size=40 stays at 40.
        Letters::Format format = _letters.formats[_current];
        if (tag == "b") {
            format.isBold = true;
        } else if (tag.starts_with("color=")) {
            if (!ReadColor(tag.substr(6), format.color)) return false;
            format.hasColor = true;
        } else if (tag.starts_with("size=")) {
            if (!ReadNumber(tag.substr(5), format.size) || format.size <= 0) return false;
        } else if (tag.starts_with("quad ") && tag.ends_with('/')) {
            format.gap = 1;
            // A quad without a size isn't markup, while a missing width leaves the gap at 1.
            if (!ReadField(tag, " size=", format.size)) return false;
            ReadField(tag, " width=", format.gap);
            _letters.formats.push_back(format);
            Add(Letters::KGap, static_cast<uint32_t>(_letters.formats.size() - 1));
            return true;
        } else {
            return false;
        }
        // Only the part before "=" is kept, so that color=red is closed by /color; without a "="
        // it is the whole tag.
        _open.push_back({std::string(tag.substr(0, tag.find('='))), _current});
        _current = static_cast<uint32_t>(_letters.formats.size());
        _letters.formats.push_back(format);
        return true;
    }

    void Add(char32_t code) { Add(code, _current); }

 private:
    struct Open {
        std::string name;
        uint32_t before;
    };
    bool Close(std::string_view name) {
        // Only the innermost open tag can be closed. An end out of order is refused and shows as
        // plain text.
        if (_open.empty() || _open.back().name != name) return false;
        _current = _open.back().before;
        _open.pop_back();
        return true;
    }
    void Add(char32_t code, uint32_t format) {
        _letters.all.push_back({code, _letters.places, format});
    }

    Letters& _letters;
    std::vector<Open> _open;
    uint32_t _current = 0;
};

}  // namespace

char32_t NextCodePoint(std::string_view& text) {
    auto at = [&](size_t index) { return static_cast<unsigned char>(text[index]); };
    // The text must not be empty, as its first byte is read unasked.
    unsigned char first = at(0);
    // The leading bits tell the length: 0xE4 shifted by 4 is 14, hence three bytes. Length 0
    // stands for a broken sequence, here and in the loop below.
    size_t length = first < 0x80       ? 1
                    : first >> 5 == 6  ? 2
                    : first >> 4 == 14 ? 3
                    : first >> 3 == 30 ? 4
                                       : 0;
    if (length == 1) {
        text.remove_prefix(1);
        return first;
    }
    char32_t code = length ? first & (0x7F >> length) : 0;
    for (size_t i = 1; i < length; ++i) {
        if (i >= text.size() || at(i) >> 6 != 2) length = 0;
        if (length) code = code << 6 | (at(i) & 0x3F);
    }
    // A broken sequence costs a single byte, so reading moves on and tries again at the next one.
    text.remove_prefix(length ? length : 1);
    return length ? code : 0xFFFD;
}

std::string ToUtf8(char32_t code) {
    auto byte = [](char32_t value) { return static_cast<char>(value); };
    if (code < 0x80) return {byte(code)};
    if (code < 0x800) return {byte(0xC0 | code >> 6), byte(0x80 | (code & 0x3F))};
    if (code < 0x10000)
        return {byte(0xE0 | code >> 12), byte(0x80 | (code >> 6 & 0x3F)),
                byte(0x80 | (code & 0x3F))};
    return {byte(0xF0 | code >> 18), byte(0x80 | (code >> 12 & 0x3F)),
            byte(0x80 | (code >> 6 & 0x3F)), byte(0x80 | (code & 0x3F))};
}

Letters Letters::Read(std::string_view text, bool withMarkup) {
    Letters letters;
    Reader reader(letters);
    letters.all.reserve(text.size());
    while (!text.empty()) {
        if (withMarkup && text[0] == '<') {
            size_t end = text.find('>');
            if (end != text.npos && reader.Take(text.substr(1, end - 1))) {
                // Places count code points, so the tag is walked once more, brackets included:
                // color=red in its brackets adds 11.
                for (std::string_view tag = text.substr(0, end + 1); !tag.empty();
                     NextCodePoint(tag))
                    ++letters.places;
                text.remove_prefix(end + 1);
                continue;
            }
        }
        char32_t code = NextCodePoint(text);
        // A carriage return gives no letter but still takes a place, so that `place` fits the text
        // as it was handed in.
        if (code != '\r') reader.Add(code == KPlainLess ? U'<' : code);
        ++letters.places;
    }
    return letters;
}

}  // namespace engine

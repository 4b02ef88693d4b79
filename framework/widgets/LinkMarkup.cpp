/*
 * Turns a text with link and picture tags into the text to show, plus lists of where its links and
 * pictures stand. A Reader walks the text once, from one "<" to the next, and offers each to the
 * Take methods; what none of them takes is copied as it is. Write is the one way into the shown
 * text, because it also counts the places that the lists refer to.
 */
#include "framework/widgets/LinkMarkup.h"

#include <algorithm>
#include <charconv>
#include <optional>

#include "engine/ui/Letters.h"

namespace framework {
namespace {

constexpr std::string_view KLink = "<a href=", KLinkEnd = "</a>", KPicture = "<quad ",
                           KPictureEnd = " />";
// Longer ones are no tags. This also keeps the reading quick, whatever a text holds.
constexpr size_t KLongestTag = 1000;
constexpr float KLargestPicture = 128, KWidestPicture = 4;

std::optional<float> ReadNumber(std::string_view text) {
    if (text.ends_with('%')) text.remove_suffix(1);
    float number = 0;
    auto [end, error] =
        std::from_chars(text.data(), text.data() + text.size(), number, std::chars_format::fixed);
    // The order matters: an empty text has already failed in from_chars, so text[0] is read only
    // when there is a character. Trailing letters make it no number.
    bool isNumber = error == std::errc() && end == text.data() + text.size() && text[0] != '-';
    return isNumber ? std::optional(number) : std::nullopt;
}

// The name is later joined to an atlas name to find the sprite, so it may hold no slashes or dots
// that lead elsewhere, nor anything that ends a tag.
bool IsPlainName(std::string_view name) {
    return !name.empty() && name.find_first_of("/\\<> \n") == name.npos &&
           name.find("..") == name.npos;
}

class Reader {
 public:
    Reader(std::string_view text, std::string_view linkColor) : _text(text), _color(linkColor) {
        // Found once here, so that TakeLink needn't search the whole rest for each opening tag.
        // Without any end it is 0, and no link is taken.
        size_t last = text.rfind(KLinkEnd);
        _lastLinkEnd = last == text.npos ? 0 : last;
    }

    LinkMarkup Read() {
        while (_at < _text.size()) {
            size_t next = std::min(_text.find('<', _at), _text.size());
            Write(_text.substr(_at, next - _at));
            _at = next;
            if (_at == _text.size() || TakeLink() || TakeLinkEnd() || TakePicture()) continue;
            Write("<");
            ++_at;
        }
        return std::move(_result);
    }

 private:
    std::string_view Rest() const { return _text.substr(_at); }

    void Write(std::string_view text) {
        _result.shown += text;
        // Counts code points, not bytes, and the written tags count too. With the colour
        // "#A65A13", "ab<a href=x>cd</a>" gives a link from 17 to 19: two letters and 15 for the
        // colour tag come before it.
        for (; !text.empty(); engine::NextCodePoint(text)) ++_places;
    }

    bool TakeLink() {
        if (_isInLink || !Rest().starts_with(KLink)) return false;
        auto rest = Rest().substr(KLink.size(), KLongestTag);
        size_t end = rest.find_first_of("> \t\r\n\f\v");
        if (end == rest.npos || end == 0 || rest[end] != '>') return false;
        // An opening tag with no "</a>" behind it stays text; otherwise its colour would never be
        // closed.
        if (_at + KLink.size() + end >= _lastLinkEnd) return false;
        Write("<color=" + std::string(_color) + ">");
        _result.links.push_back({_places, _places, std::string(rest.substr(0, end))});
        _isInLink = true;
        _at += KLink.size() + end + 1;
        return true;
    }

    bool TakeLinkEnd() {
        if (!_isInLink || !Rest().starts_with(KLinkEnd)) return false;
        _result.links.back().end = _places;
        Write("</color>");
        _isInLink = false;
        _at += KLinkEnd.size();
        return true;
    }

    bool TakePicture() {
        if (!Rest().starts_with(KPicture)) return false;
        auto tag = Rest().substr(KPicture.size(), KLongestTag);
        const size_t end = tag.find(KPictureEnd);
        if (end == tag.npos || !WritePicture(tag.substr(0, end))) {
            ++_at;  // without its "<" the text itself doesn't read it as a picture either
            return true;
        }
        _at += KPicture.size() + end + KPictureEnd.size();
        return true;
    }

    bool WritePicture(std::string_view tag) {
        constexpr std::string_view KName = "name=", KSize = " size=", KWidth = " width=";
        // The parts must come in this order: "name=coin size=36 width=1" gives the name "coin",
        // the size 36 and the width 1.
        size_t sizeAt = tag.find(KSize), widthAt = tag.find(KWidth);
        if (!tag.starts_with(KName) || sizeAt == tag.npos || widthAt == tag.npos ||
            widthAt < sizeAt)
            return false;
        auto name = tag.substr(KName.size(), sizeAt - KName.size());
        auto size = ReadNumber(tag.substr(sizeAt + KSize.size(), widthAt - sizeAt - KSize.size()));
        auto width = ReadNumber(tag.substr(widthAt + KWidth.size()));
        if (!IsPlainName(name) || !size || !width) return false;
        size = std::min(*size, KLargestPicture);
        _result.pictures.push_back({_places, std::string(name), *size});
        // The tag is written anew from the checked and limited numbers instead of being copied.
        Write("<quad size=" + std::to_string(*size) +
              " width=" + std::to_string(std::min(*width, KWidestPicture)) + " />");
        return true;
    }

    std::string_view _text, _color;
    size_t _at = 0, _places = 0, _lastLinkEnd;
    bool _isInLink = false;
    LinkMarkup _result;
};

}  // namespace

LinkMarkup LinkMarkup::Read(std::string_view text, std::string_view linkColor) {
    return Reader(text, linkColor).Read();
}

}  // namespace framework

#include "config/Decimal.h"

#include <charconv>
#include <cmath>

namespace config {
namespace {

// Halves go away from zero. The first digit has to be a 0, which a carry may change.
void RoundTo(size_t length, std::string& digits) {
    bool roundsUp = length < digits.size() && digits[length] >= '5';
    digits.resize(length, '0');
    for (size_t i = length; roundsUp && i-- > 0;) {
        roundsUp = digits[i] == '9';
        digits[i] = roundsUp ? '0' : static_cast<char>(digits[i] + 1);
    }
}

}  // namespace

Decimal::Decimal(double value, int significantDigits) : _isNumber(std::isfinite(value)) {
    if (!_isNumber) return;
    _isNegative = value < 0;
    constexpr int KExact = 40;  // more than enough to tell a half from what is just below
    char text[KExact + 10];     // d.dddde+xxx
    auto end = std::to_chars(text, text + sizeof text, std::abs(value),
                             std::chars_format::scientific, KExact)
                   .ptr;
    std::string_view written(text, static_cast<size_t>(end - text));
    size_t exponent = written.find('e');
    _whole = 1 + std::stoi(std::string(written.substr(exponent + 1)));
    _digits = "0" + std::string(1, written[0]) + std::string(written.substr(2, exponent - 2));
    RoundTo(static_cast<size_t>(significantDigits) + 1, _digits);
    if (_digits[0] == '0') {
        _digits.erase(0, 1);
    } else {
        ++_whole;
    }
}

std::string Decimal::Fixed(int decimals) const {
    if (!_isNumber) return "0";
    // Zeros on the left give every place a digit and the rounding a place to carry into.
    std::string digits =
        std::string(static_cast<size_t>(std::max(1 - _whole, 0) + 1), '0') + _digits;
    size_t point = static_cast<size_t>(std::max(_whole, 1)) + 1;
    RoundTo(point + static_cast<size_t>(decimals), digits);
    if (digits[0] == '0') {
        digits.erase(0, 1);
        --point;
    }
    if (decimals > 0) digits.insert(point, 1, '.');
    bool isZero = digits.find_first_not_of("0.") == digits.npos;
    return (_isNegative && !isZero ? "-" : "") + digits;
}

std::string Decimal::Shortest(int decimals) const {
    int known = std::max(static_cast<int>(_digits.size()) - _whole, 0);
    std::string text = Fixed(std::min(decimals, known));
    if (text.find('.') == text.npos) return text;
    text.erase(text.find_last_not_of('0') + 1);
    if (text.back() == '.') text.pop_back();
    return text;
}

}  // namespace config

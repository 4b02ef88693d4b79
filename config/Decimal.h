#pragma once

#include <string>

namespace config {

// A number as the digits that texts show: rounded to so many significant digits first.
class Decimal {
 public:
    Decimal(double value, int significantDigits);

    // Exactly so many decimals, halves away from zero.
    std::string Fixed(int decimals) const;
    // At most so many, without zeros at the end.
    std::string Shortest(int decimals = 99) const;
    bool IsNumber() const { return _isNumber; }

 private:
    bool _isNumber = false, _isNegative = false;
    std::string _digits;  // without the point
    int _whole = 0;       // how many of them stand before it; may be below 0
};

}  // namespace config

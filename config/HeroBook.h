#pragma once

#include <cstdint>

namespace config {

// The hero book has a page for each kind of hero: all his stars share it. Static ids are GSSNNNN:
// group, two digits of star, number. The page's id has no star.
constexpr int32_t BookIdOf(int32_t staticID) {
    return staticID % 10000 + staticID / 1000000 * 1000000;
}
constexpr int32_t StarOf(int32_t staticID) {
    return staticID / 10000 % 100;
}
constexpr int32_t BookGroupOf(int32_t bookID) {
    return bookID / 1000000;
}

// Who was born with five stars.
constexpr bool IsLegend(int32_t staticID) {
    return BookGroupOf(staticID) >= 5;
}

// Whose head the page offers as a portrait: the hero at his height.
constexpr int32_t HeadOf(int32_t bookID) {
    const int32_t group = BookGroupOf(bookID);
    const int32_t star = group < 3 ? group : group == 3 ? 5 : 13;
    return bookID + star * 10000;
}
// The player's own unit has one for each star from this one on.
constexpr int32_t KFirstRoleHead = 100;

// How far a page can ever be raised.
constexpr int32_t TopBookLevelOf(int32_t bookID) {
    switch (BookGroupOf(bookID)) {
        case 2:
            return 2;
        case 3:
            return 8;
        case 5:
            return 13;
        default:
            return 1;
    }
}

}  // namespace config

/*
 * Holds config::Format to exact results for whole numbers, floats and calendar times. The first
 * test goes through the patterns that can be filled, the second through templates that come back
 * unchanged because they are malformed or ask for an argument that is not there.
 */
#include "config/Format.h"

#include <gtest/gtest.h>

#include <limits>

using config::CalendarTime;
using config::Format;

TEST(Format, FillsEachPattern) {
    CalendarTime time{2024, 3, 7, 9, 5, 1};
    // A float counts with about seven digits before it is rounded: 1.005f is stored a little below
    // 1.005 and still gives 1.01. A double keeps more, so 1234567.25 still rounds up to .3. A
    // value that rounds to zero loses its minus, #.## prints nothing for 0, and NaN becomes 0.
    for (auto& [text, wanted] : std::vector<std::pair<std::string, std::string>>{
             {Format("{0}, {1} and {0}", "a", 7), "a, 7 and a"},
             {Format("{0:D}", -5), "-5"},
             {Format("{0:D1}{0:D2}{0:D3}", 5), "505005"},
             {Format("{0:D2}", -5), "-05"},
             {Format("{0:D}", std::numeric_limits<int64_t>::min()), "-9223372036854775808"},
             {Format("{0:X2}{1:X2}", 10, 255), "0AFF"},
             {Format("{0:F}", 2.5f), "2.50"},
             {Format("{0:F1}", 12.345f), "12.3"},
             {Format("{0:F1}", 10.25f), "10.3"},  // halves away from zero
             {Format("{0:F1}", 99.99999f), "100.0"},
             {Format("{0:F1}", 0.05f), "0.1"},
             {Format("{0:F1}", -0.04f), "0.0"},
             {Format("{0:F1}", -0.25f), "-0.3"},
             {Format("{0:F2}", 1.005f), "1.01"},  // at 7 digits it is a half
             {Format("{0:F1} {0}", 100000.25f), "100000.3 100000.3"},
             {Format("{0} {1}", 9999999.5f, 99999999.f), "10000000 100000000"},
             {Format("{0:F2}", 7), "7.00"},
             {Format("{0:F1}", 1e-9f), "0.0"},
             {Format("{0:N1}", 1234567.25), "1,234,567.3"},
             {Format("{0:N1}", -999.0), "-999.0"},
             {Format("{0:#.##}|{1:#.##}|{2:#.##}|{3:#.##}", 0.5f, 12.345f, 0, 10), ".5|12.35||10"},
             {Format("{0}|{1}|{2}|{3}", 2.5f, 5.f, 0.1f * 3, 1e10f), "2.5|5|0.3|10000000000"},
             {Format("{0}", 0.1 + 0.2), "0.3"},
             {Format("{0:F1}", std::numeric_limits<float>::quiet_NaN()), "0"},
             {Format("{0:MM/dd HH:mm} {0:yyyy-MM-dd}", time), "03/07 09:05 2024-03-07"},
         })
        EXPECT_EQ(text, wanted);
}

// Templates come from translators, so a slip shows itself and harms nothing.
TEST(Format, LeavesWhatItCannotFill) {
    for (auto text :
         {"{1}", "{", "}", "{0", "{x}", "{0:Q}", "{-1}", "{99999999999999999999}", "{:D}"})
        EXPECT_EQ(Format(text, 5), text);
    // Doubled braces stand for single ones and are not filled; a percent sign has no meaning of
    // its own.
    EXPECT_EQ(Format("{{0}} {0}%", 5), "{0} 5%");
}

/*
 * Draws a white column on a small page, has Shrink reduce the page, and compares the bytes of the
 * result with the share of white under each new pixel.
 */
#include "tools/puppets/Atlas.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

// Eight pixels become three: each of these covers two and two thirds.
TEST(AtlasTest, ASmallerPageMixesWhatEachPixelCovers) {
    auto page = NewSurface(CAIRO_FORMAT_ARGB32, 8, 8);
    auto cairo = cairo_create(page.get());
    cairo_set_source_rgb(cairo, 1, 1, 1);
    cairo_rectangle(cairo, 2, 0, 1, 8);
    cairo_fill(cairo);
    cairo_destroy(cairo);

    const auto small = Shrink(page.get(), 8, 3);
    ASSERT_EQ(cairo_image_surface_get_height(small.get()), 3);
    for (int y = 0; y < 3; ++y) {
        // Rows are found by the stride, as cairo may pad them.
        const uint8_t* row = cairo_image_surface_get_data(small.get()) +
                             y * cairo_image_surface_get_stride(small.get());
        // White reaches from 2 to 3. The first pixel covers 0 to 2.67 and has 0.67 of white in it,
        // a quarter: 255 / 4 is about 64. The second has the other 0.33, an eighth, which is about
        // 32. Alpha equals the colours because cairo multiplies them by it.
        EXPECT_THAT(std::vector<int>(row, row + 12),
                    testing::ElementsAre(64, 64, 64, 64, 32, 32, 32, 32, 0, 0, 0, 0));
    }
}

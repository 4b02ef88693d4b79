/*
 * Checks the cipher against a known example, then lengths 0 to 39 for the size of the file, the
 * way back and the refusal of a wrong key or a cut file.
 */
#include "config/tables/Xxtea.h"

#include <gtest/gtest.h>

namespace {

std::string FromHex(const std::string& hex) {
    std::string bytes;
    for (size_t i = 0; i < hex.size(); i += 2)
        bytes += char(std::stoi(hex.substr(i, 2), nullptr, 16));
    return bytes;
}

// The example that the cipher's authors publish.
TEST(Xxtea, MatchesThePublishedExample) {
    const std::string plain = "Hello World! 你好，中国！";
    const auto file =
        FromHex("427701d42d2b1d0a19d5e4623cce1db19b518bda4dae9eecaaf5fbe9c157bebac81d72fa");
    EXPECT_EQ(XxteaEncipher(plain, "1234567890"), file);
    EXPECT_EQ(XxteaDecipher(file, "1234567890"), plain);
}

TEST(Xxtea, KeepsEveryLengthAndRefusesWhatIsCutOrForeign) {
    for (size_t length = 0; length < 40; ++length) {
        const std::string plain(length, 'x');
        const auto file = XxteaEncipher(plain, "key");
        // The text is filled up to whole words of 4 bytes and gets one word more: length 5 gives 4
        // * (2 + 1) = 12.
        EXPECT_EQ(file.size(), length ? 4 * ((length + 3) / 4 + 1) : 0);
        EXPECT_EQ(XxteaDecipher(file, "key"), plain);
        // The file of an empty text is empty as well, so there is nothing to cut.
        if (length == 0) continue;
        EXPECT_FALSE(XxteaDecipher(file, "another key"));
        EXPECT_FALSE(XxteaDecipher(file.substr(0, file.size() - 4), "key"));
        EXPECT_FALSE(XxteaDecipher(file.substr(0, file.size() - 1), "key"));
    }
}

}  // namespace

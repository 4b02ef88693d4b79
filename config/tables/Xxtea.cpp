/*
 * Enciphers and deciphers byte strings as 32-bit words. The text is packed into words, its length
 * is appended, and the whole is mixed in rounds; deciphering runs the rounds backwards and uses
 * the length to cut off the padding and to detect bad data. Encipher and Decipher need at least
 * one word, which the early returns for empty data ensure.
 */
#include "config/tables/Xxtea.h"

#include <array>
#include <cstdint>
#include <vector>

namespace {

constexpr uint32_t KDelta = 0x9E3779B9;

using Key = std::array<uint32_t, 4>;

std::vector<uint32_t> WordsOf(std::string_view bytes) {
    // Rounds up: 5 bytes make 2 words, the second filled with zeros.
    std::vector<uint32_t> words((bytes.size() + 3) / 4);
    // The cast to uint8_t keeps a negative char from spreading its sign over the higher bytes.
    for (size_t i = 0; i < bytes.size(); ++i)
        words[i / 4] |= uint32_t(uint8_t(bytes[i])) << (8 * (i % 4));
    return words;
}

std::string BytesOf(const std::vector<uint32_t>& words, size_t length) {
    std::string bytes(length, '\0');
    for (size_t i = 0; i < length; ++i) bytes[i] = char(words[i / 4] >> (8 * (i % 4)));
    return bytes;
}

Key KeyOf(std::string_view text) {
    std::string bytes(text.substr(0, 16));
    bytes.resize(16);
    const auto words = WordsOf(bytes);
    return {words[0], words[1], words[2], words[3]};
}

uint32_t Mix(uint32_t y, uint32_t z, uint32_t sum, size_t p, uint32_t e, const Key& key) {
    return (((z >> 5) ^ (y << 2)) + ((y >> 3) ^ (z << 4))) ^ ((sum ^ y) + (key[(p & 3) ^ e] ^ z));
}

void Encipher(std::vector<uint32_t>& v, const Key& key) {
    const size_t last = v.size() - 1;
    uint32_t sum = 0, z = v[last];
    // Short data gets more rounds: 2 words take 32, and 53 or more take 6.
    for (size_t rounds = 6 + 52 / v.size(); rounds > 0; --rounds) {
        sum += KDelta;
        const uint32_t e = (sum >> 2) & 3;
        // Each word is mixed with its neighbours in a ring, so the last one uses the first as
        // already changed in this round.
        for (size_t p = 0; p <= last; ++p)
            z = v[p] += Mix(v[p < last ? p + 1 : 0], z, sum, p, e, key);
    }
}

void Decipher(std::vector<uint32_t>& v, const Key& key) {
    const size_t last = v.size() - 1;
    // Starts from the sum on which Encipher ended; each round takes one KDelta off until 0 is
    // reached.
    uint32_t sum = uint32_t(6 + 52 / v.size()) * KDelta, y = v[0];
    for (; sum != 0; sum -= KDelta) {
        const uint32_t e = (sum >> 2) & 3;
        for (size_t p = last + 1; p-- > 0;)
            y = v[p] -= Mix(y, v[p > 0 ? p - 1 : last], sum, p, e, key);
    }
}

}  // namespace

std::string XxteaEncipher(std::string_view plain, std::string_view key) {
    if (plain.empty()) return {};
    auto words = WordsOf(plain);
    words.push_back(uint32_t(plain.size()));
    Encipher(words, KeyOf(key));
    return BytesOf(words, words.size() * 4);
}

std::optional<std::string> XxteaDecipher(std::string_view enciphered, std::string_view key) {
    if (enciphered.empty()) return std::string();
    if (enciphered.size() < 8 || enciphered.size() % 4 != 0) return std::nullopt;
    auto words = WordsOf(enciphered);
    Decipher(words, KeyOf(key));
    const size_t length = words.back();
    // Padding adds 0 to 3 bytes and the length word 4, so 16 enciphered bytes can only hold a
    // length of 9 to 12.
    if (length + 7 < enciphered.size() || length + 4 > enciphered.size()) return std::nullopt;
    return BytesOf(words, length);
}

/*
 * Packs and unpacks baked pictures, and makes the smaller copies that follow a picture's rows in
 * the same buffer. Pack writes the head line and then one zstd frame for each band of rows; Unpack
 * checks that line through Head and stops after the bands it needs. AddHalves and KeepHalves find
 * their way through the buffer by Size alone, so the measures must fit the rows when they are
 * called.
 */
#include "engine/draw/Pixels.h"

#include <zstd.h>

#include <algorithm>
#include <cstddef>
#include <cstdio>

namespace engine {
namespace {

// The most would take ten times as long to pack, and save a seventh.
constexpr int KEffort = 9;
constexpr int KBand = 128;  // rows that are packed together: who wants the top reads no more

bool IsSide(int side) {
    return side > 0 && side <= KLargestTexture;
}

// A picture of 4 by 2 with 4 channels takes 32 bytes, its halves 8 and 4: 44 together. Only the
// copy has its measures changed.
size_t SizeWithHalves(Pixels pixels) {
    size_t size = pixels.Size();
    while (pixels.Halve()) size += pixels.Size();
    return size;
}

// Each pixel is the mean of four. Where a side has one pixel only, that counts twice.
template <size_t Channels>
void Shrink(const Pixels& from, const uint8_t* rows, const Pixels& half, uint8_t* __restrict to) {
    const size_t row = static_cast<size_t>(from.width) * Channels;
    // An offset of 0 reads the same pixel again where there is no neighbour. Of a longer odd side
    // the last row or column is left out: 5 pixels become 2.
    const size_t right = from.width > 1 ? Channels : 0, below = from.height > 1 ? row : 0;
    const auto width = static_cast<size_t>(half.width), height = static_cast<size_t>(half.height);
    for (size_t y = 0; y < height; ++y, rows += 2 * row, to += width * Channels) {
        for (size_t x = 0; x < width; ++x) {
            for (size_t c = 0; c < Channels; ++c) {
                const uint8_t* at = rows + x * 2 * Channels + c;
                to[x * Channels + c] = static_cast<uint8_t>(
                    (at[0] + at[right] + at[below] + at[right + below] + 2) / 4);
            }
        }
    }
}

}  // namespace

size_t Pixels::Size() const {
    return static_cast<size_t>(width) * static_cast<size_t>(height) * static_cast<size_t>(channels);
}

bool Pixels::Halve() {
    if (width == 1 && height == 1) return false;
    width = std::max(width / 2, 1);
    height = std::max(height / 2, 1);
    return true;
}

void Pixels::AddHalves() {
    Pixels from{width, height, channels}, half = from;
    // Must come before any pointer into the rows, as growing may move them.
    rows.resize(SizeWithHalves(from));
    uint8_t* at = rows.data();
    for (; half.Halve(); from = half) {
        uint8_t* next = at + from.Size();
        channels == 1 ? Shrink<1>(from, at, half, next) : Shrink<4>(from, at, half, next);
        at = next;
    }
}

void Pixels::KeepHalves() {
    // Size still tells the full picture here; after Halve it would cut off too little.
    rows.erase(rows.begin(), rows.begin() + static_cast<std::ptrdiff_t>(Size()));
    Halve();
}

void Pixels::KeepTop(int most) {
    height = std::min(height, most);
    rows.resize(Size());
}

std::string Pixels::Pack() const {
    std::string file = "pixels " + std::to_string(width) + " " + std::to_string(height) + " " +
                       std::to_string(channels) + "\n";
    const size_t band = Pixels{width, KBand, channels}.Size();
    for (size_t from = 0; from < Size(); from += band) {
        const size_t size = std::min(band, Size() - from), end = file.size();
        file.resize(end + ZSTD_compressBound(size));
        file.resize(end + ZSTD_compress(&file[end], file.size() - end, &rows[from], size, KEffort));
    }
    return file;
}

std::optional<Pixels> Pixels::Head(std::string_view file) {
    const std::string line(file.substr(0, file.substr(0, 40).find('\n')));
    Pixels pixels;
    if (std::sscanf(line.c_str(), "pixels %d %d %d", &pixels.width, &pixels.height,
                    &pixels.channels) != 3)
        return std::nullopt;
    bool isKnown = pixels.channels == 1 || pixels.channels == 4;
    if (!isKnown || !IsSide(pixels.width) || !IsSide(pixels.height)) return std::nullopt;
    return pixels;
}

std::optional<Pixels> Pixels::Unpack(std::string_view file, int top, std::vector<uint8_t> old) {
    auto pixels = Head(file);
    if (!pixels) return std::nullopt;
    // Bands unpack whole, so the height goes up to the next multiple of 128: a top of 200 gives
    // 256 rows, unless the picture has fewer.
    pixels->height = std::min(pixels->height, (top + KBand - 1) / KBand * KBand);
    // Leaves room for AddHalves, which can then grow the rows without moving them.
    const size_t room = SizeWithHalves(*pixels);
    if (old.capacity() < room) old.clear();  // growing would copy them
    pixels->rows = std::move(old);
    pixels->rows.reserve(room);
    pixels->rows.resize(pixels->Size());

    auto packed = file.substr(file.find('\n') + 1);
    // A file that ends too early, or a frame with more than the rows still wanted, makes zstd
    // answer an error, and there is no picture.
    for (size_t read = 0; read < pixels->Size();) {
        const size_t size = ZSTD_findFrameCompressedSize(packed.data(), packed.size());
        if (ZSTD_isError(size)) return std::nullopt;
        const size_t band =
            ZSTD_decompress(&pixels->rows[read], pixels->Size() - read, packed.data(), size);
        if (ZSTD_isError(band) || band == 0) return std::nullopt;
        read += band;
        packed.remove_prefix(size);
    }
    return pixels;
}

void MultiplyByAlpha(std::vector<uint8_t>& rgba) {
    // Adding 127 rounds to the nearest: 200 at alpha 128 is 25727 / 255, so 100, and at alpha 255
    // it stays 200.
    for (size_t i = 0; i + 3 < rgba.size(); i += 4) {
        const unsigned alpha = rgba[i + 3];
        for (size_t c = i; c < i + 3; ++c)
            rgba[c] = static_cast<uint8_t>((rgba[c] * alpha + 127) / 255);
    }
}

}  // namespace engine

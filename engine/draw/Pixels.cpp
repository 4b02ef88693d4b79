#include "engine/draw/Pixels.h"

#include <zstd.h>

#include <algorithm>
#include <cstdio>
#include <cstring>

namespace engine {
namespace {

// The most would take ten times as long to pack, and save a seventh.
constexpr int KEffort = 9;

bool IsSide(int side) {
    return side > 0 && side <= KLargestTexture;
}

size_t SizeWithHalves(Pixels pixels) {
    size_t size = pixels.Size();
    while (pixels.Halve()) size += pixels.Size();
    return size;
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
    const auto pixel = static_cast<size_t>(channels);
    Pixels from{width, height, channels}, half = from;
    rows.reserve(SizeWithHalves(from));
    for (size_t start = 0; half.Halve(); from = half) {
        const size_t next = start + from.Size();
        rows.resize(next + half.Size());
        // Where a side has one pixel only, that counts twice.
        const size_t row = static_cast<size_t>(from.width) * pixel;
        const size_t right = from.width > 1 ? pixel : 0, below = from.height > 1 ? row : 0;
        uint8_t* to = &rows[next];
        for (size_t y = 0; y < static_cast<size_t>(half.height); ++y) {
            const uint8_t* at = &rows[start + y * 2 * row];
            for (int x = 0; x < half.width; ++x, at += 2 * pixel)
                for (size_t c = 0; c < pixel; ++c)
                    *to++ = static_cast<uint8_t>(
                        (at[c] + at[c + right] + at[c + below] + at[c + right + below] + 2) / 4);
        }
        start = next;
    }
}

void Pixels::KeepTop(int most) {
    Pixels from{width, height, channels}, to{width, std::min(height, most), channels};
    height = to.height;
    size_t read = 0, written = 0;
    for (bool hasMore = true; hasMore; hasMore = to.Halve() && from.Halve()) {
        std::memmove(&rows[written], &rows[read], to.Size());
        read += from.Size();
        written += to.Size();
    }
    rows.resize(written);
}

std::string Pixels::Pack() const {
    Pixels whole = *this;
    whole.AddHalves();
    std::string file = "pixels " + std::to_string(width) + " " + std::to_string(height) + " " +
                       std::to_string(channels) + "\n";
    const size_t head = file.size(), size = whole.rows.size();
    file.resize(head + ZSTD_compressBound(size));
    file.resize(head +
                ZSTD_compress(&file[head], file.size() - head, whole.rows.data(), size, KEffort));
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

std::optional<Pixels> Pixels::Unpack(std::string_view file, std::vector<uint8_t> old) {
    auto pixels = Head(file);
    if (!pixels) return std::nullopt;
    auto packed = file.substr(file.find('\n') + 1);
    old.clear();  // growing would copy them
    pixels->rows = std::move(old);
    pixels->rows.resize(SizeWithHalves({pixels->width, pixels->height, pixels->channels}));
    if (ZSTD_decompress(pixels->rows.data(), pixels->rows.size(), packed.data(), packed.size()) !=
        pixels->rows.size())
        return std::nullopt;
    return pixels;
}

void MultiplyByAlpha(std::vector<uint8_t>& rgba) {
    for (size_t i = 0; i + 3 < rgba.size(); i += 4) {
        const unsigned alpha = rgba[i + 3];
        for (size_t c = i; c < i + 3; ++c)
            rgba[c] = static_cast<uint8_t>((rgba[c] * alpha + 127) / 255);
    }
}

}  // namespace engine

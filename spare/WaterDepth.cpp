/*
 * Samples the ground on a square grid, turns each height into a grey from 0 to 1, averages along
 * rows and then along columns, and at last darkens the greys and rounds them to bytes. They stay
 * floats until then, so the repeated blurring loses nothing to bytes.
 */
#include "spare/WaterDepth.h"

#include <algorithm>
#include <cmath>

namespace spare {
namespace {

float Share(float value) {
    return std::clamp(value, 0.0f, 1.0f);
}

// The average of a pixel's neighbours in one direction.
void Blur(std::vector<float>& line, int radius) {
    // The pixel itself is in both sums: with a radius of 3, pixel 5 takes 5, 6, 7 and 5, 4, 3 and
    // divides by 6. Results go to a second vector, else later pixels would average blurred ones.
    const int length = static_cast<int>(line.size());
    std::vector<float> blurred(line.size());
    for (int at = 0; at < length; ++at) {
        float sum = 0;
        int count = 0;
        for (int i = at; i < std::min(at + radius, length); ++i, ++count) sum += line[i];
        for (int i = at; i > std::max(at - radius, 0); --i, ++count) sum += line[i];
        // A radius of 0 counts nothing, and the pixel stays as it is.
        blurred[at] = count ? sum / static_cast<float>(count) : line[at];
    }
    line = std::move(blurred);
}

void BlurLines(std::vector<float>& pixels, int size, int radius, bool alongRows) {
    // In a grid of 4, columns start at 0 to 3 and go on in steps of 4.
    const int next = alongRows ? 1 : size, nextLine = alongRows ? size : 1;
    std::vector<float> line(size);
    for (int start = 0; start < size * nextLine; start += nextLine) {
        for (int i = 0; i < size; ++i) line[i] = pixels[start + i * next];
        Blur(line, radius);
        for (int i = 0; i < size; ++i) pixels[start + i * next] = line[i];
    }
}

}  // namespace

std::vector<uint8_t> WaterDepth::Bake(const engine::Rect& area, const Ground& heightAt) const {
    const auto size = static_cast<float>(textureSize);
    std::vector<float> pixels;
    for (int row = 0; row < textureSize; ++row)
        for (int column = 0; column < textureSize; ++column) {
            const auto height = heightAt(area.x + area.width / size * static_cast<float>(column),
                                         area.y + area.height / size * static_cast<float>(row));
            // With maxDeltaHeight at 0.01, a height of 0.0025 or -0.0025 gives 0.75.
            pixels.push_back(
                height ? Share(maxHeightColor * (1 - Share(std::abs(*height) / maxDeltaHeight)))
                       : 0);
        }
    for (int i = 0; i < blurIterations; ++i) {
        BlurLines(pixels, textureSize, blurRadius, true);
        BlurLines(pixels, textureSize, blurRadius, false);
    }
    std::vector<uint8_t> shades;
    for (float pixel : pixels) {
        // With a strength of 0.5 and a power of 1, 0.6 becomes 0.6 - 0.4 * 0.5 = 0.4, which is
        // byte 102.
        const float shade = Share(pixel - std::pow(1 - pixel, powHeightColor) * powHeightStrength);
        shades.push_back(static_cast<uint8_t>(std::lround(shade * 255)));
    }
    return shades;
}

}  // namespace spare

/*
 * Turns a part into SVG text and then into pixels. HullOf and FaceOf join a part's stored markup
 * with definitions and a line width, and Render puts such a Drawing into a document with a frame
 * and draws it. DefsFor fits the shared materials, style and eye to one figure's paint and the
 * side it looks to. Measure goes through HullOf and Render as well and reads the bounds from the
 * pixels.
 */
#include "tools/puppets/Paint.h"

#include <algorithm>
#include <sstream>

#include "engine/core/Error.h"

namespace {

// Goes on behind the inserted text, so a replacement that holds the search text isn't replaced
// again. The search text must not be empty.
void Replace(std::string& text, const std::string& from, const std::string& to) {
    for (size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
        text.replace(at, from.size(), to);
}

// Roles point to materials.
std::string DefsFor(const PartBook& book, const std::map<std::string, std::string>& paint,
                    bool isLeft) {
    const std::string x1 = isLeft ? ".95" : ".05", x2 = isLeft ? ".05" : ".95";
    const std::string cx = isLeft ? ".66" : ".34";
    std::string materials = book.materials;
    // The search text must match the printed markup to the letter, or the gradient stays as it is.
    // Mirrored, x becomes 1 - x: .05 turns to .95 and .34 to .66.
    Replace(materials, "x1=\".05\" y1=\".1\" x2=\".95\"",
            "x1=\"" + x1 + "\" y1=\".1\" x2=\"" + x2 + "\"");
    Replace(materials, "cx=\".34\"", "cx=\"" + cx + "\"");
    std::string style = book.style;
    Replace(style, ".iris{fill:#8A4B2C}", ".iris{fill:" + paint.at("iris") + "}");
    Replace(style, ".lid{fill:#FFD9B3}", ".lid{fill:" + book.LidOf(paint.at("skin")) + "}");

    std::ostringstream out;
    out << "<defs>" << materials;
    for (auto& [role, material] : paint) {
        if (role == "iris" || role == "eye") continue;
        book.LidOf(material);  // refuses an unknown material
        // The href lends these gradients the stops of the material, so only their direction is set
        // here.
        out << "<linearGradient id='" << role << "' href='#" << material << "' x1='" << x1
            << "' y1='.1' x2='" << x2 << "' y2='.8'/><radialGradient id='" << role << "-o' href='#"
            << material << "-o' cx='" << cx << "' cy='.22' r='.95'/><linearGradient id='" << role
            << "-a' href='#" << material << "' x1='1.42' y1='0' x2='-.09' y2='0'/>";
    }
    out << "<style>" << style << "</style>" << book.eyes << "<g id='eye'><use href='#eye-"
        << paint.at("eye") << "' transform='scale(" << (isLeft ? -1 : 1) << " 1)'/></g></defs>";
    return out.str();
}

}  // namespace

// At size 2 the line is 6.5 wide, which makes 13 again once the figure is drawn twice as large.
Drawing HullOf(const Part& part, double size) {
    return {"<defs><g id='eye'><circle r='14'/></g></defs>", part.hull, KHullLine / size};
}

Drawing FaceOf(const Part& part, const PartBook& book,
               const std::map<std::string, std::string>& paint, double size, bool isLeft) {
    return {DefsFor(book, paint, isLeft), part.face, KFaceLine / size};
}

// Draws one pixel per unit from -500 to 700 both ways, so what lies beyond isn't counted. Drawn
// columns 510 to 529 give x = 10 and a width of 20, as both ends belong to the part.
Box Measure(const Part& part, const PartBook& book) {
    constexpr int KSide = 1200, KOrigin = 500;
    Drawing thin = HullOf(part, 1);
    thin.defs += "<style>" + book.style + "</style>";  // lines of a width of their own
    thin.line = .1;
    auto surface = Render(thin, {-KOrigin, -KOrigin, KSide, KSide}, KSide, KSide);
    auto pixels = cairo_image_surface_get_data(surface.get());
    auto stride = cairo_image_surface_get_stride(surface.get());
    int left = KSide, top = KSide, right = -1, bottom = -1;
    for (int y = 0; y < KSide; ++y) {
        auto row = reinterpret_cast<const uint32_t*>(pixels + y * stride);
        for (int x = 0; x < KSide; ++x) {
            if (!row[x]) continue;
            left = std::min(left, x), right = std::max(right, x);
            top = std::min(top, y), bottom = std::max(bottom, y);
        }
    }
    if (right < 0) throw engine::Error("part {} draws nothing", part.name);
    return {double(left - KOrigin), double(top - KOrigin), right - left + 1.0, bottom - top + 1.0};
}

Surface Render(const Drawing& drawing, const Box& frame, int width, int height) {
    std::ostringstream svg;
    svg << "<svg xmlns='http://www.w3.org/2000/svg' viewBox='" << frame.x << ' ' << frame.y << ' '
        << frame.width << ' ' << frame.height << "'>" << drawing.defs << "<g stroke='" << KInk
        << "' stroke-width='" << drawing.line << "' stroke-linejoin='round' stroke-linecap='round'>"
        << drawing.body << "</g></svg>";
    return DrawSvg("a part", svg.str(), width, height);
}

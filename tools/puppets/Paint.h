#pragma once

#include <map>
#include <string>

#include "tools/drawing/Svg.h"
#include "tools/puppets/Parts.h"

constexpr char KInk[] = "#3B2019";
constexpr double KHullLine = 13, KFaceLine = 4;  // equally thick on small and big figures

struct Box {
    double x = 0, y = 0, width = 0, height = 0;
};

// An SVG document that draws one part, without its size: the frame is set when it is rendered.
struct Drawing {
    std::string defs, body;
    double line = 0;
};
Drawing HullOf(const Part& part, double size);
// Figures that look left are mirrored when drawn, so their light is turned first.
Drawing FaceOf(const Part& part, const PartBook& book,
               const std::map<std::string, std::string>& paint, double size, bool isLeft);

// What a part covers, without the line around it.
Box Measure(const Part& part, const PartBook& book);

Surface Render(const Drawing& drawing, const Box& frame, int width, int height);

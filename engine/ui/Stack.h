#pragma once

#include "engine/ui/Layout.h"

namespace engine {

// Puts the widgets below one after another: a Row from the left, a Column from the top. Hidden ones
// take no room.
class Stack : public Layout {
 public:
    void SetGap(float gap);
    void SetPadding(const Vec4& padding);  // left, bottom, right, top
    // Where they stand when there is more room than they need: "top", "center" ...
    void SetAlign(const Anchors& align);
    // Whether each takes the whole width of a column, or height of a row.
    void SetFills(bool fills);
    // Whether room that is left goes between them, half as much before the first and after the last
    // when they stand in the middle.
    void SetSpreads(bool spreads);

    std::optional<Vec2> ContentSize() override;

 protected:
    explicit Stack(Vec2 align) : _align(align) {}
    virtual int Axis() const = 0;  // 0: X, 1: Y
    void Arrange() override;

 private:
    Vec2 Measure(const std::vector<Widget*>& members) const;

    Vec2 _align;
    float _gap = 0;
    Vec4 _padding{0};
    bool _fills = false, _spreads = false;
};

class Row : public Stack {
 public:
    Row() : Stack({0, 0.5f}) {}

 protected:
    int Axis() const override { return 0; }
};

class Column : public Stack {
 public:
    Column() : Stack({0.5f, 1}) {}

 protected:
    int Axis() const override { return 1; }
};

}  // namespace engine

#pragma once

#include "engine/ui/Layout.h"

namespace engine {

// Puts the widgets below into cells of one size, row by row from the upper left.
class Grid : public Layout {
 public:
    Vec2 Cell() const { return _cell; }
    void SetCell(Vec2 cell);
    void SetGap(Vec2 gap);
    void SetPadding(const Vec4& padding);  // left, bottom, right, top
    // Cells in a row; 0: as many as there is room for.
    void SetColumns(int columns);
    // Where rows that aren't full stand: "left", "center" ...
    void SetAlign(const Anchors& align);

    std::optional<Vec2> ContentSize() override;

 protected:
    void Arrange() override;

 private:
    int Columns() const;

    Vec2 _cell{160}, _gap{0};
    Vec4 _padding{0};
    int _columns = 0;
    Vec2 _align{0, 1};
};

}  // namespace engine

#pragma once

#include "ui/widgets/ItemFragment.h"

namespace ui {

// Fragments, and how many are still missing for a hero.
class ItemFragmentList : public engine::Component {
 public:
    void SetData(int32_t fragmentType, int32_t param, int32_t star, int32_t num);
    // Pieces for one hero; 0 for stars that have no price.
    int32_t Needed() const;
    bool IsCanSummon() const;

    int32_t Num() const { return _num; }
    int32_t FragmentType() const { return Item().FragmentType(); }
    int32_t Param() const { return Item().Param(); }
    int32_t Star() const { return Item().Star(); }

 private:
    ItemFragment& Item() const { return *Need<ItemFragment>("Item"); }

    int32_t _num = 0;
};

}  // namespace ui

#pragma once

#include "engine/core/Component.h"

namespace ui {

// Pieces of a hero, or of any hero, of a camp or of a class.
class ItemFragment : public engine::Component {
 public:
    // fragmentType: Msg::TFragmentType. param: the hero, camp or class. A num of 0 isn't shown.
    void SetData(int32_t fragmentType, int32_t param, int32_t star, int32_t num);
    void SetGrey(bool isGrey);
    void SetIsFocus(bool focus);
    void SetShiny(bool shiny);

    int32_t FragmentType() const { return _fragmentType; }
    int32_t Param() const { return _param; }
    int32_t Star() const { return _star; }  // of the hero, if it is one's
    int32_t Num() const { return _num; }

 private:
    int32_t _fragmentType = 0, _param = 0, _star = 0, _num = 0;
};

}  // namespace ui

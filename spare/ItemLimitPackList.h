#pragma once

#include "spare/PackDetails.h"

namespace spare {

// The same pack as a row of a list; its button tells more.
class ItemLimitPackList : public framework::FormPart {
 public:
    void SetData(const Pack& pack);

    void OnCreate() override;

 private:
    void Show();

    Pack _pack;
};

}  // namespace spare

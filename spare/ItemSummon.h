#pragma once

#include "framework/FormPart.h"
#include "ui/summons/SummonWish.h"

namespace spare {

// A card for one kind of summon, with a button for one and one for ten. No form has it yet.
class ItemSummon : public framework::FormPart {
 public:
    void SetData(Msg::TSummonType summonType);
    void OnCreate() override;

 private:
    void Show();
    ui::SummonWish WishFor(bool isOne) const;

    Msg::TSummonType _summonType = Msg::ESummonType_NULL;
};

}  // namespace spare

#pragma once

#include "engine/core/Callback.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

// Awards in cells; a tap on one tells more. It works with the layout or list on its node: a Row or
// Grid for a few, a RecyclingList for many.
//
//     <box name="Awards" size="800 180"> <AwardGrid/> <Grid cell="180" gap="28"/> </box>
//     Need<AwardGrid>("Awards")->SetData(config::AwardsOf(*row), true);
class AwardGrid : public engine::Component {
 public:
    // A container of LootObjects, of protobuf or of the standard library.
    template <class Objects>
    void SetData(const Objects& objects, bool isShowNum = true) {
        Show({objects.begin(), objects.end()}, isShowNum);
    }
    // Hears of a tap in place of telling more.
    engine::Callback<const Msg::LootObject&> chosen;
    // For marks; none when it is out of sight.
    engine::Ref<ItemCommonObject> Cell(int index) const;

    void OnCreate() override;

 private:
    void Show(std::vector<Msg::LootObject> objects, bool isShowNum);
    void FillCell(engine::Ref<engine::Node> cell, int index);

    std::vector<Msg::LootObject> _objects;
    bool _isShowNum = true;
};

}  // namespace ui

#pragma once

#include "engine/core/Component.h"
#include "framework/ObjectIcon.h"
#include "proto/Records.pb.h"

namespace ui {

// A reward or a cost of any kind. Inside it makes the widget of the kind: an icon, a hero's card, a
// fragment, equipment, a portrait.
//
//     <use template="UIForm/ItemCommonObject" name="Award"/>
//     Need<ItemCommonObject>("Award")->SetData(award, true);
//
// A tap does nothing by itself: OnClick("Award", ...). With tellsMore="true" it opens the card of
// the thing.
class ItemCommonObject : public engine::Component, public framework::ObjectIcon {
 public:
    void SetData(const Msg::LootObject& obj, bool isShowNum) override;
    const Msg::LootObject& Obj() const { return _obj; }
    void SetGrey(bool isGrey);
    void SetFocus(bool isFocus);
    // The thing itself, without the marks on it.
    void SetLoadTheOnject(bool isLoadTheOnject);

    // A copy of the thing flies from a place in a form into the main screen's button for the bag.
    static void FlyToBag(const Msg::LootObject& obj, bool isShowNum, const engine::Node& from,
                         double delay);

    void SetTellsMore(bool tells) { _tellsMore = tells; }
    void OnCreate() override;

 private:
    template <class Inner>
    engine::Ref<Inner> Make();

    Msg::LootObject _obj;
    bool _tellsMore = false;
};

}  // namespace ui

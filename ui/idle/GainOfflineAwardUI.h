#pragma once

#include <vector>

#include "framework/BaseUIForm.h"
#include "proto/Records.pb.h"

namespace ui {

// What the campaign has brought while the player was away. It is his already; as he closes it, it
// flies to where it is counted.
class GainOfflineAwardUI : public framework::BaseUIForm {
 public:
    GainOfflineAwardUI() : BaseUIForm(framework::UIType::PopUp()) {}

    template <class Objects>
    void SetData(const Objects& offlineAwardList, int32_t offTime) {
        Show({offlineAwardList.begin(), offlineAwardList.end()}, offTime);
    }
    static bool sortAward(const Msg::LootObject& one, const Msg::LootObject& other);

    void OnCreate() override;
    void OnOpen() override;
    void OnCloseAsked() override;

 private:
    void Show(std::vector<Msg::LootObject> awards, int32_t seconds);
    void FlyToBag(int place) const;
    void FlyToBeam(int place) const;

    std::vector<Msg::LootObject> _awards;
};

}  // namespace ui

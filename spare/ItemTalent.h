#pragma once

#include <memory>

#include "framework/FormPart.h"
#include "proto/PlayerRecords.pb.h"

namespace spare {

// A talent that could be drawn anew, unless the player locks it. Its panel tells about it.
class ItemTalent : public framework::FormPart {
 public:
    std::shared_ptr<Msg::TalentSkillInfo> talent;  // none until somebody gives it one
    engine::Signal<> clicked;

    void ShowTalentInfo(bool isShown);
    bool IsCanRefresh() const;

    void OnCreate() override;

 private:
    void SetLocked(bool isLocked);
};

}  // namespace spare

#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"
#include "proto/Activities.pb.h"

namespace Config {
class activity_accumulation_Record;
}

namespace ui {

// An award for so much that is topped up in all.
class ItemActivityaccumulation : public framework::FormPart {
 public:
    void SetData(const Config::activity_accumulation_Record& step);
    void OnCreate() override;

 private:
    engine::Routine Claim();

    Msg::GetActivityAccumulationAwardR _wish;
};

}  // namespace ui

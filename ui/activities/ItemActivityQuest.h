/*
 * Declares a quest row that holds its claim request from the time it is filled until the click.
 */
#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"
#include "proto/Activities.pb.h"
#include "proto/PlayerRecords.pb.h"

namespace ui {

// A quest of an event.
class ItemActivityQuest : public framework::FormPart {
 public:
    void SetData(int32_t activityID, const Msg::ActivityQuestInfo& quest);
    void OnCreate() override;

 private:
    engine::Routine Claim();

    // Filled by SetData, sent by Claim.
    Msg::FinishActivityQuestR _wish;
};

}  // namespace ui

#pragma once

#include <map>

#include "config/tables/RecordRef.h"
#include "engine/core/Routine.h"
#include "proto/Activities.pb.h"
#include "ui/offers/OfferPage.h"

namespace Config {
class activity_rank_award_Record;
}

namespace ui {

// The contest of the events: its first ten, the player's own place, and what each place brings.
class ActivityRankPage : public OfferPage {
 public:
    void OnCreate() override;
    void OnUpdate() override;

 private:
    void OnOpened() override;
    engine::Routine AskForRanking();
    void ShowRanking();
    void ShowOwn();
    void TapPlayer(int index);
    void Explain();

    int32_t _end = -1;  // of the contest whose ranking was asked for
    Msg::GetActivityRankingA _ranking;
    std::map<int32_t, const Msg::ActivityRankScore*> _places;  // in _ranking
    std::vector<config::RecordRef<Config::activity_rank_award_Record>> _awards;
};

}  // namespace ui

#pragma once

#include <functional>

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The campaign's road through its ten regions, one grade at a time. The leader runs where he
// fights.
class MapUI : public framework::BaseUIForm {
 public:
    static constexpr int32_t KRegions = 10;

    MapUI()
        : BaseUIForm({false, framework::UIFormType::PopUp, framework::UIFormShowMode::ReverseChange,
                      framework::AnimType::Normal, framework::UIFormLucenyType::ImPenetrable}) {}

    // Shows how the leader comes into a region, closes, and calls back. Whatever closes or covers
    // the map before ends the way at once: the call always comes, and only once.
    void CopyPassAnimation(int32_t grade, int32_t region, std::function<void()> then);

    bool IsReusedWhileOpen() const override { return true; }
    void OnCreate() override;
    void OnOpen() override;
    void OnDisable() override { LeadOn(); }

 private:
    enum class Status { Passed, Current, Locked };

    void ShowGrade(int32_t grade);
    void ShowRegions();
    void ShowRegion(int32_t region);
    Status StatusOf(int32_t region) const;
    std::string ProgressOf(int32_t region) const;
    void ShowLeader();
    void TurnLeader(bool toTheRight);
    void OpenStages(int32_t region);

    engine::Ref<engine::Node> RegionNode(int32_t region) const;
    engine::Vec3 LeaderIn(int32_t region) const;
    engine::Vec2 ViewOf(int32_t region) const;

    void LeaveRegion(int32_t region);
    void OpenClouds(int32_t region);
    void Arrive(int32_t region);
    void LeadOn();

    int32_t _grade = 0;
    int32_t _entered = 0;  // the region that the leader is on his way to
    engine::Sequence _way;
    std::function<void()> _then;
};

}  // namespace ui

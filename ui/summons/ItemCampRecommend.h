#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"

namespace Config {
class hero_recommend_Record;
}

namespace ui {

// A team with its heroes; its button unfolds what is said about it.
class ItemCampRecommend : public framework::FormPart {
 public:
    void SetData(const Config::hero_recommend_Record& team);
    void OnCreate() override;
    void Unfold(bool isUnfolded);

 private:
    player::HeroList _heroes;  // the core first
    bool _isUnfolded = false;
};

}  // namespace ui

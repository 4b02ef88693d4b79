#pragma once

#include <string>

#include "ui/guide/Lesson.h"

namespace ui {
class MainUIForm_New;
}

// What the tables of lessons are written with.
namespace ui::lessons {

engine::Ref<MainUIForm_New> Hub();
bool IsOpen(const std::string& form);  // and has been drawn
void Start(Msg::TGuideStep step);      // another lesson, unless it is over

// ---- ends
LessonEnd Opens(const std::string& form);
LessonEnd Closes(const std::string& form);
LessonEnd Saves(const std::string& form);  // which then closes by itself
LessonEnd Changes(std::function<int64_t()> number, std::function<bool()> isInVain = {});
LessonEnd Tapped();

// ---- rows
LessonRow Say(int32_t text);
LessonRow On(const std::string& form, const std::string& node, LessonEnd end);
LessonRow OnHub(const std::string& node, LessonEnd end);  // clears what covers the main screen
LessonRow OpenTeam();                                     // the page of the player's heroes
LessonRow UseSkill();                                     // the player's own
LessonRow BackToBattle();                                 // from the town or the guild hall
LessonRow ToTown();
LessonRow Building(const std::string& label, float lookFrom, const std::string& opens);
// The first hero of the line-up, or the first one who can rise a tier: his page opens.
LessonRow HeroOfTeam(bool wantsTier = false);
// In the line-up editor: somebody who doesn't fight yet, while there is room.
LessonRow HeroToPlace();
LessonRow DragHero();  // to another place; the hand shows how
LessonRow SaveLineUp();

}  // namespace ui::lessons

#pragma once

namespace battle {

class Side;

// Between two waves somebody of the squad may say something.
void MakeRandomHeroTalk(const Side& squad);

}  // namespace battle

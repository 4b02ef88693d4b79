#pragma once

#include "battle/director/modes/SpecialFight.h"

namespace player {
class PVPOpponentData;
}

namespace battle {

// A fight against the squad of another player. The opponent's units stand as his own player has
// placed them.
class Duel : public SpecialFight {
 public:
    Duel(CopyManager& director, FightStart start);
    ~Duel() override;

    int32_t Place() const override;
    void Begin() override;

 protected:
    void CreateFoes(const Spot& spot) override;
    float FoesFighting() const override;
    // Before the report, which doesn't wait for it.
    void SaveReplay();
    // Arena and ladder report the same.
    template <class Report>
    void TellServer(Report& report) const {
        report.set_battleid(start.battleID);
        report.set_opponentplayerid(OpponentID());
        report.set_battleresult(static_cast<decltype(report.battleresult())>(ResultForServer()));
        if (checkInfo) *report.mutable_checkinfo() = *checkInfo;
        report.set_isjumpbattle(isSkipped);
    }
    int64_t OpponentID() const;
    virtual bool IsAgainstPlayer() const { return true; }

 private:
    std::unique_ptr<player::PVPOpponentData> _opponent;
};

}  // namespace battle

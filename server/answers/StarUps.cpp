// New stars of heroes, for other heroes as material.
#include <set>

#include "config/StarUp.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "proto/Heroes.pb.h"
#include "server/Answers.h"
#include "server/Dismissal.h"
#include "server/LineUp.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Recruits.h"
#include "server/Refund.h"

using config::CfgMgr;

namespace server {
namespace {

config::RecordRef<Config::heroes_Record> RecordOf(const Msg::HeroInfo& hero) {
    return CfgMgr::NeedRecordById<Config::heroes>(hero.staticid());
}

// Star-ups that happen together: checked as a whole, then done as a whole.
class StarUps {
 public:
    // Call Plan for each star-up, then Do once. Nothing of the player is changed before Do, so a
    // Refusal from Plan leaves him as he was. The plan is not cleared afterwards.
    explicit StarUps(Player& player) : _player(player) {}

    // Throws the Refusal when this one can't be. A hero serves or rises once.
    void Plan(int64_t id, const Msg::HeroIDs& materials) {
        // The rising hero is taken before the materials are looked at, so he can't be named as his
        // own material.
        const auto& hero = Need(id, Msg::ERR_HeroID);
        const auto record = RecordOf(hero);
        const auto wanted = config::MaterialFor(*record);
        if (!wanted) throw Refusal(Msg::ERR_HeroMaxLevel);
        // The number must match exactly: too many are refused like too few.
        if (materials.heroidlist_size() != record->starup_num())
            throw Refusal(Msg::ERR_HeroStarUpMaterialHero);
        for (int64_t material : materials.heroidlist()) {
            const auto& given = Need(material, Msg::ERR_HeroStarUpMaterialHero);
            if (!config::IsMaterial(*RecordOf(given), *wanted))
                throw Refusal(Msg::ERR_HeroStarUpMaterialHero);
            if (given.islocked()) throw Refusal(Msg::ERR_HeroIsLocked);
            _materials.push_back(material);
            // Reckoned while the material still exists, since Do dismisses it before giving
            // anything back.
            _returns += config::ReturnsOf(given);
        }
        _rising.push_back(id);
        _price += config::StarUpPrice(*record);
    }

    // What both answers tell.
    template <class Answer>
    void Do(Answer& answer) {
        Purse(_player).Take(Msg::EObject_AdvanceExp, _price);
        Dismiss(_player, _materials);
        // The rising heroes are looked up by id after the dismissal, so no pointer into the list
        // has to outlive that change.
        for (auto& hero : *_player.heroes.mutable_herolist())
            if (std::ranges::find(_rising, hero.id()) != _rising.end()) Raise(hero);
        answer.set_advanceexpconsume(static_cast<int32_t>(_price));
        answer.mutable_materialheroidlist()->Add(_materials.begin(), _materials.end());
        GiveBack(_player, _returns, answer);
    }

 private:
    // The insert fails for an id that was taken before, in this star-up or an earlier one of the
    // same plan. If hero 7 is to rise and also to serve for hero 8, the second mention is refused,
    // with the same error as an unknown hero.
    const Msg::HeroInfo& Need(int64_t id, Msg::TErrorCode missing) {
        const auto hero = FindHero(_player, id);
        if (!hero || !_taken.insert(id).second) throw Refusal(missing);
        return *hero;
    }

    void Raise(Msg::HeroInfo& hero) {
        // With the new static id set, RecordOf finds the record of the next star. The book and the
        // quests must see that one, not the old one.
        hero.set_staticid(RecordOf(hero)->next_id());
        const auto record = RecordOf(hero);
        EnterBook(_player, *record);
        Quests(_player).Did(Deed::HeroRose, {.grade = record->star(), .camp = record->camp()});
    }

    Player& _player;
    std::set<int64_t> _taken;
    std::vector<int64_t> _rising, _materials;
    int64_t _price = 0;
    config::HeroReturns _returns;
};

}  // namespace

ANSWER(HeroStarUpR, HeroStarUpA) {
    StarUps starUps(player);
    starUps.Plan(request.heroid(), request.materialheroids());
    starUps.Do(answer);
    answer.set_heroid(request.heroid());
    // The hero is looked up again after Do, so this is the star he has risen to.
    answer.set_newstar(RecordOf(*FindHero(player, request.heroid()))->star());
}

ANSWER(HeroStarUpMultiR, HeroStarUpMultiA) {
    if (request.heroandmaterial().empty()) throw Refusal(Msg::ERR_LogicErr);
    StarUps starUps(player);
    // All are planned before any is done: if the third is refused, the first two don't rise
    // either.
    for (auto& one : request.heroandmaterial()) starUps.Plan(one.key(), one.value());
    starUps.Do(answer);
    for (auto& one : request.heroandmaterial())
        proto::EntryFor(answer.mutable_heronewstar(), one.key())
            ->set_value(RecordOf(*FindHero(player, one.key()))->star());
}

}  // namespace server

#pragma once

#include "framework/FormPart.h"
#include "spare/PackDetails.h"

// Rows for sections of cards and packs in the store for diamonds.
namespace spare {

// A card with its price.
class ItemIapEx : public framework::FormPart {
 public:
    void SetData(const Pack& card);
};

// A card as a banner, with the days that are left of it.
class ItemCardRecharge : public framework::FormPart {
 public:
    void SetCard(const Pack& card);
};

// The way to the packs of a day, week or month; its dot stays until the free one is taken.
class ItemPackgeRecharge : public framework::FormPart {
 public:
    enum PackType { Day, Week, Month };
    void SetValuePack(PackType type);

    void OnCreate() override;

 private:
    void Show();

    PackType _type = Week;
};

// One of all these: a card, a pack for a while, a fund, or the way to the packs of a day, week and
// month.
class ItemRecharge : public framework::FormPart {
 public:
    enum RechargeType { Card, LimitPack, PkgCopyAndPkgChallenge, ValuePack };
    void SetCard(const Pack& card) { Set(Card, card); }
    void SetLimitPack(const Pack& pack) { Set(LimitPack, pack); }
    void SetPkgData(const Pack& fund) { Set(PkgCopyAndPkgChallenge, fund); }
    void SetValuePack() { Set(ValuePack, _pack); }

    void OnCreate() override;

 private:
    void Set(RechargeType type, const Pack& pack);
    void Show();
    void ShowCard();
    void ShowPack();
    void ShowFund();
    bool HasDot() const;
    void DropOffer();

    RechargeType _type = Card;
    Pack _pack;
};

}  // namespace spare

#pragma once

#include "player/Records.h"

namespace config {
struct HeroReturns;
}

namespace player {

// What the player has, and the one place where he gains or pays anything (Gains.cpp). Only what the
// server has confirmed is gained or paid. A count never falls below 0.
class Bag {
 public:
    Records<int32_t, Msg::FragmentInfo> FragmentList;  // by getFragmentID
    Counts EquipBagList;                               // not worn
    Counts SkillBookList;
    Counts UsableItemMap;

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    // ---- things of any kind
    // With refreshCurrencies the displays of money follow at once. The price is for reports only.
    void GainObject(const Msg::LootObject& lootObj, Msg::TObjectSourceType sourceType,
                    bool refreshCurrencies = false, int32_t price = 0);
    void GainObject(Msg::TObjectType objectType, int64_t num, Msg::TObjectSourceType sourceType);
    // All that an answer grants; the displays of money follow.
    template <class Objects>
    void GainObjects(const Objects& objects, Msg::TObjectSourceType sourceType) {
        for (auto& object : objects) GainObject(object, sourceType, true);
    }
    // What was spent on heroes.
    void TakeBack(const config::HeroReturns& returns, Msg::TObjectSourceType sourceType,
                  Msg::TMoneyAddType addType);
    // How much he has of a kind; id: which equipment, book or usable item.
    int64_t CountOf(Msg::TObjectType kind, int32_t id = 0) const;
    bool Has(const std::vector<Msg::LootObject>& price) const;
    void ConsumeObject(const Msg::LootObject& lootObject, Msg::TObjectConsumeType consumeType);
    void ConsumeObject(Msg::TObjectType objectType, int32_t num,
                       Msg::TObjectConsumeType consumeType);

    // ---- money, and the role's experience with its levels
    void AddMoney(int64_t money, Msg::TMoneyAddType addType, bool refreshCurrencies,
                  int32_t price = 0);
    void SubMoney(int64_t money, Msg::TMoneySubType subType);
    void AddVrmb(int32_t vrmb, Msg::TVRmbAddType addType, bool refreshCurrencies,
                 int32_t price = 0);
    void SubVrmb(int32_t vrmb, Msg::TVRmbSubType subType);
    void RoleHeroGainExp(int32_t exp);

    // ---- fragments
    void AddFragment(Msg::TFragmentType fragmentType, int32_t param, int32_t star, int32_t num);
    void SubFragment(Msg::TFragmentType fragmentType, int32_t param, int32_t star, int32_t num);
    static int32_t getFragmentID(Msg::TFragmentType fragmentType, int32_t param, int32_t star);
    static int32_t getFragmentID(const Msg::FragmentInfo& fi);

    // ---- equipment
    int32_t GetEquipBagNum(int32_t equipID) const { return EquipBagList.Get(equipID); }
    void SetEquipBagNum(int32_t equipID, int32_t equipNum);
    void AddEquipBag(int32_t equipID, int32_t num);
    void SubEquipBag(int32_t equipID, int32_t num);
    static bool IsBetter(const Config::equip_Record& equip, const Config::equip_Record& than);
    // For one place, the best first.
    RecordList<Config::equip_Record> EquipsFor(Msg::TEquipLocationType locType) const;
    // What one press of the forge would make of the bag, and its whole price.
    void GetEquipQuickComposeInfo(Msg::TEquipLocationType equipType, int32_t& money,
                                  Counts& composedEquipMap) const;
    bool CheckEquipCompose(bool isMainUI) const;

    // ---- skill books and usable items
    int32_t GetSkillBookNum(int32_t skillID) const { return SkillBookList.Get(skillID); }
    void AddSkillBook(int32_t skillID, int32_t num);
    void SubSkillBook(int32_t skillID, int32_t num);
    int32_t GetUsableItemNum(int32_t itemID) const { return UsableItemMap.Get(itemID); }
    void AddUsableItem(int32_t itemID, int32_t itemNum);
    void SubUsableItem(int32_t itemID, int32_t itemNum);

    // ---- red dots, and the size of the hero bag
    bool CheckSummon(bool isCityButton) const;
    bool CheckCampSummon() const;
    bool CheckFragment() const;
    int32_t GetBagMaxNum() const;

 private:
    void Gain(const Msg::LootObject& object, int64_t num, Msg::TObjectSourceType sourceType,
              bool refreshCurrencies);
    void Consume(const Msg::LootObject& object, Msg::TObjectConsumeType consumeType);
    void ChangeFragment(Msg::TFragmentType fragmentType, int32_t param, int32_t star, int64_t num);
};

}  // namespace player

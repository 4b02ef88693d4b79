#pragma once

#include <string>

#include "player/DesignReports.h"

namespace sdk {

// Hands what the game's designers want to know to their analytics, on both channels.
class GameAnalyticsMediator final : public player::DesignReports {
 public:
    enum Currency { Gold, Gem };
    enum ItemType { GoldItem, ChestItem };

    void Init() override;
    void StarUp(int32_t starCount) override;
    void Star4Up(int32_t day) override;
    void Star5Up(int32_t day) override;
    void Star6Up(int32_t day) override;
    void BuyActivitySell(int32_t id) override;
    void FinishActivityQuest(int32_t id) override;

    void BuyIapEvent(const std::string& currency, double price, const std::string& itemType,
                     const std::string& itemId, const std::string& receipt,
                     const std::string& signature, const std::string& cartType);
    // cost: the player spends it.
    void ExchangeEvent(Currency currency, ItemType itemType, float amount,
                       const std::string& itemId, bool cost);
};

}  // namespace sdk

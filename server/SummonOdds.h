#pragma once

#include <map>
#include <string>
#include <vector>

namespace server {

// How good those are who come to a summon, by lot: content/practice/summons.txt.
class SummonOdds {
 public:
    explicit SummonOdds(const std::string& text);  // throws Error that names the row
    int32_t StarsOf(const std::string& summon) const;
    const std::map<int32_t, int32_t>& Of(const std::string& summon) const;  // stars to percent

 private:
    std::map<std::string, std::map<int32_t, int32_t>> _percents;
};

}  // namespace server

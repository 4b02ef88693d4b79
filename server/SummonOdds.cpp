/*
 * Reads a table with star counts in its first row and one summon in each further row, then draws
 * star counts by these percentages. The constructor refuses a row that doesn't add up to 100, and
 * the draw in StarsOf relies on that sum.
 */
#include "server/SummonOdds.h"

#include "engine/core/Error.h"
#include "engine/core/Random.h"
#include "server/PracticeRows.h"

namespace server {
namespace {

constexpr int32_t KAll = 100;

}  // namespace

SummonOdds::SummonOdds(const std::string& text) {
    const auto rows = PracticeRows(text);
    for (size_t row = 1; row < rows.size(); ++row) {
        const auto& stars = rows[0];
        const auto& cells = rows[row];
        int32_t sum = 0;
        // Column 0 holds the summon's name. A row may be shorter than the first one, and cells
        // beyond its end are ignored.
        for (size_t i = 1; i < std::min(cells.size(), stars.size()); ++i) {
            if (cells[i].empty()) continue;
            const int32_t percent = std::atoi(cells[i].c_str());
            _percents[cells[0]][std::atoi(stars[i].c_str())] = percent;
            sum += percent;
        }
        if (sum != KAll) throw engine::Error("summons.txt: {} adds up to {}", cells[0], sum);
    }
}

const std::map<int32_t, int32_t>& SummonOdds::Of(const std::string& summon) const {
    const auto found = _percents.find(summon);
    if (found == _percents.end()) throw engine::Error("summons.txt: no row {}", summon);
    return found->second;
}

int32_t SummonOdds::StarsOf(const std::string& summon) const {
    int32_t left = engine::Random::Below(KAll);
    // Takes each share off the lot until it falls below zero. With shares of 60, 30 and 10, a lot
    // of 75 leaves 15, then -15, and the second star count wins.
    for (auto& [stars, percent] : Of(summon))
        if ((left -= percent) < 0) return stars;
    throw engine::Error("summons.txt: {} is empty", summon);
}

}  // namespace server

#include "server/SummonOdds.h"

#include <sstream>

#include "engine/core/Error.h"
#include "engine/core/Random.h"

namespace server {
namespace {

constexpr int32_t KAll = 100;

std::vector<std::string> CellsOf(const std::string& line) {
    std::vector<std::string> cells;
    std::istringstream row(line);
    for (std::string cell; std::getline(row, cell, '|');) {
        cell.erase(0, cell.find_first_not_of(' '));
        cell.erase(cell.find_last_not_of(' ') + 1);
        cells.push_back(cell);
    }
    return cells;
}

}  // namespace

SummonOdds::SummonOdds(const std::string& text) {
    std::istringstream lines(text);
    std::vector<std::string> stars;
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line.starts_with('#')) continue;
        const auto cells = CellsOf(line);
        if (stars.empty()) {
            stars = cells;
            continue;
        }
        int32_t sum = 0;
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
    for (auto& [stars, percent] : Of(summon))
        if ((left -= percent) < 0) return stars;
    throw engine::Error("summons.txt: {} is empty", summon);
}

}  // namespace server

/*
 * Splits a text into lines and these into cells without outer spaces; rows may differ in length.
 */
#include "server/PracticeRows.h"

#include <sstream>

namespace server {

std::vector<std::vector<std::string>> PracticeRows(const std::string& text) {
    std::vector<std::vector<std::string>> rows;
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line.starts_with('#')) continue;
        auto& cells = rows.emplace_back();
        std::istringstream row(line);
        for (std::string cell; std::getline(row, cell, '|');) {
            cell.erase(0, cell.find_first_not_of(' '));
            // In a cell of spaces alone nothing is found, and npos + 1 wraps to 0, so it stays
            // empty.
            cell.erase(cell.find_last_not_of(' ') + 1);
            cells.push_back(cell);
        }
    }
    return rows;
}

}  // namespace server

#pragma once

#include <functional>
#include <string>
#include <vector>

// Many first evenings, each in a process of its own: some numbers come from each.
namespace evenings {

using Row = std::vector<double>;

constexpr double KNever = 999;

// As many at once as the environment variable JOBS says. Each has a seed of its own, from the
// first.
std::vector<Row> Play(int count, int first, const std::function<Row()>& evening);
void Print(const std::vector<std::string>& names, const std::vector<Row>& rows);

}  // namespace evenings

/*
 * Plays each evening in a forked process, so that none sees what another has changed, and gathers
 * the numbers through one temporary file that all of them inherit. Each line starts with the
 * evening's seed, which Print therefore passes over. Rows come in the order in which the evenings
 * end.
 */
#include "tests/boot/support/Evenings.h"

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "engine/core/Random.h"

namespace evenings {

std::vector<Row> Play(int count, int first, const std::function<Row()>& evening) {
    const char* jobs = std::getenv("JOBS");
    const int atOnce = jobs ? std::atoi(jobs) : 7;
    std::FILE* results = std::tmpfile();
    for (int i = 0; i < count; ++i) {
        // Waits for one child to end before starting another: with JOBS at 3, the fourth evening
        // is the first to wait.
        if (i >= atOnce) ::wait(nullptr);
        if (::fork()) continue;
        engine::Random::Seed(static_cast<uint64_t>(first + i));
        std::string line = std::to_string(first + i);
        for (double number : evening()) line += " " + std::to_string(number);
        line += "\n";
        // The whole line goes out in one call, because the processes share the file and its
        // position and pieces could mix.
        const auto written = ::write(::fileno(results), line.data(), line.size());
        ::_exit(written == std::ssize(line) ? 0 : 1);
    }
    while (::wait(nullptr) > 0) {
    }
    std::rewind(results);
    std::vector<Row> rows(1);
    double number = 0;
    char end = 0;
    while (std::fscanf(results, "%lf%c", &number, &end) == 2) {
        rows.back().push_back(number);
        if (end == '\n') rows.emplace_back();
    }
    // The last line's end has opened one more row, which stays empty.
    rows.pop_back();
    std::fclose(results);
    return rows;
}

void Print(const std::vector<std::string>& names, const std::vector<Row>& rows) {
    std::printf("%zu evenings; %.0f: not that evening\n", rows.size(), KNever);
    if (rows.empty()) return;
    std::printf("%24s %8s %8s %8s %8s\n", "", "best", "median", "9 of 10", "worst");
    for (size_t i = 0; i < names.size(); ++i) {
        std::vector<double> all;
        for (auto& row : rows) all.push_back(row[i + 1]);
        std::ranges::sort(all);
        // Of 10 sorted values the median is the sixth, and "9 of 10" is at (90 + 9) / 10 - 1 = 8,
        // the ninth.
        std::printf("%24s %8.0f %8.0f %8.0f %8.0f\n", names[i].c_str(), all.front(),
                    all[all.size() / 2], all[(all.size() * 9 + 9) / 10 - 1], all.back());
    }
}

}  // namespace evenings

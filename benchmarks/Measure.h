#pragma once

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <vector>

/// Milliseconds that `work` takes.
template <class Work> double measure(Work work)
{
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

/// The best of several runs: what the machine can do when nothing disturbs it.
template <class Work> double best(int runs, Work work)
{
    double shortest = measure(work);
    while (--runs > 0)
        shortest = std::min(shortest, measure(work));
    return shortest;
}

/// What all threads of this process use while `wait` runs, in percent of one core.
template <class Wait> double loadDuring(Wait wait)
{
    const std::clock_t before = std::clock();
    const double milliseconds = measure(wait);
    return 100 * (1000. * double(std::clock() - before) / CLOCKS_PER_SEC) / milliseconds;
}

/// The value that `share` of the samples don't exceed, such as 0.95.
inline double percentile(std::vector<double> samples, double share)
{
    std::sort(samples.begin(), samples.end());
    return samples[std::min(samples.size() - 1, std::size_t(share * double(samples.size())))];
}

/// One line of the report: what was measured, the figure, and the limit that it has to keep.
inline bool report(const char *what, double figure, const char *unit, double limit)
{
    std::printf("%-72s %10.2f %-4s (at most %g)%s\n", what, figure, unit, limit, figure <= limit ? "" : "  TOO MUCH");
    return figure <= limit;
}

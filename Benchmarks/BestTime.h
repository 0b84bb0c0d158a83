#pragma once

#include <algorithm>
#include <chrono>
#include <limits>

/// The time of the fastest of several runs. Two things that are compared take turns, so that other load on the machine
/// favours neither:
///
///     BestTime list, loop;
///     for (auto _ : state) {
///         list.Run([&] { SearchByList(); });
///         loop.Run([&] { SearchByLoop(); });
///     }
///     state.counters["ratio"] = list / loop;
class BestTime {
public:
    template <class Work>
    void Run(Work work) {
        auto const start = std::chrono::steady_clock::now();
        work();
        std::chrono::duration<double, std::nano> const time = std::chrono::steady_clock::now() - start;
        m_nanoseconds = std::min(m_nanoseconds, time.count());
    }

    /// For each of the `parts` of a run.
    double Nanoseconds(int parts) const { return m_nanoseconds / parts; }
    double operator/(BestTime const& other) const { return m_nanoseconds / other.m_nanoseconds; }

private:
    double m_nanoseconds = std::numeric_limits<double>::infinity();
};

// Measuring, and printing each figure beside its goal. `./run --bench` runs every program of this folder.
//
// Times are the processor time of the calling thread, so that other work on the machine counts little.
#pragma once
#include <functional>
#include <string_view>
#include <vector>

namespace figures {

using Work = std::function<void()>;

double threadMilliseconds();
double millisecondsOf(const Work&);
/// By how much the work moves the meter: the median of 31 runs after one to warm up, or of as few as 3 when
/// they take more than two seconds. `undo` follows each and is not counted.
double medianOf(double (*meter)(), const Work& work, const Work& undo = {});
/// How many times as long `work` takes as `bare`. They take turns, so that both meet the same machine.
double ratioOf(const Work& work, const Work& bare);
/// With 100 the largest.
double percentile(std::vector<double> values, int percent);
/// Of this process, at its highest so far.
double peakMegabytes();

void heading(std::string_view);
/// A figure that misses its goal is marked "MISSED".
void atMost(std::string_view what, double value, double goal, std::string_view unit);
void atLeast(std::string_view what, double value, double goal, std::string_view unit);
void withoutGoal(std::string_view what, double value, std::string_view unit);

}  // namespace figures

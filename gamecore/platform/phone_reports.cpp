/*
 * Passes a named report to the features that have added themselves under that name. `deliver`
 * emits to all listeners, and each compares the name itself, so several may take the same report.
 */
#include "gamecore/platform/phone_reports.h"

#include "gamecore/log/log.h"

namespace PhoneReports {
namespace {

Signal<std::string_view, const std::string&, bool&> reported;

}  // namespace

Subscription add(std::string name, std::function<void(const std::string&)> work) {
  return reported.listen([name = std::move(name), work = std::move(work)](
                             std::string_view asked, const std::string& text, bool& taken) {
    if (asked != name) return;
    // Set before the work runs: `deliver` tells whether someone takes the name, not whether the
    // work succeeded.
    taken = true;
    Log::guard(name, [&] { work(text); });
  });
}

bool deliver(std::string_view name, const std::string& text) {
  bool taken = false;
  reported.emit(name, text, taken);
  return taken;
}

}  // namespace PhoneReports

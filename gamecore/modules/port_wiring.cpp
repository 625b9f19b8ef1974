/*
 * Finds out which feature filled which port by comparing what each port holds now with what it
 * held before. The list of ports is built at the first call, with the defaults of a freshly made
 * struct as the first known state. filledBy has to be called after each feature has run, so that a
 * change is put down to the right one. finish then wraps the ports that have no filler, and
 * unfilled names those still without one.
 */
#include "gamecore/modules/port_wiring.h"

#include <typeindex>

#include "gamecore/common/guide.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/support.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/scene/combat/combat_ports.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/stores/store_ports.h"
#include "gamecore/util/fields.h"

namespace PortWiring {
namespace {

void logUnfilled(const std::string& port) {
  Log::error("wiring", "{} was called, but nobody fills it", port);
}

/// Tells one callable from another: every lambda has a type of its own, every function an address.
using Filling = std::pair<std::type_index, const void*>;

template <class Signature>
Filling fillingOf(const std::function<Signature>& port) {
  // Only a plain function has an address to compare. For a lambda the pointer is null and its type
  // alone tells it apart.
  Signature* const* function = port.template target<Signature*>();
  return {port.target_type(), function ? reinterpret_cast<const void*>(*function) : nullptr};
}

struct WatchedPort {
  std::string name;
  std::function<Filling()> filling;
  std::function<void(const std::string& name)> logFirstCall;
  Filling known;
  std::string filler = {};  // empty: it has its default
};

// Takes the fields that aren't a std::function, and leaves them unwatched.
template <class Other>
void watch(std::vector<WatchedPort>&, std::string, Other&, const Other&) {}

template <class Result, class... Args>
void watch(std::vector<WatchedPort>& all, std::string name, std::function<Result(Args...)>& port,
           const std::function<Result(Args...)>& byDefault) {
  // The wrapper copies the default answer before it replaces the port, so callers get the same
  // result as before, plus one log line at the first call. An empty port stays empty.
  const auto logFirstCall = [&port](const std::string& name) {
    if (!port) return;
    port = [name, answer = port, told = false](Args... args) mutable -> Result {
      if (!std::exchange(told, true)) logUnfilled(name);
      return answer(std::forward<Args>(args)...);
    };
  };
  all.push_back({std::move(name), [&port] { return fillingOf(port); }, logFirstCall, fillingOf(byDefault)});
}

template <class Ports>
void watchAll(std::vector<WatchedPort>& all, std::string_view name, Ports& ports) {
  const Ports defaults;
  [&]<std::size_t... I>(std::index_sequence<I...>) {
    (watch(all, fmt::format("{}.{}", name, fields::names<Ports>[I + 1]), boost::pfr::get<I>(ports),
           boost::pfr::get<I>(defaults)),
     ...);
  }
  (std::make_index_sequence<fields::count<Ports>()>());
}

std::vector<WatchedPort>& watchedPorts() {
  static std::vector<WatchedPort> ports = [] {
    std::vector<WatchedPort> all;
    watchAll(all, "corePorts", corePorts);
    watchAll(all, "NetManager::ports", NetManager::ports);
    watchAll(all, "SegLoadModule::ports", SegLoadModule::ports);
    watchAll(all, "storePorts", storePorts);
    watchAll(all, "guidePorts", guidePorts);
    watchAll(all, "itemPorts", itemPorts);
    watchAll(all, "popupPorts", popupPorts);
    watchAll(all, "supportPorts", supportPorts);
    watchAll(all, "systemOpenPorts", systemOpenPorts);
    watchAll(all, "travelPorts", travelPorts);
    watchAll(all, "scenePorts", scenePorts);
    watchAll(all, "combatPorts", combatPorts);
    watchAll(all, "MainScreen::guests", MainScreen::guests);
    return all;
  }();
  return ports;
}

}  // namespace

void filledBy(std::string_view who) {
  for (WatchedPort& port : watchedPorts()) {
    const Filling now = port.filling();
    // The new filling is stored in any case, so a change is counted once, for the feature that has
    // just run.
    if (std::exchange(port.known, now) == now) continue;
    if (!port.filler.empty())
      Log::error("wiring", "{} is filled twice: by {} and by {}", port.name, port.filler, who);
    port.filler = who;
  }
}

void finish() {
  for (WatchedPort& port : watchedPorts()) {
    if (!port.filler.empty()) continue;
    port.logFirstCall(port.name);
    // The wrapper is itself a new filling. Noting it as the known one keeps filledBy from taking
    // it for a feature's work, and unfilled from dropping the port.
    port.known = port.filling();
  }
}

std::vector<std::string> unfilled() {
  std::vector<std::string> names;
  for (const WatchedPort& port : watchedPorts())
    if (port.filler.empty() && port.filling() == port.known) names.push_back(port.name);
  return names;
}

}  // namespace PortWiring

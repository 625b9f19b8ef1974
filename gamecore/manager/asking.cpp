/*
 * Keeps the living Asking objects as a stack, linked through older_ with youngest on top. Requests
 * are noted in the top one alone, and again() turns its notes into listeners that send them once
 * more.
 */
#include "gamecore/manager/asking.h"

#include <utility>

#include "gamecore/manager/core_events.h"
#include "gamecore/manager/proto_manager.h"

namespace ProtoManager {
namespace {

Asking* youngest = nullptr;

}  // namespace

Asking::Asking() : older_(std::exchange(youngest, this)) {}
// Objects must die in the reverse order of their making, else this would put a wrong one on top.
Asking::~Asking() { youngest = older_; }

void Asking::note(MessageKey key, const std::string& body) {
  if (youngest) youngest->requests_.push_back({key, body});
}

bool Asking::isNoting() { return youngest != nullptr; }

std::array<Subscription, 2> Asking::again() {
  if (requests_.empty()) return {};
  // Takes the list over by value, so the listeners work on after this Asking is gone, and a second
  // call finds nothing left to subscribe.
  const auto send = [requests = std::exchange(requests_, {})] {
    for (const auto& [key, body] : requests) sendBody(key, body);
  };
  return {Dispatcher::addEventListener(EventType::GAME_RECONNECTED, send),
          Dispatcher::addEventListener(EventType::SYSTEM_ZERO_TIME, send)};
}

}  // namespace ProtoManager

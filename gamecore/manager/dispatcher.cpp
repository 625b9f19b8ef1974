/*
 * Links each event into one list as it is constructed, so that find can look it up by name and
 * argument types, and holds the timing and warning code behind the Dispatcher templates.
 */
#include "gamecore/manager/dispatcher.h"

#include "gamecore/util/clock.h"

namespace {

// Null before any constructor runs, so global events can link themselves in whatever the order of
// their files.
EventBase* newest = nullptr;

}  // namespace

EventBase::EventBase(std::string_view name, const void* kind)
    : name_(name), kind_(kind), next_(std::exchange(newest, this)) {}

EventBase* EventBase::find(std::string_view name, const void* kind) {
  for (EventBase* event = newest; event; event = event->next_)
    if (event->name_ == name && event->kind_ == kind) return event;
  return nullptr;
}

namespace Dispatcher {

SlowCall::SlowCall(const EventBase& event) : event_(event), start_(getTimer()) {}

SlowCall::~SlowCall() {
  const auto taken = getTimer() - start_;
  if (taken > 100) Log::warn("slow", "{}############{}", event_.name(), taken);
}

void refuse(const EventBase& repeated) {
  Log::warn("event", "事件：{}已经定义过了，本次监听无效", repeated.name());
}

}  // namespace Dispatcher

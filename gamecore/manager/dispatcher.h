// The event bus: features announce changes and ask each other for things without knowing each other.
//
// An event is declared once, in the folder of the feature that owns it, with the type of its argument:
//   namespace EventType { inline Event<const GoodsModel&> BAG_GOODS_ADD{"BAG_GOODS_ADD"}; }
// Listeners are called at once, in the order they registered. An error in one ends the dispatch and goes up
// to whoever dispatched.
#pragma once
#include <cstdint>
#include <string_view>

#include "gamecore/log/log.h"
#include "gamecore/log/self_dev.h"
#include "gamecore/manager/open_close.h"
#include "gamecore/util/signal.h"

/// What all events have in common: a name by which data and links refer to them.
class EventBase {
 public:
  EventBase(const EventBase&) = delete;
  EventBase& operator=(const EventBase&) = delete;
  std::string_view name() const { return name_; }

 protected:
  EventBase(std::string_view name, const void* kind);
  static EventBase* find(std::string_view name, const void* kind);

 private:
  std::string_view name_;
  const void* kind_;
  EventBase* next_;
};

template <class... Args>
class Event : public EventBase, public Signal<Args...> {
 public:
  explicit Event(std::string_view name) : EventBase(name, &kind) {}

  /// The event of this name that takes these arguments, or null.
  static Event* named(std::string_view name) { return static_cast<Event*>(find(name, &kind)); }

 private:
  static inline char kind = 0;
};

using WindowEvent = Event<const OpenClose&>;

/// The event of a window that has an argument of its own. Data of another type does not compile.
///   inline WindowEventOf<Letter> OPEN_CLOSE_LETTER_VIEW{"OPEN_CLOSE_LETTER_VIEW"};
///   Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LETTER_VIEW, {.data = letter});
template <class Data>
struct WindowEventOf : WindowEvent {
  using WindowEvent::WindowEvent;
};

namespace Dispatcher {

/// Tells the log when one listener of an event held up the frame.
class SlowCall {
 public:
  explicit SlowCall(const EventBase&);
  ~SlowCall();

 private:
  const EventBase& event_;
  std::int64_t start_;
};

void refuse(const EventBase& repeated);

/// The listener stays as long as the returned subscription. A plain function listens to an event only once.
template <class... Args, class Listener>
Subscription addEventListener(Event<Args...>& event, Listener listener) {
  if constexpr (std::is_pointer_v<Listener>) {
    bool known = false;
    event.visit([&](const auto& call) {
      const Listener* other = call.template target<Listener>();
      known = known || (other && *other == listener);
    });
    if (known) return refuse(event), Subscription();
  }
  return event.listen(std::move(listener));
}

template <class... Args>
void dispatchEvent(Event<Args...>& event, std::type_identity_t<Args>... args) {
  if (!selfDev.logSlowCalls) return event.emit(args...);
  event.visit([&](const auto& call) {
    SlowCall timed(event);
    call(args...);
  });
}

template <class Data>
void dispatchEvent(WindowEventOf<Data>& event, const std::type_identity_t<OpenCloseOf<Data>>& how) {
  dispatchEvent(static_cast<WindowEvent&>(event), how.untyped());
}

/// For whoever must go on whatever the listeners do: an error still ends the dispatch, but is logged here.
template <class... Args>
void announce(Event<Args...>& event, std::type_identity_t<Args>... args) {
  Log::guard(event.name(), [&] { dispatchEvent(event, args...); });
}

/// Opens a window with nothing further to say.
inline void dispatchEvent(WindowEvent& event) { dispatchEvent(event, {}); }

}  // namespace Dispatcher

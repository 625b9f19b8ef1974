// Who wants to hear of something, and for how long: a Signal calls its listeners in the order they came,
// a Subscription is the listener's lifetime.
//
// Listeners may come and go while the signal calls them: one that comes is still called this time, one that
// has ended is not. Either side may be destroyed first.
#pragma once
#include <functional>
#include <memory>
#include <stdexcept>
#include <type_traits>
#include <utility>
#include <vector>

/// Holds a registration, which ends with it.
class [[nodiscard]] Subscription {
 public:
  struct Entry {
    virtual ~Entry() = default;
    virtual void end() = 0;
  };

  Subscription() = default;
  explicit Subscription(std::shared_ptr<Entry> entry) : entry_(std::move(entry)) {}
  Subscription(Subscription&&) noexcept = default;
  Subscription& operator=(Subscription&& other) noexcept {
    if (this != &other) {
      end();
      entry_ = std::move(other.entry_);
    }
    return *this;
  }
  ~Subscription() { end(); }

  explicit operator bool() const { return entry_ != nullptr; }
  void end() {
    if (auto entry = std::exchange(entry_, nullptr)) entry->end();
  }
  /// Lets the registration stand as long as what it listens to.
  void forever() { entry_ = nullptr; }

 private:
  std::shared_ptr<Entry> entry_;
};

/// Any callable as a function of Args; one that takes no arguments ignores them.
template <class... Args, class Work>
std::function<void(Args...)> taking(Work work) {
  if constexpr (std::is_invocable_v<Work&, Args...>) {
    return std::function<void(Args...)>(std::move(work));
  } else {
    if constexpr (std::is_pointer_v<Work> || std::is_same_v<Work, std::function<void()>>)
      if (!work) return nullptr;
    return [work = std::move(work)](Args...) mutable { work(); };
  }
}

/// Calls the function if there is one. It may be replaced or taken away meanwhile.
template <class... Args, class... Given>
void notify(const std::function<void(Args...)>& work, Given&&... given) {
  if (const auto called = work) called(std::forward<Given>(given)...);
}

template <class... Args>
class Signal {
 public:
  using Call = std::function<void(Args...)>;

  Signal() = default;
  /// Listeners belong to the signal, not to its value: a copy has none, and one that is written over keeps
  /// its own.
  Signal(const Signal&) {}
  Signal& operator=(const Signal&) { return *this; }
  ~Signal() {
    if (list_) list_->gone = true;
  }

  template <class Work>
  Subscription listen(Work work) const {
    auto listener = std::make_shared<Listener>();
    listener->call = taking<Args...>(std::move(work));
    if (!listener->call) throw std::invalid_argument("a listener without a function");
    if (!list_) list_ = std::make_shared<List>();
    list_->sweep();
    list_->listeners.push_back(listener);
    return Subscription(std::move(listener));
  }

  void emit(Args... args) {
    visit([&](const Call& call) { call(args...); });
  }

  /// Hands the function of each listener to `caller`, which calls it.
  template <class Caller>
  void visit(Caller&& caller) {
    if (!list_) return;
    const std::shared_ptr<List> list = list_;  // a listener may destroy the signal
    Busy visiting(list->busy);
    for (std::size_t i = 0; !list->gone && i < list->listeners.size(); ++i) {
      const std::shared_ptr<Listener> listener = list->listeners[i];
      if (listener->ended) continue;
      Busy running(listener->busy);
      caller(std::as_const(listener->call));
    }
  }

 private:
  struct Busy {
    explicit Busy(int& count) : count(count) { ++count; }
    ~Busy() { --count; }
    int& count;
  };

  struct Listener : Subscription::Entry {
    Call call;
    int busy = 0;
    bool ended = false;

    void end() override {
      ended = true;
      if (!busy) call = nullptr;
    }
  };

  struct List {
    std::vector<std::shared_ptr<Listener>> listeners;
    int busy = 0;
    bool gone = false;

    void sweep() {
      if (!busy) std::erase_if(listeners, [](const auto& listener) { return listener->ended; });
    }
  };

  mutable std::shared_ptr<List> list_;
};

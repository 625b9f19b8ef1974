// What the stores of all features stand on. A store is a copy of the server's state and the questions one may
// ask of it; it holds data, watched fields and signals, and listens to nobody itself.
//
//   struct MailModel : BaseModel<MailModel> {
//     std::vector<p_letter_info> letters;
//     Watched<bool> hasNew = false;             MailModel::getInstance().hasNew.watch([](bool now) { ... });
//     Signal<TableChange> lettersChanged;       ...lettersChanged.listen([](TableChange how) { ... });
//   };
//
// A store belongs to the login: another role finds it fresh, with everybody still listening. Where that takes
// more than writing a new store over the old one, the store has a function `initModel` for it.
#pragma once
#include <concepts>
#include <type_traits>

#include "gamecore/util/signal.h"

/// What happened to the entries of a list.
enum TableChange { TABLE_ADD = 1, TABLE_REMOVE = 2 };

/// A field that tells of its changes.
template <class Value>
class Watched {
 public:
  Watched() = default;
  Watched(Value value) : value_(std::move(value)) {}

  const Value& get() const { return value_; }
  operator const Value&() const { return value_; }
  const Value* operator->() const { return &value_; }

  /// Tells the watchers when the value is another one, or with `force` in any case. A record without a
  /// comparison always counts as another one.
  void setModel(Value value, bool force = false) {
    if constexpr (std::equality_comparable<Value>) {
      if (!force && value == value_) return;
    }
    const Value before = std::exchange(value_, std::move(value));
    changed_.emit(value_, before);
  }

  /// `work` may take the new value, and the one before as well.
  template <class Work>
  Subscription watch(Work work) const {
    if constexpr (std::is_invocable_v<Work&, const Value&> && !std::is_invocable_v<Work&>)
      return changed_.listen([work = std::move(work)](const Value& now, const Value&) mutable { work(now); });
    else
      return changed_.listen(std::move(work));
  }

 private:
  Value value_{};
  Signal<const Value&, const Value&> changed_;
};

/// Has `renew` called when another role logs in; for state that is no BaseModel.
void renewWithLogin(void (*renew)());
void renewStores();

template <class Model>
struct BaseModel {
  static Model& getInstance() {
    static Model& one = make();
    return one;
  }

 private:
  static Model& make() {
    static_assert(std::is_copy_assignable_v<Model>,
                  "a store holds no subscriptions: controllers and views listen");
    static Model* one = new Model;
    renewWithLogin([] {
      if constexpr (requires { one->initModel(); })
        one->initModel();
      else
        *one = Model();
    });
    return *one;
  }
};

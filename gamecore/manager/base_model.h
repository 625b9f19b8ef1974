// What the stores of all features stand on. A store is a copy of the server's state and the questions one may
// ask of it; it holds data, watched fields and signals, and listens to nobody itself.
//
//   struct MailModel : BaseModel<MailModel> {
//     std::vector<p_letter_info> letters;
//     Watched<bool> hasNew = false;             MailModel::getInstance().hasNew.watch([](bool now) { ... });
//     Signal<TableChange> lettersChanged;       ...lettersChanged.listen([](TableChange how) { ... });
//   };
//
// A store belongs to the login: another role finds it as it was when it was made, with everybody still
// listening. A store may have two functions for that:
//   initModel()   fills what takes more than a field's initializer; runs when the store is made and renewed
//   clearModel()  empties the store, where others share its records; else a new one is written over it
#pragma once
#include <concepts>
#include <type_traits>

#include "gamecore/util/signal.h"

/// What happened to the entries of a list.
enum TableChange { TABLE_ADD = 1, TABLE_REMOVE = 2 };

/// Has `renew` called when another role logs in; for state that is no BaseModel.
void renewWithLogin(void (*renew)());
void renewStores();
bool isRenewingStores();
/// Every store is fresh for another role. Watched fields that this changed tell their watchers now.
Signal<>& storesRenewed();

/// A field that tells of its changes.
template <class Value>
class Watched {
 public:
  Watched() = default;
  Watched(Value value) : value_(std::move(value)) {}
  /// Watchers stay with their field: a copy has none, and one that is written over tells its own.
  Watched(const Watched& other) : value_(other.value_) {}
  Watched& operator=(const Watched& other) { return setModel(other.value_), *this; }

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
    if (!isRenewingStores()) return changed_.emit(value_, before);
    // A watcher may read any store, so it waits until all are fresh.
    if (untold_) return;
    untold_ = storesRenewed().listen([this, before] {
      untold_.end();
      changed_.emit(value_, before);
    });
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
  Subscription untold_;
};

template <class Model>
struct BaseModel {
  static Model& getInstance() {
    if (!one_) make();
    return *one_;
  }

 private:
  static void make() {
    static_assert(std::is_copy_assignable_v<Model>,
                  "a store holds no subscriptions: controllers and views listen");
    one_ = new Model;
    renewWithLogin([] {
      if constexpr (requires { one_->clearModel(); })
        one_->clearModel();
      else
        *one_ = Model();
      fill();
    });
    fill();
  }
  static void fill() {
    if constexpr (requires { one_->initModel(); }) one_->initModel();
  }

  static inline Model* one_ = nullptr;
};

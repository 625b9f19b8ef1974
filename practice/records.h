// Saved state: one value of each struct type that somebody asks for, stored under the struct's name.
#pragma once
#include <map>
#include <memory>
#include <string>

#include "practice/archive.h"

namespace practice {

/// A record is a struct of the protocol or a plain struct of a feature's own (see `transfer` for what it may
/// hold). Its name must be unique in the whole server, even in an anonymous namespace.
class Records {
 public:
  template <class Record>
  Record& kept() {
    return get<Record>(forever_);
  }
  /// Starts afresh at midnight. It is a different value from `kept` of the same type.
  template <class Record>
  Record& today() {
    return get<Record>(today_);
  }
  /// Starts afresh when Monday begins.
  template <class Record>
  Record& thisWeek() {
    return get<Record>(thisWeek_);
  }

  /// Drops the records of another day or week than that of `time`.
  void turnTo(double time);
  /// The day that they were last turned to; 0: none yet.
  int day() const { return day_; }
  /// Reads or writes all records. Those that no type is known for any more are dropped.
  void transferAll(Archive);

 private:
  struct Type {
    std::string name;
    std::shared_ptr<void> (*make)();
    void (*transfer)(Archive, void*);
  };
  using Values = std::map<const Type*, std::shared_ptr<void>>;

  static std::map<std::string, Type>& types();
  static const Type* enlist(std::string_view qualifiedName, Type);
  static void transferValues(Archive, Values&);

  // Initialised before main(), so that a save file is checked whole when it is loaded.
  template <class Record>
  static inline const Type* const typeOf = enlist(
      fields::nameOf<Record>(),
      {.make = []() -> std::shared_ptr<void> { return std::make_shared<Record>(); },
       .transfer = [](Archive archive, void* value) { transfer(archive, *static_cast<Record*>(value)); }});

  template <class Record>
  static Record& get(Values& values) {
    static_assert(std::is_aggregate_v<Record>, "wrap it in a struct, whose name it is saved under");
    std::shared_ptr<void>& value = values[typeOf<Record>];
    if (!value) value = typeOf<Record>->make();
    return *static_cast<Record*>(value.get());
  }

  Values forever_, today_, thisWeek_;
  int day_ = 0;
};

}  // namespace practice

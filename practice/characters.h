// The characters of all accounts, kept in one file that a person can read and change.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "gamecore/proto/catalogue.h"
#include "gamecore/proto/records/role.h"

namespace practice {

/// Everything that a character owns is a struct of the protocol, kept under its own name: a feature needs no
/// other place for its state than the reply that it sends.
class Character {
 public:
  template <class Record>
  Record& kept() {
    Slot& slot = slots_[std::string(Wire<Record>::info().name)];
    if (!slot.value) fill(slot, Wire<Record>::info(), std::make_shared<Record>());
    return *static_cast<Record*>(slot.value.get());
  }
  p_role& role() { return kept<p_role>(); }

 private:
  friend class Characters;
  struct Slot {
    std::string saved;  // as it stood in the file, until somebody asks for it
    std::shared_ptr<void> value;
    const StructInfo* type = nullptr;
  };
  static void fill(Slot&, const StructInfo&, std::shared_ptr<void> value);

  std::map<std::string, Slot> slots_;
};

class Characters {
 public:
  /// An empty name keeps everything in memory.
  explicit Characters(std::string file);

  std::vector<std::shared_ptr<Character>>& of(const std::string& account) { return accounts_[account]; }
  /// Role ids are never used twice.
  double newId() { return nextId_++; }
  void save();

 private:
  void load();

  std::string file_;
  std::map<std::string, std::vector<std::shared_ptr<Character>>> accounts_;
  std::int64_t nextId_ = 2;  // 1 tells the client that no role was chosen yet
};

}  // namespace practice

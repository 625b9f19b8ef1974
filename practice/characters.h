// The save file: the characters of all accounts and what they share. A person can read and edit it.
#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "gamecore/proto/records/role.h"
#include "practice/records.h"

namespace practice {

class Characters;

class Character : public Records {
 public:
  explicit Character(Characters& all) : all(all) {}
  p_role& role() { return kept<p_role>(); }

  Characters& all;
};

class Characters {
 public:
  /// An empty name keeps everything in memory. A file that can't be read whole is reported and renamed.
  explicit Characters(std::string file);
  Characters(const Characters&) = delete;

  std::vector<std::shared_ptr<Character>>& of(const std::string& account) { return accounts_[account]; }
  std::vector<std::shared_ptr<Character>> all() const;
  /// Null when there is none.
  std::shared_ptr<Character> find(double roleId) const;
  std::shared_ptr<Character> find(std::string_view name) const;

  /// For roles and heroes. Ids are never used twice.
  double newId() { return static_cast<double>(nextId_++); }
  /// For items wherever they lie, and for whatever else needs an id: letters, teams, offers.
  std::int32_t newItemId() { return nextItemId_++; }

  void save();

  Records shared;

 private:
  void transferAll(Archive);

  std::string file_;
  std::map<std::string, std::vector<std::shared_ptr<Character>>> accounts_;
  std::int64_t nextId_ = 2;  // 1 tells the client that no role was chosen yet
  std::int32_t nextItemId_ = 1001;
};

}  // namespace practice

#include "practice/characters.h"

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

#include "gamecore/log/log.h"
#include "practice/json.h"

namespace practice {

using nlohmann::json;

void Character::fill(Slot& slot, const StructInfo& type, std::shared_ptr<void> value) {
  slot.type = &type;
  slot.value = std::move(value);
  if (slot.saved.empty()) return;
  Log::guard(fmt::format("reading a kept {}", type.name),
             [&] { fromJson(json::parse(slot.saved), type, slot.value.get()); });
}

Characters::Characters(std::string file) : file_(std::move(file)) {
  if (file_.empty() || !std::filesystem::exists(file_)) return;
  if (Log::guard("reading the characters", [this] { load(); })) return;
  // Whoever broke it while changing something by hand wants it back.
  accounts_.clear();
  std::filesystem::rename(file_, file_ + ".broken");
  Log::error("practice", "the characters start anew; the old ones are in {}.broken", file_);
}

void Characters::load() {
  const json all = json::parse(std::ifstream(file_));
  nextId_ = all.at("nextId");
  for (const auto& [account, characters] : all.at("accounts").items()) {
    for (const json& one : characters) {
      auto character = std::make_shared<Character>();
      for (const auto& [name, record] : one.items()) character->slots_[name].saved = record.dump();
      accounts_[account].push_back(std::move(character));
    }
  }
}

void Characters::save() {
  if (file_.empty()) return;
  json all = {{"nextId", nextId_}, {"accounts", json::object()}};
  for (const auto& [account, characters] : accounts_) {
    json& list = all["accounts"][account] = json::array();
    for (const auto& character : characters) {
      json& one = list.emplace_back(json::object());
      for (const auto& [name, slot] : character->slots_)
        one[name] = slot.value ? toJson(*slot.type, slot.value.get()) : json::parse(slot.saved);
    }
  }
  const std::filesystem::path path = file_, part = file_ + ".part";
  std::error_code ignored;
  if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path(), ignored);
  std::ofstream(part) << all.dump(1) << '\n';
  std::filesystem::rename(part, path);
}

}  // namespace practice

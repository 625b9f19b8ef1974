/*
 * Keeps settings in memory and mirrors them to a JSON file. Reading and changing both go through
 * read() first, which loads the file on first use and again whenever the path of the writable
 * folder has changed. A change then goes into the map and rewrites the whole file before the call
 * returns.
 */
#include "engine/store.h"

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "gamecore/log/log.h"

namespace engine {
using nlohmann::json;

std::string Store::text(std::string_view key, std::string_view otherwise) {
  return get(key, std::string(otherwise));
}
int Store::number(std::string_view key, int otherwise) { return get(key, otherwise); }
bool Store::flag(std::string_view key, bool otherwise) { return get(key, otherwise); }

// A value of another type than the one asked for counts as none.
template <class T>
T Store::get(std::string_view key, T otherwise) {
  read();
  const auto found = values_.find(key);
  const T* value = found == values_.end() ? nullptr : std::get_if<T>(&found->second);
  return value ? *value : otherwise;
}

void Store::set(std::string_view key, Value value) {
  read();
  const auto [place, fresh] = values_.try_emplace(std::string(key));
  // The check of fresh matters: a new entry starts as an empty string, so storing "" under a new
  // key would otherwise look unchanged and never reach the disk.
  if (!fresh && place->second == value) return;
  place->second = std::move(value);
  write();
}

void Store::remove(std::string_view key) {
  read();
  const auto found = values_.find(key);
  if (found == values_.end()) return;
  values_.erase(found);
  write();
}

void Store::read() {
  const auto file = files::writableFolder() / name_;
  if (file == file_) return;
  // Remembered before loading, so a missing or damaged file is not tried again on every call.
  file_ = file;
  values_.clear();
  std::error_code absent;
  if (!std::filesystem::is_regular_file(file, absent)) return;
  std::ifstream in(file);
  // With false the parser doesn't throw; broken input gives a discarded value, which is no object.
  const json all = json::parse(in, nullptr, false);
  if (!all.is_object()) Log::error("store", "{} is damaged and starts empty", file.string());
  if (!all.is_object()) return;
  for (const auto& [key, value] : all.items()) {
    // Other kinds, such as 2.5, null or a list, are left out and so vanish from the file at the
    // next write.
    if (value.is_string()) values_[key] = value.get<std::string>();
    if (value.is_number_integer()) values_[key] = value.get<int>();
    if (value.is_boolean()) values_[key] = value.get<bool>();
  }
}

void Store::write() const {
  json all = json::object();
  for (const auto& [key, value] : values_) {
    std::visit([&, &name = key](const auto& plain) { all[name] = plain; }, value);
  }
  // Text that isn't valid UTF-8 gets replacement characters; by default dump would throw.
  files::writeSafely(file_, all.dump(1, ' ', false, json::error_handler_t::replace));
}

Store& deviceStore() {
  static Store store("device.json");
  return store;
}

}  // namespace engine

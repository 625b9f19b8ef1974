/*
 * Keeps the characters of all accounts in memory and in one JSON file. A single function,
 * transferAll, describes the file for both directions: the constructor runs it over a reading
 * archive, save() over a writing one, so a field added there is loaded and stored alike. A file
 * that fails to load leaves empty accounts and is moved aside, never overwritten in place. Lookups
 * walk through the characters of every account in turn.
 */
#include "practice/characters.h"

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

#include "gamecore/log/log.h"

namespace practice {
namespace {

/// Copies a file without replacing one that was set aside earlier, and returns the copy's name.
std::string setAside(const std::string& file) {
  // The first copy of "save.json" is "save.json.broken", the next one "save.json.broken2", then
  // "save.json.broken3".
  std::string name = file + ".broken";
  for (int i = 2; std::filesystem::exists(name); i++) name = fmt::format("{}.broken{}", file, i);
  std::filesystem::copy_file(file, name);
  return name;
}

}  // namespace

Characters::Characters(std::string file) : file_(std::move(file)) {
  if (file_.empty() || !std::filesystem::exists(file_)) return;
  try {
    auto document = nlohmann::json::parse(std::ifstream(file_));
    transferAll({document, Archive::Mode::read, ""});
  } catch (const std::exception& problem) {
    // The read may have stopped halfway, so whatever it had already filled in is dropped.
    accounts_.clear();
    shared = {};
    // Copy first, remove second: if copying throws, the exception leaves the constructor and the
    // original is still in its place.
    const std::string aside = setAside(file_);
    std::filesystem::remove(file_);
    Log::error("practice", "{}: {}. The file is kept as {}; the server starts without it", file_,
               problem.what(), aside);
  }
}

std::vector<std::shared_ptr<Character>> Characters::all() const {
  std::vector<std::shared_ptr<Character>> all;
  for (const auto& [account, characters] : accounts_)
    all.insert(all.end(), characters.begin(), characters.end());
  return all;
}

std::shared_ptr<Character> Characters::find(double roleId) const {
  for (const auto& character : all()) {
    if (character->role().base.role_id == roleId) return character;
  }
  return nullptr;
}

std::shared_ptr<Character> Characters::find(std::string_view name) const {
  for (const auto& character : all()) {
    if (character->role().base.role_name == name) return character;
  }
  return nullptr;
}

void Characters::save() {
  // Whoever names an account gets one, until it turns out to be of no use.
  std::erase_if(accounts_, [](const auto& account) { return account.second.empty(); });
  // Without a file name, the tidying above is all that a save does.
  if (file_.empty()) return;
  nlohmann::json document;
  transferAll({document, Archive::Mode::write, ""});
  // The text goes to a neighbouring ".part" file, which replaces the old save only when it is
  // complete. An error on the way leaves the old save as it was.
  const std::filesystem::path path = file_, part = file_ + ".part";
  std::error_code ignored;
  if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path(), ignored);
  std::ofstream out(part);
  // Bytes that are not valid UTF-8 are replaced; by default dump() would throw and nothing could
  // be saved.
  out << document.dump(1, ' ', false, nlohmann::json::error_handler_t::replace) << '\n';
  // Closing flushes the last buffer, so the check below also catches a disk that fills up at the
  // very end.
  out.close();
  if (!out) throw std::runtime_error(fmt::format("can't write {}", part.string()));
  std::filesystem::rename(part, path);
}

void Characters::transferAll(Archive archive) {
  const auto required = [&](std::string_view key) {
    const auto place = archive.field(key);
    if (!place) throw std::runtime_error(fmt::format("\"{}\" is missing", key));
    return *place;
  };
  archive.object();
  transfer(required("nextId"), nextId_);
  // These two may be absent from a file, and the defaults stay. The keys taken through required()
  // make the whole load fail when they are missing.
  if (const auto place = archive.field("nextItemId")) transfer(*place, nextItemId_);
  if (const auto place = archive.field("shared")) shared.transferAll(*place);

  Archive accounts = required("accounts");
  for (const std::string& account : accounts.object()) accounts_[account];
  std::string incomplete;
  for (auto& [account, characters] : accounts_) {
    Archive list = accounts.field(account).value();
    // Growing the list leaves null pointers in the new places; the loop fills them before anything
    // looks inside.
    characters.resize(list.list(characters.size()));
    for (std::size_t i = 0; i < characters.size(); i++) {
      if (!characters[i]) characters[i] = std::make_shared<Character>(*this);
      characters[i]->transferAll(list.item(i));
    }
    if (!archive.reading()) continue;
    // As after a role that could not be written. The others can play on.
    if (std::erase_if(characters, [](auto& one) { return one->role().base.role_id == 0; }) > 0)
      incomplete += " accounts." + account;
  }
  // The original stays where it is and the next save replaces it, so this copy is what keeps the
  // characters left out.
  if (!incomplete.empty())
    Log::error("practice", "characters without p_role.base.role_id are left out:{}. The file is kept as {}",
               incomplete, setAside(file_));
}

}  // namespace practice

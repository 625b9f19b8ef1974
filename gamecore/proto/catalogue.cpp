/*
 * Keeps a registry of the protocol's structs that can be searched by name or by message key.
 * wire::list adds one description at a time, and the look-ups read the same shared Catalogue.
 * Nothing here locks, so listing has to be over before other threads read.
 */
#include "gamecore/proto/catalogue.h"

#include "gamecore/proto/wire.h"

namespace {

// Stores addresses and views, not copies, so each StructInfo and the characters of its name must
// outlive it.
struct Catalogue {
  std::vector<const StructInfo*> all;
  std::unordered_map<std::string_view, const StructInfo*> byName;
  // Two maps, because a request and its reply can share a key: m_blood2_up_tos and m_blood2_up_toc
  // both have {98, 12545}.
  std::unordered_map<std::uint32_t, std::string_view> requests, replies;
};

/// Filled before main() begins, by whatever source comes first.
Catalogue& catalogue() {
  // Built on the first call, so a static initialiser in another source can list a struct whatever
  // the order in which sources are initialised.
  static Catalogue catalogue;
  return catalogue;
}

// Uses find rather than operator[], so asking for an unknown key gives an empty view and adds no
// entry.
std::string_view nameIn(const std::unordered_map<std::uint32_t, std::string_view>& names, MessageKey key) {
  const auto found = names.find(key.value());
  return found == names.end() ? std::string_view() : found->second;
}

}  // namespace

bool wire::list(const StructInfo& type) {
  Catalogue& known = catalogue();
  known.all.push_back(&type);
  // If a name is listed twice, this map keeps the later description, while the list above holds
  // both.
  known.byName[type.name] = &type;
  // Records have a zero key and stay out of both key maps. A keyed name that does not end in
  // "_tos" counts as a reply.
  if (type.key != MessageKey()) {
    (type.name.ends_with("_tos") ? known.requests : known.replies)[type.key.value()] = type.name;
  }
  // The constant result gives the call a value, so it can serve as the initialiser of a variable.
  return true;
}

// The span looks into the vector itself; a later wire::list may move the storage and leave it
// dangling.
std::span<const StructInfo* const> allStructs() { return catalogue().all; }

const StructInfo* findStruct(std::string_view name) {
  const auto& names = catalogue().byName;
  const auto found = names.find(name);
  return found == names.end() ? nullptr : found->second;
}

namespace ccprotoName {

// Tries the request first, then the reply, so messages that exist only as replies are found too.
// For "boss_sign_list" there is no m_boss_sign_list_tos, and m_boss_sign_list_toc gives {174,
// 22272}.
std::optional<MessageKey> key(std::string_view baseName) {
  for (std::string_view direction : {"tos", "toc"}) {
    if (const auto* type = findStruct(fmt::format("m_{}_{}", baseName, direction))) return type->key;
  }
  return std::nullopt;
}
// Searches the replies alone: a key that only a request uses gives an empty view.
std::string_view justForDebug(MessageKey key) { return nameIn(catalogue().replies, key); }
std::string_view sendjustForDebug(MessageKey key) { return nameIn(catalogue().requests, key); }

}  // namespace ccprotoName

#include "gamecore/proto/catalogue.h"

namespace {

struct Catalogue {
  std::vector<const StructInfo*> all;
  // By key, requests in front of replies.
  std::unordered_map<std::uint32_t, std::array<std::string_view, 2>> names;
  std::unordered_map<std::string_view, MessageKey> keys;
};

Catalogue& catalogue() {
  static Catalogue catalogue;
  return catalogue;
}

std::string_view nameAt(MessageKey key, int direction) {
  const auto& names = catalogue().names;
  const auto found = names.find(key.value());
  return found == names.end() ? std::string_view() : found->second[direction];
}

}  // namespace

namespace wire {

bool list(const StructInfo& type) {
  Catalogue& known = catalogue();
  known.all.push_back(&type);
  if (type.key == MessageKey{}) return true;
  const std::string_view suffix = "_tos", prefix = "m_";
  const std::string_view base =
      type.name.substr(prefix.size(), type.name.size() - prefix.size() - suffix.size());
  known.keys[base] = type.key;
  known.names[type.key.value()][type.name.ends_with(suffix) ? 0 : 1] = type.name;
  return true;
}

}  // namespace wire

std::span<const StructInfo* const> allStructs() { return catalogue().all; }

namespace ccprotoName {

std::optional<MessageKey> key(std::string_view baseName) {
  const auto& keys = catalogue().keys;
  const auto found = keys.find(baseName);
  return found == keys.end() ? std::nullopt : std::optional(found->second);
}
std::string_view justForDebug(MessageKey key) { return nameAt(key, 1); }
std::string_view sendjustForDebug(MessageKey key) { return nameAt(key, 0); }

}  // namespace ccprotoName

// What the update server answers to the version query: header fields of its response, and what they ask of
// the client.
#pragma once
#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

/// The response's header fields by name, as StringUtil::parseHttpHeads reads them.
using HeadTab = std::map<std::string, std::string, std::less<>>;

/// The field's text, or an empty one.
const std::string& headField(const HeadTab&, std::string_view name);

/// Major, minor, patch, build; a part that is not a number counts 0. Nothing unless there are four parts.
std::optional<std::array<int, 4>> parseVersion(std::string_view);

/// One archive of the chain: it takes the resources from one build to a later one.
struct PatchStep {
  std::string to, from;
};

struct VersionRecord {
  std::array<int, 4> version;
  bool installer = false, commonPatch = false, platformPatch = false;
  std::vector<PatchStep> steps;
  std::int64_t size = 0;  // of everything to download, as the player is told
};

/// Why the client can't go on: what the player reads, and whether a touch asks the server again.
struct VersionRefusal {
  std::string text, prompt;
  bool again = true;
};

std::variant<VersionRecord, VersionRefusal> readVersionRecord(const HeadTab&);

/// The address without its last part, ending in "/". The host itself is never cut off.
std::string parentAddress(std::string_view address);

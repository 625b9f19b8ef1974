/*
 * Sorts the server's answer into a record to act on or a refusal to show. The field cs_version
 * holds parts split at "#": the version, then flags for maintenance, installer, common patch and
 * platform patch. The list of steps is read only when patches are asked for without an installer.
 */
#include "gamecore/manager/update/version_record.h"

#include <charconv>

#include "gamecore/util/strings.h"

namespace {

// The whole trimmed text must be a number in range: "12a", an empty text and an overflow all give
// 0.
template <class Number>
Number numberOr0(std::string_view text) {
  text = trim(text);
  Number number = 0;
  const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
  return problem == std::errc() && end == text.data() + text.size() ? number : 0;
}

// Read as a double, so "1.0" is on as well as "1".
bool isOn(std::string_view flag) { return numberOr0<double>(flag) == 1; }

// Build numbers become parts of addresses and of file names, so nothing but digits will do.
bool isBuild(std::string_view text) {
  return !text.empty() && text.size() < 12 && text.find_first_not_of("0123456789") == text.npos;
}

std::optional<std::vector<PatchStep>> readSteps(std::string_view list) {
  std::vector<PatchStep> steps;
  for (std::string_view entry : split(list, "#")) {
    const auto builds = split(entry, "/");
    // One bad entry drops the whole list, since a chain with a gap can't be applied. "120/110"
    // leads from 110 to 120.
    if (builds.size() != 2 || !isBuild(trim(builds[0])) || !isBuild(trim(builds[1]))) return std::nullopt;
    steps.push_back({std::string(trim(builds[0])), std::string(trim(builds[1]))});
  }
  if (steps.empty()) return std::nullopt;
  return steps;
}

}  // namespace

const std::string& headField(const HeadTab& fields, std::string_view name) {
  static const std::string none;
  const auto at = fields.find(name);
  return at == fields.end() ? none : at->second;
}

std::optional<std::array<int, 4>> parseVersion(std::string_view text) {
  const auto parts = split(text, ".");
  std::array<int, 4> version;
  if (parts.size() != version.size()) return std::nullopt;
  std::ranges::transform(parts, version.begin(), numberOr0<int>);
  return version;
}

std::variant<VersionRecord, VersionRefusal> readVersionRecord(const HeadTab& fields) {
  const VersionRefusal malformed{"服务器版本文件格式错误", "点击重试"};
  if (!fields.contains("cs_version")) {
    const std::string& reason = headField(fields, "cs_error");
    return reason.empty() ? malformed : VersionRefusal{reason, "点击重试"};
  }
  const auto parts = split(headField(fields, "cs_version"), "#");
  if (parts.size() < 5) return malformed;
  if (isOn(parts[1])) return VersionRefusal{"服务器维护中", "", false};
  const auto version = parseVersion(parts[0]);
  if (!version) return VersionRefusal{malformed.text, ""};

  VersionRecord record{*version, isOn(parts[2]), isOn(parts[3]), isOn(parts[4])};
  record.size = numberOr0<std::int64_t>(headField(fields, "cs_update_size"));
  // Past this line a returned record has at least one step; PatchDownload::start relies on that
  // when it reads steps.front().
  if (record.installer || !(record.commonPatch || record.platformPatch)) return record;
  auto steps = readSteps(headField(fields, "cs_update_list"));
  if (!steps) return malformed;
  record.steps = std::move(*steps);
  return record;
}

std::string parentAddress(std::string_view address) {
  if (address.ends_with('/')) address.remove_suffix(1);
  const auto scheme = address.find("://");
  const auto host = scheme == address.npos ? 0 : scheme + 3;
  // A last slash left of the host belongs to the scheme and is no place to cut. "host/a/b/"
  // becomes "host/a/", and "host" becomes "host/".
  const auto last = address.rfind('/');
  return std::string(last == address.npos || last < host ? address : address.substr(0, last)) + '/';
}

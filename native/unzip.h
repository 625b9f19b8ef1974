// Unpacking archives that came over the network: nothing may land outside the folder it is meant for.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

struct UnzipRules {
  /// Whether this file is wanted; others are left out. Without it all are.
  std::function<bool(std::string_view path)> takes = {};
  /// This file takes its place after all others, so that it may vouch for them.
  std::string last = {};
  /// Whether its text is what was asked for; otherwise the archive replaces nothing.
  std::function<bool(const std::string& text)> accepts = {};
};

/// Unpacks the files of the archive, replacing older ones. Returns why it failed, "" when all went well. An
/// archive that is damaged, too large for the device or holds a path out of the folder replaces nothing.
std::string unzipInto(const std::string& archive, const std::string& folder, const UnzipRules& = {});

/// Whoever lets go of it hears no more of the result; the files still arrive.
using UnzipTask = std::shared_ptr<const std::function<void(const std::string& fault)>>;

/// The same beside the game, where the rules are asked too; `done` runs on the main thread, from pollNative()
/// (native/native.h).
[[nodiscard]] UnzipTask unzipInBackground(const std::string& archive, const std::string& folder,
                                          std::function<void(const std::string& fault)> done,
                                          UnzipRules = {});

void pollUnzip();

// Unpacking archives that came over the network: nothing may land outside the folder it is meant for.
#pragma once
#include <functional>
#include <memory>
#include <string>

/// Unpacks every file of the archive, replacing older ones. Returns why it failed, "" when all went well. An
/// archive that is damaged or holds a path out of the folder is refused before its first file is written.
std::string unzipInto(const std::string& archive, const std::string& folder);

/// Whoever lets go of it hears no more of the result; the files still arrive.
using UnzipTask = std::shared_ptr<const std::function<void(const std::string& fault)>>;

/// The same beside the game; `done` runs on the main thread, from pollNative() (native/native.h).
[[nodiscard]] UnzipTask unzipInBackground(const std::string& archive, const std::string& folder,
                                          std::function<void(const std::string& fault)> done);

void pollUnzip();

// Unpacking archives that came over the network: nothing may land outside the folder it is meant for.
#pragma once
#include <functional>
#include <string>

/// Unpacks every file of the archive, replacing older ones. Returns why it failed, "" when all went well. An
/// archive with a path that leaves the folder is refused before its first file is written.
std::string unzipInto(const std::string& archive, const std::string& folder);

/// The same on a thread of its own; `done` runs from pollNative() (native/native.h).
void unzipInBackground(const std::string& archive, const std::string& folder,
                       std::function<void(const std::string& fault)> done);

void pollUnzip();

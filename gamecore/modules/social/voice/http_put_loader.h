// Moves voice files to and from a web server through the Android side: one upload and one download at a time,
// each in the order asked.
#pragma once
#include <functional>
#include <string>

namespace HttpPutLoader {

using Done = std::function<void(bool ok, const std::string& url, const std::string& filename)>;

/// Fails at once on other devices, and while too many files wait.
void putFile(std::string url, std::string filename, Done done = {});
void getFile(std::string url, std::string filename, Done done = {});

// The Android side's reports.
void onPutCallback(bool ok);
void onGetCallback(bool ok);

}  // namespace HttpPutLoader

// Where files are looked for by name, and where the client may write.
#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine::files {

/// Folders that a file is looked for in, first to last. At the start: `res` in the data folder (real art),
/// then the data folder itself.
std::vector<std::string> searchPaths();
void setSearchPaths(std::vector<std::string>);

std::optional<std::filesystem::path> find(std::string_view name);
std::optional<std::string> read(std::string_view name);

/// The folder of this player's own files; it exists.
const std::filesystem::path& writableFolder();
void setWritableFolder(std::filesystem::path);

/// Replaces the file in one step, so that after a power cut it holds the old text or the new one.
bool writeSafely(const std::filesystem::path&, std::string_view text);

}  // namespace engine::files

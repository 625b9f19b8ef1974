/*
 * Finds the data folder once and picks between its files and the newer copies in the patch folder.
 * The patch folder is shared state: until setPatchFolder has been called with a path, patched
 * gives back what it was given.
 */
#include "gamecore/util/paths.h"

#include <cstdlib>

namespace {

std::filesystem::path patches;

}  // namespace

const std::filesystem::path& dataFolder() {
  static const std::filesystem::path folder = [] {
    namespace fs = std::filesystem;
    if (const char* named = std::getenv("CLIENT_DATA")) return fs::path(named);
    std::error_code failed;
    const fs::path program = fs::read_symlink("/proc/self/exe", failed);
    if (!failed && fs::is_directory(program.parent_path() / "data")) return program.parent_path() / "data";
    return fs::path(CLIENT_SOURCE_DIR) / "data";
  }();
  return folder;
}

void setPatchFolder(std::filesystem::path folder) { patches = std::move(folder); }
const std::filesystem::path& patchFolder() { return patches; }

std::filesystem::path patched(std::filesystem::path file) {
  if (patches.empty()) return file;
  std::error_code absent;
  // Compares the paths as text only. A file outside the data folder comes out with ".." in front
  // and stays as it is.
  const auto inside = file.lexically_relative(dataFolder());
  if (inside.empty() || *inside.begin() == "..") return file;
  const auto newer = patches / inside;
  return std::filesystem::is_regular_file(newer, absent) ? newer : file;
}

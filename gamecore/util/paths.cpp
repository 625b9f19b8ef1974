#include "gamecore/util/paths.h"

#include <cstdlib>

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

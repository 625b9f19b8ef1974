/*
 * Looks files up by name in an ordered list of folders, reads them whole, and writes the player's
 * own files by way of a draft that is renamed. The list is shared between threads behind a mutex
 * and is copied out for each search, so the lock is not held while the disk is read. The writable
 * folder is chosen on first use, unless one was set before.
 */
#include "engine/files.h"

#include <SDL2/SDL_filesystem.h>
#include <SDL2/SDL_stdinc.h>
#include <fcntl.h>
#include <pwd.h>
#include <unistd.h>

#include <fstream>
#include <mutex>
#include <sstream>

#include "gamecore/log/log.h"
#include "gamecore/util/paths.h"

namespace engine::files {
namespace fs = std::filesystem;
namespace {

// Files are also looked for off the main thread, even while the process ends: the list is never destroyed.
struct Folders {
  std::mutex guard;
  std::vector<std::string> all = {(dataFolder() / "res").string(), dataFolder().string()};
};
Folders& folders() {
  static auto& one = *new Folders;
  return one;
}

// An empty path means that no folder has been chosen yet; writableFolder() goes by that.
fs::path& writable() {
  static fs::path folder;
  return folder;
}

/// Not a known name among the temporary files, where another user could have put something.
fs::path withoutHome() {
  if (const passwd* user = ::getpwuid(::getuid()); user && user->pw_dir && fs::exists(user->pw_dir))
    return fs::path(user->pw_dir) / ".local/share/client";
  // mkdtemp() puts other characters in place of the six X in this very string, so it must be one
  // that can be changed.
  std::string fresh = (fs::temp_directory_path() / "client-XXXXXX").string();
  return ::mkdtemp(fresh.data()) ? fresh : std::string(".");
}

// write() may take only a part: of 10 bytes it takes 4, and the next round offers the other 6.
bool writeAll(int file, std::string_view text) {
  while (!text.empty()) {
    const ssize_t written = ::write(file, text.data(), text.size());
    if (written < 0 && errno == EINTR) continue;
    if (written <= 0) return false;
    text.remove_prefix(static_cast<std::size_t>(written));
  }
  // The text must be on the disk before writeSafely() renames the draft, or a power cut could
  // leave the new name on an incomplete file.
  return ::fsync(file) == 0;
}

}  // namespace

std::vector<std::string> searchPaths() {
  std::lock_guard lock(folders().guard);
  return folders().all;
}
void setSearchPaths(std::vector<std::string> all) {
  std::lock_guard lock(folders().guard);
  folders().all = std::move(all);
}

std::optional<fs::path> find(std::string_view name) {
  std::error_code failed;
  for (const std::string& folder : searchPaths()) {
    // An absolute name replaces the folder here, so it is found as it stands.
    fs::path file = fs::path(folder) / name;
    if (fs::is_regular_file(file, failed)) return file;
  }
  return std::nullopt;
}

std::optional<std::string> read(std::string_view name) {
  const auto file = find(name);
  if (!file) return std::nullopt;
  std::ifstream in(*file, std::ios::binary);
  std::ostringstream text;
  // An empty file sets the fail bit of `text`, not of `in`, and so yields an empty string and not
  // nullopt.
  text << in.rdbuf();
  if (!in) return std::nullopt;
  return std::move(text).str();
}

const fs::path& writableFolder() {
  if (writable().empty()) {
    char* own = SDL_GetPrefPath(nullptr, "client");
    setWritableFolder(own ? fs::path(own) : withoutHome());
    SDL_free(own);
  }
  return writable();
}

void setWritableFolder(fs::path folder) {
  std::error_code failed;
  fs::create_directories(folder, failed);
  if (failed) Log::error("files", "{}: {}", folder.string(), failed.message());
  writable() = std::move(folder);
}

bool writeSafely(const fs::path& target, std::string_view text) {
  fs::path draft = target;
  // The draft lies beside its target because rename() cannot cross file systems.
  draft += ".new";
  const int file = ::open(draft.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
  bool done = file >= 0 && writeAll(file, text);
  // close() stands before `done`, so that the file is closed after a failed write too.
  if (file >= 0) done = ::close(file) == 0 && done;
  done = done && ::rename(draft.c_str(), target.c_str()) == 0;
  if (!done) {
    Log::error("files", "{} was not written: {}", target.string(), std::generic_category().message(errno));
    ::unlink(draft.c_str());  // takes room that a full disk lacks
    return false;
  }
  // The new name itself lasts only once its folder is written too.
  if (const int folder = ::open(target.parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
      folder >= 0) {
    ::fsync(folder);
    ::close(folder);
  }
  return true;
}

}  // namespace engine::files

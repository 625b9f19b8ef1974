/*
 * Unpacks zip archives in a way that keeps old files in place until the new ones are complete.
 * unzipInto() maps the wanted entries to their targets, checks the room and lets unpackAll() write
 * ".part" files and rename them; after a fault it removes the parts. unzipInBackground() runs this
 * on another thread, and pollUnzip() passes the result to the callback. These two share `running`
 * without a lock, so both must be called from the same thread.
 */
#include "native/unzip.h"

#include <fcntl.h>
#include <unistd.h>
#include <zip.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <future>
#include <map>
#include <vector>

#include "gamecore/log/log.h"

namespace {

namespace fs = std::filesystem;
using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using Entry = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

bool staysInside(std::string_view name) {
  if (name.empty() || name.find('\\') != name.npos || name.find(':') != name.npos) return false;
  const fs::path path = name;
  // Whole path components are compared: "a..b" passes, while "a/../b" is refused although it would
  // end up inside.
  return !path.has_root_path() && std::find(path.begin(), path.end(), "..") == path.end();
}

// "a.png" becomes "a.png.part" in the same folder, so the later rename stays within one directory.
fs::path partOf(fs::path file) { return file += ".part"; }

// As the archive says; a file that turns out longer is damaged.
std::uint64_t sizeOf(zip_t* archive, zip_uint64_t index) {
  zip_stat_t entry;
  const bool known = zip_stat_index(archive, index, 0, &entry) == 0 && entry.valid & ZIP_STAT_SIZE;
  // An entry without a stated size counts as 0 bytes, so unpackEntry() calls it damaged as soon as
  // it yields data.
  return known ? entry.size : 0;
}

// Returns why it failed. At the end of the entry its length and checksum are compared.
std::string unpackEntry(zip_t* archive, zip_uint64_t index, const fs::path& target) {
  const Entry entry(zip_fopen_index(archive, index, 0), zip_fclose);
  if (!entry) return "damaged";
  std::error_code ignored;
  fs::create_directories(target.parent_path(), ignored);
  std::ofstream out(target, std::ios::binary);
  std::vector<char> block(64 * 1024);
  zip_int64_t got = 0;
  std::uint64_t left = sizeOf(archive, index);
  while (out && (got = zip_fread(entry.get(), block.data(), block.size())) > 0) {
    // Stops with `got` above 0, which the return below turns into "damaged": 120 bytes where 100
    // were stated are not written.
    if (static_cast<std::uint64_t>(got) > left) break;
    left -= static_cast<std::uint64_t>(got);
    out.write(block.data(), got);
  }
  out.close();
  // Checked after close(), which may be the first to notice that buffered bytes can't be written.
  // `got` is 0 only at a proper end of the entry; a read or checksum error makes it negative.
  return !out ? "cannot write" : got != 0 ? "damaged" : "";
}

// Until then a power failure would leave the file empty, and a full disk may go unnoticed.
bool flush(const fs::path& written) {
  const int file = ::open(written.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return false;
  const bool done = ::fsync(file) == 0;
  // close() stands first so that the file is closed even when fsync() failed.
  return ::close(file) == 0 && done;
}

std::string textOf(const fs::path& file) {
  std::ifstream in(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(in), {}};
}

using Files = std::map<fs::path, zip_uint64_t>;  // where each entry belongs

// Half a patch over the old files would be worse than none, and it may name the new version already. So all
// files are written beside their places, and flushed to the disk, before the first one replaces an old one.
std::string unpackAll(zip_t* archive, const Files& files, const fs::path& last, const UnzipRules& rules) {
  for (const auto& [target, index] : files)
    if (const std::string fault = unpackEntry(archive, index, partOf(target)); !fault.empty())
      return fmt::format("{}: {}", target.string(), fault);
  for (const auto& [target, index] : files)
    if (!flush(partOf(target))) return fmt::format("{}: cannot write", target.string());
  // Judged while it is still a part, so a refusal leaves the old files as they were. An archive
  // without `last` is not judged.
  if (rules.accepts && files.contains(last) && !rules.accepts(textOf(partOf(last))))
    return fmt::format("{}: not what was asked for", last.string());
  const auto takesItsPlace = [](const fs::path& target) {
    std::error_code fault;
    fs::rename(partOf(target), target, fault);
    return !fault;
  };
  // `last` is left for the end: if a rename fails on the way, some files may be new already, but
  // `last` is still the old one.
  for (const auto& [target, index] : files)
    if (target != last && !takesItsPlace(target)) return fmt::format("{}: cannot write", target.string());
  if (files.contains(last) && !takesItsPlace(last)) return fmt::format("{}: cannot write", last.string());
  return {};
}

// A small archive may hold far more than the device has room for.
std::string tooLarge(zip_t* archive, const Files& files, const fs::path& folder) {
  constexpr std::uint64_t most = std::uint64_t{2} << 30;
  std::error_code fault;
  fs::create_directories(folder, fault);
  const auto disk = fs::space(folder, fault);
  // If the free space can't be found out, the bound of 2 GiB stands alone.
  const std::uint64_t room = fault ? most : std::min<std::uint64_t>(most, disk.available);
  std::uint64_t left = room;
  for (const auto& [target, index] : files) {
    const std::uint64_t size = sizeOf(archive, index);
    // Subtracting instead of adding up keeps huge stated sizes from overflowing. With room for 100
    // bytes, entries of 60 and 50 fail at the second: 50 is more than the 40 left.
    if (size > left) return fmt::format("holds more than {} bytes", room);
    left -= size;
  }
  return {};
}

struct Running {
  std::future<std::string> fault;
  // The caller's task owns the callback. Letting go of it silences the callback, but the unpacking
  // runs on.
  std::weak_ptr<const std::function<void(const std::string&)>> done;
};
// Destroying an entry whose worker is still busy waits for that worker, as futures from std::async
// do.
std::vector<Running> running;

}  // namespace

std::string unzipInto(const std::string& file, const std::string& folder, const UnzipRules& rules) {
  int code = 0;
  const Archive archive(zip_open(file.c_str(), ZIP_RDONLY, &code), zip_discard);
  if (!archive) return fmt::format("{} is no archive (error {})", file, code);
  const auto count = static_cast<zip_uint64_t>(zip_get_num_entries(archive.get(), 0));
  Files files;
  for (zip_uint64_t i = 0; i < count; i++) {
    const char* given = zip_get_name(archive.get(), i, ZIP_FL_ENC_GUESS);
    const std::string name = given ? given : "";
    // Checked before `takes`, so one bad path refuses the whole archive even if that entry would
    // have been skipped.
    if (!staysInside(name)) return fmt::format("{} holds the path \"{}\"", file, name);
    const fs::path path = fs::path(name).lexically_normal();
    // Names ending in a slash are folders, which unpackEntry() creates as needed. If two entries
    // lead to the same target, the later one wins.
    if (!name.ends_with('/') && (!rules.takes || rules.takes(path.string())))
      files[(folder / path).lexically_normal()] = i;
  }
  std::string fault = tooLarge(archive.get(), files, folder);
  if (fault.empty())
    fault = unpackAll(archive.get(), files, (fs::path(folder) / rules.last).lexically_normal(), rules);
  if (fault.empty()) return {};
  std::error_code ignored;
  // Parts that were never written, or were already renamed, are simply not there, which is no
  // error to remove().
  for (const auto& [target, index] : files) fs::remove(partOf(target), ignored);
  return fmt::format("{}: {}", file, fault);
}

UnzipTask unzipInBackground(const std::string& archive, const std::string& folder,
                            std::function<void(const std::string&)> done, UnzipRules rules) {
  auto task = std::make_shared<const std::function<void(const std::string&)>>(std::move(done));
  // The async policy is needed: a deferred call would never become ready for pollUnzip().
  running.push_back({std::async(std::launch::async, unzipInto, archive, folder, std::move(rules)), task});
  return task;
}

void pollUnzip() {
  for (std::size_t i = 0; i < running.size();) {
    if (running[i].fault.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
      i++;
      continue;
    }
    // Taken out of the list before the callback runs, since that may start another archive and so
    // move the elements. `i` stays, because the next entry has slid into this place.
    Running ended = std::move(running[i]);
    running.erase(running.begin() + static_cast<std::ptrdiff_t>(i));
    Log::guard("unpacking an archive", [&] {
      // Rethrows what the worker threw, and then the callback is not called.
      const std::string fault = ended.fault.get();
      if (!fault.empty()) Log::warn("unzip", "{}", fault);
      if (const auto done = ended.done.lock(); done && *done) (*done)(fault);
    });
  }
}

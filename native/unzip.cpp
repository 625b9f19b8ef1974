#include "native/unzip.h"

#include <zip.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <future>
#include <vector>

#include "gamecore/log/log.h"

namespace {

namespace fs = std::filesystem;
using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using Entry = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

bool staysInside(std::string_view name) {
  if (name.empty() || name.find('\\') != name.npos || name.find(':') != name.npos) return false;
  const fs::path path = name;
  return !path.has_root_path() && std::find(path.begin(), path.end(), "..") == path.end();
}

// Hands out the content block by block. False when it is damaged: at its end the checksum is compared.
template <class Use>
bool readEntry(zip_t* archive, zip_uint64_t index, Use&& use) {
  const Entry entry(zip_fopen_index(archive, index, 0), zip_fclose);
  if (!entry) return false;
  std::vector<char> block(64 * 1024);
  zip_int64_t got = 0;
  while ((got = zip_fread(entry.get(), block.data(), block.size())) > 0) use(block.data(), got);
  return got == 0;
}

std::string unpackEntry(zip_t* archive, zip_uint64_t index, const fs::path& target) {
  std::error_code fault;
  fs::create_directories(target.parent_path(), fault);
  // Written beside its place first: a file that breaks off never stands in for a whole one.
  fs::path part = target;
  part += ".part";
  std::ofstream out(part, std::ios::binary);
  const bool whole =
      readEntry(archive, index, [&](const char* data, std::streamsize size) { out.write(data, size); });
  out.close();
  if (whole && out) fs::rename(part, target, fault);
  if (whole && out && !fault) return {};
  fs::remove(part, fault);
  return whole ? "cannot write" : "damaged";
}

struct Running {
  std::future<std::string> fault;
  std::weak_ptr<const std::function<void(const std::string&)>> done;
};
std::vector<Running> running;

}  // namespace

std::string unzipInto(const std::string& file, const std::string& folder) {
  int code = 0;
  const Archive archive(zip_open(file.c_str(), ZIP_RDONLY, &code), zip_discard);
  if (!archive) return fmt::format("{} is no archive (error {})", file, code);
  const auto count = static_cast<zip_uint64_t>(zip_get_num_entries(archive.get(), 0));
  std::vector<std::string> names;
  for (zip_uint64_t i = 0; i < count; i++) {
    const char* name = zip_get_name(archive.get(), i, ZIP_FL_ENC_GUESS);
    names.emplace_back(name ? name : "");
    if (!staysInside(names.back())) return fmt::format("{} holds the path \"{}\"", file, names.back());
    // Half a patch over the old files would be worse than none.
    if (!readEntry(archive.get(), i, [](auto, auto) {}))
      return fmt::format("{}: {}: damaged", file, names.back());
  }
  for (zip_uint64_t i = 0; i < count; i++) {
    if (names[i].ends_with('/')) continue;
    const std::string fault = unpackEntry(archive.get(), i, fs::path(folder) / names[i]);
    if (!fault.empty()) return fmt::format("{}: {}: {}", file, names[i], fault);
  }
  return {};
}

UnzipTask unzipInBackground(const std::string& archive, const std::string& folder,
                            std::function<void(const std::string&)> done) {
  auto task = std::make_shared<const std::function<void(const std::string&)>>(std::move(done));
  running.push_back({std::async(std::launch::async, unzipInto, archive, folder), task});
  return task;
}

void pollUnzip() {
  for (std::size_t i = 0; i < running.size();) {
    if (running[i].fault.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
      i++;
      continue;
    }
    Running ended = std::move(running[i]);
    running.erase(running.begin() + static_cast<std::ptrdiff_t>(i));
    Log::guard("unpacking an archive", [&] {
      const std::string fault = ended.fault.get();
      if (!fault.empty()) Log::warn("unzip", "{}", fault);
      if (const auto done = ended.done.lock(); done && *done) (*done)(fault);
    });
  }
}

/*
 * Builds the list of resource packages from the sizes in the client settings and works out which
 * resources are still missing. The device store remembers whether a package has been downloaded,
 * and an XML list names its resources. buildSegCache() joins the two to fill DataGlobal.segCache,
 * so its result depends on what setDownloaded() wrote before.
 */
#include "gamecore/manager/packages/package_list.h"

#include <pugixml.hpp>
#include <unordered_set>

#include "engine/files.h"
#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"

namespace {

void append(std::vector<SegPackage>& all, const std::vector<std::int64_t>& sizes, bool google) {
  for (int i = 1; i <= static_cast<int>(sizes.size()); ++i) {
    const std::string number = std::to_string(i);
    // The second Google package, for example, gets setgoogleloadstatus2, google2.xml,
    // google_segloader2.zip and reward 102; the second ordinary one gets reward 2.
    all.push_back({
        .size = sizes[static_cast<std::size_t>(i - 1)],
        .index = i,
        .stateKey = (google ? "setgoogleloadstatus" : "setloadstatus") + number,
        .listFile = (google ? "google" : "exclude") + number + ".xml",
        .archive = (google ? "google_segloader" : "segloader") + number + ".zip",
        .rewardId = google ? 100 + i : i,
        .googleOnly = google,
    });
  }
}

}  // namespace

bool SegPackage::isDownloaded() const { return engine::deviceStore().text(stateKey) == "loadDone"; }
void SegPackage::setDownloaded(bool done) const {
  engine::deviceStore().setText(stateKey, done ? "loadDone" : "000");
}

std::vector<SegPackage> packagesOfEdition() {
  std::vector<SegPackage> all;
  if (Channel::isGooglePlatform()) append(all, clientSettings().segGooglePackageInfo, true);
  // Ordinary packages keep their own numbering, so index is not the position in this list: behind
  // two Google packages, number 1 stands third.
  append(all, clientSettings().segPackageInfo, false);
  return all;
}

void eachResource(const SegPackage& package, const std::function<void(std::string_view path)>& use) {
  const auto text = engine::files::read("gamecore/config/" + package.listFile);
  if (!text) return;
  pugi::xml_document list;
  if (const auto result = list.load_buffer(text->data(), text->size()); !result)
    return Log::error("packages", "{}: {}", package.listFile, result.description());
  for (const pugi::xml_node resource : list.child("root")) {
    // The packing tool writes paths from one folder further up, whose name takes four characters.
    const std::string_view name = resource.attribute("name").value();
    // The minimum keeps substr from throwing on a name shorter than four characters; such a name
    // becomes empty and is skipped. "abc/ui/a.png" gives "ui/a.png".
    if (const auto path = trim(name.substr(std::min<std::size_t>(name.size(), 4))); !path.empty()) use(path);
  }
}

bool hasAllResources() {
  return GameGlobal.isWindows && engine::deviceStore().text("windowsnorespackage") != "true";
}

void buildSegCache() {
  auto& missing = DataGlobal.segCache;
  missing.clear();
  const auto mark = [&](std::string_view path) { missing.emplace(path); };
  if (hasAllResources()) return;
  // The developer's view on a desktop ignores the stored flags and treats every package as
  // missing.
  if (GameGlobal.isWindows) {
    for (const SegPackage& package : packagesOfEdition()) eachResource(package, mark);
    return;
  }
  std::unordered_set<std::string, TextHash, std::equal_to<>> done;
  for (const SegPackage& package : packagesOfEdition()) {
    if (package.isDownloaded())
      eachResource(package, [&](std::string_view path) { done.emplace(path); });
    else
      eachResource(package, [&](std::string_view path) {
        // A path that an earlier, downloaded package also holds is there already and needs no
        // substitute.
        if (!done.contains(path)) mark(path);
      });
  }
}

#include "gamecore/manager/update/download_folder.h"

#include <algorithm>
#include <filesystem>

#include "engine/files.h"
#include "gamecore/util/paths.h"
#include "native/message_dispatcher.h"

std::string createDownloadDir() {
  std::string& folder = MessageDispatcher::getInstance().settings.downloadFolder;
  if (folder.empty()) folder = (engine::files::writableFolder() / "download").string();
  std::error_code fault;
  std::filesystem::create_directories(folder, fault);
  return fault ? std::string() : folder;
}

void searchDownloadDir() {
  const std::string folder = createDownloadDir();
  auto paths = engine::files::searchPaths();
  if (folder.empty() || std::ranges::find(paths, folder) != paths.end()) return;
  // Laid out like the data folder, whose pictures lie in `res`.
  paths.insert(paths.begin(), {folder + "/res", folder});
  engine::files::setSearchPaths(std::move(paths));
  setPatchFolder(folder);
}

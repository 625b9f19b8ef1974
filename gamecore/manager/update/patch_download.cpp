#include "gamecore/manager/update/patch_download.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "engine/store.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/http_file_loader.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/util/paths.h"
#include "gamecore/util/strings.h"
#include "native/pl_file_loader.h"

PatchDownload::PatchDownload(UpdateScreen& screen, Source source, VersionRecord record,
                             std::function<void()> done)
    : screen_(screen),
      source_(std::move(source)),
      record_(std::move(record)),
      folder_(createDownloadDir() + "/"),
      done_(std::move(done)) {}

void PatchDownload::start() {
  if (!record_.platformPatch) return nextCommon();
  screen_.updateTips("正在准备下载平台资源", "");
  const std::string key = platformArchiveKey();
  const std::string newBuild = std::to_string(record_.version[3]);
  if (engine::deviceStore().text(key) == newBuild) return nextCommon();

  const PatchStep& first = record_.steps.front();
  const std::string& version = clientSettings().currentVersion;
  fetch({
      .url = fmt::format("{}hotupdate/{}/{}/{}/update_platform.zip", source_.platform, first.to, first.from,
                         urlEncode(source_.channel)),
      .file = folder_ + source_.channel + newBuild + version.substr(version.rfind('.') + 1) + "_1.zip",
      .unpackFault = "解压缩平台资源错误，点击重试",
      // This channel has no resources of its own, or a hotel's network answers for the server: the next start
      // asks again.
      .missing = [this] { nextCommon(); },
      .done =
          [=, this] {
            engine::deviceStore().setText(key, newBuild);
            nextCommon();
          },
  });
}

void PatchDownload::nextCommon() {
  if (!record_.commonPatch || midCount_ >= record_.steps.size()) return done_();
  const PatchStep& step = record_.steps[midCount_];
  const std::string builds = step.from + "-" + step.to;
  screen_.updateTips("正在准备下载通用资源" + builds, "");
  Archive archive{
      .url = fmt::format("{}hotupdate/{}/{}/{}", source_.common, step.to, step.from,
                         GameGlobal.iosPlat ? "update_ios.zip" : "update.zip"),
      .file = folder_ + source_.channel + step.to + "_" + step.from + "_2.zip",
      .name = "(" + builds + ")",
      .unpackFault = "解压缩通用资源错误，点击重试",
      .build = step.to,
      .done =
          [this] {
            reloadClientSettings();
            ++midCount_;
            nextCommon();
          },
  };
  archive.missing = [=, this] {
    screen_.updateTips("获取不到服务器的更新文件" + builds);
    screen_.offer("点击重试", [this] { nextCommon(); });
  };
  fetch(archive);
}

void PatchDownload::fetch(const Archive& archive) {
  HttpFileLoader::getLength(archive.url, [=, this](int code, std::int64_t length, auto&) {
    if (code == 0) return download(archive, length);
    if (code == 1) return archive.missing();
    screen_.offer("网络异常，点击重试", [=, this] { fetch(archive); });
  });
}

// An archive that broke off goes on where it stopped, also after a restart of the client. A retry asks for
// the length again, since the server may have another archive by now.
void PatchDownload::download(const Archive& archive, std::int64_t total) {
  const std::int64_t have = PlFileLoader::getLocalFileLength(archive.file);
  if (have > total) PlFileLoader::deleteFile(archive.file);
  if (have > 0 && have == total) return unpack(archive, [=, this] { download(archive, total); });

  const std::int64_t startPos = have > total ? 0 : have;
  const auto progress = [=, this](int, std::int64_t received, std::int64_t expected) {
    received += startPos;
    expected += startPos;
    const int percent = expected > 0 ? static_cast<int>(received * 100 / expected) : 0;
    screen_.percent = percent;
    screen_.updateTips(
        fmt::format("{}下载进度 {}%  {}/{}", archive.name, percent, sizeText(received), sizeText(expected)));
  };
  HttpFileLoader::downLoad(archive.url, archive.file, startPos, total, progress, [=, this](int code) {
    const auto again = [=, this] { fetch(archive); };
    if (code == PlFileLoader::notKept) return screen_.offer("请检查剩余存储空间，点击重试", again);
    if (code != 0) return screen_.offer("网络异常，点击重试", again);
    unpack(archive, [=, this] {
      startWithoutPatches();
      screen_.offer(archive.unpackFault, again);
    });
  });
}

// Only an archive that arrived whole is kept, and its last use is to be unpacked. The record of the build
// that the patches have reached comes last: a client that ends before it applies the archive again. An
// archive that names another build than it leads to is refused, since no server knows a way on from there.
void PatchDownload::unpack(const Archive& archive, std::function<void()> damaged) {
  const auto unpacked = [=](const std::string& fault) {
    PlFileLoader::deleteFile(archive.file);
    if (!fault.empty()) return damaged();
    patchesAreNew();
    archive.done();
  };
  const auto leadsTo = [build = archive.build](const std::string& record) {
    const auto json = nlohmann::json::parse(record, nullptr, false);
    return json.is_object() && json.contains("newVersion") && json["newVersion"].dump() == build;
  };
  constexpr const char* record = "settings/VersionDiff.json";
  const auto isResource = [](std::string_view path) { return path != record; };
  unpacking_ = unzipInBackground(archive.file, patchFolder().string(), unpacked,
                                 archive.build.empty() ? UnzipRules{.takes = isResource}
                                                       : UnzipRules{.last = record, .accepts = leadsTo});
}

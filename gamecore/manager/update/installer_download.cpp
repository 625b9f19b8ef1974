#include "gamecore/manager/update/installer_download.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <openssl/evp.h>

#include <algorithm>
#include <fstream>

#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/helper.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace {

constexpr std::size_t kDigestLength = 32;

// An installer is too large to be held in memory.
std::string get_file_md5(const std::string& path) {
  const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> digest(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  EVP_DigestInit_ex(digest.get(), EVP_md5(), nullptr);
  std::ifstream file(path, std::ios::binary);
  if (!file) return {};
  std::vector<char> block(1 << 20);
  while (file.read(block.data(), static_cast<std::streamsize>(block.size())) || file.gcount() > 0)
    EVP_DigestUpdate(digest.get(), block.data(), static_cast<std::size_t>(file.gcount()));
  std::array<unsigned char, kDigestLength / 2> bytes;
  EVP_DigestFinal_ex(digest.get(), bytes.data(), nullptr);
  return fmt::format("{:02x}", fmt::join(bytes, ""));
}

MessageDispatcher& native() { return MessageDispatcher::getInstance(); }

}  // namespace

InstallerDownload::InstallerDownload(UpdateScreen& screen, Source source)
    : screen_(screen), source_(std::move(source)) {}

InstallerDownload::~InstallerDownload() {
  native().handlers.installerStatus = nullptr;
  native().handlers.installerProgress = nullptr;
}

void InstallerDownload::start() {
  const std::string& folder = native().getDiskCacheDir();
  if (folder.empty()) {
    native().device.openUrl(source_.webPage);
    return screen_.offer("点击开始下载", [this] { start(); });
  }
  native().handlers.installerStatus = [this](int status) { ended(status); };
  native().handlers.installerProgress = [this](int percent, std::int64_t received, std::int64_t expected) {
    screen_.percent = percent;
    screen_.updateTips(
        fmt::format("主程序升级中，下载进度 {}%  {}/{}", percent, sizeText(received), sizeText(expected)));
  };
  screen_.updateTips("正在准备下载，请稍后", "");
  native().startDownloadApk(source_.installer, folder);
}

void InstallerDownload::ended(int status) {
  switch (status) {
    case DownloadStatus::done:
      return askDigest(3);
    case DownloadStatus::cannotCreateFile:
      return fail("不能创建文件!请下载重新安装", "点击开始下载");
    case DownloadStatus::networkError:
      return fail("网络错误!请下载重新安装", "点击开始下载");
    case DownloadStatus::invalidAddress:
      return fail("3地址无效!请下载重新安装", "点击开始下载");
    case DownloadStatus::unpackError:
      return fail("解压错误!请下载重新安装", "点击开始下载");
    default:
      return fail("未知错误!请下载重新安装", "点击开始下载");
  }
}

void InstallerDownload::askDigest(int triesLeft) {
  asking_ = httpFetch(source_.digest, {.totalSeconds = 2}, [this, triesLeft](const HttpAnswer& answer) {
    const std::string digest = answer.ok() ? answer.body : "";
    if (digest.size() != kDigestLength && triesLeft > 1) return askDigest(triesLeft - 1);
    check(digest);
  });
}

void InstallerDownload::check(const std::string& digest) {
  const std::string installer = native().getDiskCacheDir() + "/client.apk";
  if (digest.size() == kDigestLength && digest == get_file_md5(installer)) {
    native().device.openApkFile(installer);
    return screen_.offer("点击开始安装", [this] { askDigest(3); });  // for whoever has put it off
  }
  fail("校验错误，安装包已损坏，请点击开始重新下载", "点击开始重新下载");
  std::string version = clientSettings().currentVersion;
  std::ranges::replace(version, '.', '_');
  startasynchronousphp(clientSettings().errorPage +
                       "?error=" + urlEncode("md5error_" + source_.device + version));
}

void InstallerDownload::fail(const std::string& reason, const std::string& prompt) {
  native().deleteUpgradeFile();
  screen_.updateTips(reason);
  screen_.offer(prompt, [this] { start(); });
}

// Applies the patches that the update server names: the archive of this build's channel, then the common
// archives in their order. Patches bring data, layouts and pictures, never code.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "gamecore/manager/update/update_screen.h"
#include "gamecore/manager/update/version_record.h"
#include "native/unzip.h"

class PatchDownload {
 public:
  struct Source {
    std::string common, platform;  // addresses of the two kinds of archives, ending in "/"
    std::string channel;
  };

  PatchDownload(UpdateScreen&, Source, VersionRecord, std::function<void()> done);
  void start();

 private:
  struct Archive {
    std::string url, file;
    std::string name;         // as the progress line calls it
    std::string unpackFault;  // what the player reads when it can't be unpacked
    std::string build;        // that it leads to; only common archives do
    std::function<void()> missing, done;
  };

  void nextCommon();
  void fetch(const Archive&);
  void download(const Archive&, std::int64_t total);
  void unpack(const Archive&, std::function<void()> damaged);

  UpdateScreen& screen_;
  const Source source_;
  const VersionRecord record_;
  const std::string folder_;
  std::function<void()> done_;
  std::size_t midCount_ = 0;  // the archive of the chain that is being applied
  UnzipTask unpacking_;
};

// Fetches the new installer on Android and hands it to the device only when its digest is the one that the
// server names.
#pragma once
#include <functional>
#include <string>

#include "gamecore/manager/update/update_screen.h"
#include "native/http.h"

class InstallerDownload {
 public:
  struct Source {
    std::string installer;  // address of the file
    std::string webPage;    // for devices without room for it
    std::string digest;     // answers with the installer's MD5 digest
    std::string device;     // id for the error report
  };

  InstallerDownload(UpdateScreen&, Source);
  ~InstallerDownload();
  void start();

 private:
  void ended(int status);
  void askDigest(int triesLeft);
  void check(const std::string& digest);
  void fail(const std::string& reason, const std::string& prompt);

  UpdateScreen& screen_;
  const Source source_;
  HttpRequest asking_;
};

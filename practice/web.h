// The web end of the practice server: the server list, the login notice, the version record, voice files, and
// patch and package archives. Only the last part of an address counts, so that any base address will do.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace practice {

/// What the pages tell; may be changed while they are served.
struct Pages {
  int gamePort = 0;
  std::int32_t openedTime = 0;
  std::string serverStatus = "0";  // "1" maintenance, "2" announced
  std::string notice =
      "<font color='#ffd36b'>欢迎来到练习服务器</font>\n放心去闯吧，也可以和朋友一起来。#####"
      "<font color='#ffd36b'>今日提示</font>\n点击屏幕左侧的任务，它会带你前往目的地。";
  /// Header lines of the version record.
  std::vector<std::pair<std::string, std::string>> version = {{"cs_version", "1.0.0.2116#0#0#0#0"}};
  std::string commands;  // what "/practice" lists
};

class Web {
 public:
  /// `folder` holds what lies below "hotupdate/" and "segload/".
  Web(int port, std::string folder);
  ~Web();

  std::string address() const;
  void serve(const Pages&);
  Pages pages() const;

  /// Lines that came in over "/practice/<line>" since the last call.
  std::vector<std::string> commands();

 private:
  struct Inside;
  std::unique_ptr<Inside> inside_;
};

}  // namespace practice

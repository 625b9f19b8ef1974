// Fetching over HTTP without waiting: requests run side by side and answer on the main thread, from
// pollNative() (native/native.h). Only http and https addresses are followed, certificates are checked.
#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

struct HttpOptions {
  double connectSeconds = 10;
  double stallSeconds = 20;  // without a byte for so long the request fails
  double totalSeconds = 0;   // 0: as long as it takes
  bool headersOnly = false;
  std::string post;       // sent as the body of a POST when not empty
  std::string saveTo;     // the body goes into this file instead of HttpAnswer::body
  std::int64_t from = 0;  // with saveTo: go on behind this many bytes; a server that can't starts over
  std::int64_t atMost = std::int64_t{1} << 30;  // a longer file fails, if announced before its first byte
  std::int64_t bytesPerSecond = 0;              // 0: no limit
  std::function<void(std::int64_t received, std::int64_t expected)> progress;
};

struct HttpAnswer {
  enum class Fault { none, address, network, file };
  Fault fault = Fault::none;
  int status = 0;       // as the server gave it: 200, 404
  std::string headers;  // of the last answer, lines end in CR LF
  std::string body;
  std::int64_t length = -1;  // as announced by the server; -1 when it did not say

  bool ok() const { return fault == Fault::none && status >= 200 && status < 300; }
};

/// A request under way. It ends without an answer when its owner lets go of it.
class HttpRequest {
 public:
  HttpRequest() = default;
  HttpRequest(HttpRequest&&) noexcept = default;
  HttpRequest& operator=(HttpRequest&&) noexcept;
  ~HttpRequest();

  bool running() const;
  void cancel();
  /// Lets the request go on by itself.
  void detach();
  void setSpeed(std::int64_t bytesPerSecond);
  void pause(bool);

 private:
  friend HttpRequest httpFetch(const std::string&, HttpOptions, std::function<void(const HttpAnswer&)>);
  std::shared_ptr<struct HttpTransfer> transfer_;
};

[[nodiscard]] HttpRequest httpFetch(const std::string& url, HttpOptions,
                                    std::function<void(const HttpAnswer&)> done);

/// `text` as it stands in a query value.
std::string urlEncode(std::string_view text);

void pollHttp();

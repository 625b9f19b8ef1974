// A small HTTP server on this machine, for the practice server and for tests of downloads. It answers one
// request after the other in a thread of its own, and closes the connection behind each answer.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

struct HttpQuestion {
  std::string method;                        // "GET", "HEAD"
  std::string target;                        // as it was sent
  std::string path;                          // of the target, decoded
  std::map<std::string, std::string> query;  // of the target, decoded
  std::string range;                         // the header of this name
  bool isFromOtherSite = false;              // a page of another site asks, in somebody's browser
  std::string body;
};

/// A client that asks for the end of the body gets that alone, unless `inPieces`.
struct HttpReply {
  int status = 200;
  std::string body;
  std::string type = "text/plain; charset=utf-8";
  std::vector<std::pair<std::string, std::string>> headers;
  bool inPieces = false;  // the length isn't announced
};

class HttpServer {
 public:
  /// Port 0 takes any free one. Throws when the port is taken. `answer` is called in the server's thread.
  HttpServer(int port, std::function<HttpReply(const HttpQuestion&)> answer);
  ~HttpServer();

  std::string url(const std::string& path = {}) const;

 private:
  struct Inside;
  std::unique_ptr<Inside> inside_;
};

// HTTP requests that wait for each other: one runs at a time, in the order in which they were asked for.
// The update screen works with it before the rest of the client is there.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

namespace HttpFileLoader {

/// How a request ended: 0 well, 1 the server has no such file, anything else is a failure of the network.
using Code = int;

void init();
/// Ends the running request and drops the waiting ones. Until the next `init` every request is refused.
void exit();

// All of these return false when the request was refused; then no callback comes.

/// Asks for the size in bytes and the header lines of the response.
bool getLength(const std::string& url,
               std::function<void(Code, std::int64_t length, const std::string& headers)> done);

/// Also refused while the very same address is being fetched.
bool getContent(const std::string& url, std::function<void(Code, const std::string& content)> done);

/// Goes on behind the first `startPos` bytes of the file; progress counts without them. A server that sends
/// more than `totalLen` bytes in all fails.
bool downLoad(const std::string& url, const std::string& fileName, std::int64_t startPos,
              std::int64_t totalLen,
              std::function<void(int percent, std::int64_t received, std::int64_t expected)> progress,
              std::function<void(Code)> done);

}  // namespace HttpFileLoader

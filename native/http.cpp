/*
 * Runs HTTP requests side by side on one curl multi handle, driven by pollHttp(). httpFetch()
 * fills a transfer that the caller's HttpRequest and the list of running ones then share, so a
 * detached request goes on without its owner. During a poll curl hands headers, body and progress
 * to the callbacks; then progress is told, finished transfers are concluded and ended, and last
 * their answers are given. Nothing here is locked, so requests and polls must stay on one thread.
 */
#include "native/http.h"

#include <curl/curl.h>

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <vector>

#include "gamecore/log/log.h"

// Curl keeps raw pointers to this object and into its options, so it must neither move nor die
// before end() has removed the handle.
struct HttpTransfer {
  HttpOptions options;
  std::function<void(const HttpAnswer&)> done;
  HttpAnswer answer;
  CURL* easy = nullptr;  // null once it has ended
  std::ofstream file;
  // Starts at options.from when a file is continued, so it counts the bytes kept from before as
  // well.
  std::int64_t written = 0;  // length of the file
  std::int64_t received = 0, expected = 0;
  // moved is set by onProgress() and taken back by tellProgress(); paused is what onBody() looks
  // at.
  bool moved = false, paused = false;

  void end();
};

namespace {

// Texts and lists; files go to the disk as they come.
constexpr std::size_t kLargestBody = 64 * 1024 * 1024;

// Never destroyed, so that requests held by other statics can end after it.
struct Http {
  // The comma makes sure that curl is set up globally before its first handle is created.
  CURLM* multi = (curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init());
  std::vector<std::shared_ptr<HttpTransfer>> running;
};

Http& http() {
  static auto& only = *new Http;
  return only;
}

int statusOf(HttpTransfer& transfer) {
  long status = 0;
  curl_easy_getinfo(transfer.easy, CURLINFO_RESPONSE_CODE, &status);
  return static_cast<int>(status);
}

// Whether the server sends the rest that was asked for, and not the whole file again.
bool sendsTheRest(HttpTransfer& transfer) {
  // With from = 1000 the lower-cased headers must contain "content-range: bytes 1000-". The dash
  // at the end keeps a range that starts at 10005 from matching.
  if (transfer.options.from == 0 || statusOf(transfer) != 206) return false;
  std::string headers = transfer.answer.headers;
  std::transform(headers.begin(), headers.end(), headers.begin(),
                 [](unsigned char c) { return std::tolower(c); });
  return headers.find(fmt::format("content-range: bytes {}-", transfer.options.from)) != headers.npos;
}

/// -1 when the server did not say.
std::int64_t announcedLength(const HttpTransfer& transfer) {
  curl_off_t length = -1;
  curl_easy_getinfo(transfer.easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
  return length;
}

// Called with the first piece of the body, since status and headers are known only then. On false
// the transfer is aborted; unless a file fault was set here, conclude() reports it as a network
// fault.
bool openFile(HttpTransfer& transfer) {
  const auto& options = transfer.options;
  const std::filesystem::path path = options.saveTo;
  std::error_code fault;
  if (path.has_parent_path()) std::filesystem::create_directories(path.parent_path(), fault);
  const bool goOn = sendsTheRest(transfer);
  transfer.written = goOn ? options.from : 0;
  const std::int64_t length = announcedLength(transfer);
  // For a continued file the server announces only the rest, so the kept bytes count against the
  // limit: with atMost 1000 and 400 kept, 601 more are refused. An unknown length of -1 passes,
  // and onBody() counts instead.
  if (length > options.atMost - transfer.written) return false;
  if (const auto disk = std::filesystem::space(path.parent_path(), fault);
      !fault && length > static_cast<std::int64_t>(disk.available)) {
    transfer.answer.fault = HttpAnswer::Fault::file;
    return false;
  }
  // The file may be longer than from, and appending writes at its end. With 1500 bytes on disk and
  // from = 1000, the last 500 must go first or the new bytes would land behind them.
  if (goOn) std::filesystem::resize_file(path, static_cast<std::uintmax_t>(options.from), fault);
  transfer.file.open(path, goOn ? std::ios::binary | std::ios::app : std::ios::binary | std::ios::trunc);
  if (!transfer.file) transfer.answer.fault = HttpAnswer::Fault::file;
  return transfer.file.good();
}

std::size_t onHeader(char* data, std::size_t, std::size_t size, void* user) {
  auto& headers = static_cast<HttpTransfer*>(user)->answer.headers;
  const std::string_view line(data, size);
  if (line.starts_with("HTTP/")) headers.clear();  // the answer behind a redirection
  headers += line;
  return size;
}

// Returning anything but size makes curl abort the transfer with a write error, which conclude()
// then sees.
std::size_t onBody(char* data, std::size_t, std::size_t size, void* user) {
  auto& transfer = *static_cast<HttpTransfer*>(user);
  // Curl keeps this piece and delivers it again after the pause, so it must not be stored or
  // counted before this check.
  if (transfer.paused) return CURL_WRITEFUNC_PAUSE;
  if (transfer.options.saveTo.empty()) {
    if (transfer.answer.body.size() + size > kLargestBody) return 0;
    transfer.answer.body.append(data, size);
    return size;
  }
  // The body of an error page is swallowed, so a 404 neither creates nor overwrites the file.
  if (statusOf(transfer) / 100 != 2) return size;
  if (!transfer.file.is_open() && !openFile(transfer)) return 0;
  transfer.written += static_cast<std::int64_t>(size);
  if (transfer.written > transfer.options.atMost) return 0;
  // The fault is set before aborting, so that conclude() does not take a full disk for a network
  // fault.
  if (!transfer.file.write(data, static_cast<std::streamsize>(size))) {
    transfer.answer.fault = HttpAnswer::Fault::file;
    return 0;
  }
  return size;
}

// Only notes the numbers. The owner's callback may cancel the request, and curl does not allow a
// handle to be removed from inside its own callbacks.
int onProgress(void* user, curl_off_t expected, curl_off_t received, curl_off_t, curl_off_t) {
  auto& transfer = *static_cast<HttpTransfer*>(user);
  transfer.moved = transfer.moved || received != transfer.received;
  transfer.received = received;
  transfer.expected = expected;
  return 0;
}

// Connect and total times go to curl in milliseconds, the stall time in whole seconds and at least
// one: 0.5 becomes 1. A total of 0 means no limit to curl too.
void prepare(HttpTransfer& transfer, const std::string& url) {
  const HttpOptions& options = transfer.options;
  CURL* easy = transfer.easy;
  // curl_easy_setopt is variadic and converts nothing, so each value must already have the type
  // curl reads: long for plain numbers, curl_off_t for the LARGE options.
  const auto set = [easy](CURLoption option, auto value) { curl_easy_setopt(easy, option, value); };
  set(CURLOPT_URL, url.c_str());
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  set(CURLOPT_FOLLOWLOCATION, 1L);
  set(CURLOPT_MAXREDIRS, 5L);
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_QUICK_EXIT, 1L);  // a name still being looked up must not hold up who gives up on it
  set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(options.connectSeconds * 1000));
  set(CURLOPT_LOW_SPEED_LIMIT, 1L);
  set(CURLOPT_LOW_SPEED_TIME, std::max(1L, static_cast<long>(options.stallSeconds)));
  set(CURLOPT_TIMEOUT_MS, static_cast<long>(options.totalSeconds * 1000));
  set(CURLOPT_MAX_RECV_SPEED_LARGE, static_cast<curl_off_t>(options.bytesPerSecond));
  if (options.headersOnly) set(CURLOPT_NOBODY, 1L);
  // Curl does not copy the body of a POST; it reads options.post in place while sending.
  if (!options.post.empty()) {
    set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(options.post.size()));
    set(CURLOPT_POSTFIELDS, options.post.c_str());
  }
  // Not CURLOPT_RESUME_FROM: that fails when a server sends the whole file again, which is as good.
  if (options.from > 0) set(CURLOPT_RANGE, fmt::format("{}-", options.from).c_str());
  set(CURLOPT_HEADERFUNCTION, onHeader);
  set(CURLOPT_HEADERDATA, &transfer);
  set(CURLOPT_WRITEFUNCTION, onBody);
  set(CURLOPT_WRITEDATA, &transfer);
  set(CURLOPT_NOPROGRESS, 0L);
  set(CURLOPT_XFERINFOFUNCTION, onProgress);
  set(CURLOPT_XFERINFODATA, &transfer);
}

// Must run before end(), as status, length and address are read from the handle that end()
// destroys.
void conclude(HttpTransfer& transfer, CURLcode code) {
  HttpAnswer& answer = transfer.answer;
  answer.status = statusOf(transfer);
  answer.length = announcedLength(transfer);
  if (code == CURLE_OK && answer.ok() && !transfer.options.saveTo.empty()) {
    if (!transfer.file.is_open()) openFile(transfer);  // an empty file is a file
    transfer.file.close();
    // Closing writes out what was still buffered, so a failed write may show only here.
    if (!transfer.file) answer.fault = HttpAnswer::Fault::file;
  }
  // A 404 arrives with CURLE_OK and keeps Fault::none; ok() tells it apart by its status. A file
  // fault set earlier must not be overwritten below.
  if (code == CURLE_OK || answer.fault != HttpAnswer::Fault::none) return;
  const bool address = code == CURLE_URL_MALFORMAT || code == CURLE_UNSUPPORTED_PROTOCOL;
  answer.fault = address ? HttpAnswer::Fault::address : HttpAnswer::Fault::network;
  const char* url = nullptr;
  curl_easy_getinfo(transfer.easy, CURLINFO_EFFECTIVE_URL, &url);
  const std::string_view whole = url ? url : "";
  // Queries carry tokens.
  Log::info("http", "{}: {}", whole.substr(0, whole.find('?')), curl_easy_strerror(code));
}

void tellProgress() {
  // A copy, since a callback may start and end requests.
  const auto running = http().running;
  for (const auto& transfer : running) {
    // The handle is null when a callback earlier in this loop has ended this request.
    if (!std::exchange(transfer->moved, false) || !transfer->easy || !transfer->options.progress) continue;
    Log::guard("progress of a download",
               [&] { transfer->options.progress(transfer->received, transfer->expected); });
  }
}

}  // namespace

// May be called twice; the second call does nothing. The caller must hold a shared_ptr of its own,
// because leaving the running list may drop the last other one.
void HttpTransfer::end() {
  if (!easy) return;
  curl_multi_remove_handle(http().multi, easy);
  curl_easy_cleanup(easy);
  easy = nullptr;
  file.close();
  std::erase_if(http().running, [this](const auto& other) { return other.get() == this; });
}

HttpRequest::~HttpRequest() { cancel(); }

HttpRequest& HttpRequest::operator=(HttpRequest&& other) noexcept {
  // The request held so far moves into other and is ended at once, not when other happens to be
  // destroyed.
  std::swap(transfer_, other.transfer_);
  other.cancel();
  return *this;
}

bool HttpRequest::running() const { return transfer_ && transfer_->easy; }

void HttpRequest::cancel() {
  const auto ended = std::exchange(transfer_, nullptr);
  if (!ended) return;
  ended->end();
  // The transfer may already wait in the ended list of pollHttp(); without its callback it stays
  // silent there.
  ended->done = nullptr;
}

// The running list still holds the transfer, so it goes on and answers, but can no longer be
// cancelled or slowed from here.
void HttpRequest::detach() { transfer_.reset(); }

void HttpRequest::setSpeed(std::int64_t bytesPerSecond) {
  if (running()) curl_easy_setopt(transfer_->easy, CURLOPT_MAX_RECV_SPEED_LARGE, curl_off_t{bytesPerSecond});
}

void HttpRequest::pause(bool paused) {
  if (!running()) return;
  // The flag must change before curl resumes, since curl_easy_pause may deliver the held piece to
  // onBody() right away. Pausing itself takes effect with the next piece that arrives.
  transfer_->paused = paused;
  if (!paused) curl_easy_pause(transfer_->easy, CURLPAUSE_CONT);
}

// The callback is called from a later pollHttp(), not from in here, even when the address is
// malformed.
HttpRequest httpFetch(const std::string& url, HttpOptions options,
                      std::function<void(const HttpAnswer&)> done) {
  HttpRequest request;
  request.transfer_ = std::make_shared<HttpTransfer>();
  HttpTransfer& transfer = *request.transfer_;
  std::error_code absent;
  const auto have = options.from > 0 ? std::filesystem::file_size(options.saveTo, absent) : 0;
  // Never continues behind the end of what is there: from = 5000 with a file of 3000 bytes becomes
  // 3000, and a missing file gives 0.
  options.from = absent ? 0 : std::min(options.from, static_cast<std::int64_t>(have));
  transfer.options = std::move(options);
  transfer.done = std::move(done);
  transfer.easy = curl_easy_init();
  prepare(transfer, url);
  curl_multi_add_handle(http().multi, transfer.easy);
  http().running.push_back(request.transfer_);
  return request;
}

// Works byte by byte, so "a b" becomes "a%20b" and a UTF-8 letter of two bytes becomes two
// escapes.
std::string urlEncode(std::string_view text) {
  std::string out;
  for (unsigned char byte : text) {
    const bool plain = std::isalnum(byte) || byte == '-' || byte == '_' || byte == '.' || byte == '~';
    out += plain ? std::string(1, static_cast<char>(byte)) : fmt::format("%{:02X}", byte);
  }
  return out;
}

void pollHttp() {
  Http& all = http();
  if (all.running.empty()) return;
  int running = 0, left = 0;
  curl_multi_perform(all.multi, &running);
  tellProgress();
  // Answers wait here until curl's messages are read, since a callback may start or cancel
  // requests and so change the running list.
  std::vector<std::shared_ptr<HttpTransfer>> ended;
  while (const CURLMsg* message = curl_multi_info_read(all.multi, &left)) {
    if (message->msg != CURLMSG_DONE) continue;
    const auto found = std::find_if(all.running.begin(), all.running.end(),
                                    [&](const auto& one) { return one->easy == message->easy_handle; });
    if (found == all.running.end()) continue;
    // A copy of the pointer, because end() erases the element that found points to. The message
    // also dies with the handle, so its result is read before that.
    const auto transfer = *found;
    conclude(*transfer, message->data.result);
    transfer->end();
    ended.push_back(transfer);
  }
  for (const auto& transfer : ended) {
    // Taken out first: it may let go of this very request.
    const auto done = std::exchange(transfer->done, nullptr);
    if (done) Log::guard("an answer over HTTP", [&] { done(transfer->answer); });
  }
}

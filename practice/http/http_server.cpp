/*
 * Serves HTTP on the loopback address from one background thread. Inside owns the acceptor and
 * turns each connection into a Visit, which reads the head, then the body, hands the question to
 * the given Answer and writes the reply. Each connection carries one question; it closes when the
 * last pending operation lets go of its Visit. The Answer runs on the server's thread, so a slow
 * one holds up all other connections, and data it shares with other threads needs care.
 */
#include "practice/http/http_server.h"

#define ASIO_STANDALONE
#include <asio.hpp>
#include <cctype>
#include <charconv>
#include <stdexcept>
#include <system_error>
#include <thread>

using asio::ip::tcp;

namespace {

using Answer = std::function<HttpReply(const HttpQuestion&)>;

constexpr std::size_t kLongest = 16 << 20;  // request

/// Takes what stands before `end` off `rest`, and `end` too.
std::string_view upTo(std::string_view end, std::string_view& rest) {
  // Without `end` the whole rest is the part and nothing remains; the min below keeps the cut
  // within the text. From "a=b", upTo("=") returns "a" and leaves "b".
  const std::string_view part = rest.substr(0, rest.find(end));
  rest.remove_prefix(std::min(part.size() + end.size(), rest.size()));
  return part;
}

template <class Number>
bool reads(std::string_view text, Number& number, int base = 10) {
  const char* end = text.data() + text.size();
  // The number must fill the whole text: "12x" fails because parsing stops at the x.
  return !text.empty() && std::from_chars(text.data(), end, number, base).ptr == end;
}

std::string decoded(std::string_view text) {
  std::string plain;
  while (!text.empty()) {
    unsigned char code = 0;
    // "%41" becomes "A". A percent sign without two hex digits after it stays as it is, and so
    // does a plus sign.
    const bool coded = text[0] == '%' && text.size() > 2 && reads(text.substr(1, 2), code, 16);
    plain += coded ? static_cast<char>(code) : text[0];
    text.remove_prefix(coded ? 3 : 1);
  }
  return plain;
}

/// The value of a header line; `name` in small letters.
std::string_view header(std::string_view head, std::string_view name) {
  const auto same = [](char one, char other) {
    return std::tolower(static_cast<unsigned char>(one)) == other;
  };
  while (!head.empty()) {
    std::string_view line = upTo("\r\n", head);
    // The first matching line wins. The result is a view into `head` and lives no longer than the
    // text behind it.
    if (std::ranges::equal(upTo(":", line), name, same))
      return line.substr(std::min(line.find_first_not_of(' '), line.size()));
  }
  return {};
}

HttpQuestion questionOf(std::string_view head, std::string_view body) {
  HttpQuestion question;
  // The order matters: each upTo() shortens `head`, first by the method, then by the target. What
  // is left of the first line matches no header name.
  question.method = upTo(" ", head);
  question.target = upTo(" ", head);
  question.range = header(head, "range");
  question.isFromOtherSite = header(head, "sec-fetch-site").ends_with("-site");  // "cross-site", "same-site"
  question.body = body;
  std::string_view target = question.target;
  question.path = decoded(upTo("?", target));
  while (!target.empty()) {
    // "a=1&a=2" keeps the 2, and a name without "=" gets an empty value.
    std::string_view value = upTo("&", target);
    const std::string name = decoded(upTo("=", value));
    question.query[name] = decoded(value);
  }
  return question;
}

/// Leaves the part that `range` asks for: "bytes=100-".
void cut(HttpReply& reply, std::string_view range) {
  const std::size_t length = reply.body.size();
  std::size_t from = 0;
  // The tests run from left to right and consume `range` on the way. Of "bytes=100-199" only the
  // 100 is used, and the reply runs to the end of the body; "bytes=-5" has no start and leaves the
  // reply whole.
  if (reply.status != 200 || reply.inPieces || upTo("=", range) != "bytes" || !reads(upTo("-", range), from))
    return;
  if (from >= length) {
    reply = {.status = 416};
    return;
  }
  reply.status = 206;
  // For a body of 1000 bytes and "bytes=100-" this says "bytes 100-999/1000".
  reply.headers.emplace_back("Content-Range", fmt::format("bytes {}-{}/{}", from, length - 1, length));
  reply.body.erase(0, from);
}

std::string textOf(const HttpReply& reply, bool headOnly) {
  std::string text =
      fmt::format("HTTP/1.1 {} \r\nConnection: close\r\nContent-Type: {}\r\n", reply.status, reply.type);
  for (const auto& [name, value] : reply.headers) text += fmt::format("{}: {}\r\n", name, value);
  // A reply in pieces names no length; the closing of the connection marks its end. An answer to
  // HEAD names the length of the body it leaves out.
  if (!reply.inPieces) text += fmt::format("Content-Length: {}\r\n", reply.body.size());
  return text + "\r\n" + (headOnly ? "" : reply.body);
}

/// One connection. It lives as long as something is read or written.
struct Visit : std::enable_shared_from_this<Visit> {
  Visit(tcp::socket socket, const Answer& answer) : socket(std::move(socket)), answer(answer) {}

  void read() {
    // Who connects and asks nothing would take up one of the machine's connections for good.
    patience.async_wait([visit = weak_from_this()](asio::error_code answered) {
      asio::error_code ignored;
      if (const auto self = visit.lock(); self && !answered) self->socket.close(ignored);
    });
    asio::async_read_until(socket, asio::dynamic_buffer(text, kLongest), "\r\n\r\n",
                           [self = shared_from_this()](asio::error_code fault, std::size_t length) {
                             if (!fault) self->readBody(length);
                           });
  }

  void readBody(std::size_t head) {
    std::size_t length = 0;
    reads(header(std::string_view(text).substr(0, head), "content-length"), length);
    // Returning starts no new operation, so the visit ends and the connection closes without a
    // reply.
    if (length > kLongest) return;
    // The first read may have brought part of the body along. With a head of 200, a length of 50
    // and 230 bytes read, 20 are missing; the max keeps the unsigned difference from going below
    // 0.
    const std::size_t missing = std::max(head + length, text.size()) - text.size();
    asio::async_read(socket, asio::dynamic_buffer(text), asio::transfer_exactly(missing),
                     [self = shared_from_this(), head](asio::error_code fault, std::size_t) {
                       if (!fault) self->write(head);
                     });
  }

  void write(std::size_t head) {
    patience.cancel();
    const HttpQuestion question =
        questionOf(std::string_view(text).substr(0, head), std::string_view(text).substr(head));
    HttpReply reply;
    try {
      // An exception that left this handler would end io.run() and with it the thread, so it
      // becomes a reply with status 500.
      reply = answer(question);
    } catch (const std::exception& fault) {
      reply = {.status = 500, .body = fault.what()};
    }
    cut(reply, question.range);
    // The text must stay in place until the write is done; the handler below holds the visit for
    // that long.
    text = textOf(reply, question.method == "HEAD");
    asio::async_write(socket, asio::buffer(text),
                      [self = shared_from_this()](asio::error_code, std::size_t) {});
  }

  tcp::socket socket;
  asio::steady_timer patience{socket.get_executor(), std::chrono::minutes(1)};
  const Answer& answer;
  std::string text;  // the request, then the reply
};

}  // namespace

struct HttpServer::Inside {
  // Declared before `io`, so it is destroyed after it: visits still pending in `io` refer to this
  // answer.
  Answer answer;
  asio::io_context io;
  tcp::acceptor acceptor;
  std::thread thread;

  Inside(int port, Answer answer)
      : answer(std::move(answer)),
        acceptor(io, {asio::ip::address_v4::loopback(), static_cast<std::uint16_t>(port)}) {
    // Must come before the thread starts, because io.run() returns at once when there is nothing
    // to wait for.
    accept();
    thread = std::thread([this] { io.run(); });
  }
  ~Inside() {
    // Makes run() return even with connections open, so that the join does not wait for them.
    io.stop();
    thread.join();
  }

  void accept() {
    acceptor.async_accept([this](asio::error_code fault, tcp::socket socket) {
      if (!fault) std::make_shared<Visit>(std::move(socket), answer)->read();
      // Waits for the next connection even after a failed one.
      accept();
    });
  }
};

// The try encloses the initialiser as well, since binding the port happens while Inside is being
// built.
HttpServer::HttpServer(int port, Answer answer) try
    : inside_(std::make_unique<Inside>(port, std::move(answer))) {
} catch (const std::system_error&) {
  throw std::runtime_error(fmt::format("port {} is taken", port));
}

// Defined here because the unique_ptr needs the complete Inside to delete it.
HttpServer::~HttpServer() = default;

std::string HttpServer::url(const std::string& path) const {
  // The port comes from the acceptor, so the address is right even if port 0 let the system choose
  // one.
  return fmt::format("http://127.0.0.1:{}{}", inside_->acceptor.local_endpoint().port(), path);
}

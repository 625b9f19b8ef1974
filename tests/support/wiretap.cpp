/*
 * Cuts the bytes of both directions into frames, so that single messages can be noted, held back
 * or added. Requests go through write and replies through poll, both filtered by passes; what say
 * queues joins the next poll unfiltered, even while replies are late. The link's state is a copy,
 * renewed on open, close and poll.
 */
#include "tests/support/wiretap.h"

#include "gamecore/proto/system.h"

void Wiretap::open(const std::string& address, int port) {
  fromClient_ = fromServer_ = {};
  greeting_ = 25;
  said_.clear();
  server_->open(address, port);
  followServer();
}

void Wiretap::close(std::string_view why) {
  server_->close(why);
  followServer();
}

void Wiretap::write(std::string_view bytes) {
  // The greeting is not framed and may come in pieces: of writes of 10 and 20 bytes, 10 and 15
  // pass as they are and 5 go to the reader.
  const std::size_t greeting = std::min(greeting_, bytes.size());
  greeting_ -= greeting;
  server_->write(bytes.substr(0, greeting));
  fromClient_.feed(bytes.substr(greeting));
  for (Frame frame; fromClient_.next(frame);) {
    // Noted before the filter, so tests see silenced requests too.
    requests.push_back({{frame.module, frame.method}, std::string(frame.body)});
    if (!passes(frame)) continue;
    // Refers to this round's frame, so onRequest must call it before returning.
    const auto deliver = [&] { server_->write(packFrame(frame)); };
    onRequest ? onRequest(Request(requests.back()), deliver) : deliver();
  }
}

void Wiretap::poll(std::string& received) {
  std::string bytes;
  if (!late) server_->poll(bytes);
  followServer();
  fromServer_.feed(bytes);
  for (Frame frame; fromServer_.next(frame);)
    if (passes(frame)) received += packFrame(frame);
  received += std::exchange(said_, {});
}

void Wiretap::say(MessageKey key, std::string_view body) {
  if (state != State::open) throw std::runtime_error("the server cannot speak: there is no connection");
  said_ += packFrame({.module = key.module, .method = key.method, .body = body});
}

bool Wiretap::passes(const Frame& frame) const {
  const MessageKey key{frame.module, frame.method};
  return !silenced.contains(key.value()) && (!silent || key == m_system_heartbeat_tos::messageKey);
}

void Wiretap::followServer() {
  state = server_->state;
  reason = server_->reason;
}

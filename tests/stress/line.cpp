/*
 * Carries bytes between the client and a practice server over an inner link, whose state and
 * reason it mirrors after each step. Requests can be held back by onRequest, replies are overheard
 * or altered in poll(), and cut() closes the link but leaves the client to learn of it at its next
 * poll().
 */
#include "tests/stress/line.h"

#include "practice/server.h"
#include "tests/stress/footprint.h"

Line::Line(practice::Server& server, std::unique_ptr<ServerLink> link)
    : server_(&server), link_(std::move(link)) {
  followLink();
}

void Line::open(const std::string& address, int port) {
  ++attempts;
  // Half a reply from the old connection would garble the first one of the new.
  replies_ = {};
  lastBytes_.reset();
  link_ = server_->link();
  link_->open(address, port);
  followLink();
}

void Line::close(std::string_view why) {
  link_->close(why);
  followLink();
}

// The wiretap writes the greeting, and then one whole request at a time.
void Line::write(std::string_view bytes) {
  // After a cut, writes vanish silently until poll() has handed out the remains.
  if (lastBytes_) return;
  FrameReader reader;
  Frame frame;
  if (onRequest) reader.feed(bytes);
  // With no listener the reader was fed nothing, so everything passes here unparsed, as the
  // greeting does.
  if (!reader.next(frame)) return link_->write(bytes);
  onRequest({{frame.module, frame.method}, std::string(frame.body)}, [&] {
    const ServerSide side;
    link_->write(bytes);
    // The server acts before deliver() returns, so a listener can compare its state before and
    // after.
    server_->poll(0);
  });
}

void Line::poll(std::string& received) {
  // The remains of a cut line and its ended state reach the client in the same poll. With distort
  // set, only whole, repacked frames are passed on.
  std::string bytes;
  if (lastBytes_)
    bytes = *std::exchange(lastBytes_, std::nullopt);
  else if (state != State::ended)
    link_->poll(bytes);
  followLink();
  if (!distort) received += bytes;
  replies_.feed(bytes);
  for (Frame frame; replies_.next(frame);) {
    Message reply{{frame.module, frame.method}, std::string(frame.body)};
    if (onReply) onReply(reply);
    if (!distort) continue;
    distort(reply);
    frame.body = reply.body;
    received += packFrame(frame);
  }
}

void Line::leadTo(practice::Server& server) {
  cut();
  server_ = &server;
}

void Line::cut(double share) {
  if (lastBytes_ || state == State::ended) return;
  std::string& bytes = lastBytes_.emplace();
  // What waits must be fetched before the link closes. Of 200 bytes, a share of 0.25 keeps the
  // first 50, perhaps ending inside a frame.
  link_->poll(bytes);
  bytes.resize(static_cast<std::size_t>(static_cast<double>(bytes.size()) * share));
  link_->close("the line was cut");
}

void Line::followLink() {
  state = link_->state;
  reason = link_->reason;
}

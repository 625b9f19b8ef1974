/*
 * Plays both ends of a connection in memory: open() only marks the attempt, and the next poll()
 * settles it by `accepting`, so a reply arrives one poll after that at the earliest.
 */
#include "native/server_link.h"

void MemoryLink::open(const std::string& where, int at) {
  address = where;
  port = at;
  attempts++;
  state = State::connecting;
  reason.clear();
  sent.clear();
  waiting_.clear();
}

void MemoryLink::close(std::string_view why) {
  waiting_.clear();
  cut(why);
}

void MemoryLink::write(std::string_view bytes) {
  if (state == State::open) sent += bytes;
}

void MemoryLink::poll(std::string& received) {
  if (state == State::connecting) {
    if (accepting)
      state = State::open;
    else
      cut("refused");
    return;
  }
  received += waiting_;
  waiting_.clear();
}

void MemoryLink::reply(std::string_view bytes) {
  if (state == State::open) waiting_ += bytes;
}

void MemoryLink::cut(std::string_view why) {
  // A link that has ended keeps its first reason.
  if (state != State::connecting && state != State::open) return;
  state = State::ended;
  reason = why;
}

// The only road between the features and the game server.
//
// A feature sends a request and forgets about it; what the server says reaches the one listener of that
// message, already decoded. Messages without a listener are never decoded.
#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "gamecore/proto/codec.h"
#include "gamecore/util/signal.h"

namespace ProtoManager {

/// What becomes of a message while the loading screen builds the features (see disableHandler).
enum class WhileLoading { drop, handle };

Subscription addListenServer(MessageKey, WhileLoading, std::function<void(std::string_view body)>);

/// Registers the owner of a message, for as long as the returned subscription lasts. A message has one owner:
/// a second one is refused with a line in the log and an empty subscription.
template <class M, class Handler>
Subscription on(Handler handler, WhileLoading whileLoading = WhileLoading::drop) {
  return addListenServer(
      M::messageKey, whileLoading,
      [handler = taking<const M&>(std::move(handler))](std::string_view body) { handler(decode<M>(body)); });
}

bool sendMessage(MessageKey, const StructInfo&, const void* message, bool force);
/// As `send`, with a request that is encoded already. Here it is decided whether a request goes out.
bool sendBody(MessageKey, const std::string& body, bool force = false);

/// True when the request has gone out. False without a connection, or before the player is in the world: it
/// is then lost. Requests of the login road are forced: a connection is enough for them. Also false while the
/// player is asked whether it may go out (CorePorts::mayGoOut). From a press that must wait it doesn't return
/// (spending.h).
template <class M>
bool send(const M& message, bool force = false) {
  return sendMessage(M::messageKey, Wire<M>::info(), &message, force);
}

/// Connects the receiving end. Once, at the start.
void init();

/// Between these two, messages are dropped: the stores that they belong to do not exist yet. Those whose
/// owner registered with WhileLoading::handle still come through.
void disableHandler();
void enableHandler();

// For developers.

/// Switches the log of all messages on or off, except those that come many times a second.
void setSendMonitorStatus();
std::int64_t getSSize();  // bytes sent
std::int64_t getRSize();  // bytes received
void printNetSize();
/// The most frequent messages received, up to `limit` lines.
void printprotostatistics(int limit = 99999);
/// A block that no server takes for a message.
void sendForTest();

}  // namespace ProtoManager

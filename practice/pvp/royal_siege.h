// What others may ask of the royal siege.
#pragma once

namespace practice {

class Server;

/// The role id of the castellan, whose side won the last royal siege. Until a player's has, it is the first
/// companion.
double castellanId(Server&);

/// Event of the server, while he still is castellan.
struct CastellanLeaves {};

}  // namespace practice

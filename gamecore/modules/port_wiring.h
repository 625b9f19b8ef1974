// Watches how the features fill the ports of the lower rooms. A new struct of ports is added to the list in
// the source; a new port in such a struct is found by itself.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace PortWiring {

/// Whoever this names has just run. A port that it filled over somebody else's is logged as an error.
void filledBy(std::string_view who);

/// All features have started. Each port that is still unfilled is logged as an error at its first call.
void finish();

/// Such as "scenePorts.talkToNpc".
std::vector<std::string> unfilled();

}  // namespace PortWiring

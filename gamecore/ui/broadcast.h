// Announcements of the server on four lines over the map, each with its own queue.
#pragma once
#include "gamecore/ui/text.h"

namespace BroadcastMessage {

/// From now on the marquee shows its lines; what was added before waits for this. On a phone the log file of
/// the start is sent, too.
void notifyOn();

/// The marquee: lines run from right to left through a bar near the upper edge.
void addMsg(const Markup& line);
/// A bar below it that pops up for three seconds. Only the five newest lines wait.
void addShowMsg(const Markup& line);
/// The same near the lower edge, in green.
void addBottomMsg(const Markup& line);

}  // namespace BroadcastMessage

/// A bar below the middle of the upper edge through which lines roll upwards.
namespace BroadcastMessageVer {
void notifyOn();
void addMsg(const Markup& line);
}  // namespace BroadcastMessageVer

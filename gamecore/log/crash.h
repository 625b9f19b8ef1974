// What is left of a client that crashed.
#pragma once

namespace Log {

/// From now on a crash writes its signal and the stack to standard error before the process ends, also while
/// the log is closed. Call it on the main thread.
void reportCrashes();

}  // namespace Log

// Lets the rooms that know of no device use it: they ask through their ports.
#pragma once

/// Once, at the start.
void connectDevice();

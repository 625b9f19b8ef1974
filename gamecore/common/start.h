// The start of the shared widgets and rules.
#pragma once

/// Called once when the client starts: the stores below get their answers, and the gallery its pages.
void startCommon();

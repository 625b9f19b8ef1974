// A small turning wheel. While the server's answer is on its way it turns where the player has pressed
// something, and in the middle between two maps; also where he taps in vain.
#pragma once

/// Called once when the client starts: on the login screens, too, a press may have to wait.
void startAnswerSign();

// What other features ask of the secret skills.
#pragma once

namespace TejiController {

/// Whether the player has reached the secret skills; if not, he is told what is missing.
bool checkOpen();

}  // namespace TejiController

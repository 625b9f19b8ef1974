// What other features ask of the skills.
#pragma once

namespace SkillController {

/// Has the main screen fly the first skill of the main role's class onto a hotkey.
void auto_load_first_skill();

}  // namespace SkillController

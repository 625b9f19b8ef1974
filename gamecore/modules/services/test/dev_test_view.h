// Small aids for developers. They do nothing in a release build.
#pragma once

namespace DevTestView {

/// Puts buttons for the command window and the bare map on the screen, and takes them away again.
void testui();
void clear();

}  // namespace DevTestView

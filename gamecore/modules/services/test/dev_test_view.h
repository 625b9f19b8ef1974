// Small aids for developers. They do nothing in a release build.
#pragma once

namespace DevTestView {

/// Puts buttons for the command window and the bare map on the screen, and takes them away again.
void testui();
void clear();

/// For a developer's own download of an installer: opens it once the status says that it has arrived.
void onApkDownloadStatus(int status);

}  // namespace DevTestView

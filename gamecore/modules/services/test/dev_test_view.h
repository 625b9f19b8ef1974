// Small aids for developers. They do nothing in a release build.
#pragma once

namespace DevTestView {

/// Puts a button that opens the command window over all windows, and takes it away again.
void testui();
void clear();

/// For a developer's own download of an installer: opens it once the status says that it has arrived.
void onApkDownloadStatus(int status);

}  // namespace DevTestView

// Where patches and resource packages land. Files are looked for among the patches first, then in what the
// installer brought, then in the packages.
#pragma once
#include <string>

/// The folder of the packages and of archives on their way, which then exists; "" when the device has no
/// place for it.
std::string createDownloadDir();

/// Names the folder of this build's patches (util/paths.h) and searches it and the packages. Patches belong
/// to the build that they were made for: another build's are removed. So are those that have kept the client
/// from asking for better ones at two starts in a row, and the packages after two more.
void searchDownloadDir();

/// The client has come so far that newer patches can mend what these may have broken.
void patchesHaveStarted();
/// The next patches can't be put over these, which are removed at the next start.
void startWithoutPatches();

/// The device remembers under this key the build whose platform archive it has.
std::string platformArchiveKey();

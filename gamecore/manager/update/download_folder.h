// Where patches and resource packages land. Files are looked for among the patches first, then in what the
// installer brought, then in the packages.
#pragma once
#include <string>

/// The folder of patches, packages and archives on their way, which then exists; "" when the device has no
/// place for it.
std::string createDownloadDir();
/// The folder in it that resource packages are unpacked into.
std::string packageFolder();

/// Names the folder of this build's patches (util/paths.h) and searches it and the packages. Patches belong
/// to the build that they were made for: another build's are removed. So are those with which two starts in a
/// row have failed, and the packages too after four, whatever patches have come in between.
void searchDownloadDir();

/// Whether this start counts as failed if it ends now: yes while the client works by itself, no while it
/// waits for the player or the update server.
void countStart(bool failed);
/// Others than those with which starts have failed.
void patchesAreNew();
/// The starts before are forgotten.
void titleStands();
/// The next patches can't be put over these, which are removed at the next start.
void startWithoutPatches();
/// At once: the client is as its installer brought it.
void removePatches();

/// The player has been in the world with what was downloaded.
void downloadsArePlayable();
/// Two starts in a row have not led into the world, so that what was downloaded may be to blame.
bool mayDownloadsBeBroken();
/// Removes all of it at the next start.
void startWithoutDownloads();

/// The device remembers under this key the build whose platform archive it has.
std::string platformArchiveKey();

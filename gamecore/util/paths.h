// Where the files that ship with the client lie.
#pragma once
#include <filesystem>

/// The `data` folder: named by CLIENT_DATA, else beside the program, else in the source tree.
const std::filesystem::path& dataFolder();

/// Where patches have put newer files of the data folder; empty while there are none.
void setPatchFolder(std::filesystem::path);
const std::filesystem::path& patchFolder();

/// The newer copy of a file in the data folder that a patch brought, else the file itself. For whoever reads
/// data without engine::files, which searches both folders.
std::filesystem::path patched(std::filesystem::path file);

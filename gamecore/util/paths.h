// Where the files that ship with the client lie.
#pragma once
#include <filesystem>

/// The `data` folder: named by CLIENT_DATA, else beside the program, else in the source tree.
const std::filesystem::path& dataFolder();

// A folder for the files of one test program, which goes when the program ends.
#pragma once
#include <unistd.h>

#include <filesystem>

#include "engine/files.h"

inline const std::filesystem::path& testFolder() {
  struct Folder {
    std::filesystem::path path =
        std::filesystem::temp_directory_path() / ("test-manager-" + std::to_string(getpid()));
    Folder() { engine::files::setWritableFolder(path); }
    ~Folder() { std::filesystem::remove_all(path); }
  };
  static const Folder folder;
  return folder.path;
}

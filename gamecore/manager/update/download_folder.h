// Where patches and resource packages land. What lies there comes before what the installer brought.
#pragma once
#include <string>

/// The folder, which then exists; "" when the device has no place for it.
std::string createDownloadDir();

/// Puts it first among the folders that files are looked for in.
void searchDownloadDir();

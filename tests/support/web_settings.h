// Points the client at the web end of a practice server.
#pragma once
#include <filesystem>
#include <string>

/// Writes settings that name this address into the folder, and has the client read them.
void useWebAt(const std::string& address, const std::filesystem::path& folder);

// Whether a way has led to what its name says.
#pragma once
#include <gtest/gtest.h>

#include <string_view>

/// The page in front shares a word with the name: its title or a selected tab does, and no other tab would
/// fit better. Without a window it is the map that counts. A name may have markup, as cells of tables do.
testing::AssertionResult standsBefore(std::string_view name);

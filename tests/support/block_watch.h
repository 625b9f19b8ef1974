// Lets a program that holds the whole client's fixture follow what operator new hands out.
#pragma once
#include <atomic>

/// Hears of every block after it is allocated and before it is freed, on any thread. It must not use new.
inline std::atomic<void (*)(void* block, bool allocated)> blockWatch = nullptr;

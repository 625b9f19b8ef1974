// What a test multiplies its time limits by.
#pragma once

#ifdef __SANITIZE_ADDRESS__
inline constexpr int kSlower = 20;
#else
inline constexpr int kSlower = 1;
#endif

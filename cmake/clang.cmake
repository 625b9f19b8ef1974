# Builds with clang and its standard library, as the phones do. Debian's releases have different versions.
find_program(CMAKE_CXX_COMPILER NAMES clang++-22 clang++-21 clang++-20 clang++-19 clang++ REQUIRED)

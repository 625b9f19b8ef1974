// Arithmetic on eight pixels at once, for the engine's own drawing. A pixel is 0xAARRGGBB.
#pragma once
#include <cstdint>
#include <cstring>

#include "engine/types.h"

// Before a function that uses it: processors with wider registers get a copy of their own. Clang cannot
// inline the functions below into such copies, and the thread sanitizer isn't ready when one is chosen.
#if defined(__x86_64__) && !defined(__clang__) && !defined(__SANITIZE_THREAD__)
#define FOR_EACH_PROCESSOR [[gnu::target_clones("avx2", "default")]]
#else
#define FOR_EACH_PROCESSOR
#endif

namespace engine::eight {

using Pixel = std::uint32_t;

constexpr int kAtOnce = 8;
using Eight [[gnu::vector_size(32)]] = Pixel;
/// Two of the four channels of eight pixels, with room to multiply: blue and red, or green and alpha.
using Channels [[gnu::vector_size(32)]] = std::uint16_t;

[[gnu::always_inline]] inline Eight load(const Pixel* from) {
  Eight pixels;
  std::memcpy(&pixels, from, sizeof pixels);
  return pixels;
}
[[gnu::always_inline]] inline void store(Pixel* to, Eight pixels) { std::memcpy(to, &pixels, sizeof pixels); }
[[gnu::always_inline]] inline Channels blueAndRed(Eight pixels) { return Channels(pixels) & 255; }
[[gnu::always_inline]] inline Channels greenAndAlpha(Eight pixels) { return Channels(pixels) >> 8; }
[[gnu::always_inline]] inline Eight joined(Channels blueRed, Channels greenAlpha) {
  return Eight(blueRed | greenAlpha << 8);
}
/// Divided by 255 and rounded.
[[gnu::always_inline]] inline Channels share(Channels product) {
  product += 128;
  return (product + (product >> 8)) >> 8;
}
/// Of values below 512.
[[gnu::always_inline]] inline Channels capped(Channels sum) { return (sum | -(sum >> 8)) & 255; }

constexpr Pixel kWhite = 0xffffffff, kOpaque = 0xff000000;
inline Pixel packed(Color c) { return Pixel{c.a} << 24 | Pixel{c.r} << 16 | Pixel{c.g} << 8 | c.b; }

/// `weight` of 256 parts are the second's.
[[gnu::always_inline]] inline Pixel mixed(Pixel first, Pixel second, Pixel weight) {
  constexpr Pixel two = 0x00ff00ff;
  const Pixel rest = 256 - weight;
  return (((first & two) * rest + (second & two) * weight) >> 8 & two) |
         (((first >> 8 & two) * rest + (second >> 8 & two) * weight) & ~two);
}

[[gnu::always_inline]] inline Eight mixed(Eight first, Eight second, Channels weight) {
  const Channels rest = 256 - weight;
  return joined((blueAndRed(first) * rest + blueAndRed(second) * weight) >> 8,
                (greenAndAlpha(first) * rest + greenAndAlpha(second) * weight) >> 8);
}

template <class Places>
[[gnu::always_inline]] inline Eight gathered(const Pixel* from, const Places& at) {
  return Eight{from[at[0]], from[at[1]], from[at[2]], from[at[3]],
               from[at[4]], from[at[5]], from[at[6]], from[at[7]]};
}

}  // namespace engine::eight

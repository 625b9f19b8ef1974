/*
 * Turns the words of a description into colours and offers the layered shapes and letters that the
 * drawings share. A drawing usually asks toneOf for a light, full and dark colour, derives further
 * shades with mix and hands them to the brush. The table of tones is constant and no call leaves
 * anything behind, so equal input gives equal output.
 */
#include "engine/art/skin.h"

#include <charconv>

namespace engine::art {
namespace {

// The order matters: the first entry is what tone falls back to, and toneOf takes the first entry
// that the description has, whatever the order of its words.
constexpr std::pair<std::string_view, Tone> tones[] = {
    {"red", {{214, 84, 58}, {160, 44, 32}, {92, 20, 18}}},
    {"blue", {{92, 150, 190}, {42, 94, 136}, {20, 48, 80}}},
    {"yellow", {{250, 196, 84}, {206, 132, 36}, {126, 68, 18}}},
    {"green", {{136, 190, 92}, {76, 130, 52}, {34, 72, 28}}},
    {"purple", {{186, 120, 210}, {122, 62, 158}, {62, 26, 92}}},
    {"orange", {{255, 170, 84}, {226, 106, 36}, {136, 52, 16}}},
    {"brown", {{136, 92, 62}, {92, 56, 38}, {50, 28, 20}}},
    {"dark", {{84, 54, 42}, {54, 32, 25}, {28, 15, 12}}},
    {"grey", {{150, 144, 138}, {104, 98, 94}, {56, 52, 50}}},
    {"white", {{255, 252, 244}, {226, 216, 200}, {160, 146, 128}}},
    {"gold", {{255, 238, 176}, {226, 178, 82}, {140, 90, 34}}},
    {"silver", {{250, 252, 255}, {190, 198, 208}, {108, 116, 128}}},
    {"bronze", {{240, 180, 130}, {186, 112, 66}, {104, 54, 30}}},
    {"cyan", {{170, 240, 240}, {70, 180, 190}, {24, 96, 108}}},
    {"pink", {{255, 190, 200}, {226, 110, 140}, {140, 50, 80}}},
    {"black", {{70, 60, 56}, {30, 22, 20}, {8, 5, 4}}},
};

}  // namespace

std::string Job::text() const {
  std::string written(what.value("text"));
  std::replace(written.begin(), written.end(), '_', ' ');
  return written;
}

Tone tone(std::string_view name) {
  for (const auto& [known, colors] : tones) {
    if (known == name) return colors;
  }
  return tones[0].second;
}

Tone toneOf(const Description& what, std::string_view otherwise) {
  // Only a value of seven characters counts as hex. With #ff7a2a full is 255, 122, 42; light
  // becomes 255, 175, 127 and dark 138, 66, 25.
  if (const std::string_view hex = what.value("color"); hex.size() == 7) {
    unsigned rgb = 0;
    std::from_chars(hex.data() + 1, hex.data() + 7, rgb, 16);
    const Color full = {static_cast<std::uint8_t>(rgb >> 16), static_cast<std::uint8_t>(rgb >> 8),
                        static_cast<std::uint8_t>(rgb)};
    return {mix(full, {255, 255, 255}, 0.4f), full, mix(full, ink, 0.5f)};
  }
  for (const auto& [known, colors] : tones) {
    if (what.has(known)) return colors;
  }
  return tone(otherwise);
}

// A share of 0 gives a and 1 gives b, alpha included. Keep it within that range, or a channel may
// not fit into its byte.
Color mix(Color a, Color b, float share) {
  const auto one = [&](std::uint8_t x, std::uint8_t y) {
    return static_cast<std::uint8_t>(
        std::lround(static_cast<float>(x) + (static_cast<float>(y) - static_cast<float>(x)) * share));
  };
  return {one(a.r, b.r), one(a.g, b.g), one(a.b, b.b), one(a.a, b.a)};
}

void rimmed(Brush& b, Rect r, float radius, float rim, const Look& inside) {
  b.rect(r, radius, fill(ink.withAlpha(200)));
  const Rect metal = inset(r, 1);
  b.rect(metal, radius - 1, b.down(goldLight, goldDark));
  // Each layer's radius shrinks with its inset, which keeps the corners parallel: a radius of 8
  // with a rim of 2 gives 8, 7 and 5.
  b.rect(inset(metal, rim), std::max(0.0f, radius - 1 - rim), inside);
}

int pick(std::string_view text, int count) {
  std::uint32_t hash = 2166136261u;
  // The cast makes bytes above 127 hash alike whether char is signed or not.
  for (const char c : text) hash = (hash ^ static_cast<unsigned char>(c)) * 16777619u;
  // Count must be above 0, since it divides.
  return static_cast<int>((hash ^ hash >> 15) % static_cast<std::uint32_t>(count));
}

void lettering(Brush& b, std::string_view text, Vec2 center, float size, Color top, Color bottom,
               float edge) {
  // The dark copy goes first and slightly lower, so it shows as edge and shadow around the bright
  // letters.
  b.text(text, center + Vec2{0, edge * 0.4f}, size,
         stroke(ink.withAlpha(210), edge) + fill(ink.withAlpha(210)));
  b.text(text, center, size, b.down(top, bottom) + stroke(mix(top, bottom, 0.5f), size * 0.025f));
}

}  // namespace engine::art

/*
 * Simulates and draws short-lived grains from a JSON description. readParticles turns the file
 * into a spec; a Particles node built from it moves its grains in step every frame and paints them
 * in draw. A step ages and moves what is alive, drops what is too old and only then lets emit add
 * new grains. Once emitting_ is false, the remaining grains live out their time.
 */
#include "engine/particles.h"

#include <nlohmann/json.hpp>

#include <random>

#include "engine/files.h"
#include "gamecore/log/log.h"

namespace engine {
namespace {

// The fixed seed repeats the same sequence in each run, and all nodes share it, so the order in
// which they emit matters.
float chance() {
  static std::minstd_rand source{20};
  return std::uniform_real_distribution<float>(-1, 1)(source);
}
float pick(Spread spread) { return spread.value + spread.variance * chance(); }

Color faded(Color color, int variance) {
  // Clamped before the cast, since a float outside a byte's range has no defined result: alpha 250
  // with variance 20 can come near 270 and ends as 255.
  const float alpha = static_cast<float>(color.a) + static_cast<float>(variance) * chance();
  return color.withAlpha(static_cast<std::uint8_t>(std::clamp(alpha, 0.0f, 255.0f)));
}

// The difference is an int and may be negative: 200 to 100 at 0.25 gives 175.
std::uint8_t between(std::uint8_t from, std::uint8_t to, float part) {
  return static_cast<std::uint8_t>(static_cast<float>(from) + static_cast<float>(to - from) * part);
}

constexpr int kMost = 2000;  // alive at once

using nlohmann::json;
void take(const json& from, const char* name, Spread& into) {
  if (from.contains(name)) into = {from[name].at(0), from[name].at(1)};
}
void take(const json& from, const char* name, Vec2& into) {
  if (from.contains(name)) into = {from[name].at(0), from[name].at(1)};
}
void take(const json& from, const char* name, Color& into) {
  if (from.contains(name)) into = {from[name].at(0), from[name].at(1), from[name].at(2), from[name].at(3)};
}

}  // namespace

std::optional<ParticleSpec> readParticles(std::string_view file) {
  const auto text = files::read(file);
  if (!text) {
    Log::warn("particles", "there is no file {}", file);
    return {};
  }
  ParticleSpec spec;
  const bool good = Log::guard(file, [&] {
    const json from = json::parse(*text);
    // The one required entry: at() throws without it, while the others keep the spec's defaults.
    spec.image = from.at("image");
    spec.count = std::clamp(from.value("count", spec.count), 0, kMost);
    spec.seconds = from.value("seconds", spec.seconds);
    spec.additive = from.value("additive", false);
    take(from, "life", spec.life);
    take(from, "speed", spec.speed);
    take(from, "angle", spec.angle);
    take(from, "startSize", spec.startSize);
    take(from, "endSize", spec.endSize);
    take(from, "sourceVariance", spec.sourceVariance);
    take(from, "gravity", spec.gravity);
    take(from, "startColor", spec.startColor);
    take(from, "endColor", spec.endColor);
  });
  return good ? std::optional(spec) : std::nullopt;
}

Particles::Particles(ParticleSpec spec) : spec_(std::move(spec)), picture_(picture(spec_.image)) {
  alive_.reserve(static_cast<std::size_t>(spec_.count));
  everyFrame([this](float seconds) { step(seconds); });
}

void Particles::restart() {
  alive_.clear();
  owed_ = running_ = 0;
  emitting_ = true;
}

void Particles::emit() {
  const float angle = pick(spec_.angle) * 3.14159265f / 180, speed = pick(spec_.speed);
  // A life of at least 0.05 keeps draw from dividing by zero.
  alive_.push_back({{spec_.sourceVariance.x * chance(), spec_.sourceVariance.y * chance()},
                    {std::cos(angle) * speed, std::sin(angle) * speed},
                    0,
                    std::max(0.05f, pick(spec_.life)),
                    std::max(0.0f, pick(spec_.startSize)),
                    std::max(0.0f, pick(spec_.endSize)),
                    faded(spec_.startColor, spec_.startAlphaVariance),
                    faded(spec_.endColor, spec_.endAlphaVariance)});
}

void Particles::step(float seconds) {
  for (Grain& grain : alive_) {
    grain.age += seconds;
    grain.speed += spec_.gravity * seconds;
    grain.at += grain.speed * seconds;
  }
  // Leaves draw only grains younger than their life, so its share stays below 1.
  std::erase_if(alive_, [](const Grain& grain) { return grain.age >= grain.life; });
  running_ += seconds;
  if (spec_.seconds >= 0 && running_ >= spec_.seconds) emitting_ = false;
  if (!emitting_) return;
  // Spreads count births over one mean life: 50 grains living 2 seconds make 25 a second. The
  // fraction is carried into the next frame.
  owed_ += seconds * static_cast<float>(spec_.count) / std::max(0.05f, spec_.life.value);
  // The debt shrinks even when no grain fits, so no burst follows once some die.
  for (; owed_ >= 1; --owed_)
    if (alive_.size() < static_cast<std::size_t>(spec_.count)) emit();
}

void Particles::draw(Painter& painter) {
  if (!picture_) return;
  const Rect whole = {0, 0, picture_->size.width, picture_->size.height};
  for (const Grain& grain : alive_) {
    const float part = grain.age / grain.life,
                size = grain.startSize + (grain.endSize - grain.startSize) * part;
    const Color color = {between(grain.start.r, grain.end.r, part), between(grain.start.g, grain.end.g, part),
                         between(grain.start.b, grain.end.b, part),
                         between(grain.start.a, grain.end.a, part)};
    // The grain's place is its middle: 16 shrinking to 0 is 8 at half its life, drawn from 4
    // points left of and below it.
    painter.picture(picture_, whole, {grain.at.x - size / 2, grain.at.y - size / 2, size, size},
                    {.color = color, .additive = spec_.additive});
  }
}

}  // namespace engine

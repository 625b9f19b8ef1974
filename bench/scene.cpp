// A crowded map: dressed players and monsters who walk, against the same pictures drawn with bare SDL calls.
#include <SDL2/SDL.h>
#include <benchmark/benchmark.h>

#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/animations.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/timer_manager.h"

namespace {

using namespace engine;

constexpr int players = 150, monsters = 100;
constexpr double frame = 1 / 60.0;

struct Crowd {
  std::vector<Ref<Animations>> figures;

  Crowd() {
    Log::setLevel(Log::Level::warn);
    canvas::open({.onScreen = false});
    for (int i = 0; i < players + monsters; ++i) {
      const bool player = i < players;
      const auto figure = Stage::root().addChild(
          make<Animations>(player ? AnimationManager::TYPE_PLAYER : AnimationManager::TYPE_MONSTER));
      const int category = 1 + i % 3, sex = 1 + i % 2, tier = 5 + i % 8;
      figure->setBaseInfo(sex, category);
      figure->startPlay(player ? "run" : "walk", i % 8);
      if (player) {
        figure->updateSkin({.skinid = 1,
                            .weapon = 1010000 + category * 1000 + tier,
                            .clothes = 1020000 + category * 1000 + tier,
                            .mounts = i % 5 ? 0 : 1240001,
                            .fashion_wing = 1230001 + i % 4});
      } else {
        figure->updateSkin({.skinid = 10001 + i % 6});
      }
      figures.push_back(figure);
    }
    for (int i = 0; i < 240; ++i) {
      background::finish();
      step(i);
    }
  }
  ~Crowd() { Stage::clear(); }

  Vec2 placeOf(int figure, int time) const {
    return {std::fmod(static_cast<float>(figure) * 137 + static_cast<float>(time) * 1.7f, 1280.0f),
            std::fmod(static_cast<float>(figure) * 89 + static_cast<float>(time) * 1.3f, 640.0f)};
  }
  void step(int time) {
    for (std::size_t i = 0; i < figures.size(); ++i) {
      const Vec2 at = placeOf(static_cast<int>(i), time);
      figures[i]->setPosition(at);
      figures[i]->setDepth(-at.y);
    }
    TimerManager::update(frame);
    Stage::update(static_cast<float>(frame));
  }
};

void crowdedMap(benchmark::State& state) {
  Crowd crowd;
  int time = 0;
  for (auto _ : state) {
    crowd.step(++time);
    Stage::draw();
  }
}

void crowdWithoutDrawing(benchmark::State& state) {
  Crowd crowd;
  int time = 0;
  for (auto _ : state) crowd.step(++time);
}

void bareCalls(benchmark::State& state) {
  Crowd crowd;
  const PictureRef shadow = picture("#common/shadow.png");
  std::vector<std::pair<Vec2, AnimationView::Still>> pictures;
  for (std::size_t i = 0; i < crowd.figures.size(); ++i) {
    const Animations& figure = *crowd.figures[i];
    const Vec2 at = crowd.placeOf(static_cast<int>(i), 0);
    pictures.push_back({at, {shadow, {-shadow->size.width / 2, -shadow->size.height / 2}, false}});
    for (const auto& layer : {figure.fashionAnimate(), figure.weaponAnimate(), figure.swingAnimate(), figure.horseAnimate()})
      if (layer) pictures.push_back({at, layer->getCurrentInfo(layer->action(), layer->dir(), 2)});
  }
  SDL_Renderer* renderer = canvas::renderer();
  for (auto _ : state) {
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    for (const auto& [at, still] : pictures) {
      const Picture& shown = *still.picture;
      const SDL_FRect to = {std::round(at.x + still.place.x + shown.trim.x),
                            std::round(720 - (at.y + still.place.y + shown.trim.y) - static_cast<float>(shown.part.h)),
                            static_cast<float>(shown.part.w), static_cast<float>(shown.part.h)};
      if (still.flipped)
        SDL_RenderCopyExF(renderer, shown.texture, &shown.part, &to, 0, nullptr, SDL_FLIP_HORIZONTAL);
      else
        SDL_RenderCopyF(renderer, shown.texture, &shown.part, &to);
    }
    SDL_RenderFlush(renderer);
  }
}

BENCHMARK(bareCalls)->Unit(benchmark::kMicrosecond);
BENCHMARK(crowdedMap)->Unit(benchmark::kMicrosecond);
BENCHMARK(crowdWithoutDrawing)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();

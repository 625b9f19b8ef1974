// A crowded map: dressed players and monsters who walk, against the same pictures drawn with bare SDL calls;
// and the whole scene, which hears of a crowd from the server.
#include <SDL2/SDL.h>
#include <malloc.h>

#include "bench/figures.h"
#include "bench/scene_replay.h"
#include "engine/background.h"
#include "engine/canvas.h"
#include "engine/stage.h"
#include "engine/texture.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/animations.h"
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/elements/npc.h"
#include "gamecore/scene/scene_view.h"
#include "native/message_dispatcher.h"

namespace {

using namespace engine;

// The sum, 250, is also written out in the name of the figure that measureFigures prints.
constexpr int players = 150, monsters = 100;
constexpr double frame = 1 / 60.0;

// Players and monsters as children of the stage's root. Their looks and places follow from their
// index and the time alone, so every run draws the same crowd.
struct Crowd {
  std::vector<Ref<Animations>> figures;

  Crowd() {
    Log::setLevel(Log::Level::warn);
    canvas::open({.onScreen = false});
    for (int i = 0; i < players + monsters; ++i) {
      const bool player = i < players;
      const auto figure = Stage::root().addChild(
          make<Animations>(player ? AnimationManager::TYPE_PLAYER : AnimationManager::TYPE_MONSTER));
      // Spreads the looks by index. Figure 10 gets category 2, sex 1 and tier 7, hence weapon
      // 1012007 and clothes 1022007; as 10 is divisible by 5, it also rides.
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
    // Four seconds of play before anything is measured, so that the cost of a first appearance
    // falls here and not into the figures.
    for (int i = 0; i < 240; ++i) {
      background::finish();
      step(i);
    }
  }
  // The figures hang on the global stage, which outlives this object; without this they would be
  // part of the next measurement.
  ~Crowd() { Stage::clear(); }

  // The index scatters the figures, the time moves them 1.7 to the right and 1.3 up per step, and
  // fmod brings them back at the edge. Figure 10 stands at (90, 250) at time 0 and at (260, 380)
  // at time 100.
  Vec2 placeOf(int figure, int time) const {
    return {std::fmod(static_cast<float>(figure) * 137 + static_cast<float>(time) * 1.7f, 1280.0f),
            std::fmod(static_cast<float>(figure) * 89 + static_cast<float>(time) * 1.3f, 640.0f)};
  }
  void step(int time) {
    for (std::size_t i = 0; i < figures.size(); ++i) {
      const Vec2 at = placeOf(static_cast<int>(i), time);
      figures[i]->setPosition(at);
      // y counts upwards, so a figure further down gets the greater depth: -100 for y = 100
      // against -300 for y = 300.
      figures[i]->setDepth(-at.y);
    }
    TimerManager::update(frame);
    Stage::update(static_cast<float>(frame));
  }
};

// Collects the crowd's pictures once, then compares a full step and draw of the engine with
// copying just those pictures. The ratio is what animation, sorting and the tree of nodes cost on
// top.
void measureFigures() {
  Crowd crowd;
  const PictureRef shadow = picture("#common/shadow.png");
  std::vector<std::pair<Vec2, AnimationView::Still>> pictures;
  for (std::size_t i = 0; i < crowd.figures.size(); ++i) {
    const Animations& figure = *crowd.figures[i];
    const Vec2 at = crowd.placeOf(static_cast<int>(i), 0);
    // The shadow is shifted by half its size, so that its middle lies on the figure's place.
    pictures.push_back({at, {shadow, {-shadow->size.width / 2, -shadow->size.height / 2}, false}});
    // A figure without a weapon or mount, say, has no such layer, and null layers are left out.
    for (const auto& layer :
         {figure.fashionAnimate(), figure.weaponAnimate(), figure.swingAnimate(), figure.horseAnimate()})
      if (layer) pictures.push_back({at, layer->getCurrentInfo(layer->action(), layer->dir(), 2)});
  }
  SDL_Renderer* renderer = canvas::renderer();
  const auto drawBare = [&] {
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    for (const auto& [at, still] : pictures) {
      const Picture& shown = *still.picture;
      SDL_SetTextureBlendMode(shown.texture->onCard(), SDL_BLENDMODE_BLEND);
      // SDL wants the upper edge counted from the top, while places count from the bottom of 720
      // rows. With at.y = 100, place.y = -20, no trim and a height of 80, the picture ends at row
      // 640 and so begins at 560.
      const SDL_FRect to = {
          std::round(at.x + still.place.x + shown.trim.x),
          std::round(720 - (at.y + still.place.y + shown.trim.y) - static_cast<float>(shown.part.h)),
          static_cast<float>(shown.part.w), static_cast<float>(shown.part.h)};
      if (still.flipped)
        SDL_RenderCopyExF(renderer, shown.texture->onCard(), &shown.part, &to, 0, nullptr,
                          SDL_FLIP_HORIZONTAL);
      else
        SDL_RenderCopyF(renderer, shown.texture->onCard(), &shown.part, &to);
    }
    // SDL may only queue the calls above. The flush makes it carry them out, so that their cost
    // falls inside the measured time.
    SDL_RenderFlush(renderer);
  };
  int time = 0;
  const auto step = [&] { crowd.step(++time); };
  constexpr double goal = 0.35;  // 0.26 on most machines, but 0.31 where memory is slow
  figures::atMost("250 walking figures, against bare SDL calls",
                  figures::ratioOf([&] { step(), Stage::draw(); }, drawBare), goal, "times");
  figures::withoutGoal("their frame without drawing", figures::medianOf(figures::threadMilliseconds, step),
                       "ms");
}

// --- The whole scene ---

/// The map of the replay, with my player on it and thirty NPCs around.
struct World {
  // The dispatcher takes ownership in the constructor; this bare pointer stays behind to feed it
  // messages and must not be deleted here.
  MemoryLink* link = new MemoryLink;
  std::vector<std::unique_ptr<Feature>> features;
  Replay replay;

  World() {
    Log::setLevel(Log::Level::error);
    canvas::open({.onScreen = false});
    // A second World is built in the same process, so the globals are reset before anything is set
    // in them.
    GameGlobal = {};
    MessageDispatcher::getInstance().setLink(std::unique_ptr<ServerLink>(link));
    ProtoManager::init();
    NetManager::init();
    NetManager::loginLinkServerSocket();
    DataGlobal.myId = Replay::me;
    GameGlobal.alreadyEnterGame = true;
    // Of all features only the scene is made, and it is initialised before the entry message is
    // polled.
    for (const FeatureEntry& entry : allFeatures()) {
      if (entry.name != "scene") continue;
      features.push_back(entry.make());
      features.back()->init();
    }
    MessageDispatcher::getInstance().poll();
    link->reply(replay.entry());
    // Ten seconds without news, in which the entry can settle before the NPCs and the replay come.
    for (int i = 0; i < 600; ++i) step("");
    // Tiles from 40 to 59 across and 94 to 108 down, around my player at (50, 101). Five kinds
    // share the thirty, but each has its own realid.
    for (int i = 0; i < 30; ++i)
      ElementsManager::add(make<Npc>(
          MapElement{.id = 10000001 + i % 5, .tx = 40 + i % 20, .ty = 94 + i / 2, .realid = 900000 + i}));
    for (int i = 0; i < 600; ++i) step(replay.next(frame));
  }
  // The body runs before the members are destroyed, so the stage is emptied while the features
  // still exist.
  ~World() { Stage::clear(); }

  // One frame without drawing: queue the news, deliver it, then let timers and stage advance. What
  // the client sent is thrown away, or it would pile up in the link and spoil the memory figure.
  void step(const std::string& said) {
    if (!said.empty()) link->reply(said);
    MessageDispatcher::getInstance().poll();
    link->sent.clear();
    background::finish();
    TimerManager::update(frame);
    Stage::update(static_cast<float>(frame));
  }
};

/// A minute of it, frame by frame; then ten, in which no memory may pile up once everybody has been seen from
/// all sides.
void measureScene() {
  World world;
  std::vector<double> times;
  for (int i = 0; i < 3600; ++i) {
    // Made outside the measured part, because encoding is the server's work and not the client's.
    const std::string said = world.replay.next(frame);
    times.push_back(figures::millisecondsOf([&] { world.step(said), Stage::draw(); }));
  }
  figures::atMost("95 % of the frames at 1,000 messages a second", figures::percentile(times, 95), 12, "ms");
  figures::atMost("the longest of them", figures::percentile(times, 100), 33, "ms");

  // 36,000 frames at 60 a second. uordblks is what malloc has handed out and not got back, so
  // memory that is freed but kept by the allocator does not count.
  const auto kilobytesAfterTenMinutes = [&world] {
    for (int i = 0; i < 36000; ++i) world.step(world.replay.next(frame));
    return static_cast<double>(mallinfo2().uordblks) / 1024;
  };
  // The first ten minutes only set the level to compare with; the second call below plays ten more
  // in the same world.
  const double before = kilobytesAfterTenMinutes();
  figures::atMost("more memory in ten further minutes", kilobytesAfterTenMinutes() - before, 512, "KB");
}

/// Ways around the place where the crowd stands, against the same ways when nobody is there.
void measureWays() {
  World world;
  MCAstar& crowded = MCAstar::getInstance();
  // A copy, so that opening its cells leaves the client's own grid as it is. The loop opens every
  // cell, whatever blocked it.
  MCAstar empty = crowded;
  for (int cell = 0; cell < 256 * 256; ++cell) empty.setWalkable(cell % 256, cell / 256, true);
  // 16 columns by 10 rows give 160 searches, all from my player's tile.
  const auto walkAround = [](MCAstar& ways) {
    for (int tx = 35; tx <= 65; tx += 2)
      for (int ty = 92; ty <= 110; ty += 2) ways.findPath(50, 101, tx, ty, false);
  };
  figures::atMost("ways through a crowd, against those of an empty map",
                  figures::ratioOf([&] { walkAround(crowded); }, [&] { walkAround(empty); }), 2, "times");
}

/// The longest ways on the largest map.
void measureLongWays() {
  constexpr int side = 256;
  std::vector<bool> open(side * side, true), closed = open, comb = open;
  // Blocks the cells (254, 255), (255, 254) and (254, 254), the only neighbours of the last
  // corner. The goal is open but out of reach, so the search has to find out that there is no way.
  for (const int cell : {side * side - 2, side * side - side - 1, side * side - side - 2})
    closed[cell] = false;
  // A wall in every fourth column, with a gap of one cell at alternating ends: column 2 is open
  // only in row 255, column 6 only in row 0. A way across must run up and down the whole map
  // between the walls.
  for (int x = 2; x < side - 2; x += 4)
    for (int y = 0; y < side - 1; ++y) comb[(x / 4 % 2 ? y + 1 : y) * side + x] = false;
  MCAstar ways;
  const auto timeOf = [&ways](const std::vector<bool>& walkable, MapCell from, MapCell to) {
    // The grid is set once, outside the measured lambda, so that only the search is timed.
    ways.setGrid(side, side, walkable);
    return figures::medianOf(figures::threadMilliseconds,
                             [&] { ways.findPath(from.tx, from.ty, to.tx, to.ty); });
  };
  constexpr MapCell first = {0, 0}, last = {side - 1, side - 1};
  figures::atMost("an ordinary walk on the largest map", timeOf(open, {100, 100}, {125, 110}), 0.2, "ms");
  figures::atMost("from corner to corner", timeOf(open, first, last), 5, "ms");
  figures::atMost("the same without a way", timeOf(closed, first, last), 5, "ms");
  figures::atMost("through a maze", timeOf(comb, first, last), 5, "ms");
}

}  // namespace

// The first three build their own Crowd or World, whose destructor empties the stage for the next;
// the last needs nothing but a grid.
int main() {
  figures::heading("scene");
  measureFigures();
  measureScene();
  measureWays();
  measureLongWays();
}

// The same picture comes about whoever draws it. These tests run twice: by the processor alone, and by a
// graphics card.
#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/label.h"
#include "engine/screen_copy.h"
#include "engine/shapes.h"
#include "engine/sprite.h"
#include "engine/stage.h"
#include "engine/texture.h"

namespace engine {
namespace {

using Pixels = std::vector<Uint32>;

constexpr int width = 240, height = 160;

/// A soft pattern in the middle of a texture, whose other pixels are red and must never be seen.
PictureRef partOfASheet() {
  const art::Surface sheet(SDL_CreateRGBSurfaceWithFormat(0, 48, 48, 32, SDL_PIXELFORMAT_ARGB8888));
  SDL_FillRect(sheet.get(), nullptr, 0xffff0000);
  // No channel leaves its byte, so the shifts don't run into each other: alpha falls from 255 to
  // 140, red ends at 76, green at 240 and blue at 245.
  for (Uint32 y = 0; y < 20; ++y)
    for (Uint32 x = 0; x < 24; ++x)
      static_cast<Uint32*>(sheet->pixels)[(y + 10) * 48 + x + 12] =
          (255 - x * 5) << 24 | y * 4 << 16 | (y * 10 + 50) << 8 | (x * 10 + 15);
  Picture part = *pictureOf(sheet.get());
  // Exactly the rectangle filled above. A renderer that reads even slightly beyond it brings in
  // red.
  part.part = {12, 10, 24, 20};
  part.size = {30, 26};
  part.trim = {2, 4};
  return std::make_shared<Picture>(part);
}

class Drawing : public testing::Test {
 protected:
  void SetUp() override {
    canvas::open({.size = {width, height}, .onScreen = false});
    scene->addChild(make<Layer>(Size{width, height}, Color{30, 60, 90}));
  }
  void TearDown() override {
    scene->removeFromParent();
    Stage::clear();
    canvas::close();
    // drawnByProcessor() leaves its hint in force. Resetting it lets the environment choose the
    // driver again for the next test.
    SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
  }

  Pixels drawn() {
    Stage::draw();
    Pixels all(width * height);
    const SDL_Rect whole = {0, 0, width, height};
    // The rows lie without gaps, width * 4 bytes each, so two results can be compared index by
    // index.
    SDL_RenderReadPixels(canvas::renderer(), &whole, SDL_PIXELFORMAT_ARGB8888, all.data(), width * 4);
    return all;
  }

  /// What phones report when the game comes back from the background.
  static void loseCard() {
    // Deleting the context really destroys what the card held; the event alone would only claim
    // so. Without OpenGL there is no context, and just the event is sent.
    if (SDL_GLContext context = SDL_GL_GetCurrentContext()) SDL_GL_DeleteContext(context);
    const SDL_Event lost = {.type = SDL_RENDER_DEVICE_RESET};
    Stage::handle(lost);
  }

  Pixels drawnByProcessor() {
    // SDL reads this hint when a renderer is created, so the loss that follows is what brings in
    // the software one. The hint stays until it is reset.
    SDL_SetHintWithPriority(SDL_HINT_RENDER_DRIVER, "software", SDL_HINT_OVERRIDE);
    loseCard();
    return drawn();
  }

  // Joins the root when the fixture is constructed, before SetUp() opens the canvas and adds the
  // background to it.
  const Ref<Node> scene = Stage::root().addChild(make<Node>());
};

/// In parts of 255, of all pixels and of the worst hundredth.
struct Difference {
  double mean = 0, worst = 0;
};

// Both must have the same size. A pixel counts by its worst colour channel, without alpha:
// 0xff1e3c5a against 0xff203c50 differs by 2, 0 and 10, so by 10. Of 240 * 160 = 38400 sorted
// values, worst is the one at 38016, which leaves a few stray edge pixels out.
Difference between(const Pixels& one, const Pixels& other) {
  std::vector<int> all;
  double sum = 0;
  for (std::size_t i = 0; i < one.size(); ++i) {
    int most = 0;
    for (const int shift : {0, 8, 16})
      most = std::max(most, std::abs(static_cast<int>(one[i] >> shift & 255) -
                                     static_cast<int>(other[i] >> shift & 255)));
    all.push_back(most);
    sum += most;
  }
  std::ranges::sort(all);
  return {sum / static_cast<double>(all.size()), static_cast<double>(all[all.size() * 99 / 100])};
}

TEST_F(Drawing, IsDoneByWhatWasAskedFor) {
  SDL_RendererInfo info;
  ASSERT_EQ(SDL_GetRendererInfo(canvas::renderer(), &info), 0);
  // No hint stands for the run by the processor. If another driver was asked for but SDL gave a
  // different one, the names differ and the test fails.
  const char* asked = SDL_GetHint(SDL_HINT_RENDER_DRIVER);
  EXPECT_STREQ(info.name, asked ? asked : "software")
      << "no OpenGL here, so nothing was tested: " << SDL_GetError();
}

TEST_F(Drawing, IsTheSameByTheCardAndByTheProcessor) {
  const PictureRef soft = partOfASheet();
  const auto add = [&](PictureRef picture, Vec2 at) {
    const auto sprite = scene->addChild(make<Sprite>(std::move(picture)));
    sprite->setPosition(at.x, at.y);
    return sprite;
  };
  const struct {
    const char* what;
    std::function<void()> build;
  } cases[] = {
      {"tinted, faded, mirrored, grey and as light",
       [&] {
         // The five bits of i go through the 32 combinations. 19 = 16 + 2 + 1 is grey, mirrored in
         // x and tinted, and stands in column 3, row 2, at about (104.9, 97.4).
         for (int i = 0; i < 32; ++i) {
           const auto one =
               add(soft, {20.0f + 28.3f * static_cast<float>(i % 8), 20 + 38.7f * static_cast<float>(i / 8)});
           if (i & 1) one->setColor({255, 120, 30}), one->setOpacity(150);
           one->setFlippedX(i & 2), one->setFlippedY(i & 4);
           one->setAdditive(i & 8), one->setGreyed(i & 16);
         }
       }},
      {"stretched and shrunk",
       [&] {
         // Broken places and scales put edges between pixels, where two renderers are likeliest to
         // differ.
         add(soft, {60.5f, 80.2f})->setScale(4);
         add(soft, {180, 120})->setScale(3.5f, 0.7f);
         add(soft, {180, 80})->setScale(-0.6f, 1);
         add(soft, {180.3f, 30})->setTextureRect({12, 10, 3, 5});
       }},
      {"nine parts",
       [&] {
         const auto frame = scene->addChild(make<Sprite9>("", Size{}, Rect{10, 10, 8, 6}));
         frame->setPicture(soft);
         frame->setContentSize({201, 131});
         frame->setPosition(120.5f, 80.5f);
       }},
      {"cut",
       [&] {
         const auto hole = scene->addChild(make<ClipNode>(Size{70.4f, 50.7f}));
         hole->setPosition(60.3f, 40.6f);
         const auto inside = hole->addChild(make<Sprite>(soft));
         inside->setScale(9);
       }},
      {"turned, round and cut to a disc",
       [&] {
         const auto turned = add(soft, {60, 80});
         turned->setScale(3), turned->setRotation(33);
         const auto round = scene->addChild(make<ProgressSprite>(soft, ProgressSprite::Kind::clockwise));
         round->setPosition(180, 50), round->setScale(3), round->setPercentage(70);
         add(disc(soft, 24), {180, 120})->setScale(2);
       }},
      {"shapes",
       [&] {
         const auto shapes = scene->addChild(make<Shapes>());
         shapes->circle({50, 50}, 30.5f, {255, 200, 0, 160});
         shapes->ring({150, 90}, 20, 50, {255, 0, 0, 255}, {0, 0, 255, 0});
         shapes->line({5, 150}, {235, 100}, 1.5f, {});
         const auto thin = scene->addChild(make<Layer>(Size{200, 0.6f}, Color{0, 255, 0}));
         thin->setPosition(10.7f, 20.8f);
       }},
      {"words",
       [&] {
         const auto words = scene->addChild(make<Label>("战力 12,345\nAb", Font{20}, Color{255, 230, 150}));
         words->setPosition(80.4f, 100.3f), words->enableOutline({60, 20, 0}, 2);
         const auto bold = scene->addChild(make<Label>("装备强化", Font{24, true}));
         bold->setPosition(120, 40), bold->enableShadow();
       }},
      {"a picture too broad for the card",
       [&] {
         constexpr int broad = 20000;
         const art::Surface strip(SDL_CreateRGBSurfaceWithFormat(0, broad, 1, 32, SDL_PIXELFORMAT_ARGB8888));
         // A ramp from black to yellow: at x = 10000 the step is 127, and the factor 0x010100
         // copies it into red and green, which gives 0xff7f7f00. The scale below brings the 20000
         // pixels down to 200.
         for (Uint32 x = 0; x < broad; ++x)
           static_cast<Uint32*>(strip->pixels)[x] = 0xff000000 | x * 255 / broad * 0x010100;
         add(pictureOf(strip.get()), {120, 80})->setScale(200.0f / broad, 50);
       }},
  };
  for (const auto& [what, build] : cases) {
    scene->removeAllChildren();
    // removeAllChildren() has taken the background of SetUp() as well.
    scene->addChild(make<Layer>(Size{width, height}, Color{30, 60, 90}));
    build();
    // The case before ended with the software hint in force. Without the reset and a new loss,
    // both pictures would come from the processor.
    SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
    loseCard();
    const Pixels byCard = drawn();
    const auto [mean, worst] = between(byCard, drawnByProcessor());
    EXPECT_LT(mean, 1.2) << what;
    EXPECT_LE(worst, 10) << what;
  }
}

TEST_F(Drawing, GoesOnAfterTheCardHasLostEverything) {
  const PictureRef soft = partOfASheet();
  for (const bool grey : {false, true}) {
    const auto one = scene->addChild(make<Sprite>(soft));
    one->setPosition(60, 40), one->setScale(grey ? 1 : 4), one->setGreyed(grey);
  }
  const auto words = scene->addChild(make<Label>("战力", Font{20}));
  words->setPosition(180, 40);
  // blurredScreen() copies what has been drawn, so the scene has to be on the canvas first.
  Stage::draw();
  scene->addChild(make<Sprite>(blurredScreen()))->setPosition(180, 100);

  const Pixels before = drawn();
  const std::size_t memory = textureMemory();
  // The second loss comes before anything is drawn again, so it strikes while the textures are not
  // yet restored.
  loseCard();
  loseCard();
  EXPECT_EQ(drawn(), before);
  // A texture restored after the loss must not be counted a second time.
  EXPECT_EQ(textureMemory(), memory);
  EXPECT_LT(between(drawnByProcessor(), before).mean, 1) << "no card can be had any more";
}

TEST_F(Drawing, IsCopiedTheRightWayUp) {
  scene->addChild(make<Layer>(Size{width, height / 2}, Color{0, 255, 0}));
  Stage::draw();
  const PictureRef copy = blurredScreen();
  // The scene's y runs upwards and the rows of a picture downwards: the green lower half has to be
  // in the last row, and row 0 shows the background, as 30, 60, 90 is 0x1e3c5a.
  EXPECT_EQ(copy->texture->pixels.row(0)[0], 0xff1e3c5a);
  EXPECT_EQ(copy->texture->pixels.row(copy->part.h - 1)[0], 0xff00ff00);
}

}  // namespace
}  // namespace engine

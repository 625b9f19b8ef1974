/*
 * Checks that the login film leads on to the update once, however often the screen is touched, and
 * then removes itself. A made-up device decides whether the film runs in a player of the client,
 * is shown by the device itself, or cannot be shown.
 */
#include "gamecore/modules/start/login/login_movie.h"

#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/stage.h"

namespace {

// Writes its calls into a static string, because the player is made inside the movie and the test
// never holds it.
struct Film : VideoPlayer {
  static inline std::string seen;
  void play(const std::string& file) override { seen += "play " + file; }
  void stop() override { seen += " stop"; }
  void resume() override {}
  void setFullScreen(bool) override {}
};

struct Phone : Device {
  explicit Phone(bool byItself) : byItself(byItself) {}
  engine::Own<VideoPlayer> newVideoPlayer(engine::Size) override { return engine::make<Film>(); }
  bool startMp4(const std::string&, const std::string&, engine::Size) override { return byItself; }
  bool byItself;
};

struct Movie : testing::Test {
  static void SetUpTestSuite() { engine::canvas::open({.onScreen = false}); }
  ~Movie() override {
    setDevice(nullptr);
    engine::Stage::clear();
  }
  // Installs the device before the movie starts and resets the log and the count, so each case
  // begins at zero. The reference returned turns false once the movie is gone.
  engine::Ref<LoginMovie> show(std::unique_ptr<Device> on) {
    setDevice(std::move(on));
    Film::seen.clear();
    updates = 0;
    const auto movie = engine::Stage::root().addChild(engine::make<LoginMovie>([this] { ++updates; }));
    movie->start();
    return movie;
  }
  int updates = 0;
};

TEST_F(Movie, LeadsToTheUpdateOnce) {
  auto movie = show(std::make_unique<Phone>(false));
  EXPECT_EQ(Film::seen, "play res/startmovie.mp4");
  EXPECT_EQ(updates, 0);
  engine::Stage::touchBegan({100, 100});
  engine::Stage::touchBegan({100, 100}, 2);
  EXPECT_EQ(updates, 1);
  EXPECT_EQ(Film::seen, "play res/startmovie.mp4 stop");
  EXPECT_FALSE(movie);

  // Under the film that the device shows by itself, and where there is none.
  EXPECT_FALSE(show(std::make_unique<Phone>(true)));
  EXPECT_EQ(updates, 1);
  EXPECT_EQ(Film::seen, "");
  EXPECT_FALSE(show(nullptr));
  EXPECT_EQ(updates, 1);
}

}  // namespace

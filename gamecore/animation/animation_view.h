// Plays one sprite animation: the frames of an action, each for its own time, about the point where the
// figure stands. Everything animated is one of these or a stack of them.
#pragma once
#include <functional>
#include <optional>
#include <string>

#include "engine/node.h"
#include "engine/painter.h"
#include "gamecore/animation/animation_table.h"

struct AnimationSheet;

/// The colours by which figures show what has befallen them.
enum class Tint { grey, green, red, blue, yellow, darkPurple };

struct PlayOptions {
  bool loop = true;
  std::optional<int> startFrame = {};   // else an action that goes on keeps its place, and a new one starts
  std::optional<double> firstGap = {};  // seconds before the first frame change, in place of the frame's own
  double timeout = 0;  // seconds after which a looping view removes itself at the end of a round; 0: never
  double elapsed = 0;  // of the first frame
};

class AnimationView : public engine::Node {
 public:
  /// `typeName` is one of AnimationManager's types.
  AnimationView(std::string_view typeName, std::string_view fileName)
      : typeName_(typeName), fileName_(fileName) {}
  ~AnimationView() override { privateStopPlay(); }

  /// Directions run clockwise from north, 0 to 7; effects and NPCs have none.
  void startPlay(std::string_view action, int dir = 4, const PlayOptions& = {});
  /// Holds the frame that is seen and lets go of the sheets.
  void privateStopPlay();
  /// Another animation id from the next startPlay on. False when it is the same, and then nothing changes.
  bool resetInfo(std::string_view fileName);
  /// Sheets that are loaded from now on come from another type's folder.
  void changeToOtherType(std::string_view typeName) { typeName_ = typeName; }

  const std::string& fileName() const { return fileName_; }
  const std::string& action() const { return action_; }
  int dir() const { return dir_; }
  int currentFrame() const { return currentFrame_; }  // the next to show, from 0
  int shownFrame() const { return shownFrame_; }
  int currentMaxFrame() const { return static_cast<int>(configSingle_->frames.size()); }

  std::function<void(int frame)> updateCallBack;  // a frame was shown
  std::function<void()> endCallBack;              // an action without a loop is over; not called after "dead"
  std::function<void()> timeoutCallBack;          // the view is about to remove itself

  // --- For an owner who shows the frames of one layer in step with another's ---
  void setSelfUpdate(bool on) { selfUpdate_ = on; }
  void updateFrame(int frame);
  void updateNowFrame() { updateFrame(currentFrame_); }
  /// The frame that is seen stays for its whole time from now on.
  void resetTimer();

  // --- Look ---
  /// Of several tints that are on, one is seen.
  void setTint(Tint, bool on);
  void setGrey(bool on) { setTint(Tint::grey, on); }
  void setSelected(bool on) { selected_ = on; }
  void hide(bool on) { hidden_ = on; }
  /// Adds its light to what is behind.
  void setNeedblend(bool on) { look_.additive = on; }
  /// Mirrors an effect, from its next frame on.
  void setFlipped(bool on) { isFlipped_ = on; }
  /// The player's own body says when its actions end.
  void setIsMy(bool on) { isMy_ = on; }

  /// Where the frame lies about the foot point.
  engine::Rect frameRect() const;

  /// A single frame, to be copied by whoever shows it longer than the view.
  struct Still {
    engine::PictureRef picture;
    engine::Rect place;
    bool flipped = false;
  };
  Still getCurrentInfo(std::string_view action, int dir, int frame = 0);

  void draw(engine::Painter&) override;

  /// The sheets have come, and so much of the first frame's time is over.
  void loadResourceFinished(double elapsed);

 private:
  friend struct AnimationClock;
  bool passes(double seconds);  // true when it is time for update()
  void update();
  void choose(std::string_view action, int dir);
  void run(double interval, double elapsed);
  void halt();
  void end();
  void leave();
  void adopt();
  double getNowInterval() const;
  static engine::Rect placeOf(const AnimationFrame&, const engine::PictureRef&, bool flipped);

  std::string_view typeName_;
  std::string fileName_, action_;
  const AnimationTable* config_ = nullptr;
  const AnimationEntry* configSingle_ = &nothing;
  AnimationSheet* sheet_ = nullptr;  // while registered
  int dir_ = -1, currentFrame_ = 0;
  bool isLoop_ = true, isFlipped_ = false, selfUpdate_ = true, isMy_ = false;

  // Seconds. The clock calls again when `waited_` reaches `interval_`.
  double interval_ = 0, waited_ = 0, timeout_ = 0, adt_ = 0;
  std::optional<double> gapFrame_;
  int clockPlace_ = -1;

  engine::PictureRef picture_;
  engine::Rect place_;
  engine::Look look_;
  int shownFrame_ = 0;
  bool awaited_ = false;  // its picture is still to come
  bool hidden_ = false, selected_ = false;
  unsigned tints_ = 0;
  std::optional<Tint> currColorName_;

  static const AnimationEntry nothing;
};

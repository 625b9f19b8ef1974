// The pictures of one animation, shared by everybody who plays it: loaded when the first one starts, kept
// while anybody plays, let go when memory runs short.
#pragma once
#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/sheet.h"
#include "gamecore/animation/animation_table.h"

class AnimationView;

/// The sheet pages of an animation id in one folder.
struct AnimationSheet {
  explicit AnimationSheet(const AnimationTable& table);

  struct FramePicture {
    engine::PictureRef picture;           // null: there is none
    bool asked = false, arrived = false;  // what has no sheet is drawn when it is first asked for
  };
  const FramePicture& picture(const AnimationEntry&, std::size_t frame);

  const AnimationTable& table;
  std::vector<engine::SheetHold> pages;
  int pagesToCome = 0;               // a page that fails has come too: its frames show nothing
  int reference = 0;                 // how many play it
  std::vector<AnimationView*> wait;  // for the pages to come
  std::int64_t validtime = 0;        // when the last player left, in milliseconds

 private:
  using Pictures = std::vector<std::vector<FramePicture>>;  // by entry and frame
  std::shared_ptr<Pictures> pictures_;                      // shared with the drawings under way
};

namespace AnimationManager {

/// The view plays this animation from now on. It hears `loadResourceFinished` when the pages are still to
/// come.
AnimationSheet& registerAnimation(AnimationView&, std::string_view typeName, std::string_view fileName,
                                  const AnimationTable&);
void unRegisterAnimation(AnimationView&, AnimationSheet&);

}  // namespace AnimationManager

/*
 * Puts short-lived skill words and lasting buff marks over a figure. The two word functions differ
 * only in the times they hand to a shared helper, whose picture removes itself; the night fight
 * marks stay until the caller removes the returned node.
 */
#include "gamecore/scene/effects/words.h"

#include "engine/picture.h"
#include "gamecore/log/log.h"
#include "gamecore/ui/place.h"

namespace AnimationManager {
namespace {

void showDriftingWord(std::string_view name, Node& parent, Vec2 position, float moving, float fading) {
  const std::string image = fmt::format("skill/{}.png", name);
  auto picture = engine::picture(image);
  // A skill or buff without a picture is only logged, and nothing is added.
  if (!picture) return Log::debug("animation", "anim is nil,{}", image);
  const auto word = ui::addChild(parent, make<Sprite>(std::move(picture)), at(position));
  word->setScale(0.1f);
  word->runAction(action::sequence(action::scaleTo(0.5f, 1.2f), action::moveBy(moving, {200, 0}),
                                   action::fadeOut(fading), action::removeSelf()));
}

}  // namespace

void showSkillWordEffect(std::string_view name, Node& parent, Vec2 position) {
  showDriftingWord(name, parent, position, 0.6f, 1);
}

void showAoYiWord(std::string_view name, Node& parent, Vec2 position) {
  showDriftingWord(name, parent, position, 0.8f, 0.5f);
}

Ref<> showNightFightEffect(Node& parent, Vec2 position, int buffId) {
  // Buff 21003 gives three marks; an id out of range gives none, yet an empty node is still added
  // and returned.
  const int count = buffId > 21000 && buffId <= 21005 ? buffId - 21000 : 0;
  auto marks = make<Node>();
  for (int i = 0; i < count; ++i)
    ui::addChild(*marks, make<Sprite>("buffIcon/nigfight_buff.png"), at(static_cast<float>(i) * 25, 30));
  // Shifts the marks left as they grow in number: 0, 10, 20, 30 and 50 for one to five.
  const float left = static_cast<float>(std::max(0, count - 1) * 10 + (count == 5 ? 10 : 0));
  return ui::addChild(parent, std::move(marks), at(position - Vec2{left, 0}));
}

}  // namespace AnimationManager

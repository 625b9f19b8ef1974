/*
 * Announces one new skill or ring in a small popup. showSkillRingTip() drops ids that the tables
 * don't know, then shows the popup at once in a given parent or hands it to showWhenFree(). The
 * popup fills itself in its constructor, and the timer, Escape or a touch beside it leads to
 * close(), which either shrinks it toward a point or sends SKILL_AUTO_LOAD.
 */
#include "gamecore/modules/skills/skill/skill_ring_tip.h"

#include "gamecore/common/goods_item.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/forge/fuwen/fuwen_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/ui.h"

namespace {

class SkillRingTip : public ui::BaseLayer, public ui::Celebration {
 public:
  explicit SkillRingTip(SkillRingTipOptions options)
      : BaseLayer(ui::Touches::swallowed, {534, 150}), options_(std::move(options)) {
    setAnchorUsed(true);
    ui::addBackground(*this, "#common/bg5.png");
    // A skill id wins over a ring type if both are set.
    options_.skill_id != 0 ? showSkill(options_.skill_id) : showRing(gameconfig::itemVO.at(options_.typeid_));
    after(3, [this] { close(); });
    ui::closeOnEscape(*this, [this] { close(); });
  }

  bool onTouchBegan(const Touch& touch) override {
    if (containsWorldPoint(touch.location)) return true;
    close();
    return false;
  }

  void close() {
    // Timer, Escape and touch can all call this, and the shrinking popup still exists for a while.
    // Only the first call counts, so the event goes out once at most.
    if (std::exchange(closing_, true)) return;
    if (options_.topos) {
      runAction(action::sequence(
          action::parallel(action::moveTo(0.2f, *options_.topos), action::scaleTo(0.5f, 0.2f)),
          action::removeSelf()));
      return;
    }
    // Sent while the popup still stands, since the event carries the position of its icon on the
    // screen. A ring sends nothing.
    if (options_.skill_id != 0)
      Dispatcher::dispatchEvent(EventType::SKILL_AUTO_LOAD,
                                {options_.skill_id, options_.is_hero, convertToWorldSpace(form_["icon"])});
    after(0, [this] { removeFromParent(); });
  }

 private:
  void showSkill(int id) {
    form_.add("icon", ui::newSpr("ui/goodsBj.png"));
    form_.add("icon", ui::newSpr(SkillModel::getIconById(id)));
    write(
        SkillModel::isRingSkill(id) ? "你领悟了新的特戒技能" : "你学习了新的技能",
        fmt::format("{}{}", gameconfig::skillVO.at(id).name, SkillModel::isPassiveSkill(id) ? "(被动)" : ""),
        Markup::of(FuwenModel::fillRates(gameconfig::skillLevelVO(id, 1)->dec2)), ui::color::def);
  }

  void showRing(const ItemVoRow& ring) {
    form_.centred("icon", newGoodsItem(ring.typeid_, 0, {.clickEnable = true}));
    write("你获得了新特戒", ring.name, fillText("背包额外增加%s个格子", ring.reserveField), ui::color::red);
  }

  void write(const Text& news, const Text& name, const Markup& desc, Color descColor) {
    form_.left("news", ui::newLabel(news, {.color = ui::color::yellow}));
    form_.left("name", ui::newLabel(name, {.size = 22, .color = ui::color::red}));
    form_.add("desc", ui::newHtmlLabel(desc, {.width = 380, .size = 17, .color = descColor}), anchored(0, 1));
  }

  SkillRingTipOptions options_;
  ui::Form form_{*this, "SkillRingTip"};
  bool closing_ = false;
};

}  // namespace

void showSkillRingTip(SkillRingTipOptions options, Node* parent) {
  const int id = options.skill_id;
  // The popup reads these rows without checking them, so an id that lacks one must be turned away
  // here. A skill needs its row for level 1 too, which gives the description.
  const bool known = id != 0 ? gameconfig::skillVO[id] && gameconfig::skillLevelVO(id, 1)
                             : gameconfig::itemVO[options.typeid_] != nullptr;
  if (!known) return;
  const auto show = [options, parent] {
    ui::addChildEx(parent ? *parent : *LayerManager::alertLayer, make<SkillRingTip>(options), {0.5f, 0.5f},
                   {}, anchored(0.5f, 0.5f).z(parent ? 100000 : 0));
  };
  // Only popups without a parent wait their turn, so the stored call never holds a pointer to a
  // parent that might be gone by then.
  if (parent) return show();
  // The key includes is_hero, so the same skill learned by the main role and by a hero gives two
  // different keys. News of heroes gets another urgency than that of the main role.
  ui::showWhenFree(fmt::format("skill {} {} {}", id, options.typeid_, options.is_hero), show,
                   {.urgency = options.is_hero ? ui::Urgency::news : ui::Urgency::celebration});
}

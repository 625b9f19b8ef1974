/*
 * Sums up what artifacts and fragments give and shows it in small popups. A table row goes through
 * `add` into slots that line up with a list of names, and `newList` turns the slots into a
 * scrolling list. `newAttributeTip` frames that list for both popups: the total of one generation,
 * and a single fragment. The fragment popup also holds the button that asks the server to activate
 * it.
 */
#include "gamecore/common/button_effects.h"
#include "gamecore/common/guide.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/modules/collections/shenqi/window/shenqi_tips.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"

namespace {

constexpr Size attributeTip = {377, 381}, attributeTipBody = {337, 310};

/// The attributes of artifacts and fragments, summed up. The first five have a lowest and a highest value.
class ArtifactAttributes {
 public:
  // Takes rows of several tables. Columns that a table lacks are skipped at compile time, so their
  // slots stay as they were. Rows add up: attack 3 - 5 and then 4 - 9 make 7 - 14.
  template <class Row>
  void add(const Row& row) {
    const int lowest[] = {row.min_attack, row.min_magic, row.min_daoshu, row.min_defence,
                          row.min_magic_defence};
    for (std::size_t i = 0; i < ranges; ++i) lowest_[i] += lowest[i];
    // Same order of attributes as the lowest values above, since `newList` pairs both by index.
    raise(0, {row.max_attack, row.max_magic, row.max_daoshu, row.max_defence, row.max_magic_defence});
    if constexpr (requires { row.dodge; }) raise(5, {row.dodge});
    if constexpr (requires { row.hit; }) raise(6, {row.hit, row.pk_immune, row.pk_amplify});
    if constexpr (requires { row.amplify; }) {
      // Each of the four columns fills three slots, one per class, and classes count from 1. So
      // `amplify` lands in 9 to 11, `immune` in 12 to 14, `crit_damage` in 15 to 17 and `crit` in
      // 18 to 20.
      std::size_t first = 9;
      for (const auto& byClass : {row.amplify, row.immune, row.crit_damage, row.crit})
        raise(std::exchange(first, first + 3), {byClass[1], byClass[2], byClass[3]});
    }
  }

  Own<ui::ScrollView> newList(float height, bool withZeros) const {
    const Size view = {attributeTipBody.width, height};
    auto list =
        make<ui::LabelContentUtil>(ui::LabelContentUtil::Options{.size = view, .maxHeight = 900, .gap = 8});
    for (std::size_t i = 0; i < std::size(names); ++i) {
      // The highest value alone decides whether an attribute is left out.
      if (highest_[i] <= 0 && !withZeros) continue;
      const std::string value =
          i < ranges ? fmt::format("{} - {}", lowest_[i], highest_[i]) : std::to_string(highest_[i]);
      list->addNode(Collections::newAttributeLabel(fmt::format("{}: ", names[i]), value), 0, 70);
    }
    return ui::newScrollview(ui::Dir::VER, std::move(list), view);
  }

 private:
  static constexpr std::size_t ranges = 5;
  // The position of a name is the slot of its value, so a new attribute needs a name here and a
  // matching index in `add`.
  static constexpr std::string_view names[] = {
      "物理攻击", "法术攻击", "道术攻击", "物       防", "魔       防", "闪       避", "准       确",
      "PK 减 免", "PK 伤 害", "物理加深", "法术加深",    "道术加深",    "物理减免",    "法术减免",
      "道术减免", "物理爆伤", "法术爆伤", "道术爆伤",    "侠客爆率",    "幻术师爆率",  "魔剑士爆率"};

  // Adds to consecutive slots from `first` on. The caller keeps `first` plus the number of values
  // within the names.
  void raise(std::size_t first, std::initializer_list<int> values) {
    for (const int value : values) highest_[first++] += value;
  }

  int lowest_[ranges] = {}, highest_[std::size(names)] = {};
};

ArtifactAttributes sumOfGeneration(int generation) {
  ArtifactAttributes sum;
  if (generation == 2) {
    for (const int id : ShenQi2Model::getInstance().getShenqiList()) sum.add(gameconfig::shenqiVO2.at(id));
    return sum;
  }
  // In the first generation fragments count on their own: those of an active artifact are added
  // besides the artifact's own row.
  const ShenQiModel& model = ShenQiModel::getInstance();
  for (const ShenqiVoRow& row : gameconfig::shenqiVO)
    if (model.isActive(row.sort)) sum.add(row);
  for (const ShenqiDebrisRow& row : gameconfig::shenqi_debris)
    if (model.getDebrisStatus(row.debris_id) == ShenQiModel::activated) sum.add(row);
  return sum;
}

/// A list between two dividers, with room for a line below it.
Own<ui::BasePanel> newAttributeTip(const Text& title, Own<ui::ScrollView> list, const Text& footer) {
  auto tip = make<ui::BasePanel>(
      ui::PanelOptions{.style = ui::PanelStyle::small, .size = attributeTip, .title = title});
  const ui::Form form(*tip, "ShenQiAttrTipView");
  // The list's height is read here because the list is moved into the form right after.
  for (const float height : {-4.0f, list->getContentSize().height + 4})
    ui::addChild(*tip, ui::new9Spr("#common/filter.png", {attributeTipBody.width, 4}),
                 at(form["list"] + Vec2{0, height}).anchor(0, 0.5f));
  form.add("list", std::move(list));
  form.add("footer", ui::newLabel(footer, {.size = 16, .color = ui::color::green}), Collections::centred);
  return tip;
}

}  // namespace

void showShenQiAllAttrTip(Node& owner, int generation) {
  Collections::showPopup(
      owner, newAttributeTip("神器属性", sumOfGeneration(generation).newList(250, true), "所有神器属性总和"));
}

void showSuiPianTip(Node& owner, const ShenqiDebrisRow& fragment, int shenqiId, int place) {
  const int id = fragment.debris_id;
  const bool gained = ShenQiModel::getInstance().getDebrisStatus(id) == ShenQiModel::gained;
  ArtifactAttributes attributes;
  attributes.add(fragment);
  auto tip = newAttributeTip({}, attributes.newList(180, false),
                             gained ? "" : fmt::format("通关第{}关获得", fragment.gains_round));
  const ui::Form form(*tip, "ShenQiAttrTipView");
  form.add("icon", newSuiPianIcon(shenqiId, place));
  form.add("name", ui::newLabel(fragment.name, {.color = ui::color::orange}), Collections::fromLeft);
  // The button takes the place of the footer, which was left empty for this case.
  if (gained) {
    const auto button = form.add("footer", ui::newBlueButtonSmall("激 活"));
    // The id is copied, while `popup` refers to the panel itself and not to `tip`, which is moved
    // away below.
    button->onClick([id, &popup = *tip] {
      ProtoManager::send(m_shenqi_debris_activate_tos{id});
      popup.onCloseClickedHandler();
    });
    GameUtil::addLingQuEffToBtn(*button);
    if (isGuidedFragment(id))
      ui::newGuideTip(*button, {.touchType = GuideTouch::onTarget, .type = GuideSide::right});
  }
  Collections::showPopup(owner, std::move(tip));
}

Own<Node> newSuiPianIcon(int shenqiId, int place) {
  auto cell = ui::newSpr("#common/goodsBj2.png");
  ui::addChildEx(*cell, ui::newSpr(fmt::format("#shenqi/icon_god_{}_{}.png", shenqiId, place)), {0.5f, 0.5f});
  return cell;
}

// `guideNeedValue` is a fragment's id only while this flag is set; the activation button compares
// the same field with an artifact's id.
bool isGuidedFragment(int debrisId) {
  const PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  return guide.isGuideShenQiSuiPian && guide.guideNeedValue == debrisId;
}

/*
 * Keeps the war-god window in step with ZhanshenModel. The constructor builds the fixed parts,
 * subscribes to the model and requests the list; the companions appear once zhanshen_list_change
 * fires. showList() filters the config table into listed_, which the table view reads by position,
 * and settles selected_. showPage() then builds the middle page for that companion and ends in
 * showValues(), which fills the right side. Changes to a single companion arrive later through
 * onChanged().
 */
#include "gamecore/modules/growth/zhanshen/zhanshen_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/link_view.h"
#include "gamecore/common/portraits.h"
#include "gamecore/common/skill_tip.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/config/tables/zhanshen_level.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_controller.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_events.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_pages.h"
#include "gamecore/stores/my_role.h"

namespace {

// A new server pays back the price of one companion.
constexpr int offeredCompanion = 100005, offerActivity = 42;

// A companion is hidden only while three things hold together: it isn't activated, it can't be
// bought with gold, and the predecessor it needs isn't activated either. Activating one companion
// can therefore make the next appear, which is why the list is filtered again on each change.
bool isListed(const ZhanshenRow& row) {
  const ZhanshenModel& model = ZhanshenModel::getInstance();
  return model.zhanshenInfo(row.zhanshen_id) || row.need_last_zhanshen == 0 || row.activate_by_gold != 0 ||
         model.zhanshenInfo(row.need_last_zhanshen);
}

/// What a companion's level gives the main role.
std::vector<AttributeLine> bonusOf(const ZhanshenLevelRow& row) {
  // Health and magic are stored per role category and are picked with myRole.category; the attack
  // and defence ranges are the same for all roles. The fixed order of the lines lets showValues()
  // compare two levels index by index.
  return {AttributeLine::range("物攻", row.min_attack, row.max_attack),
          AttributeLine::range("魔攻", row.min_magic, row.max_magic),
          AttributeLine::range("道攻", row.min_daoshu, row.max_daoshu),
          AttributeLine::range("物防", row.min_defence, row.max_defence),
          AttributeLine::range("魔防", row.min_mofang, row.max_mofang),
          {"生命", std::to_string(row.hp[myRole.category])},
          {"魔法", std::to_string(row.mp[myRole.category])}};
}

// Takes the old effect off before adding a new one, so repeated calls for the same cell never
// stack effects. The tag is how the effect is found again.
void markHead(Node& cell, bool on) {
  constexpr int tag = 1;
  ui::removeSelf(cell.getChildByTag(tag));
  if (!on) return;
  AnimationManager::showEffect("zhanshen_biaoqian", "zhanshen_biaoqian", cell,
                               ui::pointIn(cell, {0.5f, 0.5f}))
      ->setTag(tag);
}

}  // namespace

ZhanshenView::ZhanshenView(const OpenClose& how) : BasePanel({.title = "法 神"}), wanted_(how.type) {
  form_.add("background", ui::newSpr("#zhanshen/1.png"));
  form_.add("valuesBackground", ui::new9Spr("#common/panel0_3.png", {264, 560}));
  // The table view counts its cells from 1 and listed_ from 0, hence the index - 1 here and in the
  // selection handler.
  list_ = form_.add(
      "list",
      ui::newSimpleTableview({.view = {380, 542},
                              .cell = {380, 106},
                              .fill = [this](Node& cell, int index) { fillHead(cell, *listed_[index - 1]); },
                              .highlight = markHead}));
  list_->setSelectItemHandler([this](int index) {
    const int id = listed_[index - 1]->zhanshen_id;
    // The exchange stores the new id and yields the old one, so the page is rebuilt only when the
    // selection really moves. Touching the selected companion again leaves an open level page
    // standing.
    if (std::exchange(selected_, id) != id) showPage(false);
  });
  values_ = ui::addChild(*this, ui::newNode());
  form_.add("helpBtn", ui::newWenHaoButton(147), At().z(2));
  form_.add("coinsBtn", ui::newBlueButtonSmall("获取金币"), At().z(2))->onClick([this] {
    showWaysToCoins();
  });

  const ZhanshenModel& model = ZhanshenModel::getInstance();
  // Passing levelling_ back in keeps the level page open when the whole list is renewed.
  keep(model.zhanshen_list_change.listen([this] {
    showList();
    showPage(levelling_);
  }));
  keep(model.zhanshen_info_change.listen([this](int id) { onChanged(id); }));
  listen(EventType::OPEN_CLOSE_ZHANSHEN_LEVELUP_VIEW, [this] { showPage(true); });
  listen(EventType::OPEN_CLOSE_ZHANSHEN_SHOW_VIEW, [this] { showPage(false); });
  // Requested last, when the listeners above are in place to take the change that the reply
  // brings.
  ZhanshenController::requestZhanshenList();
}

// --- The list ---

void ZhanshenView::showList() {
  listed_.clear();
  for (const ZhanshenRow* row : ZhanshenModel::zhanshenConfig())
    if (isListed(*row)) listed_.push_back(row);
  // Gives the place counted from 1, as the table view wants it, and 0 for an id that isn't listed:
  // the third entry is begin() + 2 and yields 3.
  const auto placeOf = [this](int id) {
    const auto found = std::ranges::find(listed_, id, &ZhanshenRow::zhanshen_id);
    return found == listed_.end() ? 0 : static_cast<int>(found - listed_.begin()) + 1;
  };
  // A selection that is still listed survives the refresh. Otherwise the companion named by the
  // opener is tried, and only then the default.
  if (placeOf(selected_) == 0) selected_ = placeOf(wanted_) != 0 ? wanted_ : defaultSelection();
  list_->flushView(listed_.size());
  list_->setDefaultIndex(placeOf(selected_));
}

/// The last one that can be had for nothing, else the best that the player has, else the first.
int ZhanshenView::defaultSelection() const {
  // Each hit overwrites the one before, so the last match in table order wins. With the first two
  // companions owned and the third free, the third is chosen; if the third weren't free, it would
  // be the second. An empty list gives 0.
  const ZhanshenModel& model = ZhanshenModel::getInstance();
  int free = 0, owned = 0;
  for (const ZhanshenRow* row : listed_) {
    if (model.checkCanActivate(row->zhanshen_id).isFree()) free = row->zhanshen_id;
    if (model.zhanshenInfo(row->zhanshen_id)) owned = row->zhanshen_id;
  }
  if (free != 0 || owned != 0) return free != 0 ? free : owned;
  return listed_.empty() ? 0 : listed_.front()->zhanshen_id;
}

void ZhanshenView::fillHead(Node& cell, const ZhanshenRow& row) {
  const ZhanshenModel& model = ZhanshenModel::getInstance();
  const bool active = model.zhanshenInfo(row.zhanshen_id);
  ui::addBackground(cell,
                    active                     ? "#zhanshen/3.png"
                    : row.activate_by_gold > 0 ? "#zhanshen/5.png"
                                               : "#zhanshen/4.png",
                    2);
  if (const MonsterVoRow* monster = gameconfig::monsterVO[row.monster_id]) {
    form_.in(cell).add("head", ui::newPortrait(*monster))->setGreyed(!active);
  }
  // The offer bubble takes the place of both the name and the condition, so the rest is skipped.
  // When the offer isn't running, the cell is filled like any other.
  if (!active && row.zhanshen_id == offeredCompanion && addOfferBubble(cell)) return;
  form_.in(cell).add(active ? "activeName" : "name",
                     ui::newSpr(fmt::format("#zhanshen/{}.png", row.monster_id)));
  if (model.summonId() == row.zhanshen_id) form_.in(cell).add("summoned", ui::newSpr("#zhanshen/11.png"));
  if (!active) {
    form_.in(cell).left("condition",
                        ui::newHtmlLabel(Markup::of(std::string(row.desc)), {.width = 260, .size = 16}));
  }
}

/// False when the offer is not running.
bool ZhanshenView::addOfferBubble(Node& cell) {
  // The offer needs its table row, a server that isn't merged (an unset isMerge counts as not
  // merged) and a day from startDay to endDay, both included. The end time is then checked as
  // well, so that no countdown starts at or below zero.
  const OpenServerActivityRow* offer = gameconfig::openServerActivity[offerActivity];
  const int day = GameUtil::getFewDaysAfterOpenServer();
  if (!offer || GameGlobal.isMerge.value_or(false) || day < offer->startDay || day > offer->endDay)
    return false;
  const std::int64_t end = GameUtil::getEndTimeByDays(offer->endDay);
  if (end <= GameGlobal.serverTime) return false;

  using Part = ui::MultiLabel::Part;
  const auto bubble = form_.in(cell).add("bubble", ui::new9Spr("#zhanshen/12.png", {275, 92}));
  const auto addLine = [&](auto line, float y) {
    return ui::addChild(bubble, std::move(line), at(12, y).anchor(0, 0.5f));
  };
  addLine(ui::newMultiLabel({.size = 15}, Part{"开服前"}, Part{3, ui::color::green}, Part{"天，激活"},
                            Part{"美女法神", ui::color::green}),
          70);
  addLine(ui::newMultiLabel({.size = 15}, Part{"开服"}, Part{15, ui::color::green},
                            Part{"天后，全额返还8888元宝"}),
          46);
  const auto left =
      addLine(ui::newMultiLabel({.size = 15}, Part{"活动剩余时间："}, Part{"0", ui::color::red}), 22);
  const auto show = [](int seconds) -> Text {
    const GameUtil::Duration time = GameUtil::convertTimeFormTSFM(seconds);
    return fmt::format("{}天{}小时{}分{}秒", time.days, time.hours, time.minutes, time.seconds);
  };
  // When the time runs out the list is flushed. The end then no longer lies ahead of serverTime,
  // so refilling the cell brings back the plain name and condition.
  ui::countDownTo(*left, end, {.show = show, .done = [this] { list_->flushView(); }});
  return true;
}

// --- The selected companion ---

void ZhanshenView::showPage(bool levelling) {
  const ZhanshenRow* row = gameconfig::zhanshen[selected_];
  if (!row) return;
  const ZhanshenModel& model = ZhanshenModel::getInstance();
  // Only an activated companion has a level page; for others the request falls back to the show
  // page.
  levelling_ = levelling && model.zhanshenInfo(selected_);
  ui::removeSelf(page_);
  ui::removeSelf(equipment_);
  page_ = form_.add("page", levelling_ ? newZhanshenLevelupView(*row) : newZhanshenShowView(*row));
  // The equipment is shared, so it appears as soon as any companion is activated, even if the
  // selected one isn't. It is added after the page and under the same form key, so it lies over
  // the figure. The level page goes without it.
  if (!levelling_ && !model.zhanshenList().empty()) equipment_ = form_.add("page", newZhanshenEquipView());
  showValues();
}

void ZhanshenView::showValues() {
  values_->removeAllChildren();
  const p_zhanshen* info = ZhanshenModel::getInstance().zhanshenInfo(selected_);
  // A companion that isn't activated is shown with the values of level 1, as a preview.
  const int level = info ? info->level : 1;
  const auto& levels = gameconfig::zhanshen_level[selected_];
  const MonsterVoRow* monster = gameconfig::monsterVO[gameconfig::zhanshen.at(selected_).monster_id];
  if (!monster || !levels[level]) return;
  for (const auto& [key, title] :
       {std::pair{"statsTitle", "法神属性"}, {"bonusTitle", "人物加成"}, {"skillsTitle", "法神技能"}})
    form_.in(values_).centred(key, ui::newBiaoTiFrame(title, 248));

  constexpr float lineHeight = 27;
  const AttributeLine stats[] = {{"攻击", std::to_string(monster->maxAttack)},
                                 {"物防", std::to_string(monster->max_defence)},
                                 {"魔防", std::to_string(monster->max_magic_def)},
                                 {"生命", std::to_string(monster->hp)}};
  form_.in(values_).add("stats", make<GrowthAttributeColumn>(lineHeight))->showCurrent(stats);
  const auto bonus = bonusOf(*levels[level]);
  const auto column = form_.in(values_).add("bonus", make<GrowthAttributeColumn>(lineHeight));
  column->showCurrent(bonus);
  // At the highest level there is no next row, so no arrows are drawn. Otherwise each line whose
  // number would change gets one, placed by its index: the third line, i = 2, sits at -54.
  if (levelling_ && levels[level + 1]) {
    const auto next = bonusOf(*levels[level + 1]);
    for (std::size_t i = 0; i < bonus.size(); ++i)
      if (next[i].num != bonus[i].num)
        ui::addChild(column, ui::newSpr("#common/dpsup.png"), at(200, -lineHeight * static_cast<float>(i)));
  }

  Vec2 place = form_["skills"];
  // A skill without a table row is skipped before place.x moves on, so it leaves no gap: of three
  // ids with the second unknown, the buttons stand at x and x + 82.
  for (const std::int64_t skillId : gameconfig::numbers(monster->skills)) {
    const SkillVoRow* skill = gameconfig::skillVO[static_cast<int>(skillId)];
    if (!skill) continue;
    const auto button = ui::addChild(values_, ui::newCustomButton({"#common/skillbj2.png"}), at(place));
    ui::addChildEx(button, ui::newSpr(fmt::format("icon/skill/{}.png", skill->path)), {0.5f, 0.5f})
        ->setScale(0.8f);
    button->onClick([this, skillId] { ui::showSkillTip(*this, static_cast<int>(skillId)); });
    place.x += 82;
  }
}

void ZhanshenView::showWaysToCoins() {
  // Removing the earlier panel first means that a second click replaces it rather than adding
  // another on top.
  ui::removeSelf(waysToCoins_);
  const auto ways = form_.add(
      "waysToCoins",
      ui::newGetWayView({.size = {300, 548}, .autoRemove = true, .titleBg = "#common/light_bg_2.png"}),
      At().z(10));
  ways->createView({1001, 1002});
  waysToCoins_ = ways;
}

void ZhanshenView::onChanged(int id) {
  if (listed_.empty()) return;  // the list has not come yet
  // The list comes first because the change may have unlocked a successor. The show page is then
  // rebuilt whichever companion changed, since summoning another one can end the duty of the
  // selected one.
  showList();
  if (!levelling_) return showPage(false);
  if (id == selected_) showValues();  // the level page follows by itself, with its effects
}

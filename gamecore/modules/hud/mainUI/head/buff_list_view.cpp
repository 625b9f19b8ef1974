/*
 * Fills a scrolling panel with one entry for each buff the player has. The list is rebuilt from
 * the model on opening and whenever buffs change or world level news arrives; between these, a
 * buff with an end runs its own countdown.
 */
#include "gamecore/modules/hud/mainUI/head/buff_list_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/replace.h"

namespace {

constexpr Size buffListSize{250, 295};
constexpr int countsUses = 112;  // a type of buff

Own<Node> createBufInfor(const p_actor_buf& buff, const BuffVoRow& row) {
  // The table's text has exp_add or BUFF_VALUE where the number belongs: with a value of 50,
  // "BUFF_VALUE" turns into "50".
  const std::string value = Text(buff.buff_value).string();
  auto description =
      ui::newHtmlLabel(Markup::of(replaceAll(replaceAll(row.desc, "exp_add", value), "BUFF_VALUE", value)),
                       {.width = buffListSize.width - 20, .size = 16});
  // The description is made first because its height sets the entry's: a text 40 high gives 106.
  // It ends at 12 + 40 = 52, which leaves 54 above it for icon, name and time.
  auto entry = ui::newNode({buffListSize.width, 66 + description->getContentSize().height});
  ui::addChild(*entry, std::move(description), at(10, 12).anchor(0, 0));
  ui::addChildEx(*entry, ui::new9Spr("ui/filter.png", {buffListSize.width, 4}), {0.5f, 0}, {0, 2});

  const auto icon =
      ui::addChildEx(*entry, ui::newSpr(fmt::format("buffIcon/{}", row.icon)), {0, 1}, {28, -28});
  // Brings the icon to a width of 35: one 70 wide is halved. The lower limit of 1 avoids a
  // division by zero.
  icon->setScale(35 / std::max(icon->getContentSize().width, 1.0f));
  ui::addChildEx(*entry, ui::newLabel(row.buff_name, {.size = 16, .color = ui::color::red}), {0, 1},
                 {54, -18}, anchored(0, 0.5f));
  const auto time = ui::addChildEx(*entry, ui::newLabel("永久", {.size = 16, .color = ui::color::green}),
                                   {0, 1}, {54, -38}, anchored(0, 0.5f));
  // A buff that counts uses shows them even if it has an end time. With neither, "永久" stays.
  if (row.buff_type == countsUses)
    time->setString("使用次数:" + value);
  else if (buff.end_time > 0)
    ui::countDownTo(*time, buff.end_time);
  return entry;
}

}  // namespace

BuffListView::BuffListView()
    : BasePanel({.style = ui::PanelStyle::small, .size = {274, 352}, .title = "状 态"}) {
  ui::closeOnTouchOutside(*this);
  list_ = ui::addChild(*this, ui::newScrollview(ui::Dir::VER, ui::newNode(), buffListSize),
                       at(12, 12).anchor(0, 0));
  const auto update = [this] { updateBufDes(); };
  update();
  keep(MainUIModel::getInstance().p_actor_buffs.listen(update));
  keep(MainUIModel::getInstance().p_actor_buffs_del.listen(update));
  listen(EventType::WORLDLEVEL_INFO, update);
}

void BuffListView::updateBufDes() {
  auto entries = make<ui::FoldingMenuItem>();
  // A buff that the table doesn't know is left out of the list.
  for (const auto& [id, buff] : MainUIModel::getInstance().getActorBuffs())
    if (const BuffVoRow* row = gameconfig::buffVO[id]) entries->addNode(createBufInfor(buff, *row));
  list_->setContentLayer(std::move(entries));
}

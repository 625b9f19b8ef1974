/*
 * Fills four pages of the gallery: lists, frames, progress bars and overlays. Each function gets
 * an empty node and puts live widgets with made-up data on it, mostly inside captioned frames from
 * section(), where places count from the frame's lower left corner. The first three build their
 * widgets at once. The overlays page only lays out buttons from a table; the window, tip or
 * message behind a button is made when it is clicked.
 */
#include "gamecore/manager/game_global.h"
#include "gamecore/ui/chat_content_view.h"
#include "gamecore/ui/gallery_pages.h"
#include "gamecore/ui/side_panel.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/x_page_view.h"

namespace ui::gallery {

void lists(Node& page) {
  const auto members = section(page, "newSimpleTableview：200 行", {0, 0, 360, 540});
  // 200 rows of 64 make 12800 against a view of 480, so about seven and a half rows show at a
  // time. A row is drawn from its index alone.
  const auto list = addChild(
      members,
      newSimpleTableview(
          {.count = 200,
           .view = {330, 480},
           .cell = {330, 64},
           .fill =
               [](Node& cell, int index) {
                 addBackground(cell, "#common/itemBG.png", 2);
                 addChild(cell, newLabel(number(index, "第") + "名", {.size = 18, .color = color::yellow}),
                          at(16, 32).anchor(0, 0.5f));
                 addChild(cell, newLabel(number(index, "玩家"), {.size = 18}), at(96, 32).anchor(0, 0.5f));
                 addChild(cell, newBlueButtonSmall("查 看"), at(270, 32));
               },
           .highlight =
               [](Node& cell, bool on) {
                 // The old frame goes first, found by its tag, so a cell told twice that it is on
                 // still carries one frame, and a cell told off carries none. Tag 1 must stay free
                 // of the cell's other children.
                 removeSelf(cell.getChildByTag(1));
                 if (on)
                   addChildEx(cell, new9Spr("#common/selectedBg.png", {326, 62}), {0.5f, 0.5f}, {}, At().z(1))
                       ->setTag(1);
               },
           .selected = 2,
           .scrollBar = true}),
      at(15, 15));
  list->setSelectItemHandler([](int index) { showTip(number(index, "选中")); });

  const auto goods = section(page, "newGridview", {375, 270, 370, 270});
  // 43 items at 4 a line make 11 lines, the last with 3. Four items of 84 take 336 of the 340 in
  // width.
  addChild(goods,
           newGridview({.count = 43,
                        .perLine = 4,
                        .view = {340, 215},
                        .item = {84, 84},
                        .fill =
                            [](Node& place, int index) {
                              addChildEx(place, newSpr("#common/goodsBj2.png"), {0.5f, 0.5f});
                              addChildEx(place, newLabel(index, {.size = 16, .stroke = true}), {0.85f, 0.2f});
                            },
                        .scrollBar = true}),
           at(15, 15));

  const auto turning = section(page, "newPageTableview", {375, 0, 370, 255});
  // The five must match the count of the page table below, whose handler passes the shown page on
  // to the dots.
  const auto dots = addChild(turning, createPagePoint(5), at(185, 20));
  const auto fillPage = [](Node& card, int index) {
    addBackground(card, "#common/bg5.png");
    addChildEx(card, newLabel(number(index, "第") + "页", {.size = 26, .color = color::yellow}),
               {0.5f, 0.5f});
  };
  // The handler outlives this function, so it captures dots by value; a reference to the local
  // would dangle.
  addChild(turning, newPageTableview({.count = 5, .page = {340, 170}, .fill = fillPage}), at(15, 35))
      ->pageChangedHandler([dots](int shown) { dots->select(shown); });

  const auto carousel = section(page, "XPageView", {760, 270, 360, 270});
  addChild(carousel,
           newXPageView({.pageSize = 4, .size = {340, 215}, .itemSize = {150, 190}, .fill = fillPage}),
           at(10, 15));

  const auto chat = section(page, "ChatContentView", {760, 0, 360, 255});
  std::vector<std::string> lines;
  // Every third line gets the long ending, 13 of the 40, so rows of different heights stand among
  // each other.
  for (int i = 1; i <= 40; ++i)
    lines.push_back(number(i, "消息") +
                    (i % 3 ? "" : "：这一条比较长，需要占用两行，所以每一行的高度都不相同。"));
  addChild(chat,
           make<ChatContentView<std::string>>(
               RowOptions{.view = {330, 200}, .gap = 6}, lines,
               [](const std::string& line) { return newHtmlLabel(line, {.width = 330, .size = 18}); }),
           at(15, 15));
}

void frames(Node& page) {
  const auto put = [&page](Own<Node> frame, const char* name, Vec2 place) {
    frame->setAnchorPoint({0, 0});
    // The frame is empty after the move, so the name has to go on the Ref that addChild returns.
    const auto added = addChild(page, std::move(frame), at(place));
    addChildEx(added, newLabel(name, {.size = 16, .color = color::grey}), {0.5f, 0.45f});
  };
  put(create2PanelBg({260, 225}), "create2PanelBg", {0, 305});
  put(new9Spr("#common/bg5.png", {180, 120}), "bg5", {280, 410});
  put(new9Spr("#common/panel0_2.png", {180, 120}), "panel0_2", {280, 280});
  put(new9Spr("#common/middleBj.png", {180, 120}), "middleBj", {480, 410});
  put(new9Spr("#common/common_bg1.png", {180, 60}), "common_bg1", {480, 340});
  put(new9Spr("#common/lababg.png", {180, 44}), "lababg", {480, 284});
  put(newBiaoTiFrame("完成条件", 265), "", {680, 490});
  put(newBiaoTiFrame("", 265, "#common/hdjl.png"), "", {680, 440});
  put(new9Spr("#common/filter.png", {265, 4}), "", {680, 425});

  // The end is counted from the server time at this moment, so each filling of the page starts
  // with the same 754 left.
  auto side =
      make<SidePanel>(SidePanelOptions{.rule = 1, .endTime = GameGlobal.serverTime + 754, .exit = [] {}});
  // The lines go in before addChild, because side is handed over there and is empty afterwards.
  side->content()->addNode(
      newHtmlLabel("击杀 "_markup + HtmlUtil::font("天魔尊者", "#18d757", 18) + "（0/1）", {.size = 18}));
  side->content()->addNode(
      newHtmlLabel("经验 "_markup + HtmlUtil::font("12万", "#ffa03e", 18), {.size = 18}));
  addChild(page, std::move(side), at(0, -5));

  const auto covered = section(page, "newBlockLayer", {320, 0, 440, 260});
  // Size and place are given because the defaults, 1120 x 560 at (20, 20), would reach far beyond
  // this frame of 440 x 260.
  newBlockLayer(*covered, "开服第5天开启", {440, 260}, {0, 0});

  const auto tip = section(page, "createBuffTip", {780, 0, 340, 260});
  createBuffTip(*tip,
                HtmlUtil::font("狂暴", "#ff7040", 20) + "<br/>"_markup + "攻击提高20%，受到的伤害增加10%。",
                {170, 120});
}

void progress(Node& page) {
  const auto bars = section(page, "进度条", {0, 270, 700, 270});
  const std::pair<const char*, const char*> looks[] = {
      {"#common/proBar1_bg.png", "#common/proBar1.png"},
      {"#common/progressBc.png", "#common/progressBc2.png"},
      {"#common/progressGrey1.png", "#common/progressGreen1.png"},
      {"#common/loginProBj.png", "#common/loginProImg.png"}};
  float y = 200;
  for (const auto& [track, bar] : looks) {
    // The height also sets the target: the bars at 200, 154, 108 and 62 run to 100, 77, 54 and 31.
    addChild(bars, newProgress(bar, {.background = track}), at(310, y))->moveTo(y / 2, 0.4f);
    y -= 46;
  }

  const auto round = section(page, "技能冷却", {720, 270, 400, 270});
  using Kind = engine::ProgressSprite::Kind;
  float x = 80;
  for (const Kind kind : {Kind::clockwise, Kind::fromBottom, Kind::counterClockwise}) {
    addChild(round, newSpr("#common/goodsBj2.png"), at(x, 120));
    // Added after the slot picture at the same place, so that it lies on top.
    addChild(round, newProgress("#common/skillcd.png", {.percent = 65, .kind = kind}), at(x, 120));
    x += 120;
  }

  const auto log = section(page, "LabelContentUtil", {0, 0, 360, 255});
  const auto lines = addChild(
      log, make<LabelContentUtil>(LabelContentUtil::Options{.size = {330, 190}, .gap = 6}), at(15, 15));
  // Nine lines of size 18 with eight gaps of 6 come to 210, more than the 190 of the box, so they
  // don't all fit at once.
  for (int i = 1; i <= 9; ++i) lines->addNode(newLabel(number(i, "日志") + "：获得强化石", {.size = 18}));

  const auto row = section(page, "AutoCenterPanel", {380, 0, 740, 255});
  const auto items = addChild(row, make<AutoCenterPanel>(20), at(370, 120));
  for (int i = 0; i < 5; ++i) items->addNode(newSpr("#common/goodsBj2.png"));
}

void overlays(Node& page) {
  struct Entry {
    const char* name;
    void (*open)(Node& page);
  };
  // The lambdas capture nothing, which lets them turn into plain function pointers; the page
  // reaches them as an argument.
  static const Entry entries[] = {
      {"两个按钮", [](Node& page) { confirm(page, "确定花费100元宝购买？", [] {}); }},
      {"不再提示",
       [](Node& page) {
         confirm(
             page, "确定花费100元宝购买？", [] {}, "gallery");
       }},
      {"一个按钮", [](Node& page) { createAlertView(page, {.desc = "背包已满，请先整理。", .btns = {{}}}); }},
      {"三个按钮",
       [](Node& page) {
         createAlertView(
             page,
             {.desc = "选择一种复活方式", .btns = {{"回 城"}, {"原 地"}, {"等 待"}}, .size = {460, 240}});
       }},
      {"说明", [](Node& page) { createIntroduceView(page, 1); }},
      {"规则", [](Node&) { showRuleDesc(1); }},
      {"空白弹窗",
       [](Node&) {
         createBlockView(ui::noWindow(), {500, 300});
       }},
      {"名字菜单",
       [](Node& page) {
         // Anchor (0, 1) hangs the menu down from this point, and z 99 puts it over the page's
         // buttons.
         addChild(
             page,
             make<DropDownMenu>(MenuOptions{.names = {"私聊", "查看", "加为好友", "发送邮件", "复制人名"}}),
             at(560, 440).anchor(0, 1).z(99));
       }},
      {"引导光圈", [](Node& page) { createBlockLightLayer(page.childAt(0)); }},
      {"提示",
       [](Node&) {
         showTip("背包已满，不能拾取", {.color = color::red});
         showTip("领取奖励成功！", {.color = color::green});
         showTip("暂未开启！");
         showTipOnTop("您是第3名到达的玩家");
         for (const char* text : {"获得 强化石×3", "获得 经验 12万", "失去 金币 500"})
           NotifyOnScreen::showInfo(text);
       }},
      {"公告",
       [](Node&) {
         const Markup line = HtmlUtil::font("剑客无名", "#ffd65c", 18) + " 击败了世界首领，获得 "_markup +
                             HtmlUtil::font("绝世好剑", "#ff9a3a", 18);
         BroadcastMessage::notifyOn();
         BroadcastMessageVer::notifyOn();
         BroadcastMessage::addMsg(line);
         BroadcastMessage::addShowMsg(line);
         BroadcastMessage::addBottomMsg("第3波怪物即将到来");
         BroadcastMessageVer::addMsg(line);
       }},
  };
  int i = 0;
  for (const Entry& entry : entries) {
    // The row comes from dividing whole numbers before the cast: entry 10 has column 3 and row 1
    // and stands at (558, 410). The first button must stay the page's first child, because the
    // entry with the light circle takes childAt(0).
    addChild(page, newBlueButton(entry.name),
             at(90 + 156 * static_cast<float>(i % 7), 480 - 70 * static_cast<float>(i / 7)))
        ->onClick([&page, open = entry.open] { open(page); });
    ++i;
  }
}

}  // namespace ui::gallery

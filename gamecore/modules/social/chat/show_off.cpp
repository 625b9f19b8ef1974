// Where a show-off broadcast goes: to a tip, a line over the map, the chat, or several of these.
#include "gamecore/config/tables/activity.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/chat/chat_format.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/modules/social/chat/show_off_template.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/broadcast.h"
#include "gamecore/ui/fill.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/clean_text.h"
#include "gamecore/util/strings.h"

namespace ChatFormat {
namespace {

// The values of mobileShowType in the table. Other values take the default branch of
// onBroadCastShowOff.
enum ShowOffRoute { onMarquee = 1, onPopupAndInChat = 2, inChat = 3, onBottomLine = 4 };

// One broadcast in three forms: without links for the lines over the map, with links for the chat
// window, and in the strip's own size for the main screen.
struct ShowOffLines {
  Markup overMap, inWindow, onStrip;
};

void showTipOfSpecial(const Markup& text, Size box = {}) {
  if (text.empty()) return;
  // Text, box and role are captured by value, as the repeats run after this call has returned. A
  // repeat is dropped when another role is being played by then.
  const auto show = [text, box, reader = myRole.role_id] {
    if (reader == myRole.role_id) ui::showTip(text, {.seconds = 5, .size = box});
  };
  show();
  for (const double later : {8, 16}) TimerManager::addTimeOut(show, later);
}

/// True when the tip is all there is to this broadcast.
bool showSpecialTip(const ShowOffRow& row, const Markup& text) {
  // The rows that return false here still go on to their usual places after the tip. 280 to 282
  // return before specialType is looked at, so they get no tip at all.
  switch (row.id) {
    case 85:   // a family's boss
    case 150:  // a notice of the server
      showTipOfSpecial(text);
      return false;
    case 244:  // the rounds of the tournament
    case 245:
    case 246:
      showTipOfSpecial(text, {730, 55});
      return false;
    case 273:  // the night fight
      showTipOfSpecial(text, {600, 55});
      Dispatcher::dispatchEvent(EventType::YIJIERUQING_REFRESH_GUIDE);
      return false;
    case 280:  // who comes and goes in the palace
    case 281:
    case 282:
      return false;
  }
  if (row.specialType == 1) showTipOfSpecial(text, {520, 50});
  return row.specialType == 1;
}

/// The parameters are an activity and the minutes until it begins. Players below its level are not told.
std::optional<ShowOffLines> activityNotice(const std::vector<std::string>& params) {
  // The count is checked before either parameter is read. Too few parameters, an unknown activity
  // or a level that is too low give nothing, and the broadcast is then dropped.
  const ActivityRow* activity = params.size() < 2 ? nullptr : gameconfig::activity[wholeNumber(params[0])];
  if (!activity || myRole.level < activity->level) return {};
  const Markup text = fillMarkup(activity->refreshNotice, wholeNumber(params[1]));
  const Markup marked = ChatModel::getChannelPrefix(CHAT_CHANNEL::SYSTEM, windowSize) +
                        markup("<font face='18'>{}</font>", text);
  // The mark of the system channel stands before the first two. The strip gets the bare text,
  // without the font size of the window.
  return ShowOffLines{marked, marked, text};
}

int channelOf(const ShowOffRow& row) {
  return row.channel == 0 ? CHAT_CHANNEL::SYSTEM : ChatModel::getChannel(row.channel);
}

std::optional<ShowOffLines> linesOf(const ShowOffRow& row, const std::vector<std::string>& params,
                                    const ShowOffText& text) {
  if (text.isActivityNotice) return activityNotice(params);
  // The bottom line goes without the mark. In the window, the prefix of the row's own channel
  // replaces the mark when the row names a channel.
  const Markup mark =
      row.mobileShowType == onBottomLine ? Markup() : HtmlUtil::font("【系】", systemColor, windowSize);
  const Markup prefix = row.channel != 0 ? ChatModel::getChannelPrefix(channelOf(row), windowSize) : mark;
  // Sizes are written into the markup, so the strip needs a filling of its own. value() holds
  // because the same row and parameters were already filled once, and the size has no part in
  // whether that fails.
  return ShowOffLines{mark + text.plain, prefix + text.linked,
                      fillShowOff(row, params, stripSize).value().linked};
}

void addChatWin(const ShowOffRow& row, const std::vector<std::string>& params, const ShowOffLines& lines) {
  const int channel = channelOf(row);
  ChatModel::getInstance().addRecord({.channel = channel, .contentmsg = lines.inWindow, .params = params});
  Dispatcher::dispatchEvent(
      EventType::MAINUI_CHATMESSAGE_ADD,
      {.channel = ChatModel::getChannelName(channel), .content = lines.onStrip, .isBroadCast = true});
}

}  // namespace

void onBroadCastShowOff(const m_broadcast_show_off_toc& message) {
  const ShowOffRow* row = gameconfig::showOff[message.template_];
  std::vector<std::string> params;
  for (const std::string& received : message.params) params.push_back(cleanName(visibleName(received)));
  const auto text = row ? fillShowOff(*row, params, windowSize) : std::nullopt;
  // An unknown row leaves text empty, so this test also guards every later use of *row. It must
  // stay before showSpecialTip.
  if (!text || showSpecialTip(*row, text->plain)) return;
  // Made only after the special tip, since a broadcast that ends there needs no lines.
  const auto lines = linesOf(*row, params, *text);
  if (!lines) return;
  switch (row->mobileShowType) {
    case onMarquee:
      return BroadcastMessage::addMsg(lines->overMap);
    case onPopupAndInChat:
      BroadcastMessage::addShowMsg(lines->overMap);
      [[fallthrough]];
    case inChat:
      return addChatWin(*row, params, *lines);
    case onBottomLine:
      return BroadcastMessage::addBottomMsg(lines->overMap);
    default:
      // A row with none of the four routes runs over the map twice.
      for (int pass = 0; pass < 2; ++pass) BroadcastMessage::addMsg(lines->overMap);
  }
}

}  // namespace ChatFormat

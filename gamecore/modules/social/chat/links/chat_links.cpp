/*
 * Carries out a touch on a link in a chat line. The beginning of the target selects one handler
 * from linkKinds, which gets the target, the line and the window bundled as Touched. Handlers read
 * their numbers from pieces of the target or from the line's params, then open a menu or tip,
 * start a walk or dispatch a request. Codes of broadcasts go on to openFeature.
 */
#include "gamecore/modules/social/chat/links/chat_links.h"

#include <charconv>

#include "gamecore/common/goods_tip.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/school.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/social/menus/social_menu.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace ChatLinks {
namespace {

// Holds only views and references, so it is good for the duration of the touch; what has to last
// longer must be copied out.
struct Touched {
  std::string_view target;
  const ChatLine& line;
  Node& window;

  /// Both are counted from 1, and empty where there are fewer.
  std::string_view part(std::size_t number, std::string_view separator = "_") const {
    // The first part is the kind itself: in "mappos_12_30_40" part 2 is "12" and part 4 is "40".
    const auto parts = split(target, separator);
    return number <= parts.size() ? parts[number - 1] : std::string_view();
  }
  std::string_view param(std::size_t number) const {
    return number <= line.params.size() ? std::string_view(line.params[number - 1]) : std::string_view();
  }
};

/// 0 when the text is none.
double roleIdIn(std::string_view text) {
  std::int64_t id = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), id);
  // The whole text must be a number: "12a", an empty text and a value beyond 64 bits all give 0.
  return error == std::errc() && end == text.data() + text.size() ? static_cast<double>(id) : 0;
}

std::vector<std::string_view> menuLabels(double roleId) {
  const SocialModel& social = SocialModel::getInstance();
  // Under this rule the menu shrinks: a stranger outside the team gets only the private chat and
  // the team invitation. Removing a friend or a blacklist entry stays possible, while adding one
  // does not.
  const bool home = !CrossExpeditionModel::isInYuanYangDaoRule();
  const bool isFriend = social.checkFriend(roleId), isBlack = social.checkInBlack(roleId);
  std::vector<std::string_view> labels = {"私聊"};
  if (home) labels = {"查看", "私聊", "交易"};
  if (isFriend || home) labels.push_back(isFriend ? "删除好友" : "添加好友");
  if (!social.isInMyteam(roleId)) labels.push_back("邀请入队");
  if (isBlack || home) labels.push_back(isBlack ? "移除黑名单" : "拉入黑名单");
  return labels;
}

/// "somebody_name_id"; the name may hold "_" itself.
void openPlayerMenu(const Touched& link) {
  // The name is what lies between the first and the last "_": "somebody_a_b_42" gives "a_b" and
  // 42. The table's "somebody_" guarantees that there is at least one.
  const std::size_t first = link.target.find('_'), last = link.target.rfind('_');
  const double roleId = roleIdIn(link.target.substr(last + 1));
  // Turns away a target with a single "_" as well as one with an empty name, such as
  // "somebody__42"; the length taken below would otherwise be wrong.
  if (last <= first + 1 || roleId == 0) return;
  if (roleId == myRole.role_id) return ui::showTip(HtmlUtil::font("不可选中自己", "#ff0000", 24));
  SocialMenu::createView(link.window, menuLabels(roleId),
                         {std::string(link.target.substr(first + 1, last - first - 1)), roleId});
}

/// "link_text_code_x_y". Without a code it leads to the growth system that the broadcast is about.
void openLinkedFeature(const Touched& link) {
  constexpr int furnaceSlotBase = 600;
  const int code = wholeNumber(link.part(3), -1);
  const std::string_view subject = link.param(3);
  // Only what precedes the first "_" counts, or the whole subject if it has none. No second
  // argument is passed, so openGrowthPage uses the numbering with the gap.
  if (code < 0 && !subject.empty()) return openFeature(growthPageCode, subject.substr(0, subject.find('_')));
  // For this code the tab comes from the piece's row: type 603 gives "3", which openFeature turns
  // into tab 3. Without a row the link's own arguments are used.
  if (const SchoolRow* piece = code == furnaceCode ? gameconfig::school[wholeNumber(subject)] : nullptr)
    return openFeature(code, std::to_string(piece->type - furnaceSlotBase));
  openFeature(code < 0 ? growthPageCode : code, link.part(4), link.part(5));
}

void showItemType(const Touched& link) {
  const auto goods = std::make_shared<GoodsModel>(wholeNumber(link.part(2)));
  if (goods->itemConfig->name.empty()) return;
  // A bare type has no owner's values, so the tip gets power and binding from the configuration.
  goods->power = goods->itemConfig->combatPower;
  goods->bind = goods->itemConfig->bind;
  ui::showGoodsTip(link.window, goods, {.isShowBtns = false});
}

/// The broadcast names the owner and the piece, if there is one.
void showOwnedGoods(const Touched& link) {
  const int goodsId = wholeNumber(link.param(4));
  // With no piece named, the type number in the target itself still gives a tip.
  if (goodsId <= 0) return showItemType(link);
  Dispatcher::dispatchEvent(EventType::REQUEST_CHAT_GOODS, {goodsId, roleIdIn(link.param(2))});
}

void askForChatItem(const Touched& link) {
  // The request goes out without an owner, unlike the one in showOwnedGoods.
  if (const int goodsId = wholeNumber(link.part(2, "=")); goodsId > 0)
    Dispatcher::dispatchEvent(EventType::REQUEST_CHAT_GOODS, {goodsId});
}

Journey journeyOf(const Touched& link) {
  return {.mapId = wholeNumber(link.part(2)), .to = {wholeNumber(link.part(3)), wholeNumber(link.part(4))}};
}

/// True: no way leads there.
bool walkBeside(Journey journey, bool showFly) {
  journey.onArrive = [] {};  // only a journey with work at its end stops short
  journey.distance = 1;
  journey.showFly = showFly;
  return SkillModule::mapMove(std::move(journey));
}

/// A map that can't be walked to may have an NPC who lets players in.
void walkToPlayer(const Touched& link) {
  const Journey journey = journeyOf(link);
  // walkBeside takes a copy, so the map number is still there for the lookup below.
  if (!walkBeside(journey, true)) return;
  const MapClientVoRow* map = gameconfig::mapClientVO[journey.mapId];
  // The order matters: the row is tested before its npcID is read, and the NPC is tried only if
  // there is one. A true result means that this failed too.
  if (!map || map->npcID == 0 || GameUtil::findNpcAndOpen(map->npcID, {}, true)) ui::showTip(noWayThere);
}

void walkToNpc(const Touched& link) {
  if (const int npcId = wholeNumber(link.part(2, "#"))) GameUtil::findNPC(npcId);
}

void blockPlayer(const Touched& link) {
  // The list sent along makes this a blacklist entry, although the event is the one for adding
  // friends.
  if (const double roleId = roleIdIn(link.part(2, "|")); roleId != 0)
    Dispatcher::dispatchEvent(EventType::REQUEST_ADD_FRIEND, {FriendList::BLACK, {roleId}});
}

void applyToTeam(const Touched& link) {
  // The player's own id is passed over without a tip.
  if (const double leader = roleIdIn(link.part(2)); leader != 0 && leader != myRole.role_id)
    Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_APPLY, {TeamApply::apply, leader});
}

// The first match wins. No beginning here starts another one, so the order is free now; a longer
// beginning that extends a shorter one would have to stand before it.
constexpr std::pair<std::string_view, void (*)(const Touched&)> linkKinds[] = {
    {"somebody_", openPlayerMenu},
    {"link", openLinkedFeature},
    {"goods_", showOwnedGoods},
    {"chat_item=", askForChatItem},
    {"findway_", [](const Touched& link) { SkillModule::mapMove(journeyOf(link)); }},
    {"item_", showItemType},
    {"gotoNpc#", walkToNpc},
    {"mappos_", walkToPlayer},
    {"targetroleid|", blockPlayer},
    {"moveToPoint_", [](const Touched& link) { walkBeside(journeyOf(link), false); }},
    {"teamid_", applyToTeam},
    {"voice_", [](const Touched& link) { playVoice(link.line); }},
};

}  // namespace

void follow(std::string_view target, const ChatLine& line, Node& window) {
  constexpr std::string_view eventPrefix = "event:";
  if (target.starts_with(eventPrefix)) target.remove_prefix(eventPrefix.size());
  // An unknown beginning falls through and the touch does nothing.
  for (const auto& [beginning, work] : linkKinds)
    if (target.starts_with(beginning)) return work({target, line, window});
}

void playVoice(const ChatLine& line) {
  // Tested before the queue is cleared, so a line without a voice leaves the waiting ones alone.
  if (line.voice_guid.empty()) return;
  AutoPlayVoiceUtil::clearVoicesQueue();
  JavaVoiceManager::playRecordedFile(line.voice_guid);
}

}  // namespace ChatLinks

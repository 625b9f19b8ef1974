#include "gamecore/modules/social/chat/chat_controller.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/window_list.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/chat/chat_format.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/modules/social/chat/window/chat_laba_view.h"
#include "gamecore/modules/social/chat/window/chat_view.h"
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"
#include "gamecore/proto/goods.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace ChatController {
namespace {

bool isReceived(int channelType) {
  switch (channelType) {
    case SEND_CHANNEL::WORLD:
    case SEND_CHANNEL::FAMILY:
    case SEND_CHANNEL::TEAM:
    case SEND_CHANNEL::NEAR:
      return ChatModel::getChatSettingVal(ChatModel::getChannel(channelType));
    case SEND_CHANNEL::CROSS:
      return DataGlobal.is_cross_server;
  }
  return false;
}

void sendLine(const OutgoingChat& line) {
  const std::uint8_t channelType = ChatModel::getSendChannel(line.channelIndex);
  const std::string msg = HtmlUtil::replaceHtmlExpression(line.msg);
  const auto seconds = static_cast<std::int16_t>(line.voice_len);
  if (!line.goods_list.empty())
    ProtoManager::send(m_chat_show_goods_tos{.channel_type = channelType,
                                             .shield = line.shield,
                                             .to_role_id = line.role_id != 0 ? line.role_id : 1,
                                             .msg = msg,
                                             .goods_list = line.goods_list});
  else if (line.channelIndex == CHAT_CHANNEL::PRIVATE)
    ProtoManager::send(m_chat_private_tos{.shield = line.shield,
                                          .voice_len = seconds,
                                          .to_role_id = line.role_id,
                                          .msg = msg,
                                          .voice_guid = line.voice_guid,
                                          .to_role_name = line.privateChatName});
  else
    ProtoManager::send(m_chat_channel_tos{.channel_type = channelType,
                                          .shield = line.shield,
                                          .voice_len = seconds,
                                          .msg = msg,
                                          .voice_guid = line.voice_guid});
}

void showLinkedGoods(const m_chat_get_goods_toc& reply) {
  constexpr int firstPlainKind = 142, lastPlainKind = 146;  // their tips show the type, not the piece
  const p_goods& record = reply.goods_info;
  auto goods = std::make_shared<GoodsModel>(record.typeid_);
  const int kind = goods->itemConfig->kind;
  if (goods->itemConfig->name.empty()) return;
  if (kind < firstPlainKind || kind > lastPlainKind) {
    goods->is_other_equip = record.roleid != myRole.role_id;
    goods->setModel(record);
  }
  ui::showGoodsTip(ui::noWindow(), goods, {.isShowBtns = false});
}

constexpr std::string_view chatSheet = "allPlist/chat.plist";

class ChatFeature : public Feature {
 public:
  void init() override {
    using namespace EventType;
    allWindows.push_back({&OPEN_CLOSE_CHAT_VIEW, shown_});
    listen(OPEN_CLOSE_CHAT_VIEW, [this](const OpenClose& how) { openOrClose(how); });
    window<ChatLaBaView>(OPEN_CLOSE_CHAT_LABA_VIEW, {.sheets = {chatSheet}});

    listen(SEND_CHAT_MESSAGE, sendLine);
    listen(REQUEST_SHOW_EQUIP, [](const ShownEquip& shown) {
      ProtoManager::send(
          m_goods_show_goods_tos{shown.channel_type, shown.to_role_id, shown.show_type, shown.goods_id});
    });
    listen(REQUEST_CHAT_GOODS, [](ChatGoodsQuery query) {
      ProtoManager::send(m_chat_get_goods_tos{.goods_id = query.id, .owns_role_id = query.roleId});
    });

    on<m_chat_channel_toc>(receiveChannelLine);
    on<m_chat_private_toc>([this](const m_chat_private_toc& line) { receivePrivateLine(line); });
    on<m_broadcast_general_toc>(ChatFormat::onGeneralBroadcast);
    on<m_broadcast_show_off_toc>(ChatFormat::onBroadCastShowOff);
    on<m_broadcast_laba_toc>(ChatFormat::onLabaShowOff);
    on<m_chat_get_goods_toc>(showLinkedGoods);
    // The line itself comes back through its channel.
    on<m_chat_show_goods_toc>([] {});
    on<m_goods_show_goods_toc>([] {});
  }

 private:
  ChatView* view() const { return static_cast<ChatView*>(shown_->get()); }

  /// Unlike other windows it slides, so it outlives its closing event.
  void openOrClose(const OpenClose& how) {
    if (how.tag == OpenClose::close) {
      if (view()) view()->slideOut();
      return;
    }
    // Under another window the player would not see it open.
    if (view() && view()->getLocalZOrder() + 1 < PanelManager::getNextOrder())
      PanelManager::popView(std::exchange(*shown_, nullptr));
    if (!view()) {
      SheetHold sheet = ui::addPlist(chatSheet);
      if (!sheet) return;
      *shown_ = PanelManager::pushView(make<ChatView>());
      view()->keep(std::move(sheet));
      view()->slideIn();
    }
    view()->reopen(how);
  }

  void receivePrivateLine(const m_chat_private_toc& line) {
    if (!ChatModel::getChatSettingVal(CHAT_CHANNEL::PRIVATE)) return ui::showTip("您已屏蔽私聊频道");
    ChatFormat::onChatInPairs(line);
    if (view() && view()->getIsPrivateChannel()) return;
    if (line.from_role_info.role_id == myRole.role_id) return;
    lastToWhisper_ = {line.from_role_info.role_name, line.from_role_info.role_id};
    MainUIModel::getInstance().addPush({PushType::privateChat, [this] {
                                          Dispatcher::dispatchEvent(
                                              EventType::OPEN_CLOSE_CHAT_VIEW,
                                              {.index = CHAT_CHANNEL::PRIVATE, .data = lastToWhisper_});
                                        }});
  }

  std::shared_ptr<Ref<StackView>> shown_ = std::make_shared<Ref<StackView>>();
  ChatOpening lastToWhisper_;  // since the chat was open last: whom its icon answers
};

const FeatureOf<ChatFeature> chatFeature{"chat"};

}  // namespace

void receiveChannelLine(const m_chat_channel_toc& line) {
  if (!isReceived(line.channel_type)) return;
  if (!line.voice_guid.empty() && VoiceSDKConfig.isNeedAutoPlayVoice)
    AutoPlayVoiceUtil::autoPlayVoice(ChatModel::getChannel(line.channel_type), line.voice_guid);
  ChatFormat::onChatInChannel(line);
}

bool maySpeak(const OutgoingChat& line) {
  const int channel = line.channelIndex;
  const bool limited = channel == CHAT_CHANNEL::WORLD || channel == CHAT_CHANNEL::NEAR ||
                       (channel == CHAT_CHANNEL::PRIVATE && line.goods_list.empty());
  const int level = limited ? GameUtil::getChatLimitLevelByChannel(channel) : 0;
  if (myRole.level >= level) return true;
  ui::showTip(fmt::format("{}频道发言需{}级以上", ChatModel::getChannelName(channel), level));
  return false;
}

}  // namespace ChatController

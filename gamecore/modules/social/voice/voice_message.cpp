/*
 * Turns a finished recording into a chat message: the recognised text is filtered, judged for
 * shielding, and sent with the length and the file id by which the voice can be fetched.
 */
#include "gamecore/modules/social/voice/voice_message.h"

#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/proto/chat.h"

void sendVoiceMessage(const std::string& fileId, const PendingVoice& recording, std::string_view recognised) {
  const std::string text = WordFilterManager::filter(recognised);
  // Judged on the filtered text, the same that is sent.
  const bool shield = ChatModel::shieldDeal(text);
  const auto seconds = static_cast<std::int16_t>(recording.seconds);
  // A private message names the role it goes to. Other channels name none, and the recipient's
  // channel is translated into the one to send on; a recording of 7 seconds goes out with
  // voice_len 7 either way.
  if (recording.to.channel == CHAT_CHANNEL::PRIVATE)
    ProtoManager::send(m_chat_private_tos{.shield = shield,
                                          .voice_len = seconds,
                                          .to_role_id = recording.to.role_id,
                                          .msg = text,
                                          .voice_guid = fileId});
  else
    ProtoManager::send(m_chat_channel_tos{.channel_type = ChatModel::getSendChannel(recording.to.channel),
                                          .shield = shield,
                                          .voice_len = seconds,
                                          .msg = text,
                                          .voice_guid = fileId});
}

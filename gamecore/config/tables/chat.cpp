/*
 * Defines the tables behind the chat: settings, word filters, advertiser patterns, showing off and
 * the voice panel. The filters are keyed by row number, not by word, so checking a message means
 * going through their rows.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/chat_config.h"
#include "gamecore/config/tables/chatfilter.h"
#include "gamecore/config/tables/chatshield.h"
#include "gamecore/config/tables/pinyinfilter.h"
#include "gamecore/config/tables/show_off.h"
#include "gamecore/config/tables/voice_panel.h"
#include "gamecore/config/tables/worldfilter.h"

namespace gameconfig {

// Keyed by text, unlike the filters below; the value is text too and must be converted before it
// is used as a number.
const Table<&ChatConfigRow::key> chat_config{"chat_config", rowType<ChatConfigRow>()};
const Table<&WorldfilterRow::id> worldfilter{"worldfilter", rowType<WorldfilterRow>()};
const Table<&ChatfilterRow::id> chatfilter{"chatfilter", rowType<ChatfilterRow>()};
const Table<&PinyinfilterRow::id> pinyinfilter{"pinyinfilter", rowType<PinyinfilterRow>()};
const Table<&ChatshieldRow::ID> chatshield{"chatshield", rowType<ChatshieldRow>()};
const Table<&ShowOffRow::id> showOff{"showOff", rowType<ShowOffRow>()};
const Table<&VoicePanelRow::open_class_mobile> voicePanel{"voicePanel", rowType<VoicePanelRow>()};

}  // namespace gameconfig

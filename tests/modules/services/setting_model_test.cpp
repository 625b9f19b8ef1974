/*
 * Tests the store of settings by itself, without a client or a server. Each test builds its own
 * SettingModel and plays the server's part, with initSetting for stored values and requestAnswered
 * or requestsLost for the fate of what syncSetting handed out.
 */
#include "gamecore/modules/services/setting/setting_model.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using Changes = std::vector<std::pair<int, int>>;

// Turns the rows into pairs that can be compared. Calling it counts as sending, so its result may
// also be ignored.
Changes synced(SettingModel& settings) {
  Changes changes;
  for (const p_sys_config& change : settings.syncSetting()) changes.emplace_back(change.id, change.value);
  return changes;
}

TEST(SettingStore, OnlyWhatDiffersFromTheServerTravelsAndOnlyOnce) {
  SettingModel settings;
  // Only 30 is left to send: daoju is back at its first value, and the unknown key is dropped.
  settings.updateSetting("jinbi", 0);
  settings.updateSetting("daoju", 0);
  settings.updateSetting("daoju", 1);
  settings.updateSetting("no such key", 3);
  settings.initSetting(30, 1);
  EXPECT_EQ(settings.getSetting("jinbi"), 0) << "an edit wins over a later value of the server";
  EXPECT_EQ(synced(settings), (Changes{{30, 0}}));
  EXPECT_EQ(synced(settings), Changes{});
}

TEST(SettingStore, AnEditThatWasRefusedOrLostTravelsAgain) {
  SettingModel settings;
  settings.updateSetting("jinbi", 0);
  synced(settings);
  settings.updateSetting("daoju", 0);
  synced(settings);
  // Answers are matched in the order of sending: the first request, with jinbi, was accepted, the
  // second, with daoju, refused.
  settings.requestAnswered(true);
  settings.requestAnswered(false);
  EXPECT_EQ(synced(settings), (Changes{{29, 0}}));

  settings.requestsLost();
  settings.initSetting(29, 1);
  EXPECT_EQ(settings.getSetting("daoju"), 0);
  EXPECT_EQ(synced(settings), (Changes{{29, 0}}));
}

TEST(SettingStore, StoredValuesOutOfRangeFallBackToTheirDefault) {
  // For example 101 is above the volume's limit of 100 and reads as 5.
  const struct {
    int id;
    const char* key;
    int stored, read;
  } cases[] = {{1, "background_music_volume", 100, 100},
               {1, "background_music_volume", 101, 5},
               {10, "auto_team", 2, 2},
               {30, "jinbi", -1, 1},
               {33, "jianwei1", 20300109, 20300109},
               {52, "prot_hp1", 1004, 1004},
               {52, "prot_hp1", 1011, 401},
               {200, "unknown", 7, 0}};
  for (const auto& one : cases) {
    SettingModel settings;
    settings.initSetting(one.id, one.stored);
    EXPECT_EQ(settings.getSetting(one.key), one.read) << one.key << " " << one.stored;
  }
}

TEST(SettingStore, ProtectionNamesAnItemOfItsOwnList) {
  SettingModel settings;
  EXPECT_EQ(settings.getAutoUseId("prot_hp4"), 20400101);
  // The last digit names the place in the list; 3 and 0 yield no item here.
  for (const int value : {453, 450}) {
    settings.updateSetting("prot_hp4", value);
    EXPECT_EQ(settings.getAutoUseId("prot_hp4"), std::nullopt);
  }
  EXPECT_EQ(settings.getAutoUseId("jinbi"), std::nullopt);
}

TEST(SettingStore, TheFirstEmptyHotkeySlotIsOffered) {
  SettingModel settings;
  for (int slot = 1; slot <= 8; ++slot) {
    ASSERT_EQ(settings.getOneEmptySlot().value().index, slot);
    settings.updateSetting(settings.getOneEmptySlot()->key, 100 + slot);
  }
  EXPECT_FALSE(settings.getOneEmptySlot());
}

}  // namespace

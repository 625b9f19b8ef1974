// The player's family (guild): the list of families, the own family with its members, applications, skills,
// red packets, the impeachment and the activities. The depot has a store of its own.
#pragma once
#include <map>
#include <optional>
#include <span>
#include <utility>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/family.h"
#include "gamecore/proto/family_activity_info.h"
#include "gamecore/proto/family_forbidden.h"
#include "gamecore/proto/family_red_packets.h"
#include "gamecore/ui/names.h"

struct FamilySkill2Row;

/// Smaller is higher.
namespace FamilyTitle {
enum : int { leader = 1, deputy, elder, elite, member, none = 10 };
}

namespace FamilyActivity {
enum Id : int { forbiddenLand = 1, escort = 4 };
enum Status : int { allDay = 0, running, closed };
enum EscortStatus : int { waiting = 1, underWay };  // `status2`; anything higher is done
inline constexpr int escortActivityId = 35;         // among the timed activities
}  // namespace FamilyActivity

class FamilyModel : public BaseModel<FamilyModel> {
 public:
  /// Forgets everything about the own family.
  void leaveFamily();

  // --- The list of families ---
  void updateFamilyList(m_family_list_toc reply);
  /// By level, then size, then age.
  const m_family_list_toc& getFamilyListData() const { return list_; }
  bool getHaveReqByFamilyId(double familyId) const;
  void addDataToHaveReq(double familyId);
  void applicationRefused(double familyId);
  static std::optional<int> getFamilyMaxNum(int level);
  Signal<> family_list_data, family_list_btn_state;

  // --- The own family ---
  void initFamilyInfor(m_family_self_toc reply);
  /// The last successful reply about the own family; empty without one.
  const std::optional<m_family_self_toc>& getFamilyData() const { return family_; }
  /// An empty record without a family.
  const p_family_info& getFamilyInfo() const;
  void updateFamilyLevel(int level, int money);
  void updateFamilyZiJin(int money);  // the funds
  void updateFamilyPrivateNotice(std::string content);
  void updateFamilyPublicNotice(std::string content);
  void renameFamily(std::string name);
  /// The rebirth grade from which only elites and above may take equipment out of the depot; 0: none.
  void setDuiHuanGradeLim(int grade);
  Signal<> success_write_private_notice;
  Signal<> family_self_page;  // level, funds, a notice or how many members there are

  // --- Members: those online first ---
  /// FamilyTitle::none unless the server has listed the player with a title.
  int getMyTitle() const;
  bool isManager() const { return getMyTitle() <= FamilyTitle::elder; }
  bool isLeaderOrDeputy() const { return getMyTitle() <= FamilyTitle::deputy; }
  bool mayAppoint(int memberTitle, int newTitle) const;
  /// Null when the player is not listed.
  const p_family_member_info* getSelfFamilyMemberData() const;
  int getMySelfFamilyContribution() const;
  struct TitleLook {
    std::string_view name;
    Color color;
  };
  static TitleLook getNameAndColorByTitle(int title);
  void memberJoined(const p_family_member_info& member);
  void updateFamilyMemberInfo(const p_family_member_info& member);
  void memberCameOrLeft(double roleId, bool online);
  void updateFamilyMemberTitle(double roleId, int title);
  void updateFamilyOwner(double roleId);
  void updateMemberTalkState(double roleId, bool mayTalk);
  void deleteMemberByRoleId(double roleId);
  Signal<> family_member_list, titlesChanged, ownRecordChanged;

  // --- Applications, the newest first ---
  void updateFamilyApplyData(std::vector<p_family_request> applications);
  const std::vector<p_family_request>& getFamilyApplyData() const { return applications_; }
  bool isApplistRed() const { return !applications_.empty() && isManager(); }
  /// The level of automatic admission that was asked for; it holds once the server has agreed.
  int autoLevel = 0;
  void setAutoLevel();
  Signal<> family_apply_list;

  // --- Skills, in the order of their table ---
  /// Skills that the list does not name keep their records.
  void updateFamilyNewSkills(std::span<const p_family_skill> skills);
  void raiseSkill(int id);
  const std::vector<p_family_skill>& getFamilyNewSkills() const { return skills_; }
  /// The id of the skill whose upgrade was the last change; 0 after a list.
  int getUpdateSkillIndex() const { return upgradedSkill_; }
  static const FamilySkill2Row* getSkillConfig(int skillId, int level);
  /// What a row gives the player's class.
  static int getSkillValue(const FamilySkill2Row* row);
  Signal<> family_new_skills;

  // --- Red packets, the newest first ---
  static constexpr int packetLifetime = 12 * 3600, packetOpen = 1, packetGrabbed = 2;
  static constexpr int packetLogSent = 1, packetLogGrabbed = 2;
  void setRedPacketsData(m_family_red_packets_info_toc reply);
  void updateRedPacketsLogsData(const p_family_red_packets_log& log);
  void deletePacketsByTimeOut(double id);
  /// The newest that the player may grab, else the oldest with shares left.
  const p_family_red_packets* getNowShowRedPacket() const;
  bool redPacketsIsNotice() const;
  const std::vector<p_family_red_packets_log>& getRedPacketsLogs() const { return packets_.logs; }
  Signal<> initRedPacketsData;

  // --- The impeachment ---
  void setTanheData(const m_family_impeachment_toc& state);
  void setTanheDataSuccessTouPiao(const m_family_impeachment_toc& vote);
  const m_family_impeachment_toc& getTanHeData() const { return impeachment_; }
  Signal<> impeachmentChanged;

  // --- The entry on which the panel opens next; reading it resets it ---
  void setOpenFamilyIndex(int entry) { openIndex_ = entry; }
  int getOpenFamilyIndex() { return std::exchange(openIndex_, 1); }

  // --- Activities and their maps ---
  void setFamilyActivityData(std::span<const p_fml_activity> activities);
  const p_fml_activity* getFamilyActivityData(int id) const;
  /// The `status2` of the escort; 0 without a record.
  int getEscortStatus() const;
  bool isActivityNotice() const;
  Signal<> activitiesChanged;
  static bool isInFamilyActivityMap();  // the forbidden land
  static bool isInFamilyBossMap();
  static bool isInFamilyCollectMap();  // where families gather chests

  // --- The forbidden land ---
  void setjinDiTeamList(std::vector<p_fml_forbidden> teams);
  void updateJinDiTeamList(const m_family_forbidden_team_update_toc& update);
  const std::vector<p_fml_forbidden>& getjinDiTeamList() const { return teams_; }
  void setJinDiInfor(const m_family_forbidden_fb_process_toc& progress);
  /// Its status is 0 before the first one.
  const m_family_forbidden_fb_process_toc& getJinDiInfor() const { return progress_; }
  bool isMeCrateTeam() const;
  Signal<> jinDiTeamsChanged, jinDiInforChanged;

  // --- The boss floors and the escort ---
  m_copy_enter_toc familyBossMonsterData;
  bool isFamilyBossDead = false;  // every monster of the floor: the way down is open
  int otherEleId = 0;             // a decoration of the floor that its panel lights up
  bool getYaBiaoState() const { return isYaBiaoIng_; }
  void setYaBiaoState(bool running) { isYaBiaoIng_ = running; }

  // --- The red point ---
  bool isNotice() const;
  void checkNotice() { updateNotice.emit(); }
  Signal<> updateNotice;

 private:
  p_family_member_info* findMember(double roleId);
  void sortMembers();

  m_family_list_toc list_;
  std::optional<m_family_self_toc> family_;
  std::vector<p_family_request> applications_;
  std::vector<p_family_skill> skills_;
  m_family_red_packets_info_toc packets_;
  m_family_impeachment_toc impeachment_;
  std::map<int, p_fml_activity> activities_;
  std::vector<p_fml_forbidden> teams_;
  m_family_forbidden_fb_process_toc progress_;
  int upgradedSkill_ = 0, openIndex_ = 1;
  bool isYaBiaoIng_ = false;
};

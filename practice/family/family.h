// The families of the server, shared by all characters. Five are there from the start; their members are no
// characters, and their leaders agree to everything but a merge that would end a family with players in it.
#pragma once
#include "gamecore/proto/family.h"
#include "gamecore/proto/family_consume.h"
#include "gamecore/proto/family_red_packets.h"
#include "gamecore/proto/sharefml_boss.h"
#include "practice/rules.h"

namespace practice {

enum FamilyRank { kLeader = 1, kDeputy, kElder, kElite, kMember };

enum EscortStatus : std::uint8_t { kEscortWaits = 1, kEscortRuns, kEscortArrived, kEscortFailed };

struct Family {
  struct Packet {
    p_family_red_packets record;
    std::vector<double> grabbers;
  };
  struct Impeachment {
    std::int32_t endTime = 0;  // 0: none runs
    double starter = 0;
    std::vector<double> agree, against;
  };

  struct MergeRequest {
    double family = 0;
    bool keepsTitles = false;  // those of the family that was asked, as its leader was told
  };

  p_family_info info;
  std::vector<p_family_request> applications;
  std::vector<double> invited;
  std::vector<MergeRequest> merges;  // that wait for the leader's answer
  std::vector<p_family_log> logs;
  std::vector<p_goods> depot;
  int takeoutGrade = 0, joinLevel = 1, joinPower = 0;
  std::vector<Packet> packets;
  std::vector<p_family_red_packets_log> packetLogs;
  Impeachment impeachment;
  std::vector<p_share_boss_info> guardians;  // of the week
  int guardiansWeek = 0;
  int escortStatus = 0;      // as the activity's `status2`
  std::set<double> escorts;  // who has come to the cart on its way
  int souls = 0;
  std::vector<p_family_consume_log> sacrifices;
};

/// Happens to a member, online or not, who is about to leave in whatever way: the place to hand over what he
/// could still have claimed.
struct LeavingFamily {};

/// References into it last until a family is founded or ends.
std::vector<Family>& allFamilies(Server&);
Family* findFamily(Server&, double id);
/// Refuses a player without a family, or with a lower title than this.
Family& familyOf(Player&, int lowestTitle = kMember);
p_family_member_info* findMember(Family&, double roleId);
p_family_member_info& memberOf(Player&);
std::vector<Player*> onlineMembers(Server&, const Family&);

template <class Message>
void tellFamily(Server& server, const Family& family, const Message& message) {
  for (Player* member : onlineMembers(server, family)) member->send(message);
}
/// With `return_self` set for the one who acted.
template <class Message>
void tellFamily(Player& actor, const Family& family, Message message) {
  for (Player* member : onlineMembers(actor.server, family)) {
    message.return_self = member == &actor;
    member->send(message);
  }
}

enum class FamilyEvent {
  joined = 1,
  left,
  expelled,
  appointed,
  donated,
  gave = 7,
  exchanged,
  destroyed,
  impeached = 14
};
void logEvent(Server&, Family&, FamilyEvent, const p_family_member_info& about,
              std::vector<std::int32_t> args = {});
/// A negative amount is refused when the player has too little.
void addContribution(Player&, std::int64_t amount);
/// Pays for the next level from the funds. False when they don't suffice.
bool raiseLevel(Server&, Family&);
void makeLeader(Server&, Family&, double roleId);
void addMember(Player&, Family&, int title = kMember);
/// Ends the red packets of this age. What nobody has taken goes back to the sender by letter.
void returnPackets(Server&, Family&, int lifetime = 0);
/// Writes the family into the character's record and tells its client; null: none.
void showFamily(Player&, const Family*);

}  // namespace practice

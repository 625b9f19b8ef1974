// Which distribution channel this build was made for. An identifier reads <publisher>_<store>_<edition>.
#pragma once
#include <array>
#include <string>
#include <string_view>

namespace Channel {

/// The build's own identifier, the same for as long as the client runs.
const std::string& identifier();
/// Set once at start-up; the login begins with the same channel.
void setIdentifier(std::string);

/// Asks whether the build is of one particular channel: `if (Channel::isAndroidUCPlatform()) ...`
struct Test {
  // The whole identifier has to match, capitals included; one that merely begins like `one` does
  // not pass. `other` is for a second identifier that counts as the same channel, and is skipped
  // while empty.
  std::string_view one, other = {};
  // Asks anew at each call, so a test made at compile time still sees what setIdentifier stored
  // later.
  bool operator()() const { return identifier() == one || (!other.empty() && identifier() == other); }
};

// True for identifiers that begin with "debug" and for "all". Until setIdentifier has run, it is
// true as well.
bool isdebugPlatform();
/// The player logs in without the channel's SDK.
bool isNoSdkPlatform();
// Needs both Android and one particular identifier; the same identifier on another device gives
// false.
bool isQRLogin();
// Looks at the first six characters of the channel chosen by hand, and at the build's own
// identifier when none is chosen. It can therefore disagree with the tests below, which know the
// build's own alone.
bool isGooglePlatform();
// Wider than the one above: all that pass there pass here, and so do channels that begin with
// "dny".
bool isSouthAsiaGooglePlatform();
// Goes by the middle part of the identifier, not by the device the client runs on.
bool isAppstore();
// These two follow the channel as the login currently uses it.
bool isOumeiPlatform();
bool isSaghornPlatform();

// The two identifiers share neither store nor edition, so no comparison of a single part after the
// publisher would find both.
inline constexpr Test isAndroidUCPlatform{"velnor_uc_kvob", "velnor_morrin_nwcm"};
// Shares publisher and store with pemmik_zibb_xvpg further down; the edition alone tells the two
// apart.
inline constexpr Test isAndroidZIBBPlatform{"pemmik_zibb_trelmac"};
inline constexpr Test isAndroidSorvuPlatform{"sorvu_sorvu_mbvn"};
inline constexpr Test isAndroidBaiduPlatform{"pemmik_baidu_trelmac"};
inline constexpr Test isAndroidTassikPlatform{"pemmik_tassik_trelmac"};
inline constexpr Test isAndroidToutiaoPlatform{"pemmik_toutiao_trelmac"};
inline constexpr Test isAndroidMevrinPlatform{"pemmik_mevrin_trelmac"};
inline constexpr Test isAndroidFennickPlatform{"pemmik_fennick_cwtd"};
inline constexpr Test is_dravel_qq_qzfh_platform{"dravel_qq_qzfh"};

// Covers two editions, which the next two tests tell apart. For velnor_velnor_kvob, this one and
// the kvob test are both true, so in a chain of conditions the narrower one has to come first.
inline constexpr Test isAndroidvelnorPlatform{"velnor_velnor_pemw", "velnor_velnor_kvob"};
inline constexpr Test isAndroidvelnor_velnor_pemwPlatform{"velnor_velnor_pemw"};
inline constexpr Test isAndroidvelnor_velnor_kvobPlatform{"velnor_velnor_kvob"};
// Not covered by the kvob test, although the identifier begins the same: the comparison does not
// stop before the "2".
inline constexpr Test isAndroidvelnor_velnor_kvob2Platform{"velnor_velnor_kvob2"};
inline constexpr Test isAndroidvelnor_velnor_qdvPlatform{"velnor_velnor_qdv"};
inline constexpr Test isAndroidvelnor_android_bftqPlatform{"velnor_android_bftq"};
inline constexpr Test isAndroidvelnor_aqy_kvobPlatform{"velnor_aqy_kvob"};

// Accepts the identifier with and without "b1" in front; the second form must be spelled out,
// since a prefix is not ignored.
inline constexpr Test isIosvelnor_iosappstore_zkbpPlatform{"velnor_iosappstore_zkbp",
                                                           "b1velnor_iosappstore_zkbp"};
inline constexpr Test isIosvelnor_iosappstore_kvobPlatform{"velnor_iosappstore_kvob"};
inline constexpr Test isIosvelnor_iosappstore_pemwPlatform{"velnor_iosappstore_pemw"};
inline constexpr Test isIosvelnor_iosappstore_hpzrvyyPlatform{"velnor_iosappstore_hpzrvyy"};
inline constexpr Test isIosvelnor_iosappstore_dkxwPlatform{"velnor_iosappstore_dkxw"};
inline constexpr Test isIosvelnor_iosappstore_tmfzPlatform{"velnor_iosappstore_tmfz"};
inline constexpr Test isIosvelnor_iosappstore_gvlpPlatform{"velnor_iosappstore_gvlp"};
inline constexpr Test isIosvelnor_iosappstore_gvlkPlatform{"velnor_iosappstore_gvlk"};
inline constexpr Test isIosvelnor_iosappstore_cwnbPlatform{"velnor_iosappstore_cwnb"};
inline constexpr Test isIosvelnor_iosappstore_qdvPlatform{"velnor_iosappstore_qdv"};
inline constexpr Test isIosvelnor_iosappstore_pvdPlatform{"velnor_iosappstore_pvd"};
inline constexpr Test isIosvelnor_iosappstore_bftqPlatform{"velnor_iosappstore_bftq"};
inline constexpr Test isIosvelnor_iosappstore_mqkzPlatform{"velnor_iosappstore_mqkz"};
inline constexpr Test isIosvelnor_iosappstore_mqfbPlatform{"velnor_iosappstore_mqfb"};
inline constexpr Test isIosvelnor_iosappstore_lmvwPlatform{"velnor_iosappstore_lmvw"};
// A channel apart from velnor_iosappstore_kvob; neither test accepts the other's identifier.
inline constexpr Test isIosvelnor_iosappstore_kvobyyPlatform{"velnor_iosappstore_kvobyy"};
inline constexpr Test isIosvelnor_iosappstore_lmdvPlatform{"velnor_iosappstore_lmdv"};
inline constexpr Test isIosvelnor_iosappstore_xfgtPlatform{"velnor_iosappstore_xfgt"};
inline constexpr Test isIosvelnor_iosappstore_kvnmPlatform{"velnor_iosappstore_kvnm"};
inline constexpr Test isIosvelnor_iosappstore_wrfcPlatform{"velnor_iosappstore_wrfc"};
inline constexpr Test isIosvelnor_iosappstore_hpbdPlatform{"velnor_iosappstore_hpbd"};
inline constexpr Test isIosvelnor_iosappstore_hgwnPlatform{"velnor_iosappstore_hgwn"};
// isAppstore() is false for this build, because its middle part is "zibb" and not "iosappstore".
inline constexpr Test isIospemmik_zibb_xvpgPlatform{"pemmik_zibb_xvpg"};
inline constexpr Test isIosfennick_iosappstore_bkfrPlatform{"fennick_iosappstore_bkfr"};
inline constexpr Test isIosyelt_iosappstore_vbkrPlatform{"yelt_iosappstore_vbkr"};
// With no channel chosen by hand, isSouthAsiaGooglePlatform() is true for this build too, owing to
// its first three letters, and so is isAppstore().
inline constexpr Test isIosdnyvelnor_iosappstore_kvgxPlatform{"dnyvelnor_iosappstore_kvgx"};
// The three tests of this publisher differ in the edition alone; code meant for all of them has to
// ask each.
inline constexpr Test isIosstavin_iosappstore_fdtbPlatform{"stavin_iosappstore_fdtb"};
inline constexpr Test isIosstavin_iosappstore_fdcnPlatform{"stavin_iosappstore_fdcn"};
inline constexpr Test isIosstavin_iosappstore_mqxPlatform{"stavin_iosappstore_mqx"};
inline constexpr Test isIoskelmo_iosappstore_hpzrvPlatform{"kelmo_iosappstore_hpzrv"};
inline constexpr Test isIoshuxo_iosappstore_gcfkPlatform{"huxo_iosappstore_gcfk"};
// The identifiers of these four begin with "b1", which the names of the tests leave out. Without
// it, obrel_iosappstore_fqmkzv would not pass.
inline constexpr Test isIosobrel_iosappstore_fqmkzvPlatform{"b1obrel_iosappstore_fqmkzv"};
inline constexpr Test isIosobrel_iosappstore_dwkpnhPlatform{"b1obrel_iosappstore_dwkpnh"};
inline constexpr Test isIosobrel_iosappstore_bvgxtlPlatform{"b1obrel_iosappstore_bvgxtl"};
inline constexpr Test isIosobrel_iosappstore_nhcwkpPlatform{"b1obrel_iosappstore_nhcwkp"};

}  // namespace Channel

/*
 * Shows a button for each channel and the text about the reward. The constructor loads the
 * channel's post into ShareModel for the buttons to use later, then asks the server about the
 * reward, and the answer comes back through the model's signal to show or hide the text.
 */
#include "gamecore/modules/services/share/share_view.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/services/share/share_model.h"
#include "gamecore/proto/welfare.h"

ShareView::ShareView()
    : BasePanel({.style = ui::PanelStyle::plain, .size = {560, 310}, .bgImg = "#common/tipsPanel.png"}) {
  form_.add("middleBj", ui::new9Spr("#common/middleBj.png", {540, 250}));
  form_.add("backBtn", ui::newCustomButton({"#share/back.png"}))->onClick([this] {
    onCloseClickedHandler();
  });
  form_.add("titleSpr", ui::newSpr("#share/title.png"));
  using ui::color::red, ui::color::white;
  const auto reward =
      form_.centred("descLbl", ui::newHtmlLabel(HtmlUtil::fontTable({{"首次分享可获得", white},
                                                                     {"绑定元宝", red},
                                                                     {"*200、", white},
                                                                     {"宝藏密钥", red},
                                                                     {"*5！", white}})));
  form_.add("lineSpr", ui::new9Spr("#common/taizi.png", {510, 20}));
  // The channel's name picks the image and is also what doShare() receives; the places in the
  // layout are btn1 to btn3.
  for (int number = 0; const char* channel : {"WechatMoments", "Wechat", "QQ"})
    form_.add(fmt::format("btn{}", ++number), ui::newCustomButton({fmt::format("#share/{}.png", channel)}))
        ->onClick([channel] {
          // On Android a share that could not begin passes without this tip.
          if (!doShare(channel) && !GameGlobal.isAndroid) ui::showTip("当前设备不支持分享");
        });

  ShareModel& model = ShareModel::getInstance();
  model.isNeedShare();
  // The listener is in place before the request goes out, so the reply finds it.
  keep(model.firstShareOpen.listen([reward](bool open) { reward->setVisible(open); }));
  ProtoManager::send(m_welfare_sdk_share_info_tos{});
}

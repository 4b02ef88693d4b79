/*
 * Shows the server's notices as a strip of tabs with the text of one below. OnCreate registers
 * ShowNotices as the drawing method; SetData and a click on a tab both go through Choose, which
 * stores the title and asks for a redraw. _noticeTitle outlives a closing of the form, so OnOpen
 * can return to it.
 */
#include "ui/notices/NoticeBoardUI.h"

#include "engine/device/Device.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "framework/FillRows.h"
#include "framework/widgets/LinkText.h"
#include "player/PlayerData.h"
#include "player/parts/RedDots.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "ui/offers/ItemWelfareHallTab.h"

namespace ui {

using namespace engine;
using framework::FillRows;
using framework::LinkText;
using player::PlayerData;

COMPONENT(NoticeBoardUI) {}

void NoticeBoardUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<Toggle>("EjectTog")->changed.Add(this, &NoticeBoardUI::StaySilent);
    Need<LinkText>("NoticeText")->onHrefClick.Add(this, &NoticeBoardUI::OnLinkClick);
    Draw(&NoticeBoardUI::ShowNotices);
}

void NoticeBoardUI::OnOpen() {
    BaseUIForm::OnOpen();
    SetData();
}

void NoticeBoardUI::SetData(const std::string& title) {
    Choose(title.empty() ? _noticeTitle : title);
    auto& player = PlayerData::instance();
    // Set silently, so that showing the stored choice doesn't run StaySilent and store it again.
    Need<Toggle>("EjectTog")->SetOnSilently(player.PlayerInfo->isnonoticeboard());
    player.redDots->DailyRPChecked(Msg::EDailyRedPointType_Notice);
}

void NoticeBoardUI::Choose(const std::string& title) {
    _noticeTitle = title;
    Need<ScrollView>("View")->SetPosition({0, 1});
    Redraw();
}

void NoticeBoardUI::ShowNotices() {
    auto notices = proto::ToMap(PlayerData::instance().GameConf->noticemap());
    // A title that is unknown or still empty gives way to the first notice, so one tab is marked.
    // With no notices the title stays as it is.
    if (!notices.Has(_noticeTitle) && !notices.IsEmpty()) _noticeTitle = notices.At(0).first;
    FillRows(Need<Node>("TabPos"), "UIForm/ItemWelfareHallTab", notices,
             [&](const Ref<Node>& row, const auto& notice) {
                 auto tab = row->Get<ItemWelfareHallTab>();
                 tab->SetDataForNoticeBoardUI(notice.first, notice.first == _noticeTitle);
                 tab->SetLast(notice.first == notices.At(notices.Size() - 1).first);
                 // The title is copied into the handler because notices is gone when the player
                 // clicks.
                 tab->OnTabChange = {this, [this, title = notice.first] { Choose(title); }};
             });
    Need<LinkText>("NoticeText")->SetText(framework::GetString(notices.Get(_noticeTitle)));
}

void NoticeBoardUI::OnLinkClick(const std::string& address) {
    Device::OpenAddress(address);
}

void NoticeBoardUI::StaySilent(bool on) {
    PlayerData::instance().redDots->SetNoNoticeBoard(on);
}

}  // namespace ui

#include "ui/notices/NoticeBoardUI.h"

#include "engine/core/Assets.h"
#include "engine/device/Device.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "framework/GetString.h"
#include "framework/widgets/LinkText.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"

namespace ui {

using namespace engine;
using framework::LinkText;
using framework::NotificationMsg;
using framework::UINotificationCenter;
using player::PlayerData;

COMPONENT(NoticeBoardUI) {}

void NoticeBoardUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<Toggle>("EjectTog")->changed.Add(this, &NoticeBoardUI::OnClickEjectTogChange);
    Need<LinkText>("NoticeText")->onHrefClick.Add(this, &NoticeBoardUI::OnLinkClick);
    Listen(NotificationMsg::DyncLanguageNew, &NoticeBoardUI::FillTabs);  // the server's texts
}

void NoticeBoardUI::OnOpen() {
    BaseUIForm::OnOpen();
    SetData();
}

void NoticeBoardUI::SetData(const std::string& title) {
    if (!title.empty()) _noticeTitle = title;
    if (size_t count = FillTabs()) {
        auto wanted = _tabList.front();
        for (size_t i = 0; i < count; ++i)
            if (_tabList[i]->NoticeTitle() == _noticeTitle) wanted = _tabList[i];
        wanted->Choose();
    }
    auto& player = PlayerData::instance();
    Need<Toggle>("EjectTog")->SetOnSilently(player.PlayerInfo->isnonoticeboard());
    player.DailyRPChecked(Msg::EDailyRedPointType_Notice);
    UINotificationCenter::Instance().PostNotification(NotificationMsg::RPNotice);
}

size_t NoticeBoardUI::FillTabs() {
    auto notices = proto::ToMap(PlayerData::instance().GameConf->noticemap());
    size_t count = 0;
    for (auto& [key, text] : notices) {
        if (count == _tabList.size())
            _tabList.push_back(Assets::Create("UIForm/ItemWelfareHallTab", Need<Node>("TabPos"))
                                   ->Get<ItemWelfareHallTab>());
        auto& tab = _tabList[count++];
        tab->SetDataForNoticeBoardUI(key);
        tab->OnTabChange = {this, [this, key = key] { ShowNotice(key); }};
        if (key == _noticeTitle) ShowNotice(key);
    }
    for (size_t i = 0; i < _tabList.size(); ++i) _tabList[i]->Host().SetActive(i < count);
    return count;
}

void NoticeBoardUI::ShowNotice(const std::string& title) {
    _noticeTitle = title;
    auto notices = proto::ToMap(PlayerData::instance().GameConf->noticemap());
    if (auto* key = notices.Find(title))
        Need<LinkText>("NoticeText")->SetText(framework::GetString(*key));
    Need<ScrollView>("View")->SetPosition({0, 1});
}

void NoticeBoardUI::OnLinkClick(const std::string& address) {
    Device::OpenAddress(address);
}

void NoticeBoardUI::OnClickEjectTogChange(bool on) {
    PlayerData::instance().PlayerInfo->set_isnonoticeboard(on);
    Msg::SyncIsNoNoticeBoard notice;
    notice.set_isnonoticeboard(on);
    net::MainClient::instance().WriteMsg(notice);
}

}  // namespace ui

#include "resources/Asset.h"

#include "engine/core/Clock.h"
#include "engine/core/Digest.h"
#include "engine/core/Files.h"
#include "framework/GetString.h"
#include "resources/BundleFolder.h"
#include "resources/BundleLoad.h"

namespace resources {

using namespace engine;
using framework::GetString;

COMPONENT(Asset) {
    it.Has("isUpdateDataClose", &Asset::isUpdateDataClose);
    it.Has("verUrl", &Asset::verUrl);
}

namespace {

constexpr double KPatience = 30;  // seconds for the server's answer

}  // namespace

void Asset::OnCreate() {
    Ins = this;
    Host().SurviveSceneChanges();
    if (auto patch = Files::Read(Folders::writable + "/" + KIFixFileName)) KIFixMD5 = Md5(*patch);
}

bool Asset::Question::IsOver() const {
    return !request.IsWaiting() || Clock::RealTime() > end;
}

Asset::Question Asset::Ask() {
    Msg::ResourceUpdateZipCheckR question;
    question.set_ruzmd5(BundleFolder::ArchiveMd5());
    auto answer = std::make_shared<Msg::ResourceUpdateZipCheckA>();
    auto receive = [answer](const Msg::ResourceUpdateZipCheckA& received) { *answer = received; };
    auto request = net::MainClient::instance().RequestMessage<Msg::ResourceUpdateZipCheckA>(
        question, this, receive);
    return {request, answer, Clock::RealTime() + KPatience};
}

// False when there is nothing to ask: an update that still runs will tell its end.
bool Asset::Begin() {
    UpdateDataRet = isUpdateDataClose;
    UpdateDataFailed = false;
    if (isUpdateDataClose || _update.IsRunning()) return false;
    UpdateDataStr = GetString("UI_UpdateDataBegin");
    verStr.clear();
    return true;
}

void Asset::EndWithNothing() {
    UpdateDataStr = GetString("UI_UpdateDataNull");
    UpdateDataRet = true;
}

Routine Asset::UpdateCheckNew() {
    if (!Begin()) co_return;
    auto question = Ask();
    co_await Until([question] { return question.IsOver(); });
    if (!question.request.IsAnswered()) {
        // With the connection the login has ended, too.
        if (net::MainClient::instance().Connected()) Fail("the server doesn't answer");
        co_return;
    }

    try {
        Obey(*question.answer);
    } catch (const Error& error) {
        Fail(error.what());
    }
}

void Asset::Obey(const Msg::ResourceUpdateZipCheckA& answer) {
    BundleLoad::OnArchiveChecked();
    if (answer.isruzneeddelete()) DeleteRUZ();
    if (answer.isruzneedupdate())
        _update = Run(UpdateZip(answer.updatedataurl() + "/" + KResourceUpdateZipName));
    else
        EndWithNothing();
}

RoutineOf<bool> Asset::UpdateCheckNewCheck() {
    if (isUpdateDataClose) co_return false;
    auto question = Ask();
    co_await Until([question] { return question.IsOver(); });
    co_return question.request.IsAnswered() &&
        (question.answer->isruzneeddelete() || question.answer->isruzneedupdate());
}

}  // namespace resources

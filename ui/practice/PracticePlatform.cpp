/*
 * Puts the practice services in place of the phone's: the constructor opens the log, makes each
 * service the current one, and starts telling the server of payments left from an earlier run.
 * Make decides whether this happens at all.
 */
#include "ui/practice/PracticePlatform.h"

#include <filesystem>

#include "config/GameConfigManager.h"
#include "engine/core/Files.h"
#include "sdk/reports/TarnEvent.h"
#include "ui/practice/PracticeStore.h"

namespace ui {

std::unique_ptr<PracticePlatform> PracticePlatform::Make() {
    const auto& server = config::GameConfigManager::instance().PracticePlatform;
    if (!server.starts_with("http://127.0.0.1:")) return nullptr;
    return std::unique_ptr<PracticePlatform>(new PracticePlatform);
}

PracticePlatform::PracticePlatform()
    : _log([this](const std::string& line) { _file << line << std::endl; }) {
    // The folder must exist before the log in it can be opened.
    std::filesystem::create_directories(engine::Folders::writable);
    _file.open(engine::Folders::writable + "/services.log");
    sdk::NativeCalls::SetCurrent(&_phone);
    sdk::Aggregator::SetCurrent(&_aggregator);
    sdk::FilmService::SetCurrent(&_films);
    sdk::EventAnalytics::SetCurrent(&_events);
    sdk::DesignAnalytics::SetCurrent(&_design);
    engine::Routines::Start(
        &_phone, PracticeStore::TellPayments(
                     config::GameConfigManager::instance().PracticePlatform + "/payments"));
    sdk::TarnEvent::onDropped = [this](const std::string& why) { _log.Tell("dropped", why); };
}

PracticePlatform::~PracticePlatform() {
    // The handler captures this object, so it must not stay behind when the object goes.
    sdk::TarnEvent::onDropped = {};
}

}  // namespace ui

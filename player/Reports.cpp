#include "player/Reports.h"

#include "config/GameConfigManager.h"

namespace player {
namespace {

Reports theSilentOnes;
Reports* theReports = &theSilentOnes;

}  // namespace

Reports& Reports::Current() {
    return config::GameConfigManager::instance().IsChannelTarn() ? *theReports : theSilentOnes;
}

void Reports::SetCurrent(Reports* reports) {
    theReports = reports ? reports : &theSilentOnes;
}

}  // namespace player

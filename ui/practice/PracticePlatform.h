#pragma once

#include <fstream>
#include <memory>

#include "sdk/platform/LoggedServices.h"
#include "ui/practice/PracticeAggregator.h"
#include "ui/practice/PracticeFilms.h"
#include "ui/practice/PublishersPhone.h"

namespace ui {

// Plays the services of a phone, with the practice server. What they are asked stands in
// services.log, in the folder of the client's data.
class PracticePlatform {
 public:
    // None unless the settings name a practice server of this machine.
    static std::unique_ptr<PracticePlatform> Make();
    ~PracticePlatform();

 private:
    PracticePlatform();

    std::ofstream _file;
    sdk::ServiceLog _log;
    PracticeAccounts _accounts;
    PublishersPhone _phone{_log, _accounts};
    PracticeAggregator _aggregator{_log, _accounts};
    PracticeFilms _films{_log};
    sdk::LoggedEvents _events{_log};
    sdk::LoggedDesign _design{_log};
};

}  // namespace ui

/*
 * Gives each service interface an implementation that can run without the real service: calls end
 * as lines in a ServiceLog, and those that return a Value return an empty one. Each class holds
 * just a reference to the log, so the log must outlive it, and several services can share one.
 * Methods with similar data go through the class's private Note, the others straight to Tell. A
 * derived class that overrides a method replaces its line too, unless it also calls the method of
 * the base.
 */
#pragma once

#include "sdk/platform/Aggregator.h"
#include "sdk/platform/DesignAnalytics.h"
#include "sdk/platform/EventAnalytics.h"
#include "sdk/platform/FilmService.h"
#include "sdk/platform/NativeCalls.h"
#include "sdk/platform/ServiceLog.h"

namespace sdk {

// The five services of a platform, each of which notes what it is asked and does nothing else.
// Whoever plays one derives from it.

class LoggedCalls : public NativeCalls {
 public:
    explicit LoggedCalls(ServiceLog& log) : _log(log) {}
    void CallActivity(std::string_view method, const Values& values) override;
    // The answer is an empty Value here; a derived class overrides this to give a real one.
    Value AskActivity(std::string_view method, const Values& values) override;
    Value CallClass(std::string_view name, std::string_view method, const Values& values) override;
    Value CallInstance(std::string_view name, std::string_view method,
                       const Values& values) override;

 private:
    // Writes who and method joined by a dot; who is "activity" or the name of the class, so
    // CallClass and CallInstance leave the same line for the same arguments.
    void Note(std::string_view who, std::string_view method, const Values& values);
    ServiceLog& _log;
};

// Calls that carry nothing but a role share Note, which adds the role's server, name, id and
// level. Pay writes its own line, because the order comes first there and part of it is masked.
class LoggedAggregator : public Aggregator {
 public:
    explicit LoggedAggregator(ServiceLog& log) : _log(log) {}
    void Init() override { _log.Tell("aggregator Init"); }
    void Login() override { _log.Tell("aggregator Login"); }
    void Logout() override { _log.Tell("aggregator Logout"); }
    void Pay(const Order& order, const Role& role) override;
    void CreateRole(const Role& role) override { Note("CreateRole", role); }
    void EnterGame(const Role& role) override { Note("EnterGame", role); }
    void UpdateRole(const Role& role) override { Note("UpdateRole", role); }
    void Exit() override { _log.Tell("aggregator Exit"); }
    void ExitGame() override { _log.Tell("aggregator ExitGame"); }
    // The function is written as its number, since ServiceLog::Text has no overload for its type.
    void Call(Function function) override { _log.Tell("aggregator Call", int(function)); }
    void EnterCloudCustomerCenter(const Role& role) override {
        Note("EnterCloudCustomerCenter", role);
    }
    // Of the whole share, just the title is written.
    void CallShare(const Share& share) override { _log.Tell("aggregator CallShare", share.title); }
    void ShowToolbar(int32_t place) override { _log.Tell("aggregator ShowToolbar", place); }
    void HideToolbar() override { _log.Tell("aggregator HideToolbar"); }

 private:
    void Note(const std::string& call, const Role& role);
    ServiceLog& _log;
};

// No film is loaded or shown, and Init does not keep its Listener, so this class never reports an
// event back. A derived class that plays films has to take the listener in its own Init.
class LoggedFilms : public FilmService {
 public:
    explicit LoggedFilms(ServiceLog& log) : _log(log) {}
    void SetChannel(const std::string& channel, const std::string& subChannel) override;
    // The placement is empty because this data belongs to none; Note then leaves it out.
    void SetCustomData(const Texts& data) override { Note("SetCustomData", "", data); }
    void SetDebugLog(bool isOn) override { _log.Tell("films SetDebugLog", isOn); }
    void Init(const std::string& appId, const std::string& appKey, Listener*) override;
    void ShowConsentDialog() override { _log.Tell("films ShowConsentDialog"); }
    void Load(const std::string& placement, const Texts& extra) override {
        Note("Load", placement, extra);
    }
    void Show(const std::string& placement, const Texts& extra) override {
        Note("Show", placement, extra);
    }
    void Clean(const std::string& placement) override { Note("Clean", placement, {}); }

 private:
    void Note(const std::string& call, const std::string& placement, const Texts& extra);
    ServiceLog& _log;
};

// Property calls go through Note, which masks each value by its property's name. Their lines begin
// with what was done, as in "event start" for Track("start", {}), while Login, Logout and
// EnableAutoTrack begin with "events".
class LoggedEvents : public EventAnalytics {
 public:
    explicit LoggedEvents(ServiceLog& log) : _log(log) {}
    void Track(const std::string& event, const Properties& properties) override {
        Note("event " + event, properties);
    }
    void UserSet(const Properties& properties) override { Note("user set", properties); }
    void UserSetOnce(const Properties& properties) override { Note("user set once", properties); }
    void UserAdd(const Properties& properties) override { Note("user add", properties); }
    void Login(const std::string& account) override;
    void Logout() override { _log.Tell("events Logout"); }
    void EnableAutoTrack(int events) override { _log.Tell("events EnableAutoTrack", events); }

 private:
    void Note(const std::string& call, const Properties& properties);
    ServiceLog& _log;
};

// The first word of a line tells the kind of event: "design" for Init and DesignEvent, "business"
// for money, "resource" for gains and spendings.
class LoggedDesign : public DesignAnalytics {
 public:
    explicit LoggedDesign(ServiceLog& log) : _log(log) {}
    void Init() override { _log.Tell("design Init"); }
    void DesignEvent(const std::string& name, float value) override {
        _log.Tell("design", name, double(value));
    }
    void BusinessEvent(const std::string& currency, int32_t cents, const std::string& itemType,
                       const std::string& itemId, const std::string& cartType,
                       const std::string& receipt, const std::string& signature) override;
    void ResourceEvent(Flow flow, const std::string& currency, float amount,
                       const std::string& itemType, const std::string& itemId) override;

 private:
    ServiceLog& _log;
};

}  // namespace sdk

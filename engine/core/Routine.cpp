/*
 * Drives coroutines over many frames, each started one held by a shared RoutineRun with its owner
 * and current wait. Start resumes a new run at once. When it waits, Suspend notes the innermost
 * coroutine and appends the run to the waiting list. Routines::Resume or a RoutineCall later
 * empties its place there and continues it, unless it is over or its owner is gone. DropOrphans
 * clears out such leftovers.
 */
#include "engine/core/Routine.h"

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Component.h"
#include "engine/core/Log.h"

namespace engine {

class RoutineRun : public std::enable_shared_from_this<RoutineRun> {
 public:
    explicit RoutineRun(Routine routine) : routine(std::move(routine)) {}

    Tracked::Life owner;
    Ref<Component> shownOnly;  // ends when this one stops running
    // Optional so that End can destroy the coroutine and its locals while a RoutineRef still holds
    // the run.
    std::optional<Routine> routine;
    std::coroutine_handle<> next;  // the innermost routine that waits
    std::optional<Wait> wait;
    double due = 0;
    const int64_t startedInFrame = Clock::Frame();
    int64_t beganInFrame = 0;  // the wait
    bool isExecuting = false, isOver = false;

    void Suspend(const Wait& newWait, std::coroutine_handle<> place);
    bool IsDue() const;
    void Resume();
    void End();
};

namespace {

using Run = std::shared_ptr<RoutineRun>;

RoutineRun* executing = nullptr;  // the innermost one

// In the order in which the waits began. An empty place is one that was resumed.
std::vector<Run>& Waiting() {
    static std::vector<Run> waiting;
    return waiting;
}

// Parameters are taken by value because the coroutine keeps them across the wait; a reference to
// the caller's temporary would dangle.
Routine CallLater(Wait wait, std::function<void()> call) {
    co_await wait;
    call();
}

Routine CallEvery(double gameSeconds, std::function<void()> call) {
    while (true) {
        // Each wait begins after the previous call, so lateness is not made up: with 0.5 seconds,
        // a call made at 10.52 instead of 10.5 puts the next one at 11.02.
        co_await Seconds(gameSeconds);
        Guard("timed call", call);
    }
}

}  // namespace

void RoutineRun::Suspend(const Wait& newWait, std::coroutine_handle<> place) {
    wait = newWait;
    next = place;
    beganInFrame = Clock::Frame();
    if (wait->kind == Wait::Kind::GameTime) due = Clock::GameTime() + wait->seconds;
    if (wait->kind == Wait::Kind::RealTime) due = Clock::RealTime() + wait->seconds;
    Waiting().push_back(shared_from_this());
}

bool RoutineRun::IsDue() const {
    // Forgives rounding in summed times: 0.1 added ten times gives slightly less than 1, yet a
    // wait due at 1 should end then.
    constexpr double KRounding = 1e-9;
    switch (wait->kind) {
        case Wait::Kind::EndOfFrame:
        case Wait::Kind::FixedStep:
            // Nothing more to test: the caller of Resume picks the moment by naming the kind.
            return true;
        case Wait::Kind::Steps:
            // Has no frame test, unlike the cases below, so several steps within one frame can
            // each resume routines.
            return wait->condition();
        case Wait::Kind::Frame:
            return Clock::Frame() > beganInFrame;
        case Wait::Kind::GameTime:
            // The frame test makes even a wait of 0 seconds last until a later frame.
            return Clock::Frame() > beganInFrame && Clock::GameTime() + KRounding >= due;
        case Wait::Kind::RealTime:
            return Clock::Frame() > beganInFrame && Clock::RealTime() + KRounding >= due;
        case Wait::Kind::Condition:
            return Clock::Frame() > beganInFrame && wait->condition();
        case Wait::Kind::Call:
            // Only a RoutineCall continues these.
            return false;
    }
    return true;
}

void RoutineRun::Resume() {
    // Resumes nest when one routine starts or continues another, so the outer one is put back
    // afterwards.
    const auto outer = std::exchange(executing, this);
    isExecuting = true;
    next.resume();
    isExecuting = false;
    executing = outer;
    if (isOver) End();
}

void RoutineRun::End() {
    isOver = true;
    // A coroutine must not be destroyed while it executes. One that stops itself is only marked
    // here, goes on to its next wait or its end, and is destroyed when Resume calls End again.
    if (!isExecuting) routine.reset();
}

std::coroutine_handle<> RoutinePromise::End() noexcept {
    // An awaited routine passes control straight to its caller, whose await_resume rethrows any
    // error. Only the outermost one gets past this line and ends the whole run.
    if (caller) return caller;
    run->isOver = true;
    if (error) Guard("routine", [this] { Rethrow(); });
    // Gives control back to RoutineRun::Resume, which sees isOver and destroys the coroutine.
    return std::noop_coroutine();
}

void Wait::await_suspend(RoutineHandle routine) const {
    routine.run->Suspend(*this, routine.place);
}

RoutineCall::RoutineCall(RoutineHandle waiting) : _run(waiting.run->weak_from_this()) {
    waiting.run->Suspend({Wait::Kind::Call}, waiting.place);
}

void RoutineCall::operator()() {
    auto run = std::exchange(_run, {}).lock();
    if (!run || run->isOver || run->owner.IsOver()) return;
    // The place is emptied, not erased, because Routines::Resume may be walking the list by index
    // at this moment.
    std::replace(Waiting().begin(), Waiting().end(), run, Run());
    run->Resume();
}

bool RoutineRef::IsRunning() const {
    return _run && !_run->isOver && !_run->owner.IsOver();
}

void RoutineRef::Stop() {
    if (_run && !_run->isOver) _run->End();
}

RoutineRef Routines::Start(const Tracked* owner, Routine routine) {
    return Start(owner, nullptr, std::move(routine));
}

RoutineRef Routines::Start(const Tracked* owner, const Component* shownOnly, Routine routine) {
    auto run = std::make_shared<RoutineRun>(std::move(routine));
    run->owner = owner->GetLife();
    run->shownOnly = const_cast<Component*>(shownOnly);
    run->next = run->routine->_handle;
    // Must be set before the first Resume, since each wait finds its run through the promise.
    run->routine->_handle.promise().run = run.get();
    run->Resume();
    return RoutineRef(run);
}

RoutineRef Routines::After(const Tracked* owner, double gameSeconds, std::function<void()> call) {
    return Start(owner, CallLater(Seconds(gameSeconds), std::move(call)));
}

RoutineRef Routines::AfterReal(const Tracked* owner, double realSeconds,
                               std::function<void()> call) {
    return Start(owner, CallLater(RealSeconds(realSeconds), std::move(call)));
}

RoutineRef Routines::Every(const Tracked* owner, double gameSeconds, std::function<void()> call) {
    return Start(owner, CallEvery(gameSeconds, std::move(call)));
}

int64_t Routines::BeganInFrame(const Tracked& owner) {
    const bool isHis = executing && executing->owner == owner.GetLife();
    return isHis ? executing->startedInFrame : Clock::Frame();
}

void Routines::Resume(std::initializer_list<Wait::Kind> kinds) {
    auto& waiting = Waiting();
    // The count is fixed at the start: a routine that waits again while being resumed is appended
    // behind it and is not looked at until the next call.
    for (size_t i = 0, count = waiting.size(); i < count; ++i) {
        // A copy keeps the run alive after its place is emptied, and stays good if an append
        // reallocates the list.
        Run run = waiting[i];
        if (!run || run->isOver || run->owner.IsOver()) continue;
        if (std::find(kinds.begin(), kinds.end(), run->wait->kind) == kinds.end()) continue;
        bool isDue = false;
        if (!Guard("condition of a routine", [&] { isDue = run->IsDue(); })) run->End();
        if (!isDue || run->isOver) continue;
        waiting[i] = nullptr;
        run->Resume();
    }
    std::erase(waiting, nullptr);
}

void Routines::EndShownOnly(const Component* component) {
    // The list is looked up anew each turn, because End destroys the routine's locals and their
    // destructors may change it. Ended runs keep their places until DropOrphans.
    for (size_t i = 0; i < Waiting().size(); ++i) {
        Run run = Waiting()[i];
        if (run && run->shownOnly == component) run->End();
    }
}

void Routines::DropOrphans() {
    auto& waiting = Waiting();
    for (size_t i = 0; i < waiting.size(); ++i) {
        Run run = waiting[i];
        if (!run || (!run->isOver && !run->owner.IsOver())) continue;
        waiting[i] = nullptr;
        run->End();
    }
    std::erase(waiting, nullptr);
}

void Routines::Clear() {
    // Taken out first, so that whatever destructors do to the waiting list during End does not
    // disturb the loop.
    auto ended = std::move(Waiting());
    Waiting().clear();
    for (auto& run : ended)
        if (run) run->End();
}

}  // namespace engine

#pragma once

namespace engine {

// The base of what a lower floor asks of a higher one. Its functions do no harm by themselves; they
// hold until somebody above fills them, and again once he is gone.
//     class Screens : public FromAbove<Screens> { public: virtual void Show(...) {} };
//     Screens::Current().Show("MailUI");      // below
//     Screens::SetCurrent(&_screens);         // above
template <class Interface>
class FromAbove {
 public:
    FromAbove() = default;
    FromAbove(const FromAbove&) = delete;
    FromAbove& operator=(const FromAbove&) = delete;
    virtual ~FromAbove() {
        if (_current == this) _current = nullptr;
    }

    static Interface& Current() {
        return _current ? static_cast<Interface&>(*_current) : Harmless();
    }
    static void SetCurrent(Interface* filled) { _current = filled; }  // none: the harmless one

 protected:
    static Interface& Harmless() {
        static Interface harmless;
        return harmless;
    }

 private:
    static inline FromAbove* _current = nullptr;
};

}  // namespace engine

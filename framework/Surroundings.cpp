#include "framework/Surroundings.h"

#include "framework/UIManager.h"

namespace framework {
namespace {

Surroundings theHarmlessOnes;
Surroundings* theSurroundings = &theHarmlessOnes;

}  // namespace

void Surroundings::DoExit() {
    UIManager::instance().ShowDialogPromptExit();
}

Surroundings& Surroundings::Current() {
    return *theSurroundings;
}

void Surroundings::SetCurrent(Surroundings* surroundings) {
    theSurroundings = surroundings ? surroundings : &theHarmlessOnes;
}

}  // namespace framework

/*
 * Turns a share of the time into a share of the way. Eased answers both ends itself and picks a
 * curve for what lies between. Out and InOut take a way in as a function and derive the other two
 * forms from it, while Land is a formula of its own.
 */
#include "engine/tween/Easing.h"

#include <cmath>
#include <numbers>

namespace engine {
namespace {

// Each curve is written for its way in; the way out is the same one turned round.
double InQuad(double t) {
    return t * t;
}
double InSine(double t) {
    return 1 - std::cos(t * std::numbers::pi / 2);
}
// At 0 the power alone would give 2^-10, about 0.001, so 0 is answered separately.
double InExpo(double t) {
    return t <= 0 ? 0 : std::exp2(10 * t - 10);
}
// A quarter of a circle: 0.6 gives 1 - 0.8 = 0.2. Above 1 the root would have no real value; Eased
// lets no such time through.
double InCirc(double t) {
    return 1 - std::sqrt(1 - t * t);
}

double Out(double (*in)(double), double t) {
    return 1 - in(1 - t);
}
// Each half runs the whole curve at double speed and half height, the second turned round. Both
// give 0.5 in the middle; InQuad at 0.75 gives 1 - 0.25 / 2 = 0.875.
double InOut(double (*in)(double), double t) {
    return t < 0.5 ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

// Starts at 0, passes 1 at about 0.44 of the time, is highest at about 0.63 and comes back to
// exactly 1.
double Land(double t) {
    constexpr double KPull = 1.2819;  // the highest point is then 1.06
    double left = 1 - t;
    return 1 - (KPull + 1) * left * left * left + KPull * left * left;
}

}  // namespace

double Eased(Easing easing, double t) {
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    switch (easing) {
        case Easing::Linear:
            return t;
        case Easing::InQuad:
            return InQuad(t);
        case Easing::OutQuad:
            return Out(InQuad, t);
        case Easing::InOutQuad:
            return InOut(InQuad, t);
        case Easing::InSine:
            return InSine(t);
        case Easing::OutSine:
            return Out(InSine, t);
        case Easing::InOutSine:
            return InOut(InSine, t);
        case Easing::InExpo:
            return InExpo(t);
        case Easing::OutExpo:
            return Out(InExpo, t);
        case Easing::InCirc:
            return InCirc(t);
        case Easing::OutCirc:
            return Out(InCirc, t);
        case Easing::InOutCirc:
            return InOut(InCirc, t);
        case Easing::Land:
            return Land(t);
    }
    // Reached only by a value that is none of the enumerators.
    return t;
}

// An easing added to the enum needs its name here too, or no text can choose it.
template <>
Easing ParseValue(std::string_view text) {
    return ParseChoice<Easing>(text, {{"linear", Easing::Linear},
                                      {"in-quad", Easing::InQuad},
                                      {"out-quad", Easing::OutQuad},
                                      {"in-out-quad", Easing::InOutQuad},
                                      {"in-sine", Easing::InSine},
                                      {"out-sine", Easing::OutSine},
                                      {"in-out-sine", Easing::InOutSine},
                                      {"in-expo", Easing::InExpo},
                                      {"out-expo", Easing::OutExpo},
                                      {"in-circ", Easing::InCirc},
                                      {"out-circ", Easing::OutCirc},
                                      {"in-out-circ", Easing::InOutCirc},
                                      {"land", Easing::Land}});
}

}  // namespace engine

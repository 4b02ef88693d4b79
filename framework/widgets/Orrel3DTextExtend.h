#pragma once

#include "framework/widgets/LinkText.h"

namespace framework {

// A text that is one link and opens it itself:
//     <Text style="body"/><Orrel3DTextExtend link="https://..." name="..."/>
class Orrel3DTextExtend : public LinkText {
 public:
    Orrel3DTextExtend() { hyperlinColor = "blue"; }
    std::string mLink, mName;
    void OnCreate() override;
};

}  // namespace framework

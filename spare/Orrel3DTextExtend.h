#pragma once

#include "framework/widgets/LinkText.h"

namespace spare {

// A text that is one link and opens it itself:
//     <Text style="body"/><Orrel3DTextExtend link="https://..." name="..."/>
class Orrel3DTextExtend : public framework::LinkText {
 public:
    Orrel3DTextExtend() { hyperlinColor = "blue"; }
    std::string mLink, mName;
    void OnCreate() override;
};

}  // namespace spare

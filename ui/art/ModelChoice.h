#pragma once

#include <string>
#include <vector>

#include "engine/ui/Dropdown.h"

namespace ui {

// Finds one of many models by lists that follow each other: its class, its figure, its stars. Each
// offers what is left by those before it. The choice is kept on the device.
class ModelChoice : public engine::Tracked {
 public:
    struct Model {
        std::vector<std::string> words;  // one for each list
        std::string name;
    };
    struct List {
        engine::Ref<engine::Dropdown> dropdown;
        std::string key;  // under which its choice is kept
    };
    void Offer(std::vector<Model> models, std::vector<List> lists);
    std::string Chosen() const;  // empty for none
    void Keep() const;

 private:
    bool IsLeft(const Model& model, size_t lists) const;
    void Fill(size_t from);

    std::vector<Model> _models;
    std::vector<List> _lists;
};

}  // namespace ui

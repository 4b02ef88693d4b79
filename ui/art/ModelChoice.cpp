/*
 * Narrows the models down list by list: a list offers the distinct words of those models that
 * match the values of the lists before it. A change in one list refills those after it, and the
 * name chosen is that of the first model that matches all lists.
 */
#include "ui/art/ModelChoice.h"

#include <algorithm>

#include "engine/device/Settings.h"

namespace ui {

using namespace engine;

void ModelChoice::Offer(std::vector<Model> models, std::vector<List> lists) {
    _models = std::move(models);
    _lists = std::move(lists);
    for (size_t i = 0; i < _lists.size(); ++i) {
        // Fill sets the value to 0, so the kept one must follow it. The next round then fills the
        // later lists by this restored value.
        Fill(i);
        _lists[i].dropdown->SetValueSilently(Settings::Int(_lists[i].key));
        _lists[i].dropdown->changed.Add(this, [this, i](int) { Fill(i + 1); });
    }
}

// By what the first lists say.
bool ModelChoice::IsLeft(const Model& model, size_t lists) const {
    for (size_t i = 0; i < lists; ++i) {
        const auto& list = *_lists[i].dropdown;
        if (model.words[i] != list.Choices()[static_cast<size_t>(list.Value())]) return false;
    }
    return true;
}

void ModelChoice::Fill(size_t from) {
    for (size_t i = from; i < _lists.size(); ++i) {
        std::vector<std::string> choices;
        for (auto& model : _models)
            if (IsLeft(model, i) && std::ranges::count(choices, model.words[i]) == 0)
                choices.push_back(model.words[i]);
        // Silently, as the changed handler would start another Fill.
        _lists[i].dropdown->SetValueSilently(0);
        _lists[i].dropdown->SetChoices(choices);
    }
}

std::string ModelChoice::Chosen() const {
    for (auto& model : _models)
        if (IsLeft(model, _lists.size())) return model.name;
    return "";
}

void ModelChoice::Keep() const {
    for (auto& list : _lists) Settings::SetInt(list.key, list.dropdown->Value());
}

}  // namespace ui

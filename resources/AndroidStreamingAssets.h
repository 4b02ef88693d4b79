#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "framework/VaroSingleton.h"

namespace resources {

// Copies the data files of the package into the cache folder, once for each content of their list
// "idx". Where they lie in a folder anyway there is nothing to do.
class AndroidStreamingAssets : public framework::VaroSingleton<AndroidStreamingAssets> {
 public:
    // Told how far it is, 0 to 1, after each file, and once at the end.
    using OnUnPackStreamingCB = engine::Callback<float, bool>;
    void UnPackStreaming(OnUnPackStreamingCB callback);

 private:
    engine::Routine Copy(std::string list, OnUnPackStreamingCB callback);
};

}  // namespace resources

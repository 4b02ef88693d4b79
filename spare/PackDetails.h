#pragma once

#include "config/tables/RecordRef.h"
#include "framework/FormPart.h"

namespace Config {
class iap_Record;
}

namespace spare {

using Pack = config::RecordRef<Config::iap_Record>;

// What a pack holds: its first hero with what he can, all its things, its price and the time that
// is left. Template: UIForm/PackDetails.
class PackDetails : public framework::FormPart {
 public:
    // None: nothing to see, and nothing to buy.
    void SetData(const Pack& pack, bool hasHero);

    void OnCreate() override;

 private:
    void Show();

    Pack _pack;
    bool _hasHero = false;
};

}  // namespace spare

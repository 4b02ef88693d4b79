// What many screens ask of the form manager.
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/ui/Language.h"
#include "framework/ObjectDetails.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "framework/tools/PictureNames.h"
#include "proto/Records.pb.h"

namespace framework {

using namespace engine;

namespace {

// None for a hero whom the tables lack: a newer server may give one.
const char* DetailsOf(const Msg::LootObject& object) {
    switch (object.objtype()) {
        case Msg::EObject_Equip:
            return "EquipInfoUI";
        case Msg::EObject_Fragment:
            return "FragmentInfoUI";
        case Msg::EObject_Hero:
            return config::CfgMgr::GetRecordById<Config::heroes>(object.param1())
                       ? "HeroBriefUI_New"
                       : "";
        case Msg::EObject_PortraitSpecial:
        case Msg::EObject_PortraitFrame:
            return "PortraitInfoUI";
        case Msg::EObject_Title:
            return "TitleInfoUI";
        // Kinds not named above, also ones added later, end up with the item form.
        default:
            return "ItemInfoUI";
    }
}

}  // namespace

void UIManager::SetImageSpriteFromAtlas(const Ref<Image>& image, std::string_view atlas,
                                        std::string_view name) {
    auto sprite = Sprites::Get(PictureNames::Find(atlas, name));
    // A picture that wasn't found is known by the placeholder texture; the image then keeps its
    // old sprite. A null image is passed over.
    if (image && sprite->texture != Textures::Missing()) image->SetSprite(sprite);
}

void UIManager::OnItemClicked(const Msg::LootObject& object) {
    auto form = BaseUIForm::OpenUIForm(DetailsOf(object));
    // The form is opened first and filled afterwards. One without ObjectDetails still opens, but
    // isn't told the object.
    if (auto details = form ? form->Host().Above<ObjectDetails>() : nullptr)
        details->ShowObject(object);
}

// The translator and the language are set before the forms are redrawn, since a redraw that came
// first would still fetch the old texts.
void UIManager::RefreshLanguage() {
    // LanguageType is the position in this list, so the order must match its values: 0 and 1 both
    // give "en", 2 gives "cn", 5 gives "kr".
    static constexpr NameTable KCodes{{"en", "en", "cn", "tw", "ja", "kr"}};
    auto& texts = config::LanguageManager::instance();
    Language::SetTranslator([](std::string_view key) {
        // A key without a text shows itself, so that somebody sees it.
        return config::LanguageManager::instance().GetString(key, config::Text(key));
    });
    Language::Set(KCodes[texts.LanguageType]);
    // Goes through the cache and not only the open forms, because a hidden form is shown again
    // later without being made anew.
    for (auto& [name, form] : loadedForms)
        if (form) form->Redraw();
}

}  // namespace framework

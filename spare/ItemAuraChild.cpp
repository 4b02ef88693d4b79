/*
 * Shows an icon and a number. The first argument is an index into KCampSpriteName, so callers must
 * pass one within that table.
 */
#include "spare/ItemAuraChild.h"

#include "framework/Fill.h"
#include "framework/XConsts.h"

namespace spare {

using framework::XConsts;

COMPONENT(ItemAuraChild) {}

void ItemAuraChild::SetData(int32_t ImageNum, int32_t Mun) {
    framework::Fill(this)
        .Picture("ImgIcon", XConsts::KAtlasCommon, XConsts::KCampSpriteName[ImageNum])
        .Text("TextDesc", std::to_string(Mun));
}

}  // namespace spare

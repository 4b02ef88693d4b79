/*
 * Splits the text that GetStringCheck has stored and counts the pieces that name a face.
 * GetStringCheck therefore has to be called before CaheckFace. The count is kept between calls.
 */
#include "spare/FaceCount.h"

#include <algorithm>
#include <vector>

#include "framework/TipsMgr.h"

namespace spare {

void FaceCount::GetStringCheck(const std::string& str) {
    contents = str;
}

void FaceCount::CaheckFace() {
    constexpr int KMost = 10;
    // Without an opening bracket there can be no face, and the count stays as it was.
    if (contents.find('[') == contents.npos) return;
    // With one separator for both brackets, "a[#emoji_3]b" becomes "a-#emoji_3-b" and falls into
    // "a", "#emoji_3" and "b". Dashes in the text split it too.
    std::ranges::replace(contents, '[', '-');
    std::ranges::replace(contents, ']', '-');
    std::vector<std::string> pieces{""};
    for (char letter : contents)
        if (letter == '-')
            pieces.emplace_back();
        else
            pieces.back() += letter;
    for (; i < pieces.size(); ++i) {
        if (pieces[i].find("#emoji_") == std::string::npos) continue;
        if (++time >= KMost) framework::TipsMgr::ShowTips("表情不能超过10个");
    }
}

}  // namespace spare

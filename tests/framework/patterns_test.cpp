// The templates that forms start from, each with its example.
#include <algorithm>
#include <filesystem>

#include "engine/core/Assets.h"
#include "engine/ui/RecyclingList.h"
#include "tests/Places.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;

// Adds nothing to FormTest but a name for the test.
struct PatternsTest : FormTest {};

TEST_F(PatternsTest, LookRightInAllLanguages) {
    for (auto& file :
         std::filesystem::directory_iterator(Places::source + "/content/assets/Sample/Form")) {
        // The file's name without its extension serves both to create the example and to name its
        // picture.
        const std::string name = file.path().stem();
        auto example = Assets::Create("Sample/Form/" + name, Forms().trans_Normal);
        ASSERT_TRUE(example) << name;
        if (auto list = example->Below<RecyclingList>()) list->SetCount(13);
        engine.RunFor(0.3);
        Look("Form-" + name);
        // The canvas stays for the whole loop, so an example that remained would be in the next
        // one's picture.
        example->Destroy();
    }
}

/*
 * Replaces the model templates of an assets folder: it removes the files listed in models.txt,
 * writes one for each model of the tables and then lists the new ones. The engine is made and
 * given the folder first, because TemplateOf measures puppets through it.
 */
#include <iostream>
#include <sstream>

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "tools/models/Template.h"

int main(int count, char** words) {
    if (count != 2) {
        std::cerr << "write_models ASSETS\n"
                     "    writes ASSETS/Hero and ASSETS/Pet, from the tables and puppets there\n";
        return 2;
    }
    try {
        const std::string assets = words[1];
        engine::Folders::builtIn = assets;
        engine::Engine engine;
        engine::Assets::AddSource(engine::FolderSource(assets));

        const auto fileOf = [&](const std::string& model) { return assets + "/" + model + ".xml"; };
        const std::string list = assets + "/models.txt";  // what the last build wrote
        // If there is no list to read, it counts as empty and nothing is removed.
        std::istringstream before(engine::Files::Read(list).value_or(""));
        for (std::string model; std::getline(before, model);) engine::Files::Remove(fileOf(model));
        std::string written;
        for (auto& model : ModelsOfTables()) {
            engine::Files::Write(fileOf(model.path), TemplateOf(model));
            written += model.path + "\n";
        }
        // Written last, so that after a failure the earlier list still stands.
        engine::Files::Write(list, written);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}

#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

// The assets that the build has made, each with its files: "UIForm/MailUI" of "UIForm/MailUI.xml".
class BuiltAssets {
 public:
    explicit BuiltAssets(std::string folder);

    // Bundle names.
    std::set<std::string> All() const;
    // What the asset needs to show, directly or through others; first what others need. Names that
    // code puts together are not found: such an asset is opened when it is asked for.
    std::vector<std::string> NeededBy(const std::string& name) const;
    // The files, to be packed into one bundle.
    std::string Bundle(const std::string& name) const;

 private:
    std::set<std::string> NamedIn(const std::string& name) const;
    void AddNeeded(const std::string& name, std::set<std::string>& seen,
                   std::vector<std::string>& needed) const;

    std::string _folder;
    std::map<std::string, std::vector<std::string>> _files;  // by bundle name
};

/*
 * Turns a written text into one for display in which each link also names its target, so that the
 * reader sees where it leads. It works from link to link, and everything outside the links it
 * builds goes through Plain.
 */
#include "ui/mail/Addresses.h"

#include <algorithm>

#include "framework/Plain.h"

namespace ui {

using framework::Plain;

std::string WithAddresses(std::string_view written) {
    constexpr std::string_view KLink = "<a href=", KEnd = "</a>";
    std::string shown;
    while (true) {
        const size_t link = written.find(KLink);
        const size_t target = link == written.npos ? link : link + KLink.size();
        // A missing piece is cut to the text's end, so the later searches find nothing either and
        // the rest is shown plain.
        const size_t label = written.find('>', std::min(target, written.size()));
        const size_t end = written.find(KEnd, std::min(label, written.size()));
        if (link == written.npos || label == written.npos || end == written.npos)
            return shown + Plain(written);
        const auto address = written.substr(target, label - target);
        const auto words = written.substr(label + 1, end - label - 1);
        shown += Plain(written.substr(0, link));
        // A target with a space, line break or opening bracket gets no link; the whole piece is
        // shown as written.
        if (address.find_first_of("< \t\r\n\f\v") == address.npos)
            shown += fmt::format("<a href={}>{} ({})</a>", address, Plain(words), address);
        else
            shown += Plain(written.substr(link, end + KEnd.size() - link));
        // Each round removes at least one whole link, so the loop ends.
        written.remove_prefix(end + KEnd.size());
    }
}

}  // namespace ui

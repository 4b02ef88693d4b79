/*
 * Holds the current reports without owning them, with a plain ChannelReports standing in for null.
 */
#include "sdk/ChannelReports.h"

namespace sdk {
namespace {

ChannelReports nobody;
ChannelReports* theReports = &nobody;

}  // namespace

ChannelReports& ChannelReports::Current() {
    return *theReports;
}

void ChannelReports::SetCurrent(ChannelReports* reports) {
    theReports = reports ? reports : &nobody;
}

}  // namespace sdk

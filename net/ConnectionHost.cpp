/*
 * Keeps a pointer to the current host, with a do-nothing one in place of null.
 */
#include "net/ConnectionHost.h"

namespace net {
namespace {

ConnectionHost theSilentOne;
ConnectionHost* theHost = &theSilentOne;

}  // namespace

ConnectionHost& ConnectionHost::Current() {
    return *theHost;
}

void ConnectionHost::SetCurrent(ConnectionHost* host) {
    theHost = host ? host : &theSilentOne;
}

}  // namespace net

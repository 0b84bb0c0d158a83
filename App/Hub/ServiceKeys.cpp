/*
 * Fills the one table of service keys from macros of the build, by constant initialization, so
 * static objects elsewhere can read it during their own start.
 */
#include "App/Hub/ServiceKeys.h"

constinit tagServiceKeys gtServiceKeys = {
    .analytics = TUMBLETOP_ANALYTICS_KEY,
    .blockBanner = TUMBLETOP_BLOCK_BANNER_ID,
    .otherBanner = TUMBLETOP_OTHER_BANNER_ID,
    .blockOfferWall = TUMBLETOP_BLOCK_OFFERWALL_ID,
    .otherOfferWall = TUMBLETOP_OTHER_OFFERWALL_ID,
    .package = TUMBLETOP_PACKAGE_NAME,
    .siblingPackage = TUMBLETOP_SIBLING_PACKAGE_NAME,
};

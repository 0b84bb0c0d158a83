#pragma once

/// How the outside services know this application. The values belong to its accounts, so they are settings of the
/// build (ServiceKeys.cmake). The host is not asked for a service whose key is empty.
struct tagServiceKeys {
    char const* analytics;
    char const* blockBanner;  ///< The block game has its own banner unit and offer wall.
    char const* otherBanner;
    char const* blockOfferWall;
    char const* otherOfferWall;
    char const* package;
    char const* siblingPackage;  ///< Of the maker's other product.
};

extern constinit tagServiceKeys gtServiceKeys;

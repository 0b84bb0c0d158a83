set(keys ${CMAKE_CURRENT_LIST_DIR}/ServiceKeys.cpp)
set_source_files_properties(${keys} PROPERTIES SKIP_PRECOMPILE_HEADERS ON)

function(service_key name default description)
    set(${name} "${default}" CACHE STRING "${description}")
    set_property(SOURCE ${keys} APPEND PROPERTY COMPILE_DEFINITIONS ${name}="${${name}}")
endfunction()

service_key(TUMBLETOP_ANALYTICS_KEY "" "The analytics service's application key")
service_key(TUMBLETOP_BLOCK_BANNER_ID "" "The block game's banner unit id")
service_key(TUMBLETOP_OTHER_BANNER_ID "" "The other games' banner unit id")
service_key(TUMBLETOP_BLOCK_OFFERWALL_ID "" "The block game's offer-wall application id")
service_key(TUMBLETOP_OTHER_OFFERWALL_ID "" "The other games' offer-wall application id")
service_key(TUMBLETOP_PACKAGE_NAME "${TUMBLETOP_JAVA_PACKAGE}.tumbletop" "The application's package name in the store")
service_key(TUMBLETOP_SIBLING_PACKAGE_NAME "${TUMBLETOP_JAVA_PACKAGE}.fernquill"
            "The package name in the store of the maker's other product")

# For `cpack --preset release`. The libraries that the client is linked with are found, and join the list.
file(STRINGS ${CMAKE_CURRENT_LIST_DIR}/packages.txt packages)
list(JOIN packages ", " CPACK_DEBIAN_PACKAGE_DEPENDS)
set(CPACK_DEBIAN_PACKAGE_SHLIBDEPS ON)
set(CPACK_DEBIAN_PACKAGE_DESCRIPTION "Record where pallets and bins are and what is done to them")
set(CPACK_DEBIAN_PACKAGE_MAINTAINER Quorvel)
set(CPACK_DEBIAN_PACKAGE_SECTION misc)
set(CPACK_PACKAGE_FILE_NAME quorvel)
# The build number on the About page. Without it, apt would take a newer build for the one that is installed.
file(TIMESTAMP ${CMAKE_CURRENT_LIST_DIR}/../build/release/src/quorvel CPACK_DEBIAN_PACKAGE_RELEASE %Y%m%d.%H%M)

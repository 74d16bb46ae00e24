# What keeps the build short and small: a compiler cache, precompiled headers, a fast linker, line tables alone.
add_link_options(-fuse-ld=mold)
add_compile_options($<$<CONFIG:Debug>:-gline-tables-only> -ffile-prefix-map=${CMAKE_SOURCE_DIR}/=)
set(CMAKE_LINK_DEPENDS_NO_SHARED ON) # a changed module is linked again, not all that use it

find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
    CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()

# Qt has each layout copied by a process of its own while it configures: that took two thirds of the time.
macro(execute_process)
  if("${ARGV3}" STREQUAL copy_if_different)
    file(COPY_FILE "${ARGV4}" "${ARGV5}" ONLY_IF_DIFFERENT)
  else()
    _execute_process(${ARGV})
  endif()
endmacro()

# CMake would name the header beside the precompiled one, by a path that keeps checkouts from sharing the cache.
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -Xclang -include-pch -Xclang <PCH_FILE>)

# quorvel_prelude(name header library…): a precompiled header that targets take with REUSE_FROM. It names its own
# folder, so it is never cached, and the cache knows it by a sum of its sources: checkouts share all other objects.
function(quorvel_prelude name header)
  file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
  add_library(${name} OBJECT ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
  set_target_properties(${name} PROPERTIES CXX_COMPILER_LAUNCHER "")
  target_link_libraries(${name} PRIVATE ${ARGN})
  target_precompile_headers(${name} PRIVATE ${header})

  file(GLOB headers ${CMAKE_SOURCE_DIR}/cmake/*Prelude.h)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${headers})
  set(sum "${name} ${Qt6_VERSION} ${QCoro6_VERSION} ${GTest_VERSION}")
  foreach(file ${headers})
    file(SHA256 ${file} part)
    string(APPEND sum " ${part}")
  endforeach()
  file(CONFIGURE OUTPUT CMakeFiles/${name}.dir/cmake_pch.hxx.pch.sum CONTENT "${sum}")
endfunction()

set_target_properties(Qt6::Test PROPERTIES INTERFACE_COMPILE_DEFINITIONS QT_TESTLIB_LIB) # the others name each folder
quorvel_prelude(prelude cmake/Prelude.h Qt6::Quick QCoro6::Core)
quorvel_prelude(packhouse_prelude cmake/PackhousePrelude.h Qt6::Core)
quorvel_prelude(test_prelude cmake/TestPrelude.h Qt6::Quick Qt6::Test QCoro6::Core GTest::gtest)

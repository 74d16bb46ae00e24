# What keeps the build short and small: a fast linker, line tables alone, a compiler cache, and Qt's headers precompiled
# once for all targets.
add_link_options(-fuse-ld=mold)
add_compile_options($<$<CONFIG:Debug>:-gline-tables-only>)
set(CMAKE_LINK_DEPENDS_NO_SHARED ON) # a changed module is linked again, not all that use it

# A changed QML type has the types of each module above registered anew, mostly with the same text as before.
find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER env
    CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
  add_compile_options("SHELL:-Xclang -fno-pch-timestamp") # or an unchanged precompiled header counts as another one
endif()

add_compile_options(-fPIC) # programs, too: who shares a precompiled header shares its options
function(quorvel_prelude name header)
  file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
  add_library(${name} OBJECT ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
  target_link_libraries(${name} PRIVATE ${ARGN})
  target_precompile_headers(${name} PRIVATE ${header})
endfunction()

quorvel_prelude(prelude cmake/Prelude.h Qt6::Quick QCoro6::Core)
quorvel_prelude(packhouse_prelude cmake/PackhousePrelude.h Qt6::Core)
quorvel_prelude(test_prelude cmake/TestPrelude.h Qt6::Quick QCoro6::Core GTest::gtest)

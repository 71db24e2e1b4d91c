option(SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)
if(NOT CMAKE_BUILD_TYPE)
  set(CMAKE_BUILD_TYPE Release CACHE STRING "" FORCE)
endif()

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_CXX_FLAGS_RELEASE "-O2")
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR})

include_directories(${PROJECT_SOURCE_DIR})
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers)
# Checkouts share the compiler's cache, so a failed test must not name the checkout that was compiled first.
add_compile_options(-fmacro-prefix-map=${PROJECT_SOURCE_DIR}/=)
# A fused multiply-add rounds differently, and a level must replay the same on every machine.
add_compile_options(-ffp-contract=off)
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
  set(first_unknown_version 15)
  # GCC 12 raises these falsely inside the standard library when it optimises.
  add_compile_options(-Wno-restrict -Wno-maybe-uninitialized -Wno-dangling-pointer -Wno-array-bounds
                      -Wno-stringop-overflow -Wno-stringop-overread)
  # It takes the sources that are compiled together for headers.
  add_compile_options(-Wno-subobject-linkage)
else()
  set(first_unknown_version 20)
  # Clang 19 raises this for what GCC's standard library calls by itself, as in std::stable_sort.
  add_compile_options(-Wno-deprecated-declarations)
endif()
# A newer compiler may have new warnings, which mustn't break the build.
if(CMAKE_CXX_COMPILER_VERSION VERSION_LESS first_unknown_version)
  add_compile_options(-Werror)
endif()

if(SANITIZE)
  set(CMAKE_CXX_FLAGS_RELEASE "-O1 -g1")
  add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=all -fno-omit-frame-pointer)
  add_compile_definitions(_GLIBCXX_ASSERTIONS)
  add_link_options(-fsanitize=address,undefined)
endif()

find_program(CCACHE ccache)
if(CCACHE)
  # With paths relative to the checkout, all checkouts share one cache. The rest lets it work with precompiled
  # headers, and spares it a run of the preprocessor.
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
      CCACHE_INODECACHE=1 CCACHE_PCH_EXTSUM=1 CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

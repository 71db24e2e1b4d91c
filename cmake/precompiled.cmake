# The headers that most files read are compiled once, in three sets, which saves two fifths of the compiler's time. A
# file still includes all that it needs. Every file pays for each header here, even if it doesn't use it, so the sets
# leave out what few need.
set(common_headers
  algorithm any array cmath coroutine cstdint deque functional limits map memory numeric optional ranges set span
  stdexcept string string_view unordered_map utility variant vector
  engine/core/component.h engine/core/format.h engine/core/log.h engine/core/object.h engine/core/record.h
  engine/core/routine.h engine/core/scene.h)
set(game_headers ${common_headers}
  engine/motion/sequence.h engine/ui/button.h engine/ui/image.h engine/ui/rect.h engine/ui/text.h)
set(test_headers ${game_headers} gmock/gmock.h gtest/gtest.h)

foreach(set IN ITEMS common game test)
  file(CONFIGURE OUTPUT ${set}_headers.cpp CONTENT "")
  add_library(${set}_headers OBJECT ${PROJECT_BINARY_DIR}/${set}_headers.cpp)
  target_link_libraries(${set}_headers PRIVATE PkgConfig::engine_libraries) # for their macros, which must agree
  set_target_properties(${set}_headers PROPERTIES CXX_COMPILER_LAUNCHER ${PROJECT_SOURCE_DIR}/scripts/compile-headers)
  list(TRANSFORM ${set}_headers REPLACE ".+" "<\\0>")
  target_precompile_headers(${set}_headers PRIVATE ${${set}_headers})
endforeach()
# Optimising a test takes longer than running it.
target_compile_options(test_headers PRIVATE -O0)
target_link_libraries(test_headers PRIVATE GTest::gtest)

function(use_headers target set)
  target_precompile_headers(${target} REUSE_FROM ${set}_headers)
  target_link_libraries(${target} PRIVATE PkgConfig::engine_libraries)
  if(set STREQUAL test)
    target_compile_options(${target} PRIVATE -O0)
  endif()
endfunction()

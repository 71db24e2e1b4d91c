# All that the rest of the game may include of the match game.
set(match_types deriz/eliminate_types.h deriz/words/item_type.h)
set(match_headers deriz/eliminate.h deriz/manager/strategy/dynamic_strategy.h ${match_types})

# The sources below some folders, without the programs' `main.cpp`.
function(find_sources result)
  list(TRANSFORM ARGN APPEND /*.cpp OUTPUT_VARIABLE patterns)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${patterns})
  list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
  set(${result} ${sources} PARENT_SCOPE)
endfunction()

# One module, which is a library. Its build fails if it includes anything but its own FOLDERS, the modules that it USES
# and what it ALSO_INCLUDES. A module with other modules in its folder names its own SOURCES.
function(add_module name)
  cmake_parse_arguments(module "" "" "FOLDERS;SOURCES;USES;ALSO_INCLUDES;LINKS" ${ARGN})
  if(NOT module_FOLDERS)
    set(module_FOLDERS ${name})
  endif()
  list(REMOVE_ITEM module_USES ${name})
  set_property(GLOBAL PROPERTY ${name}_folders ${module_FOLDERS})
  set(sources ${module_SOURCES})
  if(NOT sources)
    find_sources(sources ${module_FOLDERS})
  endif()
  if(NOT sources) # headers only
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE ${module_LINKS})
    return()
  endif()
  add_library(${name} STATIC ${sources})
  target_link_libraries(${name} PUBLIC ${module_USES} ${module_LINKS})
  if(frame IN_LIST module_USES)
    use_headers(${name} game)
  else()
    use_headers(${name} common)
  endif()

  set(allowed ${module_FOLDERS})
  foreach(used IN LISTS module_USES)
    get_property(folders GLOBAL PROPERTY ${used}_folders)
    list(APPEND allowed ${folders})
    if(NOT folders) # a module that is added later
      list(APPEND allowed ${used})
    endif()
  endforeach()
  list(TRANSFORM allowed APPEND /)
  set(check ${PROJECT_SOURCE_DIR}/scripts/check-includes ${module_FOLDERS} -- ${allowed} ${module_ALSO_INCLUDES})
  set_property(TARGET ${name} PROPERTY CHECK_INCLUDES ${check})
  add_custom_command(TARGET ${name} PRE_LINK COMMAND ${check} WORKING_DIRECTORY ${PROJECT_SOURCE_DIR} VERBATIM)
endfunction()

# The next layer of the match game: a module of these folders of deriz/, which may use the engine and the layers below.
macro(add_match_layer name)
  set(folders ${ARGN})
  list(TRANSFORM folders PREPEND deriz/)
  add_module(deriz_${name} FOLDERS ${folders} USES engine ${match_layers} ALSO_INCLUDES deriz/eliminate_types.h)
  list(APPEND match_layers deriz_${name})
endmacro()

# The next module above frame/: it may use the server's client, the match game's public headers and all layers below it.
macro(add_layer name)
  add_module(${name} USES engine backend frame ${layers} ALSO_INCLUDES ${match_headers})
  list(APPEND layers ${name})
endmacro()

# The modules of features/, all in one layer.
macro(add_features)
  file(GLOB folders RELATIVE ${PROJECT_SOURCE_DIR}/features CONFIGURE_DEPENDS features/*)
  foreach(feature IN LISTS folders)
    list(TRANSFORM ${feature}_USES PREPEND features_ OUTPUT_VARIABLE used_modules)
    list(TRANSFORM ${feature}_USES REPLACE "(.+)" "features/\\1/" OUTPUT_VARIABLE used_folders)
    add_module(features_${feature} FOLDERS features/${feature} USES engine backend frame ${layers}
      ALSO_INCLUDES ${match_headers} ${used_folders} LINKS ${used_modules})
    list(APPEND features features_${feature})
  endforeach()
  list(APPEND layers ${features})
endmacro()

# All that the rest of the game may include of the match module.
set(match_types deriz/eliminate_types.h deriz/words/item_type.h)
set(match_door deriz/eliminate.h deriz/manager/strategy/dynamic_strategy.h ${match_types})

# The sources below some folders, without the programs' `main.cpp`.
function(find_sources result)
  list(TRANSFORM ARGN APPEND /*.cpp OUTPUT_VARIABLE patterns)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${patterns})
  list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
  set(${result} ${sources} PARENT_SCOPE)
endfunction()

# One library of the house. Its build fails if it includes anything but its own FOLDERS, the rooms that it USES and the
# single headers at which it PEEKS. A room that has other rooms in its folder names its own SOURCES.
function(add_room name)
  cmake_parse_arguments(room "" "" "FOLDERS;SOURCES;USES;PEEKS;LINKS" ${ARGN})
  if(NOT room_FOLDERS)
    set(room_FOLDERS ${name})
  endif()
  list(REMOVE_ITEM room_USES ${name})
  set_property(GLOBAL PROPERTY ${name}_folders ${room_FOLDERS})
  set(sources ${room_SOURCES})
  if(NOT sources)
    find_sources(sources ${room_FOLDERS})
  endif()
  if(NOT sources) # headers only
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE ${room_LINKS})
    return()
  endif()
  add_library(${name} STATIC ${sources})
  target_link_libraries(${name} PUBLIC ${room_USES} ${room_LINKS})
  if(frame IN_LIST room_USES)
    use_headers(${name} game)
  else()
    use_headers(${name} common)
  endif()

  set(allowed ${room_FOLDERS})
  foreach(used IN LISTS room_USES)
    get_property(folders GLOBAL PROPERTY ${used}_folders)
    list(APPEND allowed ${folders})
    if(NOT folders) # a family further down the list
      list(APPEND allowed ${used})
    endif()
  endforeach()
  list(TRANSFORM allowed APPEND /)
  set(check ${PROJECT_SOURCE_DIR}/scripts/check-includes ${room_FOLDERS} -- ${allowed} ${room_PEEKS})
  set_property(TARGET ${name} PROPERTY CHECK_INCLUDES ${check})
  add_custom_command(TARGET ${name} PRE_LINK COMMAND ${check} WORKING_DIRECTORY ${PROJECT_SOURCE_DIR} VERBATIM)
endfunction()

# The next floor of the match game: a room of these folders of deriz/, which may use the engine and the floors so far.
macro(add_floor name)
  set(folders ${ARGN})
  list(TRANSFORM folders PREPEND deriz/)
  add_room(deriz_${name} FOLDERS ${folders} USES engine ${floors} PEEKS deriz/eliminate_types.h)
  list(APPEND floors deriz_${name})
endmacro()

# The next room above frame/: it may use the client of the server, the match game's door and all storeys below it.
macro(add_storey name)
  add_room(${name} USES engine backend frame ${storeys} PEEKS ${match_door})
  list(APPEND storeys ${name})
endmacro()

# The rooms of features/, all on one storey.
macro(add_features)
  file(GLOB folders RELATIVE ${PROJECT_SOURCE_DIR}/features CONFIGURE_DEPENDS features/*)
  foreach(feature IN LISTS folders)
    list(TRANSFORM ${feature}_USES PREPEND features_ OUTPUT_VARIABLE used_rooms)
    list(TRANSFORM ${feature}_USES REPLACE "(.+)" "features/\\1/" OUTPUT_VARIABLE used_folders)
    add_room(features_${feature} FOLDERS features/${feature} USES engine backend frame ${storeys}
      PEEKS ${match_door} ${used_folders} LINKS ${used_rooms})
    list(APPEND features features_${feature})
  endforeach()
  list(APPEND storeys ${features})
endmacro()

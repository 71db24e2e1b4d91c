# All that the rest of the game may include of the match module.
set(match_types deriz/eliminate_types.h deriz/words/item_type.h)
set(match_door deriz/eliminate.h ${match_types})

# The sources below some folders, without the programs' `main.cpp`.
function(find_sources result)
  list(TRANSFORM ARGN APPEND /*.cpp OUTPUT_VARIABLE patterns)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${patterns})
  list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
  set(${result} ${sources} PARENT_SCOPE)
endfunction()

# One library of the house. Its build fails if it includes anything but its own FOLDERS, the rooms that it USES and the
# single headers at which it PEEKS.
function(add_room name)
  cmake_parse_arguments(room "" "" "FOLDERS;USES;PEEKS;LINKS" ${ARGN})
  if(NOT room_FOLDERS)
    set(room_FOLDERS ${name})
  endif()
  list(REMOVE_ITEM room_USES ${name})
  find_sources(sources ${room_FOLDERS})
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

  set(allowed ${room_FOLDERS} ${room_USES})
  if(frame IN_LIST room_USES)
    list(APPEND allowed data)
  endif()
  list(TRANSFORM allowed APPEND /)
  add_custom_command(TARGET ${name} PRE_LINK
    COMMAND scripts/check-includes ${room_FOLDERS} -- ${allowed} ${room_PEEKS}
    WORKING_DIRECTORY ${PROJECT_SOURCE_DIR} VERBATIM)
endfunction()

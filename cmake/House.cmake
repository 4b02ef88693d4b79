# floor(NAME [floors and libraries below it ...])
# One static library of all sources in the folder NAME. Components register themselves from their
# own files, so whoever links a floor takes all of it. A folder "sample" and a main.cpp are programs by
# themselves.
function(floor NAME)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${NAME}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/sample/|/main.cpp$")
    add_library(${NAME} STATIC ${sources})
    knows_common_headers(${NAME})
    set_property(GLOBAL APPEND PROPERTY FLOORS ${NAME})
    target_include_directories(${NAME} PUBLIC ${CMAKE_SOURCE_DIR})
    target_link_libraries(${NAME} PUBLIC ${ARGN})
endfunction()

# program(NAME FOLDER floors ...): an executable of all sources in FOLDER.
function(program NAME FOLDER)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${FOLDER}/*.cpp)
    add_executable(${NAME} ${sources})
    knows_common_headers(${NAME})
    link_floors(${NAME} ${ARGN})
endfunction()

# main_program(NAME FOLDER floors ...): an executable of the main.cpp in FOLDER.
function(main_program NAME FOLDER)
    add_executable(${NAME} ${CMAKE_SOURCE_DIR}/${FOLDER}/main.cpp)
    knows_common_headers(${NAME})
    link_floors(${NAME} ${ARGN})
    needs_assets(${NAME})
    target_compile_definitions(${NAME} PRIVATE ASSETS="${ASSETS}" PRACTICE="${PRACTICE}")
endfunction()

# link_floors(TARGET floors ...): links whole floors, so that no registration is dropped.
function(link_floors TARGET)
    foreach(below ${ARGN})
        target_link_libraries(${TARGET} PRIVATE $<LINK_LIBRARY:WHOLE_ARCHIVE,${below}>)
        # A floor may be linked by the floors above it too: whole holds.
        set_property(TARGET ${TARGET} PROPERTY LINK_LIBRARY_OVERRIDE_${below} WHOLE_ARCHIVE)
    endforeach()
endfunction()

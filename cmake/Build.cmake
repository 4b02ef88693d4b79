# How everything is compiled: one place for flags, cache, linker and sanitizers.
option(SANITIZE "Build with the address and undefined-behaviour sanitizers" OFF)

if(NOT CMAKE_BUILD_TYPE)
    set(CMAKE_BUILD_TYPE Release)
endif()
set(CMAKE_CXX_FLAGS_RELEASE "-O2")

add_compile_options(-Wall -Wextra -Wno-missing-field-initializers
                    -Wno-potentially-evaluated-expression -fno-math-errno)
add_link_options(-fuse-ld=mold -Wl,--gc-sections)

if(SANITIZE)
    set(CMAKE_CXX_FLAGS_RELEASE "-O1 -g1")
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
else()
    add_link_options(-Wl,--icf=safe)  # on sanitized files mold crashes
endif()

find_program(CCACHE ccache)
if(CCACHE)
    # Relative paths let clones and worktrees share one cache.
    set(CMAKE_CXX_COMPILER_LAUNCHER
        env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
endif()

# The libraries' headers that most files read are compiled once: each file takes two fifths less time.
# They fit only files without the flag -pthread, which adds nothing here.
find_package(Threads REQUIRED)
set_target_properties(Threads::Threads PROPERTIES INTERFACE_COMPILE_OPTIONS "")
set(COMMON_HEADERS ${CMAKE_BINARY_DIR}/common.pch)
get_directory_property(options COMPILE_OPTIONS)
separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS_RELEASE}")
set(compile ${CMAKE_CXX_COMPILER} -std=c++20 ${flags} ${options} -DGTEST_HAS_PTHREAD=1
            -x c++-header ${CMAKE_SOURCE_DIR}/cmake/Common.h)
add_custom_command(OUTPUT ${COMMON_HEADERS}
    COMMAND ${compile} -fpch-instantiate-templates -Xclang -fno-pch-timestamp -o ${COMMON_HEADERS}
            -MD -MF ${COMMON_HEADERS}.d
    # The cache knows it by what it holds, which is the same in each clone.
    COMMAND ${compile} -E -P | sha256sum > ${COMMON_HEADERS}.sum
    DEPENDS ${CMAKE_SOURCE_DIR}/cmake/Common.h
    DEPFILE ${COMMON_HEADERS}.d
    COMMENT "Compiling the libraries' headers"
    VERBATIM)
add_custom_target(common_headers DEPENDS ${COMMON_HEADERS})

# knows_common_headers(TARGET): all its sources are compiled with them.
function(knows_common_headers TARGET)
    get_target_property(sources ${TARGET} SOURCES)
    set_property(SOURCE ${sources} TARGET_DIRECTORY ${TARGET} APPEND PROPERTY OBJECT_DEPENDS ${COMMON_HEADERS})
    add_dependencies(${TARGET} common_headers)
    target_compile_options(${TARGET} PRIVATE "SHELL:-include-pch ${COMMON_HEADERS}")
endfunction()

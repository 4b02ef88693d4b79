# Everything that the running game reads lies in build/assets, named as the game asks for it:
# content/assets as it stands, and beside it what the tools bake from the rest of content/.
set(ASSETS ${CMAKE_BINARY_DIR}/assets)
if(SANITIZE)
    set(ASSETS ${CMAKE_SOURCE_DIR}/build/assets)  # what the ordinary build has made
endif()

function(needs_assets PROGRAM)
    if(NOT SANITIZE)
        add_dependencies(${PROGRAM} assets atlases puppets tables models)
    endif()
endfunction()

set(mirror ${CMAKE_COMMAND} -P ${CMAKE_SOURCE_DIR}/cmake/MirrorFolder.cmake)
add_custom_target(assets ALL
    COMMAND ${mirror} ${CMAKE_SOURCE_DIR}/content/assets ${ASSETS}
    COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/content/effects/write_effects.py
            ${ASSETS}/Effects/Skill
    COMMAND ${mirror} ${CMAKE_SOURCE_DIR}/content/sound/ogg ${ASSETS}/sound/ogg
    COMMAND cat ${CMAKE_SOURCE_DIR}/content/art/names.*.txt > ${CMAKE_BINARY_DIR}/picture-names.txt
    COMMAND ${CMAKE_COMMAND} -E copy_if_different ${CMAKE_BINARY_DIR}/picture-names.txt
            ${ASSETS}/picture-names.txt
    COMMAND ${CMAKE_COMMAND} -E copy_if_different ${CMAKE_SOURCE_DIR}/content/sound/sounds.json
            ${ASSETS}/sound/sounds.json
    COMMAND ${CMAKE_COMMAND} -E copy_if_different ${CMAKE_SOURCE_DIR}/content/scripts/xshare.lua
            ${ASSETS}/xshare.luac
    COMMAND ${CMAKE_COMMAND} -E copy_if_different ${CMAKE_SOURCE_DIR}/content/game.settings
            ${ASSETS}/game.settings
    COMMENT "Copying assets")

# What the practice server starts from.
set(PRACTICE ${CMAKE_BINARY_DIR}/practice)
add_custom_target(practice
    COMMAND ${mirror} ${CMAKE_SOURCE_DIR}/content/practice ${PRACTICE}
    COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/content/practice/game_config.py
            ${PRACTICE}/game_config.txt
    COMMENT "Gathering what the practice server needs")

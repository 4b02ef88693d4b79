# Copies what has changed, and deletes what was copied before and is gone from the source. Files that
# others put into the target stay.
#     cmake -P MirrorFolder.cmake SOURCE TARGET, run in the build's folder
set(source ${CMAKE_ARGV3})
set(target ${CMAKE_ARGV4})
file(COPY ${source}/ DESTINATION ${target})

file(GLOB_RECURSE files RELATIVE ${source} ${source}/*)
file(RELATIVE_PATH name ${CMAKE_BINARY_DIR} ${target})
set(list ${CMAKE_BINARY_DIR}/mirrored/${name}.txt)
if(EXISTS ${list})
    file(STRINGS ${list} before ENCODING UTF-8)
    list(REMOVE_ITEM before ${files})
    foreach(gone ${before})
        file(REMOVE ${target}/${gone})
    endforeach()
endif()
list(JOIN files "\n" lines)
file(WRITE ${list} "${lines}\n")

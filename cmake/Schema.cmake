find_package(Protobuf REQUIRED)
find_package(Python3 REQUIRED COMPONENTS Interpreter)

# schema(TARGET SCHEMA FAMILIES FOLDER [options of proto/split_schema.py ...])
# A library of the C++ classes of one big .proto, one header a family: a family Mail in the folder
# proto is #include "proto/Mail.pb.h". A change builds only the families again that it touches. With
# "each" for FAMILIES every message has a header of its own, and FOLDER/All.h has all of them.
#
# protobuf keeps the fields that a reader's schema doesn't know, and has no switch for it. The edit of
# the made sources drops them as protobuf itself does in maps; walking each message afterwards would
# cost more than reading it.
set(keep_unknown "_internal_metadata_.mutable_unknown_fields<::PROTOBUF_NAMESPACE_ID::UnknownFieldSet>()")
set(drop_unknown "static_cast<std::string*>(nullptr)")

function(schema TARGET SCHEMA FAMILIES FOLDER)
    set(split ${CMAKE_SOURCE_DIR}/proto/split_schema.py)
    set(out ${CMAKE_BINARY_DIR}/schema)
    set(inputs ${split} ${CMAKE_SOURCE_DIR}/${SCHEMA})
    if(NOT FAMILIES STREQUAL "each")
        set(FAMILIES ${CMAKE_SOURCE_DIR}/${FAMILIES})
        list(APPEND inputs ${FAMILIES})
    endif()
    set(command ${Python3_EXECUTABLE} ${split} ${CMAKE_SOURCE_DIR}/${SCHEMA} ${FAMILIES} ${out}
        --folder ${FOLDER} ${ARGN})
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${inputs})
    execute_process(COMMAND ${command} --list COMMAND_ERROR_IS_FATAL ANY
        OUTPUT_VARIABLE families OUTPUT_STRIP_TRAILING_WHITESPACE)
    string(REPLACE "\n" ";" families "${families}")
    if(FAMILIES STREQUAL "each")
        list(TRANSFORM families REPLACE "(.+)" "#include \"${FOLDER}/\\1.pb.h\"" OUTPUT_VARIABLE includes)
        string(JOIN "\n" includes ${includes})
        list(TRANSFORM families REPLACE "(.+)" "X(\\1)" OUTPUT_VARIABLE names)
        string(JOIN " " names ${names})
        configure_file(${CMAKE_SOURCE_DIR}/cmake/All.h.in ${out}/${FOLDER}/All.h @ONLY)
    endif()

    list(TRANSFORM families PREPEND ${out}/${FOLDER}/ OUTPUT_VARIABLE files)
    list(TRANSFORM files APPEND .proto OUTPUT_VARIABLE protos)
    add_custom_command(OUTPUT ${protos} COMMAND ${command} DEPENDS ${inputs} VERBATIM)
    foreach(file ${files})
        add_custom_command(OUTPUT ${file}.pb.cc ${file}.pb.h
            COMMAND protobuf::protoc -I${out} --cpp_out=${out} --dependency_out=${file}.d ${file}.proto
            COMMAND sed -i "s/${keep_unknown}/${drop_unknown}/" ${file}.pb.cc
            DEPENDS ${file}.proto protobuf::protoc DEPFILE ${file}.d VERBATIM)
    endforeach()

    list(TRANSFORM files APPEND .pb.cc OUTPUT_VARIABLE sources)
    add_library(${TARGET} STATIC ${sources})
    knows_common_headers(${TARGET})
    target_include_directories(${TARGET} SYSTEM PUBLIC ${out})
    target_link_libraries(${TARGET} PUBLIC protobuf::libprotobuf)
endfunction()

# join_into_units(SOURCES FOLDERS) replaces the files in the list SOURCES by one translation unit for each folder
# that the regular expression FOLDERS matches, from the root of the tree. The headers are then parsed once for the
# folder, which halves its build time. In return, file-local names must be unique within the folder. With the
# option JOIN_SOURCES off it leaves the list alone, and the compile database names every source.
#
# CMake's own unity build includes by absolute path, so ccache would not share its objects between checkouts.
function(join_into_units sources_variable folders_pattern)
    if(NOT JOIN_SOURCES)
        return()
    endif()
    set(result "")
    set(folders "")
    foreach(source ${${sources_variable}})
        file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR} ${source})
        if(path MATCHES "^(${folders_pattern})/")
            list(APPEND folders ${CMAKE_MATCH_1})
            string(APPEND includes_${CMAKE_MATCH_1} "#include \"${path}\"\n")
        else()
            list(APPEND result ${source})
        endif()
    endforeach()
    list(REMOVE_DUPLICATES folders)
    foreach(folder ${folders})
        set(unit ${CMAKE_BINARY_DIR}/units/${folder}.cpp)
        file(CONFIGURE OUTPUT ${unit} CONTENT "${includes_${folder}}")
        # g++ takes included files for headers, where a member of a file-local type would be a mistake.
        set_source_files_properties(${unit} PROPERTIES
            COMPILE_OPTIONS $<$<CXX_COMPILER_ID:GNU>:-Wno-subobject-linkage>)
        list(APPEND result ${unit})
    endforeach()
    set(${sources_variable} ${result} PARENT_SCOPE)
endfunction()

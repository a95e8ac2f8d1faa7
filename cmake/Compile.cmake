# client_compile(target HOT|PLAIN|TESTS)
#
# Compiles a target with the libraries' headers precompiled. In the sanitizer build only what runs HOT is
# optimised; PLAIN code and TESTS are not, which halves the time that they take to build.
#
# CMake's own precompiled headers name the checkout, and so never come from the cache in a second one. The
# text of ours lies at one path for all checkouts, named by its content.
get_directory_property(options COMPILE_OPTIONS)
string(TOUPPER "${CMAKE_BUILD_TYPE}" build_type)
separate_arguments(build_type_options NATIVE_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${build_type}}")
if(NOT "$ENV{XDG_CACHE_HOME}" STREQUAL "")
    set(header_folder $ENV{XDG_CACHE_HOME}/flingwild)
elseif(NOT "$ENV{HOME}" STREQUAL "")
    set(header_folder $ENV{HOME}/.cache/flingwild)
else()
    set(header_folder ${CMAKE_BINARY_DIR}/precompiled)
endif()

# Defines the variables CLIENT_<kind>_OPTIONS and CLIENT_<kind>_HEADERS for client_compile.
function(client_precompile kind optimisation)
    set(text "")
    foreach(list ${ARGN})
        set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${CMAKE_CURRENT_LIST_DIR}/${list})
        file(READ ${CMAKE_CURRENT_LIST_DIR}/${list} more)
        string(APPEND text "${more}")
    endforeach()
    string(SHA1 hash "${text}")
    set(header ${header_folder}/${hash}.h)
    file(CONFIGURE OUTPUT ${header} CONTENT "${text}")

    set(made ${CMAKE_BINARY_DIR}/precompiled/${kind}.pch)
    add_custom_command(OUTPUT ${made}
        COMMAND ${CMAKE_CXX_COMPILER_LAUNCHER} ${CMAKE_CXX_COMPILER} -std=c++2b ${build_type_options} ${options}
                ${optimisation} -DFMT_SHARED
                -Xclang -fno-pch-timestamp -fpch-instantiate-templates
                -MD -MF precompiled/${kind}.d -x c++-header -c ${header} -o precompiled/${kind}.pch
        DEPENDS ${header} DEPFILE ${CMAKE_BINARY_DIR}/precompiled/${kind}.d
        COMMENT "Precompiling the libraries' headers (${kind})" VERBATIM)
    add_custom_target(precompiled_${kind} DEPENDS ${made})
    set(CLIENT_${kind}_OPTIONS ${optimisation} "SHELL:-include-pch \"${made}\"" PARENT_SCOPE)
    set(CLIENT_${kind}_HEADERS ${made} PARENT_SCOPE)
endfunction()

file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/precompiled)
if(build_type STREQUAL "DEBUG")
    client_precompile(HOT -O1 Libraries.h)
else()
    client_precompile(HOT "" Libraries.h)
endif()
client_precompile(PLAIN "" Libraries.h)
client_precompile(TESTS "" Libraries.h TestLibraries.h)

function(client_compile target kind)
    target_compile_options(${target} PRIVATE ${CLIENT_${kind}_OPTIONS})
    add_dependencies(${target} precompiled_${kind})
    client_batches(${target})
    get_target_property(sources ${target} SOURCES)
    set_property(SOURCE ${sources} APPEND PROPERTY OBJECT_DEPENDS ${CLIENT_${kind}_HEADERS})
endfunction()

# Compiles the sources of a target CLIENT_BATCH at a time, as one source that includes them: most of the time goes
# into headers, which are then read once for all. CMake's own unity builds name the checkout, and so never come from
# the cache in a second one. Like there, what has definitions of its own or SKIP_UNITY_BUILD_INCLUSION stays alone;
# here also a main, since not every program that links its library wants it.
function(client_batches target)
    if(CLIENT_BATCH LESS 2)
        return()
    endif()
    set(folder ${CMAKE_BINARY_DIR}/batches)
    set(batches "")
    set(alone "")
    get_target_property(sources ${target} SOURCES)
    foreach(source ${sources})
        get_property(definitions SOURCE ${source} PROPERTY COMPILE_DEFINITIONS)
        get_property(skipped SOURCE ${source} PROPERTY SKIP_UNITY_BUILD_INCLUSION)
        if(definitions OR skipped OR source MATCHES "(^|/)main\\.cpp$")
            list(APPEND alone ${source})
        endif()
    endforeach()
    list(REMOVE_ITEM sources "" ${alone})
    while(sources)
        list(SUBLIST sources 0 ${CLIENT_BATCH} batch)
        list(REMOVE_ITEM sources ${batch})
        set(text "")
        foreach(source ${batch})
            get_filename_component(source ${source} ABSOLUTE)
            file(RELATIVE_PATH source ${folder} ${source})
            string(APPEND text "#include \"${source}\"\n")
        endforeach()
        list(LENGTH batches number)
        file(CONFIGURE OUTPUT ${folder}/${target}_${number}.cpp CONTENT "${text}")
        list(APPEND batches ${folder}/${target}_${number}.cpp)
    endwhile()
    set_property(TARGET ${target} PROPERTY SOURCES ${batches} ${alone})
endfunction()

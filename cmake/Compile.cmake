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
if(DEFINED ENV{XDG_CACHE_HOME})
    set(header_folder $ENV{XDG_CACHE_HOME}/flingwild)
else()
    set(header_folder $ENV{HOME}/.cache/flingwild)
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
    set(CLIENT_${kind}_OPTIONS ${optimisation} "SHELL:-include-pch ${made}" PARENT_SCOPE)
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
    get_target_property(sources ${target} SOURCES)
    set_property(SOURCE ${sources} APPEND PROPERTY OBJECT_DEPENDS ${CLIENT_${kind}_HEADERS})
endfunction()

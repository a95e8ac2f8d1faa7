# client_room(NAME room [HOT] USES other rooms and libraries [HIDES ...] [TEST_USES ...] [BENCHMARK_USES ...])
#
# Makes one library of all sources below the calling folder, one test program of tests/<same folder> and, on
# demand, one benchmark program of benchmarks/<same folder>. Users of the room do not see what it HIDES; the two
# programs may use fixtures besides. HOT is explained in Compile.cmake.
find_package(PkgConfig REQUIRED)
if(CLIENT_TESTS)
    find_package(GTest REQUIRED)
endif()
add_custom_target(benchmarks) # of all rooms

# Only this one file knows where the checkout lies, so that all others come from the cache in a second one.
add_library(client_folders STATIC EXCLUDE_FROM_ALL ${CMAKE_SOURCE_DIR}/tests/folders/Folders.cpp)
target_include_directories(client_folders PUBLIC ${CMAKE_SOURCE_DIR})
target_compile_definitions(client_folders PRIVATE SOURCE_FOLDER="${CMAKE_SOURCE_DIR}"
                           BUILD_FOLDER="${CMAKE_BINARY_DIR}")

# Apart from tests/support, since it replaces operator new in every program that takes it.
add_library(client_allocations STATIC EXCLUDE_FROM_ALL ${CMAKE_SOURCE_DIR}/tests/allocations/AllocationCount.cpp)
target_include_directories(client_allocations PUBLIC ${CMAKE_SOURCE_DIR})

# The client in a test, and main: tests/support, linked into the test program of every room.
function(client_test_support)
    if(TARGET client_test_support)
        return()
    endif()
    file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/support/*.cpp)
    add_library(client_test_support STATIC ${sources})
    target_include_directories(client_test_support PUBLIC ${CMAKE_SOURCE_DIR})
    target_link_libraries(client_test_support PUBLIC engine practice_finger client_folders GTest::gmock)
    client_compile(client_test_support TESTS)
endfunction()

# client_fixtures(library folder libraries...)
#
# A library of tests/<folder>, for fixtures that the tests of several rooms share through TEST_USES. The folder
# lies beside those of the rooms, as tests/battle/support does.
function(client_fixtures library folder)
    if(NOT CLIENT_TESTS)
        return()
    endif()
    client_test_support()
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${folder}/*.cpp)
    add_library(${library} STATIC ${sources})
    target_link_libraries(${library} PUBLIC client_test_support ${ARGN})
    client_compile(${library} TESTS)
    client_component_rooms(rooms ${ARGN})
    set_property(GLOBAL PROPERTY CLIENT_COMPONENT_ROOMS_${library} ${rooms})
endfunction()

# The rooms with a Components.cpp among these libraries and below them.
function(client_component_rooms result)
    set(rooms "")
    foreach(library ${ARGN})
        get_property(below GLOBAL PROPERTY CLIENT_COMPONENT_ROOMS_${library})
        list(APPEND rooms ${below})
    endforeach()
    list(REMOVE_DUPLICATES rooms)
    set(${result} ${rooms} PARENT_SCOPE)
endfunction()

# client_components(program)
#
# Gives a program that calls Assets::Start the component lists of the rooms that it links. Call it after
# target_link_libraries.
function(client_components program)
    get_target_property(libraries ${program} LINK_LIBRARIES)
    client_component_rooms(rooms ${libraries})
    list(TRANSFORM rooms REPLACE ".+" "void AddRoom_\\0()" OUTPUT_VARIABLE declarations)
    list(TRANSFORM rooms REPLACE ".+" "AddRoom_\\0()" OUTPUT_VARIABLE calls)
    set(file ${CMAKE_CURRENT_BINARY_DIR}/${program}_components.cpp)
    file(CONFIGURE OUTPUT ${file} CONTENT
         "namespace Engine::ComponentClasses {\n@declarations@;\nvoid AddLinkedRooms() { @calls@; }\n}\n")
    target_sources(${program} PRIVATE ${file})
endfunction()

# client_tests(program folder libraries...): one test program of tests/<folder>, if there is anything in it.
function(client_tests program folder)
    file(GLOB_RECURSE tests CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${folder}/*.cpp)
    if(CLIENT_TESTS AND tests)
        client_test_support()
        include(GoogleTest)
        add_executable(${program} ${tests})
        target_link_libraries(${program} PRIVATE client_test_support ${ARGN})
        client_compile(${program} TESTS)
        client_components(${program})
        gtest_discover_tests(${program} DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60 NO_PRETTY_VALUES)
    endif()
endfunction()

function(client_room)
    cmake_parse_arguments(ROOM "HOT" "NAME" "USES;HIDES;TEST_USES;BENCHMARK_USES" ${ARGN})
    file(RELATIVE_PATH folder ${CMAKE_SOURCE_DIR}/src ${CMAKE_CURRENT_SOURCE_DIR})

    foreach(used ${ROOM_USES} ${ROOM_HIDES})
        if(used MATCHES "^[a-z_]+$" AND NOT TARGET ${used})
            message(FATAL_ERROR "${ROOM_NAME} uses ${used}, which does not come before it in the list of rooms")
        endif()
    endforeach()

    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
    add_library(${ROOM_NAME} STATIC ${sources})
    if(ROOM_HOT)
        client_compile(${ROOM_NAME} HOT)
    else()
        client_compile(${ROOM_NAME} PLAIN)
    endif()
    target_include_directories(${ROOM_NAME} PUBLIC ${CMAKE_SOURCE_DIR}/src)
    target_link_libraries(${ROOM_NAME} PUBLIC ${ROOM_USES} PRIVATE ${ROOM_HIDES})

    client_component_rooms(rooms ${ROOM_USES} ${ROOM_HIDES})
    if(EXISTS ${CMAKE_CURRENT_SOURCE_DIR}/Components.cpp)
        list(APPEND rooms ${ROOM_NAME})
    endif()
    set_property(GLOBAL PROPERTY CLIENT_COMPONENT_ROOMS_${ROOM_NAME} ${rooms})
    set_property(GLOBAL APPEND PROPERTY CLIENT_ROOMS ${ROOM_NAME})

    client_tests(${ROOM_NAME}_tests ${folder} ${ROOM_NAME} ${ROOM_TEST_USES})

    file(GLOB_RECURSE benchmarks CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/benchmarks/${folder}/*.cpp)
    if(CLIENT_BENCHMARKS AND benchmarks)
        find_package(benchmark REQUIRED)
        add_executable(${ROOM_NAME}_benchmarks ${benchmarks})
        target_include_directories(${ROOM_NAME}_benchmarks PRIVATE ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/benchmarks/support)
        target_link_libraries(${ROOM_NAME}_benchmarks PRIVATE ${ROOM_NAME} client_folders client_allocations
                              benchmark::benchmark_main ${ROOM_BENCHMARK_USES})
        client_compile(${ROOM_NAME}_benchmarks PLAIN)
        client_components(${ROOM_NAME}_benchmarks)
        add_dependencies(benchmarks ${ROOM_NAME}_benchmarks)
    endif()
endfunction()

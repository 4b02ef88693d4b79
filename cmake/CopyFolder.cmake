# Copies what has changed: cmake -DFROM=folder/ -DTO=folder -P CopyFolder.cmake
file(COPY ${FROM} DESTINATION ${TO})

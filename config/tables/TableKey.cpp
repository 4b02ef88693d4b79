/*
 * Defines the table key from a macro; without TABLE_KEY the build fails.
 */
#include "config/tables/TableKey.h"

const std::string_view KTableKey = TABLE_KEY;

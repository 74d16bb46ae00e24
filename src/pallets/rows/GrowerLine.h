#pragma once

#include "server/records/EnquiryRecords.h"

/// One grower line in a page's grid. It has the very fields of the line that an enquiry brings.
using GrowerLine = wire::GrowerLine;

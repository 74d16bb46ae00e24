#pragma once

#include <QCoroTask>

/// Downloads the production facilities, their graders and the printing stations. Nothing is stored until both answers
/// are there, and unlike the routines of Masterdata it throws whatever fails or is refused.
QCoro::Task<> refreshGraderLineMasterdata();

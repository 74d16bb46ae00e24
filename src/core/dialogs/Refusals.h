#pragma once

/// How often the operator was refused something without an alert: on the error page, or by a pack that turns red. A
/// button that they had pressed by then does nothing.
inline int refusalsWithoutAlert = 0;

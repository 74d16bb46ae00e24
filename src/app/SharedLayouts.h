#pragma once

class QQmlEngine;

/// Loads the controls that pages share while the operator signs in, or the first page with each would wait for it.
/// It takes one at a time on the engine's own thread, so that a page which opens meanwhile isn't held up.
/// What plays sounds and works the camera follows them.
void loadSharedLayouts(QQmlEngine *engine);

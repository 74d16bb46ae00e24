#pragma once

/// The client makes some dialogs for an occasion, never by name. This enters one of each among the pages, with made-up
/// contents, for programs that open them all.
void addSampleDialogs();

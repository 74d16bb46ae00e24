#pragma once

#include <QString>

// Small questions and actions that depend on the settings.
namespace Utils
{
/// Whether the packhouse works with one of the kiwifruit systems.
bool IsKiwiUser();

/// Tells the operator something for five seconds without stopping them; an error is also heard.
void ShowSnackbar(const QString &message, bool isError = true);
}

#pragma once

#include <QString>

// Small questions and actions that depend on the settings.
namespace Utils
{
/// Whether the packhouse works with one of the kiwifruit systems.
bool IsKiwiUser();

/// Whether the maker's staff account is signed in.
bool IsOrvanesUser();
/// Whether the signed-in user also sees options that aren't meant for packhouses.
bool IsOrvanes();

/// Tells the operator something for five seconds without stopping them; an error is also heard.
void ShowSnackbar(const QString &message, bool isError = true);
}

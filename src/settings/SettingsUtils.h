#pragma once

#include "core/BackendTypeEnum.h"

#include <QString>

// Small questions that depend on the settings.
namespace Utils
{
/// The name of the system that the packhouse works with, in small letters: the BackendType, without one the Module.
QString currentBackend();
/// Whether the BackendType is this one, in whatever letters.
bool isBackend(BackendTypeEnum::Value system);
/// Whether the packhouse works with one of the kiwifruit systems.
bool IsKiwiUser();

/// False from a log-out until the next sign-in, also after a restart. The last operator stays the current user
/// meanwhile, so that their moves can still be sent.
bool isSomebodySignedIn();
/// Whether the maker's staff account is signed in.
bool IsOrvanesUser();
/// Whether the signed-in user also sees options that aren't meant for packhouses.
bool IsOrvanes();
}

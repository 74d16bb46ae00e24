#pragma once

#include <QLatin1StringView>

/// Accounts that see and may do more than a packhouse gives its own operators. Compare user names without letter case.
namespace StaffAccounts
{
/// The support staff of the client's maker.
inline constexpr QLatin1StringView Maker("zazazezo");
/// One more login that sees every setting.
inline constexpr QLatin1StringView NamedLogin("rirazad");
}

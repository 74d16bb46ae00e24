#pragma once

#include "packhouse/Packhouse.h"
#include "packhouse/Route.h"
#include "settings/Settings.h"

/// The packhouse no longer takes the tokens that the operator has now, although they look good.
inline void revokeTokens(Packhouse &packhouse)
{
    const QByteArray revoked = "bearer " + Settings::CurrentUser().AccessToken.toUtf8();
    packhouse.spoil([revoked](practice::Request request) {
        const practice::Route *route = practice::Route::find(request);
        const bool isRefused
            = request.headers["authorization"] == revoked && route && route->access == practice::Route::SignedIn;
        return isRefused ? practice::Fault::answer(401, "Sign in first") : practice::Fault();
    });
}

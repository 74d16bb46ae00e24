#pragma once

#include <QCoroTask>
#include <QString>

#include <optional>

/// Asks the signed-in operator for the password again when the server no longer knows them.
struct PasswordService {
    /// The password as typed; nothing when the operator cancelled, and then no sign-in must be tried.
    static QCoro::Task<std::optional<QString>> ShowPromptPassword();
};

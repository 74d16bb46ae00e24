#pragma once

#include <QCoroTask>
#include <QString>

/// The page with which the client begins: the server's address while there is none, else the sign-in. A device that
/// prints the labels of two drops begins without one: with the home page, or with the drops while nobody is signed in.
QString firstPageName();
/// Shows the first page, as the only one. Signs nobody in or out.
QCoro::Task<> openFirstPage();

/// Closes every page and question, and shows the sign-in, also on a device that starts without one. What waits to be
/// sent still goes out.
QCoro::Task<> logOut();
/// Logs out after the idle time, when nobody can be asked about unsaved work: an alert over the sign-in names it.
QCoro::Task<> logOutUnasked();

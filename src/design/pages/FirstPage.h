#pragma once

#include <QCoroTask>
#include <QString>

/// The page with which the client begins: the server's address while there is none, else the sign-in, or the home page
/// where the device only prints labels of two drops.
QString firstPageName();
/// Signs nobody in or out: shows that page, as the only one.
QCoro::Task<> openFirstPage();

/// By hand or after the idle time: closes every page and question, and shows the sign-in, also on a device that starts
/// without one. What waits to be sent still goes out.
QCoro::Task<> logOut();

#pragma once

#include <QCoroTask>

/// Signs nobody in or out: shows the page with which the client begins, as the only one. That is the server's address
/// while there is none, else the sign-in, or the home page where the device only prints labels of two drops.
QCoro::Task<> openFirstPage();

/// By hand or after the idle time: closes every page and question, and shows the sign-in, also on a device that starts
/// without one. What waits to be sent still goes out.
QCoro::Task<> logOut();

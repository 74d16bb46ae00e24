#pragma once

#include "database/Database.h"

#include <QTemporaryDir>

/// An empty local database for one test, with every table of the modules that the test is linked with.
struct FreshDatabase {
    QTemporaryDir folder;
    QString path = folder.filePath("test.db3");

    FreshDatabase() { Database::open(path); }
};

#pragma once

/// Brings the file of an earlier version up to date, where adding tables and columns isn't enough.
namespace MigrateDb
{
/// The version that this program's tables have.
constexpr int dbVersion = 9;

/// Runs the missing steps, each whole or not at all. Throws the DatabaseException of a step that fails; the next start
/// goes on there.
void UpdateSchema();

/// Does this step alone; nothing for a number that is no step.
void UpdateSchemaForVersion(int version);
}

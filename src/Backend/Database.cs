using Microsoft.Data.Sqlite;
using Orvane.Engine;

namespace Orvane.Backend;

/// <summary>
/// All that the backend keeps: one file, which the backends of several running games use at once. Nothing is remembered
/// between two transactions, since another process may have changed it.
/// </summary>
public sealed class Database(string file)
{
    private const int SecondsToWaitForOthers = 10;

    // Of the database's error codes.
    private const int Damaged = 11;
    private const int NoDatabase = 26;

    private readonly Lock gate = new();
    private readonly List<string> declaredTables = [];
    private bool areTablesMade;

    /// <summary>Where the file is kept when it is damaged: a name that was free when our connections were opened.</summary>
    private string? aside;

    /// <summary>Tells of a service's tables, as "CREATE TABLE IF NOT EXISTS …". They are made before the next transaction.</summary>
    public void Declare(string tables)
    {
        lock (gate)
        {
            declaredTables.Add(tables);
            areTablesMade = false;
        }
    }

    /// <summary>Does all of the work or, when it throws, none. Transactions take turns, also with those of other processes.</summary>
    /// <remarks>A damaged file is kept aside, and the work done on a new one: without that no service would ever answer again.</remarks>
    public T Transact<T>(Func<Transaction, T> work)
    {
        // Within one process a lock hands over at once, where the file's own would be asked again only after a pause.
        lock (gate)
        {
            // Another game has put the file there, and our connections would go on writing into it.
            if (aside is null || File.Exists(aside)) BeginAnew();
            try
            {
                return TransactOnce(work);
            }
            catch (SqliteException failure) when (failure.SqliteErrorCode is Damaged or NoDatabase)
            {
                using (Files.TakeTurn(file + ".lock"))
                {
                    BeginAnew();
                    // Another game may have begun a new one already.
                    if (!IsWhole()) SetAside();
                }

                return TransactOnce(work);
            }
        }
    }

    /// <inheritdoc cref="Transact{T}"/>
    public void Transact(Action<Transaction> work) => Transact(transaction =>
    {
        work(transaction);
        return true;
    });

    /// <summary>Lets go of the file until the next transaction.</summary>
    public void Close()
    {
        using var connection = new SqliteConnection(ConnectionText);
        SqliteConnection.ClearPool(connection);
    }

    private void BeginAnew()
    {
        Close();
        areTablesMade = false;
        aside = $"{file}.damaged";
        for (var number = 2; File.Exists(aside); number++) aside = $"{file}.damaged{number}";
    }

    private string ConnectionText => new SqliteConnectionStringBuilder
    {
        DataSource = file, DefaultTimeout = SecondsToWaitForOthers, ForeignKeys = true,
    }.ToString();

    private T TransactOnce<T>(Func<Transaction, T> work)
    {
        using var connection = Open();
        using var transaction = connection.BeginTransaction(deferred: false);
        var commands = new Transaction(transaction);
        if (!areTablesMade) declaredTables.ForEach(tables => commands.Execute(tables));

        var result = work(commands);
        transaction.Commit();
        areTablesMade = true;
        return result;
    }

    private bool IsWhole()
    {
        try
        {
            using var connection = Open();
            using var command = connection.CreateCommand();
            command.CommandText = "PRAGMA quick_check(1)";
            return (string?)command.ExecuteScalar() == "ok";
        }
        catch (SqliteException failure) when (failure.SqliteErrorCode is Damaged or NoDatabase)
        {
            return false;
        }
        finally
        {
            Close();
        }
    }

    private void SetAside()
    {
        // The log first: it would not fit a new database.
        foreach (var part in (string[])["-wal", "-shm", ""])
            if (File.Exists(file + part)) File.Move(file + part, aside + part, overwrite: true);
        Log.Warning($"The backend's database is damaged and kept as '{aside}'. A new one takes its place.");
    }

    private SqliteConnection Open()
    {
        Folders.MakePrivate(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var connection = new SqliteConnection(ConnectionText);
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "PRAGMA journal_mode = WAL";
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}

/// <summary>The commands of one transaction. Values stand in the text as $1, $2 and so on, and never become part of it.</summary>
public sealed class Transaction(SqliteTransaction transaction)
{
    /// <returns>How many rows were changed.</returns>
    public int Execute(string sql, params object?[] values)
    {
        using var command = Prepare(sql, values);
        return command.ExecuteNonQuery();
    }

    /// <summary>The first column of the first row; the type's default when there is none.</summary>
    public T? Value<T>(string sql, params object?[] values) =>
        Rows(sql, static row => row.IsDBNull(0) ? default : row.GetFieldValue<T>(0), values).FirstOrDefault();

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params object?[] values)
    {
        using var command = Prepare(sql, values);
        using var reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    private SqliteCommand Prepare(string sql, object?[] values)
    {
        var command = new SqliteCommand(sql, transaction.Connection, transaction);
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i] ?? DBNull.Value);
        return command;
    }
}

using Microsoft.Data.Sqlite;

namespace Orvane.Backend;

/// <summary>
/// All that the backend keeps: one file, which the backends of several running games use at once. Nothing is remembered
/// between two transactions, since another process may have changed it.
/// </summary>
public sealed class Database(string file)
{
    private const int SecondsToWaitForOthers = 10;

    private readonly Lock gate = new();
    private readonly List<string> tablesToMake = [];

    /// <summary>Tells of a service's tables, as "CREATE TABLE IF NOT EXISTS …". They are made before the next transaction.</summary>
    public void Declare(string tables)
    {
        lock (gate) tablesToMake.Add(tables);
    }

    /// <summary>Does all of the work or, when it throws, none. Transactions take turns, also with those of other processes.</summary>
    public T Transact<T>(Func<Transaction, T> work)
    {
        // Within one process a lock hands over at once, where the file's own would be asked again only after a pause.
        lock (gate)
        {
            using var connection = Open();
            using var transaction = connection.BeginTransaction(deferred: false);
            var commands = new Transaction(transaction);
            foreach (var tables in tablesToMake) commands.Execute(tables);

            var result = work(commands);
            transaction.Commit();
            tablesToMake.Clear();
            return result;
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

    private string ConnectionText => new SqliteConnectionStringBuilder
    {
        DataSource = file, DefaultTimeout = SecondsToWaitForOthers, ForeignKeys = true,
    }.ToString();

    private SqliteConnection Open()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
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

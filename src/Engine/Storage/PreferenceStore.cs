using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Orvane.Engine;

/// <summary>
/// The entries in memory, and the database behind them. A commit only hands pages to the system's file cache, which
/// outlives the process: it takes microseconds. Waiting for the disk itself is done by a thread of its own.
/// </summary>
internal sealed class PreferenceStore : IDisposable
{
    /// <summary>How long floats may wait: lists store their position in every frame that they move.</summary>
    private const double LongestWait = 1;

    /// <summary>Seconds after a commit at which it is brought to the disk itself, and so is safe from a power cut.</summary>
    private const double LongestUnsynced = 3;

    /// <summary>Size of the write-ahead log at which it is folded into the database.</summary>
    private const long LargestLog = 8 << 20;

    // Of the database's error codes.
    private const int Damaged = 11;
    private const int NoDatabase = 26;
    private const int ReadOnly = 8;
    private const int Trouble = 10;
    private const int CannotOpen = 14;

    private static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(5);
    private readonly long begun = Stopwatch.GetTimestamp();

    private readonly string? file;
    private readonly Lock gate = new();
    private readonly HashSet<string> changed = [];
    private readonly Task<Dictionary<string, object>>? loading;
    private Dictionary<string, object>? entries;
    private SqliteConnection? database;
    private SqliteCommand? write;
    private SqliteCommand? erase;
    private bool isUrgent;
    private double waitingSince;
    private Exception? failure;
    private double? unsyncedSince;
    private bool isUnsynced;
    private Task besideFrames = Task.CompletedTask;

    /// <param name="file">The database, or none to keep everything in memory only.</param>
    public PreferenceStore(string? file)
    {
        this.file = file;
        // The first use of the database costs about 0.3 s: it runs beside the first picture.
        if (file is null) entries = [];
        else loading = Task.Run(Load);
    }

    /// <summary>Why the last commit failed; none as soon as one has succeeded. The entries are kept and tried again.</summary>
    public Exception? Failure => failure;

    /// <summary>Whether they were damaged, and are now as they were some time ago.</summary>
    public bool AreEarlier { get; private set; }

    /// <summary>Whether changes still wait for a commit.</summary>
    public bool IsBehind => changed.Count > 0;

    private string SpareFile => file + ".good";

    private Dictionary<string, object> Entries => entries ??= loading!.GetAwaiter().GetResult();

    public object? Find(string key) => Entries.GetValueOrDefault(key);

    public void Set(string key, object value)
    {
        Entries[key] = value;
        Mark(key, isUrgent: value is not float);
    }

    public void Remove(string key)
    {
        if (Entries.Remove(key)) Mark(key, isUrgent: true);
    }

    public void RemoveAll()
    {
        foreach (var key in Entries.Keys) Mark(key, isUrgent: true);
        Entries.Clear();
    }

    /// <summary>The end of a frame.</summary>
    public void EndFrame(double now)
    {
        if (isUnsynced && now - (unsyncedSince ??= now) >= LongestUnsynced && besideFrames.IsCompleted)
        {
            (isUnsynced, unsyncedSince) = (false, null);
            besideFrames = Task.Run(Sync);
        }

        if (changed.Count == 0) return;
        if (waitingSince == 0) waitingSince = now;
        if (isUrgent || now - waitingSince >= LongestWait) Commit();
    }

    /// <summary>Writes all changes as one transaction. While the log is being folded they wait for the next frame.</summary>
    public void Commit()
    {
        if (changed.Count == 0) return;
        if (file is null)
        {
            Forget();
            return;
        }

        if (!gate.TryEnter()) return;

        try
        {
            WriteChanges();
            Forget();
            (failure, isUnsynced) = (null, true);
        }
        catch (SqliteException exception)
        {
            if (failure is null) Log.Error($"The preferences could not be written to '{file}': {Explain(exception)} They are kept in memory and tried again.");
            failure = exception;
            waitingSince = 0;
            isUrgent = false;
        }
        finally
        {
            gate.Exit();
        }
    }

    /// <summary>Writes what is left and waits for the disk.</summary>
    public void Dispose()
    {
        if (file is null) return;

        // Why they could not be opened is told to whoever reads them.
        if (!loading!.ContinueWith(static load => load.IsCompletedSuccessfully, TaskScheduler.Default).Result) return;

        besideFrames.Wait();
        Commit();
        lock (gate)
        {
            if (failure is null) Fold();
            write?.Dispose();
            erase?.Dispose();
            database?.Dispose();
            database = null;
        }
    }

    private void Mark(string key, bool isUrgent)
    {
        changed.Add(key);
        this.isUrgent |= isUrgent;
    }

    private void Forget()
    {
        changed.Clear();
        isUrgent = false;
        waitingSince = 0;
    }

    private Dictionary<string, object> Load()
    {
        var isSpare = false;
        try
        {
            Folders.MakePrivate(Path.GetDirectoryName(file)!);
            // However the database went: an empty one would soon take the place of its good copy, too.
            isSpare = new FileInfo(file!) is not { Exists: true, Length: > 0 } && File.Exists(SpareFile);
            if (isSpare)
            {
                SetLogAside(file + ".damaged");
                Files.Write(file!, File.ReadAllBytes(SpareFile), isPrivate: true);
                AreEarlier = true;
                Log.Warning("The program begins with its last good preferences.");
            }

            database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
            database.Open();
            Folders.KeepPrivate(file!);
            // Alone on its folder, the program needs no memory shared with others, which a full disk would refuse.
            Execute("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA wal_autocheckpoint = 0; PRAGMA synchronous = OFF;");
            Execute("CREATE TABLE IF NOT EXISTS entries (key BLOB PRIMARY KEY, kind INTEGER NOT NULL, value BLOB NOT NULL) WITHOUT ROWID;");

            Dictionary<string, object> read = [];
            using (var select = database.CreateCommand())
            {
                select.CommandText = "SELECT key, kind, value FROM entries";
                using var rows = select.ExecuteReader();
                while (rows.Read())
                {
                    var (key, bytes) = (Text(rows.GetFieldValue<byte[]>(0)), rows.GetFieldValue<byte[]>(2));
                    if (Decode(rows.GetInt32(1), bytes) is { } value) read[key] = value;
                    else Log.Warning($"The preference '{key}' is no number ({Convert.ToHexString(bytes)}) and counts as absent.");
                }
            }

            write = Prepare("INSERT INTO entries VALUES ($key, $kind, $value) ON CONFLICT (key) DO UPDATE SET kind = $kind, value = $value", "$key", "$kind", "$value");
            erase = Prepare("DELETE FROM entries WHERE key = $key", "$key");
            return read;
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Damaged or NoDatabase)
        {
            database!.Dispose();
            var remains = (isSpare ? SpareFile : file) + ".damaged";
            SetLogAside(remains);
            File.Move(file!, remains, overwrite: true);
            if (isSpare) File.Delete(SpareFile);
            Log.Warning($"The preferences are damaged. They are kept in '{remains}'.");
            return Load();
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is ReadOnly or Trouble or CannotOpen && Stopwatch.GetElapsedTime(begun) < LongestHold)
        {
            // Another program holds the file, be it a virus scanner or a backup. The database itself waits for a second only.
            database!.Dispose();
            Thread.Sleep(100);
            return Load();
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new HostException($"The preferences in '{file}' cannot be opened: {Explain(exception)}", exception);
        }
    }

    // It holds the newest changes, but would not fit any other database.
    private void SetLogAside(string remains)
    {
        if (File.Exists(file + "-wal")) File.Move(file + "-wal", remains + "-wal", overwrite: true);
    }

    private void WriteChanges()
    {
        using var transaction = database!.BeginTransaction();
        foreach (var key in changed)
        {
            var isKept = Entries.TryGetValue(key, out var value);
            var command = isKept ? write! : erase!;
            command.Transaction = transaction;
            command.Parameters[0].Value = Encoding.UTF8.GetBytes(key);
            if (isKept) (command.Parameters[1].Value, command.Parameters[2].Value) = Encode(value!);
            command.ExecuteNonQuery();
        }

        transaction.Commit();
    }

    // Beside the database, so that no commit has to wait for it.
    private void Sync()
    {
        try
        {
            using var log = File.OpenHandle(file + "-wal", FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
            RandomAccess.FlushToDisk(log);
            if (RandomAccess.GetLength(log) <= LargestLog) return;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The preferences' log could not be brought to the disk: {exception.Message}");
        }

        lock (gate) Fold();
    }

    // Emptying the log while the writer is held off keeps the database whole even when the power fails:
    // no frame of the new log can meet a header of the old one.
    private void Fold()
    {
        try
        {
            Execute("PRAGMA synchronous = FULL; PRAGMA wal_checkpoint(TRUNCATE);");
            RenewSpare();
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The preferences' log stays as it is for now: {Explain(exception)}");
        }

        Execute("PRAGMA synchronous = OFF;");
    }

    /// <summary>The copy that stands in for a damaged database.</summary>
    private void RenewSpare()
    {
        var beside = SpareFile + ".part";
        File.Delete(beside);
        Folders.CreatePrivate(beside).Dispose();
        using var copy = Prepare("VACUUM INTO $file", "$file");
        copy.Parameters[0].Value = beside;
        copy.ExecuteNonQuery();
        File.Move(beside, SpareFile, overwrite: true);
    }

    private void Execute(string statement)
    {
        using var command = database!.CreateCommand();
        command.CommandText = statement;
        command.ExecuteNonQuery();
    }

    private SqliteCommand Prepare(string statement, params string[] parameters)
    {
        var command = database!.CreateCommand();
        command.CommandText = statement;
        foreach (var parameter in parameters) command.Parameters.Add(new SqliteParameter { ParameterName = parameter });
        return command;
    }

    public static string Explain(Exception exception) => exception is SqliteException { SqliteErrorCode: 13 } or IOException { HResult: 28 or unchecked((int)0x80070070) }
        ? "the disk is full. Free some space."
        : exception.Message;

    // A blob keeps every character, NUL included, where a text column would end.
    private static (int Kind, byte[] Value) Encode(object value) => value switch
    {
        int number => (1, BitConverter.GetBytes(number)),
        float number => (2, BitConverter.GetBytes(number)),
        string text => IsWellFormed(text) ? (0, Encoding.UTF8.GetBytes(text)) : (3, MemoryMarshal.AsBytes(text.AsSpan()).ToArray()),
        _ => throw new ArgumentException($"Preferences keep no {value.GetType().Name}."),
    };

    private static object? Decode(int kind, byte[] value) => kind switch
    {
        1 or 2 when value.Length != sizeof(int) => null,
        1 => BitConverter.ToInt32(value),
        2 => BitConverter.ToSingle(value),
        3 => new string(MemoryMarshal.Cast<byte, char>(value)),
        _ => Text(value),
    };

    // Enciphered texts may hold halves of letters, which the usual encoding would lose.
    private static bool IsWellFormed(string text)
    {
        for (ReadOnlySpan<char> rest = text; ;)
        {
            var next = rest.IndexOfAnyInRange('\uD800', '\uDFFF');
            if (next < 0) return true;
            if (next + 1 == rest.Length || !char.IsSurrogatePair(rest[next], rest[next + 1])) return false;

            rest = rest[(next + 2)..];
        }
    }

    private static string Text(byte[] value) => Encoding.UTF8.GetString(value);
}

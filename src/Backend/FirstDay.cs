using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Orvane.Backend;

/// <summary>The day on which the library was first asked for: no daily picture that somebody may have begun since then leaves it again.</summary>
internal static class FirstDay
{
    private const string Format = "yyyy-MM-dd";

    /// <param name="today">Kept, unless an earlier day is.</param>
    public static DateOnly Of(Database database, DateOnly today)
    {
        try
        {
            return database.Transact(transaction =>
            {
                transaction.Execute("CREATE TABLE IF NOT EXISTS first_day (number INTEGER PRIMARY KEY, day TEXT NOT NULL)");
                // A full disk can still be read: nothing is written unless there is something new.
                transaction.Execute("INSERT INTO first_day SELECT 1, $1 WHERE NOT EXISTS (SELECT 1 FROM first_day WHERE day <= $1) ON CONFLICT DO UPDATE SET day = $1",
                    today.ToString(Format, CultureInfo.InvariantCulture));
                return DateOnly.ParseExact(transaction.Value<string>("SELECT day FROM first_day")!, Format, CultureInfo.InvariantCulture);
            });
        }
        catch (SqliteException)
        {
            // The disk was full from the start. The library is needed all the same.
            return today;
        }
    }
}

using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Orvane.Backend;

/// <summary>
/// The day on which the present daily pictures came to somebody who had played before. Until then each day keeps its former picture, since that
/// may have been begun or finished; who is new here has none of them.
/// </summary>
internal static class LastFormerDay
{
    private const string Format = "yyyy-MM-dd";

    /// <remarks>Ask before <see cref="FirstDay"/>, by whose table an earlier time is known.</remarks>
    public static DateOnly Of(Database database, DateOnly today)
    {
        try
        {
            return database.Transact(transaction =>
            {
                transaction.Execute("CREATE TABLE IF NOT EXISTS last_former_day (day TEXT NOT NULL)");
                transaction.Execute(
                    """
                    INSERT INTO last_former_day
                    SELECT CASE WHEN EXISTS (SELECT 1 FROM sqlite_master WHERE name = 'first_day') THEN $1 ELSE '0001-01-01' END
                    WHERE NOT EXISTS (SELECT 1 FROM last_former_day)
                    """, today.ToString(Format, CultureInfo.InvariantCulture));
                return DateOnly.ParseExact(transaction.Value<string>("SELECT day FROM last_former_day")!, Format, CultureInfo.InvariantCulture);
            });
        }
        catch (SqliteException)
        {
            // The disk is full: until there is room, nothing that was begun may change.
            return today;
        }
    }
}

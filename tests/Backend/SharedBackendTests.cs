/*
 * Checks what the backend does when others share it: web pages that try to reach it, clients that
 * send too much, and several Database objects over one file. The first tests send requests through
 * the BackendFixture. The last two leave HTTP aside and work on database files in the fixture's
 * folder, under names that differ from case to case because that folder is shared.
 */
using System.Net;

namespace Orvane.Backend.Tests;

public class SharedBackendTests(BackendFixture backend) : IClassFixture<BackendFixture>
{
    [Theory]
    [InlineData("Host", "rebound.example")]
    [InlineData("Origin", "https://some.page.example")]
    [InlineData("Origin", "null")]
    [InlineData("Sec-Fetch-Site", "cross-site")] // an embedded picture names no origin
    [InlineData("Sec-Fetch-Site", "same-site")] // a page on another port of this machine
    public async Task What_a_web_page_can_send_is_refused(string header, string value)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, "/");
        // The header is added unchecked, so that HttpClient passes on each value just as the row
        // spells it.
        request.Headers.TryAddWithoutValidation(header, value);

        Assert.Equal(HttpStatusCode.Forbidden, (await backend.Client.SendAsync(request, TestContext.Current.CancellationToken)).StatusCode);
    }

    [Fact]
    public async Task A_body_that_is_too_large_is_refused_before_it_is_sent()
    {
        // 8 << 20 is 8,388,608 bytes, or 8 MiB.
        using var request = new HttpRequestMessage(HttpMethod.Post, "/get_remote_config/") { Content = new ByteArrayContent(new byte[8 << 20]) };
        // With this header the client sends the head first and waits a while for leave to go on,
        // so the refusal can arrive before any of the body is sent.
        request.Headers.ExpectContinue = true;

        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, (await backend.Client.SendAsync(request, TestContext.Current.CancellationToken)).StatusCode);
    }

    [Theory]
    [InlineData(0, false)] // the head
    [InlineData(4096, false)] // a table
    [InlineData(4096, true)]
    public void A_damaged_file_gives_way_to_a_new_one_for_all_its_backends(int place, bool isInUse)
    {
        var file = Path.Combine(backend.Folder, $"damaged{place}{isInUse}.db");
        // Spelled otherwise, it has connections of its own, as in another process.
        Database[] backends = [new(file), new(Path.Combine(backend.Folder, ".", Path.GetFileName(file)))];
        foreach (var database in backends)
        {
            database.Declare("CREATE TABLE IF NOT EXISTS names (name TEXT)");
            database.Transact(transaction => transaction.Execute("INSERT INTO names VALUES ('Ida')"));
        }

        // A closed database opens again at its next use. When isInUse is true, reading the names
        // does this for the second one, so the damage then happens under an open connection.
        foreach (var database in backends) database.Close();
        if (isInUse) Assert.Equal(["Ida", "Ida"], Names(backends[1]));
        using (var damaged = File.OpenWrite(file))
        {
            damaged.Position = place;
            // This overwrites 4,096 bytes: 0 to 4,095 for the first row, and 4,096 to 8,191 for
            // the other two.
            damaged.Write(Enumerable.Repeat((byte)'?', 4096).ToArray());
        }

        // Nobody declares the table again, so the new file has to get it from the earlier Declare.
        foreach (var database in backends) database.Transact(transaction => transaction.Execute("INSERT INTO names VALUES ('Ben')"));
        // Two entries show that both databases moved to the same new file. If the second had set
        // aside the file that the first had just made, one "Ben" would be missing.
        Assert.Equal(["Ben", "Ben"], Names(backends[0]));
        Assert.True(File.Exists(file + ".damaged"));

        static List<string> Names(Database database) => database.Transact(transaction => transaction.Rows("SELECT name FROM names", row => row.GetString(0)));
    }

    [Fact]
    public void Backends_over_one_file_lose_no_change_and_keep_none_of_a_failed_transaction()
    {
        var file = Path.Combine(backend.Folder, "shared.db");
        Database[] backends = [new(file), new(file)];
        foreach (var database in backends) database.Declare("CREATE TABLE IF NOT EXISTS counts (n INTEGER PRIMARY KEY)");

        // Even numbers go to one database and odd ones to the other, 20 each. Two transactions
        // that read the same maximum would insert the same primary key, and one would fail.
        Parallel.For(0, 40, i => backends[i % 2].Transact(Count));
        // Count inserts 41 before the exception is thrown, so the maximum of 40 below shows that
        // the insert was taken back.
        Assert.Throws<InvalidOperationException>(() => backends[0].Transact(transaction =>
        {
            Count(transaction);
            throw new InvalidOperationException();
        }));

        Assert.Equal(40, backends[1].Transact(transaction => transaction.Value<int>("SELECT max(n) FROM counts")));
        backends[0].Close();

        // The maximum of an empty table is null in SQL. The final 40 only comes out if Value<int>
        // gives 0 for it, so that the first number is 1.
        static void Count(Transaction transaction) =>
            transaction.Execute("INSERT INTO counts VALUES ($1)", transaction.Value<int>("SELECT max(n) FROM counts") + 1);
    }
}

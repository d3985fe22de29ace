/*
 * Talks to a running local backend over HTTP as a game would: it asks for remote values, the time,
 * translations, content files and pictures, and undoes the enciphering of the answers with the
 * fixture's keys. AskForRemoteValues enciphers a question in the same layout that DecipherBytes
 * takes apart, with the IV in front. Most tests share the backend of the BackendFixture, so a test
 * that changes its behaviour has to put it back. The test of the shutdown starts a backend of its
 * own.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Orvane.ContentMaker;
using Orvane.ContentMaker.Library;

namespace Orvane.Backend.Tests;

public sealed class LocalBackendTests(BackendFixture fixture) : IClassFixture<BackendFixture>
{
    [Theory]
    [InlineData("app.coloring", "fr")]
    [InlineData("app.jigsaw", "de")]
    [InlineData("../app.jigsaw", "de")] // an id is a name and never a path
    public async Task Remote_values_come_enciphered_and_for_the_application_that_asks(string application, string country)
    {
        var answer = await AskForRemoteValues(fixture.Keys["RV_V2_PRODUCTION_TOKEN"], application);

        var body = JsonNode.Parse(await answer.Content.ReadAsStringAsync());
        var values = JsonNode.Parse(Decipher((string)body!["data"]!, "RV_ENCRYPT_KEY", PaddingMode.PKCS7))!["variables"]!;
        Assert.Equal(country, (string?)values["country"]!["value"]);
        Assert.True((bool)values["OrvaneAdEnable"]!["value"]!);
    }

    [Fact]
    public async Task Remote_values_need_the_token_of_their_bucket()
    {
        // AskForRemoteValues always asks for the "prod" environment, so a token that belongs to
        // the test values does not fit the question.
        var answer = await AskForRemoteValues(fixture.Keys["RV_V2_TEST_TOKEN"], "app.coloring");

        Assert.Equal(HttpStatusCode.Unauthorized, answer.StatusCode);
    }

    [Fact]
    public async Task A_picture_that_is_still_being_made_at_the_end_is_dropped_without_a_word()
    {
        var folder = Directory.CreateTempSubdirectory("orvane-backend-").FullName;
        // Console.Out belongs to the whole process, so the usual writer is kept and put back in
        // the finally block, even when the test fails.
        var (usual, written) = (Console.Out, new StringWriter());
        Console.SetOut(TextWriter.Synchronized(written));
        try
        {
            // These two hold the picture half made: begun tells the test that the planning has
            // started, and goOn keeps the planning waiting until the test lets it go. A second
            // call of Plan would throw at SetResult, so the picture may be planned only once.
            var (begun, goOn) = (new TaskCompletionSource(), new ManualResetEventSlim());
            var library = new SampleLibrary(folder, name => fixture.Keys[name], () => new DateOnly(2026, 3, 1))
            {
                Plan = day =>
                {
                    begun.SetResult();
                    goOn.Wait();
                    return PlannedCollection.PlanFor(day);
                },
            };
            var options = new LocalBackendOptions { SampleFolder = folder, ContentFolder = folder, Keys = fixture.Keys, Library = library };
            var backend = LocalBackend.Start(options);
            await backend.Ready;
            using var client = new HttpClient { BaseAddress = backend.Address };
            // The request is not awaited here, because it cannot be answered while Plan is
            // waiting.
            var asking = client.GetAsync("/promo/coloring/wide.jpg");
            await begun.Task;
            // The order matters from here on. The shutdown begins while the picture is still being
            // made, the client has to lose its request during that time, and only then is the
            // picture allowed to finish. Setting goOn earlier could let the request succeed.
            var ending = backend.DisposeAsync();
            await Assert.ThrowsAsync<HttpRequestException>(() => asking);
            goOn.Set();
            await ending;
            // The same picture is made only once: when it is there, the request that was dropped has ended too.
            await options.Library.GetPromotion("coloring", "wide.jpg");
            // Output that comes late has half a second to reach the writer before the console is
            // put back.
            await Task.Delay(500);
        }
        finally
        {
            Console.SetOut(usual);
            Directory.Delete(folder, recursive: true);
        }

        Assert.Equal("", written.ToString());
    }

    /// <summary>
    /// The bodies fail in different ways: no JSON, no data, data that is a number, data that is too
    /// short, and data named twice. "AAAA" is valid Base64 but stands for three bytes only, fewer
    /// than the 16 of an IV.
    /// </summary>
    [Theory]
    [InlineData("nonsense")]
    [InlineData("{}")]
    [InlineData("""{ "data": 5 }""")]
    [InlineData("""{ "data": "AAAA" }""")]
    [InlineData("""{ "data": "AAAA", "data": "AAAA" }""")]
    public async Task A_question_that_makes_no_sense_is_refused(string body)
    {
        var answer = await fixture.Client.PostAsync("/get_remote_config/", new StringContent(body));

        Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);
    }

    [Theory]
    [InlineData("/common/current-utc-datetime")]
    [InlineData("/test-current-utc-datetime")]
    public async Task The_time_is_told_in_scrambled_milliseconds(string path)
    {
        var answer = JsonNode.Parse(await fixture.Client.GetStringAsync(path));

        var key = fixture.Keys["TIME_VALIDATION_DECODING_KEY"];
        var scrambled = Convert.FromBase64String((string)answer!["body"]!["offset"]!);
        // XOR with the same key undoes itself. The key is repeated when it is shorter than the
        // text: with a key of 10 characters, digit 12 would meet key character 2.
        var digits = string.Concat(scrambled.Select((digit, i) => (char)(digit ^ key[i % key.Length])));
        // The tolerance is one minute in milliseconds.
        Assert.Equal(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), long.Parse(digits), tolerance: 60_000L);
    }

    [Fact]
    public async Task Translations_carry_a_tag_that_names_their_content()
    {
        var head = await fixture.Client.SendAsync(new HttpRequestMessage(HttpMethod.Head, "/localizations/prod.dat"));
        var answer = await fixture.Client.GetAsync("/localizations/prod.dat");

        Assert.Equal(head.Headers.ETag, answer.Headers.ETag);
        // Without this check, two answers that both lack a tag would count as equal.
        Assert.NotNull(head.Headers.ETag);
        // With PaddingMode.Zeros, .NET leaves the padding in place when it deciphers, so the
        // archive may end in extra zero bytes. ZipArchive looks for its directory from the end
        // backwards and gets past them.
        var archive = DecipherBytes(await answer.Content.ReadAsStringAsync(), "LOCALIZATIONS_KEY", PaddingMode.Zeros);
        using var table = new StreamReader(new ZipArchive(new MemoryStream(archive)).GetEntry("localizations.csv")!.Open());
        Assert.Contains("Common/ok", table.ReadToEnd());
    }

    /// <summary>
    /// "%2e%2e" is ".." in escaped form, so that row asks for a file above the content folder.
    /// </summary>
    [Theory]
    [InlineData("/content/coloring/V1/tags.json", HttpStatusCode.OK)]
    [InlineData("/devices/android_devices_info_v2.json", HttpStatusCode.OK)]
    [InlineData("/content/coloring/V1/missing.json", HttpStatusCode.NotFound)]
    [InlineData("/content/%2e%2e/keys.json", HttpStatusCode.NotFound)]
    [InlineData("/localizations/dev.dat", HttpStatusCode.NotFound)]
    public async Task Files_are_handed_out_from_their_folders_only(string path, HttpStatusCode status)
    {
        var answer = await fixture.Client.GetAsync(path);

        Assert.Equal(status, answer.StatusCode);
    }

    [Fact]
    public async Task A_route_can_be_made_to_fail_while_the_backend_runs()
    {
        // The backend takes up this file without a restart. "/content/slow" begins with
        // "/content/" too, so it would get a 503 if the shorter route won. The comment and the
        // last comma are part of the test, as the backend has to read past them.
        await File.WriteAllTextAsync(fixture.TroublesFile, """
            {
              "/content/": { "status": 503 },
              "/content/slow": { "delaySeconds": 0.01, "nonsense": true }, // the longer route counts
              "/content/gone": { "absent": true },
            }
            """);
        try
        {
            var failing = await fixture.Client.GetAsync("/content/coloring/V1/tags.json");
            var nonsense = await fixture.Client.GetStringAsync("/content/slow");

            Assert.Equal(HttpStatusCode.ServiceUnavailable, failing.StatusCode);
            Assert.Equal("}{ nonsense", nonsense);
            // An absent route gives no status at all: the connection breaks, which HttpClient
            // reports as an exception.
            await Assert.ThrowsAsync<HttpRequestException>(() => fixture.Client.GetAsync("/content/gone"));
        }
        finally
        {
            // The other tests of this class use the same backend and ask for "/content/" as well,
            // so the troubles must not outlast this test.
            File.Delete(fixture.TroublesFile);
        }
    }

    private async Task<HttpResponseMessage> AskForRemoteValues(string token, string application)
    {
        var question = new JsonObject { ["user_access_token"] = token, ["app_id"] = application, ["environment"] = "prod" };
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(fixture.Keys["RV_ENCRYPT_KEY"]);
        // The 16 bytes of the IV come first and the enciphered question follows. Aes.Create gives
        // a random IV, so the backend can learn it only from here. EncryptCbc pads with PKCS7
        // unless told otherwise.
        var data = (byte[])[.. aes.IV, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(question.ToJsonString()), aes.IV)];
        return await fixture.Client.PostAsJsonAsync("/get_remote_config/", new { data = Convert.ToBase64String(data) });
    }

    private string Decipher(string base64, string key, PaddingMode padding) => Encoding.UTF8.GetString(DecipherBytes(base64, key, padding));

    /// <summary>
    /// Takes Base64 whose first 16 bytes are the IV and whose rest is the enciphered text. The text
    /// of the key has to come to 16, 24 or 32 bytes, or Aes refuses it. The padding is passed in
    /// because remote values use PKCS7 and translations use zeros.
    /// </summary>
    private byte[] DecipherBytes(string base64, string key, PaddingMode padding)
    {
        var data = Convert.FromBase64String(base64);
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(fixture.Keys[key]);
        return aes.DecryptCbc(data.AsSpan(16), data.AsSpan(0, 16), padding);
    }
}

using System.Text;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Bootstrap;

public class LocalizationUpdaterTests
{
    private const string Term = "Common/open";
    private static readonly string Key = new('k', 32);

    private static string Pack(string text, string table = "localizations.csv") => Convert.ToBase64String(
        AesCbcEncryption.Encrypt_IV_CT_Bytes(Zip.Archive($"Term,en-GB\r\n{Term},{text}\r\n", table), Encoding.UTF8.GetBytes(Key)));

    /// <summary>A start of the program against a server that has that table; none when it cannot be reached.</summary>
    private static string Start(TestGame game, string? tag, string body = "")
    {
        var network = game.Host.Network;
        network.Requests.Clear();
        network.Answer("https://texts/prod.dat", request => Task.FromResult(tag is null
            ? WebResponse.Failed(WebResult.ConnectionError, "No connection.")
            : new WebResponse { Result = WebResult.Success, Status = 200, Headers = new Dictionary<string, string> { ["ETag"] = tag }, Bytes = Encoding.UTF8.GetBytes(request.Method == "HEAD" ? "" : body) }));

        Terms.Import($"Term,en-GB\n{Term},built in");
        var settings = DBs.LocalizationDB;
        var config = LocalizationConfig.CreateProduction("https://texts/");
        var downloader = new LocalizationDownloader(config.DownloadUrl, 2);
        _ = new LocalizationUpdater(
            config, new LocalizationUnpacker(settings), new LocalizationValidator(config.DownloadUrl, 2, settings.eTag, downloader), settings);
        game.Host.Frames(2);
        return $"{Terms.Translate(Term, "en-GB")} after {string.Join(" ", network.Requests.Select(request => request.Method))}";
    }

    [Fact]
    public void Newer_texts_are_downloaded_once_and_kept_until_they_are_taken_back()
    {
        using var game = new TestGame();
        TestSources.MakeAssets(_ => Key);
        Assert.Equal("built in after HEAD", Start(game, "\"built-in\""));
        Assert.Equal("built in after HEAD", Start(game, null));
        Assert.Equal("newer after HEAD GET", Start(game, "2", Pack("newer")));
        Assert.Equal("newer after HEAD", Start(game, "2"));
        Assert.Equal("newer after HEAD", Start(game, null));
        Assert.Equal("newer after HEAD GET", Start(game, "3", "damaged"));
        Assert.Equal("newer after HEAD GET", Start(game, "3", Pack("other", "other.csv")));
        Assert.Equal("newest after HEAD GET", Start(game, "3", Pack("newest")));
        Assert.Equal("built in after HEAD", Start(game, "\"built-in\""));
        Assert.Equal("built in after HEAD", Start(game, null));
    }
}

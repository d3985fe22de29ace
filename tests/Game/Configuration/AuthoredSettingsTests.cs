using Orvane.Configuration;

namespace Orvane.Game.Tests.Configuration;

public class AuthoredSettingsTests
{
    [Fact]
    public void The_program_has_its_settings()
    {
        using var game = new TestGame();
        Assert.True(CachedResourceDatabase<BuildSettingsDB>.Get()!.LocalizationsEnabled);
        Assert.Equal(16, CachedResourceDatabase<DeveloperToolsDB>.Get()!.RemoteConsole.Passphrase.Length);
        Assert.NotEmpty(CachedResourceDatabase<CommonSettingsDB>.Get()!.ValidSchemePrefixes);

        var settings = new DevelopersSettings();
        Assert.Equal("Production", settings.ContentBucketUrlType);
        Assert.True(settings.IsDownloadingEnabled && settings.UseAutoResolution);
        Assert.Equal(0, settings.GetForceResolution);
        Assert.Equal(2048, new ContentSettings { PreviewsResolution = ResolutionType.Resolution2048 }.GetForceResolution());
    }

    [Fact]
    public void A_build_knows_its_commit()
    {
        using var game = new TestGame();
        Assert.Matches("^([0-9a-f]{40}|unknown)$", new ApplicationBuildInfoService().GetCommitGuid());
    }

    [Fact]
    public void A_missing_database_is_looked_for_once()
    {
        using var game = new TestGame();
        var manager = new CachedResourceDatabaseManager();
        try
        {
            Assert.Null(CachedResourceDatabase<BuildSettingsDB>.Get("Nothing"));
            Assert.Same(CachedResourceDatabase<BuildSettingsDB>.Get(), manager.GetDatabase<BuildSettingsDB>("BuildSettingsDB"));
            Assert.Throws<InvalidCastException>(() => manager.GetDatabase<CommonSettingsDB>("BuildSettingsDB"));
        }
        finally
        {
            manager.Reset();
        }
    }

    [Fact]
    public void Test_files_come_from_the_debug_bucket()
    {
        using var game = new TestGame();
        game.Host.Network.Answer("GET https://orvanedale.example/debug/a/b.txt", "text");
        game.Host.Network.Answer("GET https://orvanedale.example/debug/gone.txt", "", status: 404);
        using var bucket = new DebugBucketAccess();

        var (found, missing) = (bucket.GetFileData("a/b.txt"), bucket.GetFileData("gone.txt"));
        Assert.Equal(("text", true), found.Result);
        Assert.Equal((null, false), missing.Result);
        Assert.Equal("Failed to download data from bucket with error", Assert.Single(TestGame.Logged(LogSeverity.Error)));
    }
}

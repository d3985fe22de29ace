using System.Text;
using Orvane.Configuration;
using Orvane.Engine;

namespace Orvane.Game.Tests.Configuration;

public class EnvironmentTests
{
    private static readonly byte[] Key = Encoding.UTF8.GetBytes("0123456789abcdef");

    [Fact]
    public void Values_are_found_by_the_path_to_them()
    {
        using var game = new TestGame();
        Write("shared", """{ "cloud": { "host": "https://shared", "api_key": "k" }, "a": { "b": "x" }, "A_B": "y", "none": null, "": "z" }""");
        Write("production", """{ "cloud": { "host": "https://{ip}" }, "number": 5 }""");
        var environment = new EnvironmentProvider(useLocalEnvironment: false, "address");
        environment.LoadEnvironment();

        Assert.Equal("https://{ip}", environment.GetHost("CLOUD"));
        Assert.Equal("k", environment.GetApiKey("CLOUD"));
        Assert.Equal("y", environment.GetValue("A_B"));
        Assert.Equal("5", environment.GetValue("NUMBER"));
        Assert.Equal(4, environment.GetAllValues().Count());
        var missing = Assert.Throws<KeyNotFoundException>(() => environment.GetHost("RV"));
        Assert.Equal("[EnvironmentProvider] Host not found for key 'RV_HOST' in shared/production env files.", missing.Message);
    }

    [Fact]
    public void What_can_be_read_of_the_files_is_used()
    {
        using var game = new TestGame();
        var deepest = string.Concat(Enumerable.Repeat("""{ "a": """, 11)) + "1" + new string('}', 11);
        Write("shared_local", $$"""{ "deep": {{deepest}}, "host": "http://{ip}/x" }""");
        var environment = new EnvironmentProvider(useLocalEnvironment: true, "1.2.3.4:5");
        environment.LoadEnvironment();

        Assert.Equal([new("HOST", "http://1.2.3.4:5/x")], environment.GetAllValues());
        Assert.Contains(TestGame.Logged(LogSeverity.Fatal), log => log.Contains("maximum depth (10)"));
        Assert.Contains(TestGame.Logged(LogSeverity.Fatal), log => log.Contains("Environment file not found: local.env"));
    }

    private static void Write(string name, string json)
    {
        PersistentData.MadeAssets = Path.Combine(PersistentData.Folder, "made");
        var folder = Directory.CreateDirectory(Path.Combine(PersistentData.MadeAssets, "Environments")).FullName;
        File.WriteAllBytes(Path.Combine(folder, "env-key"), Key);
        File.WriteAllBytes(Path.Combine(folder, name + ".env"), EnvironmentEncryption.Encrypt(Encoding.UTF8.GetBytes(json), Key));
    }
}

namespace Orvane.Desktop.Tests;

public class OptionsTests
{
    [Fact]
    public void The_data_folder_stays_where_it_is_when_the_systems_folder_for_data_is_made_later()
    {
        if (!OperatingSystem.IsLinux()) return;
        var (usual, folder) = (Environment.GetEnvironmentVariable("XDG_DATA_HOME"), Path.Combine(Path.GetTempPath(), $"orvane-none-{Guid.NewGuid():N}"));
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        try
        {
            Assert.Equal(Path.Combine(folder, "Orvane"), Options.Parse([]).DataFolder);
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", usual);
        }
    }

    [Theory]
    [InlineData("fr", "fr")]
    [InlineData("pt", "pt-BR")]
    [InlineData("EN-us", "en-US")]
    [InlineData("German", "de")]
    [InlineData("Deutsch", "de")]
    public void A_language_is_known_by_its_code_and_by_its_name(string text, string code) => Assert.Equal(code, Options.Parse(["--language", text]).Language);

    [Fact]
    public void An_unknown_language_is_refused_with_those_there_are() =>
        Assert.Contains("en-GB, en-US, ru", Assert.Throws<FormatException>(() => Options.Parse(["--language", "Klingon"])).Message);
}

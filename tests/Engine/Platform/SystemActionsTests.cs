namespace Orvane.Engine.Tests.Platform;

public class SystemActionsTests
{
    [Theory]
    [InlineData("Fuchs", "Fuchs.png")]
    [InlineData("Fuchs 2.0", "Fuchs 2.0.png")]
    [InlineData("Fuchs.PNG", "Fuchs.PNG")]
    [InlineData("Igel", "Igel.png", "Igel.png")] // there is one already, about which the dialog has to ask
    [InlineData(null, null)]
    public async Task A_file_is_saved_with_its_ending(string? typed, string? expected, params string[] askedAbout)
    {
        using var host = new HeadlessHost();
        var folder = PersistentData.Folder;
        Files.Write(Path.Combine(folder, "Igel.png"), []);
        List<string> suggested = [];
        host.Actions.SaveDialog = suggestion =>
        {
            suggested.Add(Path.GetFileName(suggestion));
            return suggested.Count > 1 ? suggestion : typed is null ? null : Path.Combine(folder, typed);
        };

        Assert.Equal(expected, Path.GetFileName(await SystemActions.AskWhereToSave(Path.Combine(folder, "Sparvelle 1.png"))));
        Assert.Equal(["Sparvelle 1.png", .. askedAbout], suggested);
    }
}

using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Desktop.Tests;

/// <summary>A mistake in a file of assets/ is found here and not by a player.</summary>
public class AssetFilesTests
{
    [Fact]
    public void Every_scene_template_and_data_asset_can_be_loaded()
    {
        using var host = new HeadlessHost();
        List<string> mistakes = [];
        foreach (var path in Assets.NamesOf<Template>()) Try(() => LoadTree(path), path);
        foreach (var path in Assets.NamesOf<DataAsset>()) Try(() => LoadData(path), path);
        foreach (var path in Assets.NamesOf<Sprite>()) Try(() => Assets.Load<Sprite>(path));
        foreach (var name in Scenes.AllNames) Try(() =>
        {
            // Held back: the file is read and its references are checked, but no application starts here.
            var loading = Scenes.Load(name, activate: false);
            host.Frame();
            if (loading.IsDone) host.ExpectError(loading.Task.Exception!.InnerException!.Message);
            loading.Task.Exception?.Handle(exception => throw exception);
        });

        // What a broken file leaves half built logs errors of its own, which would hide these.
        mistakes.ForEach(Console.WriteLine);
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));

        void Try(Action load, string path = "")
        {
            try
            {
                load();
            }
            catch (Exception exception) when (exception is AssetException or JsonException or XmlException)
            {
                mistakes.Add($"{path} {exception.Message}".TrimStart());
            }
        }
    }

    // Templates share their ending with the interface documents, which their style sheets go with.
    private static void LoadTree(string path)
    {
        var root = XElement.Parse(Assets.Need<string>(path)).Name.LocalName;
        if (root is "Node" or "Use") Assets.Load<Template>(path);
    }

    // What stands in a JSON file tells what it is; some are plain data that code reads by itself.
    private static void LoadData(string path)
    {
        using var file = JsonDocument.Parse(Assets.Need<string>(path), new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        if (file.RootElement.ValueKind != JsonValueKind.Object) return;

        if (file.RootElement.TryGetProperty("shader", out _)) Assets.Load<Material>(path);
        else if (file.RootElement.TryGetProperty("sprites", out _)) Assets.Load<SpriteAtlas>(path);
        else if (file.RootElement.TryGetProperty("type", out _)) Assets.Load<DataAsset>(path);
    }
}

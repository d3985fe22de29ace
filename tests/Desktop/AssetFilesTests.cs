using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Json;

namespace Orvane.Desktop.Tests;

/// <summary>A mistake in a file of assets/ is found here and not by a player.</summary>
public class AssetFilesTests
{
    [Fact]
    public void Every_scene_template_and_data_asset_can_be_loaded()
    {
        using var host = new HeadlessHost();
        List<string> mistakes = [];
        foreach (var path in Assets.NamesOf<Template>()) Try(() => Assets.Load<Template>(path));
        foreach (var path in Assets.NamesOf<DataAsset>()) Try(() => LoadData(path));
        foreach (var path in Assets.NamesOf<Sprite>()) Try(() => Assets.Load<Sprite>(path));
        foreach (var name in Scenes.AllNames) Try(() =>
        {
            // Held back: the file is read and its references are checked, but no application starts here.
            var loading = Scenes.Load(name, activate: false);
            host.Frame();
            if (loading.IsDone) host.ExpectError(loading.Task.Exception!.InnerException!.Message);
            loading.Task.Exception?.Handle(exception => throw exception);
        });

        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));

        void Try(Action load)
        {
            try
            {
                load();
            }
            catch (AssetException exception)
            {
                mistakes.Add(exception.Message);
            }
        }
    }

    // All of these are JSON files; what stands in them tells what they are.
    private static void LoadData(string path)
    {
        var members = JsonNode.TryParse(Assets.Load<string>(path), out var node) ? node.Keys : [];
        if (members.Contains("shader")) Assets.Load<Material>(path);
        else if (members.Contains("sprites")) Assets.Load<SpriteAtlas>(path);
        else Assets.Load<DataAsset>(path);
    }
}

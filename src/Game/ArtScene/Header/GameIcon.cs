using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Gives the image of its node another sprite in some of the games.</summary>
public sealed class GameIcon : Behaviour
{
    /// <summary>As the command line names them.</summary>
    [Field] private string[] games = [];
    [Field] private Sprite sprite = null!;

    protected override void OnWake()
    {
        if (games.Contains(Device.Game)) Get<Image>()!.Sprite = sprite;
    }
}

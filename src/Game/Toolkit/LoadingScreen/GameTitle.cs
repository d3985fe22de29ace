using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Writes the name of the game that runs.</summary>
public sealed class GameTitle : Behaviour
{
    protected override void OnWake() => Get<LocalisedLabel>()!.Term = "Games/" + Device.Game;
}

/// <summary>Shows the sign of the game that runs.</summary>
public sealed class GameLogo : Behaviour
{
    protected override void OnWake() => Get<Image>()!.Sprite = Assets.Load<Sprite>("Sprites/apps/" + Device.Game);
}

/// <summary>Lays out the picture and tools of the game that runs.</summary>
public sealed class GamePictures : Behaviour
{
    protected override void OnWake() => Assets.Need<Template>("Prefabs/Loading/" + Device.Game).Instantiate(Node);
}

/// <summary>Gives a graphic of the first screen its colour for a light start: there are no themes yet.</summary>
public sealed class StartColor : Behaviour
{
    [Field] private Color light;

    protected override void OnWake()
    {
        var ground = Renderer.Surround;
        if (ground.R + ground.G + ground.B > 1.5f) Get<Graphic>()!.Color = light;
    }
}

namespace Orvane.ArtScene;

/// <summary>How pieces are held at first, and whether the player may change it.</summary>
public sealed record InitialInputConfig(InitialInputScheme InitialInputScheme, bool AllowSchemeChange) : IConfig;

public enum InitialInputScheme
{
    OneHanded = 0,
    TwoHanded = 1,
    UserChoice = 2,
}

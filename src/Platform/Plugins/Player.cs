namespace Orvane.Platform.Plugins;

/// <summary>The running program, as plug-ins see it.</summary>
public sealed class Player
{
    public Activity CurrentActivity { get; } = new();
}

/// <summary>The screen that the program has on a phone; every plug-in is given it.</summary>
public sealed class Activity;

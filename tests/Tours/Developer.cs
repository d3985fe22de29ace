using System.Runtime.CompilerServices;
using Orvane.Engine.Interface;

namespace Orvane.Tours.Tests;

/// <summary>What a developer does with the console.</summary>
public static class Developer
{
    public static Tour InMenu(string arguments, [CallerMemberName] string name = "")
    {
        var tour = new Tour(arguments, name: name);
        tour.WaitForArt();
        tour.Restart();
        tour.WaitForMenu();
        return tour;
    }

    public static void OpenPage(this Tour tour, string page)
    {
        if (!Sight.Shows("Console/Tabs")) tour.Tap("OpenConsole");
        tour.Tap($"Console/Tabs/{page}");
    }

    public static void Fill(this Tour tour, string entry, string text)
    {
        tour.See($"Pages/{entry}").Get<TextEntry>()!.Value = "";
        tour.Tap($"Pages/{entry}");
        tour.Type(text);
    }

    public static void EnterPin(this Tour tour, string pin)
    {
        foreach (var digit in pin) tour.Tap($"Pin/{digit}");
        tour.Tap("Pin/Accept");
    }
}

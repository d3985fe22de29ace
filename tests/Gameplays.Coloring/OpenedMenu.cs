using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.ContentMaker.Library;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Gameplays.Coloring.Tests;

/// <summary>The program as its player finds it, with a library of one small picture under as many names as wanted.</summary>
public sealed class OpenedMenu : IDisposable
{
    public OpenedMenu(int collections = 1, int pictures = 1) : this(Plan(collections, pictures)) { }

    /// <param name="library">What the backend offers.</param>
    /// <param name="prepare">Runs before the game starts.</param>
    public OpenedMenu(List<PlannedCollection> library, Action<LocalProgram>? prepare = null)
    {
        Program = new LocalProgram(library);
        prepare?.Invoke(Program);
        Preferences.SetInt("IsFirstRun_KEY", 0);
        Scenes.Load("DirectorScene");
        Program.Host.Until(() => Node.FindComponents<UIViewCollectionsController>() is [var page] && page.IsOpened() && IsUncovered, "The menu");
    }

    public LocalProgram Program { get; }

    public static bool IsUncovered => !Orl.Get<ILoadingScreenManager>()!.IsActive;

    /// <summary>Opens all collections, whatever level they ask for.</summary>
    public OpenedMenu Unlocked()
    {
        using var claim = Orl.Get<IUseCaseProvider>()!.CreateInstance<IClaimCollection>();
        foreach (var collection in Orl.Get<IUserState>()!.PlayableContent.MainContent.Collections.ToList()) claim.Claim(collection, ClaimSource.Bought_For_Coins);
        Program.Host.Frames(2);
        return this;
    }

    /// <summary>Draws as well.</summary>
    public void Frame()
    {
        Program.Host.Frame();
        Renderer.DrawFrame(Screen.Width, Screen.Height);
    }

    public void Dispose()
    {
        using (Program) Program.Host.Run(Node.FindComponents<Bootstrapper>()[0].ApplicationRunner.Stop());
    }

    public static List<PlannedCollection> Plan(int collectionCount, int pictureCount)
    {
        var sample = PlannedCollection.PlanFor(new DateOnly(2026, 1, 1))[0];
        return [.. Enumerable.Range(0, collectionCount).Select(collection => sample with
        {
            Id = $"collection_{collection}",
            Arts = [.. Enumerable.Range(0, pictureCount).Select(art => sample.Arts[0] with { Id = $"picture_{collection}_{art}" })],
        })];
    }
}

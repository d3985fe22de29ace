namespace Orvane.Tools;

/// <summary>The page that sends the crawler through the library, and calls it back.</summary>
public sealed class DebugConsoleCrawlerTab : OrvaneSceneObject
{
    [AutoDispose] private IArtsCrawler? crawler;

    public void StartCrawling()
    {
        StopCrawling();
        using (GetDependency<ILifetimeScopeProvider>().EnterScope(LifetimeScope.Session))
        {
            crawler = CreateUseCase<IArtsCrawler>();
            crawler.Spawn();
        }
        this.CloseConsole();
    }

    public void StopCrawling()
    {
        crawler?.Dispose();
        crawler = null;
    }
}

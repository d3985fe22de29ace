using Orvane.Services;

namespace Orvane.Toolkit;

/// <summary>What is left to do before the player leaves through the back button.</summary>
public interface IBeforeQuit : IDisposable
{
    void Run();
}

[AutoRegisterUseCase]
public class BeforeQuit : OrvaneUseCase, IBeforeQuit
{
    public void Run() => CachedAnalytics.Instance!.Invoke(() => StaticInstance<IOrvaneAnalytics>.Instance!.BeforeQuit());
}

using Orvane.Services;

namespace Orvane.Content;

/// <summary>Tells when a collection that was announced is released.</summary>
public interface IComingSoonTracker : IDisposable
{
    OrvaneEventSource<IPlayableContentCollection> OnComingSoonEnded { get; set; }

    /// <summary>Each call tracks anew.</summary>
    void StartTracking();
}

/// <inheritdoc cref="IComingSoonTracker"/>
[AutoRegisterUseCase]
public class ComingSoonTracker : OrvaneUseCase, IComingSoonTracker
{
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(1);

    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IDateProvider _dateProvider = null!;

    public OrvaneEventSource<IPlayableContentCollection> OnComingSoonEnded { get; set; } = new();

    public void StartTracking()
    {
        foreach (var collection in _userState.PlayableContent.MainContent.Collections.ThatAreComingSoon().ToList())
        {
            var seconds = (float)(collection.ReleaseDate - _dateProvider.UtcNow).TotalSeconds;
            // By the calendar: while the machine sleeps, no time passes in the game.
            Async.Run(async () =>
            {
                await Async.WaitUntil(() => _dateProvider.UtcNow >= collection.ReleaseDate, BetweenLooks);
                OVL.Info("Coming Soon Ended for " + collection.Id);
                OnComingSoonEnded.Invoke(collection);
            }, allowMultipleInvocations: true);
            OVL.Info($"Start tracking ComingSoon {collection.Id}, release date: {collection.ReleaseDate}, invoke in {seconds}");
        }
    }
}

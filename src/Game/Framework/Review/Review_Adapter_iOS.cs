using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.Framework;

/// <summary>The store's request counts like the game's own popup when the next one is timed.</summary>
public sealed class Review_Adapter_iOS : IReviewAdapter
{
    public bool IsInAppReviewSupported() => false;

    public void ShowInAppReview()
    {
        RateMeHelper.LastDisplayTime = Orl.Get<IDateProvider>()!.UtcNow;
        RateMeHelper.ArtsCompletedCountWhenRateMeWasDisplayed = Orl.Get<IUserState>()!.PlayableContent.MainContent.AllItems.ThatWereFinished().Count();
        NativeReviewRequest.RequestReview();
    }
}

/// <summary>Its native function is absent from this build.</summary>
public static class NativeReviewRequest
{
    public static void RequestReview() { }
}

using Orvane.BusinessLogic;

namespace Orvane.Services;

/// <summary>The store's request counts like the game's own popup when the next one is timed.</summary>
public sealed class Review_Adapter_iOS : IReviewAdapter
{
    public bool IsInAppReviewSupported() => false;

    public void ShowInAppReview()
    {
        RateMeHelper.RememberDisplay();
        NativeReviewRequest.RequestReview();
    }
}

/// <summary>Its native function is absent from this build.</summary>
public static class NativeReviewRequest
{
    public static void RequestReview() { }
}

namespace Orvane.Services;

/// <summary>The store's own request for a rating. Ask whether there is one first.</summary>
public interface IReviewAdapter
{
    bool IsInAppReviewSupported();
    void ShowInAppReview();
}

/// <inheritdoc cref="IReviewAdapter"/>
public sealed class ReviewAdapterProvider : SingletonInOrl<ReviewAdapterProvider>
{
    private readonly IReviewAdapter adapter;

    public ReviewAdapterProvider() => adapter = CreateAdapterInstance();

    public IReviewAdapter GetReviewAdapterInstance() => adapter;

    private IReviewAdapter CreateAdapterInstance()
    {
        if (PlatformRecognitionNative.IsIOSMobile) return new Review_Adapter_iOS();

        if (!PlatformRecognitionNative.IsEditor && !PlatformRecognitionNative.IsAndroidMobile)
            OVL.Error("ReviewAdapterProvider. CreateAdapterInstance. Unsupported platform!");
        return new Review_Adapter_Dummy();
    }
}

/// <summary>An Android phone has no such request, so its callers show the game's own popup.</summary>
public sealed class Review_Adapter_Dummy : IReviewAdapter
{
    public bool IsInAppReviewSupported() => false;

    public void ShowInAppReview() => OVL.Fatal(new InvalidOperationException("Review_Adapter_Dummy ShowInAppReview invoked but it never should."));
}

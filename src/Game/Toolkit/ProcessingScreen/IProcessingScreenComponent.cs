namespace Orvane.Toolkit;

/// <summary>What the screen shows while something is being prepared.</summary>
public enum ProcessingScreenVariant
{
    Throbber = 0,
    FullLoading = 1,
}

/// <summary>Lies over everything until it is hidden or disposed.</summary>
public interface IProcessingScreenComponent : IDisposable
{
    OrvaneEventSource OnCloseByHand { get; set; }

    void Show(ProcessingScreenVariant variant, bool allowClose);
    void Hide();
}

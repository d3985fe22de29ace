using System.Numerics;
using Orvane.Content;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic.UserGeneratedGifts;

/// <summary>One popup of a gift.</summary>
public interface IGiftGrantDisplay : IDisposable
{
    OrvaneEventSource OnCloseRequest { get; set; }
    OrvaneEventSource OnFullyClosedPopup { get; set; }
    Vector3 CoinsPlacement { get; }

    /// <summary>The collection and the art are the first of as many as the counts say.</summary>
    void Show(int coins, int level, Optional<IUnlockableContentCollection> collection, Optional<IPlayableContentItem> art, int collectionsCount, int artsCount);

    void Close();
}

/// <inheritdoc cref="IGiftGrantDisplay"/>
[AutoRegisterComponent]
public sealed class GiftGrantDisplay : OrvaneComponent, IGiftGrantDisplay
{
    [Inject] private readonly IViewPopupProvider viewPopupProvider = null!;
    private IGiftGrantPopupView? view;

    public OrvaneEventSource OnCloseRequest { get; set; } = new();
    public OrvaneEventSource OnFullyClosedPopup { get; set; } = new();
    public Vector3 CoinsPlacement => view!.CoinsIconPosition;

    public void Show(
        int coins, int level, Optional<IUnlockableContentCollection> collection, Optional<IPlayableContentItem> art, int collectionsCount, int artsCount)
    {
        view = viewPopupProvider.GetPopupSync<IGiftGrantPopupView>() ?? throw new InvalidOperationException("The popup of a gift cannot be shown.");
        view.Setup(coins, level, collection, art, collectionsCount, artsCount);
        view.OnOkButtonClicked += CreateHandler(OnCloseRequest);
        view.OnFullyClosedPopup += CreateHandler(OnFullyClosedPopup);
    }

    public void Close()
    {
        view?.Close();
        view = null;
    }

    protected override void OnDispose()
    {
        Close();
        base.OnDispose();
    }
}

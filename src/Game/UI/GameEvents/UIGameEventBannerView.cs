using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.UI;

public interface IGameEventBannerView
{
    OrvaneEventSource OnBannerClick { get; set; }

    void ShowGameEventBanner();
    void SetBannerText(string text);
    void SetBannerColor(Color color);
    void HideGameEventBanner();

    /// <summary>Until then it only counts down, and does not look like a button.</summary>
    void LetOpen();
}

public sealed class UIGameEventBannerView : OrvaneSceneObject, IGameEventBannerView, IHeaderBarObject
{
    [Field] private Text _bannerText = null!;
    [Field] private Image capsule = null!;
    [Field] private Button button = null!;
    [Field] private Node arrow = null!;
    [Field] private HeaderBarType headerBarType = HeaderBarType.EventBar;

    public OrvaneEventSource OnBannerClick { get; set; } = new();
    public bool IsActive { get; private set; }
    public Node HeaderBarObject => Node;
    public HeaderBarType HeaderBarType => headerBarType;

    public void ShowGameEventBanner() => IsActive = true;

    public void SetBannerText(string text) => _bannerText.Content = text;

    public void SetBannerColor(Color color) => capsule.Color = color;

    public void HideGameEventBanner() => IsActive = false;

    public void LetOpen()
    {
        button.IsInteractable = true;
        arrow.SetActive(true);
    }

    public void OnEventBarButton() => OnBannerClick.Invoke();
}

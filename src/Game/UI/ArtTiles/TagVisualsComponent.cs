using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

public enum TagVisualsStrategyType
{
    /// <summary>The signs of <see cref="UIArtTagIcons"/>.</summary>
    Default = 0,

    SimpleAdsAndCoins = 1,
}

public interface ITagVisualsComponent : IDisposable
{
    void Initialize(ITagVisualsView view);
    void ShowTags(IPlayableContentItem art);
    void ClearState();
}

/// <summary>The plainer signs of a tile: what unlocks its art, whether it is new, and how far it is.</summary>
[AutoRegisterComponent]
public sealed class TagVisualsComponent : OrvaneComponent, ITagVisualsComponent
{
    [AutoDispose] private ITagVisualsController _tagVisualsController = null!;

    public void Initialize(ITagVisualsView view)
    {
        _tagVisualsController = GetDependency<IControllersProvider>().Create<ITagVisualsController>();
        _tagVisualsController.Initialize(view);
    }

    public void ShowTags(IPlayableContentItem art) => _tagVisualsController.ShowTags(art);

    public void ClearState() => _tagVisualsController.HideAllTags();
}

public interface ITagVisualsController : IDisposable
{
    void Initialize(ITagVisualsView view);
    void ShowTags(IPlayableContentItem art);
    void HideAllTags();
}

[AutoRegisterController]
public sealed class TagVisualsController : OrvaneController, ITagVisualsController
{
    private ITagVisualsView _tagVisualsView = null!;

    public void Initialize(ITagVisualsView view) => _tagVisualsView = view;

    public void ShowTags(IPlayableContentItem art)
    {
        HideAllTags();
        var lockType = art.GetLockType();
        if (lockType == ArtLockType.LockedByCoin) _tagVisualsView.ShowCoinTag(GetDependency<IPriceProvider>().GetPrice(art));
        if (lockType == ArtLockType.LockedByAd) _tagVisualsView.ShowAdTag();
        if (art.Collection.IsNew()) _tagVisualsView.ShowNewTag();
        if (art.IsStarted() && !art.IsFinished()) _tagVisualsView.ShowProgressTag(Math.Max(1, art.CompletionPercentage()));
    }

    public void HideAllTags() => _tagVisualsView.HideAllTags();
}

public interface ITagVisualsView
{
    void ShowAdTag();
    void ShowCoinTag(int price);
    void ShowNewTag();
    void ShowProgressTag(int percent);
    void HideAllTags();
}

public sealed class TagVisualsView : OrvaneSceneObject, ITagVisualsView
{
    [Field] private Node adTag = null!;
    [Field] private Node coinTag = null!;
    [Field] private Text buyingPrice = null!;
    [Field] private Node newTag = null!;
    [Field] private Node progressTag = null!;
    [Field] private Text progressText = null!;

    public void ShowAdTag() => adTag.SetActive(true);

    public void ShowCoinTag(int price)
    {
        coinTag.SetActive(true);
        buyingPrice.Content = $"{price}";
    }

    public void ShowNewTag() => newTag.SetActive(true);

    public void ShowProgressTag(int percent)
    {
        progressTag.SetActive(true);
        progressText.Content = $"{percent}%";
    }

    public void HideAllTags()
    {
        adTag.SetActive(false);
        coinTag.SetActive(false);
        newTag.SetActive(false);
        progressTag.SetActive(false);
    }
}

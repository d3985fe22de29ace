using Orvane.Engine;

namespace Orvane.UI;

public interface ISocialLinksComponent : IDisposable
{
    void Initialize(Node spawnPlace);
}

public interface ISocialLinksController : IDisposable
{
    void Initialize(ISocialLinksView view, SocialLinkType[] availableSocialLinks, List<SocialLinkUrlType> linksDefinition);
    void ShowSocialLinks();
}

public interface ISocialLinksView : IDisposable
{
    OrvaneEventSource<SocialLinkType> OnSocialLinkClicked { get; set; }
    void ShowSocialLinks(SocialLinkType[] types);
}

public sealed class SocialLinksPrefabDefinition : DataAsset
{
    [Field] public Node SocialLinksPrefab { get; private set; } = null!;
}

/// <summary>The row of buttons that lead to our pages outside the game.</summary>
[AutoRegisterComponent]
public sealed class SocialLinksComponent : OrvaneComponent, ISocialLinksComponent
{
    [Inject] private readonly IViewProvider _viewProvider = null!;
    [Inject] private readonly SocialLinksConfig _config;

    [AutoDispose] private readonly ISocialLinksController _controller = new SocialLinksController();

    public void Initialize(Node spawnPlace)
    {
        if (_config.AvailableSocialLinksTypes.Length == 0) return;

        var prefab = Assets.Need<SocialLinksPrefabDefinition>("DBs/SocialLinksPrefabDefinition").SocialLinksPrefab;
        var links = Assets.Need<SocialLinksUrlsDefinition>("DBs/SocialLinksUrlsDefinition").LinksDefinition;
        _controller.Initialize(_viewProvider.Get<ISocialLinksView>(spawnPlace, prefab)!, _config.AvailableSocialLinksTypes, links);
        _controller.ShowSocialLinks();
    }
}

public sealed class SocialLinksController : OrvaneController, ISocialLinksController
{
    [AutoDispose] private ISocialLinksView _view = null!;
    private SocialLinkType[] _availableSocialLinks = [];
    private List<SocialLinkUrlType> _urlsDefinitionLinksDefinition = [];

    public void Initialize(ISocialLinksView view, SocialLinkType[] availableSocialLinks, List<SocialLinkUrlType> linksDefinition)
    {
        (_view, _availableSocialLinks, _urlsDefinitionLinksDefinition) = (view, availableSocialLinks, linksDefinition);
        view.OnSocialLinkClicked += CreateHandler<SocialLinkType>(Open);
    }

    public void ShowSocialLinks() => _view.ShowSocialLinks(_availableSocialLinks);

    private void Open(SocialLinkType type)
    {
        if (_urlsDefinitionLinksDefinition.Find(link => link.socialLinkType == type) is { } link) SystemActions.Open(link.url);
        else OVL.Error($"Using social link type without url definition. Social link type: {type}");
    }
}

public sealed class SocialLinksObjects
{
    [Field] public SocialLinkType socialLinkType;
    [Field] public Node socialLinkObject = null!;
}

public sealed class SocialLinksView : OrvaneSceneObject, ISocialLinksView
{
    [Field] private List<SocialLinksObjects> socialLinksObjects = [];

    public OrvaneEventSource<SocialLinkType> OnSocialLinkClicked { get; set; } = new();

    public void ShowSocialLinks(SocialLinkType[] types)
    {
        foreach (var link in socialLinksObjects) link.socialLinkObject.SetActive(types.Contains(link.socialLinkType));
    }

    public void MailSocialLinkClicked() => OnSocialLinkClicked.Invoke(SocialLinkType.Email);

    public void FacebookSocialLinkClicked() => OnSocialLinkClicked.Invoke(SocialLinkType.Facebook);
}

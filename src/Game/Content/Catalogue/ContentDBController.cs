namespace Orvane.Content.Catalogue;

/// <summary>The catalogue. It is empty until one has been downloaded.</summary>
public class ContentDBController : OrvaneObject, IContentInfosProvider, IContentDBController, IContent
{
    public IContentInfo Entire { get; } = new ContentInfo();
    public IContentInfo Visible { get; } = new ContentInfo();
    public IContent Content => this;

    public IContentInfo GetEntireContent() => Entire;

    public IContentInfo GetFilteredContent() => Visible;
}

[AutoRegister]
public class ContentDBControllerService : OrvaneService<ContentDBController>
{
    public override Type[] Interfaces { get; } = [typeof(IContentInfosProvider), typeof(IContentDBController)];

    protected override void OnStart() => Service = new ContentDBController();
}

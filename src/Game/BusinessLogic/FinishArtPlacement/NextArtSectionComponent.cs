using Orvane.Engine.Drawing;

namespace Orvane.BusinessLogic;

/// <summary>The picture of the next art, with the button that leads to it.</summary>
public interface INextArtSectionComponent : IDisposable
{
    void Initialize(ISectionsSpawner sectionsSpawner);
    INextArtSectionController Controller { get; }
}

public interface INextArtSectionController : IDisposable
{
    void Initialize(INextArtSectionView view);

    /// <inheritdoc cref="INextArtSectionView.Init"/>
    Task ShowElement(Texture? texture, NextArtButtonType nextItemButtonType);

    IProgress<float> Progress();
    void MoveToTop();
}

/// <inheritdoc cref="INextArtSectionComponent"/>
[AutoRegisterComponent]
public class NextArtSectionComponent()
    : SectionComponent<INextArtSectionView, INextArtSectionController>("Prefabs/Popups/NextPictureSection"), INextArtSectionComponent
{
    protected override void Connect(INextArtSectionView view) => Controller.Initialize(view);
}

[AutoRegisterController]
public class NextArtSectionController : OrvaneController, INextArtSectionController
{
    private INextArtSectionView _nextArtSectionView = null!;

    public void Initialize(INextArtSectionView view) => _nextArtSectionView = view;

    public Task ShowElement(Texture? texture, NextArtButtonType nextItemButtonType) => _nextArtSectionView.Init(texture, nextItemButtonType);

    public IProgress<float> Progress() => _nextArtSectionView;

    public void MoveToTop() => _nextArtSectionView.MoveToTop();
}

using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.ArtScene;

/// <summary>Flies a star from the picture to the level, which bumps when it arrives.</summary>
public sealed class StarAnimationController : OrvaneSceneObject
{
    [Field] private FlyingStarsAnimator starsAnimator = null!;
    [Field] private Group starsGroup = null!;
    [Field] private Rectangle starIcon = null!;

    public new void Initialize()
    {
        starsAnimator.Initialize();
        starIcon.Node.SetActive(true);
        using var creativeMode = CreateUseCase<ICreativeModeProvider>();
        if (!creativeMode.IsCreativesModeDisabled()) starsGroup.SetAlphaAndClickable(0);
    }

    public void Run(Action onEnded, Vector2 positionOnScreenInPixels) =>
        starsAnimator.AnimateOneStarFrom(positionOnScreenInPixels, FlyingStartDestination.ObjectCenter, () =>
        {
            Async.CancelAll();
            Async.Run(() => UIBump.Instance!.Bump(starIcon, new Vector3(1.1f), new Vector3(2.2f), Async.CancellationToken));
            onEnded();
        });
}

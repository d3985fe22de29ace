using System.Numerics;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

/// <summary>Puts an offer into a corner of the area that the player works in. Offers are square: half their height counts both ways.</summary>
public interface IGameplayPositionAdjuster
{
    void AdjustPosition(Rectangle offer, Rect area);
}

public sealed class GameplayOffersPositionAdjusterFactory : OrvaneObject
{
    [Inject] private readonly RewardSystemConfig _config = null!;

    public IGameplayPositionAdjuster Create(GameplayType gameplayType) => _config.Position switch
    {
        RewardSystemScreenPosition.TopRight => new UpperCornerGameplayPositionAdjuster(leftAlign: false),
        RewardSystemScreenPosition.LeftBottom when gameplayType == GameplayType.BlockJigsaw =>
            new BottomCornerWithAnchorGameplayPositionAdjuster(leftAlign: true),
        RewardSystemScreenPosition.LeftBottom => new BottomCornerGameplayPositionAdjuster(leftAlign: true),
        _ => throw new ArgumentOutOfRangeException(nameof(RewardSystemConfig.Position), _config.Position, null),
    };
}

/// <summary>Once placed, the offer only ever moves up, until the screen has another shape.</summary>
public sealed class BottomCornerGameplayPositionAdjuster(bool leftAlign) : IGameplayPositionAdjuster
{
    private const float BOTTOM_PADDING = 20;
    private const float LEFT_PADDING = 10;

    private Vector2 screen;

    public void AdjustPosition(Rectangle offer, Rect area)
    {
        var (now, half) = (offer.Node.Position, offer.WorldBounds.Height / 2);
        var place = new Vector3(leftAlign ? area.XMin + half + LEFT_PADDING : now.X, area.YMin + half + BOTTOM_PADDING, now.Z);
        if (place.Y.IsBiggerThanApproximately(now.Y) || screen != Screen.Size) offer.Node.Position = place;
        screen = Screen.Size;
    }
}

/// <summary>For an area that is measured down from the top of the screen.</summary>
public sealed class BottomCornerWithAnchorGameplayPositionAdjuster(bool leftAlign) : IGameplayPositionAdjuster
{
    private const float BOTTOM_PADDING = 20;
    private const float LEFT_PADDING = 10;

    private Vector2 screen;

    public void AdjustPosition(Rectangle offer, Rect area)
    {
        var (now, half) = (offer.Node.Position, offer.WorldBounds.Height / 2);
        var (x, y) = (leftAlign ? area.XMin + half + LEFT_PADDING : now.X, area.YMax - half - BOTTOM_PADDING);
        if (y.IsBiggerThanApproximately(now.Y) || screen != Screen.Size)
        {
            offer.AnchorMin = offer.AnchorMax = Vector2.UnitY;
            offer.AnchoredPosition = new Vector2(x, -y);
        }

        screen = Screen.Size;
    }
}

public sealed class UpperCornerGameplayPositionAdjuster(bool leftAlign) : IGameplayPositionAdjuster
{
    private const float UPPER_PADDING = 10;
    private const float LEFT_PADDING = 10;

    public void AdjustPosition(Rectangle offer, Rect area)
    {
        var (now, half) = (offer.Node.Position, offer.WorldBounds.Height / 2);
        offer.Node.Position = new Vector3(leftAlign ? area.XMin - half - LEFT_PADDING : now.X, area.YMax - half - UPPER_PADDING, now.Z);
    }
}

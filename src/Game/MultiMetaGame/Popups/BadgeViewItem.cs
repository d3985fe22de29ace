using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

/// <summary>One badge of the strip. The symbol of the next one lies over its empty frame.</summary>
public sealed class BadgeViewItem : OrvaneSceneObject
{
    [Field] private Image _badgeFormImage = null!;
    [Field] private Image _badgeSymbolImage = null!;

    public void Initialize(Sprite? badgeFormImage, Sprite? badgeSymbolImage)
    {
        Node.SetActive(true);
        (_badgeFormImage.Sprite, _badgeSymbolImage.Sprite) = (badgeFormImage, badgeSymbolImage);
        _badgeSymbolImage.Node.SetActive(badgeSymbolImage != null);
    }
}

/// <summary>Tells while the player's finger is on the strip of badges.</summary>
public sealed class BadgesScrollMovement : OrvaneSceneObject, IPointerDown, IPointerUp
{
    public OrvaneEventSource<bool> OnScrollActive { get; set; } = new();

    public void OnPointerDown(Press press)
    {
        OVL.Debug("[BadgesScrollMovement] OnPointerDown");
        OnScrollActive.Invoke(true);
    }

    public void OnPointerUp(Press press)
    {
        OVL.Debug("[BadgesScrollMovement] OnPointerUp");
        OnScrollActive.Invoke(false);
    }
}

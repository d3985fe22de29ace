/*
 * Lets a double fall onto the place of a gem while the gem itself is hidden. RunPlacingAnimation
 * takes an idle double or has a new one copied, and PrepareDiamond sets it up one unit above the
 * gem. When the fall ends, the gem appears and the double goes back to the idle list for a later
 * fall.
 */
namespace Orvane.Gameplays.DiamondPainting;

/// <summary>Makes the double that falls in a gem's stead.</summary>
public interface IPrepareDiamond
{
    Node CreateNewInstanceForAnimation(Node diamond, Cell cell, Color color);

    Node SetupExistingInstanceForAnimation(Node copy, Node diamond, Cell cell, Color color);
}

public sealed class PrepareDiamond(Node diamondsParent, Action<Node, Cell, Color> setupDiamondInstance) : IPrepareDiamond
{
    public Node CreateNewInstanceForAnimation(Node diamond, Cell cell, Color color) =>
        SetupExistingInstanceForAnimation(diamond.Copy(), diamond, cell, color);

    public Node SetupExistingInstanceForAnimation(Node copy, Node diamond, Cell cell, Color color)
    {
        setupDiamondInstance(copy, cell, color);
        // The parent is set before the scale, which is relative to it.
        copy.SetParent(diamondsParent);
        copy.Name = diamond.Name;
        copy.Position = diamond.Position + Vector3.UnitY;
        copy.Rotation = diamond.Rotation;
        copy.LocalScale = diamond.LocalScale;
        return copy;
    }
}

/// <summary>The fall of a gem that is a node of its own, and no instance.</summary>
public sealed class DiamondPlaceAnimation(IPrepareDiamond prepareDiamond, Action<GemModel?, Color, bool> runFadeAnimation)
{
    private const float Seconds = 0.15f;

    private readonly List<Node> _createdForAnimation = [];
    private readonly List<Node> _currentlyUsed = [];

    public void RunPlacingAnimation(Node diamond, Cell cell, Color color)
    {
        // Two gems placed within 0.15 seconds need two doubles; a third placed later reuses the
        // first that came free.
        var copy = _createdForAnimation is [var spare, ..]
            ? prepareDiamond.SetupExistingInstanceForAnimation(spare, diamond, cell, color)
            : prepareDiamond.CreateNewInstanceForAnimation(diamond, cell, color);
        // Does nothing for a fresh copy, which was not in the list yet.
        _createdForAnimation.Remove(copy);
        _currentlyUsed.Add(copy);
        diamond.SetActive(false);
        copy.SetActive(true);
        runFadeAnimation(copy.Get<GemModel>(), color, false);

        // The target is read once, at the start. The gem stays hidden until OnEnd runs.
        Tween.To(() => copy.Position, place => copy.Position = place, diamond.Position, Seconds).Ease(Easing.InExpo).For(copy).OnEnd(() =>
        {
            diamond.SetActive(true);
            copy.SetActive(false);
            _currentlyUsed.Remove(copy);
            _createdForAnimation.Add(copy);
        });
    }
}

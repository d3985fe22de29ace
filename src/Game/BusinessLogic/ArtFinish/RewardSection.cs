/*
 * Shows one set of rewards as three amounts and waits for the player to claim it. Fill sets the
 * amounts and hides both buttons; EnableButton then shows one and makes it the button that the
 * clicks, the interactable switch and the tutorial hand work on. Nothing is paid here: a claim
 * only ends the wait.
 */
using System.Globalization;
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.BusinessLogic;

/// <summary>Experience, coins and lotuses side by side, with the button that claims them.</summary>
public sealed class RewardSection : OrvaneSceneObject
{
    [Field] private bool _isBonusSection;
    [Field] private RewardElement _expViewElement = null!;
    [Field] private RewardElement _coinViewElement = null!;
    [Field] private RewardElement _lotosViewElement = null!;
    [Field] private Button? _claimButton;
    [Field] private Button? _claimAllButton;
    [Field] private Node _expTransform = null!;
    [Field] private Node _coinTransform = null!;
    [Field] private Node _lotosTransform = null!;
    /// <summary>
    /// Null until EnableButton runs. Fill hides the buttons but leaves this choice standing.
    /// </summary>
    private Button? _activeButton;

    public Vector2 ExpPosition => PositionOf(_expTransform);
    public Vector2 CoinPosition => PositionOf(_coinTransform);
    public Vector2 LotusPosition => PositionOf(_lotosTransform);

    private Button ActiveButton => _activeButton ?? throw new InvalidOperationException($"No button of '{Name}' is enabled.");

    /// <summary>Hides the buttons.</summary>
    public void Fill(int exp, int coins, int lotusFlowers)
    {
        _expViewElement.SetRewardValue(exp, showRewardUpIcon: false);
        _coinViewElement.SetRewardValue(coins, showRewardUpIcon: false);
        _lotosViewElement.SetRewardValue(lotusFlowers, showRewardUpIcon: false);
        _claimButton?.Node.SetActive(false);
        _claimAllButton?.Node.SetActive(false);
    }

    public void EnableButton(bool useClaimAllButton)
    {
        // The other button is not hidden here, so Fill comes before a change of choice. Choosing a
        // button that the scene has not assigned makes the next line throw.
        _activeButton = useClaimAllButton ? _claimAllButton : _claimButton;
        ActiveButton.Node.SetActive(true);
    }

    public void InteractableButton(bool interactable) => ActiveButton.IsInteractable = interactable;

    /// <returns>Whether this is the section of the bonus.</returns>
    public async Task<bool> OnClaimClick()
    {
        // ManualClaimClick raises this same event, so a claim made by code ends the wait as a
        // click does.
        await Async.WaitFor(ActiveButton.Clicked);
        return _isBonusSection;
    }

    public void ManualClaimClick() => ActiveButton.Clicked.Invoke();

    public Vector2 GetTutorialHandPosition() => PositionOf(ActiveButton.Node);

    private static Vector2 PositionOf(Node node) => new(node.Position.X, node.Position.Y);
}

/// <summary>A sign with its amount; not there while the amount is 0.</summary>
public sealed class RewardElement : OrvaneSceneObject
{
    [Field] private Text _textView = null!;
    [Field] private Node? _rewaredUpIcon;
    private int _rewardValue;

    public void SetRewardValue(int value, bool showRewardUpIcon)
    {
        _rewaredUpIcon?.SetActive(showRewardUpIcon);
        _rewardValue = value;
        // With 25 the element appears and reads "25"; with 0 or less it is hidden and its text
        // stays as it was, while GetRewardValue still returns the value passed in.
        Node.SetActive(value > 0);
        if (value > 0) _textView.Content = value.ToString(CultureInfo.InvariantCulture);
    }

    public int GetRewardValue() => _rewardValue;
}

using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.MultiMetaGame;

/// <summary>One level in the ranking.</summary>
public sealed class MultiMetaGameRankingElement : OrvaneSceneObject
{
    /// <summary>In place of a percentage: the line about the players stays as it is.</summary>
    public const float Unchanged = -1;

    private const string LEVEL_KEY = "MultiMetaGame/TAB_JOURNEY_LEVEL_ITEM";
    private const string LEVEL_USERS_REACHED_PERCENTAGE = "MultiMetaGame/TAB_JOURNEY_LVL_REACHED_PERCENTAGE";
    private const string LEVEL_USERS_REACHED_COUNT = "MultiMetaGame/TAB_JOURNEY_LVL_REACHED_COUNT";
    private const string LEVEL_TOP_USER_TEXT = "MultiMetaGame/TAB_JOURNEY_TOP_USER";
    private const string NO_ONE_HAS_REACHED_THAT_LEVEL_TEXT = "MultiMetaGame/TAB_JOURNEY_NO_ONE";

    [Field] private Image _badgeImage = null!;
    [Field] private LocalisedLabel _levelText = null!;
    [Field] private LocalisedLabel _levelInfoText = null!;
    [Field] private Node _bottomArrow = null!;
    [Field] private Node _userTag = null!;
    [Field] private Image _badgeBackground = null!;
    [Field] private Image _badgeRaysImage = null!;
    [Field] private Image _symbolImage = null!;
    [Field] private Image _blockIcon = null!;
    [Field] private Node _expModifierIcon = null!;
    [Field] private Node _coinModifierIcon = null!;
    [Field] private Node _galleryModifierIcon = null!;
    private float _levelReachedPercentage;
    private int _levelUsersCount;

    public int Level { get; private set; }

    public void FillElement(
        Sprite? badge, int level, Sprite? symbol, bool isNextLevel, int levelUsersCount, bool displayUserTag, bool disableBadge,
        float levelReachedPercentage, Color levelColor, PelmoraMultiMetaGameRewardDifference? rewardDifference)
    {
        ShowModifiers(rewardDifference);
        UpdateSprite(badge, symbol, levelColor);
        (Level, _levelReachedPercentage, _levelUsersCount) = (level, levelReachedPercentage, levelUsersCount);
        _levelText.SetParameter("ITEM_LEVEL", level.AsText());
        _levelText.SetParameter("0", level.AsText());
        _levelText.Term = LEVEL_KEY;
        RefreshLocalize();
        _userTag.SetActive(displayUserTag);
        _badgeRaysImage.Node.SetActive(!disableBadge);
        _blockIcon.Node.SetActive(disableBadge && !isNextLevel);
        _symbolImage.Node.SetActive(isNextLevel);
        _bottomArrow.SetActive(level > 1);
    }

    public void ShowModifiers(PelmoraMultiMetaGameRewardDifference? rewardDifference)
    {
        _expModifierIcon.SetActive(rewardDifference?.ExpAmount > 0);
        _coinModifierIcon.SetActive(rewardDifference?.CoinsAmount > 0);
        _galleryModifierIcon.SetActive(rewardDifference?.CategoryIdToClaim.HasValue == true);
    }

    /// <summary>The level has become the next one: its symbol takes the place of the lock.</summary>
    public void SetBadgeSymbol(Sprite? symbol)
    {
        _symbolImage.Sprite = symbol;
        _symbolImage.Node.SetActive(symbol != null);
        _blockIcon.Node.SetActive(symbol == null);
    }

    public void UpdateSprite(Sprite? badge, Sprite? symbol, Color color)
    {
        if (badge != null) (_badgeImage.Sprite, _symbolImage.Sprite, _badgeBackground.Color) = (badge, symbol, color);
    }

    public void DisableTag() => _userTag.SetActive(false);

    public void RefreshLocalize() => PositionInformationUpdate(_levelReachedPercentage, _levelUsersCount);

    public void PositionInformationUpdate(float percentage, int count)
    {
        if (percentage <= Unchanged) return;
        if (MathMethods.Approximately(percentage, 100))
        {
            _levelInfoText.Node.SetActive(false);
            return;
        }

        _levelInfoText.SetParameter("REACHED_COUNT", count.AsText());
        _levelInfoText.SetParameter("REACHED_PERCENTAGE", percentage.ToString("0.#", Terms.Culture));
        _levelInfoText.Term = (percentage, count) switch
        {
            (0, 0) => NO_ONE_HAS_REACHED_THAT_LEVEL_TEXT,
            ( < 0.1f, 1) => LEVEL_TOP_USER_TEXT,
            ( < 0.1f, _) => LEVEL_USERS_REACHED_COUNT,
            _ => LEVEL_USERS_REACHED_PERCENTAGE,
        };
    }
}

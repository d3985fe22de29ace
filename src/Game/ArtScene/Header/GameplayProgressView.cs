using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene;

public interface IGameplayProgressView
{
    void RefreshView(int currentExp, int expToNextLevel, int level, float currentFill, float artFill);
}

/// <summary>The level beside an art: its ring has a paler stretch for what the art will still bring.</summary>
public sealed class GameplayProgressView : OrvaneSceneObject, IGameplayProgressView
{
    private const string EXP_PROGRESS_FORMAT = "<b>{0}</b>/<alpha=#AA>{1}";

    [Field] private Image currentExpFill = null!;
    [Field] private Image artExpFill = null!;
    [Field] private Text levelText = null!;
    [Field] private Text expProgressText = null!;

    public void RefreshView(int currentExp, int expToNextLevel, int level, float currentFill, float artFill)
    {
        expProgressText.Content = string.Format(EXP_PROGRESS_FORMAT, currentExp, expToNextLevel);
        levelText.Content = $"{level}";
        currentExpFill.FillAmount = currentFill;
        artExpFill.FillAmount = Math.Min(artFill, 1);
        artExpFill.Node.SetActive(artFill > currentFill);
    }
}

using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.BusinessLogic;

public interface INextArtSectionView : IProgress<float>
{
    /// <summary>Until the player presses the button.</summary>
    Task Init(Texture? texture, NextArtButtonType nextItemButtonType);

    void MoveToTop();
}

/// <summary>The next art and its button, which turns into the bar of the download when it is pressed.</summary>
public sealed class NextItemPanel : OrvaneSceneObject, INextArtSectionView
{
    private const string NEXT_BUTTON_KEY = "NextGame/next_v2";

    [Field] private UIShowItemImage _nextGameImage = null!;
    [Field] private Button _nextGameButton = null!;
    [Field] private Image _progressBar = null!;
    [Field] private LocalisedLabel _progressText = null!;
    [Field] private LocalisedLabel _openItemInfo = null!;
    [Field] private Node _iconAd = null!;

    public Task Init(Texture? texture, NextArtButtonType nextItemButtonType)
    {
        if (!Enum.IsDefined(nextItemButtonType)) throw new ArgumentOutOfRangeException(nameof(nextItemButtonType));

        if (texture != null) _nextGameImage.ShowImage(texture);
        _openItemInfo.Node.SetActive(false);
        _iconAd.SetActive(nextItemButtonType == NextArtButtonType.UnlockedWithAd);
        _nextGameButton.IsInteractable = true;
        _progressBar.FillAmount = 0;
        _progressText.Term = NEXT_BUTTON_KEY;
        return ClickNextGameButton();
    }

    public void Report(float value)
    {
        OVL.Info("NextItemPanel: Report: value = " + value);
        _progressBar.FillAmount = value;
        _openItemInfo.Node.SetActive(true);
        _progressText.Term = $"{(int)(value * 100)}%";
    }

    public void MoveToTop() => Node.MoveToFirst();

    private async Task ClickNextGameButton()
    {
        await Async.WaitFor(_nextGameButton.Clicked);
        _nextGameButton.IsInteractable = false;
        _iconAd.SetActive(false);
    }
}

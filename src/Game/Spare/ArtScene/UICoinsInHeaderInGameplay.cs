using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.ArtScene;

/// <summary>A coin counter that only shows.</summary>
public sealed class UICoinsInHeaderInGameplay : OrvaneSceneObject
{
    [Field] private Text coinsText = null!;
    [Field] private Rectangle coinIcon = null!;

    public void SetCoinsValue(int amount, bool animation)
    {
        if (animation)
        {
            Async.CancelAll();
            Bump(coinsText.Rectangle);
            Bump(coinIcon);
        }

        coinsText.Content = $"{amount}";
    }

    private void Bump(Rectangle target) => Async.Run(() => UIBump.Instance!.Bump(target, new Vector3(0.9f), new Vector3(1.2f), Async.CancellationToken));
}

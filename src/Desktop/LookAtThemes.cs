using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Library;
using Orvane.Toolkit;
using Orvane.UI;

namespace Orvane.Desktop;

/// <summary>Draws what the themes reach, side by side in light and dark.</summary>
internal static class LookAtThemes
{
    private const double SecondsToOpen = 0.8;
    private const double SecondsToClose = 0.4;

    /// <summary>Every popup that has a template, and a toast, on all screens and in both modes.</summary>
    public static List<(string Name, byte[] Png)> DrawPopups(Options options)
    {
        List<(string Name, byte[] Png)> pictures = [];
        foreach (var profile in (DeviceProfile[])(options.Size is null ? [DeviceProfile.Phone, DeviceProfile.Tablet] : [options.Profile]))
            Looks.InHost(options, profile, host =>
            {
                var application = Looks.StartServices(host, options);
                var (themes, popups) = (Orl.Get<IThemesManager>()!, Orl.Get<IPopupsSpawn>()!.PopupSystem);
                using var ground = new Backdrop();
                foreach (var type in Enum.GetValues<PopupType>().Where(HasTemplate))
                {
                    var popup = popups.SpawnOnDemand<IUIPopupController>(type, null);
                    FillIn(popup);
                    Keep(type.ToString());
                    popup?.ClosePopup();
                    Run(host, SecondsToClose);
                    // A lesson closes only when it has been learnt.
                    if (popup is UIPopup { IsDestroyed: false } open) open.Node.Parent!.Parent!.SetActive(false);
                }

                Orl.Get<ITransientNotificationService>()!.Enqueue("Saved to your pictures.", NotificationPosition.Bottom);
                Keep("Toast");
                Looks.StopServices(host, application);

                void Keep(string name)
                {
                    foreach (var mode in (ColorMode[])[ColorMode.Light, ColorMode.Dark])
                    {
                        themes.ForceMode(mode);
                        ground.Show(themes);
                        Run(host, SecondsToOpen);
                        pictures.Add(($"{name} {profile.Name}, {mode}", Looks.Capture(Screen.Width / 2, Screen.Height / 2)));
                    }
                }
            });

        // What belongs together stands side by side.
        return [.. pictures.GroupBy(picture => picture.Name.Split(' ')[0]).SelectMany(looks => looks)];
    }

    /// <summary>Every placement with its colour, some dozens a picture.</summary>
    public static List<(string Name, byte[] Png)> DrawColors(Options options)
    {
        const int rows = 34;
        List<(string Name, byte[] Png)> pictures = [];
        Looks.InHost(options, DeviceProfile.Phone, host =>
        {
            Looks.StartServices(host, options);
            var themes = Orl.Get<IThemesManager>()!;
            foreach (var part in Enum.GetValues<ColorPlacement>().Chunk(rows))
                foreach (var mode in (ColorMode[])[ColorMode.Light, ColorMode.Dark])
                {
                    themes.ForceMode(mode);
                    using var ground = new Backdrop();
                    ground.Show(themes);
                    for (var i = 0; i < part.Length; i++) ground.AddSwatch(themes, part[i], i);
                    Run(host, 0.3);
                    pictures.Add(($"{part[0]} … {mode}", Looks.Capture(Screen.Width, Screen.Height)));
                }
        });
        return pictures;
    }

    /// <summary>Writes something on popups whose texts come from those who open them.</summary>
    private static void FillIn(IUIPopupController? popup)
    {
        var node = (popup as Component)?.Node;
        node?.Get<IInfoPopupView>()?.Setup("This coupon has been used before. Ask your friend for a new one!", "Too late");
        node?.Get<IProcessingScreenView>()?.SetVariant(ProcessingScreenVariant.Throbber, allowClose: true);
        if (node?.Get<IHandPointerView>() is { } hand)
        {
            hand.ActivateHand(true);
            hand.MoveHand(new Vector3(Screen.Size / 2, 0));
        }
    }

    private static bool HasTemplate(PopupType type) =>
        Assets.Load<Template>($"Prefabs/Popups/{type}") is not null || Assets.Load<Template>($"Prefabs/DocumentPopups/{type}") is not null;

    private static void Run(WindowHost host, double seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++) host.Frame();
    }

    /// <summary>The ground of the menu.</summary>
    private sealed class Backdrop : IDisposable
    {
        private const float RowHeight = 56;
        private readonly Node node = new("Backdrop");

        public Backdrop()
        {
            node.Add<Canvas>();
            node.Add<Image>();
        }

        public void Show(IThemesManager themes) => node.Get<Image>()!.Color = themes.GetColorByColorPlacement(ColorPlacement.BasicBackground);

        public void AddSwatch(IThemesManager themes, ColorPlacement placement, int row)
        {
            Put(new Vector2(24, -row * RowHeight - 12), new Vector2(96, RowHeight - 8)).Add<Image>().Color = themes.GetColorByColorPlacement(placement);
            var name = Put(new Vector2(144, -row * RowHeight - 12), new Vector2(912, RowHeight - 8)).Add<Text>();
            name.Content = placement.ToString();
            name.FontSize = 32;
            name.SmallestSize = 20;
            name.MaximumLines = 1;
            name.Alignment = TextAlignment.Left;
            name.Color = themes.GetColorByColorPlacement(ColorPlacement.ContentDescription);
        }

        public void Dispose() => EngineObject.DestroyNow(node);

        private Node Put(Vector2 at, Vector2 size)
        {
            var child = new Node("Swatch");
            child.SetParent(node, keepWorldPlacement: false);
            var rectangle = child.Add<Rectangle>();
            (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY);
            (rectangle.SizeDelta, rectangle.AnchoredPosition) = (size, at);
            return child;
        }
    }
}

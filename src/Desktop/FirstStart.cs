using System.Numerics;
using Orvane.ContentMaker;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Desktop;

/// <summary>Keeps the player company while the sample pictures are made: whichever is finished is laid on the desk.</summary>
internal sealed class FirstStart : Behaviour, IProgress<float>
{
    private const string Scene = "FirstStart";

    // Seconds between two sheets, and how many lie on the desk at once.
    private const float Pace = 0.7f;
    private const int MostSheets = 7;

    [Field] private Node desk = null!;
    [Field] private Node sheet = null!;
    [Field] private Text label = null!;
    [Field] private Rectangle bar = null!;

    private readonly HashSet<string> shown = [];
    private readonly Queue<Texture> pictures = [];
    private readonly Random random = new(7);
    private float progress;

    /// <summary>
    /// Ends when there are pictures to play with. Only the first start has to wait for them: later ones make the new daily
    /// pictures beside the application.
    /// </summary>
    public static async Task MakePictures(LibraryOptions library)
    {
        if (SampleLibrary.Exists(library))
        {
            // Most days that is one picture, after an update all of them: the start needs the other processors.
            _ = Jobs.Run(() => MakeWhatFits(library, progress: null, threads: Math.Max(1, Environment.ProcessorCount / 4)));
            return;
        }

        // The scene with the desk goes again: what the application makes must not be in it.
        var home = Scenes.Active;
        await Scenes.Load(Scene).Task;
        Scenes.Active = home;
        await Node.FindByName(Scene)!.Get<FirstStart>()!.Make(library);
    }

    /// <summary>Clears the desk, once the application has put its loading screen before it.</summary>
    public static void Leave()
    {
        if (Scenes.IsLoaded(Scene)) _ = Scenes.Unload(Scene).Task;
    }

    void IProgress<float>.Report(float value) => Volatile.Write(ref progress, Math.Max(progress, value));

    protected override void OnStart() => label.Content = Terms.Translate("Common/mixing_paints_caps");

    protected override void OnUpdate()
    {
        var width = bar.ParentRectangle!.Width;
        bar.SetWidth(Math.Max(bar.Height, float.Lerp(bar.Width, width * Volatile.Read(ref progress), Math.Min(1, 6 * GameTime.Delta))));
    }

    protected override void OnDestroyed()
    {
        foreach (var picture in pictures) DestroyNow(picture);
    }

    private async Task Make(LibraryOptions library)
    {
        using var showing = new CancellationTokenSource();
        _ = ShowSheets(library, showing.Token);
        try
        {
            await Jobs.Run(() => MakeWhatFits(library, this, threads: -1));
        }
        finally
        {
            showing.Cancel();
        }
    }

    /// <summary>A full disk must not keep anybody from starting: the application then has fewer pictures, or none, until there is room.</summary>
    private static void MakeWhatFits(LibraryOptions library, IProgress<float>? progress, int threads)
    {
        try
        {
            SampleLibrary.Make(library, progress, threads);
        }
        catch (Exception exception) when (exception.GetBaseException() is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The sample pictures could not all be made: {exception.GetBaseException().Message}");
        }
    }

    private async Task ShowSheets(LibraryOptions library, CancellationToken token)
    {
        try
        {
            while (true)
            {
                await Waits.UnscaledSeconds(Pace, token);
                if (SampleLibrary.FinishedPreviews(library).FirstOrDefault(preview => !shown.Contains(preview)) is not { } file) continue;

                shown.Add(file);
                LaySheet(await Jobs.Run(() => File.ReadAllBytes(file), token));
            }
        }
        catch (OperationCanceledException)
        {
            // The pictures are finished.
        }
    }

    private void LaySheet(byte[] picture)
    {
        if (Texture.Decode(picture, mipmaps: true, keepPixels: false) is not { } texture) return;

        pictures.Enqueue(texture);
        var copy = sheet.Copy(desk);
        copy.GetInChildren<RawImage>(includeInactive: true)!.Texture = texture;
        copy.SetActive(true);

        var place = new Vector2(random.Next(-170, 171), random.Next(-260, 261));
        copy.LocalAngles = new Vector3(0, 0, random.Next(-11, 12));
        copy.Rectangle!.AnchoredPosition = place with { Y = place.Y - 1500 };
        copy.Rectangle.TweenAnchoredPosition(place, 0.45f).Ease(Easing.OutCubic);

        if (pictures.Count <= MostSheets) return;
        DestroyNow(desk.Children[0]);
        DestroyNow(pictures.Dequeue());
    }
}

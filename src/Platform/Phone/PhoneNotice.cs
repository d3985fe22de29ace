using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Library;
using Orvane.Toolkit;

namespace Orvane.Platform;

/// <summary>
/// A notification: a card that lies for some seconds where nothing else is to be clicked. An open picture needs the whole
/// screen, so the notice waits until the player has left it. Several come one after the other.
/// </summary>
public sealed class PhoneNotice : Behaviour
{
    private const float ComeSeconds = 0.25f;
    private const float StaySeconds = 6;
    private const float Rise = 48;
    private const float MostWordsWidth = 540;
    private const float SecondsBetweenLooks = 0.5f;

    /// <summary>The share of a way aside that is still to go after a second.</summary>
    private const float Glide = 1e-5f;

    /// <summary>A click that was on its way when the notice came goes to what lies below.</summary>
    private const float DeafSeconds = 0.4f;

    [Field] private Rectangle banner = null!;
    [Field] private Group group = null!;
    [Field] private Image icon = null!;
    [Field] private Text title = null!;
    [Field] private Text text = null!;
    [Field] private LayoutElement words = null!;
    [Field] private RawImage picture = null!;
    [Field] private Node pictureFrame = null!;
    private Action? onOpened;
    private bool isWaiting;
    private Vector2 place;
    private Vector2 shownPlace;
    private float presence;
    private float age;
    private double nextLook;

    /// <param name="title">In the player's language, like the text.</param>
    /// <param name="text">Two lines at most are shown.</param>
    /// <param name="picture">The notice destroys it.</param>
    /// <param name="opened">Called when the player taps the notice.</param>
    /// <param name="app">The game that it is about, if not this one.</param>
    public static void Show(string title, string text, Texture? picture, Action opened, InstalledApp? app = null)
    {
        // Who has sent several good vibes is told of once.
        if (Node.FindComponents<PhoneNotice>().Find(earlier => earlier.age < StaySeconds && (earlier.title.Content, earlier.text.Content) == (title, text)) is { } same)
        {
            same.onOpened = opened;
            Destroy(picture);
            return;
        }

        var notice = PlatformViews.Open<PhoneNotice>("Prefabs/Phone/Notice");
        (notice.title.Content, notice.text.Content, notice.onOpened) = (title, text, opened);
        notice.words.PreferredWidth = MathF.Ceiling(Math.Min(MostWordsWidth, Math.Max(notice.title.PreferredWidth, notice.text.PreferredWidth)));
        notice.icon.Sprite = (app ?? InstalledApp.Running).Icon;
        notice.picture.Texture = picture;
        notice.pictureFrame.SetActive(picture != null);
        notice.icon.Node.SetActive(picture == null);
        Layouts.Rebuild(notice.banner);
    }

    public void Open()
    {
        var opened = onOpened;
        Close();
        opened?.Invoke();
    }

    public void Close() => (age, onOpened) = (StaySeconds, null);

    protected override void OnUpdate()
    {
        var step = Math.Min(GameTime.UnscaledDelta, 0.05f);
        if (GameTime.UnscaledNow >= nextLook) LookAround();

        var isThere = !isWaiting && age < StaySeconds;
        if (isThere) age += step;
        shownPlace = Vector2.Lerp(place, shownPlace, presence == 0 ? 0 : MathF.Pow(Glide, step));
        presence = Math.Clamp(presence + (isThere ? step : -step) / ComeSeconds, 0, 1);
        group.Alpha = presence;
        group.BlocksInput = isThere && age >= DeafSeconds;
        banner.AnchoredPosition = shownPlace - new Vector2(0, Rise * MathF.Pow(1 - presence, 3));
        if (age >= StaySeconds && presence == 0) Destroy(Node);
    }

    protected override void OnDestroyed() => Destroy(picture.Texture as Texture);

    private void LookAround()
    {
        nextLook = GameTime.UnscaledNow + SecondsBetweenLooks;
        isWaiting = Node.FindComponents<PhoneNotice>()[0] != this
            || Orl.Get<IOpenedSceneInfo>() is { IsGameplayActive: true } || Orl.Get<ILoadingScreenManager>() is { IsActive: true };
        if (!isWaiting) place = QuietPlace.Find(banner.Size, Node, presence == 0 ? null : place);
    }
}

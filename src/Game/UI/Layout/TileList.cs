using System.Numerics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Framework;

namespace Orvane.UI;

/// <summary>One thing in a list: an art or a collection.</summary>
public readonly record struct TileEntry(TileShape Shape, IPlayableContentItem? Art, IPlayableContentCollection? Collection)
{
    public static TileEntry Of(IPlayableContentItem art, bool isBig) => new(isBig ? TileShape.Big : TileShape.Small, art, null);

    public static TileEntry Of(IPlayableContentCollection collection) => new(TileShape.Wide, null, collection);
}

/// <summary>What shows one entry of a list after the other.</summary>
public abstract class TileSlot : OrvaneSceneObject
{
    public abstract void Show(TileEntry entry, TileList list);

    public abstract void Clear();
}

/// <summary>
/// A scrolling list of arts and collections of any length. Only those near the screen have a slot, and only while the
/// list is active.
/// </summary>
public sealed class TileList : OrvaneSceneObject
{
    /// <summary>So far beyond the screen pictures are loaded, so that they are there when they come into view.</summary>
    private const float Reach = 900;

    private const float SideMargin = 48;

    [Field] private Node artSlot = null!;
    [Field] private Node collectionSlot = null!;
    [Field] private float bottomPadding = 96;
    [Field] private bool queuesPreviews;
    [Inject] private readonly DeviceTypeConfig _deviceTypeConfig;

    private readonly Stack<TileSlot> idleArtSlots = [];
    private readonly Stack<TileSlot> idleCollectionSlots = [];
    private TileEntry[] entries = [];
    private Rect[] places = [];
    private TileSlot?[] slots = [];
    private float scale = 1;
    private float shownOffset = float.NaN;
    private PrefsValue<float>? rememberedPosition;

    [Field] public UIScrollRectInput Scroll { get; private set; } = null!;
    [Field] public float TopPadding { get; set; } = 12;

    /// <summary>Only a list that may hold hundreds of arts has one.</summary>
    [AutoDispose] public PreviewQueue? Previews { get; private set; }

    public IArtPreviewComponent ArtPreview { get; private set; } = null!;
    public ICollectionOpener? CollectionOpener { get; private set; }

    /// <summary>How many entries have been wholly on the screen or above it since <see cref="Show"/>.</summary>
    public int PassedCount { get; private set; }

    public void Initialize(IArtPreviewComponent artPreview, ICollectionOpener? collectionOpener)
    {
        Initialize();
        (ArtPreview, CollectionOpener) = (artPreview, collectionOpener);
        Scroll.MovementStopped.AddListener(Remember);
        if (queuesPreviews) Previews = new PreviewQueue();
    }

    /// <summary>The list stays where it is, as far as it reaches.</summary>
    public void Show(IEnumerable<TileEntry> newEntries)
    {
        ReleaseAll();
        var lanes = _deviceTypeConfig.IsTablet ? 2 : 1;
        entries = [.. newEntries];
        places = TileLayout.Arrange(Array.ConvertAll(entries, entry => entry.Shape), lanes);
        slots = new TileSlot?[entries.Length];
        scale = (Screen.Width - 2 * SideMargin) / TileLayout.GetWidth(lanes);
        PassedCount = 0;
        Scroll.Content!.SetHeight(TopPadding + places.Select(place => place.YMax).DefaultIfEmpty().Max() * scale + bottomPadding);
        Scroll.SetPosition(Scroll.Offset);
    }

    /// <summary>Changes the room above the tiles. They move, and keep their pictures.</summary>
    public void MoveTop(float topPadding)
    {
        var change = topPadding - TopPadding;
        (TopPadding, shownOffset) = (topPadding, float.NaN);
        foreach (var slot in slots) slot?.Rectangle.AnchoredPosition -= new Vector2(0, change);
        Scroll.Content!.SetHeight(Scroll.Content.Height + change);
        Scroll.SetPosition(Scroll.Offset);
    }

    /// <summary>Keeps the position in the preferences from now on.</summary>
    /// <param name="key">Of the preference.</param>
    /// <param name="restore">Goes to where the list was; otherwise to the top.</param>
    public void RememberPosition(string key, bool restore)
    {
        rememberedPosition = new(key, 1);
        Scroll.SetNormalizedPosition(restore ? rememberedPosition.Value : 1);
        Remember();
    }

    /// <summary>Brings a collection into the middle, unless it is wholly in view.</summary>
    public bool TryFocusOn(IPlayableContentCollection collection)
    {
        var index = Array.FindIndex(entries, entry => entry.Collection == collection);
        if (index < 0) return false;

        var (top, bottom) = (GetTop(index), GetBottom(index));
        if (top < Scroll.Offset || bottom > Scroll.Offset + Scroll.Rectangle.Height) Scroll.SetPosition((top + bottom - Scroll.Rectangle.Height) / 2);
        return true;
    }

    /// <summary>Opens the preview of an art, if it is in the list.</summary>
    public void OpenArt(IPlayableContentItem art, bool instant)
    {
        var index = Array.FindIndex(entries, entry => entry.Art == art);
        if (index < 0) return;

        if (!IsNear(index, 0)) Scroll.SetPosition(GetTop(index) - TopPadding);
        RefreshSlots();
        ArtPreview.Display(((UIArtTileManager)slots[index]!).ArtTile!, art, art.Collection, instant);
    }

    protected override void OnLayout()
    {
        Previews?.Follow(Scroll);
        if (Scroll.Offset != shownOffset) RefreshSlots();
    }

    private void Remember() => rememberedPosition?.Value = Scroll.GetPosition();

    private float GetTop(int index) => TopPadding + places[index].YMin * scale;

    private float GetBottom(int index) => TopPadding + places[index].YMax * scale;

    private bool IsNear(int index, float reach) => GetBottom(index) > Scroll.Offset - reach && GetTop(index) < Scroll.Offset + Scroll.Rectangle.Height + reach;

    private void RefreshSlots()
    {
        shownOffset = Scroll.Offset;
        Previews?.Resume();
        var (top, bottom) = ((shownOffset - TopPadding) / scale, (shownOffset + Scroll.Rectangle.Height - TopPadding) / scale);
        for (var i = 0; i < places.Length; i++)
            if (slots[i] is not null && !IsNear(i, Reach)) Release(i);

        for (var i = 0; i < places.Length && places[i].YMin < bottom + Reach / scale; i++)
        {
            if (places[i].YMax <= bottom) PassedCount = Math.Max(PassedCount, i + 1);
            if (slots[i] is null && places[i].YMax > top - Reach / scale) Fill(i);
        }
    }

    private void Fill(int index)
    {
        var (idle, template) = entries[index].Art is null ? (idleCollectionSlots, collectionSlot) : (idleArtSlots, artSlot);
        var slot = slots[index] = idle.TryPop(out var used) ? used : template.Copy(Scroll.Content!.Node).Get<TileSlot>()!;
        var rectangle = slot.Rectangle;
        rectangle.AnchorMin = rectangle.AnchorMax = Vector2.UnitY;
        rectangle.SizeDelta = places[index].Size;
        rectangle.AnchoredPosition = new(SideMargin + places[index].Center.X * scale, -TopPadding - places[index].Center.Y * scale);
        slot.Node.LocalScale = new(scale, scale, 1);
        slot.Node.SetActive(true);
        var fromMiddle = GetTop(index) + GetBottom(index) - 2 * Scroll.Offset - Scroll.Rectangle.Height;
        Previews?.LoaderFactory.SetViewportPriority((int)Math.Abs(fromMiddle / (2 * places[index].Size.Y * scale)));
        slot.Show(entries[index], this);
    }

    private void Release(int index)
    {
        var slot = slots[index]!;
        slots[index] = null;
        slot.Clear();
        slot.Node.SetActive(false);
        (entries[index].Art is null ? idleCollectionSlots : idleArtSlots).Push(slot);
    }

    /// <summary>Lets go of all pictures, for a list that is put away. They come again when it shows.</summary>
    public void ReleaseAll()
    {
        for (var i = 0; i < slots.Length; i++)
            if (slots[i] is not null) Release(i);
        shownOffset = float.NaN;
        Previews?.Suspend();
    }
}

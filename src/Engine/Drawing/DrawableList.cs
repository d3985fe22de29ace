using System.Runtime.InteropServices;

namespace Orvane.Engine.Drawing;

/// <summary>All that can be drawn, in the order in which it was shown. Hundreds may go and come back in a frame.</summary>
internal sealed class DrawableList
{
    private readonly List<Drawable> shown = [];
    private readonly List<Drawable?> places = [];

    private bool isStale;

    public List<Drawable> All
    {
        get
        {
            if (isStale) Close();
            return shown;
        }
    }

    public void Add(Drawable drawable)
    {
        drawable.Place = places.Count;
        places.Add(drawable);
        isStale = true;
    }

    public void Remove(Drawable drawable)
    {
        if (drawable.Place < 0) return;

        places[drawable.Place] = null;
        drawable.Place = -1;
        isStale = true;
    }

    /// <summary>Closes the gaps of those that went.</summary>
    private void Close()
    {
        shown.Clear();
        foreach (var drawable in places)
        {
            if (drawable is null) continue;

            drawable.Place = shown.Count;
            shown.Add(drawable);
        }

        CollectionsMarshal.SetCount(places, shown.Count);
        for (var i = 0; i < shown.Count; i++) places[i] = shown[i];
        isStale = false;
    }
}

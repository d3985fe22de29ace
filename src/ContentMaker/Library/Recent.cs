namespace Orvane.ContentMaker.Library;

/// <summary>
/// What took long to work out for the last few arts, such as their cuts. The files of an art are asked for at about the same time:
/// the first one does the work, and the others wait for it.
/// </summary>
public sealed class Recent<T>(Func<PlannedArt, T> workOut, int capacity = 8)
{
    private readonly List<(PlannedArt Art, Lazy<T> Result)> entries = [];

    public T this[PlannedArt art]
    {
        get
        {
            Lazy<T>? result;
            lock (entries)
            {
                result = entries.Find(entry => ReferenceEquals(entry.Art, art)).Result;
                if (result is null) entries.Add((art, result = new Lazy<T>(() => workOut(art))));
                if (entries.Count > capacity) entries.RemoveAt(0);
            }

            return result.Value;
        }
    }
}

/*
 * Steps through a set of pages of which one is current, wrapping round at the ends if loop is set.
 * SetupBookmarks must run first: it picks the available pages, and all indices refer to that list.
 * ShowNext and ShowPrevious then hide the old page, show the new one and report the change through
 * the public callbacks.
 */
using Orvane.Engine;

namespace Orvane.Toolkit;

public enum BookMarksEdgeElementType
{
    First = 0,
    Last = 1,
}

/// <summary>Shows one of several pages, and moves to the next or the last one.</summary>
public abstract class UIBookmarks<T1, T2> : OrvaneSceneObject where T1 : struct, Enum where T2 : UIBookmarkElement<T1>
{
    /// <summary>
    /// The callbacks start as empty methods because they are invoked without a null check.
    /// </summary>
    public Action<BookMarksEdgeElementType> OnTryingSelectOutOfRange = static _ => { };
    public Action<BookMarksEdgeElementType> OnSelectEdgeElement = static _ => { };
    public Action<T1> OnNewBookmarkSelect = static _ => { };

    [Field] private List<T2> bookmarks = [];
    [Field] private bool loop;
    private List<UIBookmarkElement<T1>> availableBookmarks = [];
    private int currentIndex;

    public int CurrentIndex
    {
        get => currentIndex;
        set
        {
            currentIndex = value;
            if (loop) return;

            // Two separate checks, since a single page is both first and last and reports both. A
            // looping set has no edges and reports neither.
            if (IsSelectedFirstElement) OnSelectEdgeElement(BookMarksEdgeElementType.First);
            if (IsSelectedLastElement) OnSelectEdgeElement(BookMarksEdgeElementType.Last);
        }
    }

    public int LastIndex => availableBookmarks.Count - 1;
    public int NextIndex => GetElementIndex(1);
    public int PreviousIndex => GetElementIndex(-1);
    public bool IsSelectedFirstElement => currentIndex == 0;
    public bool IsSelectedLastElement => currentIndex == LastIndex;
    public UIBookmarkElement<T1> CurrentElement => availableBookmarks[currentIndex];
    public UIBookmarkElement<T1> NextElement => availableBookmarks[NextIndex];
    public UIBookmarkElement<T1> PreviousElement => availableBookmarks[PreviousIndex];
    public UIBookmarkElement<T1> FirstElement => availableBookmarks[0];
    public UIBookmarkElement<T1> LastElement => availableBookmarks[^1];

    public UIBookmarkElement<T1> GetElement(int indexDifference) => availableBookmarks[GetElementIndex(indexDifference)];

    /// <summary>
    /// The pages keep the order of the bookmarks field, not that of bookmarksToShow. At least one
    /// of them must match, as the current element is read at the end.
    /// </summary>
    public void SetupBookmarks(List<T1> bookmarksToShow, int indexToSelect)
    {
        availableBookmarks = [];
        foreach (var bookmark in bookmarks)
        {
            if (bookmarksToShow.Contains(bookmark.BookmarkType)) availableBookmarks.Add(bookmark);
            else bookmark.SetActive(false);
        }

        foreach (var bookmark in availableBookmarks) bookmark.Hide(instant: true, null);
        if (indexToSelect >= availableBookmarks.Count)
        {
            OVL.Error("List not contains enough items to select chosen index!");
            indexToSelect = 0;
        }

        // Set before the callback, so that listeners already see the new CurrentElement.
        CurrentIndex = indexToSelect;
        OnNewBookmarkSelect(CurrentElement.BookmarkType);
        CurrentElement.Show(instant: true, null);
    }

    public void ShowNext() => PerformTransition(1);

    public void ShowPrevious() => PerformTransition(-1);

    private void PerformTransition(int step)
    {
        // Ends what is still running from an earlier step before a new pair of animations begins.
        foreach (var bookmark in availableBookmarks) bookmark.SkipAnimation();
        if (!loop && (step < 0 ? IsSelectedFirstElement : IsSelectedLastElement))
        {
            // At an edge the page stays as it is and just the attempt is reported.
            OnTryingSelectOutOfRange(step < 0 ? BookMarksEdgeElementType.First : BookMarksEdgeElementType.Last);
            return;
        }

        var next = GetElementIndex(step);
        // CurrentElement still means the old page here; the index may change only after this call.
        CurrentElement.Hide(instant: false, null);
        availableBookmarks[next].Show(instant: false, null);
        CurrentIndex = next;
        OnNewBookmarkSelect(CurrentElement.BookmarkType);
    }

    private int GetElementIndex(int difference)
    {
        var count = availableBookmarks.Count;
        // The remainder of a negative number is negative in C#, hence the added count: with three
        // pages, one back from 0 is (-1 + 3) % 3 = 2. Without loop the index stops at the ends, so
        // there NextElement is the current page.
        return loop ? ((currentIndex + difference) % count + count) % count : Math.Clamp(currentIndex + difference, 0, count - 1);
    }
}

public sealed class UIApplePencilBookmarks : UIBookmarks<ApplePencilPopupBookmarkType, UIApplePencilBookmark>;

namespace Orvane.Gameplays.CrossStitch;

/// <summary>The wall on which a stitched picture hangs between others of its collection. Lengths are in units of the room.</summary>
public sealed class CrossStitchCompleteAnimationView : FinishWallView
{
    [Inject] private readonly IGameResources _gameResources = null!;
    [Field] private Group _fadeGroup = null!;
    [Field] private float _fadeDuration = 0.3f;
    [Field] private float _bgInnerXGap = 17.5f;
    [Field] private float _bgVerticalGap = 35;
    [Field] private Vector3 _introCameraPosition = new(0, 115, -17);
    [Field] private float introCameraPitch = 82;

    /// <summary>Seconds for which the picture is left alone after the camera has stopped.</summary>
    [Field] private float _shadowLightTailDuration = 2;

    public Task FadeToBlack() => FadeOverlay(0, 1);

    public Task FadeFromBlack() => FadeOverlay(1, 0);

    public void RepositionRigToPicture(Vector3 picture)
    {
        Position = picture;
        _frame.SetActive(true);
        SetWallReveal(1);
    }

    /// <param name="main">The size of the finished picture.</param>
    /// <param name="pictures">Upper left, upper right, lower left, lower right; a missing one leaves its place empty.</param>
    public void SpawnBackgroundPictures(Cell main, IReadOnlyList<Texture?> pictures)
    {
        foreach (var (slot, picture) in pictures.Take(4).Index())
        {
            if (picture == null) continue;
            var size = new Cell(picture.Width, picture.Height);
            var frame = _frame.Copy(Node, "WallPicture_" + picture.Name);
            FitFrame(frame, size);
            var reach = size.ToVector() / 2 + new Vector2(_bgInnerXGap, _bgVerticalGap) * Unit + new Vector2(BareCells, main.Y / 2f + 2 * BareCells);
            frame.LocalPosition = new Vector3(slot % 2 == 0 ? -reach.X : reach.X, 0, slot < 2 ? reach.Y : -reach.Y);
            Sew(picture, size, frame);
        }
    }

    public void SnapCameraToCheckpoint()
    {
        _cameraManipulator.Move(new BoardPosition(Position + _introCameraPosition * Unit));
        _cameraManipulator.Rotate(BoardQuaternion.Euler(introCameraPitch, 0, 0));
    }

    public async Task PlayWallEntryAnimation(float duration, Bounds bounds, Action<float> onRevealProgress)
    {
        await PullBack(duration, bounds, onRevealProgress);
        await Async.Delay(_shadowLightTailDuration);
    }

    private Task FadeOverlay(float from, float to)
    {
        _fadeGroup.Node.SetActive(true);
        return RunAnimation(_fadeDuration, time =>
        {
            _fadeGroup.Alpha = float.Lerp(from, to, time);
            if (time >= 1 && to == 0) _fadeGroup.Node.SetActive(false);
        });
    }

    private void Sew(Texture picture, Cell size, Node frame)
    {
        var cloth = _gameResources.Spawn<CanvasView>("CrossStitchCanvas", frame);
        var map = _gameResources.Spawn<CrossStitchFlatMapView>("CrossStitchFlatMap", frame);
        var threads = picture.GetPixels().Distinct().Where(color => !IsTransparentColor(color)).Take(SymbolSheetLayout.SlotCount);
        cloth.CreateCanvas(picture, [.. threads.Select(color => new DMCColor("", "", color))]);
        cloth.Material.SetFloat("_Picture_Blend", 0);
        cloth.Position = frame.Position - new Vector3(size.X / 2f - 0.5f, 0.03f, size.Y / 2f - 0.5f);
        FabricCanvasController.Trim(cloth);
        map.InitializeTextures(size, cloth.Position);

        var colors = new StitchColorResolver();
        for (var x = 0; x < size.X; x++)
        for (var y = 0; y < size.Y; y++)
        {
            if (IsTransparentColor(picture.GetPixel(x, y))) continue;
            var (thread, shadow) = colors.GetThreadColors(picture.GetPixel(x, y));
            map.UpdateStitch(new Cell(x, y), thread, shadow);
            cloth.SetCovered(new Cell(x, y), 1);
        }
    }

    /// <summary>Patterns mark bare cloth with pure red.</summary>
    private static bool IsTransparentColor(Color color) => color is { A: < 0.5f } or { R: >= 0.96f, G: <= 0.04f, B: <= 0.04f };
}

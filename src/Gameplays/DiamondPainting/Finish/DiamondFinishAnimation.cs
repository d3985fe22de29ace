namespace Orvane.Gameplays.DiamondPainting;

public interface IFinishAnimationView
{
    void Init();

    /// <param name="bounds">Of the picture.</param>
    /// <param name="width">Of the picture, in cells.</param>
    /// <param name="duration">In seconds.</param>
    /// <param name="backgroundMain">Of the wall.</param>
    /// <param name="stainsColor">Of its stains.</param>
    Task PlayWallEntryAnimation(Bounds bounds, int width, float duration, Color backgroundMain, Color stainsColor);

    Node GetNewParent();

    /// <summary>The fewer pixels a cell has from where the camera is, the less.</summary>
    float MixValueToReduceMoireEffect();

    void TransferFinishedObjectAndPrepareEnviro(int width, int height);

    Task PlayElementsEntryAnimation();
}

/// <summary>The wall with its lamp. Lengths of lamp and ways are in units of the room.</summary>
public sealed class DiamondFinishAnimation : FinishWallView, IFinishAnimationView
{
    [Field] private MeshRenderer _lamp = null!;
    [Field] private MeshRenderer _lampFakeShadow = null!;
    [Field] private MeshRenderer _fakeLampLight = null!;
    [Field] private Light _spotLight = null!;
    [Field] private float lampAbovePicture = 21;
    [Field] private float halfTube = 20;
    [Field] private Curve frameMoveY = new(new(0, 0), new(0.571868f, 0.7403813f, 1.863957f, 1.863957f), new(1, 1));
    [Field] private Curve frameMoveZ = new(new(0, 0), new(0.5018795f, 0.9431839f, 0.7522979f, 0.7522979f), new(1, 1));
    [Field] private Curve spotLightStrength = new(new(0, 0), new(0.04f, 0.65f, 0.6294321f, 0.6294321f), new(1, 1));
    [Field] private Curve lampMoveY = Curve.EaseInOut();
    [Field] private Curve lampMoveZ = Curve.EaseInOut();
    [Field] private Curve _easeCurve = Curve.EaseInOut();
    private FinishWall room = null!;
    private Vector3 _lampPosStart;
    private float _spotLightIntensityStart;

    /// <summary>From the moulding to the top of the lamp's arms.</summary>
    public override float RoomAboveFrame => (lampAbovePicture + 2) * Unit;

    /// <summary>Over the wall, which lies over the gems.</summary>
    private Vector3 FrameTarget => _bounds.Center with { Y = 0.5f };

    private Vector3 LampTargetPosition => FrameTarget with { Z = _bounds.Max.Z + lampAbovePicture * Unit };

    public void Init()
    {
        room = new FinishWall(_wall, _shadow);
        (_spotLightIntensityStart, _framePosStart, _lampPosStart) = (_spotLight.Strength, _frame.Position, _lamp.Position);
        SetLampLight(0);
        room.SetShadowAlpha(0);
    }

    public Task PlayWallEntryAnimation(Bounds bounds, int width, float duration, Color backgroundMain, Color stainsColor)
    {
        _bounds = bounds;
        _backgroundMain = backgroundMain;
        _stainsColor = stainsColor;
        size = new Cell(width, (int)MathF.Round(bounds.Size.Z));
        room.Prepare(backgroundMain, stainsColor, Unit);
        SetShadowScale(width);
        Async.Run(() => RunAnimationNotClamped(duration, seconds => room.SetShadowAlpha(_easeCurve.Evaluate(seconds - 0.5f))));
        return PullBack(duration, _easeCurve, (_, way) => room.SetWallReveal(way));
    }

    public void SetShadowScale(int width) => room.SetShadowScale(width);

    public float MixValueToReduceMoireEffect()
    {
        var seenHeight = 2 * _cameraManipulator.GetPosition().h * MathF.Tan(float.DegreesToRadians(_targetFieldOfView / 2));
        return Screen.Width / (seenHeight * _cameraManipulator.GetAspectRatio()) * 0.05f;
    }

    public async Task PlayElementsEntryAnimation()
    {
        room.WallMaterial.SetFloat("_Half_Tube", halfTube);
        _lamp.Node.LocalScale = new Vector3(Unit);
        _lamp.Lay(BoardNodes.Centered(new Vector2(2 * halfTube + 4, 4)), BoardNodes.Centered(new Vector2(2)));
        _fakeLampLight.Lay(new Rect(-halfTube - 10, -12, 2 * halfTube + 20, 20), BoardNodes.Centered(new Vector2(2)));
        _lampFakeShadow.Lay(new Rect(-halfTube - 6, -6, 2 * halfTube + 12, 16), BoardNodes.Centered(new Vector2(2)));
        MoveLamp(0);
        MoveFrame(0);
        _lamp.Node.SetActive(true);
        _frame.Node.SetActive(true);

        await Task.WhenAll(RunAnimation(0.8f, MoveLamp), RunAnimationNotClamped(1.1f, MoveFrame));
        await RunAnimation(1, time => SetLampLight(spotLightStrength.Evaluate(time)));
        await Async.Delay(0.5f);
    }

    /// <summary>All of it once more.</summary>
    public void PlayFullAnimation()
    {
        foreach (var part in new Component[] { _frame, _lamp, _shadow }) part.Node.SetActive(false);
        SetLampLight(0);
        Async.Run(async () =>
        {
            await PlayWallEntryAnimation(_bounds, size.X, 2, _backgroundMain, _stainsColor);
            await PlayElementsEntryAnimation();
        });
    }

    private void MoveLamp(float time) => _lamp.Position =
        LampTargetPosition + _lampPosStart * Unit * (Vector3.One - new Vector3(time, lampMoveY.Evaluate(time), lampMoveZ.Evaluate(time)));

    private void MoveFrame(float seconds) => _frame.Position =
        FrameTarget + _framePosStart * Unit * (Vector3.One - new Vector3(seconds, frameMoveY.Evaluate(seconds), frameMoveZ.Evaluate(seconds)));

    private void SetLampLight(float strength)
    {
        _spotLight.Strength = strength * _spotLightIntensityStart;
        _frame.ShadowMaterial.SetFloat("_Strength", strength);
        _lamp.Material!.SetFloat("_Strength_Factor", strength);
        _fakeLampLight.Material!.SetFloat("_Strength_Factor", strength);
        _lampFakeShadow.Material!.SetFloat("_Strength", strength);
        room.ShadowMaterial.SetFloat("_Blend", strength);
    }
}

namespace Orvane.Gameplays.Coloring;

/// <summary>The colours of the picture with the numbers that the player sees.</summary>
public sealed class ArtColorsPalette
{
    private readonly List<Info> realColorsInfo = [];

    /// <param name="VisualId">From 1 on, without the colours that the picture does not use.</param>
    public sealed record Info(Color Color, int Id, int VisualId, bool IsAvailableInArt);

    public ArtColorsPalette(SVGDocument document, ArtMetaData artMetaData)
    {
        HashSet<int> used = [.. document.RootElement.ElementList.Select(static shape => (int)shape.Paintable.CorrectColor)];
        var number = 1;
        for (var id = 0; id < artMetaData.palette.Count; id++)
        {
            var isUsed = used.Contains(id);
            realColorsInfo.Add(new Info(artMetaData.palette[id], id, number, isUsed));
            if (isUsed) number++;
        }
    }

    public List<Info> GetColors() => realColorsInfo;

    public Info GetColorInfo(int id) => (uint)id < (uint)realColorsInfo.Count ? realColorsInfo[id] : new Info(Color.Black, id, -1, false);
}

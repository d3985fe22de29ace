/*
 * Draws a table with one row for each thread and lays it to the left of the picture. CreateLegend
 * corrects the settings and passes the palette to HandleImageProcessed, which draws, uploads and
 * assigns the textures and fits the mesh to the number of rows. The fill texture holds the
 * coloured swatches with their symbols, the frame texture holds lines and text as ink in its red
 * channel. PlaceBeside needs the finished textures and mesh, so it comes after CreateLegend; from
 * then on OnLateUpdate slides the table along the picture's side.
 */
using Orvane.ArtScene;

namespace Orvane.Gameplays.DiamondPainting;

/// <summary>The table beside the picture: number, symbol and code of each thread. It is drawn once, into two textures.</summary>
public sealed class LegendRenderer : OrvaneSceneObject
{
    private const string LEGEND_FILL_PROP = "_Legend_Fill";
    private const string LEGEND_FRAME_PROP = "_Legend_Frame";
    private const string TextureName = "Diamond_Gameplay_LegendAtlas";
    private const string UsualCharacters = "1234567890ACDEFGHJKLMNOPRSTUWXYZ#%/+<&?▲●Blankcru";

    /// <summary>In cells: beside a very small picture the table would shrink until nobody could read it.</summary>
    private const float LeastWidth = 4;
    /// <summary>
    /// In cells, between the table and the picture.
    /// </summary>
    private const float Gap = 1;

    /// <summary>In pixels: where the signs at the left of the header end, the way on which the table steps aside for them, and what it keeps clear of.</summary>
    private const float EndOfSigns = 640, WayAside = 100, Rim = 24;

    /// <summary>
    /// Paired with the columns in order; with fewer columns the later headers are dropped.
    /// </summary>
    private static readonly string[] Headers = ["NO", "CODE", "DMC"];

    [Field] public int textureWidth = 256;
    [Field] public int fontWeight = 600;
    [Field] public int fontSize = 31;
    [Field] public int headerFontSize = 31;
    [Field] public int fixedRowHeight = 46;
    [Field] public Color headerTextColor = Color.White;

    /// <summary>Its red tells how much of the ink the lines take.</summary>
    [Field] public Color frameColor = Color.White;

    [Field] public int outerFrameThickness = 5;
    [Field] public int internalLineThickness = 3;
    [Field] public int textVerticalOffset;
    [Field] public int symbolGlyphPadding = 4;
    /// <summary>
    /// Shares of the width left after frame and lines, for number, swatch and code. The last column
    /// takes what remains, whatever its share says.
    /// </summary>
    [Field] public List<float> columnWidths = [0.25f, 0.375f, 0.375f];
    [Field] public MeshRenderer _meshRenderer = null!;
    [Field] private float defaultLegendAreaDepthUnits = 3.191f;
    /// <summary>
    /// The number of rows for which the default depth above is right.
    /// </summary>
    [Field] private int defaultNumberOfColors = 22;
    /// <summary>
    /// Points of the mesh between these two depths form the lower edge that moves with the number
    /// of rows. The default edge at -3.191 lies between them, the upper edge at 0 does not.
    /// </summary>
    [Field] private float movingEdgeZThresholdMin = -3.6f;
    [Field] private float movingEdgeZThresholdMax = -3;

    /// <summary>In cells of a picture 81 cells long, unless the table would be longer than the picture.</summary>
    [Field] private float widthBesideUsualPicture = 11;

    [Inject] private readonly ICameraRigCoordinatesTranslator _coordinatesTranslator = null!;
    [Inject] private readonly IInteractableAreaAdjust _interactableArea = null!;
    private Texture? _legendFillTexture;
    private Texture? _legendFrameTexture;
    private IReadOnlyList<DMCColor> _currentDmcColors = [];
    private Texture? _symbolsTexture;
    private bool _isInitialized;
    /// <summary>
    /// The edge is moved from where it stands, so a second pass would add to the first.
    /// </summary>
    private bool _meshAdjustedOnce;

    /// <summary>Where its upper edge lies beside the picture, while both ends of the table do.</summary>
    private (float Lowest, float Highest) places;

    public Material Material => _meshRenderer.Material!;

    /// <summary>In cells, with the gap towards the picture.</summary>
    public float WidthOnCanvas => Gap + Node.LocalScale.X;

    /// <summary>
    /// From one row to the next, line included: 46 + 3 = 49 pixels by default.
    /// </summary>
    private int RowStep => fixedRowHeight + internalLineThickness;

    /// <summary>One unit wide, from its upper right corner.</summary>
    private Mesh OwnMesh => _meshRenderer.Mesh ??=
        Node.Own(BoardNodes.GroundMesh(new Rect(-1, -defaultLegendAreaDepthUnits, 1, defaultLegendAreaDepthUnits), BoardNodes.Whole));

    /// <summary>
    /// Only the first call takes the palette and the symbols; later ones just check the settings.
    /// After an empty palette there are no textures, and PlaceBeside does nothing.
    /// </summary>
    public void CreateLegend(IReadOnlyList<DMCColor>? colorPalette, Texture? symbolsTexture)
    {
        if (Math.Abs(columnWidths.Sum() - 1) > 0.01f) OVL.Error("LegendRenderer: Column widths do not sum to 1.0!");
        // Has to precede the drawing, which computes its rows and columns from these values.
        Correct(ref fixedRowHeight, 1, 20, "LegendRenderer: fixedRowHeight invalid, setting to 20.");
        Correct(ref outerFrameThickness, 0, 0, "LegendRenderer: outerFrameThickness invalid, setting to 0.");
        Correct(ref internalLineThickness, 0, 0, "LegendRenderer: internalLineThickness invalid, setting to 0.");
        if (_isInitialized) return;

        (_symbolsTexture, _isInitialized) = (symbolsTexture, true);
        if (colorPalette is { Count: > 0 }) HandleImageProcessed(colorPalette);
    }

    /// <summary>
    /// An empty palette wipes existing textures but keeps them, and creates none.
    /// </summary>
    public void HandleImageProcessed(IReadOnlyList<DMCColor>? colorPalette)
    {
        _currentDmcColors = colorPalette ?? [];
        if (_currentDmcColors.Count > 0) GenerateLegend();
        else
        {
            _legendFillTexture?.Pixels.Clear();
            _legendFrameTexture?.Pixels.Clear();
        }

        // Uploaded once after all the drawing, not for each change.
        _legendFillTexture?.Upload();
        _legendFrameTexture?.Upload();
        Material.SetTexture(LEGEND_FILL_PROP, _legendFillTexture);
        Material.SetTexture(LEGEND_FRAME_PROP, _legendFrameTexture);
        AdjustMeshVertices(_currentDmcColors.Count);
    }

    /// <summary>To the left of a picture's upper corner, in the proportions of the textures.</summary>
    public void PlaceBeside(Cell picture)
    {
        // Without a table places keeps its default, which also keeps OnLateUpdate idle.
        if (_legendFillTexture is not { } table) return;
        var width = Math.Max(widthBesideUsualPicture * BoardNodes.RoomUnit(picture), LeastWidth);
        // The smaller scale wins, so the table is neither wider than planned nor longer than the
        // picture. At 256 by 1134 pixels and a width of 11, a picture 81 cells high gives 11 / 256
        // = 0.043, one 40 cells high gives 40 / 1134 = 0.035 and a table only 9 cells wide.
        var cellsForPixel = Math.Min(width / table.Width, picture.Y / (float)table.Height);
        // The origin is the middle of cell (0, 0), so the picture reaches from -0.5 to its height
        // less 0.5. A table 48.7 cells long in a picture of 81 may have its upper edge from 48.2
        // to 80.5. The limit set by the picture's height keeps Lowest from passing Highest, which
        // Clamp requires.
        places = (table.Height * cellsForPixel - 0.5f, picture.Y - 0.5f);
        LocalPosition = new Vector3(-0.5f - Gap, 0, places.Highest);
        // The mesh is one unit wide, so its X scale is the width itself. Its length depends on the
        // number of rows and has to be divided out, which needs up-to-date bounds.
        Node.LocalScale = new Vector3(table.Width * cellsForPixel, 1, table.Height * cellsForPixel / OwnMesh.Bounds.Size.Z);
    }

    /// <summary>Whoever is near and moves down takes the table along, which stays clear of the header.</summary>
    protected override void OnLateUpdate()
    {
        if (places == default) return;

        // The position is the right edge, so the left edge is one table width further left.
        var left = _coordinatesTranslator.BoardToScreen(new BoardPosition(Position - Vector3.UnitX * Node.LocalScale.X)).Position.X;
        var belowSigns = _interactableArea.GetSafeArea()?.YMax ?? Screen.Height;
        // Up to 640 pixels from the left the table stays below the signs, from 740 on it may use
        // the full height, and between them the limit slides. With signs ending at 1000 on a
        // screen 1080 high, a left edge at 690 gives 1040 - 24 = 1016.
        var top = float.Lerp(belowSigns, Screen.Height, Math.Clamp((left - EndOfSigns) / WayAside, 0, 1)) - Rim;
        // The last term is the parent's offset; taking it off turns the board's Z into a local
        // one, comparable with places.
        var seen = _coordinatesTranslator.ScreenToBoard(new ScreenPosition(left, top)).Position.Z - (Position.Z - LocalPosition.Z);
        LocalPosition = LocalPosition with { Z = Math.Clamp(seen, places.Lowest, places.Highest) };
    }

    protected override void OnDispose()
    {
        Destroy(_legendFillTexture);
        Destroy(_legendFrameTexture);
        base.OnDispose();
    }

    private void Correct(ref int setting, int least, int instead, string warning)
    {
        if (setting >= least) return;
        OVL.Warning(warning);
        setting = instead;
    }

    private void GenerateLegend()
    {
        // Leaves before Renew, so textures drawn earlier survive when there are no columns.
        if (GetColumns() is not { } columns) return;
        // A header row, one step for each thread and the frame at both ends: 22 threads give 22 *
        // 49 + 46 + 10 = 1134.
        var height = _currentDmcColors.Count * RowStep + fixedRowHeight + 2 * outerFrameThickness;
        var (fill, frame) = (Renew(ref _legendFillTexture, PixelFormat.Rgba8, height), Renew(ref _legendFrameTexture, PixelFormat.R8, height));
        // The codes of the threads are added so that unusual letters in them have a glyph too, and
        // Distinct asks for each character once.
        var characters = string.Concat((UsualCharacters + string.Concat(_currentDmcColors.Select(thread => thread.Id)) + "NODMC").Distinct());
        // The sheet gets at least size 1; DrawTextSoftware reports a size of zero or less and
        // draws nothing.
        var font = new GlyphSheet(characters, Math.Max(fontSize, 1), fontWeight);
        var headerFont = new GlyphSheet(string.Concat(Headers), Math.Max(headerFontSize, 1), fontWeight);

        // Rows count upwards from the lower edge of the texture. The header starts at 1134 - 5 -
        // 46 = 1083, and the 22nd thread at 1083 - 22 * 49 = 5, right on the frame.
        var y = height - outerFrameThickness - fixedRowHeight;
        DrawLines(frame, columns, y);
        foreach (var (header, column) in Headers.Zip(columns)) DrawTextSoftware(frame, header, column, y, headerFont, headerFontSize);
        foreach (var (slot, thread) in _currentDmcColors.Index())
        {
            // Steps down first, because y still points at the header.
            y -= RowStep;
            DrawTextSoftware(frame, $"{slot + 1:00}", columns[0], y, font, fontSize);
            if (columns.Count > 1) DrawSwatch(fill, thread.CurrentColor, slot, columns[1], y);
            if (columns.Count > 2) DrawTextSoftware(frame, thread.Id, columns[2], y, font, fontSize);
        }

        // The outermost pixels stay empty, so that the table has a soft edge.
        DrawRim(fill, 1, default);
        // Has to come last, since DrawLines fills the frame right to the edge.
        DrawRim(frame, 1, default);
        DestroyNow(font);
        DestroyNow(headerFont);
    }

    /// <summary>
    /// Gives the left edge and width of each column in pixels. By default 256 - 10 - 6 = 240 pixels
    /// are shared as 60, 90 and 90, starting at 5, 68 and 161.
    /// </summary>
    private List<(int X, int Width)>? GetColumns()
    {
        var count = columnWidths.Count;
        var content = textureWidth - 2 * outerFrameThickness - Math.Max(count - 1, 0) * internalLineThickness;
        // Too narrow a texture is reported but still drawn, with at least one pixel of content for
        // each column.
        if (content < count) OVL.Error($"LegendRenderer: Texture width {textureWidth} is too small. Adjust settings.");
        content = Math.Max(content, count);
        // Content is now at least the number of columns, so only an empty list of widths ends
        // here.
        if (content < 1 || count == 0)
        {
            OVL.Error("LegendRenderer: Total content area width is zero or negative.");
            return null;
        }

        List<(int X, int Width)> columns = [];
        var used = 0;
        for (var i = 0; i < count; used += columns[i++].Width)
        {
            // Truncation loses fractions of pixels; the last column takes them up, so the table
            // ends exactly at the frame.
            var width = i < count - 1 ? (int)(columnWidths[i] * content) : content - used;
            columns.Add((outerFrameThickness + used + i * internalLineThickness, Math.Max(width, 0)));
        }
        return columns;
    }

    /// <summary>
    /// The height follows the number of rows, so a new drawing gets a new texture and the old one
    /// is destroyed.
    /// </summary>
    private Texture Renew(ref Texture? kept, PixelFormat format, int height)
    {
        Destroy(kept);
        return kept = new Texture(textureWidth, height, format, mipmaps: true) { Name = TextureName };
    }

    private void DrawLines(Texture frame, List<(int X, int Width)> columns, int headerY)
    {
        // One line under the header and under each row but the last, which rests on the outer
        // frame.
        for (var row = 0; row < _currentDmcColors.Count; row++)
            DrawRectOnTexture(frame, 0, headerY - row * RowStep - internalLineThickness, frame.Width, internalLineThickness, frameColor);
        foreach (var (x, _) in columns.Skip(1)) DrawRectOnTexture(frame, x - internalLineThickness, 0, internalLineThickness, frame.Height, frameColor);
        DrawRim(frame, outerFrameThickness, frameColor);
    }

    private void DrawSwatch(Texture fill, Color color, int slot, (int X, int Width) column, int y)
    {
        // The symbol's square fits the smaller side of the cell less the padding: min(90, 46) - 8
        // = 38. Large paddings still leave one pixel.
        var side = Math.Max(1, Math.Min(column.Width, fixedRowHeight) - 2 * Math.Max(0, symbolGlyphPadding));
        var square = new Rect(column.X + (column.Width - side) / 2, y + (fixedRowHeight - side) / 2, side, side);
        // Reaches one pixel beyond the cell on each side, under the surrounding lines, so that no
        // empty seam shows beside them.
        DrawRectOnTexture(fill, column.X - 1, y - 1, column.Width + 2, fixedRowHeight + 2, color);
        // The slot goes along to choose the symbol, so the order of the threads matters. A nearly
        // clear thread gets the header's text colour instead of one derived from its own.
        SymbolCellBlitter.Blit(_symbolsTexture, slot, fill, square, color.A < 0.1f ? headerTextColor : ColorTypeCategorisation.CategoriseColor(color));
    }

    private void DrawTextSoftware(Texture frame, string text, (int X, int Width) column, int y, GlyphSheet font, int size)
    {
        if (size <= 0)
        {
            OVL.Error("Invalid font size");
            return;
        }

        // Centres the text by the sum of its advances. Text too wide for the column starts at its
        // left edge and is cut at the right.
        var pen = column.X + Math.Max(0, column.Width - text.Sum(letter => font.Find(letter)?.Advance ?? 0)) / 2;
        // On one line: centring each letter by its own height would make small ones dance.
        var baseline = y + textVerticalOffset + (int)(fixedRowHeight - 0.72f * size) / 2;
        var right = Math.Min(column.X + column.Width, frame.Width);
        foreach (var letter in text)
        {
            if (font.Find(letter) is not { } glyph)
            {
                OVL.Error($"Failed GetCharInfo '{letter}'");
                // Leaves a gap of half the size, so that the rest of the text stays readable.
                pen += size / 2;
                continue;
            }

            // From the glyph's share of the sheet to its first pixel there.
            var source = Vector2.Round(glyph.Uv.Min * new Vector2(font.Texture.Width, font.Texture.Height));
            var (left, bottom) = ((int)MathF.Round(pen + glyph.MinX), baseline + (int)glyph.MinY);
            // Both loops start and end where glyph and cell overlap, so letters never run over the
            // lines. For a cell at 100 and a glyph starting at 97, the first three rows are
            // skipped. Pixels without coverage are not written and so do not erase a neighbouring
            // letter.
            for (var row = Math.Max(y - bottom, 0); row < glyph.Size.Y && bottom + row < y + fixedRowHeight; row++)
            for (var x = Math.Max(column.X - left, 0); x < glyph.Size.X && left + x < right; x++)
                if (font.Texture.GetPixel((int)source.X + x, (int)source.Y + row).A is > 0 and var coverage)
                    frame.SetPixel(left + x, bottom + row, new Color(coverage * headerTextColor.A, 0, 0));
            pen += glyph.Advance;
        }
    }

    private void AdjustMeshVertices(int rows)
    {
        // Each row above or below the default moves the lower edge by 3.191 / 22 = 0.145: with 24
        // rows it goes from -3.191 to about -3.481.
        if (_meshAdjustedOnce || defaultNumberOfColors < 1) return;
        _meshAdjustedOnce = true;
        foreach (ref var point in OwnMesh.EditPoints())
            if (point.Z >= movingEdgeZThresholdMin && point.Z <= movingEdgeZThresholdMax)
                point.Z -= defaultLegendAreaDepthUnits / defaultNumberOfColors * (rows - defaultNumberOfColors);
        // PlaceBeside divides by the length of these bounds.
        OwnMesh.RecomputeBounds();
    }

    private static void DrawRim(Texture texture, int thickness, Color color)
    {
        foreach (var y in new[] { 0, texture.Height - thickness }) DrawRectOnTexture(texture, 0, y, texture.Width, thickness, color);
        foreach (var x in new[] { 0, texture.Width - thickness }) DrawRectOnTexture(texture, x, 0, thickness, texture.Height, color);
    }

    private static void DrawRectOnTexture(Texture texture, int x, int y, int width, int height, Color color)
    {
        (x, y) = (Math.Max(x, 0), Math.Max(y, 0));
        // Cut at the texture's edges, so callers may pass rectangles that reach beyond them.
        for (var row = y; row < Math.Min(y + height, texture.Height); row++)
        for (var column = x; column < Math.Min(x + width, texture.Width); column++)
            texture.SetPixel(column, row, color);
    }
}

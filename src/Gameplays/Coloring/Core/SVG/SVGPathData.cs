/*
 * Flattens path text into lines of transformed points. The static Read makes one instance per
 * text; the private Read cuts the text at command letters, ReadNumbers fills parms with the
 * numbers behind a letter, and Draw turns them into points through Add, AddCubic, AddQuadratic and
 * AddArc, which all end in Finish. The fields current, control, start and firstPoint stay in the
 * coordinates of the text, while finished points in line and output are transformed already.
 * Mixing the two would transform points twice or not at all.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>
/// Turns the "d" attribute of a path into lines of points. Numbers stand apart by commas or by the minus of the next one;
/// a blank is no separator. A command that lacks numbers draws nothing.
/// </summary>
public sealed class SVGPathData(Matrix3x2 transform)
{
    private const float CurveDetail = 1.5f;

    [ThreadStatic] private static List<float>? spareNumbers;

    /// <summary>
    /// Shared by the instances made on one thread, to spare a list per path. That holds as long as
    /// one is done before the next begins; ReadNumbers clears what the last one left.
    /// </summary>
    private readonly List<float> parms = spareNumbers ??= [];
    private readonly List<List<Vector2>> output = [];
    private List<Vector2> line = [];
    private SVGPathSegTypes lastCommand;
    private Vector2? firstPoint;
    /// <summary>
    /// Where the running line began; null between lines, so that Finish takes the next end point.
    /// </summary>
    private Vector2? start;
    private Vector2 current;
    private Vector2 control;

    public static List<List<Vector2>> Read(string text, Matrix3x2 transform) => new SVGPathData(transform).Read(text);

    private List<List<Vector2>> Read(string text)
    {
        const string commands = "ZzMmLlCcSsQqTtAaHhVv";
        var rest = text.AsSpan();
        var at = rest.IndexOfAny(commands);
        while (at >= 0 && at < rest.Length)
        {
            var command = rest[at];
            rest = rest[(at + 1)..];
            at = rest.IndexOfAny(commands);
            ReadNumbers(at < 0 ? rest : rest[..at]);
            Draw(command);
        }

        // A Z has handed its line over already; other paths end with one still open.
        if (lastCommand != SVGPathSegTypes.Close) EndLine();
        return output;
    }

    private void ReadNumbers(ReadOnlySpan<char> text)
    {
        parms.Clear();
        while (!text.IsEmpty)
        {
            var isNegative = text[0] == '-';
            if (isNegative) text = text[1..];
            var end = text.IndexOfAny(',', '-');
            var number = end < 0 ? text : text[..end];
            // Two commas in a row leave an empty piece, which counts as no number: '10-5,,3' gives
            // 10, -5 and 3.
            if (!number.IsEmpty) parms.Add(isNegative ? -FloatMethodsForSvg.FloatFromString(number) : FloatMethodsForSvg.FloatFromString(number));
            // A comma ends here; a minus belongs to what follows.
            text = end < 0 ? default : text[(text[end] == ',' ? end + 1 : end)..];
        }
    }

    private void Draw(char command)
    {
        var kind = char.ToUpperInvariant(command);
        if (kind == 'Z')
        {
            Close();
            return;
        }

        var isRelative = char.IsLower(command);
        var count = kind switch { 'H' or 'V' => 1, 'M' or 'L' or 'T' => 2, 'Q' or 'S' => 4, 'C' => 6, _ => 7 };
        // One command may bring several sets: 'l' with five numbers draws two lines and drops the
        // fifth. Since origin is taken anew in each round, a relative set starts where the one
        // before it ended.
        for (var i = 0; i + count <= parms.Count; i += count)
        {
            var origin = isRelative ? current : Vector2.Zero;
            switch (kind)
            {
                case 'M':
                    // Further pairs of the same M find MoveTo_Abs here and go on with the line, so
                    // 'M0,0,5,0' draws from (0,0) to (5,0).
                    if (lastCommand is not (SVGPathSegTypes.Close or SVGPathSegTypes.MoveTo_Abs))
                    {
                        start = null;
                        EndLine();
                    }

                    Add(SVGPathSegTypes.MoveTo_Abs, Point(i));
                    break;
                case 'L':
                    Add(SVGPathSegTypes.LineTo_Abs, Point(i));
                    break;
                case 'H':
                    // For 'H' origin is zero, so the number is X itself; for 'h' it is added to
                    // the present X.
                    Add(SVGPathSegTypes.LineTo_Horizontal_Abs, current with { X = origin.X + parms[i] });
                    break;
                case 'V':
                    Add(SVGPathSegTypes.LineTo_Vertical_Abs, current with { Y = origin.Y + parms[i] });
                    break;
                case 'C':
                    AddCubic(SVGPathSegTypes.CurveTo_Cubic_Abs, Point(i), Point(i + 2), Point(i + 4));
                    break;
                case 'S':
                    // From current (10,0) with control (8,3) Mirrored gives (12,-3); after another
                    // kind of step it gives current itself.
                    AddCubic(SVGPathSegTypes.CurveTo_Cubic_Smooth_Abs,
                        Mirrored(lastCommand is SVGPathSegTypes.CurveTo_Cubic_Abs or SVGPathSegTypes.CurveTo_Cubic_Smooth_Abs), Point(i), Point(i + 2));
                    break;
                case 'Q':
                    AddQuadratic(SVGPathSegTypes.CurveTo_Quadratic_Abs, Point(i), Point(i + 2));
                    break;
                case 'T':
                    AddQuadratic(SVGPathSegTypes.CurveTo_Quadratic_Smooth_Abs,
                        Mirrored(lastCommand is SVGPathSegTypes.CurveTo_Quadratic_Abs or SVGPathSegTypes.CurveTo_Quadratic_Smooth_Abs), Point(i));
                    break;
                default:
                    AddArc(new Vector2(parms[i], parms[i + 1]), parms[i + 2], parms[i + 3] == 1, parms[i + 4] == 1, Point(i + 5));
                    break;
            }

            Vector2 Point(int place) => origin + new Vector2(parms[place], parms[place + 1]);
        }
    }

    private void Close()
    {
        if (firstPoint is { } first)
        {
            if (start is { } begin) Add(SVGPathSegTypes.LineTo_Abs, begin);
            current = first;
        }

        EndLine();
        (start, lastCommand) = (null, SVGPathSegTypes.Close);
    }

    private void EndLine()
    {
        if (line.Count == 0) return;

        output.Add(line);
        // The output holds the old list itself, so clearing it instead would wipe the finished
        // line.
        line = [];
    }

    private void Add(SVGPathSegTypes command, Vector2 end)
    {
        line.Add(Vector2.Transform(end, transform));
        Finish(command, end);
    }

    private void AddCubic(SVGPathSegTypes command, Vector2 first, Vector2 second, Vector2 end)
    {
        Curves2D.AddCubic(line, Vector2.Transform(current, transform), Vector2.Transform(first, transform), Vector2.Transform(second, transform), Vector2.Transform(end, transform), CurveDetail);
        Finish(command, end);
        // Must follow Finish, which sets control to the end point; a smooth curve after this one
        // mirrors it.
        control = second;
    }

    private void AddQuadratic(SVGPathSegTypes command, Vector2 middle, Vector2 end)
    {
        Curves2D.AddQuadratic(line, Vector2.Transform(current, transform), Vector2.Transform(middle, transform), Vector2.Transform(end, transform), CurveDetail);
        Finish(command, end);
        control = middle;
    }

    private void AddArc(Vector2 radius, float turn, bool isLarge, bool isPositive, Vector2 end)
    {
        var from = line.Count;
        Curves2D.AddArc(line, current, radius, turn, isLarge, isPositive, end, CurveDetail);
        // Radii and turn cannot be transformed like points, so the arc is made in the coordinates
        // of the text and its points are transformed afterwards, beginning at from, as earlier
        // ones are done.
        for (var i = from; i < line.Count; i++) line[i] = Vector2.Transform(line[i], transform);
        Finish(SVGPathSegTypes.Arc_Abs, end);
    }

    private void Finish(SVGPathSegTypes command, Vector2 end)
    {
        firstPoint ??= end;
        start ??= end;
        (current, control, lastCommand) = (end, end, command);
    }

    /// <summary>The control point that goes on smoothly from a curve of the same kind.</summary>
    private Vector2 Mirrored(bool followsCurve) => followsCurve ? current * 2 - control : current;
}

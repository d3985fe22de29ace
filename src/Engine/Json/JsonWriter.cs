/*
 * Prints a JSON tree as text, either compact or indented by two spaces a level. The private Write
 * calls itself for each child and hands the level down; BreakLine turns the level into line breaks
 * and spaces. WriteText also serves the legacy nodes, so a change to its escapes alters their
 * output as well.
 */
using System.Text;

namespace Orvane.Engine.Json;

internal static class JsonWriter
{
    public static string Write(JsonNode node, bool indented)
    {
        var text = new StringBuilder();
        Write(text, node, indented ? 0 : -1);
        return text.ToString();
    }

    // A level below 0 writes without white space.
    private static void Write(StringBuilder text, JsonNode node, int level)
    {
        switch (node)
        {
            // Only objects with members come here; an empty one falls to the next case and stays
            // on one line as {}.
            case JsonObject { Count: > 0 } members:
                text.Append('{');
                var first = true;
                foreach (var (key, value) in members)
                {
                    if (!first) text.Append(',');
                    first = false;
                    BreakLine(text, level, 1);
                    WriteText(text, key);
                    text.Append(level < 0 ? ":" : ": ");
                    // A compact level is passed on unchanged: adding 1 to -1 would give 0 and
                    // begin to indent.
                    Write(text, value, level < 0 ? level : level + 1);
                }

                BreakLine(text, level, 0);
                text.Append('}');
                break;
            case JsonObject: text.Append("{}"); break;
            case JsonArray { Count: > 0 } elements:
                text.Append('[');
                for (var i = 0; i < elements.Count; i++)
                {
                    if (i > 0) text.Append(',');
                    BreakLine(text, level, 1);
                    Write(text, elements[i], level < 0 ? level : level + 1);
                }

                // The closing bracket stands as deep as the line on which the array began, one
                // step less than its elements.
                BreakLine(text, level, 0);
                text.Append(']');
                break;
            case JsonArray: text.Append("[]"); break;
            case { IsText: true }: WriteText(text, node.Value); break;
            // A missing node is written as null too, so the output stays valid JSON.
            case { IsNull: true }: text.Append("null"); break;
            // Numbers and booleans go out just as their Value holds them, without quotes.
            default: text.Append(node.Value); break;
        }
    }

    private static void BreakLine(StringBuilder text, int level, int deeper)
    {
        // With level 1 and deeper 1 the line begins with 4 spaces.
        if (level >= 0) text.Append('\n').Append(' ', (level + deeper) * 2);
    }

    public static void WriteText(StringBuilder text, string value)
    {
        text.Append('"');
        foreach (var c in value)
        {
            switch (c)
            {
                case '"': text.Append("\\\""); break;
                case '\\': text.Append("\\\\"); break;
                case '\n': text.Append("\\n"); break;
                case '\r': text.Append("\\r"); break;
                case '\t': text.Append("\\t"); break;
                case '\b': text.Append("\\b"); break;
                case '\f': text.Append("\\f"); break;
                case < ' ': text.Append("\\u").Append(((int)c).ToString("X4")); break;
                default: text.Append(c); break;
            }
        }

        text.Append('"');
    }
}

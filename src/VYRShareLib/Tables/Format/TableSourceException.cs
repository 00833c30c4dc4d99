using System.Text.Json;

namespace VYRShareLib;

/// <summary>An error in a table's source. Each level that passes it on adds its name to the place: member, row, table, file.</summary>
public sealed class TableSourceException : Exception
{
    readonly string place;
    readonly string reason;

    public TableSourceException(string reason) : this("", reason, null)
    {
    }

    TableSourceException(string place, string reason, Exception? inner) : base(place.Length == 0 ? reason : $"{place}: {reason}", inner)
    {
        this.place = place;
        this.reason = reason;
    }

    /// <summary>Adds the surrounding member, row or table to the place of an error.</summary>
    public static TableSourceException At(string outer, Exception cause) => Wrap(outer, cause, ".");

    public static TableSourceException InFile(string file, Exception cause) => Wrap(file, cause, " ");

    static TableSourceException Wrap(string outer, Exception cause, string separator)
    {
        if (cause is not TableSourceException source)
        {
            // Editors count lines from 1, exceptions from 0.
            var message = cause is JsonException { LineNumber: { } line } ? $"line {line + 1}: {cause.Message.Split(" LineNumber: ")[0]}" : cause.Message;
            return new TableSourceException(outer, message, cause);
        }
        // Joins "rows" and "[3]" to "rows[3]", but "row" and "id" to "row.id".
        if (source.place.Length == 0 || (source.place[0] == '[' && separator == "."))
            separator = "";
        return new TableSourceException(outer + separator + source.place, source.reason, source.InnerException);
    }
}

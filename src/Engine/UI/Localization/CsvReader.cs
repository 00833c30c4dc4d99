using System.Text;

namespace Engine;

/// <summary>Reads rows of comma-separated fields; a field in quotes may hold commas, line breaks and doubled quotes.</summary>
public sealed class CsvReader(string text)
{
    readonly StringBuilder _field = new();
    int _at;

    /// <summary>Fills the list with the next row. False if there is none.</summary>
    public bool Read(List<string> fields)
    {
        fields.Clear();
        if (_at >= text.Length)
            return false;
        while (true)
        {
            fields.Add(ReadField());
            if (_at >= text.Length)
                return true;
            var separator = text[_at];
            _at++;
            if (separator == ',')
                continue;
            if (separator == '\r' && _at < text.Length && text[_at] == '\n')
                _at++;
            return true;
        }
    }

    string ReadField()
    {
        if (_at >= text.Length || text[_at] != '"')
        {
            var end = text.AsSpan(_at).IndexOfAny(',', '\r', '\n');
            var plain = end < 0 ? text[_at..] : text.Substring(_at, end);
            _at += plain.Length;
            return plain;
        }
        _field.Clear();
        for (_at++; _at < text.Length; _at++)
        {
            if (text[_at] != '"')
                _field.Append(text[_at]);
            else if (_at + 1 < text.Length && text[_at + 1] == '"')
            {
                _field.Append('"');
                _at++;
            }
            else
                break;
        }
        _at++;
        // Text after the closing quote still belongs to the field: a stray letter must not shift the row's columns.
        while (_at < text.Length && text[_at] is not (',' or '\r' or '\n'))
        {
            _field.Append(text[_at]);
            _at++;
        }
        return _field.ToString();
    }
}

using System.Text;

namespace M;

/// <summary>Reads comma-separated text. A line feed alone does not end a row.</summary>
public class MCSVReader(string? csvStr)
{
    const char End = '\0', Quote = '"';

    public readonly List<List<string>> resultData = [];
    public readonly string? rawStr = csvStr;

    readonly StringBuilder _field = new();
    List<string> _row = [];
    bool _isQuotation;
    int _index = -1;

    [PublicAPI]
    public static MCSVReader Parse(string? csvStr)
    {
        var reader = new MCSVReader(csvStr);
        reader.parse();
        return reader;
    }

    [PublicAPI]
    public void parse()
    {
        if (string.IsNullOrEmpty(rawStr))
            throw new ArgumentException("csvStr is null or empty");
        for (var ch = getNextChar(); ch != End; ch = getNextChar())
        {
            if (!_isQuotation)
                TakePlain(ch);
            else if (ch != Quote)
                _field.Append(ch);
            else
            {
                var hasMore = TakeAfterQuote(getNextChar());
                if (!hasMore)
                    break;
            }
        }
        // Adds the last field, unless it is empty or already added.
        if (_field.Length > 0)
            EndField();
        if (_row.Count > 0)
            resultData.Add(_row);
    }

    public char getNextChar()
    {
        _index++;
        return _index < rawStr?.Length ? rawStr[_index] : End;
    }

    void TakePlain(char ch)
    {
        if (ch == Quote)
            _isQuotation = true;
        else if (ch == ',')
            EndField();
        // A '\n' without '\r' belongs to the field.
        else if (ch == '\r')
            EndRow();
        else
            _field.Append(ch);
    }

    /// <summary>Ends the quoted field if a separator follows the quote. False at the end of the text.</summary>
    bool TakeAfterQuote(char next)
    {
        _isQuotation = next is not ('\r' or ',' or End);
        if (_isQuotation)
            _field.Append(next);
        else if (next == '\r')
            EndRow();
        else
            EndField();
        return next != End;
    }

    void EndField()
    {
        _row.Add(_field.ToString());
        MUtilString.Clear(_field);
    }

    void EndRow()
    {
        EndField();
        resultData.Add(_row);
        _row = [];
        // Skips the '\n' after the '\r'. Any other character belongs to the next row.
        if (getNextChar() != '\n')
            _index--;
    }
}

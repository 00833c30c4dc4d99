using System.Globalization;
using System.Runtime.CompilerServices;

namespace Builder.Art;

/// <summary>Path data with numbers filled in, always with a decimal point, whatever the system's language is.</summary>
[InterpolatedStringHandler]
ref struct PathData(int literalLength, int formattedCount)
{
    DefaultInterpolatedStringHandler _text = new(literalLength, formattedCount, CultureInfo.InvariantCulture);

    public void AppendLiteral(string text) => _text.AppendLiteral(text);
    public void AppendFormatted(float number) => _text.AppendFormatted(number);
    public string Take() => _text.ToStringAndClear();
}

using System.Globalization;
using System.Runtime.CompilerServices;

namespace Builder.Art;

/// <summary>Builds SVG path data from an interpolated string. Numbers have a decimal point in every system language.</summary>
[InterpolatedStringHandler]
ref struct PathData(int literalLength, int formattedCount)
{
    DefaultInterpolatedStringHandler _text = new(literalLength, formattedCount, CultureInfo.InvariantCulture);

    public void AppendLiteral(string text) => _text.AppendLiteral(text);
    public void AppendFormatted(float number) => _text.AppendFormatted(number);
    public string Take() => _text.ToStringAndClear();
}
